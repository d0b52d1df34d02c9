import { EventsService, logTheError, logTheServerError } from '#/core/analytics';
import { AppConfig, EClientTypes } from '#/core/api/AppConfig';
import { failureText, isCancelled } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { Response } from '#/core/api/Response';
import type { AppVersions } from '#/core/api/records';
import { askVersions } from '#/core/api/versionsAhead';
import { NavigationService } from '#/core/NavigationService';
import { updateLabel } from '#/platform/updates';
import { credentialsOf } from '#/screens/Auth/credentials';
import { takeStartLink } from '#/services/appLinks';
import { forgetModalMarks } from '#/services/infoModals';
import { loadAhead } from '#/services/initialLoading';
import { analytics } from '#/services/startup';
import { switchTo } from '#/services/switchTo';
import { migrateAppToPersist } from '#/store/migration';
import {
  changeLoadingText,
  checkCodePushVersion,
  checkVersion,
  setBranchesWithoutApi,
} from '#/store/slices/app';
import { authorize, setAuth } from '#/store/slices/auth';
import { setClientType } from '#/store/slices/main';
import { hasLock } from '#/store/slices/security';
import { type SavedUserAccount, saveUserTokens, startSession } from '#/store/slices/user';
import type { Operation } from '#/store/types';
import { isUpdateNeeded, technicalWorksIn } from './versionCheck';

/**
 * Finds out where the customer belongs: on a page that stops everything, in the sign-in stack or
 * in the application. Resolves with true when the PIN lock has to decide.
 */
export const start = (): Operation<Promise<boolean>> => async (dispatch, getState) => {
  if (!getState().app.isMigrated) {
    await dispatch(migrateAppToPersist()).catch((error) => logTheError('MigrateError', error));
  }

  dispatch(changeLoadingText('Инициализация...'));
  dispatch(checkCodePushVersion(updateLabel()));

  dispatch(changeLoadingText('Проверка версии приложения...'));
  KvApi.configure(AppConfig.prod_host);
  if (!(await dispatch(mayGoOn()))) return false;
  // The lock is open to a change of user meanwhile.
  if (getState().auth.isLogged !== null) return false;

  dispatch(changeLoadingText('Проверка перехода по ссылке...'));
  EventsService.setDefaultParams({ is_first_use: getState().app.firstStart });
  analytics.then(() => EventsService.sendEndedEvent('open'));
  const link = await takeStartLink();
  if (link) {
    dispatch(setAuth({ letter: link.letter }));
    dispatch(switchTo(false, link.route));
    return false;
  }

  dispatch(changeLoadingText('Проверка авторизации пользователя...'));
  const { currentAccount, token, clientType } = getState().user;
  const kind = (token && clientType) ?? currentAccount?.clientType ?? EClientTypes.INDIVIDUAL;
  dispatch(setClientType(kind));

  dispatch(changeLoadingText('Проверка наличия пин-кода или биометрии...'));
  if (hasLock(getState())) {
    EventsService.setStartEvent('auth', { actionId: 'LgPin' });
    return true;
  }
  await dispatch(enter());
  return false;
};

let begun: Promise<boolean> | undefined;

/**
 * Begins before anything is drawn. Who is known by then sees the home page at once, without the
 * start page.
 */
export const startAhead = (): Operation => (dispatch, getState) => {
  begun = dispatch(start());
  begun.then(
    () => {
      // Nobody waits for it any more; the start page, if it ever comes, begins anew.
      if (getState().auth.isLogged !== null) begun = undefined;
    },
    // The start page tells the failure.
    () => {},
  );
};

/** For the start page: goes on with what has begun, or begins anew. */
export const startOrJoin = (): Operation<Promise<boolean>> => (dispatch) => {
  const running = begun ?? dispatch(start());
  begun = undefined;
  return running;
};

const letIn = (): Operation => (dispatch) => {
  dispatch(loadAhead());
  dispatch(switchTo(true));
};

/** Lets the customer in with what the device remembers, or on to the sign-in stack. */
export const enter = (): Operation<Promise<void>> => async (dispatch, getState) => {
  const { auth, security, user } = getState();
  if (auth.isLogged !== null) return;
  const { currentAccount, token } = user;
  if (security.pinCode.enabled && token && token.refresh_token !== auth.refusedToken) {
    dispatch(saveUserTokens(token));
    dispatch(letIn());
    dispatch(setAuth({ isUnlocked: true }));
  } else if (currentAccount?.clientType && currentAccount.password) {
    dispatch(changeLoadingText('Авторизация...'));
    await dispatch(signIn(currentAccount));
  } else {
    dispatch(changeLoadingText('Вход в приложение...'));
    dispatch(switchTo(false));
  }
};

/** False when technical works or a version that is too old have opened their page. */
const mayGoOn = (): Operation<Promise<boolean>> => async (dispatch) => {
  try {
    const reply = await askVersions();
    const works = technicalWorksIn(reply);
    dispatch(setBranchesWithoutApi(false));
    if (works) {
      NavigationService.navigate('Error', { ...works, disableSwap: true, isTechwork: true });
      return false;
    }

    const versions = Response.fromResponse<AppVersions | null>(reply).content;
    dispatch(checkVersion(versions));
    if (!isUpdateNeeded(versions)) return true;
    NavigationService.navigate('Update');
    return false;
  } catch (error) {
    // Not knowing is no reason to keep anybody out. Regions then come from the built-in list.
    dispatch(setBranchesWithoutApi(true));
    logTheError('CheckVersion', error);
    return true;
  }
};

const signIn =
  (account: SavedUserAccount): Operation<Promise<void>> =>
  async (dispatch) => {
    try {
      const token = await dispatch(authorize(credentialsOf(account)));
      if (!token) {
        dispatch(switchTo(false, 'VerifyOldLkPhone'));
        return;
      }
      dispatch(startSession(token, account));
    } catch (error) {
      openErrorPage('InitLoginError', error);
      return;
    }
    dispatch(letIn());
    forgetModalMarks('every_time').catch((error) => logTheError('error exception', error));
  };

/** Offers to begin again, unless the failure has already brought up a page of its own. */
export function openErrorPage(name: string, error: unknown) {
  logTheServerError(name, error);
  const route = NavigationService.currentRoute();
  if (isCancelled(error) || route === 'Error') return;
  NavigationService.navigate('Error', {
    message: failureText(error),
    // Without a route nothing is drawn yet.
    disableSwap: !route || route === 'Init',
  });
}
