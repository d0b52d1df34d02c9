/*
 * Plays payments through the browser, from the sum on the payment form to the bank's page and
 * back, and compares what the page shows with the calls the test server received. The helpers at
 * the top bring the form to a loaded, non-zero sum; the tests then end the payment by success,
 * refusal, stepping back or a lost connection. Several reach into the server's transactions, which
 * hold the new payment only once the bank's page is up, so they wait for its button first. The
 * counts of received calls are what prove that nobody is charged twice.
 */
import type { Page } from '@playwright/test';
import { today } from '../server/calendar';
import { demoLogins } from '../server/seed';
import {
  alert,
  bank,
  button,
  openAccount,
  openApp,
  openPaymentForm,
  openProfile,
  signIn,
  tab,
} from './steps';
import { expect, test } from './test';

/**
 * A string name matches as a substring, so this finds the button whatever sum follows the label.
 */
const amount = (page: Page) => page.getByRole('button', { name: 'Сумма к оплате' });

async function openPayment(page: Page, isSignedIn = false) {
  if (!isSignedIn) await openApp(page, 'oneAccount');
  await openPaymentForm(page);
  // Passes only once a sum other than zero is shown: "0,00" has no digit from 1 to 9. Paying
  // earlier would test a form that is still loading or has nothing to pay.
  await expect(amount(page)).toHaveText(/[1-9]/);
}

async function type(page: Page, sum: string) {
  // No name is given, so exactly one text box may be on the page, or the locator fails as
  // ambiguous.
  await page.getByRole('textbox').fill(sum);
  await button(page, 'Готово').click();
}

test('a household pays by card, and the debt is gone', async ({ page, server }) => {
  await openApp(page, 'oneAccount');
  await page.getByRole('button', { name: /6300/ }).first().click();
  await button(page, 'Платежи').click();
  const payments = page.getByRole('button', { name: /^\d\d\.\d\d\.\d{4}/ });
  await expect(payments.first()).toBeVisible();
  // With no payment of today beforehand, the one found at the end must be the one made here.
  await expect(payments.filter({ hasText: today() })).toHaveCount(0);

  await openPayment(page, true);
  // The second click must not start a second payment; the count of one at the end checks this.
  await button(page, 'Оплатить картой').dblclick();
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();

  await expect(alert(page)).toContainText('Оплата прошла успешно');
  await button(page, 'Ок').click();
  await expect(amount(page)).toHaveText('Сумма к оплате0,00 ₽');
  await expect(button(page, 'Оплатить картой')).toBeDisabled();
  await expect(page.getByText('Оплачено')).toBeVisible();
  await button(page, 'Закрыть').click();
  await tab(page, 'Главная').click();
  await expect(payments.filter({ hasText: today() })).toBeVisible();
  expect(server.received('initPaymentByAmount')).toHaveLength(1);
  expect(server.received('getPaymentStatus')).toHaveLength(1);
});

test('a payment still on its way leads to no history yet', async ({ page, server }) => {
  await openPayment(page);
  await button(page, 'Оплатить картой').click();
  // The transaction is there to be altered only after the form has asked for the payment, which
  // the bank's button shows.
  await bank(page).getByRole('button', { name: 'Оплатить' }).waitFor();
  const [transaction] = server.state.transactions;
  if (transaction) {
    // Replaced before the press below, so the bank's step leaves the payment registered but not
    // finished.
    transaction.complete = () => {
      transaction.status = 'register_start';
    };
  }
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();
  await expect(alert(page)).toContainText('Оплата прошла успешно');
  // A list of texts must match in number too: "Ок" has to be the sole button, with none leading to
  // the history.
  await expect(alert(page).getByRole('button')).toHaveText(['Ок']);
});

