import { withLoading } from '#/components/page/LoadingOverlay';
import { EventsService, logEvent } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { isConnectionFailure } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { SocialNetwork } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { openErrorPage } from '#/screens/Start/start';
import { authorize, setAuth, setIsLogged, socialAuthorize } from '#/store/slices/auth';
import {
  dropTokens,
  isSameSignIn,
  type SavedUserAccount,
  saveUserAccount,
  setUserCurrentAccount,
} from '#/store/slices/user';
import { save } from '#/store/store';
import type { Operation } from '#/store/types';
import { credentialsOf } from './credentials';

const CANCEL = 'Отмена';
const SAVE = 'Сохранить';

/** Remembers the sign-in as the customer wishes. False when the customer would rather not go in. */
export const offerToSave =
  (account: SavedUserAccount): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const saved = getState().user.accounts.find(isSameSignIn(account));
    const isSaved = saved?.password === account.password;
    const answer = isSaved
      ? SAVE
      : await ask({
          title: 'Хотите сохранить учетные данные?',
          text: 'Ваши данные будут сохранены для последующего быстрого входа',
          buttons: [CANCEL, 'Не сохранять', SAVE],
        });
    const isKept = answer === SAVE;
    logEvent('login', { save_account: isSaved ? 'already_saved' : String(isKept) });
    if (answer === CANCEL) return false;

    if (isKept) dispatch(saveUserAccount(account));
    dispatch(setUserCurrentAccount(isKept ? account : { ...account, password: '' }));
    // Also for those who close the application as soon as they are in.
    await save().catch(() => {});
    return true;
  };

/** The stores' reviewers sign in to a demo account on the test server, which nobody saves. */
const isReview = ({ login, branch }: SavedUserAccount) =>
  AppConfig.demo_login !== '' && login === AppConfig.review_login && branch === 'oren';

/**
 * Signs in with what was typed and lets the customer in, or on to the confirmation of a phone.
 * Rejects with the server's refusal; a failed connection has a page of its own.
 */
export const signIn =
  (account: SavedUserAccount): Operation<Promise<void>> =>
  async (dispatch) => {
    const credentials = credentialsOf(account);
    if (isReview(account)) {
      credentials.login = AppConfig.demo_login;
      KvApi.configure(AppConfig.test_host);
    }

    EventsService.setStartEvent('auth', { actionId: 'Lg' });
    let outcome: 'signed_in' | 'need_verify_phone';
    try {
      outcome = await withLoading(() => dispatch(authorize(credentials)), {
        text: 'Авторизация...',
      });
    } catch (error) {
      KvApi.configure(AppConfig.prod_host);
      if (!isConnectionFailure(error)) throw error;
      openErrorPage('LoginError', error);
      return;
    }

    if (credentials.login === AppConfig.demo_login) {
      logEvent('login', { save_account: 'false' });
      dispatch(setUserCurrentAccount({ ...account, password: '' }));
    } else if (!(await dispatch(offerToSave(account)))) {
      dispatch(dropTokens());
      dispatch(setAuth({ needVerifyPhoneData: null }));
      return;
    }

    if (outcome === 'need_verify_phone') NavigationService.navigate('VerifyOldLkPhone');
    else dispatch(setIsLogged(true));
  };

export const signInSocially =
  (social: SocialNetwork, proof = ''): Operation<Promise<void>> =>
  async (dispatch) => {
    await withLoading(() => dispatch(socialAuthorize(social, proof)), { text: 'Авторизация...' });
    // The next start must not sign in the one who was here before.
    dispatch(setUserCurrentAccount(null));
    dispatch(setIsLogged(true));
  };
