import { KvApi } from '#/core/api/KvApi';
import type { ContractDetails, MeteringObject, ObjectMeters } from '#/core/api/records';
import { createSlice } from '#/store/factories';
import { request } from '#/store/request';
import type { Operation } from '#/store/types';

/** Reference lists that several pages share, each null until it has been loaded. */
export interface SettingsState {
  /** The meters with their passports, by address. */
  meterDevices: ObjectMeters[] | null;
  meterObjects: MeteringObject[] | null;
  /** The contracts of all the customer's organisations. */
  accountsDetailInfo: ContractDetails[] | null;
}

const slice = createSlice(
  'SETTINGS',
  { meterDevices: null, meterObjects: null, accountsDetailInfo: null } as SettingsState,
  {},
);

export const settings = slice.reducer;

export const fetchMeterDevices = (): Operation<Promise<ObjectMeters[]>> => async (dispatch) => {
  const { objects } = await request(dispatch, { call: KvApi.fetchMeterDevices });
  const meterDevices = Object.values(objects);
  dispatch(slice.set({ meterDevices }));
  return meterDevices;
};

export const fetchObjects = (): Operation<Promise<MeteringObject[]>> => async (dispatch) => {
  const { objects } = await request(dispatch, { call: KvApi.fetchObjects });
  dispatch(slice.set({ meterObjects: objects }));
  return objects;
};

export const fetchEntityAccountsInfo =
  (): Operation<Promise<ContractDetails[]>> => async (dispatch) => {
    const { accounts = [] } = await request(dispatch, { call: KvApi.fetchEntityAccounts });
    dispatch(slice.set({ accountsDetailInfo: accounts }));
    return accounts;
  };
