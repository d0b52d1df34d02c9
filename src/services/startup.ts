/*
 * Wires up what the application needs before its first screen. The reporting and API callbacks
 * come first, so they are in place when the later steps run; the screen lock, the analytics and
 * the session follow, and the session is handed `start`. The analytics are begun but not awaited.
 * Until `startupConfiguration` has run, `analytics` is an already resolved promise, so it tells
 * something only when read afterwards.
 */
import { connectReports, EventsService, logTheServerError, logTime } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import { NavigationService } from '#/core/NavigationService';
import { activateAnalytics } from '#/platform/analytics';
import { startCrashReports } from '#/platform/crashReports';
import { device, deviceId } from '#/platform/device';
import { lockPortrait } from '#/platform/screen';
import { updateVersion } from '#/store/slices/app';
import { store } from '#/store/store';
import { followSession } from './session';

interface Notice {
  message?: string;
  error?: string;
}

/** The session stays: it goes on when the works are over. */
function onMaintenance({ reply }: Response) {
  KvApi.clearAllRequests({ keepWriting: true });
  // The notice stands either in the content itself or one level down in `error_data`; each field
  // is looked up on its own. A reply without data leaves both undefined.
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
    onMaintenance,
    report: ({ address, milliseconds, failure, query, body }) => {
      if (failure) logTheServerError(`Server error ${address}`, failure, { address, query, body });
      // A refusal is an answer, too.
      const { status } = failure?.reply ?? {};
      // A failure whose reply has status 200 is logged both as error and as time; one with 500, or
      // without a reply, only as error.
      if (!failure || (status && status < 300)) logTime(address, milliseconds);
    },
  });
}

async function startAnalytics() {
  const { version } = device;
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

/** Settled once events can be sent: the analytics start beside everything else. */
export let analytics = Promise.resolve();

/** Everything that must be in place before the first screen; the stored state is there already. */
export function startupConfiguration(start: () => void) {
  configureApi();
  lockPortrait();
  // A failure resolves the promise too, even one thrown before the first await, so `followSession`
  // still runs.
  analytics = startAnalytics().catch(() => {});
  followSession(start);
}
