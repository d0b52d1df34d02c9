import { type Id, sameId } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import type {
  Account,
  AccountObject,
  MeterDevice,
  Premise,
  PremiseInfo,
  PremiseMeterInfo,
} from '#/core/api/records';
import { changeEntry, createSlice, type LoadState } from '#/store/factories';
import { request, share } from '#/store/request';
import type { Operation } from '#/store/types';

export type Meters = Record<string, MeterDevice>;

/** The meters of a personal account, for sending readings. */
export interface AccountMeterDevices extends LoadState {
  meters?: Meters;
  rooms?: string[];
  /** Ids of the meters by service. */
  services?: Record<string, Id[]>;
}

export interface PremiseDetails {
  info?: PremiseInfo;
  meters?: Record<string, PremiseMeterInfo>;
}

export interface AccountState {
  /** Addresses of a household, or organisations, each with its accounts. */
  objects: AccountObject[];
  objectsLoading: boolean;
  objectsLoadingError: boolean;
  /** The page about the electronic document flow. */
  edocLink: string;
  /** The account whose page is open. */
  openedAccount: { accountId: Id | null; objectId: Id | null };

  addAccountLoading: boolean;
  isAccountDeleteLoading: boolean;
  identificationLoading: boolean;
  isDeleteUserLoading: boolean;

  /** By account. */
  meterDevices: Record<string, AccountMeterDevices>;
  isDeviceSending: boolean;
  /** The meters of the whole building, for its head. */
  objectMeterDevices: MeterDevice[];
  objectMetersIsLoading: boolean;

  /** By contract, the page loaded last. */
  premises: Record<string, Premise[]>;
  isPremisesLoading: boolean;
  isPremisesLoadingError: boolean;
  /** By premise, for sending readings. */
  premiseMeters: Record<string, Meters>;
  isPremiseMetersLoading: boolean;
  isPremiseMetersLoadingError: boolean;
  /** By premise, for the pages that describe it. */
  premisesInfo: Record<string, PremiseDetails>;
  isPremiseInfoLoading: boolean;
  isPremiseInfoLoadingError: boolean;
}

const initial: AccountState = {
  objects: [],
  objectsLoading: false,
  objectsLoadingError: false,
  edocLink: '',
  openedAccount: { accountId: null, objectId: null },
  addAccountLoading: false,
  isAccountDeleteLoading: false,
  identificationLoading: false,
  isDeleteUserLoading: false,
  meterDevices: {},
  isDeviceSending: false,
  objectMeterDevices: [],
  objectMetersIsLoading: false,
  premises: {},
  isPremisesLoading: false,
  isPremisesLoadingError: false,
  premiseMeters: {},
  // Pages of a premise wait for their first load from the start.
  isPremiseMetersLoading: true,
  isPremiseMetersLoadingError: false,
  premisesInfo: {},
  isPremiseInfoLoading: false,
  isPremiseInfoLoadingError: false,
};

export const {
  reducer: account,
  actions: accountActions,
  marks: accountMarks,
} = createSlice('ACCOUNT', initial, {
  objectsLoaded: (_, loaded: Pick<AccountState, 'objects' | 'edocLink'>) => loaded,
  setOpenedAccount: (_, openedAccount: AccountState['openedAccount']) => ({ openedAccount }),
  /** New figures or marks of one account; the next load of the objects replaces them. */
  updateAccount: ({ objects }, { id, ...change }: { id: Id } & Partial<Account>) => ({
    objects: objects.map((object) => ({
      ...object,
      accounts: object.accounts.map((item) =>
        sameId(item.id, id) ? { ...item, ...change } : item,
      ),
    })),
  }),
  /** The customer has closed a service notice: it stays away until the objects are loaded again. */
  closeTss: ({ objects }, noticeId: Id) => ({
    objects: objects.map((object) =>
      sameId(object.service?.id, noticeId) ? { ...object, service: undefined } : object,
    ),
  }),
  organizationRemoved: ({ objects }, id: Id) => ({
    objects: objects.filter((object) => !sameId(object.id, id)),
  }),
  metersChanged: (
    { meterDevices },
    { id, ...change }: { id: Id } & Partial<AccountMeterDevices>,
  ) => ({ meterDevices: changeEntry(meterDevices, id, change) }),
  objectMetersLoaded: (_, objectMeterDevices: MeterDevice[]) => ({ objectMeterDevices }),
  premisesLoaded: (state, { id, premises }: { id: Id; premises: Premise[] }) => ({
    premises: { ...state.premises, [id]: premises },
  }),
  premiseMetersLoaded: ({ premiseMeters }, { id, meters }: { id: Id; meters: Meters }) => ({
    premiseMeters: { ...premiseMeters, [id]: meters },
  }),
  premiseDetailsLoaded: ({ premisesInfo }, { id, ...details }: { id: Id } & PremiseDetails) => ({
    premisesInfo: changeEntry(premisesInfo, id, details),
  }),
});

export const { setOpenedAccount, updateAccount, closeTss } = accountActions;

interface ObjectsReply {
  objects?: AccountObject[];
  organizations?: AccountObject[];
  edoc_link?: string;
}

/** A silent load runs in the background after a change, while the pages keep what they show. */
export const accountFetchObjects =
  (silent = false): Operation<Promise<void>> =>
  (dispatch, getState) => {
    const load = async () => {
      const { isEntity } = getState().main;
      await request(dispatch, {
        marks: accountMarks('objectsLoading', 'objectsLoadingError'),
        silent,
        failedEvent: 'auth',
        call: (): Promise<Response<ObjectsReply>> =>
          isEntity ? KvApi.getOrganizations() : KvApi.getObjectsList(),
        done: ({ objects, organizations, edoc_link }) =>
          accountActions.objectsLoaded({
            objects: objects ?? organizations ?? [],
            edocLink: edoc_link ?? '',
          }),
      });
    };
    return share('objects', load, silent);
  };

/** The address or organisation that holds an account. */
export const objectOfAccount = (objects: AccountObject[], accountId: Id) =>
  objects.find((object) => object.accounts.some(({ id }) => sameId(id, accountId)));
