import type { Page } from '@playwright/test';
import { dateIn, periodOf, periodTitle } from '../server/calendar';
import { alert, button, openAccount, openedFile } from './steps';
import { expect, test } from './test';

const pay = (page: Page) => page.getByRole('button', { name: /^К оплате \d/ });

test('the balance tells what is owed for which service, and leads to paying it', async ({
  page,
}) => {
  await openAccount(page, '630012004571');
  await button(page, 'Узнать баланс и оплатить').click();
  const total = await pay(page).textContent();

  await page.getByRole('button', { name: /Горячее водоснабжение/ }).click();
  const details = page.getByRole('dialog', { name: 'Горячее водоснабжение' });
  await expect(details).toContainText('Перерасчет за отсутствие');
  await page.keyboard.press('Escape');
  await expect(details).toBeHidden();

  await button(page, 'Анализ задолженности').click();
  const ring = page.getByRole('img', { name: /Электроэнергия: \d+ %/ });
  const water = page.getByRole('radio', { name: /Холодное водоснабжение/ });
  await water.focus();
  await page.keyboard.press('Enter');
  await expect(water).toBeChecked();
  // The largest slice lies to the right of the ring's top.
  await ring.click({ position: { x: 130, y: 60 } });
  await expect(page.getByRole('radio', { name: /Электроэнергия/ })).toBeChecked();

  await page.goBack();
  await pay(page).click();
  await expect(page.getByRole('button', { name: 'Сумма к оплате' })).toContainText(
    total?.replace('К оплате ', '') ?? '',
  );
});

test('a balance that fails to load is never an empty one', async ({ page, server }) => {
  server.drop('getAccountBalance');
  await openAccount(page, '630012004571');
  await button(page, 'Узнать баланс и оплатить').click();
  await expect(page.getByText('Не удалось загрузить баланс')).toBeVisible();
  await expect(button(page, 'Пополнить')).toHaveCount(0);

  server.clear();
  await button(page, 'Повторить').click();
  await expect(pay(page)).toBeVisible();

  server.drop('getAccountBalance');
  await button(page, 'Обновить').click();
  await expect(page.getByText('Показаны данные, загруженные ранее').first()).toBeVisible();
  await expect(pay(page)).toBeVisible();
});

test('an answer without a balance ends the waiting', async ({ page }) => {
  await page.route('**/account/balance?*', (route) =>
    route.fulfill({ json: { error: 0, content: {} } }),
  );
  await openAccount(page, '630012004571');
  await button(page, 'Узнать баланс и оплатить').click();
  await expect(page.getByText('У вас нет ни одной услуги')).toBeVisible();
});

test('receipts of chosen months open as PDF files, and a failure leaves them in reach', async ({
  page,
  server,
}) => {
  await openAccount(page, '630012004571');
  await button(page, 'Архив квитанций').click();
  const receipt = page.getByRole('button', { name: periodTitle(1) });
  expect(await openedFile(page, () => receipt.click())).toBe('application/pdf %PDF');

  await page.route('**/documents/**', (route) => route.fulfill({ status: 500 }));
  await receipt.click();
  await expect(alert(page)).toContainText('Не удалось скачать файл');
  await button(page, 'ОК').click();
  await expect(receipt).toBeEnabled();

  await button(page, 'Последние 12 месяцев').click();
  await page.getByRole('radio', { name: 'Выбрать период' }).click();
  const month = (ago: number) => button(page, periodTitle(ago).replace(',', ''));
  await month(4).click();
  await expect(button(page, 'Применить')).toBeDisabled();
  await month(2).click();
  await button(page, 'Применить').click();
  await expect(receipt).toBeHidden();
  await expect(page.getByRole('button', { name: /^[А-Я][а-я]+, \d{4}$/ })).toContainText(
    [2, 3, 4].map(periodTitle),
  );
  expect(server.requests.at(-1)?.params).toMatchObject({
    period_from: periodOf(4),
    period_to: periodOf(2),
  });
});

test('an organisation sees how its debt came about and opens the documents', async ({
  page,
  server,
}) => {
  await openAccount(page, '63-000117', 'organization');
  await button(page, 'Баланс').click();
  await expect(button(page, 'К оплате 67 200,47 ₽')).toBeVisible();

  await button(page, periodTitle(1)).click();
  await page.getByRole('button', { name: `Задолженность на ${dateIn(0, 1)}` }).click();
  await page.getByRole('button', { name: /Счет-фактура/ }).click();
  const invoice = button(page, 'Скачать счёт-фактуру');

  server.refuse('getReport', { code: 'no_document', message: 'Нет документа' });
  await invoice.click();
  await expect(alert(page)).toContainText('временно недоступна');
  await button(page, 'Ок').click();
  server.clear();
  expect(await openedFile(page, () => invoice.click())).toBe('application/pdf %PDF');
});
