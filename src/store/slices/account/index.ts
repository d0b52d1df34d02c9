import { type Id, sameId } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import type {
  Account,
  AccountObject,
  MeterDevice,
  MeterReadingHistoryItem,
  Premise,
  PremiseInfo,
  PremiseMeterInfo,
} from '#/core/api/records';
import { changeEntry, createSlice, type EntryChange, type LoadState } from '#/store/factories';
import { request, share } from '#/store/request';
import type { Operation } from '#/store/types';

/** The meters of a personal account or of a contract's premise. */
interface MeterList extends LoadState {
  meters?: Record<string, MeterDevice>;
  /** Ids of the meters by service, for a personal account. */
  services?: Record<string, Id[]>;
  /** The names offered for the rooms of a personal account. */
  rooms?: string[];
  /** The newest readings of a contract's premise. */
  history?: MeterReadingHistoryItem[];
}

/** The meters of a whole building, each with its address. */
interface BuildingMeterList extends LoadState {
  meters?: MeterDevice[];
}

interface PremiseList extends LoadState {
  premises?: Premise[];
}

interface PremiseDetails extends LoadState {
  info?: PremiseInfo;
}

interface PremiseMetersInfo extends LoadState {
  /** By meter. */
  meters?: Record<string, PremiseMeterInfo>;
}

/** What is loaded for one account, contract or premise at a time. */
interface Entry {
  /** Of a personal account. */
  meterDevices: MeterList;
  /** Of the account whose owner speaks for the building. */
  buildingMeters: BuildingMeterList;
  /** Of a contract. */
  premises: PremiseList;
  /** Of a premise, as are the following. */
  premiseMeters: MeterList;
  premiseDetails: PremiseDetails;
  premiseMetersInfo: PremiseMetersInfo;
}

type Entries = { [Name in keyof Entry]: Record<string, Entry[Name]> };

interface AccountState extends Entries {
  /** Addresses of a household, or organisations, each with its accounts. */
  objects: AccountObject[];
  /** There is no answer yet. */
  objectsLoading: boolean;
  objectsLoadingError: boolean;
  /** The page about the electronic document flow. */
  edocLink: string;
  /** The account whose page is open. */
  openedAccount: { accountId: Id; objectId: Id } | null;
}

const initial: AccountState = {
  objects: [],
  objectsLoading: true,
  objectsLoadingError: false,
  edocLink: '',
  openedAccount: null,
  meterDevices: {},
  buildingMeters: {},
  premises: {},
  premiseMeters: {},
  premiseDetails: {},
  premiseMetersInfo: {},
};

const changeOf =
  <Name extends keyof Entries>(name: Name) =>
  (state: Entries, change: EntryChange<Entry[Name]>) => ({
    [name]: changeEntry(state[name], change),
  });

const slice = createSlice('ACCOUNT', initial, {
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
  /** Together with its address, when that has no other. */
  removeAccount: ({ objects }, removedId: Id) => ({
    objects: objects.flatMap((object) => {
      const accounts = object.accounts.filter(({ id }) => !sameId(id, removedId));
      if (accounts.length === object.accounts.length) return object;
      return accounts.length > 0 ? { ...object, accounts } : [];
    }),
  }),
  removeOrganization: ({ objects }, id: Id) => ({
    objects: objects.filter((object) => !sameId(object.id, id)),
  }),
  changeMeterDevices: changeOf('meterDevices'),
  changeBuildingMeters: changeOf('buildingMeters'),
  changePremises: changeOf('premises'),
  changePremiseMeters: changeOf('premiseMeters'),
  changePremiseDetails: changeOf('premiseDetails'),
  changePremiseMetersInfo: changeOf('premiseMetersInfo'),
});

export const account = slice.reducer;
export const {
  updateAccount,
  closeTss,
  removeAccount,
  removeOrganization,
  changeMeterDevices,
  changeBuildingMeters,
  changePremises,
  changePremiseMeters,
  changePremiseDetails,
  changePremiseMetersInfo,
} = slice.actions;

export const setOpenedAccount = (openedAccount: AccountState['openedAccount']) =>
  slice.set({ openedAccount });

interface ObjectsReply {
  objects?: AccountObject[];
  organizations?: AccountObject[];
  edoc_link?: string;
}

/**
 * A silent load runs in the background after a change, while the pages keep what they show. Before
 * the first account there is nothing to keep, and they show that it is coming.
 */
export const accountFetchObjects =
  (silent = false): Operation<Promise<unknown>> =>
  (dispatch, getState) => {
    const load = () => {
      const isReload = getState().account.objects.length > 0;
      return request(dispatch, {
        marks: slice.marks('objectsLoading', 'objectsLoadingError'),
        isReload,
        silent: silent && isReload,
        failedEvent: 'auth',
        call: (): Promise<Response<ObjectsReply>> =>
          getState().main.isEntity ? KvApi.getOrganizations() : KvApi.getObjectsList(),
        done: ({ objects, organizations, edoc_link }) =>
          slice.set({ objects: objects ?? organizations ?? [], edocLink: edoc_link ?? '' }),
      });
    };
    return share('objects', load, silent);
  };

/** The address or organisation that holds an account. */
export const objectOfAccount = (objects: AccountObject[], accountId: Id) =>
  objects.find((object) => object.accounts.some(({ id }) => sameId(id, accountId)));

export const findAccount = (objects: AccountObject[], accountId: Id) =>
  objectOfAccount(objects, accountId)?.accounts.find(({ id }) => sameId(id, accountId));
