/*
 * Checks the start page: what accounts owe, failed and slow loads, long lists, notices, the exit,
 * and the list with an account beside it in a wide window. openApp takes the name of a customer in
 * the server's data. Whatever the first load should meet, be it a changed state, a drop or a wait,
 * has to be set before it. Several tests also look at the requests themselves, as too many of them
 * or a missing one wouldn't show on the page.
 */
import type { Page } from '@playwright/test';
import { accountsOf } from '../server/state';
import { alert, button, next, openApp, tab } from './steps';
import { expect, test } from './test';

/**
 * With a number this finds one account. Without, the pattern finds the accounts by the start of
 * their label, which serves for counting them or where there is just one.
 */
const account = (page: Page, number = '') => page.getByRole('button', { name: number || /^Счет/ });

test('a household sees what each address owes and where its readings stand', async ({
  page,
  server,
}) => {
  server.state.versions.android_actual_version = '99.0';
  await openApp(page, 'household');
  await expect(page.getByRole('heading', { name: /Садовая, д. 12/ })).toBeVisible();
  // The $ matters: without it Долг would also be found in Долга нет. \s covers a non-breaking
  // space before the currency sign too.
  await expect(account(page, '630012004571')).toContainText(/Идет период.*\s₽Долг$/);
  await expect(account(page, '630012009902')).toContainText(/До начала .*0,00\s₽Долга нет$/);
  await expect(account(page, '520700318840')).toContainText(/\s₽Переплата$/);
  // Without a store to get it from, a newer version is no news.
  await expect(page.getByText('Обновите приложение')).toHaveCount(0);

  // Also after the other tabs have been made ready and the device was turned.
  await page.waitForTimeout(2000);
  // At a width of 844 the account stands beside the list, at 390 the list is alone again. Neither
  // change may load anything a second time.
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(page.getByRole('heading', { name: 'Счет №630012004571' })).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(page.getByRole('heading', { name: 'Счет №630012004571' })).toBeHidden();
  const operations = server.requests.map(({ operation }) => operation);
  // A Set drops repetitions, so the two lists are equal only if no operation was requested twice:
  // a, b, a would be compared with a, b and fail.
  expect(operations).toEqual([...new Set(operations)]);
});

test('an organisation sees its contracts, but not the hidden ones', async ({ page, server }) => {
  const [hidden] = server.state.customers
    .filter(({ kind }) => kind === 'entity')
    .flatMap(accountsOf);
  // This changes the server's own object, so the contract is hidden in the answers that follow.
  // The three patterns below must match the remaining contracts in number and order.
  if (hidden) hidden.hidden = true;
  await openApp(page, 'organization');
  await expect(page.getByRole('button', { name: /^Договор/ })).toHaveText([
    /№63-000118.*700\s000,00\s₽Долг$/,
    /№63-000119.*3\s500,20\s₽Переплата$/,
    /№63-000240/,
  ]);
});

test('accounts show without waiting for the rest', async ({ page, server }) => {
  // Each of these answers is held back for a minute, so the accounts have to appear without them.
  // as const keeps the names as literal types instead of plain strings.
  for (const operation of ['getMainMobileData', 'profile', 'getPromotionsList'] as const) {
    server.wait(operation, 60_000);
  }
  await openApp(page, 'oneAccount');
  await expect(account(page)).toBeVisible();
});

test('a failed load never looks like nothing owed, and can be tried again', async ({
  page,
  server,
}) => {
  server.drop('getObjectsList');
  await openApp(page, 'oneAccount');
  await expect(page.getByRole('alert')).toContainText('Произошла ошибка при получении');
  server.clear();
  await button(page, 'Повторить').click();
  await expect(account(page)).toBeVisible();

  // What is known stays when it can't be refreshed.
  server.drop('getObjectsList');
  await button(page, 'Обновить').click();
  // This failure meets a page that already has accounts: it must offer a retry without taking them
  // away.
  const retry = page.getByRole('button', { name: 'Не удалось обновить счета' });
  await expect(retry).toBeVisible();
  await expect(account(page)).toBeVisible();
  server.clear();
  await retry.click();
  await expect(retry).toBeHidden();

  // Browsers send a call only once the former one of the same address is answered.
  const promotions = () => server.received('getPromotionsList').length;
  // Waits for both earlier requests to be counted, so that the one held back next is surely the
  // third.
  await expect.poll(promotions).toBe(2);
  server.wait('getPromotionsList', 60_000);
  const reload = button(page, 'Обновить');
  // Pressed by key, the button has the focus when the load begins, and must keep it while the
  // answer is outstanding.
  await reload.press('Enter');
  await expect.poll(promotions).toBe(3);
  await expect(reload).toBeFocused();
});

test('300 accounts: only those near the window are drawn, the last can be reached', async ({
  page,
}) => {
  await openApp(page, 'manyAccounts');
  await expect(account(page, '630100000000')).toBeVisible();
  // The wheel scrolls what lies under the pointer, so the pointer has to be over the list first.
  await page.mouse.move(200, 500);
  // How far to scroll isn't known beforehand. Each round turns the wheel by 5000 and looks for the
  // last account for a mere 50 ms before the next.
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    await expect(account(page, '630100000299')).toBeVisible({ timeout: 50 });
  }).toPass({ intervals: [50] });
  // The count covers the whole document, not just the visible part, so accounts that were scrolled
  // past must have been taken out again.
  expect(await account(page).count()).toBeLessThan(80);
});

