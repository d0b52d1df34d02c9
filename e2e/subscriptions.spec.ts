/*
 * Drives the app in a browser through receipts, automatic payments, notices and saved cards,
 * checking both what the page shows and what the server received or holds. Most tests follow one
 * pattern: make the server refuse a named request, see that the page keeps its former state, lift
 * the refusal with `server.clear()`, then repeat the step with success. Each test has a server of
 * its own, so it may edit `server.state` freely. Order matters within a test: edits and refusals
 * come before the step that asks for them, and later steps build on what earlier ones left.
 */
import type { Page } from '@playwright/test';
import {
  accountIn,
  alert,
  bank,
  button,
  choose,
  openAccount,
  openMore,
  openProfile,
  openRoute,
} from './steps';
import { expect, test } from './test';

const PAPER = '630012004571';
const CONTRACT = '63-000117';

/**
 * Only the start of the name is fixed, because the card also carries its current state, which
 * tests read with `toContainText`. The title enters the pattern unescaped, so brackets or dots in
 * it would act as regular expression syntax.
 */
const card = (page: Page, title: string) =>
  page.getByRole('button', { name: new RegExp(`^${title}`) });

/** Opens the automatic payment of a household's account; resolves with its switch, which is off. */
async function openAutoPayment(page: Page) {
  await openAccount(page, PAPER);
  await card(page, 'Автоплатёж').click();
  // Works only while the payment is off: an account already connected has no button of this name,
  // and the click would time out.
  await page.getByRole('button', { name: 'Не подключен' }).click();
  // The switch is spelled with «е» and the card above with «ё», so neither text can stand in for
  // the other. What is returned is a locator, looked up anew at each use, so callers may keep it
  // while the page redraws.
  return page.getByRole('switch', { name: 'Автоплатеж' });
}

test('a receipt on paper becomes a letter, and a refusal leaves it as it is', async ({
  page,
  server,
}) => {
  await openAccount(page, PAPER);
  await card(page, 'Подписка на электронную квитанцию').click();
  const byEmail = page.getByRole('radio', { name: 'Email' });
  const onPaper = page.getByRole('radio', { name: 'Бумажная' });
  await expect(onPaper).toBeChecked();

  server.refuse('changeDeliveryMethodOfReceipt', { code: 'busy', message: 'Попробуйте позже' });
  await byEmail.click();
  await expect(alert(page)).toContainText('Попробуйте позже');
  await button(page, 'ОК').click();
  // The click alone must not move the choice: after a refusal the radio has to show what the
  // server still holds.
  await expect(onPaper).toBeChecked();

  server.clear();
  await byEmail.click();
  await expect(alert(page)).toContainText('Способ получения квитации изменен');
  // This label is in Latin letters, while the one closing the refusal above is in Cyrillic. They
  // look alike but do not match each other.
  await button(page, 'OK').click();
  await expect(page.getByText('Перейти на электронную квитанцию было легко?')).toBeVisible();
  await button(page, 'Закрыть').click();
  await expect(page.getByText('Перейти на электронную квитанцию было легко?')).toBeHidden();
  await expect(byEmail).toBeChecked();
  await expect(page.getByRole('button', { name: /^Адрес доставки.*@example.com/ })).toBeVisible();

  // Back on the account, the card must show the new state too, not only the screen where it was
  // changed.
  await page.goBack();
  await expect(card(page, 'Подписка на электронную квитанцию')).toContainText('Подключена');
});

