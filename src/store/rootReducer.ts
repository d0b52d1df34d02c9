import { combineReducers } from 'redux';
import { type Action, createAction } from './factories';
import { customerOf, decide } from './session';
import { account } from './slices/account';
import { accountAccruals } from './slices/accountAccruals';
import { accountBalance } from './slices/accountBalance';
import { accountSubscriptions } from './slices/accountSubscriptions';
import { app } from './slices/app';
import { auth, withoutLoading } from './slices/auth';
import { main } from './slices/main';
import { payment } from './slices/payment';
import { paymentAttempts } from './slices/paymentAttempts';
import { profile } from './slices/profile';
import { profileContacts } from './slices/profileContacts';
import { readings } from './slices/readings';
import { receipt, withoutDownloads } from './slices/receipt';
import { report } from './slices/report';
import { security } from './slices/security';
import { settings } from './slices/settings';
import { statistics } from './slices/statistics';
import { tickets } from './slices/tickets';
import { user } from './slices/user';

const slices = combineReducers({
  app,
  auth,
  account,
  accountBalance,
  accountAccruals,
  accountSubscriptions,
  main,
  profile,
  profileContacts,
  tickets,
  payment,
  paymentAttempts,
  statistics,
  readings,
  settings,
  receipt,
  report,
  user,
  security,
});

type State = ReturnType<typeof slices>;

/** The stored slices have been read back. */
export const stateRestored = createAction<Partial<State>>('[ROOT] STATE_RESTORED');

/**
 * What the server has told starts anew. Only what belongs to the device is named here, and the payments
 * under way: signing in again must not lead to paying twice.
 */
function withoutCustomer(state: State, isPassedOn: boolean): State {
  const { app, auth, security, user, main, paymentAttempts, readings, receipt } = state;
  const fresh = slices(undefined, { type: '' });
  const { clientType, isIndividual, isEntity } = main;
  return {
    ...fresh,
    // A customer who only has to sign in again finds what he has typed and downloaded.
    ...(!isPassedOn && { readings, receipt: withoutDownloads(receipt) }),
    app,
    security,
    paymentAttempts,
    user,
    main: { ...fresh.main, clientType, isIndividual, isEntity },
    auth: withoutLoading(auth),
  };
}

export function rootReducer(state: State | undefined, action: Action): State {
  if (!state) return slices(state, action);
  if (action.type === stateRestored.type) {
    return { ...state, ...(action.payload as Partial<State>) };
  }
  const next = decide(slices(state, action), action) as State;
  const isPassedOn = next.user.owner !== state.user.owner;
  return isPassedOn || customerOf(next) !== customerOf(state)
    ? withoutCustomer(next, isPassedOn)
    : next;
}
