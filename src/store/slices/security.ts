import { createReducer } from '#/store/factories';

export type SecurityState = Record<string, never>;

export const security = createReducer<SecurityState>({}, {});
