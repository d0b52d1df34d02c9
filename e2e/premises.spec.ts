/*
 * Checks how an organisation's premises are loaded in portions and what a single premise tells
 * about itself. The tests steer the server between clicks: a dropped method fails until clear() is
 * called, and a held one answers when the test lets it.
 */
import { accountIn, button, openAccount } from './steps';
import { expect, test } from './test';

const MANY = '63-000118';

test('premises come page by page; a failed one leaves what is there', async ({ page, server }) => {
  const [, second] = accountIn(server, MANY).premises;
  // The notice is put into the server's state before the account is opened, so the first load
  // already carries it.
  if (second) second.notice = { id: 7, service: true, text: 'Отключение! Завтра до 12:00' };
  await openAccount(page, MANY, 'organization');
  await page.getByRole('button', { name: 'Информация об объекте' }).click();

  // The end anchor keeps house 1 from matching 12, and the blank before the number keeps 2 from
  // matching 12.
  const premise = (house: number) => page.getByRole('button', { name: new RegExp(`д. ${house}$`) });
  await expect(page.getByText('Завтра до 12:00')).toHaveCount(1);
  server.drop('getPremises');
  await button(page, 'Загрузить еще').click();
  await button(page, 'Повторить').waitFor();
  await expect(premise(12)).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();
  // Whoever has no mouse goes on at what has come.
  await expect(button(page, 'Загрузить еще')).toBeEnabled();
  await button(page, 'Загрузить еще').press('Enter');
  // The focus must lie on an element that contains the button of house 25, so the keyboard goes on
  // from there and not from the top.
  await expect(page.locator(':focus', { has: premise(25) })).toBeInViewport({ ratio: 0.9 });
  await premise(36).scrollIntoViewIfNeeded();

  // By mouse the page stays where the customer has scrolled.
  const answer = server.hold('getPremises');
  await button(page, 'Загрузить еще').click();
  // The scrolling happens while the answer is held back; after the answer it would hide a jump of
  // the page.
  await premise(1).scrollIntoViewIfNeeded();
  answer();
  // The button is enabled again once the load is over. Without this wait the next check could pass
  // before anything had arrived.
  await expect(button(page, 'Загрузить еще')).toBeEnabled();
  await expect(premise(1)).toBeInViewport();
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
