import { accountIn, button, openAccount } from './steps';
import { expect, test } from './test';

const MANY = '63-000118';

test('premises come while the customer scrolls; a failed page leaves what is there', async ({
  page,
  server,
}) => {
  const [, second] = accountIn(server, MANY).premises;
  if (second) second.notice = { id: 7, service: true, text: 'Отключение! Завтра до 12:00' };
  await openAccount(page, MANY, 'organization');
  await page.getByRole('button', { name: 'Информация об объекте' }).click();

  const premise = (house: number) => page.getByRole('button', { name: new RegExp(`д. ${house}$`) });
  await expect(page.getByText('Завтра до 12:00')).toHaveCount(1);
  server.drop('getPremises');
  const retry = button(page, 'Повторить');
  await page.mouse.move(200, 500);
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(retry).toBeVisible({ timeout: 100 });
  }).toPass();
  server.clear();
  await retry.click();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(premise(100)).toBeVisible({ timeout: 50 });
  }).toPass({ intervals: [50] });
});

test('a premise tells about itself and its meters', async ({ page, server }) => {
  await openAccount(page, '63-000117', 'organization');
  await page.getByRole('button', { name: 'Информация об объекте' }).click();
  await page.getByRole('button', { name: /д. 2$/ }).click();
  await button(page, 'Общая информация').click();
  await expect(page.getByText('Нежилое здание')).toBeVisible();
  await page.goBack();

  server.drop('getEntityMetersWithLastData');
  await button(page, 'Приборы учёта объекта').click();
  await expect(page.getByText('Не удалось загрузить приборы учета')).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();
  await expect(page.getByText('СЭ-102 П')).toBeVisible();
  await expect(page.getByText('Щитовая')).toBeVisible();
});
