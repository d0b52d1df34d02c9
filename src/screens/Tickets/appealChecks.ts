/*
 * Says for each step of an appeal which fields hold the customer back. The functions only read the
 * appeal and the occasion and return messages by field, with false or undefined where nothing is
 * wrong. Callers therefore look for a truthy value, not for a key.
 */
import type { Attachment } from '#/components/form/attachments';
import { checkRequiredFields, REQUIRED } from '#/core/identityRules';
import { isEmail, type Rule } from '#/core/validation';
import { type Appeal, type Occasion, serviceOf, servicesFor } from './appeal';
import { type Errors, errorsAt } from './formPart';
import type { Slot } from './topics/topic';

/*
 * What keeps the customer on each step of an appeal: messages by field, from the first to the last.
 */

export const reasonErrors = (appeal: Appeal, occasion: Occasion): Errors => ({
  account: !appeal.account.number && REQUIRED,
  category: !appeal.category && 'Выберите тему обращения',
  reason: !!appeal.category && !appeal.reason && 'Выберите причину обращения',
  service: !!servicesFor(occasion, appeal) && !serviceOf(occasion, appeal) && REQUIRED,
});

/** After a failed registration the customer says what went wrong. */
export const needsErrorSummary = ({ attempt, callType }: Occasion) =>
  !!attempt && callType !== 'login';

export const textErrors = ({ message, errorSummary }: Appeal, occasion: Occasion): Errors => ({
  errorSummary: needsErrorSummary(occasion) && !errorSummary && REQUIRED,
  message: !message && REQUIRED,
});

/** Organisations may have signed in by a login that is no contact. */
export const needsLogin = ({ attempt }: Occasion) =>
  attempt?.client_type === 'entity' && attempt.login_type === 'login';

/**
 * The plus sign and eleven digits, as in +79120000001.
 */
const PHONE_LENGTH = 12;
/**
 * Compares the length alone; null is incomplete.
 */
export const isPhoneComplete = (phone: string | null) => phone?.length === PHONE_LENGTH;

const phoneError = (phone: string) =>
  !phone ? REQUIRED : !isPhoneComplete(phone) && 'Неверный номер телефона';

/** Stricter than for a sign-in, which the server knows: the answer has to arrive. */
const isAnswerable = (email: string) => isEmail(email) && /(\.[a-z]{2,}|\])$/i.test(email);

/**
 * The same test as a rule for a form field, with a message of the caller's choice.
 */
export const answerableEmail = (message = 'Некорректный почтовый адрес'): Rule => ({
  message,
  passes: isAnswerable,
});

const emailError = (email: string) =>
  !email ? REQUIRED : !isAnswerable(email) && 'Неверно введены данные';

/**
 * The status is wanted in both branches, but only if the caller asks for it.
 */
export function applicantErrors(appeal: Appeal, occasion: Occasion, needsStatus: boolean): Errors {
  const { phone, email, branch, status } = appeal;
  const ofStatus = { status: needsStatus && !status && 'Выберите статус заявителя' };
  if (appeal.applicant === 'Данные профиля') {
    // Customers without a confirmed e-mail can write all the same: the answer comes to the app.
    return {
      ...checkRequiredFields(appeal, ['full_name']),
      phone: phoneError(phone),
      ...ofStatus,
    };
  }
  // Somebody else has to give a name in parts and an e-mail. The region is added before a sign-in,
  // and the address after a failed registration, with its errors under "address".
  return {
    ...checkRequiredFields(appeal, [
      ...(needsLogin(occasion) ? (['login'] as const) : []),
      'surname',
      'name',
    ]),
    branch: !!occasion.attempt && !branch && 'Выберите регион',
    phone: phoneError(phone),
    email: emailError(email),
    ...(occasion.attempt &&
      occasion.callType === 'reg' &&
      errorsAt(
        'address',
        checkRequiredFields(appeal.address, ['region', 'city', 'street', 'houseNumber']),
      )),
    ...ofStatus,
  };
}

/**
 * Checks and attachments must find a slot by the same key; the name serves where no key is given.
 */
export const keyOf = ({ key, name }: Slot) => key ?? name;

const slotError = ({ required }: Slot, files: Attachment[] = []) => {
  // One file with an id is enough, even if others have none yet. With files but no id the customer
  // is asked to wait, with no file to add one.
  if (!required || files.some(({ id }) => id !== undefined)) return false;
  return files.length ? 'Подождите загрузки файла' : 'Обязательный документ';
};

export const fileErrors = (slots: Slot[], files: Partial<Record<string, Attachment[]>>): Errors =>
  Object.fromEntries(slots.map((slot) => [keyOf(slot), slotError(slot, files[keyOf(slot)])]));

/**
 * Organisations confirm nothing here; the consent is asked of others only where the caller needs
 * it.
 */
export const summaryErrors = (
  { agreement, personalDataAgreement }: Appeal,
  { isEntity }: Occasion,
  needsConsent: boolean,
): Errors =>
  isEntity
    ? {}
    : {
        personalDataAgreement:
          needsConsent &&
          !personalDataAgreement &&
          'Необходимо согласие на обработку персональных данных',
        agreement: !agreement && 'Необходимо подтвердить достоверность сведений',
      };