test('a household lets its account be paid by itself, changes how, and ends it', async ({
  page,
  server,
}) => {
  const paysItself = await openAutoPayment(page);

  await paysItself.click();
  // The names of the bank's buttons come from `words` in server/bankPages.ts; a change there must
  // be repeated here. A refusal at the bank leaves the switch off and usable, which the second
  // click relies on.
  await bank(page).getByRole('button', { name: 'Отказать в привязке' }).click();
  await expect(paysItself).not.toBeChecked();

  await paysItself.click();
  await bank(page).getByRole('button', { name: 'Привязать карту' }).click();
  await expect(alert(page)).toContainText('Автоплатеж успешно подключен');
  await button(page, 'ok').click();
  await button(page, 'Закрыть').click();
  await expect(paysItself).toBeChecked();
  await expect(page.getByText('МИР **0000')).toBeVisible();

  await page.getByRole('button', { name: 'День ежемесячного автоплатежа' }).click();
  await page.getByRole('radio', { name: '15 число' }).click();
  // The chosen day becomes part of the button's own name, so finding the button by it proves that
  // the choice was taken over.
  await expect(page.getByRole('button', { name: /автоплатежа: 15 число/ })).toBeVisible();

  // Ending the payment is refused first: the switch must stay on, or the customer would believe
  // that nothing will be charged any more.
  server.refuse('disconnectAutoPayment', { code: 'busy', message: 'Попробуйте позже' });
  await paysItself.click();
  await expect(alert(page)).toContainText('Попробуйте позже');
  await button(page, 'ОК').click();
  await expect(paysItself).toBeChecked();

  server.clear();
  await paysItself.click();
  await expect(paysItself).not.toBeChecked();
  // Looks past the page into the server's data: the payment has to be gone there, not just drawn
  // as off.
  expect(accountIn(server, PAPER).autopayment).toBeUndefined();

  // Two steps back, since `openAutoPayment` went two screens deep from the account.
  await button(page, 'Назад').click();
  await button(page, 'Назад').click();
  await expect(card(page, 'Автоплатёж')).toContainText('Не подключен');
});

test('notices by SMS go to the main phone, and nowhere while the profile is missing', async ({
  page,
  server,
}) => {
  const account = accountIn(server, PAPER);
  // Putting the payment straight into the server's data gives a connected account without a visit
  // to the bank. It must happen before `openAccount`, so that the page loads the edited account.
  account.autopayment = { type: 'by_debt', card: '411111******1111' };
  account.subscription.notification_settings.auto_payment_phone = '';
  server.refuse('profile', { code: 'busy', message: 'Попробуйте позже' });
  await openAccount(page, PAPER);
  const bySms = page.getByRole('radio', { name: 'SMS' });
  await card(page, 'Автоплатёж').click();
  await bySms.click();
  await expect(alert(page)).toContainText('Не удалось узнать Ваш основной номер телефона');
  await button(page, 'ОК').click();
  // The anchor keeps «Не подключен» from matching, so this finds only an account whose payment is
  // on.
  await page.getByRole('button', { name: /^Подключен/ }).click();
  // The same choice is offered on a second screen, which must turn it down in the same way.
  await choose(page, 'Выберите, как хотите получать уведомления', 'SMS');
  await expect(alert(page)).toContainText('Не удалось узнать Ваш основной номер телефона');
  await button(page, 'ОК').click();
  // Neither attempt may reach the server: without a known number there is nothing right to save.
  expect(server.received('saveSubscription')).toEqual([]);
  await button(page, 'Назад').click();

  server.clear();
  await button(page, 'Назад').click();
  await card(page, 'Автоплатёж').click();
  await bySms.click();
  await expect(page.getByRole('button', { name: /^Номер телефона.*\+7/ })).toBeVisible();
});

test('notices go to the address of the subscription where the profile names none', async ({
  page,
  server,
}) => {
  const account = accountIn(server, PAPER);
  const auto_payment_email = 'own@example.com';
  account.autopayment = { type: 'by_debt', card: '411111******1111' };
  // Replaces the settings as a whole, so no phone is left in them. Starting from `sms` makes the
  // choice of Email below a real change.
  account.subscription.notification_settings = { auto_payment_type: 'sms', auto_payment_email };
  // Taking the address from all customers avoids having to know which of them is signed in; the
  // address of the subscription then has to be the one that is sent.
  for (const { mainContacts } of server.state.customers) delete mainContacts.email;
  await openAccount(page, PAPER);
  await card(page, 'Автоплатёж').click();
  const byEmail = page.getByRole('radio', { name: 'Email' });
  await byEmail.click();
  await expect(byEmail).toBeChecked();
  // Comparing with a list of one also proves that exactly one request was sent; fields not named
  // here are ignored.
  expect(server.received('saveSubscription')).toMatchObject([
    { auto_payment_notify: 'email', auto_payment_email },
  ]);
});

