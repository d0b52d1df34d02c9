import { createReducer } from '#/store/factories';

export type AppState = Record<string, never>;

export const app = createReducer<AppState>({}, {});
