import { createReducer } from '#/store/factories';

export type AccountBalanceState = Record<string, never>;

export const accountBalance = createReducer<AccountBalanceState>({}, {});