test('a closed notice stays away', async ({ page }) => {
  await openApp(page, 'household');
  const notice = page.getByText('Плановое отключение воды!');
  await expect(notice).toHaveCount(1);
  await button(page, 'Закрыть').click();
  // Leaving the page and returning would bring the notice back if closing it weren't remembered.
  await tab(page, 'Ещё').click();
  await tab(page, 'Главная').click();
  await expect(notice).toHaveCount(0);
});

test('the exit asks first; the narrowest phone has room for it', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await openApp(page, 'household');
  await expect(button(page, 'Уведомления')).toBeVisible();
  const exit = button(page, 'Выйти из аккаунта');
  // A ratio of 1 asks for the whole button to be in the window, not just an edge of it.
  await expect(exit).toBeInViewport({ ratio: 1 });
  await exit.click();
  await button(page, 'Отмена').click();
  await expect(account(page, '630012004571')).toBeVisible();
  await exit.click();
  await button(page, 'Да').click();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
});

test.describe('on a tablet', () => {
  test.use({ viewport: { width: 1100, height: 800 } });

  test('the first account waits behind a form that is being filled in', async ({
    page,
    server,
  }) => {
    await openApp(page, 'newcomer');
    await expect(page.getByText('Здесь появятся баланс')).toBeVisible();
    // The form is opened in a narrow window and then finds itself beside the list in a wide one,
    // still open.
    await page.setViewportSize({ width: 390, height: 844 });
    await button(page, '+ Добавить лицевой счет').click();
    await page.setViewportSize({ width: 1100, height: 800 });
    const surname = page.getByRole('textbox', { name: 'Фамилия' });
    await surname.fill('Новосёлова');
    const { customers } = server.state;
    // The newcomer is the customer without places. He gets those of the first customer while his
    // form is open, as if the account had been added elsewhere; the refresh then brings it.
    customers.find(({ places }) => !places.length)?.places.push(...(customers[0]?.places ?? []));
    await button(page, 'Обновить').first().click();
    await expect(account(page, '630012004571')).toBeVisible();
    // The new account may not take the place of the form. Only going back makes room for it.
    await expect(surname).toHaveValue('Новосёлова');
    await page.goBack();
    await expect(page.getByRole('heading', { name: 'Счет №630012004571' })).toBeVisible();
  });

  test('the first account opens beside the list, another takes its place', async ({ page }) => {
    await openApp(page, 'household');
    await expect(page.getByRole('heading', { name: 'Счет №630012004571' })).toBeVisible();
    await account(page, '520700318840').click();
    await expect(page.getByRole('heading', { name: 'Счет №520700318840' })).toBeVisible();
    await expect(account(page, '630012004571')).toBeVisible();
    // Another account replaces the one shown instead of adding a step to the history, so Back
    // doesn't lead through each account looked at.
    expect(await page.evaluate(() => history.state?.step ?? 0)).toBe(0);

    // Of two pages beside each other, the keyboard goes on at the one that was used last.
    await button(page, 'Платежи').focus();
    await tab(page, 'Помощь').click();
    await tab(page, 'Главная').click();
    await expect(button(page, 'Платежи')).toBeFocused();

    // A refresh leaves open what the customer looks at.
    await button(page, 'Обновить').first().click();
    await expect(button(page, 'Обновить')).toHaveCount(2);
    await expect(page.getByRole('heading', { name: 'Счет №520700318840' })).toBeVisible();

    // Made narrow, the window shows one page at a time, with the list below the account.
    await page.setViewportSize({ width: 390, height: 844 });
    await expect(page.getByRole('heading', { name: 'Главная' })).toBeHidden();
    await page.goBack();
    await expect(page.getByRole('heading', { name: 'Главная' })).toBeVisible();
  });

  test('an account asks before it takes the place of an appeal, a sent one gives way', async ({
    page,
  }) => {
    await openApp(page, 'household');
    const report = page.getByRole('link', { name: 'Сообщить о несоответствии' });
    const text = page.getByRole('textbox', { name: 'Текст обращения' });
    await report.click();
    await text.fill('Воду не отключали');
    await account(page, '630012004571').click();
    await expect(alert(page)).toContainText('Все введенные данные будут утеряны');
    await button(page, 'Отмена').click();
    await expect(text).toHaveValue('Воду не отключали');

    // Three steps lie between the text and sending. The words only name them for the reader.
    for (const _step of ['details', 'applicant', 'files']) await next(page);
    await button(page, 'Отправить').click();
    await expect(page.getByRole('heading', { name: 'Обращение успешно' })).toBeVisible();
    // After sending there is nothing left to lose, so the new form opens without a question, and
    // empty.
    await report.click();
    await expect(text).toHaveValue('');
  });
});
