import type { Page } from '@playwright/test';
import { demoLogins } from '../server/seed';
import { alert, button, fillSignIn, openApp, openMore, tab } from './steps';
import { expect, test } from './test';

const prompt = (page: Page, text = 'Введите пин-код') => page.getByText(text);
const pinSwitch = (page: Page) => page.getByRole('switch', { name: 'Вход по пин-коду' });

/** Tests reload faster than a person could, before the browser has written down what changed. */
const isStored = (page: Page, part: string) =>
  expect.poll(() => page.evaluate(() => localStorage.getItem('root'))).toContain(part);

/** Signs in and sets the PIN 1234, typed on the keyboard. */
async function setPin(page: Page) {
  await openMore(page);
  await button(page, 'Вход и авторизация').click();
  await pinSwitch(page).click();
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('12341235');
  await expect(page.getByRole('alert')).toHaveText('Пин-коды не совпали');
  await page.keyboard.type('1234');
  await expect(prompt(page, 'Повторите пин-код')).toBeVisible();
  await page.keyboard.type('1234');
  await expect(pinSwitch(page)).toBeChecked();
  await isStored(page, '"pinCode":{"enabled":true');
}

test('the PIN locks the application after a reload', async ({ page }) => {
  await setPin(page);
  await page.reload();
  await expect(prompt(page)).toBeVisible();

  await page.keyboard.type('4321');
  await expect(page.getByRole('alert')).toHaveText('Неверный пин-код');
  await expect(tab(page, 'Главная')).toHaveCount(0);

  for (const key of ['1', '2', '5', 'Стереть', '3', '4']) await button(page, key).click();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('the lock after a long absence leaves no question open', async ({ page, server }) => {
  await setPin(page);
  await page.goBack();
  await page.getByRole('button', { name: 'Смотреть профиль' }).click();
  await button(page, 'Удалить мой аккаунт').click();
  await expect(alert(page)).toBeVisible();

  await page.evaluate(() => {
    const show = (visibilityState: string) => {
      Object.defineProperty(document, 'visibilityState', {
        value: visibilityState,
        writable: true,
      });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    show('hidden');
    const later = Date.now() + 2 * 3600_000;
    Date.now = () => later;
    show('visible');
  });
  await expect(prompt(page)).toBeVisible();
  await expect(alert(page)).toHaveCount(0);

  // The lock's own questions still come up.
  await button(page, 'Сменить пользователя').click();
  await button(page, 'Отмена').click();
  await page.keyboard.type('1234');
  await expect(tab(page, 'Главная')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
  expect(server.received('deleteCurrentAccount')).toEqual([]);
});

test('a PIN entered during a slow start opens when the checks are done', async ({
  page,
  server,
}) => {
  await setPin(page);
  server.wait('checkAppVersion', 1500);
  await page.reload();
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('1234');
  await expect(page.getByText('Проверка версии приложения...')).toBeVisible();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('a saved sign-in stays behind the PIN after a logout', async ({ page }) => {
  const { household, oneAccount } = demoLogins.customers;
  const saved = [household, oneAccount].map(({ kind, login }) => ({
    type: 'contact',
    login,
    password: demoLogins.password,
    branch: 'samara',
    clientType: kind,
  }));
  await page.addInitScript((accounts) => {
    if (!localStorage.getItem('root')) {
      localStorage.setItem('user_auth_all_data', JSON.stringify(accounts.reverse()));
    }
  }, saved);
  await setPin(page);
  await tab(page, 'Главная').click();
  await button(page, 'Выйти из аккаунта').click();
  await button(page, 'Да').click();
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  await button(page, 'Сменить аккаунт').click();
  await button(page, `Удалить ${oneAccount.login}`).click();
  await button(page, 'Подтвердить').click();
  await isStored(page, `"accounts":[{"type":"contact","login":"${household.login}"`);

  await page.reload();
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('1234');
  await expect(tab(page, 'Главная')).toBeVisible();
});

test("a PIN opens nobody else's account, also when the next sign-in breaks off", async ({
  page,
}) => {
  await setPin(page);
  await tab(page, 'Главная').click();
  await button(page, 'Выйти из аккаунта').click();
  await button(page, 'Да').click();
  await fillSignIn(page, demoLogins.customers.oneAccount);
  await button(page, 'Войти').click();
  await expect(alert(page)).toContainText('Хотите сохранить учетные данные?');

  await page.reload();
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('1234');
  await expect(page.getByRole('button', { name: '630012004571' })).toBeVisible();
});

test('a forgotten PIN costs the saved password, not the login', async ({ page }) => {
  await setPin(page);
  await page.reload();
  await button(page, 'Забыли пин-код?').click();
  await button(page, 'Отмена').click();
  await page.keyboard.type('4321');
  await expect(page.getByRole('alert')).toHaveText('Неверный пин-код');

  await button(page, 'Забыли пин-код?').click();
  await button(page, 'Сменить').click();

  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  await expect(page.getByRole('textbox', { name: 'Логин' })).not.toBeEmpty();
  await expect(page.getByRole('textbox', { name: 'Пароль' })).toBeEmpty();
  await page.reload();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
});

test("a link from a letter doesn't lead around the lock", async ({ page }) => {
  await setPin(page);
  await page.goto('/reset/?token=1');
  await expect(button(page, 'Изменить пароль')).toBeVisible();
  await page.goBack();
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  await expect(page.getByRole('textbox', { name: 'Пароль' })).toBeEmpty();
  await page.reload();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
});

test('the PIN is asked before it can be switched off', async ({ page }) => {
  await setPin(page);
  await page.goBack();
  await button(page, 'Вход и авторизация').click();
  await expect(prompt(page)).toBeVisible();
  await expect(pinSwitch(page)).toHaveCount(0);

  // Back leaves the settings, not only the question.
  await page.goBack();
  await expect(button(page, 'О приложении')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await button(page, 'Вход и авторизация').click();
  await page.keyboard.type('1234');
  await pinSwitch(page).click();
  await expect(pinSwitch(page)).not.toBeChecked();
  await isStored(page, '"pinCode":{"enabled":false');
  await page.reload();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('browser tabs heed what another one does with PIN and session', async ({
  page,
  context,
  server,
}) => {
  await openApp(page, 'household');
  await expect(tab(page, 'Главная')).toBeVisible();
  const other = await context.newPage();
  await other.goto('/');
  await tab(other, 'Ещё').click();

  await setPin(page);
  await button(other, 'Вход и авторизация').click();
  await expect(prompt(other)).toBeVisible();
  await other.keyboard.type('1234');
  await expect(pinSwitch(other)).toBeChecked();
  await other.reload();
  await expect(prompt(other)).toBeVisible();
  await other.keyboard.type('1234');
  await other.waitForLoadState('networkidle');

  // One renews the session that they share; the other needs it before the answer is there.
  server.expireTokens();
  await page.route('**/auth/refresh', async (route) => {
    const response = await route.fetch();
    await tab(other, 'Оплата').click();
    // Long enough for a refresh of its own.
    await page.waitForTimeout(1000);
    await route.fulfill({ response });
  });
  await tab(page, 'Оплата').click();
  await button(other, 'Понятно').click();
  await tab(other, 'Главная').click();
  await button(other, 'Выйти из аккаунта').click();
  await button(other, 'Да').click();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
  await page.reload();
  await expect(prompt(page)).toBeVisible();
});
