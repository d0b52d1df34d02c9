import { EventsService, logTheError } from '#/core/analytics';
import { AppConfig } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import type { UserToken } from '#/core/api/records';
import { deleteAllFiles } from '#/platform/files';
import { customerLeft } from '#/store/session';
import type { UserState } from '#/store/slices/user';
import { save, store } from '#/store/store';
import { forgetModalMarks } from './infoModals';

let cleaning: Promise<unknown> = Promise.resolve();

export const LogoutService = {
  /** Shows the sign-in pages at once, in other browser tabs too; resolves when nothing is left. */
  async logout() {
    store.dispatch(customerLeft());
    await cleaning;
  },

  /** Ends a session on the server; nobody waits for its answer. */
  endSession(session: UserToken | null) {
    if (session) KvApi.logout({}, { session }).catch(() => {});
  },

  /** The customer's pages have given way to the sign-in pages, or to somebody else's. */
  closePages(left: UserState, now: UserState) {
    // The same customer may come back, and wants to know what became of what he has sent.
    KvApi.clearAllRequests({ keepWriting: left.owner === now.owner });
    LogoutService.endSession(left.token);
    if (!now.token) KvApi.configure(AppConfig.prod_host);
    EventsService.setDefaultParams({ user_id: undefined, account: undefined });
    forgetModalMarks('every_login').catch((error) => logTheError('error exception', error));
  },

  /** The device has passed to somebody else, or to nobody: nothing of the former customer stays on it. */
  erase() {
    cleaning = Promise.all([save(), deleteAllFiles()]).catch((error) =>
      logTheError('error exception', error),
    );
  },
};
