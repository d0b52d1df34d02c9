/*
 * Signs customers in and out, and supplies the customer lookup and the code check that other
 * routes use. Login and password lead to a session, unless the customer still has to confirm a
 * phone. In that case the answer is just a request to verify, and a second call with the same
 * credentials and a code clears the mark and opens the session. Tokens are issued, renewed and
 * closed by the `sessions` object of the call.
 */
import { type ClientType, EClientTypes } from '../../src/core/api/AppConfig';
import type { Credentials } from '../../src/core/api/records';
import { digitsOf } from '../../src/core/phone';
import { type Call, type Operations, refuse, refuseField, Unauthorized } from '../operations';
import { demoLogins } from '../seed';
import type { Customer, State } from '../state';

const CODE_ERROR = 'Неверный код подтверждения';

/**
 * Gives true for the one accepted code and otherwise refuses on the named field, so callers can
 * ignore the result. A null or missing code is refused as well.
 */
export const checkCode = (field: string, code: string | null | undefined) =>
  code === demoLogins.code || refuseField(field, CODE_ERROR);

/** Phones are typed as "+7…", "8…" or without a prefix. */
const loginKey = (login: string) =>
  /^[+\d\s()-]+$/.test(login) ? digitsOf(login).slice(-10) : login.trim().toLowerCase();

/**
 * Matches the login or a contact within one kind, with both sides reduced by `loginKey`. "+7 (900)
 * 000-00-00" and "8 900 000 00 00" both become "9000000000"; other logins ignore case and outer
 * spaces. The `known &&` guard keeps a customer without a login from matching a blank one.
 */
export const findCustomer = ({ customers }: State, kind: ClientType, login: string) =>
  customers.find(
    (customer) =>
      customer.kind === kind &&
      [customer.login ?? '', ...customer.contacts.map(({ value }) => value)].some(
        (known) => known && loginKey(known) === loginKey(login),
      ),
  );

/**
 * An unknown login and a wrong password end in the same refusal, so the answer does not tell which
 * was wrong.
 */
function identify(state: State, kind: ClientType, { login, password }: Credentials): Customer {
  const customer = findCustomer(state, kind, login);
  return customer?.password === password
    ? customer
    : refuse('invalid_credentials', 'Неверный логин или пароль');
}

const signIn =
  (kind: ClientType) =>
  (credentials: Credentials, { state, sessions }: Call) => {
    const customer = identify(state, kind, credentials);
    // `user` holds either the opened session or the request to verify, and no session exists in
    // the second case.
    return { user: customer.mustConfirmPhone ? { verify: true } : sessions.open(customer) };
  };

const confirmPhone =
  (kind: ClientType) =>
  (credentials: Credentials & { verify_code: string }, { state, sessions }: Call) => {
    // The password is checked again because the first call kept nothing about the sign-in.
    const customer = identify(state, kind, credentials);
    checkCode('verify_code', credentials.verify_code);
    // Cleared after the code has passed, so a wrong code leaves the customer unconfirmed and later
    // logins ask again.
    customer.mustConfirmPhone = false;
    return sessions.open(customer);
  };

const sendPhoneCode = ({ phone }: { phone: string }) => {
  // Expects the number without "+7" or "8"; a prefix makes it too long.
  if (phone.length !== 10) refuseField('phone', 'Неверно указан номер');
};

/**
 * The index gives each branch its own phone ending, from 10 for the first to 17 for the eighth, so
 * reordering the list changes the phones.
 */
const branches = [
  { code: 'vladimir', title: 'Владимирский' },
  { code: 'ivanovo', title: 'Ивановский' },
  { code: 'kirov', title: 'Кировский' },
  { code: 'novgorod', title: 'Нижегородский' },
  { code: 'oren', title: 'Оренбургский' },
  { code: 'samara', title: 'Самарский' },
  { code: 'saratov', title: 'Саратовский' },
  { code: 'ekb', title: 'Свердловский' },
].map((branch, index) => ({ ...branch, phone2: `+7 (800) 000-00-${10 + index}` }));

export const signInOperations = {
  login: signIn(EClientTypes.INDIVIDUAL),
  loginEntity: signIn(EClientTypes.ENTITY),
  socialAuthWithAccessToken: ({ social }, { state, sessions }) => {
    // Searches both kinds of client and takes the first with a true link; a disconnected network
    // is stored as false and does not match.
    const customer = state.customers.find(({ client }) => client.socials?.[social]);
    return customer
      ? sessions.open(customer)
      : refuse('social_not_linked', 'Эта социальная сеть не привязана к личному кабинету');
  },
  logout: (_, { sessions, authorization }) => sessions.close(authorization),
  refreshToken: ({ refresh_token }, { sessions }) => {
    const token = sessions.renew(refresh_token);
    // Throws `Unauthorized` instead of calling `refuse`, which keeps a dead session apart from an
    // ordinary refusal.
    if (!token) throw new Unauthorized();
    return token;
  },
  sendVerifyOldLkPhoneCode: sendPhoneCode,
  refreshVerifyOldLkPhoneCode: sendPhoneCode,
  verifyOldLkPhoneData: confirmPhone(EClientTypes.INDIVIDUAL),
  entityVerifyOldLkPhoneData: confirmPhone(EClientTypes.ENTITY),
  getBranchesList: () => ({ branches }),
  getBranchesEntityList: () => ({ branches }),
} satisfies Partial<Operations>;
