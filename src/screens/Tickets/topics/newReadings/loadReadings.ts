/*
 * Fetches what the readings form compares against, all at once; it runs when the topic opens and
 * again on a retry.
 */
import dayjs from 'dayjs';
import { periodQuery } from '#/core/dates';
import { quietly } from '#/store/request';
import { accountFetchMeterDeviceList } from '#/store/slices/account/meters';
import { fetchMeterDevices, fetchObjects } from '#/store/slices/settings';
import { getMetersStatistics } from '#/store/slices/statistics';
import type { Operation } from '#/store/types';
import type { TopicContext } from '../topic';

/** The account's meters, their readings of a year, and the kind of house they stand in. */
export const loadReadings =
  ({ account, store }: TopicContext): Operation<Promise<unknown>> =>
  (dispatch) => {
    const today = dayjs();
    // The current month is left out: on 10.03.2025 the period runs from 10.03.2024 to 10.02.2025.
    const year = { start: today.subtract(12, 'month'), end: today.subtract(1, 'month') };
    const { meterDevices, meterObjects } = store.settings;
    // Promise.all accepts plain values, so lists already in the store take the place of a request.
    // Without these two lists compare still works, with the general threshold.
    return Promise.all([
      dispatch(accountFetchMeterDeviceList(account.id)),
      dispatch(getMetersStatistics({ account_id: account.id, ...periodQuery(year) })),
      meterDevices ?? quietly(dispatch(fetchMeterDevices())),
      meterObjects ?? quietly(dispatch(fetchObjects())),
    ]);
  };