// The server sends the same message with both codes, so the text expected for `busy` can only come
// from the app, which chooses it by the code.
for (const [code, told] of [
  ['busy', 'Не удалось узнать, подключен ли автоплатеж'],
  ['payment_card_registered', 'Карта уже подключена'],
] as const) {
  test(`a card that was bound although the bank's page was left never reads as off: ${code}`, async ({
    page,
    server,
  }) => {
    const paysItself = await openAutoPayment(page);
    await paysItself.click();
    // The bank's page must be open before the loop below, or there might be no transaction yet to
    // complete.
    await bank(page).getByRole('button', { name: 'Привязать карту' }).waitFor();
    // Completes the binding behind the page's back. «Готово» then leaves without the bank having
    // reported success, so the app has to ask for the status, and that question is refused.
    for (const transaction of server.state.transactions) transaction.complete();
    server.refuse('getAutoPaymentStatus', { code, message: 'Карта уже подключена' });
    await button(page, 'Готово').click();

    await expect(alert(page)).toContainText(told);
    await button(page, 'ОК').click();
    await expect(paysItself).toBeChecked();
    // One question only: a failed answer is shown to the customer, not asked for again in silence.
    expect(server.received('getAutoPaymentStatus')).toHaveLength(1);
  });
}

test('an organisation pays a contract by a fixed sum, changes it and ends it', async ({
  page,
  server,
}) => {
  await openAccount(page, CONTRACT, 'organization');
  await card(page, 'Автоплатёж').click();
  const paysItself = page.getByRole('switch', { name: CONTRACT });
  const sum = page.getByRole('textbox', { name: 'Сумма' });
  // Unlike a household's, this switch does not lead straight to the bank: it stays off until the
  // settings are filled in and confirmed with «Подключить».
  await paysItself.click();
  await expect(paysItself).not.toBeChecked();
  await page.getByRole('radio', { name: 'Фиксированная сумма' }).click();
  await button(page, 'Подключить').click();
  await expect(alert(page)).toContainText('Сумма автоплатежа должна быть больше 0');
  await button(page, 'ОК').click();

  // The sum is typed in the Russian manner and shown likewise, but the server holds it as
  // `1000.50`, as the check after the refused change shows.
  await sum.fill('1 000,50');
  await button(page, 'Подключить').click();
  await bank(page).getByRole('button', { name: 'Привязать карту' }).click();
  await expect(page.getByText('Сумма автоплатежа: 1 000,50 ₽')).toBeVisible();
  await expect(paysItself).toBeChecked();

  await button(page, 'Изменить настройки автоплатежа').click();
  await sum.fill('700');
  server.refuse('updateAutoPaymentEntity', { code: 'busy', message: 'Попробуйте позже' });
  await button(page, 'Сохранить').click();
  await button(page, 'Да').click();
  await expect(alert(page)).toContainText('Попробуйте позже');
  await button(page, 'ОК').click();
  // The form already says 700, yet the refused change must leave the old sum in force. The form
  // keeps its value, so after `clear` it is enough to save again.
  expect(accountIn(server, CONTRACT).autopayment?.amount).toBe('1000.50');
  server.clear();
  await button(page, 'Сохранить').click();
  await button(page, 'Да').click();
  await expect(page.getByText('Сумма автоплатежа: 700,00 ₽')).toBeVisible();

  await button(page, 'Изменить настройки автоплатежа').click();
  await button(page, 'Сменить карту').click();
  await button(page, 'Да').click();
  await bank(page).getByRole('button', { name: 'Отказать в привязке' }).click();
  // Changing the card gives up the old one first: a refusal at the bank ends the payment instead
  // of falling back to the former card. The sum of 700 survives and is used on connecting again.
  await expect(alert(page)).toContainText('Договор больше не оплачивается автоматически');
  await expect(paysItself).not.toBeChecked();
  await button(page, 'Подключить снова').click();
  await bank(page).getByRole('button', { name: 'Привязать карту' }).click();
  await expect(page.getByText('Сумма автоплатежа: 700,00 ₽')).toBeVisible();
  await expect(paysItself).toBeChecked();

  server.refuse('disconnectAutoPayment', { code: 'busy', message: 'Попробуйте позже' });
  await paysItself.click();
  await button(page, 'Да').click();
  await button(page, 'ОК').click();
  await expect(paysItself).toBeChecked();

  server.clear();
  await paysItself.click();
  await button(page, 'Да').click();
  await expect(paysItself).not.toBeChecked();
  await button(page, 'Назад').click();
  await expect(card(page, 'Автоплатёж')).toContainText('Не подключен');
  // Focus returns to the card that was opened, so that keyboard users go on from where they were.
  await expect(card(page, 'Автоплатёж')).toBeFocused();
});

