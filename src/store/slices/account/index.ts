import { type Id, sameId } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import type { Account, AccountObject, MeterDevice, Premise, PremiseInfo } from '#/core/api/records';
import { changeEntry, createSlice, type LoadState } from '#/store/factories';
import { request, share } from '#/store/request';
import type { Operation } from '#/store/types';

/** The meters of a personal account or of a contract's premise. */
export interface MeterList extends LoadState {
  meters?: Record<string, MeterDevice>;
  /** Ids of the meters by service, for a personal account. */
  services?: Record<string, Id[]>;
}

export interface PremiseList extends LoadState {
  premises?: Premise[];
}

export interface PremiseDetails extends LoadState {
  info?: PremiseInfo;
}

export interface AccountState {
  /** Addresses of a household, or organisations, each with its accounts. */
  objects: AccountObject[];
  /** There is no answer yet. */
  objectsLoading: boolean;
  objectsLoadingError: boolean;
  /** The page about the electronic document flow. */
  edocLink: string;
  /** The account whose page is open. */
  openedAccount: { accountId: Id; objectId: Id } | null;
  /** By personal account. */
  meterDevices: Record<string, MeterList>;
  /** By contract. */
  premises: Record<string, PremiseList>;
  /** By premise. */
  premiseMeters: Record<string, MeterList>;
  /** By premise. */
  premiseDetails: Record<string, PremiseDetails>;
}

const initial: AccountState = {
  objects: [],
  objectsLoading: true,
  objectsLoadingError: false,
  edocLink: '',
  openedAccount: null,
  meterDevices: {},
  premises: {},
  premiseMeters: {},
  premiseDetails: {},
};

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
  changeMeterDevices: (state, { id, ...change }: { id: Id } & Partial<MeterList>) => ({
    meterDevices: changeEntry(state.meterDevices, id, change),
  }),
  changePremises: (state, { id, ...change }: { id: Id } & Partial<PremiseList>) => ({
    premises: changeEntry(state.premises, id, change),
  }),
  changePremiseMeters: (state, { id, ...change }: { id: Id } & Partial<MeterList>) => ({
    premiseMeters: changeEntry(state.premiseMeters, id, change),
  }),
  changePremiseDetails: (state, { id, ...change }: { id: Id } & Partial<PremiseDetails>) => ({
    premiseDetails: changeEntry(state.premiseDetails, id, change),
  }),
});

export const account = slice.reducer;
export const {
  updateAccount,
  closeTss,
  changeMeterDevices,
  changePremises,
  changePremiseMeters,
  changePremiseDetails,
} = slice.actions;

export const setOpenedAccount = (openedAccount: AccountState['openedAccount']) =>
  slice.set({ openedAccount });

interface ObjectsReply {
  objects?: AccountObject[];
  organizations?: AccountObject[];
  edoc_link?: string;
}

/** A silent load runs in the background after a change, while the pages keep what they show. */
export const accountFetchObjects =
  (silent = false): Operation<Promise<unknown>> =>
  (dispatch, getState) => {
    const load = () =>
      request(dispatch, {
        marks: slice.marks('objectsLoading', 'objectsLoadingError'),
        isReload: getState().account.objects.length > 0,
        silent,
        failedEvent: 'auth',
        call: (): Promise<Response<ObjectsReply>> =>
          getState().main.isEntity ? KvApi.getOrganizations() : KvApi.getObjectsList(),
        done: ({ objects, organizations, edoc_link }) =>
          slice.set({ objects: objects ?? organizations ?? [], edocLink: edoc_link ?? '' }),
      });
    return share('objects', load, silent);
  };

/** The address or organisation that holds an account. */
export const objectOfAccount = (objects: AccountObject[], accountId: Id) =>
  objects.find((object) => object.accounts.some(({ id }) => sameId(id, accountId)));
