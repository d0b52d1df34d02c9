/*
 * Makes a reducer for a state typed to hold no entries.
 */
import { createReducer } from '#/store/factories';

export type AccountState = Record<string, never>;

export const account = createReducer<AccountState>({}, {});
