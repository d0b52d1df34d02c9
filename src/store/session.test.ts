/*
 * Checks at which stage a device ends up after a sequence of session events, which data and drafts
 * outlive a change of customer, and what one tab takes over from another. Each scenario is a list
 * of events that is folded through rootReducer, so the order within a list matters. The shared
 * lists build on one another: withPin extends enter, and resumed extends withPin.
 */
import { rootReducer } from './rootReducer';
import {
  customerLeft,
  isLocked,
  letIn,
  pinEntered,
  sentToSignIn,
  sessionProved,
  sessionRefused,
  sessionResumed,
  signedIn,
  startedAnew,
  storedElsewhere,
} from './session';
import { changePremises } from './slices/account';
import { keepDraft } from './slices/readings';
import { savePin } from './slices/security';

type Event = Parameters<typeof rootReducer>[1];

/**
 * The session reducer compares access_token alone, so the name decides whether a refusal or a
 * proof concerns the present session.
 */
const token = (name: string) => ({
  token_type: 'Bearer',
  access_token: name,
  refresh_token: `refresh ${name}`,
  expires_in: 3600,
});
const account = (login: string, password = 'secret') => ({
  type: 'contact',
  login,
  password,
  branch: 'oren',
  clientType: 'individual' as const,
});

/**
 * The inner call has no state to start from, so after() without events gives the initial store.
 */
const after = (...events: Event[]) =>
  events.reduce(rootReducer, rootReducer(undefined, { type: '', payload: null }));

const enter = [signedIn({ token: token('own'), account: account('own') }), letIn()];
/**
 * The PIN must follow signedIn: for an account that wasn't there before, passTo resets security to
 * noLock.
 */
const withPin = [...enter, savePin({ enabled: true, value: '7391' })];
const unsaved = [
  signedIn({ token: token('own'), account: account('own', '') }),
  letIn(),
  savePin({ enabled: true, value: '7391' }),
];
/**
 * From 'in' the stage goes to 'start', 'unlocked' and then 'entered', where a refusal leads back
 * to 'unlocked' and not to the lock.
 */
const resumed = [...withPin, startedAnew(), pinEntered(), sessionResumed('individual')];
const refused = sessionRefused(token('own'));

test.each([
  ['a refused session without a PIN', [...enter, refused], 'signIn'],
  ['with a PIN', [...withPin, refused], 'start'],
  ['with a PIN and nothing to sign in with', [...unsaved, refused], 'signIn'],
  ['right after the PIN', [...resumed, refused], 'unlocked'],
  [
    'after the PIN, once it has proved good',
    [...resumed, sessionProved(token('own')), refused],
    'start',
  ],
  ['twice after one PIN', [...resumed, refused, ...enter, refused], 'start'],
  ['that is no longer the present one', [...withPin, sessionRefused(token('former'))], 'in'],
  ['a lock while the start page signs in', [...resumed, refused, startedAnew()], 'start'],
  ['a lock in another tab while somebody signs in', [sentToSignIn(), startedAnew()], 'signIn'],
  ['letting in whose session is gone', [...enter, startedAnew(), refused, letIn()], 'start'],
])('%s', (_, events: Event[], stage) => {
  expect(after(...events).auth.stage).toBe(stage);
});

const otherSignIn = [signedIn({ token: token('other'), account: account('other') }), letIn()];
const other = after(...otherSignIn);

// Each event changes what customerOf returns: to another owner for a new sign-in or a takeover at
// the lock, otherwise to null.
test.each([
  ['a logout', withPin, customerLeft()],
  ['another tab, as seen inside', withPin, storedElsewhere(other)],
  ['another tab, as seen at the lock', [...withPin, startedAnew()], storedElsewhere(other)],
  ['another sign-in', withPin, signedIn({ token: token('new'), account: account('new') })],
  ['the way past the lock', [...withPin, startedAnew()], sentToSignIn()],
])(
  'the data of a customer are gone in the step in which the device passes on: %s',
  (_, events, event) => {
    const data = changePremises({ id: 1, isLoading: false });
    const before = after(...events, data);
    // Shows that there was something to lose; otherwise the next check could pass on a store that
    // was never filled.
    expect(before.account).not.toEqual(after().account);
    expect(rootReducer(before, event).account).toEqual(after().account);
  },
);

const again = signedIn({ token: token('new'), account: account('own', '') });

// Drafts outlast the sign-in page as long as the owner stays. A refusal and sentToSignIn leave it
// alone, and so does signing in again with the same account; customerLeft draws a new one, which
// that sign-in then keeps.
test.each([
  ['a refused session', [refused], true],
  ['a start without one', [startedAnew(), sentToSignIn(), again], true],
  ['a logout', [customerLeft(), again], false],
  ['the sign-in of another', [refused, ...otherSignIn], false],
])('what the customer has typed after %s', (_, events: Event[], isKept) => {
  const typed = keepDraft({ id: 1, values: { t1: '240' }, stamps: [], isSent: false });
  const { drafts } = after(...enter, typed, ...events).readings;
  expect(Object.keys(drafts)).toEqual(isKept ? ['1'] : []);
});

test('a tab takes over who is there from another one, and keeps a session of its own', () => {
  const locked = after(...withPin, startedAnew());
  // The other customer's state has no PIN of its own, so the lock is carried over to keep the page
  // locked.
  const there = rootReducer(locked, storedElsewhere({ ...other, security: locked.security }));
  expect(isLocked(there)).toBe(true);
  expect(there.user.token).toEqual(token('other'));

  const inside = after(...enter);
  const user = { ...inside.user, token: null };
  // The owner is the same and this tab is inside, so the stored null must not replace its token.
  const stays = rootReducer(inside, storedElsewhere({ ...inside, user }));
  expect(stays.user.token).toEqual(token('own'));
});
