import { createReducer } from '#/store/factories';

export type SettingsState = Record<string, never>;

export const settings = createReducer<SettingsState>({}, {});
