import { createReducer } from '#/store/factories';

export type UserState = Record<string, never>;

export const user = createReducer<UserState>({}, {});
