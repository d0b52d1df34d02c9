import { getLastNotificationResponse } from 'expo-notifications';
import { listenToPushes } from './push';

jest.mock('expo-notifications', () => ({
  setNotificationHandler: jest.fn(),
  addNotificationReceivedListener: jest.fn(),
  addNotificationResponseReceivedListener: jest.fn(),
  getLastNotificationResponse: jest.fn(),
  setBadgeCountAsync: jest.fn(),
}));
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
  for (const identifier of ['a', 'a', 'b']) {
    const content = { title: identifier, body: null, data: {} };
    const notification = { date: 1, request: { identifier, content, trigger: null } };
    jest.mocked(getLastNotificationResponse).mockReturnValue({ notification } as never);
    await listenToPushes({ onReceived: () => {}, onOpened });
  }
  expect(onOpened.mock.calls.map(([{ title }]) => title)).toEqual(['a', 'b']);
});
