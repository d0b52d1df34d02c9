import { createReducer } from '#/store/factories';

export type ProfileContactsState = Record<string, never>;

export const profileContacts = createReducer<ProfileContactsState>({}, {});
