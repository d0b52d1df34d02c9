import { createReducer } from '#/store/factories';

export type ReceiptState = Record<string, never>;

export const receipt = createReducer<ReceiptState>({}, {});
