import * as Sentry from '@sentry/react-native';
import { crashReportRules } from './crashReportRules';

/** Without an address nothing is reported. */
export function startCrashReports(dsn: string) {
  if (dsn) Sentry.init({ dsn, ...crashReportRules });
}

export function trackEvent(name: string, parameters?: Record<string, unknown>) {
  Sentry.captureMessage(name, { level: 'info', extra: parameters });
}

/** A fault of the program itself. */
export function trackError(error: unknown) {
  Sentry.captureException(error);
}
