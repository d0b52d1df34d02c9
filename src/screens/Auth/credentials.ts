import type { Credentials } from '#/core/api/records';
import type { SavedUserAccount } from '#/store/slices/user';

/** A mobile number typed the domestic way. */
const DOMESTIC_PHONE = /^8([\s()-]*\d){10}$/;

/** What the server is sent of a sign-in that is kept as it was typed. */
export const credentialsOf = ({
  type,
  login,
  password,
  branch,
}: SavedUserAccount): Credentials => ({
  login_type: type,
  // The server itself finds out what a household has typed into "account".
  login: type !== 'account' && DOMESTIC_PHONE.test(login) ? `+7${login.slice(1)}` : login,
  password,
  branch_code: branch,
});
