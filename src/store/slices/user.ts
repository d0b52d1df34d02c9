import type { ClientType } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import type { UserToken } from '#/core/api/records';
import { createSlice } from '#/store/factories';
import type { Operation } from '#/store/types';

/** A remembered sign-in. The password is empty when the customer chose not to save it. */
export interface SavedUserAccount {
  type: string;
  login: string;
  password: string;
  branch?: string;
  clientType?: ClientType;
}

export interface UserState {
  /** Null while nobody is signed in. */
  token: UserToken | null;
  accounts: SavedUserAccount[];
  /** The sign-in used last, with which the start screen signs in by itself. */
  currentAccount: SavedUserAccount | null;
}

const initial: UserState = { token: null, accounts: [], currentAccount: null };

const { reducer, actions } = createSlice('USER', initial, {
  saveTokens: (_, token: UserToken | null) => ({ token }),
  saveUserAccount: ({ accounts }, account: SavedUserAccount) => ({
    accounts: [...accounts, account],
  }),
  deleteUserSavedAccount: ({ accounts }, login: string) => ({
    accounts: accounts.filter((account) => account.login !== login),
  }),
  clearUserAccounts: { accounts: [] },
  setUserAccounts: (_, accounts: SavedUserAccount[]) => ({ accounts }),
  setUserCurrentAccount: (_, currentAccount: SavedUserAccount | null) => ({ currentAccount }),
});

export const user = reducer;
export const {
  saveUserAccount,
  deleteUserSavedAccount,
  clearUserAccounts,
  setUserAccounts,
  setUserCurrentAccount,
} = actions;

/** The server client carries the new token before anybody hears of it from the store. */
export const saveUserTokens =
  (token: UserToken): Operation =>
  (dispatch) => {
    KvApi.setToken(token.token_type, token.access_token);
    dispatch(actions.saveTokens(token));
  };

export const refreshToken = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const refresh_token = getState().user.token?.refresh_token ?? '';
  const { content } = await KvApi.refreshToken({ refresh_token });
  dispatch(saveUserTokens(content));
};
