import { createReducer } from '#/store/factories';

export type MainState = Record<string, never>;

export const main = createReducer<MainState>({}, {});
