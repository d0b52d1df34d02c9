import type { Page } from '@playwright/test';
import { demoLogins } from '../server/seed';
import { button, openProfile, openRoute, tab } from './steps';
import { expect, test } from './test';

const chooser = (page: Page, title: string) => page.getByRole('button', { name: `${title}: ` });

async function openContacts(page: Page) {
  await openProfile(page);
  await button(page, 'Данные для авторизации').click();
}

test('a new contact is confirmed with a code and becomes the main one', async ({
  page,
  server,
}) => {
  await openContacts(page);
  await chooser(page, 'Номер телефона').click();
  await button(page, 'Добавить новый').click();
  await button(page, 'Добавить').click();
  await expect(page.getByText('Вы не указали контакт')).toBeVisible();
  await page.getByRole('textbox', { name: 'Телефон' }).fill('89005550189');
  await page.keyboard.press('Enter');

  const code = page.getByRole('textbox', { name: 'Код подтверждения' });
  await code.fill('000000');
  await page.keyboard.press('Enter');
  await expect(page.getByText('Неверный код подтверждения')).toBeVisible();
  await code.fill(demoLogins.code);
  await page.keyboard.press('Enter');

  await expect(page.getByText('Контакт для авторизации успешно изменен')).toBeVisible();
  await button(page, 'ОК').click();
  await expect(chooser(page, 'Номер телефона')).toHaveText('+7900*****89');
  expect(server.received('verifyContact')[0]).toMatchObject({ contact: '+79005550189' });

  await page.goBack();
  await button(page, 'Данные для авторизации').click();
  await expect(chooser(page, 'Номер телефона')).toHaveText('+7900*****89');
});

test('when the change is refused the former contact stays the main one', async ({
  page,
  server,
}) => {
  await openContacts(page);
  const email = chooser(page, 'Email');
  const former = await email.innerText();
  server.refuse('setMainContact', { code: 'busy', message: 'Контакт занят' });
  await email.click();
  await page.getByRole('radio').first().click();
  await expect(page.getByText('Контакт занят')).toBeVisible();
  await button(page, 'ОК').click();
  await expect(email).toHaveText(former);
});

test('contacts that could not be loaded are not taken for none', async ({ page, server }) => {
  const failure = page.getByText('Не удалось загрузить контакты');
  server.drop('loadContacts');
  await openContacts(page);
  await expect(failure).toBeVisible();
  await expect(chooser(page, 'Email')).toHaveCount(0);
  server.clear();
  await button(page, 'Повторить').click();
  await expect(chooser(page, 'Email')).toBeVisible();

  server.drop('loadContacts');
  await page.reload();
  await tab(page, 'Главная').waitFor();
  await openRoute(page, 'Accounts', 'NewSubscriptionDetail');
  await chooser(page, 'Email').click();
  await expect(failure).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();
  await expect(page.getByRole('radio').first()).toBeVisible();
});