test('a new address for the receipt is offered for the profile', async ({ page }) => {
  await openProfile(page, 'oneAccount');
  await button(page, 'Данные для авторизации').click();
  // The application is already open and signed in, so opening it again is skipped.
  await openPayment(page, true);
  await button(page, 'Оплатить картой').click();
  await bank(page).getByRole('textbox', { name: 'Email для чека' }).fill('novyi@example.com');
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();
  await button(page, 'Ок').click();
  await expect(alert(page)).toContainText('Вы использовали новый email (novyi@example.com)');
  await button(page, 'Добавить').click();
  await expect(page.getByRole('dialog').getByRole('textbox')).toHaveValue('novyi@example.com');
});

test('a refused payment leaves the chosen sum for another try', async ({ page }) => {
  await openPayment(page);
  await amount(page).click();
  // One decimal is enough: "500,5" has to reach the bank as 500,50 ₽ and still be there after the
  // refusal.
  await type(page, '500,5');
  await button(page, 'Оплатить картой').click();
  await expect(bank(page).getByText('500,50 ₽')).toBeVisible();
  await bank(page).getByRole('button', { name: 'Отклонить платеж' }).click();

  await expect(alert(page)).toContainText('Оплата не произведена');
  await button(page, 'Ок').click();
  await expect(amount(page)).toContainText('500,50 ₽');
  await expect(button(page, 'Оплатить картой')).toBeFocused();
});

test('a payment that may have gone through is asked about, and never paid by old figures', async ({
  page,
  server,
}) => {
  await openPayment(page);
  const pay = button(page, 'Оплатить картой');
  // Used for both ways out, stepping back and declining, since they end in the same message.
  const leave = async () => {
    await expect(alert(page)).toContainText('Оплата не произведена');
    await button(page, 'Ок').click();
  };
  await pay.click();
  await bank(page).getByRole('button', { name: 'Оплатить' }).waitFor();
  // The list of accounts, loaded beside the balance, may be ahead of it.
  await page.route('**/object/list', async (route) => {
    const json = await (await route.fetch()).json();
    json.content.objects[0].accounts[0].balance = 1;
    await route.fulfill({ json });
  });
  await page.evaluate(() => {
    // Worked out once, before the clock is replaced: calling Date.now inside the replacement would
    // call itself forever. From here on the page's clock stands still, two hours ahead.
    const later = Date.now() + 2 * 3600_000;
    Date.now = () => later;
  });
  // The bank was left without an answer, so the status is asked for once, and the payment stays
  // open on the server.
  await page.goBack();
  await leave();
  expect(server.received('getPaymentStatus')).toHaveLength(1);

  await pay.click();
  await expect(alert(page)).toContainText('Оплатить ещё раз?');
  // The cautious answer holds the focus, so a hasty Enter doesn't pay again.
  await expect(button(page, 'Подождать')).toBeFocused();
  await button(page, 'Оплатить ещё раз').click();
  await bank(page).getByRole('button', { name: 'Отклонить платеж' }).click();
  await leave();

  // Only the second one was declined.
  await pay.click();
  await button(page, 'Подождать').click();

  // Without a fresh balance no payment may start, not even after a question. The drop is lifted
  // again before the next try.
  server.drop('getAccountBalance');
  await pay.click();
  await expect(alert(page)).toContainText('Оплата не начата');
  await button(page, 'ОК').click();
  server.clear();

  // The first payment, left open until now, goes through late. The next press must notice the new
  // balance instead of charging the old sum.
  server.state.transactions[0]?.complete();
  await pay.click();
  await expect(alert(page)).toContainText('Баланс изменился');
  await button(page, 'ОК').click();
  await expect(amount(page)).toHaveText('Сумма к оплате0,00 ₽');
  // Two in all: the first payment and the confirmed repeat. Waiting, the dropped balance and the
  // changed balance each started none.
  expect(server.received('initPaymentByAmount')).toHaveLength(2);
});

