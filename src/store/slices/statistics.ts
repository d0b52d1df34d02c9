import type { Id, ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import { KvApi } from '#/core/api/KvApi';
import type { ConsumptionFilter, MeterReadingHistoryItem } from '#/core/api/records';
import { changeEntry, createSlice, entryMarks, type LoadState } from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';

export interface MetersValues extends LoadState {
  services?: MeterReadingHistoryItem[];
}

/** What several pages share; each list of the statistics is kept by its own page. */
export interface StatisticsState {
  /** The meters whose consumption can be shown, by account. */
  consumptionFilters: Record<string, ConsumptionFilter>;
  /** Former readings, by account. */
  metersValues: Record<string, MetersValues>;
}

const initial: StatisticsState = { consumptionFilters: {}, metersValues: {} };

const slice = createSlice('STATISTICS', initial, {
  changeMetersValues: (
    { metersValues },
    { id, ...change }: { id: Id } & Partial<MetersValues>,
  ) => ({
    metersValues: changeEntry(metersValues, id, change),
  }),
});

export const statistics = slice.reducer;
const { changeMetersValues } = slice.actions;

/** Never rejects: the account's entry tells of a failure. */
export const getMetersStatistics =
  (params: ParamsOf<typeof endpoints.getMetersStatistics>): Operation<Promise<unknown>> =>
  (dispatch) => {
    const id = params.account_id;
    return quietly(
      request(dispatch, {
        marks: entryMarks(changeMetersValues, id),
        call: () => KvApi.getMetersStatistics(params),
        done: ({ services = [] }) => changeMetersValues({ id, services }),
      }),
    );
  };

export const getConsumptionFilter =
  (id: Id): Operation<Promise<ConsumptionFilter>> =>
  async (dispatch, getState) => {
    const { consumptionFilters } = getState().statistics;
    const held = consumptionFilters[id];
    if (held) return held;
    const { filter } = await request(dispatch, {
      call: () => KvApi.getConsumptionFilter({ account_id: id }),
    });
    dispatch(slice.set({ consumptionFilters: { ...consumptionFilters, [id]: filter } }));
    return filter;
  };
