import { createReducer } from '#/store/factories';

export type PaymentState = Record<string, never>;

export const payment = createReducer<PaymentState>({}, {});
