import type { Id, ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import { KvApi } from '#/core/api/KvApi';
import type { Amount, ById, Zone } from '#/core/api/records';
import { entryMarks } from '#/store/factories';
import { quietly, request, share } from '#/store/request';
import type { Operation } from '#/store/types';
import { accountFetchObjects, accountActions as actions, accountMarks as marks } from './index';

/**
 * Loads of meters and premises never reject: the slice's flags tell of a failure. Silent ones run
 * in the background after a change and leave the flags alone.
 */

type Contract = Pick<ParamsOf<typeof endpoints.getPremises>, 'organization_id' | 'account_id'>;
type PremiseOfContract = Contract & { premise_id: Id };

/** The server writes an empty map as an empty list. */
const mapOf = <Item>(items: ById<Item>) => (Array.isArray(items) ? {} : items);

export const accountFetchMeterDeviceList =
  (accountId: Id, silent = false): Operation<Promise<unknown>> =>
  (dispatch) => {
    const load = () =>
      request(dispatch, {
        marks: entryMarks(actions.metersChanged, accountId),
        silent,
        call: () => KvApi.getMeterDeviceList({ account_id: accountId }),
        done: ({ meters, rooms, services }) =>
          actions.metersChanged({
            id: accountId,
            meters: mapOf(meters),
            rooms,
            services: services && mapOf(services),
          }),
      });
    return quietly(share(`meters ${accountId}`, load, silent));
  };

/** The meters of the building whose head the customer is. */
export const accountFetchObjectMeterDeviceList =
  (accountId: Id): Operation<Promise<unknown>> =>
  (dispatch) =>
    quietly(
      request(dispatch, {
        marks: marks('objectMetersIsLoading'),
        call: () => KvApi.getObjectMeterDeviceList({ account_id: accountId }),
        done: ({ meters }) => actions.objectMetersLoaded(Object.values(meters)),
      }),
    );

export const accountFetchPremiseList =
  (contract: Contract): Operation<Promise<unknown>> =>
  (dispatch) => {
    const load = () =>
      request(dispatch, {
        marks: marks('isPremisesLoading', 'isPremisesLoadingError'),
        call: () => KvApi.getPremises({ ...contract, limit: 100, offset: 0 }),
        done: ({ premises }) => actions.premisesLoaded({ id: contract.account_id, premises }),
      });
    return quietly(share(`premises ${contract.account_id}`, load));
  };

export const premiseFetchMeterList =
  (premise: PremiseOfContract, silent = false): Operation<Promise<unknown>> =>
  (dispatch) => {
    const id = premise.premise_id;
    const load = () =>
      request(dispatch, {
        marks: marks('isPremiseMetersLoading', 'isPremiseMetersLoadingError'),
        silent,
        call: () => KvApi.getEntityMeterDeviceList(premise),
        done: ({ meters }) => actions.premiseMetersLoaded({ id, meters: mapOf(meters) }),
      });
    return quietly(share(`meters of premise ${id}`, load, silent));
  };

/** What the premise page tells about its meters. */
export const accountPremiseMetersInfo =
  (premise: PremiseOfContract): Operation<Promise<unknown>> =>
  (dispatch) =>
    quietly(
      request(dispatch, {
        marks: marks('isPremiseMetersLoading', 'isPremiseMetersLoadingError'),
        call: () => KvApi.getEntityMetersWithLastData({ ...premise, limit: 12, offset: 0 }),
        done: ({ meters }) =>
          actions.premiseDetailsLoaded({ id: premise.premise_id, meters: mapOf(meters) }),
      }),
    );

export const accountPremiseInfo =
  (premise: PremiseOfContract): Operation<Promise<unknown>> =>
  (dispatch) =>
    quietly(
      request(dispatch, {
        marks: marks('isPremiseInfoLoading', 'isPremiseInfoLoadingError'),
        call: () => KvApi.getEntityPremiseWithoutMeters({ ...premise, limit: 12, offset: 0 }),
        done: ({ premise: info }) => actions.premiseDetailsLoaded({ id: premise.premise_id, info }),
      }),
    );

/**
 * Sends the readings of a meter by zone. Resolves as soon as the server has accepted them; what
 * they change is then loaded in the background.
 */
export const sendMeterDeviceMetrics =
  (
    place: { account_id: Id } | PremiseOfContract,
    meterId: Id,
    values: { [Z in Zone]?: Amount },
  ): Operation<Promise<void>> =>
  async (dispatch) => {
    const isPremise = 'premise_id' in place;
    const readings = { meter_id: meterId, ...values };
    await request(dispatch, {
      marks: marks('isDeviceSending'),
      call: () =>
        isPremise
          ? KvApi.sendEntityMeterDeviceMetrics({ ...place, ...readings })
          : KvApi.sendMeterDeviceMetrics({ ...place, ...readings }),
    });
    quietly(dispatch(accountFetchObjects(true)));
    dispatch(
      isPremise
        ? premiseFetchMeterList(place, true)
        : accountFetchMeterDeviceList(place.account_id, true),
    );
  };
