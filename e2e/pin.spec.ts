/*
 * Checks that the PIN guards a session without losing what goes on behind it. Tests mostly start
 * by signing in and setting the PIN, then bring up the lock by a reload or a simulated long
 * absence, and unlock it by typing digits. Server answers can be held back to arrive before,
 * during or after the lock, and sessions ended so that only the saved password helps. Counts of
 * logins and other calls tell a session that survived from one that was made anew, while a second
 * page in the same context stands for another browser tab sharing the stored state.
 */
import type { Page } from '@playwright/test';
import { demoLogins } from '../server/seed';
import {
  alert,
  bank,
  beginAppeal,
  button,
  comeBackLate,
  endSessions,
  fillSignIn,
  isStored,
  next,
  openApp,
  openMore,
  openPaymentForm,
  pinSwitch,
  pinPrompt as prompt,
  setPin,
  tab,
} from './steps';
import { expect, test } from './test';

/** Signs in and sets the PIN. */
async function openWithPin(page: Page) {
  await openMore(page);
  await button(page, 'Вход и авторизация').click();
  await setPin(page);
}

test('the PIN locks the application after a reload', async ({ page }) => {
  await openWithPin(page);
  await page.reload();
  await expect(prompt(page)).toBeVisible();

  // The digits go to the page without focusing a field first, and the fourth one triggers the
  // check without any confirming button.
  await page.keyboard.type('4321');
  await expect(page.getByRole('alert')).toHaveText('Неверный пин-код');
  await expect(tab(page, 'Главная')).toHaveCount(0);

  // Erasing takes back only the 5, so the entry reads 1, 2, 3, 4. It also shows that the refused
  // attempt left no digits behind.
  for (const key of ['1', '2', '5', 'Стереть', '3', '4']) await button(page, key).click();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('the lock after a long absence leaves no question open', async ({ page, server }) => {
  await openWithPin(page);
  await page.goBack();
  await page.getByRole('button', { name: 'Смотреть профиль' }).click();
  await button(page, 'Удалить мой аккаунт').click();
  await expect(alert(page)).toBeVisible();

  // The question about deleting the account is still open at this point. It has to be withdrawn,
  // not just covered, or it would be waiting after the unlock.
  await comeBackLate(page);
  await expect(prompt(page)).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
  await page.keyboard.type('4321');
  await expect(page.getByRole('alert')).toHaveText('Неверный пин-код');

  // The lock's own questions still come up.
  await button(page, 'Сменить пользователя').click();
  // Cancelling leads back to the lock, which must take the PIN from its first digit.
  await button(page, 'Отмена').click();
  await page.keyboard.type('1234');
  await expect(tab(page, 'Главная')).toBeVisible();
  await expect(alert(page)).toHaveCount(0);
  expect(server.received('deleteCurrentAccount')).toEqual([]);
});

// Both ways bring up the same lock, but a reload also loses everything held in memory, so the
// password has to come from storage.
for (const [way, leave] of [
  ['a long absence', comeBackLate],
  ['a restart', (page: Page) => page.reload()],
] as const) {
  test(`after ${way} the PIN opens also when the server has forgotten the session`, async ({
    page,
    server,
  }) => {
    await openWithPin(page);
    await tab(page, 'Оплата').click();
    await expect(page.getByRole('button', { name: 'Сумма к оплате' })).toBeVisible();
    endSessions(server);
    await leave(page);
    await expect(prompt(page)).toBeVisible();
    await page.keyboard.type('1234');
    // The first login was the sign-in itself. The second is made after the PIN, with the saved
    // password and nothing typed.
    await expect.poll(() => server.received('login')).toHaveLength(2);
    await expect(page.getByRole('button', { name: '630012004571' })).toBeVisible();
    // The dead session is tried once, and its refusal leads straight to the login rather than to
    // more attempts.
    expect(server.received('refreshToken')).toHaveLength(1);
  });
}

// False closes only the open connection, and the page may open another. True makes every later
// attempt to open fail as well, until the page is loaded again.
for (const isLost of [false, true]) {
  test(`PIN, session and password outlive the ${
    isLost ? 'database' : 'connection to the database'
  } while a reading is typed`, async ({ page, server }) => {
    // Browsers may end either while the page is in the background.
    await page.addInitScript((isForGood) => {
      const { open } = IDBFactory.prototype;
      let isFrozen = false;
      // Wrapped before the application's own code runs, so each connection it opens can be closed
      // from outside. The flag lives in one document: after a reload the database opens normally,
      // and the test can see what was kept.
      IDBFactory.prototype.open = function (...database) {
        if (isFrozen && isForGood) throw new DOMException('Lost', 'UnknownError');
        const request = open.apply(this, database);
        window.addEventListener('freeze', () => {
          isFrozen = true;
          request.result.close();
        });
        return request;
      };
    }, isLost);
    await openWithPin(page);
    await tab(page, 'Показания').click();
    // A synthetic event stands in for the browser freezing the page. It closes the connections
    // before the reading is typed, so saving has to cope with the loss.
    await page.evaluate(() => window.dispatchEvent(new Event('freeze')));
    await page.getByRole('textbox', { name: 'Пик' }).fill('720');
    await isStored(page, '"t1":"720"');

    await page.reload();
    await expect(prompt(page)).toBeVisible();
    await page.keyboard.type('1234');
    await expect(tab(page, 'Главная')).toBeVisible();
    // Still one login after the reload: the session itself was kept, not replaced by signing in
    // again.
    expect(server.received('login')).toHaveLength(1);

    // Now the session is of no use, so the second login below can succeed only if the password
    // survived too.
    endSessions(server);
    await tab(page, 'Оплата').click();
    await expect(prompt(page)).toBeVisible();
    await page.keyboard.type('1234');
    await expect.poll(() => server.received('login')).toHaveLength(2);
  });
}

// In the second round the session ends while the answer is still held, which must neither lose the
// message nor send the appeal twice.
for (const isEnded of [false, true]) {
  test(`an appeal that is being sent when the lock comes up is told about after it${
    isEnded ? ', also when the session has ended' : ''
  }`, async ({ page, server }) => {
    await openWithPin(page);
    await tab(page, 'Главная').click();
    await page.getByRole('button', { name: '630012004571' }).click();
    await beginAppeal(page, 'Консультация', 'По прибору учета');
    await page.getByRole('textbox', { name: 'Текст обращения' }).fill('Счетчик шумит');
    // Three steps are passed unchanged; the names merely say which, and the loop doesn't use them.
    for (const _ of ['details', 'applicant', 'files']) await next(page);
    const answer = server.hold('createTicket');
    // Listening starts before the press, so the response can't slip by unnoticed.
    const answered = page.waitForResponse('**/ticket/create');
    await button(page, 'Отправить').click();
    await expect(page.getByText('Загрузка...')).toBeVisible();

    await comeBackLate(page);
    await expect(prompt(page)).toBeVisible();
    await expect(page.getByText('Загрузка...')).toHaveCount(0);
    if (isEnded) {
      endSessions(server);
    }
    // The answer arrives with the PIN half entered. The message must wait and leave the two digits
    // in place, so that "34" completes 1234.
    await page.keyboard.type('12');
    answer();
    await answered;
    await page.keyboard.type('34');
    await expect(alert(page)).toContainText('Обращение успешно отправлено!');
    // Once traffic has settled, a single OK has to be enough: the message may not come up a second
    // time.
    await page.waitForLoadState('networkidle');
    await button(page, 'OK').click();
    await expect(alert(page)).toHaveCount(0);
    expect(server.received('createTicket')).toHaveLength(1);
  });
}

/**
 * Each entry pairs a server call with the field errors it is refused with and the steps that send
 * it. The steps start where setting the PIN ends, in the sign-in settings. The key only completes
 * the test's title.
 */
const refusals = {
  readings: {
    call: 'sendMeterDeviceMetrics',
    data: { t1: ['Показание меньше предыдущего'] },
    send: async (page: Page) => {
      await tab(page, 'Показания').click();
      // Takes the second meter, counting from zero.
      const water = page.getByRole('group', { name: /Показания счетчика/ }).nth(1);
      await water.getByRole('textbox').fill('240');
      await water.getByRole('button', { name: 'Передать' }).click();
      // The confirming question has a button of the same name, so the search is limited to the
      // alert.
      await alert(page).getByRole('button', { name: 'Передать' }).click();
    },
  },
  'a form': {
    call: 'changePassword',
    data: { old_password: ['Неверный старый пароль'] },
    send: async (page: Page) => {
      await page.goBack();
      await page.getByRole('button', { name: 'Смотреть профиль' }).click();
      await button(page, 'Сменить пароль').click();
      for (const field of ['Старый пароль', 'Новый пароль', 'Подтверждение пароля']) {
        await page.getByRole('textbox', { name: field }).fill('Osen-2026');
      }
      await button(page, 'Сохранить').click();
    },
  },
} as const;

for (const [what, { call, data, send }] of Object.entries(refusals)) {
  test(`the fields of ${what} refused behind the lock are told after it`, async ({
    page,
    server,
  }) => {
    await openWithPin(page);
    // The refusal is prepared and held before anything is sent, so the lock is sure to come up
    // while the request is under way.
    const answer = server.hold(call);
    server.refuse(call, { code: 'validation_error', message: 'Ошибка', data });
    await send(page);
    await expect(page.getByText('Загрузка...')).toBeVisible();
    await comeBackLate(page);
    await expect(prompt(page)).toBeVisible();
    answer();
    await page.keyboard.type('1234');
    // The fields are no longer in view after the lock, so their messages have to be in the alert.
    // The expected text is taken from the table; with one message per entry, joining adds no
    // comma.
    await expect(alert(page)).toContainText(Object.values(data).flat().join());
  });
}

test("the lock over a bank's page takes the keys, and the payment is told about after it", async ({
  page,
  server,
}) => {
  await openWithPin(page);
  await openPaymentForm(page);
  await button(page, 'Оплатить картой').click();
  // Focus sits inside the bank's frame, which would receive the typed digits unless the lock takes
  // the focus away.
  await bank(page).getByRole('button', { name: 'Оплатить' }).focus();
  await comeBackLate(page);
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('1234');
  // Only the common beginning of the messages is checked: what matters is that some outcome is
  // told, after one request for the status.
  await expect(alert(page)).toContainText('Оплата');
  expect(server.received('getPaymentStatus')).toHaveLength(1);
});

test("a bank's page that was asked for before the lock doesn't open by itself after it", async ({
  page,
  server,
}) => {
  await openWithPin(page);
  await openPaymentForm(page);
  // Held until the lock is up, so the bank's address arrives behind it. After the unlock the
  // payment is reported as not made, and no frame may appear.
  const answer = server.hold('initPaymentByAmount');
  const answered = page.waitForResponse('**/payment/init/amount');
  await button(page, 'Оплатить картой').click();
  await comeBackLate(page);
  await expect(prompt(page)).toBeVisible();
  answer();
  await answered;
  await page.keyboard.type('1234');
  await expect(alert(page)).toContainText('Оплата не произведена');
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('an organisation whose session tells no kind opens as one', async ({ page }) => {
  await openMore(page, 'organization');
  await button(page, 'Вход и авторизация').click();
  await setPin(page);
  // Rewrites the stored state as one lacking the kind of client, the current account and one saved
  // secret. The reload makes the application start from it, and it has to find out the kind by
  // itself and store it again.
  await page.evaluate(() => {
    const root = JSON.parse(localStorage.getItem('root') ?? '');
    Object.assign(root.user, { clientType: null, currentAccount: null });
    // The place of its password.
    root.secrets.splice(3, 1);
    localStorage.setItem('root', JSON.stringify(root));
  });
  await page.reload();
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('1234');
  await expect(button(page, 'Добавить организацию')).toBeVisible();
  await isStored(page, '"clientType":"entity","accounts"');
});

test('a PIN entered during a slow start opens when the checks are done', async ({
  page,
  server,
}) => {
  await openWithPin(page);
  // Set before the reload, so the version check at the start hangs while the PIN is typed. The
  // entry must be remembered and take effect once the check is answered.
  const answer = server.hold('checkAppVersion');
  await page.reload();
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('1234');
  await expect(page.getByText('Проверка версии приложения...')).toBeVisible();
  answer();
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
    // The script runs on every load. The guard keeps it from writing the old list again once the
    // application has stored its own state, for example on the reload at the end.
    if (!localStorage.getItem('root')) {
      localStorage.setItem('user_auth_all_data', JSON.stringify(accounts.reverse()));
    }
  }, saved);
  await openWithPin(page);
  await tab(page, 'Главная').click();
  await button(page, 'Выйти из аккаунта').click();
  await button(page, 'Да').click();
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  const password = page.getByRole('textbox', { name: 'Пароль' });
  await expect(page.getByRole('textbox', { name: 'Логин' })).toHaveValue(household.login);
  // Both accounts were seeded with passwords, so an empty field means that the PIN holds them
  // back, not that there is nothing to fill in.
  await expect(password).toBeEmpty();
  await button(page, 'Сменить аккаунт').click();
  await page.getByRole('button', { name: oneAccount.login }).first().click();
  await expect(password).toBeEmpty();
  await button(page, 'Сменить аккаунт').click();
  await button(page, `Удалить ${oneAccount.login}`).click();
  await button(page, 'Подтвердить').click();
  // Only the household's entry may be left. Waiting for it to be stored keeps the reload from
  // overtaking the removal.
  await isStored(page, `"accounts":[{"type":"contact","login":"${household.login}"`);

  await page.reload();
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('1234');
  // The password was withheld from the form but not lost: with the PIN it still signs in.
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('a PIN set in another browser tab clears the password of an open sign-in form', async ({
  page,
  context,
}) => {
  await openApp(page, 'household');
  await button(page, 'Выйти из аккаунта').click();
  await button(page, 'Да').click();
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  const password = page.getByRole('textbox', { name: 'Пароль' });
  // Without a PIN the saved password is filled in. This has to hold first, or the empty field
  // later would prove nothing.
  await expect(password).not.toBeEmpty();

  const other = await context.newPage();
  await other.goto('/');
  await tab(other, 'Ещё').click();
  await button(other, 'Вход и авторизация').click();
  await setPin(other);
  // This page isn't reloaded: it has to react to the other tab's change by itself, and the login
  // stays.
  await expect(password).toBeEmpty();
  await expect(page.getByRole('textbox', { name: 'Логин' })).not.toBeEmpty();
});

test("a PIN opens nobody else's account, also when the next sign-in breaks off", async ({
  page,
}) => {
  await openWithPin(page);
  await tab(page, 'Главная').click();
  await button(page, 'Выйти из аккаунта').click();
  await button(page, 'Да').click();
  await fillSignIn(page, demoLogins.customers.oneAccount);
  await button(page, 'Войти').click();
  // The other customer has signed in, but the question about saving is unanswered. The reload
  // below breaks off exactly there.
  await expect(alert(page)).toContainText('Хотите сохранить учетные данные?');

  await page.reload();
  await expect(prompt(page)).toBeVisible();
  await page.keyboard.type('1234');
  // This is the account the PIN was set with, not the one whose sign-in was cut short.
  await expect(page.getByRole('button', { name: '630012004571' })).toBeVisible();
});

test('a forgotten PIN costs the saved password, not the login', async ({ page }) => {
  await openWithPin(page);
  await page.reload();
  await button(page, 'Забыли пин-код?').click();
  // Cancelling must cost nothing: the lock goes on checking the PIN as before.
  await button(page, 'Отмена').click();
  await page.keyboard.type('4321');
  await expect(page.getByRole('alert')).toHaveText('Неверный пин-код');

  await button(page, 'Забыли пин-код?').click();
  await button(page, 'Сменить').click();

  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  await expect(page.getByRole('textbox', { name: 'Логин' })).not.toBeEmpty();
  await expect(page.getByRole('textbox', { name: 'Пароль' })).toBeEmpty();
  // The PIN went together with the password, so the start page appears without a prompt.
  await page.reload();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
});

test("a link from a letter doesn't lead around the lock", async ({ page }) => {
  await openWithPin(page);
  // The letter's page may open without the PIN. Going on from it leads to the sign-in form, where
  // the password must stay withheld, and the next reload asks for the PIN again.
  await page.goto('/reset/?token=1');
  await expect(button(page, 'Изменить пароль')).toBeVisible();
  await page.goBack();
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  await expect(page.getByRole('textbox', { name: 'Пароль' })).toBeEmpty();
  await page.reload();
  await expect(prompt(page)).toBeVisible();
});

test('the PIN is asked before it can be switched off', async ({ page }) => {
  await openWithPin(page);
  await page.goBack();
  await button(page, 'Вход и авторизация').click();
  await expect(prompt(page)).toBeVisible();
  // The switch must be absent, not just covered, until the PIN has been entered.
  await expect(pinSwitch(page)).toHaveCount(0);

  // Back leaves the settings, not only the question.
  await page.goBack();
  await expect(button(page, 'О приложении')).toBeVisible();
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await button(page, 'Вход и авторизация').click();
  await page.keyboard.type('1234');
  await pinSwitch(page).click();
  await expect(pinSwitch(page)).not.toBeChecked();
  // The change has to be stored before the reload, or the page could still start with the PIN
  // switched on.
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
  // Opened before there is a PIN, so it can learn of it only from the first tab.
  const other = await context.newPage();
  await other.goto('/');
  await tab(other, 'Ещё').click();

  await openWithPin(page);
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
  // Only the first tab's requests are caught here. The server has already renewed the session when
  // the second tab needs it, but the first tab doesn't have the answer yet, so the second must
  // wait for it instead of renewing with outdated tokens.
  await page.route('**/auth/refresh', async (route) => {
    const response = await route.fetch();
    await tab(other, 'Оплата').click();
    // Long enough for a refresh of its own.
    await page.waitForTimeout(1000);
    await route.fulfill({ response });
  });
  const renewed = page.waitForResponse('**/auth/refresh');
  await tab(page, 'Оплата').click();
  await renewed;
  await other.waitForLoadState('networkidle');
  await button(other, 'Понятно').click();
  await tab(other, 'Главная').click();
  await button(other, 'Выйти из аккаунта').click();
  await button(other, 'Да').click();
  // The logout in one tab has to show in the other without a reload. The PIN outlasts it, as the
  // prompt after the reload confirms.
  await expect(button(page, 'Для физических лиц')).toBeVisible();
  await page.reload();
  await expect(prompt(page)).toBeVisible();
});
