import * as Notifications from 'expo-notifications';
import { keyValue } from './keyValue';
import type { PushListeners, PushMessage } from './pushMessage';

const CHANNELS = [
  { id: 'default-channel-id', name: 'Default channel', description: 'A default channel' },
  { id: 'sound-channel-id', name: 'Sound channel', description: 'A sound channel' },
];

/** Android shows the question only once a channel exists. */
const createChannels = () =>
  Promise.all(
    CHANNELS.map(({ id, ...channel }) =>
      Notifications.setNotificationChannelAsync(id, {
        ...channel,
        importance: Notifications.AndroidImportance.HIGH,
        sound: 'default',
        enableVibrate: true,
      }),
    ),
  );

export async function requestPushPermission(): Promise<boolean> {
  await createChannels();
  const { granted } = await Notifications.getPermissionsAsync();
  return granted || (await Notifications.requestPermissionsAsync()).granted;
}

/** The token of the phone's own push service. */
export const pushToken = async (): Promise<string | null> =>
  (await Notifications.getDevicePushTokenAsync()).data;

function messageOf({ request }: Notifications.Notification): PushMessage {
  const { title, body, data } = request.content;
  const trigger = request.trigger;
  // iOS keeps members beside "aps" only in the raw message.
  const raw = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return { id: request.identifier, title, body, data: { ...raw, ...data } };
}

const LAST = 'korvilan.push';
const FIRST = 'korvilan.firstPush';

/**
 * Android hands over the message that started the app once more when it has ended the process, also
 * when others were pressed after it.
 */
async function isNew({ notification }: Notifications.NotificationResponse) {
  const { identifier } = notification.request;
  if (!identifier) return true;
  const known = await Promise.all([FIRST, LAST].map(keyValue.get));
  return !known.includes(identifier);
}

/** Shows messages that come while the app is open, and clears the mark on its icon. */
export async function listenToPushes({ onReceived, onOpened }: PushListeners) {
  Notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: true,
      shouldShowList: true,
      shouldPlaySound: true,
      shouldSetBadge: false,
    }),
  });
  Notifications.addNotificationReceivedListener((received) => onReceived(messageOf(received)));
  const open = ({ notification }: Notifications.NotificationResponse, place = LAST) => {
    keyValue.set(place, notification.request.identifier ?? '').catch(() => {});
    onOpened(messageOf(notification));
  };
  Notifications.addNotificationResponseReceivedListener(open);
  const first = Notifications.getLastNotificationResponse();
  if (first && (await isNew(first))) open(first, FIRST);
  Notifications.setBadgeCountAsync(0);
}
