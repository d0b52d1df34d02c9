import { createReducer } from '#/store/factories';

export type ProfileState = Record<string, never>;

export const profile = createReducer<ProfileState>({}, {});
