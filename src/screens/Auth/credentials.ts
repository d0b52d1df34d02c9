import type { ClientType } from '#/core/api/AppConfig';
import type { Credentials } from '#/core/api/records';
import { digitsOf, withCountryCode } from '#/core/phone';
import { isEmail, lkLogin } from '#/core/validation';
import type { SavedUserAccount } from '#/store/slices/user';

/** What the server is sent of a sign-in that is kept as it was typed. */
export const credentialsOf = ({
  type,
  login,
  password,
  branch,
}: SavedUserAccount): Credentials => ({
  login_type: type,
  // The server itself finds out what a household has typed into "account".
  login: type === 'account' ? login : withCountryCode(login),
  password,
  branch_code: branch,
});

const contactKey = (text: string) =>
  isEmail(text) ? text.toLowerCase() : digitsOf(text).slice(-10);

/**
 * Whether a remembered sign-in may be that of the customer behind a contact. A login name or an
 * account number doesn't tell.
 */
export const isPossiblyOf = (
  { clientType, login }: SavedUserAccount,
  kind: ClientType,
  contact: string,
) =>
  clientType === kind &&
  (!lkLogin().passes(login, {}) || contactKey(login) === contactKey(contact));
