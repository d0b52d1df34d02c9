import { EventsService, logTheError } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import { deleteAllFiles } from '#/platform/files';
import { sessionEnded } from '#/store/rootReducer';
import { dropTokens, ownerLeft } from '#/store/slices/user';
import { save, store } from '#/store/store';
import { forgetModalMarks } from './infoModals';
import { stopListenLogout } from './relock';

export const LogoutService = {
  /** The customer leaves: other browser tabs follow. */
  logout() {
    store.dispatch(ownerLeft());
    return LogoutService.endSession();
  },

  /** Shows the sign-in pages at once; resolves when nothing of the customer is left. */
  async endSession() {
    KvApi.clearAllRequests();
    store.dispatch(dropTokens());
    KvApi.configure(AppConfig.prod_host);
    stopListenLogout();
    store.dispatch(sessionEnded());
    EventsService.setDefaultParams({ user_id: undefined, account: undefined });
    await Promise.all([save(), deleteAllFiles(), forgetModalMarks('every_login')]).catch((error) =>
      logTheError('error exception', error),
    );
  },
};
