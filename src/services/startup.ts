import { connectReports, EventsService, logTheServerError, logTime } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import type { Response } from '#/core/api/Response';
import { NavigationService } from '#/core/NavigationService';
import { activateAnalytics } from '#/platform/analytics';
import { startCrashReports } from '#/platform/crashReports';
import { device, deviceId } from '#/platform/device';
import { lockPortrait } from '#/platform/screen';
import { exclusively } from '#/platform/vault';
import { updateVersion } from '#/store/slices/app';
import { setAuth, setIsLogged } from '#/store/slices/auth';
import { refreshToken, saveUserTokens } from '#/store/slices/user';
import { followOtherTabs, save, store, storedUser } from '#/store/store';
import { LogoutService } from './LogoutService';
import { lockWithOtherTabs } from './lock';

interface Notice {
  message?: string;
  error?: string;
}

/** The session stays: it goes on when the works are over. */
function onMaintenance({ reply }: Response) {
  KvApi.clearAllRequests();
  const { content } = (reply?.data ?? {}) as { content?: Notice & { error_data?: Notice } };
  NavigationService.navigate('Error', {
    message: content?.message ?? content?.error_data?.message,
    error: content?.error ?? content?.error_data?.error,
  });
}

/** Browser tabs may share a session, and a refresh token works once: another tab may have used it. */
async function refresh() {
  const sent = store.getState().user.token?.refresh_token;
  try {
    await store.dispatch(refreshToken());
    await save().catch(() => {});
  } catch (error) {
    const stored = await storedUser();
    const { owner, token } = store.getState().user;
    if (!token || !stored?.token || stored.owner !== owner) throw error;
    if (stored.token.refresh_token === sent) throw error;
    store.dispatch(saveUserTokens(stored.token));
  }
}

/**
 * A start or lock under way goes on, and signs in with the saved password. So does whoever has come in by
 * the PIN: it couldn't tell yet that there was no session behind it.
 */
function onSessionLost() {
  const { auth, user } = store.getState();
  if (auth.isLogged !== null && !auth.isUnlocked) return LogoutService.endSession();
  store.dispatch(setAuth({ isLogged: null, refusedToken: user.token?.refresh_token ?? null }));
}

/** The start screen stays: its lock now guards what the other tab has left. */
function leaveWithOtherTab() {
  const { isLogged } = store.getState().auth;
  LogoutService.endSession();
  if (isLogged === null) store.dispatch(setIsLogged(null));
}

export function configureApi() {
  connectReports(() => {
    const { main, profile } = store.getState();
    return { clientType: main.clientType, branch: profile.client.branch_code };
  });
  KvApi.connect({
    // The next tab finds the new tokens stored.
    refresh: () => exclusively(refresh, 'korvilan.refresh'),
    onSessionLost,
    onMaintenance,
    report: ({ address, milliseconds, failure, query, body }) => {
      if (failure) logTheServerError(`Server error ${address}`, failure, { address, query, body });
      // A refusal is an answer, too.
      const { status } = failure?.reply ?? {};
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
export function startupConfiguration() {
  configureApi();
  followOtherTabs(leaveWithOtherTab);
  lockWithOtherTabs();
  lockPortrait();
  analytics = startAnalytics().catch(() => {});
}
