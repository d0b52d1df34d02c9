/*
 * Ends the server's sessions in the middle of a customer's action and checks what the application
 * says and does after the next sign-in. The usual path is to sign in, walk to the action, call
 * endSessions, trigger the request, sign in through the form again and then read the dialog and
 * the requests recorded by the server. Where endSessions stands among the steps is what makes each
 * case, so moving it changes what is tested. The last test does without it and relies on a reload.
 */
import type { Page, Route } from '@playwright/test';
import { demoLogins } from '../server/seed';
import {
  accountIn,
  alert,
  bank,
  button,
  endSessions,
  fillSignIn,
  openedFile,
  openMore,
  openPaymentForm,
  pickFile,
  setPin,
  signIn,
  tab,
} from './steps';
import { expect, test } from './test';

const { household, oneAccount, organization } = demoLogins.customers;

/**
 * The parameter type is borrowed from fillSignIn, so it follows that helper's signature. The last
 * click answers the question about saving the sign-in, so this fits only where that question
 * follows.
 */
async function signInAgain(page: Page, customer: Parameters<typeof fillSignIn>[1] = household) {
  await fillSignIn(page, customer);
  await button(page, 'Войти').click();
  await button(page, 'Не сохранять').click();
}

test('a payment that the lost session has stopped never begins by itself', async ({
  page,
  server,
}) => {
  await signIn(page, household);
  await openPaymentForm(page);
  endSessions(server);
  await button(page, 'Оплатить картой').click();
  await signInAgain(page);
  await expect(alert(page)).toContainText('Оплата не произведена');
  await button(page, 'Ок').click();
  // Closing the dialog must not resume the earlier click on "Оплатить картой": no frame opens, and
  // neither kind of payment request has reached the server. received is read once without
  // retrying, so it has to come after the dialog has been awaited.
  await expect(page.locator('iframe')).toHaveCount(0);
  expect(server.received('initPaymentByServices')).toEqual([]);
  expect(server.received('initPaymentByAmount')).toEqual([]);
});

test('whoever has paid when the session ends is told after the next sign-in', async ({
  page,
  server,
}) => {
  await signIn(page, household);
  await openPaymentForm(page);
  await button(page, 'Оплатить картой').click();
  // Waiting for the bank's own button proves that the payment began under a living session. If the
  // sessions ended earlier, this would become the previous test.
  await bank(page).getByRole('button', { name: 'Оплатить' }).waitFor();
  endSessions(server);
  await bank(page).getByRole('button', { name: 'Оплатить' }).click();
  await signInAgain(page);
  await expect(alert(page)).toContainText('Оплата прошла успешно');
});

for (const hasPin of [false, true]) {
  test(`a profile that the lost session has kept from being deleted is not taken for deleted${
    hasPin ? ', with a PIN' : ''
  }`, async ({ page, server }) => {
    await openMore(page);
    if (hasPin) {
      await button(page, 'Вход и авторизация').click();
      await setPin(page);
      // The PIN is set on a page of its own, so one step back returns to the menu, where the
      // profile button is.
      await page.goBack();
    }
    await page.getByRole('button', { name: 'Смотреть профиль' }).click();
    await expect(page.getByRole('heading', { name: 'Примерова Анна' })).toBeVisible();
    endSessions(server);
    await button(page, 'Удалить мой аккаунт').click();
    await button(page, 'Да').click();
    await expect(alert(page)).toContainText('Профиль не удалён');
    await button(page, 'OK').click();
    // A customer with a PIN gets back in by typing it, and the digits must be the ones that setPin
    // has chosen. Without a PIN the form is filled here directly, because signInAgain would also
    // wait for "Не сохранять", and this path expects the home tab right after "Войти".
    if (hasPin) await page.keyboard.type('1234');
    else {
      await fillSignIn(page, household);
      await button(page, 'Войти').click();
    }
    await expect(tab(page, 'Главная')).toBeVisible();
    // The deletion was confirmed with "Да" before the session was found to be lost. The new
    // sign-in must not send it again.
    expect(server.received('deleteCurrentAccount')).toEqual([]);
  });
}

test('the late answer to a deletion leaves the next customer signed in', async ({
  page,
  server,
}) => {
  // This call will find that the session has ended.
  const slow = new Promise<Route>((resolve) =>
    page.route('**/object/list*', resolve, { times: 1 }),
  );
  // The route above has to be in place before this sign-in: it catches the first list request and
  // leaves it hanging, while later ones pass because of times: 1. Choosing "Сохранить" puts the
  // login into storage, which gives the check of localStorage below something to wait for.
  await signIn(page, household, 'Сохранить');
  await tab(page, 'Ещё').click();
  await page.getByRole('button', { name: 'Смотреть профиль' }).click();
  // Holding must begin before the click. The function returned lets the answer go later.
  const answer = server.hold('deleteCurrentAccount');
  await button(page, 'Удалить мой аккаунт').click();
  await button(page, 'Да').click();
  // The deletion has to reach the server while its session still lives; only then may the sessions
  // end.
  await expect.poll(() => server.received('deleteCurrentAccount')).toHaveLength(1);
  endSessions(server);
  // Only now does the caught list request go on, so it meets the ended sessions and brings up the
  // sign-in form while the deletion is still unanswered.
  await (await slow).continue();
  await signInAgain(page, oneAccount);
  await expect(tab(page, 'Главная')).toBeVisible();

  // The answer to the first customer's deletion arrives when the second one is already signed in.
  // It may clear what was stored for the first, but must not sign out the second.
  answer();
  // The deleted sign-in is forgotten all the same.
  await expect
    .poll(() => page.evaluate(() => localStorage.getItem('root')))
    .not.toContain(household.login);
  await tab(page, 'Ещё').click();
  await page.getByRole('button', { name: 'Смотреть профиль' }).click();
  await expect(page.getByRole('heading', { name: 'Образцов Пётр' })).toBeVisible();
});

