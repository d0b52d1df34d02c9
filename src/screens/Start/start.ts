/*
 * Runs the steps of a launch in order: migration, the check for technical works and old versions,
 * a link that opened the application, the lock, and then signing in. Each step may end the run by
 * opening another page, and the text of the current one goes to the store, where InitScreen reads
 * it. A run remembers the turn in the auth state and gives up when that has changed after a wait.
 * Failures end in openErrorPage, except that a failed migration or version check is logged and
 * passed over.
 */
import { EventsService, logTheError, logTheServerError } from '#/core/analytics';
import { AppConfig, type ClientType, EClientTypes } from '#/core/api/AppConfig';
import { failureText, isCancelled } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { Response } from '#/core/api/Response';
import type { AppVersions, UserToken } from '#/core/api/records';
import { askVersions } from '#/core/api/versionsAhead';
import { NavigationService } from '#/core/NavigationService';
import { updateLabel } from '#/platform/updates';
import { credentialsOf } from '#/screens/Auth/credentials';
import { takeStartLink } from '#/services/appLinks';
import { forgetModalMarks } from '#/services/infoModals';
import { loadAhead } from '#/services/initialLoading';
import { LogoutService } from '#/services/LogoutService';
import { analytics } from '#/services/startup';
import { migrateAppToPersist } from '#/store/migration';
import { isLocked, letIn, sentToSignIn, sessionResumed, signedIn } from '#/store/session';
import {
  changeLoadingText,
  checkCodePushVersion,
  checkVersion,
  setBranchesWithoutApi,
} from '#/store/slices/app';
import { authorize, setAuth } from '#/store/slices/auth';
import { setClientType } from '#/store/slices/main';
import { hasLock } from '#/store/slices/security';
import { until } from '#/store/store';
import type { Operation } from '#/store/types';
import { isUpdateNeeded, technicalWorksIn } from './versionCheck';

/**
 * Finds out where the customer belongs: on a page that stops everything, in the sign-in stack or
 * in the application. Gives way to whatever else has been begun meanwhile.
 */
export const start = (): Operation<Promise<void>> => async (dispatch, getState) => {
  // The turn is read afresh at each check: a run begun at turn 3 is over as soon as the state says
  // 4. Without a check after each long wait, an old run could navigate away from what the customer
  // has begun since.
  const { turn } = getState().auth;
  const isOver = () => getState().auth.turn !== turn;
  try {
    if (!getState().app.isMigrated) {
      await dispatch(migrateAppToPersist()).catch((error) => logTheError('MigrateError', error));
    }
    dispatch(changeLoadingText('Инициализация...'));
    dispatch(checkCodePushVersion(updateLabel()));

    dispatch(changeLoadingText('Проверка версии приложения...'));
    KvApi.configure(AppConfig.prod_host);
    // findStop hands back a function instead of navigating itself, so that a run that is over can
    // still drop it.
    const stop = await dispatch(findStop());
    if (isOver()) return;
    if (stop) return stop();

    dispatch(changeLoadingText('Проверка перехода по ссылке...'));
    EventsService.setDefaultParams({ is_first_use: getState().app.firstStart });
    analytics.then(() => EventsService.sendEndedEvent('open'));
    const link = await takeStartLink();
    if (isOver()) return;
    if (link) {
      dispatch(setAuth({ letter: link.letter }));
      dispatch(sentToSignIn());
      return NavigationService.restart('Auth', link.route);
    }

    dispatch(changeLoadingText('Проверка наличия пин-кода или биометрии...'));
    if (hasLock(getState())) EventsService.setStartEvent('auth', { actionId: 'LgPin' });
    // The wait also ends when the run is over; otherwise it would hang on for a lock that nobody
    // may open any more.
    await until((state) => isOver() || !isLocked(state));
    if (!isOver()) await dispatch(enter(isOver));
  } catch (error) {
    if (!isOver()) openErrorPage('InitError', error);
  }
};

