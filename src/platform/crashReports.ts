import * as Sentry from '@sentry/react-native';

/** Without an address nothing is reported. */
export function startCrashReports(dsn: string) {
  if (dsn) Sentry.init({ dsn, sendDefaultPii: false });
}

export function trackEvent(name: string, parameters?: Record<string, unknown>) {
  Sentry.captureMessage(name, { level: 'info', extra: parameters });
}