test('the bank\'s page reports from wherever it has moved, and takes no step of "back"', async ({
  page,
}) => {
  // As in WebKit's private windows, which have this interface but don't keep it up to date.
  await page.addInitScript(() => {
    const value = { entries: () => [], currentEntry: null };
    Object.defineProperty(window, 'navigation', { value });
  });
  await openAccount(page, '630012000815', 'oneAccount');
  await openPayment(page, true);
  await button(page, 'Оплатить картой').click();
  await expect(button(page, 'Открыть в новой вкладке')).toBeVisible();
  const refuse = bank(page).getByRole('button', { name: 'Отклонить платеж' });
  // This runs in the document that holds the button, so it is the bank's frame that moves to
  // another origin, not the application. The locator is looked up anew on each use and still works
  // after the move.
  await refuse.evaluate(() => {
    window.location.hostname = '127.0.0.1';
  });
  // The bank's frame is taken to be the last one attached. It is polled because the move takes a
  // moment.
  const address = () => page.frames().at(-1)?.url();
  await expect.poll(address).toContain('127.0.0.1');
  // Turned, the phone shows the account beside the list: a step less leads back for a while.
  const profile = page.getByText('Мой профиль');
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(profile).toBeAttached();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(profile).not.toBeAttached();
  // Had the layout change taken a step back in the shared history, the frame could have returned
  // to its earlier host.
  expect(address()).toContain('127.0.0.1');
  await refuse.click();
  await expect(alert(page)).toContainText('Оплата не произведена');
  await button(page, 'Ок').click();
  await page.goBack();
  await expect(tab(page, 'Главная')).toHaveAttribute('aria-selected', 'true');
});

test('a connection lost after the payment never leads to paying twice', async ({
  page,
  server,
}) => {
  await openPayment(page);
  await button(page, 'Оплатить картой').click();
  // Dropped only now, as the form needed the balance to open. Both the outcome and the new sum are
  // then out of reach.
  server.drop('getPaymentStatus');
  server.drop('getAccountBalance');
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();

  await expect(alert(page)).toContainText('Результат оплаты пока неизвестен');
  await button(page, 'Ок').click();
  await expect(page.getByText('Не удалось загрузить данные для оплаты.')).toBeVisible();
  await expect(button(page, 'Оплатить картой')).toBeHidden();

  server.clear();
  await button(page, 'Повторить').click();
  // The payment had gone through all along; the retry brings the zero that was hidden by the lost
  // connection.
  await expect(amount(page)).toHaveText('Сумма к оплате0,00 ₽');
});

test('a payment that the balance does not show yet is not simply made again, in no tab', async ({
  page,
  context,
  server,
}) => {
  await openPayment(page);
  // A page of the same context shares its storage. This one loads its sum before the payment and
  // is never reloaded, so it keeps the old figure.
  const other = await context.newPage();
  await other.goto('/');
  await tab(other, 'Оплата').click();
  await expect(amount(other)).toHaveText(/[1-9]/);
  await button(page, 'Оплатить картой').click();
  await bank(page).getByRole('button', { name: 'Оплатить' }).waitFor();
  // The bank still reports success, but the transaction changes nothing, so the balance goes on
  // showing the debt.
  for (const transaction of server.state.transactions) transaction.complete = () => {};
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();
  await expect(alert(page)).toContainText('Оплата прошла успешно');

  await page.reload();
  await tab(page, 'Оплата').click();
  // The reloaded tab shows that the memory of the payment outlives the page, the other one that it
  // reaches tabs already open. Waiting must leave the button usable in both.
  for (const each of [page, other]) {
    await button(each, 'Оплатить картой').click();
    await expect(alert(each)).toContainText('Оплатить ещё раз?');
    await button(each, 'Подождать').click();
    await expect(button(each, 'Оплатить картой')).toBeEnabled();
  }
  expect(server.received('initPaymentByAmount')).toHaveLength(1);
});