/** Earlier versions didn't store it with every session. */
const findKind = async (): Promise<ClientType> => {
  const { content } = await KvApi.getMainMobileData();
  return content.client.organization_name ? EClientTypes.ENTITY : EClientTypes.INDIVIDUAL;
};

/** Lets the customer in with what the device remembers, or on to the sign-in stack. */
const enter =
  (isOver: () => boolean): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    // Taken once, before any request. What may change during a wait, such as the token, has to be
    // read from getState() again.
    const { security, user } = getState();
    const { clientType, currentAccount: account, token } = user;
    /** Without the session the saved password is left. */
    const ifRefused = (error: unknown) => {
      // With the token still there, the failure is about something else and goes up to start().
      // With the token gone, the error is swallowed and kind stays undefined.
      if (getState().user.token) throw error;
    };
    dispatch(changeLoadingText('Проверка авторизации пользователя...'));
    if (security.pinCode.enabled && token) {
      const kind = clientType ?? account?.clientType ?? (await findKind().catch(ifRefused));
      if (isOver()) return;
      // Reached when the session was lost while asking for the kind. The second pass finds no
      // token, skips this branch and tries the saved password.
      if (!kind) return dispatch(enter(isOver));
      dispatch(sessionResumed(kind));
      dispatch(loadAhead());
      return;
    }

    dispatch(setClientType(account?.clientType ?? EClientTypes.INDIVIDUAL));
    // The password is of use only together with a known kind of client; if either is missing, the
    // customer has to sign in by hand.
    if (!account?.clientType || !account.password) {
      dispatch(changeLoadingText('Вход в приложение...'));
      dispatch(sentToSignIn());
      return;
    }

    dispatch(changeLoadingText('Авторизация...'));
    let fresh: UserToken | null;
    try {
      fresh = await dispatch(authorize(credentialsOf(account)));
    } catch (error) {
      if (!isOver()) openErrorPage('InitLoginError', error);
      return;
    }
    // The request may succeed after the run is over. Its session is then ended and never stored,
    // so it can't replace a newer one.
    if (isOver()) return LogoutService.endSession(fresh);
    // No token and no error is an outcome of its own, which leads to checking the phone instead of
    // the error page.
    if (!fresh) {
      dispatch(sentToSignIn());
      return NavigationService.restart('Auth', 'VerifyOldLkPhone');
    }
    dispatch(signedIn({ token: fresh, account }));
    dispatch(letIn());
    dispatch(loadAhead());
    forgetModalMarks('every_time').catch((error) => logTheError('error exception', error));
  };

/** Technical works, or a version that is too old, stop everything: resolves with what opens their page. */
const findStop = (): Operation<Promise<(() => void) | undefined>> => async (dispatch) => {
  try {
    const reply = await askVersions();
    // An announcement that can't be read throws, and so does a reply that can't be parsed below.
    // Both land in the catch, which sets the flag for regions back to true and lets the launch go
    // on.
    const works = technicalWorksIn(reply);
    dispatch(setBranchesWithoutApi(false));
    if (works) {
      const page = { ...works, disableSwap: true, isTechwork: true };
      return () => NavigationService.navigate('Error', page);
    }

    const versions = Response.fromResponse<AppVersions | null>(reply).content;
    dispatch(checkVersion(versions));
    return isUpdateNeeded(versions) ? () => NavigationService.navigate('Update') : undefined;
  } catch (error) {
    // Not knowing is no reason to keep anybody out. Regions then come from the built-in list.
    dispatch(setBranchesWithoutApi(true));
    logTheError('CheckVersion', error);
    return undefined;
  }
};

/** Offers to begin again, unless the failure has already brought up a page of its own. */
export function openErrorPage(name: string, error: unknown) {
  // Logged before the checks, so cancelled requests and failures behind an open error page are
  // passed to the log too.
  logTheServerError(name, error);
  const route = NavigationService.currentRoute();
  if (isCancelled(error) || route === 'Error') return;
  NavigationService.navigate('Error', {
    message: failureText(error),
    // Without a route nothing is drawn yet.
    disableSwap: !route || route === 'Init',
  });
}
