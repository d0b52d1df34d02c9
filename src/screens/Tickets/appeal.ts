import { type Id, sameId } from '#/core/api/endpoint';
import type {
  Branch,
  NewTicketWithoutAuth,
  TicketAccount,
  TicketCategory,
  TicketFormData,
} from '#/core/api/records';
import { phoneOf } from '#/core/phone';

export type Catalogue = Pick<TicketFormData, 'categories' | 'subcategories'> &
  Partial<TicketFormData>;

/** In what position the customer writes: it stays the same from the first step to the last. */
export interface Occasion {
  catalogue: Catalogue;
  isEntity: boolean;
  /** Who called for the appeal; "reg" is a registration that failed. */
  callType?: string;
  /** The organisation whose contract is spoken of. */
  organizationId?: Id;
  /** What the customer tried before. Given exactly when they aren't signed in. */
  attempt?: Partial<NewTicketWithoutAuth>;
}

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
  topics: Record<string, object>;
}

const emptyAppeal: Appeal = {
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

/** The accounts or contracts that an appeal may be about. */
export function accountsIn({ catalogue: { user }, organizationId }: Occasion): TicketAccount[] {
  if (!user) return [];
  if (Array.isArray(user.accounts)) return user.accounts;
  return user.accounts?.[organizationId ?? ''] ?? [];
}

/** The organisation that is meant: the named one, that of the contract, or the first. */
export function organizationOf(user: TicketFormData['user'], id?: Id, contractId?: Id) {
  const ofContract = Object.entries(user.accounts ?? {}).find(([, contracts]) =>
    [contracts].flat().some((contract) => sameId(contract?.id, contractId)),
  );
  return id ?? ofContract?.[0] ?? user.organizations?.[0]?.id;
}

/** A topic and one of its reasons, as far as the catalogue holds them. */
export function findReason(
  { categories, subcategories }: Catalogue,
  categoryCode: string | undefined,
  reasonCode: string | undefined,
) {
  const category = categories.find(({ code }) => code === categoryCode) ?? null;
  const reasons = category ? (subcategories[category.code] ?? []) : [];
  return { category, reason: reasons.find(({ code }) => code === reasonCode) ?? null };
}

/** What the account's owner is known by; empty before the sign-in. */
export const profileData = ({ catalogue: { user } }: Occasion) => ({
  full_name: user?.fio ?? '',
  email: user?.contacts.email ?? '',
  phone: user?.contacts.phone ?? '',
});

/**
 * What a reason makes of the applicant. Only forms of a topic let somebody else write for the owner;
 * for other reasons the data of a household's profile stand, and only what it lacks can be typed.
 */
export function applicantFor(
  { applicant, full_name, phone, email }: Appeal,
  occasion: Occasion,
  hasTopic: boolean,
): Partial<Appeal> {
  const isOwner = applicant === 'Данные профиля';
  if (hasTopic || occasion.attempt || (occasion.isEntity && isOwner)) return {};
  const known = profileData(occasion);
  return {
    ...known,
    ...(isOwner && {
      full_name: known.full_name || full_name,
      phone: known.phone || phone,
      email: known.email || email,
    }),
    applicant: 'Данные профиля',
    status: '',
  };
}

interface Start {
  accountId?: Id;
  categoryCode?: string;
  subcategoryCode?: string;
  /** Tells before the sign-in what the customer tried. */
  text?: string;
  branches: Branch[];
}

export function newAppeal(occasion: Occasion, start: Start): Appeal {
  const { catalogue, attempt } = occasion;
  const appeal = {
    ...emptyAppeal,
    ...findReason(catalogue, start.categoryCode, start.subcategoryCode),
  };
  if (!attempt) {
    const accounts = accountsIn(occasion);
    const account = accounts.find(({ id }) => sameId(id, start.accountId)) ?? accounts[0];
    return { ...appeal, ...profileData(occasion), account: account ?? appeal.account };
  }
  const { surname, name, patronymic, email, phone, account_number, login, branch_code } = attempt;
  return {
    ...appeal,
    applicant: 'Другой заявитель',
    surname: surname ?? '',
    name: name ?? '',
    patronymic: patronymic ?? '',
    email: email ?? '',
    // A phone may have been what the customer tried to sign in with.
    phone: (account_number?.startsWith('+7') ? phoneOf(account_number) : phone) ?? '',
    login: login ?? '',
    branch: start.branches.find(({ code }) => code === branch_code) ?? null,
    message: start.text ?? '',
  };
}

/** The applicant's name in one line. */
export const fullNameOf = ({ applicant, full_name, surname, name, patronymic }: Appeal) =>
  applicant === 'Данные профиля'
    ? full_name
    : [surname, name, patronymic].filter(Boolean).join(' ');

/** The services among which this reason wants one. */
export const servicesFor = ({ catalogue }: Occasion, { reason }: Appeal) =>
  catalogue.sub_subcategories?.[reason?.code ?? ''];

/** The chosen service, unless it belongs to a reason chosen before. */
export const serviceOf = (occasion: Occasion, appeal: Appeal) =>
  servicesFor(occasion, appeal)?.list.find(({ code }) => code === appeal.service?.id);

/** What the customer wrote, with the kind of error that was chosen for it. */
export const writtenText = ({ message, errorSummary }: Appeal) =>
  message + (errorSummary && `Описание ошибки: ${errorSummary}`);

/** The same with the address at which a registration failed. */
export function commentOf(appeal: Appeal, { callType, attempt }: Occasion) {
  const text = writtenText(appeal);
  if (!attempt || callType !== 'reg') return text;
  const { address } = appeal;
  const lines = [
    `Регион: ${address.region}`,
    `Населенный пункт: ${address.city}`,
    `Улица: ${address.street}`,
    `Номер дома: ${address.houseNumber}`,
    address.flatNumber && `Номер квартиры: ${address.flatNumber}`,
    address.houseLitera && `Корпус/литера дома: ${address.houseLitera}`,
    address.flatLitera && `Литера квартиры: ${address.flatLitera}`,
  ];
  return `${text}\n${lines.filter(Boolean).join('\n')}\n`;
}