test('fast payment hands over to the banks, and back in the app the debt is gone', async ({
  page,
}) => {
  await openPayment(page);
  await button(page, 'Оплатить через СБП').click();
  await expect(bank(page).getByText('Оплата через СБП')).toBeVisible();
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();
  await expect(bank(page).getByText('Можно вернуться в приложение')).toBeVisible();

  // The bank's page says nothing to the application here; stepping back alone has to bring the new
  // balance.
  await page.goBack();
  await expect(amount(page)).toHaveText('Сумма к оплате0,00 ₽');
});

test('a fast payment that is given up leaves the chosen sum', async ({ page }) => {
  await openPayment(page);
  await amount(page).click();
  await type(page, '500,5');
  await button(page, 'Оплатить через СБП').click();
  await expect(bank(page).getByText('500,50 ₽')).toBeVisible();
  await page.goBack();
  await expect(amount(page)).toContainText('500,50 ₽');
  await expect(button(page, 'Оплатить через СБП')).toBeEnabled();
});

test('a contract without months is paid by its own figures', async ({ page }) => {
  // Answers without any months, so the sum has to come from the contract itself. Set before
  // signing in, so that the first request for the balance is caught.
  await page.route('**/entity/organizations/balance?*', (route) =>
    route.fulfill({ json: { error: 0, content: { periods: null, needToShowModal: null } } }),
  );
  await openAccount(page, '63-000117', 'organization');
  await expect(page.getByRole('button', { name: /^Задолженность по договору/ })).toContainText(
    '67 200,47 ₽',
  );
  await button(page, 'Баланс').click();
  await button(page, 'К оплате 67 200,47 ₽').click();
  await expect(page.getByText('Сумма к оплате67 200,47 ₽').last()).toBeVisible();
  await expect(button(page, 'Оплатить картой')).toBeEnabled();
});

test('an organisation spreads its own sum over documents', async ({ page, server }) => {
  await signIn(page, demoLogins.customers.organization);
  await tab(page, 'Оплата').click();
  // Turning off payment in full is what lets a sum of one's own be entered.
  await page.getByRole('switch', { name: 'Оплатить полностью' }).click();
  await page.getByRole('button', { name: 'Введите сумму' }).click();
  await type(page, '40000');

  await page.getByRole('button', { name: 'Распределить назначение платежа' }).click();
  for (const document of ['Счет-фактура', 'Счет на оплату']) {
    await button(page, 'Добавить пункт').click();
    await page.getByRole('button', { name: document }).click();
  }
  // No amounts are typed for the documents. The first takes 31 200,47 and the second the remaining
  // 8 799,53, which together make the 40 000,00 entered.
  await expect(page.getByText('40 000,00 ₽ из 40 000,00 ₽')).toBeVisible();

  await button(page, 'Оплатить картой').click();
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();
  await expect(alert(page)).toContainText('Оплата прошла успешно');
  await button(page, 'Платежи').click();
  await page.getByRole('button', { name: /40 000,00/ }).click();
  await expect(page.getByRole('dialog')).toContainText('Банковская карта');
  // The dialog with the payment's details has to close before the tab behind it can be clicked.
  await page.keyboard.press('Escape');
  await tab(page, 'Оплата').click();

  // The outer list must match in length as well, so this also proves that there was a single
  // request so far.
  expect(server.received('initEntityPayment')).toMatchObject([
    { amount: 40_000, fin_docs: [{ amount: 31_200.47 }, { amount: 8799.53 }] },
  ]);
  // 67 200,47 were owed.
  await expect(page.getByRole('button', { name: /^Договор №63-000117/ })).toContainText(
    '27 200,47 ₽',
  );

  // Nothing is entered this time: the form offers the remaining debt, and that is what gets paid.
  await button(page, 'Оплатить картой').click();
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();
  await button(page, 'Платежи').click();
  await expect(page.getByRole('button', { name: /27 200,47/ })).toBeVisible();
});
