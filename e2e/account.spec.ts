import type { Page } from '@playwright/test';
import { accountIn, alert, button, dispatch, openAccount, tab } from './steps';
import { expect, test } from './test';

const DEBT = '630012004571';
const PAID = '630012009902';

const balanceCard = (page: Page) => page.getByRole('button', { name: /^Задолженность/ });

test('a household sees its debt first and pays, reads meters and receipts from there', async ({
  page,
}) => {
  await openAccount(page, DEBT);
  await expect(balanceCard(page)).toHaveText(/\d,\d\d\s₽Оплатить$/);
  for (const name of ['Узнать баланс и оплатить', 'Архив квитанций', /^Передать показания/]) {
    await page.getByRole('button', { name }).click();
    await expect(balanceCard(page)).toBeHidden();
    await page.goBack();
  }
  await balanceCard(page).click();
  await expect(page.getByRole('heading', { name: 'Оплата задолженности' })).toBeVisible();
});

test('an organisation sees its contract', async ({ page }) => {
  await openAccount(page, '63-000117', 'organization');
  await expect(balanceCard(page)).toHaveText('Задолженность по договору67 200,47 ₽Оплатить');
  await expect(page.getByText('Электронный документооборот')).toBeVisible();
  await expect(page.getByText('Скачать квитанцию')).toHaveCount(0);
  await button(page, 'Баланс').click();
  await expect(page.getByRole('heading', { name: 'Баланс' })).toBeVisible();
});

test('a balance that could not be loaded does not read as nothing owed', async ({
  page,
  server,
}) => {
  server.refuse('getAccountBalance', { code: 'closed', message: 'Расчётный центр закрыт' });
  await openAccount(page, PAID);
  const retry = page.getByRole('button', { name: 'Не удалось обновить баланс' });
  await retry.click();
  await expect(alert(page)).toContainText('Расчётный центр закрыт');
  await button(page, 'ОК').click();
  await expect(balanceCard(page)).toHaveText('Задолженность по лицевому счетуОплатить');

  server.clear();
  await retry.click();
  await expect(balanceCard(page)).toContainText('Отсутствует');
  await expect(retry).toHaveCount(0);
});

test('a refresh brings the new debt', async ({ page, server }) => {
  await openAccount(page, PAID);
  await expect(balanceCard(page)).toContainText('Отсутствует');
  for (const service of accountIn(server, PAID).services) service.paid = -12_345;
  await button(page, 'Обновить').click();
  await expect(balanceCard(page)).toContainText('123,45 ₽');
});

test('a bankrupt customer learns that the debt brings no penalties', async ({ page, server }) => {
  accountIn(server, DEBT).moratorium = true;
  await openAccount(page, DEBT);
  await button(page, 'Мораторный лицевой счет').click();
  await expect(alert(page)).toContainText('по этому лицевому счёту не начисляются');
});

test('the newest receipt opens, also when it is pressed before the balance is there', async ({
  page,
  server,
}) => {
  const answerBalance = server.hold('getAccountBalance');
  await openAccount(page, DEBT);
  const row = button(page, 'Скачать квитанцию');

  server.refuse('getReceipt', { code: 'closed', message: 'Архив закрыт' });
  await row.click();
  answerBalance();
  await expect(alert(page)).toContainText('Архив закрыт');
  await button(page, 'ОК').click();

  server.clear();
  const receipt = page.waitForEvent('popup');
  await row.click();
  await receipt;
});

test('a demonstration shows round without an account', async ({ page, server }) => {
  await openAccount(page, DEBT);
  await dispatch(page, { type: '[AUTH] set', payload: { isDemoModeActivated: true } });
  await expect(page.getByText('Соколова Мария Ивановна')).toBeVisible();
  await expect(page.getByText('Подписаться')).toBeVisible();
  await expect(page.getByRole('button', { name: 'Подписаться' })).toHaveCount(0);
  const before = server.requests.length;
  await button(page, 'Баланс').click();
  await expect(page.getByText('У вас нет ни одной услуги')).toBeVisible();
  await page.goBack();
  await button(page, 'Передача показаний').click();
  const readings = tab(page, 'Показания');
  await expect(readings).toHaveAttribute('aria-selected', 'true');
  for (const name of ['Оплата', 'Помощь', 'Ещё']) await tab(page, name).click();
  await expect(readings).toHaveAttribute('aria-selected', 'true');
  expect(server.requests.slice(before).map(({ operation }) => operation)).not.toContain(
    'getAccountBalance',
  );
});

test.describe('on a tablet', () => {
  test.use({ viewport: { width: 1100, height: 800 } });

  test('an account that has left the cabinet is no longer shown', async ({ page, server }) => {
    await openAccount(page, PAID);
    for (const { places } of server.state.customers) {
      for (const place of places) {
        place.accounts = place.accounts.filter(({ number }) => number !== PAID);
      }
    }
    await button(page, 'Обновить').first().click();
    await expect(page.getByText('Этого счёта больше нет в личном кабинете')).toBeVisible();
  });
});
