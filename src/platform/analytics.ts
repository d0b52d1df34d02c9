/*
 * Starts AppMetrica on phones and passes events to it. What is sent before activation is dropped,
 * not queued.
 */
import AppMetrica from '@appmetrica/react-native-analytics';
import type { AnalyticsSettings } from './analyticsSettings';

let isActive = false;

/** Without a key nothing is reported. */
export function activateAnalytics({ key, isUpdate, profileId }: AnalyticsSettings) {
  if (!key) return;
  AppMetrica.activate({
    apiKey: key,
    firstActivationAsUpdate: isUpdate,
    userProfileID: profileId,
    crashReporting: true,
    activationAsSessionStart: true,
    statisticsSending: true,
  });
  // Set last: if activation throws, events go on being dropped.
  isActive = true;
}

export function sendAnalytics(event: string, parameters?: Record<string, unknown>) {
  if (isActive) AppMetrica.reportEvent(event, parameters);
}
