import { createReducer } from '#/store/factories';

export type StatisticsState = Record<string, never>;

export const statistics = createReducer<StatisticsState>({}, {});
