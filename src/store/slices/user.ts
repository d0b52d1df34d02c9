import type { ClientType } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import type { LoginUser, UserToken } from '#/core/api/records';
import { loginKey } from '#/core/validation';
import { createSlice } from '#/store/factories';
import type { Operation } from '#/store/types';
import { clearSecurityData } from './security';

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

interface UserState {
  /** Null while nobody is signed in. */
  token: UserToken | null;
  /** Whose session it is. Earlier versions stored none. */
  clientType: ClientType | null;
  accounts: SavedUserAccount[];
  /** The sign-in used last, with which the start screen signs in by itself. */
  currentAccount: SavedUserAccount | null;
  /** Counts those who have used this device one after another: browser tabs tell a change by it. */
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

const { reducer, actions, set } = createSlice('USER', initial, {
  saveTokens: (_, token: UserToken | null) => ({ token }),
  /** Takes the place of what was remembered of the same sign-in. */
  saveUserAccount: ({ accounts }, account: SavedUserAccount) => {
    const isThis = isSameSignIn(account);
    const place = accounts.findIndex(isThis);
    if (place < 0) return { accounts: [...accounts, account] };
    const later = accounts.slice(place).filter((other) => !isThis(other));
    return { accounts: [...accounts.slice(0, place), account, ...later] };
  },
  setUserAccounts: (_, accounts: SavedUserAccount[]) => ({ accounts }),
  setUserCurrentAccount: (_, currentAccount: SavedUserAccount | null) => ({ currentAccount }),
  /** A password that the device remembers follows the new one; none is remembered anew. */
  passwordChanged: ({ accounts, currentAccount }, password: string) => {
    if (!currentAccount) return {};
    const isThis = isSameSignIn(currentAccount);
    const renew = (account: SavedUserAccount) =>
      isThis(account) && account.password ? { ...account, password } : account;
    return { accounts: accounts.map(renew), currentAccount: renew(currentAccount) };
  },
  ownerLeft: ({ owner }) => ({ owner: owner + 1 }),
  forgetPasswords: withoutPasswords,
});

export const user = reducer;
export const { saveUserAccount, setUserAccounts, passwordChanged, forgetPasswords, ownerLeft } =
  actions;

/**
 * Passes the device to a sign-in. A PIN opens only the one under which it was set: for another it goes,
 * and with it the passwords that it protected.
 */
export const setUserCurrentAccount =
  (account: SavedUserAccount | null): Operation =>
  (dispatch, getState) => {
    const { security, user } = getState();
    const former = user.currentAccount;
    if (!account || !former || !isSameSignIn(account)(former)) {
      if (security.pinCode.enabled) dispatch(forgetPasswords());
      dispatch(clearSecurityData());
      dispatch(ownerLeft());
    }
    dispatch(actions.setUserCurrentAccount(account));
  };

/** The server client carries the new token before anybody hears of it from the store. */
export const saveUserTokens =
  (token: UserToken): Operation =>
  (dispatch) => {
    KvApi.setToken(token.token_type, token.access_token);
    dispatch(actions.saveTokens(token));
  };

/**
 * Device and session pass to a sign-in in one step: wherever the process ends, the next start finds no
 * session beside what belongs to somebody else. The tokens may follow later.
 */
export const startSession =
  (token: UserToken | null, account: SavedUserAccount | null): Operation =>
  (dispatch, getState) => {
    dispatch(setUserCurrentAccount(account));
    dispatch(set({ clientType: getState().main.clientType }));
    if (account?.password) dispatch(saveUserAccount(account));
    if (token) dispatch(saveUserTokens(token));
  };

export const isToken = (answer: LoginUser | undefined): answer is UserToken =>
  Boolean(answer?.token_type && answer.access_token && answer.refresh_token && answer.expires_in);

export function tokenOf(answer: LoginUser | undefined): UserToken {
  if (!isToken(answer)) throw new Error('Некорректный ответ сервера');
  return answer;
}

/** Ends a session, by default the present one, on the server too; nobody waits for its answer. */
export const dropTokens =
  (token?: UserToken): Operation =>
  (dispatch, getState) => {
    // The session may have waited behind the PIN lock, out of the server client's reach.
    const ended = token ?? getState().user.token;
    KvApi.setToken(ended?.token_type, ended?.access_token);
    KvApi.logout().catch(() => {});
    KvApi.setToken(null, null);
    dispatch(actions.saveTokens(null));
  };

export const refreshToken = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const refresh_token = getState().user.token?.refresh_token ?? '';
  const { content } = await KvApi.refreshToken({ refresh_token });
  dispatch(saveUserTokens(tokenOf(content)));
};
