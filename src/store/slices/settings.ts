/*
 * Loads reference lists from the server and keeps them in one slice. Lists that exist once are
 * fetched by operations built with `loading`, which store the list and also resolve with it.
 * Suppliers and offices are filed by organisation and region, and each answer is merged into what
 * is already held. No operation here looks for a held list first, so it is for the caller to check
 * the state before asking again.
 */
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import type {
  ContractDetails,
  MeteringObject,
  ObjectMeters,
  ObjectServices,
  Office,
  PersonalAccountInfo,
  Provider,
} from '#/core/api/records';
import { createSlice } from '#/store/factories';
import { request } from '#/store/request';
import type { Operation } from '#/store/types';

/**
 * These names are also the keys of the state: `loading` writes a list under its name, so a new
 * list needs an entry here and a null in `initial`.
 */
interface Lists {
  /** The meters with their passports, by address. */
  meterDevices: ObjectMeters[];
  meterObjects: MeteringObject[];
  meterServices: ObjectServices[];
  /** Personal accounts with their owners. */
  personalAccounts: PersonalAccountInfo[];
  /** The contracts of all the customer's organisations. */
  accountsDetailInfo: ContractDetails[];
}

/** Reference lists that several pages share, each null until it has been loaded. */
type SettingsState = { [Name in keyof Lists]: Lists[Name] | null } & {
  /** The suppliers of each organisation. */
  providers: Record<string, Provider[]>;
  /** The offices of each region. */
  offices: Record<string, Office[]>;
};

const initial: SettingsState = {
  meterDevices: null,
  meterObjects: null,
  meterServices: null,
  personalAccounts: null,
  accountsDetailInfo: null,
  providers: {},
  offices: {},
};

const slice = createSlice('SETTINGS', initial, {
  eraseSettings: initial,
  // The spread keeps the suppliers of other organisations; those of the same organisation are
  // replaced.
  providersLoaded: ({ providers }, loaded: SettingsState['providers']) => ({
    providers: { ...providers, ...loaded },
  }),
});

export const settings = slice.reducer;
export const { eraseSettings } = slice.actions;

/**
 * Builds the operation for one list; `Name` makes the compiler check that `listIn` returns what
 * the state holds under that key. Nothing is requested until the operation is dispatched.
 */
const loading =
  <Name extends keyof Lists, Content>(
    name: Name,
    call: () => Promise<Response<Content>>,
    listIn: (content: Content) => Lists[Name],
  ) =>
  (): Operation<Promise<Lists[Name]>> =>
  async (dispatch) => {
    const list = listIn(await request(dispatch, { call }));
    // Without this check a missing list would be stored and returned as undefined. An empty array
    // passes and counts as loaded.
    if (!list) throw new Error('The answer has no list');
    dispatch(slice.set({ [name]: list }));
    return list;
  };

/**
 * `Object.values` makes an array of keyed objects too; integer-like keys then come in ascending
 * order. If `objects` is missing it throws by itself, before the check in `loading`.
 */
export const fetchMeterDevices = loading('meterDevices', KvApi.fetchMeterDevices, ({ objects }) =>
  Object.values(objects),
);
export const fetchObjects = loading('meterObjects', KvApi.fetchObjects, ({ objects }) => objects);
export const fetchServices = loading(
  'meterServices',
  KvApi.fetchServices,
  ({ objects }) => objects,
);
export const fetchAccounts = loading(
  'personalAccounts',
  KvApi.fetchAccounts,
  ({ accounts }) => accounts,
);
export const fetchEntityAccountsInfo = loading(
  'accountsDetailInfo',
  KvApi.fetchEntityAccounts,
  ({ accounts }) => accounts,
);

export const getProviders =
  (organization_id: Id): Operation<Promise<unknown>> =>
  (dispatch) =>
    request(dispatch, {
      call: () => KvApi.getProviders({ organization_id }),
      // Filed under the id that was asked for, so answers for different organisations may arrive
      // in any order.
      done: ({ providers }) => slice.actions.providersLoaded({ [organization_id]: providers }),
    });

/** The offices of the customer's region. */
export const fetchOffices = (): Operation<Promise<unknown>> => (dispatch, getState) => {
  // Read once, before the request: the offices are filed under the region they were asked for,
  // even if the profile changes meanwhile.
  const branch_code = getState().profile.client.branch_code ?? '';
  return request(dispatch, {
    call: () => KvApi.getOfficeList({ branch_code }),
    // An answer without offices is kept as an empty list. The held offices are read only now, so
    // that regions loaded during the request are not lost.
    done: ({ offices = [] }) =>
      slice.set({ offices: { ...getState().settings.offices, [branch_code]: offices } }),
  });
};
