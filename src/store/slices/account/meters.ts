import dayjs from 'dayjs';
import type { Id, ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import { KvApi } from '#/core/api/KvApi';
import type { Amount, Zone } from '#/core/api/records';
import { formatPeriod } from '#/core/dates';
import { entryMarks } from '#/store/factories';
import { quietly, request, share } from '#/store/request';
import type { Operation } from '#/store/types';
import {
  accountFetchObjects,
  changeBuildingMeters,
  changeMeterDevices,
  changePremiseMeters,
  changePremises,
} from './index';

/**
 * The loads here never reject, their entries tell of a failure. Silent ones run in the background
 * after a change.
 */

type PremiseOfContract = ParamsOf<typeof endpoints.getEntityMeterDeviceList>;

/** A household's account, or a premise of an organisation's contract. */
export type MeterPlace = { account_id: Id } | PremiseOfContract;

export const accountFetchMeterDeviceList =
  (id: Id, silent = false): Operation<Promise<unknown>> =>
  (dispatch) => {
    const load = () =>
      request(dispatch, {
        marks: entryMarks(changeMeterDevices, id),
        silent,
        call: () => KvApi.getMeterDeviceList({ account_id: id }),
        done: ({ meters, services, rooms }) => changeMeterDevices({ id, meters, services, rooms }),
      });
    return quietly(share(`meters ${id}`, load, silent));
  };

/** The meters of the building that the account's owner speaks for. */
export const accountFetchObjectMeterDeviceList =
  (id: Id): Operation<Promise<unknown>> =>
  (dispatch) =>
    quietly(
      request(dispatch, {
        marks: entryMarks(changeBuildingMeters, id),
        call: () => KvApi.getObjectMeterDeviceList({ account_id: id }),
        done: ({ meters }) => changeBuildingMeters({ id, meters: Object.values(meters) }),
      }),
    );

export const accountFetchPremiseList =
  (organization_id: Id, id: Id): Operation<Promise<unknown>> =>
  (dispatch) => {
    const contract = { organization_id, account_id: id };
    const load = () =>
      request(dispatch, {
        marks: entryMarks(changePremises, id),
        call: () => KvApi.getPremises({ ...contract, limit: 100, offset: 0 }),
        done: ({ premises }) => changePremises({ id, premises }),
      });
    return quietly(share(`premises ${id}`, load));
  };

/** Contracts may share a premise, each with its own meters there. */
export const premiseKey = ({ account_id, premise_id }: PremiseOfContract) =>
  `${account_id} ${premise_id}`;

export const premiseFetchMeterList =
  (premise: PremiseOfContract, silent = false): Operation<Promise<unknown>> =>
  (dispatch) => {
    const id = premiseKey(premise);
    const load = () =>
      request(dispatch, {
        marks: entryMarks(changePremiseMeters, id),
        silent,
        call: () => KvApi.getEntityMeterDeviceList(premise),
        done: ({ meters }) => changePremiseMeters({ id, meters }),
      });
    return quietly(share(`meters of premise ${id}`, load, silent));
  };

/** Months in which the last two readings are looked for. */
const HISTORY = 6;

/** Loaded once, until other readings are sent. A failure leaves it missing. */
export const premiseFetchHistory =
  (premise: PremiseOfContract): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const id = premiseKey(premise);
    if (getState().account.premiseMeters[id]?.history) return;
    const now = dayjs();
    const load = () =>
      request(dispatch, {
        call: () =>
          KvApi.getEntityMetersData({
            ...premise,
            period_from: formatPeriod(now.subtract(HISTORY, 'month')),
            period_to: formatPeriod(now),
            limit: 2,
            offset: 0,
          }),
        done: ({ meter_data }) => changePremiseMeters({ id, history: meter_data }),
      });
    await quietly(share(`history of premise ${id}`, load));
  };

/**
 * Sends the readings of a meter by zone. Resolves as soon as the server has accepted them; what
 * they change is then loaded in the background.
 */
export const sendMeterDeviceMetrics =
  (place: MeterPlace, meter_id: Id, values: { [Z in Zone]?: Amount }): Operation<Promise<void>> =>
  async (dispatch) => {
    const readings = { meter_id, ...values };
    if ('premise_id' in place) {
      const call = () => KvApi.sendEntityMeterDeviceMetrics({ ...place, ...readings });
      await request(dispatch, { call });
      dispatch(changePremiseMeters({ id: premiseKey(place), history: undefined }));
      dispatch(premiseFetchMeterList(place, true));
    } else {
      const call = () => KvApi.sendMeterDeviceMetrics({ ...place, ...readings });
      await request(dispatch, { call });
      dispatch(accountFetchMeterDeviceList(place.account_id, true));
    }
    quietly(dispatch(accountFetchObjects(true)));
  };

/** Names the room of a personal account's meter; resolves when the list shows it. */
export const updateRoom =
  (accountId: Id, meter_id: Id, name: string): Operation<Promise<void>> =>
  async (dispatch) => {
    await request(dispatch, { call: () => KvApi.setMeterRoomName({ meter_id, name }) });
    await dispatch(accountFetchMeterDeviceList(accountId, true));
  };
