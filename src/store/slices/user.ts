import type { ClientType } from '#/core/api/AppConfig';
import type { LoginUser, UserToken } from '#/core/api/records';
import { loginKey } from '#/core/validation';
import { createSlice } from '#/store/factories';

/** A remembered sign-in. The password is empty when the customer chose not to save it. */
export interface SavedUserAccount {
  type: string;
  login: string;
  password: string;
  branch?: string;
  clientType?: ClientType;
}

/** The number of an account belongs to its region; organisations choose none. */
export const isSameSignIn = (a: SavedUserAccount) => (b: SavedUserAccount) =>
  loginKey(a.login) === loginKey(b.login) &&
  a.clientType === b.clientType &&
  (a.clientType === 'entity' || a.branch === b.branch);

export interface UserState {
  /** Null while nobody is signed in. */
  token: UserToken | null;
  /** Whose session it is. Earlier versions stored none. */
  clientType: ClientType | null;
  accounts: SavedUserAccount[];
  /** The sign-in used last, with which the start screen signs in by itself. */
  currentAccount: SavedUserAccount | null;
  /**
   * Another number for everybody who has used this device, in all browser tabs. Only the events that
   * pass the device on change it; all that belongs to the former customer goes with them.
   */
  owner: number;
}

const initial: UserState = {
  token: null,
  clientType: null,
  accounts: [],
  currentAccount: null,
  owner: 0,
};

/** The logins stay, so that only the passwords have to be typed again. */
export const withoutPasswords = ({
  accounts,
  currentAccount,
}: Pick<UserState, 'accounts' | 'currentAccount'>) => ({
  accounts: accounts.map((account) => ({ ...account, password: '' })),
  currentAccount: currentAccount && { ...currentAccount, password: '' },
});

/** A sign-in takes the place of what was remembered of the same one. */
export function remember(state: UserState, account: SavedUserAccount): UserState {
  const { accounts } = state;
  const isThis = isSameSignIn(account);
  const place = accounts.findIndex(isThis);
  if (place < 0) return { ...state, accounts: [...accounts, account] };
  const later = accounts.slice(place).filter((other) => !isThis(other));
  return { ...state, accounts: [...accounts.slice(0, place), account, ...later] };
}

const { reducer, actions } = createSlice('USER', initial, {
  /** The same session goes on with new tokens. */
  saveTokens: (_, token: UserToken) => ({ token }),
  setUserAccounts: (_, accounts: SavedUserAccount[]) => ({ accounts }),
  /** A password that the device remembers follows the new one; none is remembered anew. */
  passwordChanged: ({ accounts, currentAccount }, password: string) => {
    if (!currentAccount) return {};
    const isThis = isSameSignIn(currentAccount);
    const renew = (account: SavedUserAccount) =>
      isThis(account) && account.password ? { ...account, password } : account;
    return { accounts: accounts.map(renew), currentAccount: renew(currentAccount) };
  },
  forgetPasswords: withoutPasswords,
});

export const user = reducer;
export const { saveTokens, setUserAccounts, passwordChanged, forgetPasswords } = actions;

export const isToken = (answer: LoginUser | undefined): answer is UserToken =>
  Boolean(answer?.token_type && answer.access_token && answer.refresh_token && answer.expires_in);

export function tokenOf(answer: LoginUser | undefined): UserToken {
  if (!isToken(answer)) throw new Error('Некорректный ответ сервера');
  return answer;
}
