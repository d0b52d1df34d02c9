import { createReducer } from '#/store/factories';

export type ReportState = Record<string, never>;

export const report = createReducer<ReportState>({}, {});
