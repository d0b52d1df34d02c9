import type { ClientType } from '#/core/api/AppConfig';
import type { UserToken } from '#/core/api/records';
import { createSlice } from './factories';
import type { AuthState } from './slices/auth';
import { kindOf, type MainState } from './slices/main';
import { hasLock, noLock, type SecurityState } from './slices/security';
import {
  isSameSignIn,
  remember,
  type SavedUserAccount,
  type UserState,
  withoutPasswords,
} from './slices/user';

/**
 * Who is at the device is decided here alone. Everything that may change it is an event, and what
 * follows from it depends on the stage; the rest of the application only reads.
 */
export type Stage =
  /** The start page finds out. Where there is a PIN, it locks the way. */
  | 'start'
  /** The PIN has been entered, and the start page goes on. */
  | 'unlocked'
  | 'signIn'
  /** In with a remembered session, of which the server may know nothing any more. */
  | 'entered'
  | 'in';

interface State {
  auth: AuthState;
  main: MainState;
  security: SecurityState;
  user: UserState;
}

const isInside = ({ stage }: AuthState) => stage === 'entered' || stage === 'in';

/** Null while it isn't known yet. */
export const isLogged = ({ auth }: Pick<State, 'auth'>) =>
  isInside(auth) || (auth.stage === 'signIn' ? false : null);

/** The start page asks for the PIN before anything else. */
export const isLocked = (state: State) => state.auth.stage === 'start' && hasLock(state);

/** For whom the store holds what the server has told; on the sign-in pages for nobody. */
export const customerOf = ({ auth, user }: State) =>
  auth.stage === 'signIn' && !user.token ? null : user.owner;

/** The session that calls to the server belong to. What waits behind the lock is none yet. */
export const sessionOf = ({ auth, user }: State) => (auth.stage === 'start' ? null : user.token);

/** Another part of the application begins; what was under way in the former one is late from now on. */
const at = (state: State, stage: Stage): State => {
  const { auth } = state;
  const arrived = { needVerifyPhoneData: null, letter: {}, ticketWithoutAuthParams: null };
  const next = { ...auth, stage, turn: auth.turn + 1 };
  return { ...state, auth: isInside(next) ? { ...next, ...arrived } : next };
};

const withToken = (state: State, token: UserToken | null): State => ({
  ...state,
  user: { ...state.user, token },
});

const ofKind = (state: State, clientType: ClientType): State => ({
  ...state,
  main: { ...state.main, ...kindOf(clientType) },
  user: { ...state.user, clientType },
});

/**
 * Passes the device to a sign-in. A PIN opens only the one under which it was set: for another it goes,
 * and with it the passwords that it protected.
 */
function passTo(state: State, account: SavedUserAccount | null, owner: number): State {
  const { security, user } = state;
  const former = user.currentAccount;
  if (account && former && isSameSignIn(account)(former)) {
    return { ...state, user: { ...user, currentAccount: account } };
  }
  const known = security.pinCode.enabled ? { ...user, ...withoutPasswords(user) } : user;
  return { ...state, security: noLock, user: { ...known, currentAccount: account, owner } };
}

/** Browser tabs have copies of the same tokens. */
const isSame = (a: UserToken | null, b: UserToken) => a?.access_token === b.access_token;

interface SignedIn {
  /** Null while the customer has yet to confirm a phone. */
  token: UserToken | null;
  /** What the device remembers; null after a social sign-in. */
  account: SavedUserAccount | null;
}

interface NewOwner {
  owner: number;
}

type StoredElsewhere = Pick<State, 'user' | 'security'>;

const { reducer, actions } = createSlice('SESSION', {} as State, {
  /** After a long absence, at the lock, and for another attempt. */
  startedAnew: (state: State) => (state.auth.stage === 'signIn' ? state : at(state, 'start')),

  pinEntered: (state: State) =>
    state.auth.stage === 'start' ? { auth: { ...state.auth, stage: 'unlocked' } } : {},

  /** The way into the session that has waited behind the PIN. */
  sessionResumed: (state: State, clientType: ClientType) =>
    at(ofKind(state, clientType), 'entered'),

  /** Device and session pass to a customer in one step. */
  signedIn: (state: State, { token, account, owner }: SignedIn & NewOwner) => {
    const kind = account?.clientType ?? state.main.clientType;
    const next = withToken(ofKind(passTo(state, account, owner), kind), token);
    return account?.password ? { ...next, user: remember(next.user, account) } : next;
  },

  letIn: (state: State) => at(state, state.user.token ? 'in' : 'start'),

  /** The server has answered a call of the session. */
  sessionProved: (state: State, token: UserToken) =>
    state.auth.stage === 'entered' && isSame(state.user.token, token)
      ? { auth: { ...state.auth, stage: 'in' } }
      : {},

  /**
   * The server knows the session no more. Whoever has just entered the PIN is signed in with the saved
   * password; after that the lock asks again.
   */
  sessionRefused: (state: State, token: UserToken) => {
    if (!isSame(state.user.token, token)) return state;
    const next = withToken(state, null);
    if (state.auth.stage === 'entered') return at(next, 'unlocked');
    if (state.auth.stage === 'in') return at(next, hasLock(next) ? 'start' : 'signIn');
    return next;
  },

  sentToSignIn: (state: State) => at(withToken(state, null), 'signIn'),

  customerLeft: ({ user, ...state }: State, { owner }: NewOwner) =>
    at({ ...state, user: { ...user, token: null, owner } }, 'signIn'),

  /** The sign-in that the device goes by has been chosen, or forgotten, without signing in. */
  signInChosen: (state: State, { account, owner }: Pick<SignedIn, 'account'> & NewOwner) =>
    passTo(state, account, owner),

  /** Another browser tab has stored this. A page that has no session yet takes over the one stored. */
  storedElsewhere: (state: State, { user, security }: StoredElsewhere) => {
    const next = { ...state, security, user };
    const isAtStart = isLogged(state) === null;
    if (user.owner === state.user.owner) {
      return isAtStart ? next : withToken(next, state.user.token);
    }
    if (isAtStart) return at(next, 'start');
    const left = withToken(next, null);
    return isLogged(state) ? at(left, 'signIn') : left;
  },
});

/** Takes an event to all the slices that follow from it. */
export const decide = reducer;

export const {
  startedAnew,
  pinEntered,
  sessionResumed,
  letIn,
  sessionProved,
  sessionRefused,
  sentToSignIn,
  storedElsewhere,
} = actions;

/** Tells those who use the device one after another apart, in all browser tabs. */
const newOwner = () => ({ owner: Math.random() });

export const signedIn = (who: SignedIn) => actions.signedIn({ ...who, ...newOwner() });
export const customerLeft = () => actions.customerLeft(newOwner());
export const signInChosen = (account: SavedUserAccount | null) =>
  actions.signInChosen({ account, ...newOwner() });
