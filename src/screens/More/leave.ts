import { withLoading } from '#/components/page/LoadingOverlay';
import { failureOf, isCancelled } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { ApiErrorCodes } from '#/core/api/Response';
import { ask } from '#/platform/dialog';
import { LogoutService } from '#/services/LogoutService';
import { lock, presence } from '#/services/session';
import { quietly } from '#/store/request';
import { signInChosen } from '#/store/session';
import { isSameSignIn, type SavedUserAccount, setUserAccounts } from '#/store/slices/user';
import { save, store } from '#/store/store';
import type { Operation } from '#/store/types';

/** With a PIN the session stays, behind the lock; without one it ends. */
const leave = (): Operation => (_, getState) => {
  if (getState().security.pinCode.enabled) lock();
  else LogoutService.logout();
};

export const askToLeave = (): Operation<Promise<void>> => async (dispatch) => {
  const answer = await ask({
    title: 'Выход',
    text: 'Вы действительно хотите выйти?',
    buttons: ['Отмена', 'Да'],
  });
  if (answer === 'Да') dispatch(leave());
};

/**
 * A sign-in that no longer exists would stop the next start with a refusal. Not an operation: the
 * device forgets it also when its customer has left.
 */
function forgetSignIn(deleted: SavedUserAccount) {
  const { accounts, currentAccount } = store.getState().user;
  const isDeleted = isSameSignIn(deleted);
  store.dispatch(setUserAccounts(accounts.filter((account) => !isDeleted(account))));
  if (currentAccount && isDeleted(currentAccount)) {
    store.dispatch(signInChosen({ ...currentAccount, password: '' }));
  }
}

export const askToDeleteProfile = (): Operation<Promise<void>> => async (_, getState) => {
  const answer = await ask({
    title: 'Удаление профиля',
    text: 'Вы действительно хотите удалить данный профиль?',
    buttons: ['Да', 'Нет'],
    destructive: 'Да',
    dismissable: true,
  });
  if (answer !== 'Да') return;

  const { isEntity } = getState().main;
  const { currentAccount } = getState().user;
  // The answer may come when somebody else is at the device.
  const { isPassedOn } = presence();
  const deletion = isEntity ? KvApi.deleteCurrentEntityAccount() : KvApi.deleteCurrentAccount();
  // The overlay would keep the outcome for a customer who comes back.
  quietly(withLoading(() => deletion));
  try {
    await deletion;
  } catch (error) {
    const { code, message } = failureOf(error);
    if (isCancelled(error) || isPassedOn()) return;
    // The sign-in pages that have come up look like a deleted profile.
    const isInterrupted = code === ApiErrorCodes.INTERRUPTED;
    await ask({
      title: isInterrupted ? 'Профиль не удалён' : 'Сервис временно недоступен',
      text: isInterrupted ? message : 'Пожалуйста, попробуйте позже',
      buttons: ['OK'],
      overLock: true,
    });
    return;
  }
  if (currentAccount) forgetSignIn(currentAccount);
  // Before anything else is shown: the application may be closed at once.
  await save().catch(() => {});
  // Also with a PIN: there is nothing left to come back to.
  if (!isPassedOn()) LogoutService.logout();
};
