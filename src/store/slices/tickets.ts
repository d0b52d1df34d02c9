import { createReducer } from '#/store/factories';

export type TicketsState = Record<string, never>;

export const tickets = createReducer<TicketsState>({}, {});
