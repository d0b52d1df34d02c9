import { expect, test } from './test';

test('the app opens in Russian from the server alone', async ({ page, server }) => {
  const hosts = new Set<string>();
  page.on('request', (request) => hosts.add(new URL(request.url()).host));
  await page.goto('/');
  await expect(page).toHaveTitle('Корвилан');
  await expect(page.locator('html')).toHaveAttribute('lang', 'ru');
  await expect(page.locator('#root')).not.toBeEmpty();
  expect([...hosts]).toEqual([new URL(server.url).host]);
});
