/*
 * Walks a customer through the green energy plant, a promotion, the stories and the partners'
 * offers, checking each screen by the roles and texts it shows. Each test opens the app as a demo
 * customer and reaches its screen by clicking or through openRoute, which takes a route name with
 * parameters. The server fixture makes a method fail or tells how often it was asked. Outside
 * pages are answered inside the browser context, so the links can be followed without a network.
 */
import { button, openApp, openRoute } from './steps';
import { expect, test } from './test';

test('green energy: the plant, its medals and the air they saved', async ({ page, server }) => {
  await openApp(page, 'household');
  await button(page, 'Зеленая энергия').click();
  await expect(page.getByRole('img', { name: 'стадия роста 7 из 12' })).toBeVisible();
  await expect(page.getByRole('row')).toHaveCount(8);
  await page.getByRole('button', { name: 'Бронзовая медаль x6' }).click();
  await expect(page.getByText('Вы награждены бронзовой медалью!')).toBeVisible();
  // Playwright refuses to click when a name matches several elements, so last() picks one of the
  // closing buttons.
  await button(page, 'Закрыть').last().click();
  await page.getByRole('button', { name: 'Золотая медаль' }).click();
  await expect(page.getByText('Это золотая медаль')).toBeVisible();
  await button(page, 'Закрыть').last().click();
  await page.getByRole('button', { name: 'Эковклад' }).click();
  await expect(page.getByText('выброс 294 кг СО2 в атмосферу', { exact: false })).toContainText(
    'за 14 лет.',
  );

  // What is known stays when it can't be asked for again.
  await button(page, 'Закрыть').last().click();
  await expect(page.getByText('Ваш экологический вклад')).toHaveCount(0);
  await page.goBack();
  // The list was loaded by the first visit, so from here the plant can only come from what the app
  // has kept.
  server.drop('getGreenEnergyList');
  await button(page, 'Зеленая энергия').click();
  await expect(page.getByRole('img', { name: 'стадия роста 7 из 12' })).toBeVisible();
});

test('a promotion opens on its own page, and goes when it has ended', async ({ page, server }) => {
  await openApp(page, 'household');
  await page.getByRole('link', { name: 'Электронная квитанция' }).click();
  await expect(page.getByRole('heading', { name: 'Как подключить' })).toBeVisible();
  await expect(page.getByRole('link', { name: 'info@example.com' })).toBeVisible();
  // The route is set on the context because one set on the page would not catch the first request
  // of a popup.
  await page.context().route('https://example.com/*', (route) => route.fulfill({ body: '' }));
  // The wait starts before the click and is awaited after it; started later, it could miss the
  // popup.
  const site = page.waitForEvent('popup');
  await button(page, 'Подробнее').click();
  await (await site).waitForURL('https://example.com/receipt');

  // A push message knows the promotion by a text.
  await page.goBack();
  await openRoute(page, 'Accounts', 'PromoDetail', { promo: { id: '1', title: 'Акция' } });
  await expect(page.getByRole('heading', { name: 'Как подключить' })).toBeVisible();
  await page.goBack();
  // Id 77 leads to no promotion page: the list is asked for a second time, and then the customer
  // stands on the main page.
  await openRoute(page, 'Accounts', 'PromoDetail', { promo: { id: '77', title: 'Акция' } });
  await expect.poll(() => server.received('getPromotionsList').length).toBe(2);
  await expect(page.getByRole('heading', { name: 'Главная' })).toBeVisible();
});

test('stories go on by themselves, wait while they are held, and end by closing', async ({
  page,
}) => {
  await openApp(page, 'oneAccount');
  await expect(page.getByRole('button', { name: /^Счет/ })).toBeVisible();
  await openRoute(page, null, 'StoriesScreen', { storyBlocks: ['2.7.1', '2.7.6'] });
  const story = (name: string) => page.getByRole('heading', { name });
  const next = button(page, 'Следующая история').first();
  await expect(story('Истории')).toBeVisible();
  await next.hover();
  await page.mouse.down();
  // The button is held for 5.5 seconds and the first story must still be there. After the release
  // the same span has to be enough for the second story to come without a click.
  await page.waitForTimeout(5500);
  await page.mouse.up();
  await expect(story('Истории')).toBeVisible();
  await expect(story('Код из СМС')).toBeVisible({ timeout: 5500 });

  for (let card = 0; card < 4; card++) await next.click();
  // Ratio 1 asks for the whole heading inside the viewport, so a story that is still sliding in
  // does not count.
  await expect(story('Звонок')).toBeInViewport({ ratio: 1 });
  const last = button(page, 'Следующая история').last();
  // Four more steps lead past the end of the last block, which closes the stories and shows the
  // main page.
  for (let card = 0; card < 4; card++) await last.click();
  await expect(story('Главная')).toBeVisible();
});

test('partners’ offers stand on a page of their own', async ({ page }) => {
  await openApp(page, 'oneAccount');
  await expect(page.getByRole('button', { name: /^Счет/ })).toBeVisible();
  await openRoute(page, 'Accounts', 'PartnersPromotions');
  await page.context().route('https://example.com/*', (route) => route.fulfill({ body: '' }));
  const site = page.waitForEvent('popup');
  await page.getByRole('link', { name: 'Скидка на утепление' }).click();
  await (await site).waitForURL('https://example.com/offer');
});
