import { withLoading } from '#/components/page/LoadingOverlay';
import { EventsService, logEvent } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { isConnectionFailure } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { SocialNetwork, UserToken } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { ask } from '#/platform/dialog';
import { openErrorPage } from '#/screens/Start/start';
import { LogoutService } from '#/services/LogoutService';
import { letIn, signedIn } from '#/store/session';
import { authorize, setAuth, socialAuthorize } from '#/store/slices/auth';
import { isSameSignIn, type SavedUserAccount } from '#/store/slices/user';
import { save } from '#/store/store';
import type { Operation, RootState } from '#/store/types';
import { credentialsOf } from './credentials';

const DO_NOT_SAVE = 'Не сохранять';
const SAVE = 'Сохранить';

const isSaved = ({ user }: RootState, account: SavedUserAccount) =>
  user.accounts.find(isSameSignIn(account))?.password === account.password;

/** Resolves with what the device may remember; with nothing when the customer would rather not go in. */
export const offerToSave =
  (account: SavedUserAccount): Operation<Promise<SavedUserAccount | null>> =>
  async (_, getState) => {
    const answer = isSaved(getState(), account)
      ? SAVE
      : await ask({
          title: 'Хотите сохранить учетные данные?',
          text: 'Ваши данные будут сохранены для последующего быстрого входа',
          buttons: ['Отмена', DO_NOT_SAVE, SAVE],
        });
    if (answer === SAVE) return account;
    return answer === DO_NOT_SAVE ? { ...account, password: '' } : null;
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
  async (dispatch, getState) => {
    const credentials = credentialsOf(account);
    if (isReview(account)) {
      credentials.login = AppConfig.demo_login;
      KvApi.configure(AppConfig.test_host);
    }

    EventsService.setStartEvent('auth', { actionId: 'Lg' });
    let token: UserToken | null;
    try {
      token = await withLoading(() => dispatch(authorize(credentials)), {
        text: 'Авторизация...',
      });
    } catch (error) {
      KvApi.configure(AppConfig.prod_host);
      if (!isConnectionFailure(error)) throw error;
      openErrorPage('LoginError', error);
      return;
    }

    const isDemo = credentials.login === AppConfig.demo_login;
    const wasSaved = !isDemo && isSaved(getState(), account);
    const remembered = isDemo ? { ...account, password: '' } : await dispatch(offerToSave(account));
    logEvent('login', {
      save_account: wasSaved ? 'already_saved' : String(!!remembered?.password),
    });
    if (!remembered) {
      LogoutService.endSession(token);
      dispatch(setAuth({ needVerifyPhoneData: null }));
      return;
    }

    dispatch(signedIn({ token, account: remembered }));
    // Also for those who close the application as soon as they are in.
    await save().catch(() => {});
    if (token) dispatch(letIn());
    else NavigationService.navigate('VerifyOldLkPhone');
  };

export const signInSocially =
  (social: SocialNetwork, proof = ''): Operation<Promise<void>> =>
  async (dispatch) => {
    const token = await withLoading(() => dispatch(socialAuthorize(social, proof)), {
      text: 'Авторизация...',
    });
    // The next start must not sign in the one who was here before.
    dispatch(signedIn({ token, account: null }));
    dispatch(letIn());
  };
