import { type AnalyticsEvent, type AnalyticsSource, EventsService } from '#/core/analytics';
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import { NavigationService } from '#/core/NavigationService';
import { device, deviceId } from '#/platform/device';
import { listenToPushes, pushToken, requestPushPermission } from '#/platform/push';
import type { PushMessage } from '#/platform/pushMessage';
import { endAbsence, untilIn } from './session';

interface Kind {
  event: AnalyticsEvent;
  source: AnalyticsSource;
  open: (message: PushMessage) => void;
}

const meters: Kind = {
  event: 'show_push_send_meters',
  source: 'ShowPushSendMeters',
  open: () => NavigationService.navigate('MetersList'),
};
const payments: Kind = {
  event: 'show_push_payments',
  source: 'ShowPushPayments',
  open: () => NavigationService.navigate('PaymentScreen'),
};
const general: Kind = {
  event: 'show_push',
  source: 'ShowPush',
  open: () => NavigationService.navigate('AccountList'),
};
const kinds: Record<string, Kind> = {
  meter: meters,
  meter_time: meters,
  payment: payments,
  payment_time: payments,
  action_time: {
    ...general,
    open: ({ data }) =>
      NavigationService.navigate('PromoDetail', {
        promo: { id: data.action_id as Id, title: 'Акция' },
      }),
  },
};

const kindOf = ({ data }: PushMessage) => kinds[String(data.notification_type)] ?? general;

/** A message that came while the application was open may still be pressed. */
const reported = new Set<string>();

function report(message: PushMessage) {
  if (reported.has(message.id)) return;
  reported.add(message.id);
  const { event, source } = kindOf(message);
  EventsService.setStartEvent(event, { actionId: source });
  EventsService.sendEndedEvent(event, { result: true, platform: device.os });
}

function onReceived(message: PushMessage) {
  // Data alone: nothing was shown.
  if (message.title || message.body) report(message);
}

let pressed: PushMessage | undefined;

/** Its page opens as soon as a customer is in; of several, that of the last one. */
async function onOpened(message: PushMessage) {
  report(message);
  endAbsence();
  pressed = message;
  await untilIn();
  if (pressed !== message) return;
  pressed = undefined;
  kindOf(message).open(message);
}

let isListening = false;

/** Runs with every load of the main data, so the server always knows this device's owner. */
export async function startPushes() {
  await requestPushPermission();
  const token = await pushToken();
  if (token) {
    KvApi.setUserDeviceToken({ device_id: await deviceId(), token, os: device.os }).catch(() => {});
  }
  if (isListening) return;
  isListening = true;
  await listenToPushes({ onReceived, onOpened });
}
