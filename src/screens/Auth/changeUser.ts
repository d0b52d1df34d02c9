import { ask } from '#/platform/dialog';
import { LogoutService } from '#/services/LogoutService';
import { clearSecurityData } from '#/store/slices/security';
import { forgetPasswords } from '#/store/slices/user';
import { store } from '#/store/store';

/**
 * The way out for those who don't know the PIN. What it protected goes with it: a saved password
 * would open the account just as well.
 */
export async function changeUser() {
  const answer = await ask({
    title: 'Сменить пользователя',
    text: 'Смена пользователя позволит Вам зайти под другим пользователем или сбросить пин-код. Вам придется заново авторизоваться.',
    buttons: ['Отмена', 'Сменить'],
    destructive: 'Сменить',
    overLock: true,
  });
  if (answer !== 'Сменить') return;
  store.dispatch(clearSecurityData());
  store.dispatch(forgetPasswords());
  await LogoutService.logout();
}
