import { loadedLater } from './loadedLater';

/* Pages that several tabs hold: each opens in the tab where it was asked for. */

/** The last readings of a meter. */
export const meterInfo = {
  screen: loadedLater(
    async () =>
      (await import('#/screens/Meters/AccountPersonalMeterInfo')).AccountPersonalMeterInfo,
  ),
  title: 'Информация',
  subtitle: ({ device }: { device?: { number: string } }) => `Счетчик №${device?.number}`,
};

/** Questions and answers. */
export const questions = {
  screen: loadedLater(async () => (await import('#/screens/Help/FAQScreen')).FAQScreen),
  title: 'Вопрос/Ответ',
};

/** A new appeal; customers who can't sign in write one too. */
export const ticketCreate = {
  screen: loadedLater(
    async () => (await import('#/screens/Tickets/AppealWizardScreen')).AppealWizardScreen,
  ),
  title: 'Новое обращение',
};

export const accountNumber = ({ number }: { number?: string }) => `Счет №${number}`;
export const contractNumber = ({ number }: { number?: string }) => `Договор №${number}`;
export const eitherNumber = (account: { number?: string; isEntity?: boolean }) =>
  account.isEntity ? contractNumber(account) : accountNumber(account);

/** The same on a single page. */
export const onePageAppeal = {
  screen: loadedLater(
    async () => (await import('#/screens/Tickets/OnePageAppealScreen')).OnePageAppealScreen,
    { isRare: true },
  ),
  title: 'Создание обращения',
  subtitle: (account: { number?: string; isEntity?: boolean }) =>
    account.number && eitherNumber(account),
};