test('an organisation names the phone of its notices', async ({ page, server }) => {
  // Not every place has an organisation. Setting all that exist spares the test from knowing which
  // one the page will open.
  for (const { organization } of server.state.customers.flatMap(({ places }) => places)) {
    if (organization) organization.notices = 'sms_email';
  }
  await openMore(page, 'organization');
  await button(page, 'Мои подписки').click();
  await button(page, 'ООО «Пример»').click();
  await expect(page.getByText('Подключено: 1 из 3')).toBeVisible();

  await page.getByRole('button', { name: 'Телефон, для уведомлений: +7900*****06' }).click();
  await button(page, 'Добавить новый').click();
  await page.getByRole('textbox', { name: 'Телефон' }).fill('9000000077');
  await button(page, 'Добавить').click();
  await page.getByRole('textbox', { name: 'Код подтверждения' }).fill('123456');
  await button(page, 'Подтвердить').click();
  // Numbers are shown masked: of 9000000077 only the first digits and the final 77 can be read,
  // which is enough to tell it from the former one ending in 06.
  await expect(page.getByRole('button', { name: /уведомлений: \+7900\*+77/ })).toBeVisible();
  expect(server.received('updateEntitySubscription')).toMatchObject([
    { subscriptions_type: 'sms_email' },
  ]);

  await button(page, 'Обратная связь').click();
  await expect(page.getByRole('heading', { name: 'Новое обращение' })).toBeVisible();
});

test('the saved card is removed only when the server has done it', async ({ page, server }) => {
  await openProfile(page);
  await button(page, 'Сохраненные карты').click();
  await expect(page.getByText('411111******1111')).toBeVisible();
  server.drop('getAccountBalance');
  await button(page, 'Обновить').click();
  await expect(page.getByText('Не удалось обновить данные')).toBeVisible();
  server.clear();
  // Removal takes two clicks, the second confirming it, and runs twice: once refused and once held
  // back.
  const remove = async () => {
    await button(page, 'Удалить карту').click();
    await button(page, 'Да').click();
  };
  server.refuse('deleteCard', { code: 'busy', message: 'Попробуйте позже' });
  await remove();
  await button(page, 'ОК').click();
  await expect(page.getByText('411111******1111')).toBeVisible();

  server.clear();
  // Holds the answer until `answer()` is called, so that the loading state lasts long enough to be
  // seen. It must be set before `remove`, or the request would already be answered.
  const answer = server.hold('deleteCard');
  await remove();
  await expect(page.getByText('Загрузка...')).toBeVisible();
  answer();
  await expect(alert(page)).toContainText('Карта успешно удалена');
  await button(page, 'ОК').click();
  await expect(page.getByText('Здесь будут находиться Ваши сохраненные карты')).toBeVisible();
});

test('several accounts are subscribed to electronic receipts at once', async ({ page, server }) => {
  await openMore(page);
  await openRoute(page, 'Accounts', 'NewSubscriptionDetail');
  const subscribe = button(page, 'Подписаться');
  await expect(subscribe).toBeDisabled();
  for (const number of [PAPER, '630012009902']) {
    await page.getByRole('switch', { name: number }).click();
  }
  await subscribe.click();
  await expect(page.getByText('Оформлена подписка на электронную квитанцию')).toBeVisible();
  // One request goes out for each chosen account, so two switches make two.
  expect(server.received('changeDeliveryMethodOfReceipt')).toHaveLength(2);
  await button(page, 'Понятно').click();
  await expect(subscribe).toBeHidden();
});
