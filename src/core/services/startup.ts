/*
 * Wires the API client to the store, the logout and the error screen, then locks the orientation
 * and starts analytics without waiting for it. The callbacks read the store when they are called,
 * so a report carries the client type and branch of that moment.
 */
import { connectReports, EventsService, logTheServerError, logTime } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import { NavigationService } from '#/core/navigation/NavigationService';
import { activateAnalytics } from '#/platform/analytics';
import { startCrashReports } from '#/platform/crashReports';
import { device, deviceId } from '#/platform/device';
import { lockPortrait } from '#/platform/screen';
import { updateVersion } from '#/store/slices/app';
import { refreshToken } from '#/store/slices/user';
import { store } from '#/store/store';
import { LogoutService } from './LogoutService';

interface Notice {
  message?: string;
  error?: string;
}

/** Technical works: nothing else is asked of the server until the customer tries again. */
function onMaintenance({ reply }: Response) {
  KvApi.clearAllRequests();
  KvApi.setToken(null, null);
  // A reply without data becomes an empty object, so both texts stay undefined and the error
  // screen still opens.
  const { content } = (reply?.data ?? {}) as { content?: Notice & { error_data?: Notice } };
  NavigationService.navigate('Error', {
    message: content?.message ?? content?.error_data?.message,
    error: content?.error ?? content?.error_data?.error,
  });
}

export function configureApi() {
  connectReports(() => {
    const { main, profile } = store.getState();
    return { clientType: main.clientType, branch: profile.client.branch_code };
  });
  KvApi.connect({
    refresh: () => store.dispatch(refreshToken()),
    onSessionLost: LogoutService.logout,
    onMaintenance,
    report: ({ address, milliseconds, failure, query, body }) =>
      failure
        ? logTheServerError(`Server error ${address}`, failure, { address, query, body })
        : logTime(address, milliseconds),
  });
}

async function startAnalytics() {
  const { version } = device;
  // Compared before the dispatch: once the new version is stored the two would match, and the
  // update would go unreported.
  const isUpdate = store.getState().app.currentVersion !== version;
  if (isUpdate) store.dispatch(updateVersion(version));

  startCrashReports(AppConfig.sentry_dsn);
  activateAnalytics({
    key: AppConfig.yandex_app_metrica_id,
    isUpdate,
    profileId: await deviceId(),
  });
  EventsService.setDefaultParams({ buildId: version });
  EventsService.setStartEvent('open');
}

/** Everything that must be in place before the first screen; the stored state is there already. */
export function startupConfiguration() {
  configureApi();
  lockPortrait();
  // Analytics may fail without stopping the start: the rejection ends here instead of surfacing as
  // an unhandled one.
  startAnalytics().catch(() => {});
}
