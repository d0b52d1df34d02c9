import { createReducer } from '#/store/factories';

export type AccountAccrualsState = Record<string, never>;

export const accountAccruals = createReducer<AccountAccrualsState>({}, {});
