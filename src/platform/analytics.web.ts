import type { AnalyticsSettings } from './analyticsSettings';

/** The service has no client for browsers. */
export function activateAnalytics(_settings: AnalyticsSettings) {}

export function sendAnalytics(_event: string, _parameters?: Record<string, unknown>) {}
