import type { ClientType } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import { actionTypes, createAction, createReducer } from '#/store/factories';
import type { Operation } from '#/store/types';

/** The tokens of a sign-in as the server gives them; both are null while nobody is signed in. */
export interface UserToken {
  access_token: string | null;
  refresh_token: string | null;
  token_type?: string;
  expires_in?: number;
}

/** A remembered sign-in. The password is empty when the customer chose not to save it. */
export interface SavedUserAccount {
  type: string;
  login: string;
  password: string;
  branch?: string;
  clientType?: ClientType;
}

export interface UserState {
  token: UserToken;
  accounts: SavedUserAccount[];
  /** The sign-in used last, with which the start screen signs in by itself. */
  currentAccount: SavedUserAccount | null;
}

export const NO_TOKENS: UserToken = { access_token: null, refresh_token: null };

const ACTIONS = actionTypes('[USER]', [
  'SAVE_TOKENS',
  'SAVE_ACCOUNT',
  'DELETE_SAVED_ACCOUNT',
  'CLEAR_ACCOUNTS',
  'SET_CURRENT_ACCOUNT',
  'SET_ACCOUNTS',
]);

export const user = createReducer<UserState>(
  { token: NO_TOKENS, accounts: [], currentAccount: null },
  {
    [ACTIONS.SAVE_TOKENS]: (_, token: UserToken) => ({ token }),
    [ACTIONS.SAVE_ACCOUNT]: ({ accounts }, account: SavedUserAccount) => ({
      accounts: [...accounts, account],
    }),
    [ACTIONS.DELETE_SAVED_ACCOUNT]: ({ accounts }, login: string) => ({
      accounts: accounts.filter((account) => account.login !== login),
    }),
    [ACTIONS.CLEAR_ACCOUNTS]: { accounts: [] },
    [ACTIONS.SET_CURRENT_ACCOUNT]: (_, currentAccount: SavedUserAccount | null) => ({
      currentAccount,
    }),
    [ACTIONS.SET_ACCOUNTS]: (_, accounts: SavedUserAccount[]) => ({ accounts }),
  },
);

const saveTokens = createAction<UserToken>(ACTIONS.SAVE_TOKENS);
export const saveUserAccount = createAction<SavedUserAccount>(ACTIONS.SAVE_ACCOUNT);
export const deleteUserSavedAccount = createAction<string>(ACTIONS.DELETE_SAVED_ACCOUNT);
export const clearUserAccounts = createAction(ACTIONS.CLEAR_ACCOUNTS);
export const setUserCurrentAccount = createAction<SavedUserAccount | null>(
  ACTIONS.SET_CURRENT_ACCOUNT,
);
export const setUserAccounts = createAction<SavedUserAccount[]>(ACTIONS.SET_ACCOUNTS);

/** The server client carries the new token before anybody hears of it from the store. */
export const saveUserTokens =
  (token: UserToken): Operation =>
  (dispatch) => {
    KvApi.setToken(token.token_type, token.access_token);
    dispatch(saveTokens(token));
  };
