import type { ClientType } from '#/core/api/AppConfig';
import type { Credentials } from '#/core/api/records';
import { withCountryCode } from '#/core/phone';
import { lkLogin, loginKey } from '#/core/validation';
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

/**
 * Whether a remembered sign-in may be that of the customer behind a contact. A login name or an
 * account number doesn't tell.
 */
export const isPossiblyOf = (
  { clientType, login }: SavedUserAccount,
  kind: ClientType,
  contact: string,
) => clientType === kind && (!lkLogin().passes(login, {}) || loginKey(login) === loginKey(contact));
