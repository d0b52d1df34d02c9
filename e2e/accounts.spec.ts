import type { Page } from '@playwright/test';
import { demoLogins } from '../server/seed';
import { button, openApp, openMore, tab } from './steps';
import { expect, test } from './test';

const account = (page: Page, number: string) => page.getByRole('button', { name: number });

test('a household adds an account, rates it, and takes the account out again', async ({ page }) => {
  await openApp(page, 'newcomer');
  await tab(page, 'Оплата').click();
  await button(page, '+ Добавить лицевой счет').click();

  const add = button(page, 'Добавить');
  await add.click();
  for (const text of ['Вы не указали № лицевого счета', 'Вы не выбрали регион']) {
    await expect(page.getByText(text)).toBeVisible();
  }
  await page.getByRole('textbox', { name: 'Номер лицевого счета' }).fill('12');
  await page.getByRole('textbox', { name: 'Фамилия' }).fill('Новосёлова');
  await page.getByRole('button', { name: 'Выберите регион' }).click();
  await page.getByRole('radio', { name: 'Самарский' }).click();
  await add.click();
  await expect(page.getByText('Лицевой счет не найден')).toBeVisible();

  await page.getByRole('textbox', { name: 'Номер лицевого счета' }).fill('630012000777');
  // A page that was opened on an upright phone is left on one that lies on its side.
  await page.setViewportSize({ width: 844, height: 390 });
  await add.click();
  await expect(page.getByText('Лицевой счет успешно добавлен')).toBeVisible();
  await button(page, 'Ок').click();
  await expect(page.getByText(/Легко ли Вы добавили лицевой счёт/)).toBeVisible();
  await button(page, 'Закрыть').click();
  await expect(page.getByRole('heading', { name: 'Счет №630012000777' })).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });
  await expect(account(page, '630012000777')).toBeVisible();

  await button(page, 'Удалить лицевой счет').click();
  await button(page, 'Удалить лицевой счет №630012000777').click();
  await button(page, 'Ок').click();
  await expect(page.getByText('Отсутствуют счета для удаления')).toBeVisible();
  await page.goBack();
  await expect(page.getByText('В личном кабинете пока нет лицевых счетов')).toBeVisible();
});

test('the account of the sign-up stays, and a refused removal says why', async ({
  page,
  server,
}) => {
  // Some accounts have none.
  await page.route('**/object/list', async (route) => {
    const json = await (await route.fetch()).json();
    for (const object of json.content.objects) object.address = null;
    await route.fulfill({ json });
  });
  await openApp(page, 'household');
  await button(page, 'Удалить лицевой счет').click();
  await expect(page.getByText('Лицевой счет №630012004571')).toBeVisible();
  await expect(button(page, 'Удалить лицевой счет №630012004571')).toHaveCount(0);

  server.refuse('deleteAccount', { code: 'busy', message: 'Счёт сейчас сверяется' });
  const remove = button(page, 'Удалить лицевой счет №630012009902');
  await remove.click();
  await button(page, 'Отменить').click();
  await remove.click();
  await button(page, 'Ок').click();
  await expect(page.getByText('Счёт сейчас сверяется')).toBeVisible();
  await button(page, 'ОК').click();
  await expect(remove).toBeVisible();
  expect(server.received('deleteAccount')).toHaveLength(1);
});

test('an organisation is identified by its data and the code that it is sent', async ({ page }) => {
  await openApp(page, 'organization');
  await button(page, 'Добавить организацию').click();
  const send = button(page, 'Отправить');
  await page.getByRole('textbox', { name: 'ИНН' }).fill('12345678x');
  await send.click();
  for (const text of [
    'Можно использовать только цифры',
    'Минимум 10 символов',
    'Вы не указали КПП',
  ]) {
    await expect(page.getByText(text)).toBeVisible();
  }

  await page.getByRole('button', { name: 'Вид предпринимательства' }).click();
  await page.getByRole('radio', { name: 'Индивидуальный предприниматель' }).click();
  await expect(page.getByRole('textbox', { name: 'КПП' })).toHaveCount(0);
  await page.getByRole('textbox', { name: 'ИНН' }).fill('000000000123');
  await page.getByRole('textbox', { name: '№ договора' }).fill('63-004321');
  await page.getByRole('button', { name: 'Выберите регион организации' }).click();
  await page.getByRole('radio', { name: 'Самарский' }).click();
  await send.click();

  await page.getByRole('textbox', { name: 'Код идентификации' }).fill('000000');
  await expect(page.getByRole('radio')).toHaveCount(0);
  await send.click();
  await expect(page.getByRole('textbox', { name: 'Код идентификации' })).toBeVisible();
  await page.getByRole('textbox', { name: 'Код идентификации' }).fill(demoLogins.code);
  await send.click();
  await expect(account(page, '63-004321')).toBeVisible();
});

test('hidden contracts leave the home screen; a refusal puts the switch back', async ({
  page,
  server,
}) => {
  await openMore(page, 'organization');
  await button(page, 'Скрыть договоры').click();
  const contract = page.getByRole('switch', { name: '63-000117' });
  await contract.click();
  await expect(contract).not.toBeChecked();
  await expect(contract).toBeEnabled();
  server.refuse('accountVisibility', { code: 'busy', message: 'Договор сверяется' });
  const refused = page.getByRole('switch', { name: '63-000118' });
  await refused.click();
  await expect(page.getByText('Договор сверяется')).toBeVisible();
  await button(page, 'ОК').click();
  await expect(refused).toBeChecked();

  await button(page, 'Удалить организацию').last().click();
  await expect(page.getByRole('switch')).toHaveCount(3);
  await tab(page, 'Главная').click();
  await expect(page.getByRole('button', { name: /^Договор/ })).toHaveText([
    /63-000118/,
    /63-000119/,
  ]);
});

test('notifications are new once', async ({ page, server }) => {
  await openApp(page, 'household');
  const bell = button(page, 'Уведомления');
  await bell.click();
  await expect(page.getByText('Новые уведомления')).toBeVisible();
  await expect(page.getByText('Пора передать показания')).toBeVisible();
  await page.goBack();
  await bell.click();
  await expect(page.getByText('Просмотренные')).toBeVisible();
  await expect(page.getByText('Пора передать показания')).toBeVisible();
  await expect(page.getByText('Новые уведомления')).toHaveCount(0);
  expect(server.received('markNotificationsViewed')).toHaveLength(1);
});
