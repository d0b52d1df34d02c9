import type { Branch, TicketAccount, TicketCategory } from '#/core/api/records';

export const applicants = ['Данные профиля', 'Другой заявитель'] as const;
export const statuses = [
  'Собственник',
  'Постоянно зарегистрирован',
  'Законный представитель',
  'Третье лицо/родственник',
] as const;

/** Where a customer lives who could not be registered. */
export interface RegistrationAddress {
  region: string;
  city: string;
  street: string;
  houseNumber: string;
  flatNumber: string;
  houseLitera: string;
  flatLitera: string;
}

/** All that the customer enters on the way to one appeal, except the files. */
export interface Appeal {
  category: TicketCategory | null;
  reason: TicketCategory | null;
  service: { id: string; title: string } | null;
  account: TicketAccount;
  /** The free text, or the comment to a topic's form. */
  message: string;
  /** What went wrong, in the words of a list: after a failed registration. */
  errorSummary: string;
  applicant: (typeof applicants)[number];
  full_name: string;
  surname: string;
  name: string;
  patronymic: string;
  phone: string;
  email: string;
  login: string;
  branch: Branch | null;
  address: RegistrationAddress;
  status: string;
  agreement: boolean;
  personalDataAgreement: boolean;
  newsSub: boolean;
  /** What the topics' forms hold, by the codes of their reasons: a reason chosen again has it. */
  topics: Record<string, unknown>;
}

export const emptyAppeal: Appeal = {
  category: null,
  reason: null,
  service: null,
  account: { id: '', number: '' },
  message: '',
  errorSummary: '',
  applicant: 'Данные профиля',
  full_name: '',
  surname: '',
  name: '',
  patronymic: '',
  phone: '',
  email: '',
  login: '',
  branch: null,
  address: {
    region: '',
    city: '',
    street: '',
    houseNumber: '',
    flatNumber: '',
    houseLitera: '',
    flatLitera: '',
  },
  status: '',
  agreement: true,
  personalDataAgreement: false,
  newsSub: false,
  topics: {},
};