test('an organisation that has lost its card with the session is told so', async ({
  page,
  server,
}) => {
  // This is the server's own record and not a snapshot, so the later reads of contract.autopayment
  // see what the requests have changed.
  const contract = accountIn(server, '63-000117');
  await signIn(page, organization);
  await page.getByRole('button', { name: contract.number }).click();
  await page.getByRole('button', { name: /^Автоплатёж/ }).click();
  await page.getByRole('switch', { name: contract.number }).click();
  await button(page, 'Подключить').click();
  await bank(page).getByRole('button', { name: 'Привязать карту' }).click();
  await button(page, 'Изменить настройки автоплатежа').click();

  // Changing the card starts by disconnecting the autopayment. The order is: request received,
  // sessions ended, answer released. So the old card is already gone when the customer has to sign
  // in, and no new one has been bound.
  const unbound = server.hold('disconnectAutoPayment');
  await button(page, 'Сменить карту').click();
  await button(page, 'Да').click();
  await expect.poll(() => server.received('disconnectAutoPayment')).toHaveLength(1);
  endSessions(server);
  unbound();
  await signInAgain(page, organization);
  await expect(alert(page)).toContainText('запрос не был выполнен');
  await button(page, 'ОК').click();
  // Two dialogs come one after the other: the general one about the request, and after it is
  // closed the one that tells what has become of the autopayment.
  await expect(alert(page)).toContainText('Автоплатеж отключен');
  expect(contract.autopayment).toBeFalsy();

  await button(page, 'Подключить снова').click();
  await bank(page).getByRole('button', { name: 'Привязать карту' }).click();
  // The record changes some time after the click on the bank's page, so it is polled rather than
  // read once.
  await expect.poll(() => contract.autopayment).toBeTruthy();
});

test('a change of personal data that goes out after the sign-in is not called failed', async ({
  page,
  server,
}) => {
  await signIn(page, household);
  await tab(page, 'Ещё').click();
  await page.getByRole('button', { name: 'Смотреть профиль' }).click();
  await button(page, 'Общая информация').click();
  await button(page, 'Изменить').click();
  await page.getByRole('textbox', { name: 'ИНН' }).fill('000000000002');
  await button(page, 'Добавить файл').click();
  await pickFile(page, 'Выбрать файл');
  // An enabled button shows that the form is ready with its file, so the request that meets the
  // ended session is the one from "Сохранить".
  await expect(button(page, 'Сохранить')).toBeEnabled();
  endSessions(server);
  await button(page, 'Сохранить').click();
  await signInAgain(page);
  await expect(alert(page)).toContainText('Спасибо!');
  // Exactly one ticket: the change goes out after the sign-in, neither lost nor sent twice.
  expect(server.received('createTicket')).toHaveLength(1);
});

test('typed readings and receipts wait for whoever only has to sign in again', async ({
  page,
  context,
}) => {
  await signIn(page, household);
  await page.getByRole('button', { name: '630012004571' }).click();
  const receipt = button(page, 'Скачать квитанцию');
  // The click is passed as a function, so openedFile decides when it happens. Opening the receipt
  // also leaves the one stored file that is counted at the end.
  expect(await openedFile(page, () => receipt.click())).toContain('%PDF');
  await tab(page, 'Показания').click();
  const field = page.getByRole('group', { name: /Показания счетчика/ }).nth(1);
  await field.getByRole('textbox').fill('240');

  // A second tab without a session comes up at the start page. Its opening must not clear the
  // readings and files that belong to the first tab.
  const other = await context.newPage();
  await other.goto('/');
  await expect(button(other, 'Для физических лиц')).toBeVisible();
  await other.close();
  // No session is ended on the server here; the reload alone leads back to the sign-in form.
  await page.reload();
  await signInAgain(page);
  await tab(page, 'Показания').click();
  await expect(field.getByRole('textbox')).toHaveValue('240');
  const files = await page.evaluate(
    () =>
      new Promise((resolve) => {
        // This runs inside the browser. Opening without a version number takes the database as it
        // stands, and the promise hands the count back to the test.
        indexedDB.open('korvilan').onsuccess = ({ target }) => {
          const { result } = target as IDBOpenDBRequest;
          const count = result.transaction('files').objectStore('files').count();
          count.onsuccess = () => resolve(count.result);
        };
      }),
  );
  expect(files).toBe(1);
});
