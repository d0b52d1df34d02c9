import { crashReportRules } from './crashReportRules';

let service: Promise<typeof import('./crashReporter')> | undefined;

/** Loaded only where reports are wanted: it is a third of the whole page. */
export function startCrashReports(dsn: string) {
  if (!dsn) return;
  service = import('./crashReporter');
  service.then(({ init }) => init({ dsn, ...crashReportRules })).catch(() => undefined);
}

export function trackEvent(name: string, parameters?: Record<string, unknown>) {
  service
    ?.then(({ captureMessage }) => captureMessage(name, { level: 'info', extra: parameters }))
    .catch(() => undefined);
}

/** A fault of the program itself. */
export function trackError(error: unknown) {
  service?.then(({ captureException }) => captureException(error)).catch(() => undefined);
}
