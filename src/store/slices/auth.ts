import { createReducer } from '#/store/factories';

export type AuthState = Record<string, never>;

export const auth = createReducer<AuthState>({}, {});
