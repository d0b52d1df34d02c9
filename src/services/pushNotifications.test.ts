/*
 * Follows a push message from the listeners that startPushes hands to the mocked platform to the
 * page NavigationService is asked for, with the store and the session code left real.
 * followSession runs once before the tests, because the absence tests move the application about
 * through the callback it gives to onAppState. A customer is signed in before each test, since a
 * pressed message opens nothing until somebody is in.
 */
import { NavigationService } from '#/core/NavigationService';
import { sendAnalytics } from '#/platform/analytics';
import { onAppState } from '#/platform/appState';
import { listenToPushes } from '#/platform/push';
import type { PushListeners } from '#/platform/pushMessage';
import { letIn, signedIn } from '#/store/session';
import { store } from '#/store/store';
import { startPushes } from './pushNotifications';
import { followSession } from './session';

jest.mock('#/platform/analytics', () => ({ sendAnalytics: jest.fn() }));
jest.mock('#/platform/appState', () => ({ onAppState: jest.fn(() => () => {}) }));
jest.mock('#/platform/push', () => ({
  requestPushPermission: async () => true,
  pushToken: async () => null,
  listenToPushes: jest.fn(),
}));

const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue();

/**
 * Ids go on rising across the tests: the service remembers the reported ones for as long as its
 * module lives, and a repeated id would go unreported.
 */
let messages = 0;
const message = (notification_type?: string) => ({
  id: String(++messages),
  title: 'Напоминание',
  body: null,
  data: { notification_type, action_id: '7' },
});

/**
 * startPushes subscribes only the first time, so the listeners are read from the first recorded
 * call, which has to stay uncleared between tests.
 */
async function listeners(): Promise<PushListeners> {
  await startPushes();
  const [given] = jest.mocked(listenToPushes).mock.calls[0] ?? [];
  if (!given) throw new Error('Nobody listens to messages');
  return given;
}

const token = { token_type: 'Bearer', access_token: 'a', refresh_token: 'r', expires_in: 3600 };
const signIn = () => {
  store.dispatch(signedIn({ token, account: null }));
  store.dispatch(letIn());
};
const answered = () => new Promise((resolve) => setTimeout(resolve));

beforeAll(() => {
  jest.spyOn(NavigationService, 'untilDrawn').mockResolvedValue();
  followSession(() => {});
});

beforeEach(() => {
  navigate.mockClear();
  jest.mocked(sendAnalytics).mockClear();
  signIn();
});

test.each([
  ['meter_time', 'show_push_send_meters', ['MetersList']],
  ['payment', 'show_push_payments', ['PaymentScreen']],
  ['action_time', 'show_push', ['PromoDetail', { promo: { id: '7', title: 'Акция' } }]],
  [undefined, 'show_push', ['AccountList']],
])('a message of the kind %s is reported once and opens its page', async (kind, event, page) => {
  const { onReceived, onOpened } = await listeners();
  const received = message(kind);
  onReceived(received);
  expect(sendAnalytics).toHaveBeenLastCalledWith(event, expect.objectContaining({ result: true }));
  expect(navigate).not.toHaveBeenCalled();
  // The same id again: report() drops it, which keeps the count at one after the press.
  onOpened(received);
  await answered();
  expect(navigate.mock.calls).toEqual([page]);
  expect(sendAnalytics).toHaveBeenCalledTimes(1);

  // Came before the application was started.
  onOpened({ ...message(kind), title: null });
  expect(sendAnalytics).toHaveBeenCalledTimes(2);
});

test('a message pressed after a long absence opens its page when the customer is back', async () => {
  const { onOpened } = await listeners();
  const changeState = jest.mocked(onAppState).mock.lastCall?.[0];
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
  changeState?.('background');
  clock.mockReturnValue(2 * 3600_000);
  // onOpened ends the absence itself: 2 hours exceed the 61 minutes, so the session starts anew
  // and the page has to wait. The 'active' that follows finds no departure left to judge.
  onOpened(message('meter'));
  changeState?.('active');
  clock.mockRestore();
  await answered();
  expect(navigate).not.toHaveBeenCalled();

  signIn();
  await answered();
  expect(navigate.mock.calls).toEqual([['MetersList']]);
});

// 3659 s fall short of the limit of 3660 s, and 3660 s just reach it. 'inactive' records no
// departure, so that time is not counted.
test.each([
  ['60:59 away', 'background', 60 * 60 + 59, 'in'],
  ['61:00 away', 'background', 61 * 60, 'start'],
  ['61:00 behind a system dialog', 'inactive', 61 * 60, 'in'],
] as const)('%s', (_, state, seconds, stage) => {
  const changeState = jest.mocked(onAppState).mock.lastCall?.[0];
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
  changeState?.(state);
  clock.mockReturnValue(seconds * 1000);
  changeState?.('active');
  clock.mockRestore();
  expect(store.getState().auth.stage).toBe(stage);
});
