/*
 * Puts the application through broken answers, a page that fails to draw, hasty clicks and keys,
 * and a browser that refuses to store. Answers are spoiled in the browser with page.route, often
 * by fetching the real one and changing a single value, while holds and expired tokens are set on
 * the test server. Each trap has to be laid before the step that runs into it. The tests then look
 * for words a customer can understand and for a way to go on.
 */
import { demoLogins } from '../server/seed';
import { alert, button, dispatch, fillSignIn, openApp, openedFile, signIn, tab } from './steps';
import { expect, test } from './test';

const { household } = demoLogins.customers;

test('answers without their lists show what they have, also after a reload', async ({ page }) => {
  await page.route('**/promotions/list?*', (route) =>
    route.fulfill({ json: { error: 0, content: { promotions: null } } }),
  );
  // The real answer is fetched and only the accounts of the first object are taken out, so
  // everything else stays as the server gave it.
  await page.route('**/object/list', async (route) => {
    const json = await (await route.fetch()).json();
    delete json.content.objects[0].accounts;
    await route.fulfill({ json });
  });
  await openApp(page, 'household');
  // The reload at the end of the first round makes the second one check the same things on a page
  // started afresh. The routes stay in force across reloads.
  for (const _ of ['at first', 'again']) {
    await expect(page.getByRole('heading', { name: /Садовая, д. 12/ })).toBeVisible();
    await expect(page.getByRole('button', { name: '520700318840' })).toBeVisible();
    await page.reload();
  }
});

test('a sign-in without content is refused in words for a customer', async ({ page }) => {
  // The code reports success, yet there is no content, so looking at the error code alone would
  // let this sign-in through.
  await page.route('**/auth/login', (route) =>
    route.fulfill({ json: { error: 0, content: null } }),
  );
  await page.goto('/');
  await fillSignIn(page, household);
  await button(page, 'Войти').click();
  await expect(page.getByRole('alertdialog')).toContainText('Некорректный ответ сервера');
});

test('a balance without its sum is a failed load, not a debt of nothing', async ({ page }) => {
  // unroute below needs the same pattern, so it is kept in a constant.
  const path = '**/account/balance?*';
  await page.route(path, async (route) => {
    const json = await (await route.fetch()).json();
    json.content.balance.balance = null;
    await route.fulfill({ json });
  });
  await openApp(page, 'household');
  await tab(page, 'Оплата').click();
  await expect(page.getByText('Не удалось загрузить данные для оплаты')).toBeVisible();
  await button(page, 'Понятно').click();

  // From here the real answer gets through, and "Повторить" must ask for the balance again.
  await page.unroute(path);
  await button(page, 'Повторить').click();
  await expect(page.getByRole('button', { name: 'Сумма к оплате' })).toBeVisible();
});

test('a page that cannot be drawn leaves a way to go on', async ({ page, server }) => {
  const sum = page.getByRole('button', { name: 'Сумма к оплате' });
  await openApp(page, 'oneAccount');
  await tab(page, 'Оплата').click();
  await expect(sum).toBeVisible();
  // The sum has been awaited, so a balance request is already recorded. This customer was chosen
  // for having one account, and the first request gives its id.
  const [{ account_id: id }] = server.received('getAccountBalance') as [{ account_id: string }];
  // The action goes straight to the store and removes the number, which the payment page cannot
  // draw.
  await dispatch(page, { type: '[ACCOUNT] updateAccount', payload: { id, number: null } });
  await expect(page.getByText('Произошла ошибка')).toBeVisible();

  await tab(page, 'Главная').click();
  // Refreshing loads the account again and brings its number back. The payment page still has to
  // be told to try once more.
  await button(page, 'Обновить').click();
  await expect(page.getByRole('button', { name: /^Счет \d/ })).toBeVisible();
  await tab(page, 'Оплата').click();
  await button(page, 'Попробовать ещё раз').click();
  await expect(sum).toBeVisible();
});

test('"back" changes nothing while the server is at work', async ({ page, server }) => {
  await page.goto('/');
  await fillSignIn(page, household);
  const answer = server.hold('login');
  await button(page, 'Войти').click();
  await expect(page.getByText('Авторизация...')).toBeVisible();
  // The key names the history entry, so the same key before and after "back" means that the
  // application has returned to the very entry it was on. The expression is passed as text and
  // evaluated in the page.
  const place = () => page.evaluate<string>('navigation.currentEntry.key');
  const before = await place();
  await page.goBack();
  // The next "back" of a person would leave the application from an entry that is new.
  await expect.poll(place).toBe(before);
  await expect(page.getByText('Авторизация...')).toBeVisible();
  answer();
  await button(page, 'Не сохранять').click();
  await expect(tab(page, 'Главная')).toBeVisible();
  // Going back neither cancelled the sign-in nor sent a second one.
  expect(server.received('login')).toHaveLength(1);
});

test('a held key or a second click answers nothing that it has just opened', async ({ page }) => {
  await page.goto('/');
  // The second click of each double click can land on whatever the first has just opened, and it
  // must press nothing there.
  await button(page, 'Для физических лиц').dblclick();
  await button(page, 'Вход').dblclick();
  const region = page.getByRole('button', { name: 'Регион' });
  await region.dblclick();
  await page.getByRole('radio', { name: 'Самарский' }).click();
  await expect(region).toContainText('Самарский');

  await page.getByRole('textbox', { name: 'Логин' }).fill(household.login);
  await page.getByRole('textbox', { name: 'Пароль' }).fill('wrong');
  // Calling down again without an up gives repeated key events, as a held key does. Twenty rounds
  // of 20 ms last at least 400 ms, long enough for the refusal to open under the held key. The
  // dialog must outlast the repeats.
  for (let held = 0; held < 20; held++) {
    await page.keyboard.down('Enter');
    await page.waitForTimeout(20);
  }
  await expect(alert(page)).toContainText('Неверный логин или пароль');
  // The key is released first, because only a fresh press may close the dialog.
  await page.keyboard.up('Enter');
  await page.keyboard.press('Enter');
  await expect(alert(page)).toBeHidden();
});

test('a browser that refuses to store anything renews the session, opens files and appeals', async ({
  page,
  server,
}) => {
  // An init script runs before the page's own scripts at every load, so it has to be added before
  // the sign-in opens the application.
  await page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('Refused', 'SecurityError');
    };
    Storage.prototype.setItem = refuse;
    IDBObjectStore.prototype.put = refuse;
    // Being async, this returns a rejected promise instead of throwing at the call, as a refused
    // lock request would.
    navigator.locks.request = async () => refuse();
  });
  for (const { client } of server.state.customers) delete client.document;
  await signIn(page, household);
  await expect(tab(page, 'Главная')).toBeVisible();
  // The next requests have to renew the session although neither localStorage nor locks can be
  // used.
  server.expireTokens();
  await page.getByRole('button', { name: '630012004571' }).click();
  const receipt = button(page, 'Скачать квитанцию');
  // Both the type and the first characters of the file are compared, so an error page in place of
  // the receipt would fail.
  expect(await openedFile(page, () => receipt.click())).toBe('application/pdf %PDF');

  await tab(page, 'Помощь').click();
  await button(page, 'Создать обращение').click();
  await button(page, 'Вернуться в обращение').click();
  await expect(page.getByRole('button', { name: 'Тема обращения' })).toBeVisible();
});
