import type { ClientType } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import type {
  Branch,
  Credentials,
  NewTicketWithoutAuth,
  SocialNetwork,
  UserToken,
} from '#/core/api/records';
import { device } from '#/platform/device';
import { createSlice } from '#/store/factories';
import { request } from '#/store/request';
import type { Stage } from '#/store/session';
import type { Operation } from '#/store/types';
import { isToken, tokenOf } from './user';

interface BranchListEntry {
  list: Branch[];
  loading: boolean;
  error: boolean;
}

export interface Letter {
  token?: string;
  /** The client kind. */
  type?: string;
  contact?: string;
  branch_code?: string;
  email?: string;
  phone?: string;
}

export interface AuthState {
  /** Who is there, as far as it is known. Only the events of the session change it. */
  stage: Stage;
  /** Counts the parts of the application that have been begun one after another. */
  turn: number;
  /** The page of an account shows round without one. Nothing begins that yet. */
  isDemoModeActivated: boolean | null;
  /** The regions of each client kind. */
  branches: Record<ClientType, BranchListEntry>;
  /** A sign-in that waits until the customer confirms the phone of an old account. */
  needVerifyPhoneData: Credentials | null;
  /** What a letter's link, or a confirmed code, brings for the page that goes on from it. */
  letter: Letter;
  /** What a refused sign-in or registration tells of the appeal that it offers to write. */
  ticketWithoutAuthParams: Partial<NewTicketWithoutAuth> | null;
  /** Where the answer to an appeal will come that has just been sent; for the page below to say. */
  answerGoesTo: string | null;
}

const noBranches: BranchListEntry = { list: [], loading: false, error: false };

const slice = createSlice(
  'AUTH',
  {
    stage: 'start',
    turn: 0,
    isDemoModeActivated: null,
    branches: { individual: noBranches, entity: noBranches },
    needVerifyPhoneData: null,
    letter: {},
    ticketWithoutAuthParams: null,
    answerGoesTo: null,
  } as AuthState,
  {
    setBranches: ({ branches }, changed: Partial<AuthState['branches']>) => ({
      branches: { ...branches, ...changed },
    }),
  },
);

export const { reducer: auth, set: setAuth } = slice;

/** Lists under way for a former customer never come: the next page loads them again. */
export const withoutLoading = ({ branches, ...state }: AuthState): AuthState => ({
  ...state,
  branches: {
    individual: branches.individual.loading ? noBranches : branches.individual,
    entity: branches.entity.loading ? noBranches : branches.entity,
  },
});

/** Loads the regions of the current client kind once; their entry tells of progress and failure. */
export const loadBranches = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const { clientType, isEntity } = getState().main;
  const { list, loading } = getState().auth.branches[clientType];
  if (loading || list.length > 0) return;

  const record = (entry: Partial<BranchListEntry>) =>
    dispatch(slice.actions.setBranches({ [clientType]: { ...noBranches, ...entry } }));
  record({ loading: true });
  await (isEntity ? KvApi.getBranchesEntityList() : KvApi.getBranchesList()).then(
    ({ content }) => record({ list: content.branches }),
    () => record({ error: true }),
  );
};

/**
 * Signs in with a password. The callers begin the session with the tokens of the answer; there are
 * none yet when the server first wants the phone of an old account confirmed.
 */
export const authorize =
  (credentials: Credentials): Operation<Promise<UserToken | null>> =>
  async (dispatch, getState) => {
    const { isEntity } = getState().main;
    const { user } = await request(dispatch, {
      failedEvent: 'auth',
      call: () => (isEntity ? KvApi.loginEntity(credentials) : KvApi.login(credentials)),
    });
    if (user?.verify && !isToken(user)) {
      dispatch(setAuth({ needVerifyPhoneData: credentials }));
      return null;
    }
    return tokenOf(user);
  };

/** Signs in with the token or code that a social network has given. */
export const socialAuthorize =
  (social: SocialNetwork, code: string): Operation<Promise<UserToken>> =>
  async (dispatch) => {
    const call = () => KvApi.socialAuthWithAccessToken({ social, code, os: device.os });
    return tokenOf(await request(dispatch, { failedEvent: 'auth', call }));
  };

/** Completes a sign-in that waited for the phone of an old account. */
export const verifyOldLkPhoneData =
  (data: Credentials & { phone: string; verify_code: string }): Operation<Promise<UserToken>> =>
  async (dispatch, getState) => {
    const { isEntity } = getState().main;
    const call = () =>
      isEntity ? KvApi.entityVerifyOldLkPhoneData(data) : KvApi.verifyOldLkPhoneData(data);
    return tokenOf(await request(dispatch, { call }));
  };
