import type { Id, ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import type {
  Accrual,
  ConsumptionFilter,
  ExportFile,
  Invoice,
  MeterReadingHistoryItem,
} from '#/core/api/records';
import { downloadFile } from '#/platform/files';
import {
  changeEntry,
  createSlice,
  type EntryChange,
  entryMarks,
  type LoadState,
} from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';

interface MetersValues extends LoadState {
  services?: MeterReadingHistoryItem[];
}

/** What several pages share; each list of the statistics is kept by its own page. */
interface StatisticsState {
  /** The meters whose consumption can be shown, by account. */
  consumptionFilters: Record<string, ConsumptionFilter>;
  /** Former readings, by account. */
  metersValues: Record<string, MetersValues>;
  /** The history from which an analysis of its months was opened. */
  openedAccruals: Accrual[];
  /** The month of a contract whose invoices are open. */
  openedInvoices: Invoice[];
  /** The readings of which one month is open. */
  openedReadings: MeterReadingHistoryItem[];
}

const initial: StatisticsState = {
  consumptionFilters: {},
  metersValues: {},
  openedAccruals: [],
  openedInvoices: [],
  openedReadings: [],
};

const slice = createSlice('STATISTICS', initial, {
  changeMetersValues: ({ metersValues }, change: EntryChange<MetersValues>) => ({
    metersValues: changeEntry(metersValues, change),
  }),
  filterLoaded: ({ consumptionFilters }, loaded: StatisticsState['consumptionFilters']) => ({
    consumptionFilters: { ...consumptionFilters, ...loaded },
  }),
});

export const statistics = slice.reducer;
const { changeMetersValues, filterLoaded } = slice.actions;

export const setOpenedAccruals = (openedAccruals: Accrual[]) => slice.set({ openedAccruals });
export const setOpenedReadings = (openedReadings: MeterReadingHistoryItem[]) =>
  slice.set({ openedReadings });
export const setOpenedInvoices = (openedInvoices: Invoice[] = []) => slice.set({ openedInvoices });

/** Never rejects: the account's entry tells of a failure. */
export const getMetersStatistics =
  (params: ParamsOf<typeof endpoints.getMetersStatistics>): Operation<Promise<unknown>> =>
  (dispatch) => {
    const id = params.account_id;
    const marks = entryMarks(changeMetersValues, id);
    return quietly(
      request(dispatch, {
        // What is held may be of another period.
        marks: {
          ...marks,
          failed: changeMetersValues({ id, isLoading: false, isError: true, services: [] }),
        },
        call: () => KvApi.getMetersStatistics(params),
        done: ({ services }) => changeMetersValues({ id, services }),
      }),
    );
  };

export const getConsumptionFilter =
  (id: Id): Operation<Promise<ConsumptionFilter>> =>
  async (dispatch, getState) => {
    const held = getState().statistics.consumptionFilters[id];
    if (held) return held;
    const { filter } = await request(dispatch, {
      call: () => KvApi.getConsumptionFilter({ account_id: id }),
      done: ({ filter }) => filterLoaded({ [id]: filter }),
    });
    return filter;
  };

/** Has a contract's history written into a file; resolves with the stored one, for `openFile`. */
const exporting =
  <Params>(write: (params: Params) => Promise<Response<ExportFile>>) =>
  (params: Params): Operation<Promise<string>> =>
  async (dispatch) => {
    const { link, file_name, error_message } = await request(dispatch, {
      call: () => write(params),
    });
    if (!link) throw new Error(error_message || 'Ошибка выгрузки, повторите попытку позже');
    return downloadFile(link, file_name ?? 'export.pdf');
  };

export const exportEntityAccruals = exporting(KvApi.downloadEntityAccrualsStatistics);
export const exportEntityMetersValues = exporting(KvApi.downloadEntityMetersStatistics);
