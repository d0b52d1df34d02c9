/*
 * Plays several starts of the app by calling `listenToPushes` repeatedly; only the stored
 * identifiers tell one start of the earlier ones. A message that was opened before must not reach
 * `onOpened` again.
 */
import {
  addNotificationResponseReceivedListener,
  getLastNotificationResponse,
} from 'expo-notifications';
import { listenToPushes } from './push';

jest.mock('expo-notifications', () => ({
  setNotificationHandler: jest.fn(),
  addNotificationReceivedListener: jest.fn(),
  addNotificationResponseReceivedListener: jest.fn(),
  getLastNotificationResponse: jest.fn(),
  setBadgeCountAsync: jest.fn(),
}));
// The map outlives each played start, as the phone's storage would.
jest.mock('./keyValue', () => {
  const entries = new Map<string, string>();
  return {
    keyValue: {
      get: async (key: string) => entries.get(key) ?? null,
      set: async (key: string, value: string) => entries.set(key, value),
    },
  };
});

test('the message that started the application opens its page in one run only', async () => {
  const onOpened = jest.fn();
  const pressOn = (identifier: string) => {
    const content = { title: identifier, body: null, data: {} };
    return { notification: { date: 1, request: { identifier, content, trigger: null } } } as never;
  };
  const startBy = async (identifier: string) => {
    jest.mocked(getLastNotificationResponse).mockReturnValue(pressOn(identifier));
    await listenToPushes({ onReceived: () => {}, onOpened });
  };
  await startBy('a');
  await startBy('a');
  // Pressed while the app runs, "b" is stored under another key than "a", which started it. So
  // both are still known when the next two starts bring them again, and only "c" is new.
  jest.mocked(addNotificationResponseReceivedListener).mock.lastCall?.[0](pressOn('b'));
  await startBy('a');
  await startBy('b');
  await startBy('c');
  expect(onOpened.mock.calls.map(([{ title }]) => title)).toEqual(['a', 'b', 'c']);
});
