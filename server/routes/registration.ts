/*
 * Registers new customers and resets forgotten passwords, for individuals and entities through the
 * same helpers. `register` and `registerEntity` are called twice: without a code they just check
 * the form, with one they check it again and create the customer. A reset takes three calls: ask
 * for a code, trade the code for a token, then send the token with the new password. Both paths
 * end by opening a session.
 */
import { type ClientType, EClientTypes } from '../../src/core/api/AppConfig';
import type { ContactType } from '../../src/core/api/records';
import { makeCustomer, unknownPlace } from '../builders';
import { type Call, type Operations, refuse, refuseField } from '../operations';
import { checkCode, findCustomer } from './signIn';

const { INDIVIDUAL, ENTITY } = EClientTypes;

interface Passwords {
  password: string;
  password_confirmation: string;
}

/**
 * One shape for both kinds of client, which is why the names, the organization and the account are
 * optional; phone, e-mail and passwords are needed by both.
 */
interface Person extends Passwords {
  surname?: string;
  name?: string;
  patronymic?: string | null;
  organization_name?: string;
  phone: string;
  email: string;
  branch_code?: string | null;
  account_number?: string;
}

function checkPasswords({ password, password_confirmation }: Passwords) {
  if (password !== password_confirmation) {
    refuseField('password_confirmation', 'Пароли не совпадают');
  }
}

/**
 * The order decides which field is reported when several are wrong: passwords, then phone, then
 * e-mail. The lookup is limited to `kind`, so a phone held by an entity does not block an
 * individual.
 */
function checkPerson(kind: ClientType, person: Person, { state }: Call) {
  checkPasswords(person);
  if (findCustomer(state, kind, person.phone)) refuseField('phone', 'Телефон уже зарегистрирован');
  if (findCustomer(state, kind, person.email)) refuseField('email', 'E-mail уже зарегистрирован');
}

/**
 * Does no checks of its own; callers must have run `checkPerson` and `checkCode` first.
 */
function admit(kind: ClientType, person: Person, { state, sessions }: Call) {
  // Without an account number the login is made from the customer count before the new one is
  // added: with three customers it is "kvl-4". `||` treats an empty number like a missing one, and
  // the customer then starts with no places.
  const login = person.account_number || `kvl-${state.customers.length + 1}`;
  const customer = makeCustomer(kind, {
    login,
    phone: person.phone,
    email: person.email,
    password: person.password,
    places: person.account_number
      ? [unknownPlace(person.account_number, person.branch_code ?? 'samara')]
      : [],
    client: {
      surname: person.surname ?? '',
      name: person.name ?? '',
      patronymic: person.patronymic,
      organization_name: person.organization_name,
      branch_code: person.branch_code,
    },
  });
  state.customers.push(customer);
  return { user: sessions.open(customer), login };
}

const sendRestoreCode =
  (kind: ClientType) =>
  ({ contact, captcha }: { contact: string; captcha: string }, { state }: Call) => {
    // The captcha is checked before the contact is looked up, so a wrong one gives the same answer
    // for known and unknown contacts.
    if (captcha !== state.captcha) refuseField('captcha', 'Неверный код с картинки');
    if (!findCustomer(state, kind, contact)) refuseField('contact', 'Пользователь не найден');
    // Tells the caller which channel the contact belongs to; an "@" is enough to make it an
    // e-mail.
    const type: ContactType = contact.includes('@') ? 'email' : 'phone';
    return { type };
  };

const resetPassword =
  (kind: ClientType) =>
  (request: Passwords & { contact: string; code: string }, { state, sessions }: Call) => {
    checkPasswords(request);
    const customer = findCustomer(state, kind, request.contact);
    // An unknown contact and a token that does not match get the same refusal. Here `code` holds
    // the token from `verifyRestorePasswordContact`, not the confirmation code.
    if (!customer || request.code !== resetToken(request.contact)) {
      return refuse('link_expired', 'Ссылка для смены пароля устарела');
    }
    customer.password = request.password;
    return { user: sessions.open(customer) };
  };

/**
 * Computed from the contact alone, so nothing has to be stored between the calls. The contact must
 * be spelled the same in both: "+7…" and "8…" find the same customer but give different tokens.
 * The handlers above may use this constant before its line because they read it when called, not
 * when built.
 */
const resetToken = (contact: string) => Buffer.from(contact).toString('base64url');

export const registrationOperations = {
  register: (person, call) => {
    checkPerson(INDIVIDUAL, person, call);
    // First of the two calls: the form is valid, and the empty answer lets the client go on to ask
    // for the code.
    if (!person.sms_code) return {};
    checkCode('sms_code', person.sms_code);
    return admit(INDIVIDUAL, person, call);
  },
  registerEntity: (person, call) => {
    checkPerson(ENTITY, person, call);
    if (!person.email_code) return {};
    checkCode('email_code', person.email_code);
    return admit(ENTITY, person, call);
  },
  registerSimple: (person, call) => {
    checkPerson(ENTITY, person, call);
    // There is no first call without a code here, so a missing one is refused like a wrong one.
    checkCode('sms_code', person.sms_code);
    return admit(ENTITY, person, call);
  },
  verifyEntityCode: ({ token }) => {
    if (!token) refuse('link_expired', 'Ссылка устарела');
  },
  refreshRegisterContactCode: () => {},
  verifyRegisterContact: ({ code }) => {
    checkCode('code', code);
  },
  resetPasswordSendCode: sendRestoreCode(INDIVIDUAL),
  resetEntityPasswordSendCode: sendRestoreCode(ENTITY),
  refreshRestorePasswordContactCode: () => {},
  verifyRestorePasswordContact: ({ contact, code }) => {
    checkCode('code', code);
    return { token: resetToken(contact) };
  },
  resetPassword: resetPassword(INDIVIDUAL),
  resetEntityPassword: resetPassword(ENTITY),
} satisfies Partial<Operations>;
