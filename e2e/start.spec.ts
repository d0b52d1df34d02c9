/*
 * Checks how the app starts: what it loads, how it signs a remembered customer in, and what it
 * does when scripts, sign-in or the server fail. The state of the server and the routes of the
 * browser are set before the action that should meet them, and mostly lifted again to see the app
 * recover. Most tests enter through openApp, which plants stored credentials, so no form is
 * filled.
 */
import { gzipSync } from 'node:zlib';
import type { Response, Route } from '@playwright/test';
import { isDraft } from '../scripts/buildWeb';
import { demoLogins } from '../server/seed';
import { button, fillSignIn, openAccount, openApp, tab } from './steps';
import { expect, test } from './test';

const { customers } = demoLogins;

/** Bytes of compressed scripts with which a customer on a slow connection reaches the accounts. */
const SCRIPT_BUDGET = 400_000;

test('the app opens in Russian from the server alone', async ({ page, server }) => {
  const hosts = new Set<string>();
  // Listening begins before the page is opened, or the first requests would go uncounted.
  page.on('request', (request) => hosts.add(new URL(request.url()).host));
  await page.goto('/');
  await expect(page).toHaveTitle('Корвилан');
  await expect(page.locator('html')).toHaveAttribute('lang', 'ru');
  // Waiting for drawn content makes sure that the scripts have run before the hosts are compared.
  await expect(page.locator('#root')).not.toBeEmpty();
  expect([...hosts]).toEqual([new URL(server.url).host]);
});

test('few scripts lead to the accounts', async ({ page }) => {
  test.skip(isDraft(), 'A draft carries what nobody imports');
  const scripts: Response[] = [];
  page.on('response', (response) => {
    if (response.request().resourceType() === 'script') scripts.push(response);
  });
  // Time stands still, and with it what is fetched in advance.
  await page.clock.install({ time: 0 });
  // The clock can only be paused at a later moment, which is why it was installed at zero.
  await page.clock.pauseAt(Date.now());
  await openApp(page, 'household');
  await expect(page.getByRole('button', { name: /^Счет/ }).first()).toBeVisible();
  const bodies = await Promise.all(scripts.map((script) => script.body()));
  // The bodies come uncompressed, so they are compressed here and the sum does not depend on how
  // the server sends them.
  const sizes = bodies.map((body) => gzipSync(body).length);
  // More than one script shows that the code is split; it also keeps reduce, which has no initial
  // value, from meeting an empty list.
  expect(sizes.length).toBeGreaterThan(1);
  expect(sizes.reduce((sum, size) => sum + size)).toBeLessThan(SCRIPT_BUDGET);
});

test('a page whose script was lost, or went with an old build, can still be opened', async ({
  page,
}) => {
  // Matches the script of either screen by its name and a suffix, such as ServicesScreen-a1B2.js.
  const laterScripts = /(ChatTab|Services)Screen-\w+\.js$/;
  const openServices = async () => {
    await tab(page, 'Ещё').click();
    await button(page, 'Мои услуги').click();
  };
  const services = page.getByRole('button', { name: /Подключена/ }).first();

  // The block is in place before the app opens, so that loading in advance fails as well.
  await page.route(laterScripts, (route) => route.abort());
  await openApp(page, 'household');
  await openServices();
  await expect(page.getByRole('alert')).toContainText('Не удалось открыть страницу');
  await page.unroute(laterScripts);
  await button(page, 'Повторить').click();
  await expect(services).toBeVisible();

  // The handler reads this flag at each request, so changing it later switches from 404 to the
  // real scripts without a new route.
  let isOld = true;
  await page.route(laterScripts, (route) =>
    isOld ? route.fulfill({ status: 404 }) : route.continue(),
  );
  // The first page of the help tab is made ready behind the home page, which stays.
  const behind = page.waitForResponse(/ChatTabScreen/);
  await page.reload();
  await expect(tab(page, 'Главная')).toBeVisible();
  // The substitute has no tabs, so it must not be the page that openServices works on. It is given
  // once, and the following request for the address gets the real page again.
  const replaceBuild = (route: Route) => {
    isOld = false;
    return route.fulfill({ body: 'The page of the next build' });
  };
  await page.route('/', replaceBuild, { times: 1 });
  await behind;
  await tab(page, 'Ещё').click();
  // Neither the script lost in the background nor opening the menu has asked for the page anew;
  // only the press on the lost screen may do so.
  expect(isOld).toBe(true);
  // The load is awaited together with the press, since it could otherwise be over before anyone
  // listens. The app then starts from the beginning, so both presses are repeated.
  await Promise.all([page.waitForEvent('load'), button(page, 'Мои услуги').click()]);
  await openServices();
  await expect(services).toBeVisible();
});

test('the page has its letters, shows where the keyboard is, and answers its keys', async ({
  page,
}) => {
  const letters = page.waitForResponse(/inter-cyrillic/);
  await page.goto('/');
  expect((await letters).ok()).toBe(true);

  await fillSignIn(page, customers.household);
  await page.getByRole('button', { name: 'Регион' }).click();
  const region = page.getByRole('radio', { name: 'Саратовский' });
  // Browsers show the outline for a focus set by script only if the keyboard was used last, so a
  // key is pressed first.
  await page.keyboard.press('Tab');
  await region.focus();
  await expect(region).toHaveCSS('outline-style', 'solid');
  await page.keyboard.press('Space');
  await expect(page.getByRole('button', { name: 'Регион' })).toContainText('Саратовский');
});

test('a remembered customer is signed in by the app, also after a reload', async ({
  page,
  server,
}) => {
  // The login is planted with 8 in place of +7, while the requests checked below must carry the +7
  // form.
  await openApp(page, 'household', customers.household.login.replace('+7', '8'));
  await expect(tab(page, 'Главная')).toBeVisible();
  await page.reload();
  await expect(tab(page, 'Главная')).toBeVisible();

  const { login } = customers.household;
  // Exactly two sign-ins: one at the first start and one after the reload.
  expect(server.received('login')).toMatchObject([{ login }, { login }]);
});

test('a failed sign-in can be tried again', async ({ page, server }) => {
  server.refuse('login', { code: 'blocked', message: 'Вход временно закрыт' });
  await openApp(page, 'household');
  await expect(page.getByText('Вход временно закрыт')).toBeVisible();

  server.clear();
  await page.getByRole('button', { name: 'Попробовать ещё раз' }).click();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('technical works stop the start until they are over', async ({ page, server }) => {
  server.state.technicalWorks = { title: 'Ведутся работы', text: 'Откроемся в 18:00' };
  await openApp(page, 'household');
  await expect(page.getByRole('heading', { name: 'Ведутся работы' })).toBeVisible();
  await expect(page.getByText('Откроемся в 18:00')).toBeVisible();
  // A list of texts also fixes the number of buttons, which lets the press below do without a
  // name.
  await expect(page.getByRole('button')).toHaveText(['Попробовать ещё раз']);

  server.state.technicalWorks = undefined;
  await page.getByRole('button').click();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('maintenance keeps the session until the customer gives it up', async ({ page, server }) => {
  await openAccount(page, '630012004571');
  const reload = button(page, 'Обновить').first();
  // The other tabs, made ready meanwhile, ask the server too.
  await page.waitForTimeout(2000);

  // The state of the running server is changed directly and meets requests until it is unset.
  server.state.maintenance = { message: 'Ведутся работы', error: 'works' };
  await reload.click();
  await expect(page.getByText('Ведутся работы')).toBeVisible();
  server.state.maintenance = undefined;
  await page.goBack();
  const failed = page.getByText('Не удалось обновить баланс', { exact: true });
  // Going back shows the account with a failed balance instead of the sign-in, so the session is
  // still there.
  await expect(failed).toBeVisible();
  await reload.click();
  await expect(failed).toHaveCount(0);

  server.state.maintenance = { message: 'Ведутся работы', error: 'works' };
  await reload.click();
  await button(page, 'Вернуться в авторизацию').click();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
});

test('a version below the minimum can only be updated', async ({ page, server }) => {
  server.state.versions.android_minimal_version = '99.0.0';
  await openApp(page, 'household');
  await expect(page.getByRole('button', { name: 'Обновить' })).toBeVisible();
  // Credentials are stored, yet the version check is the only request: the sign-in is not even
  // tried.
  expect(server.requests.map(({ operation }) => operation)).toEqual(['checkAppVersion']);
});

test("the browser's back button goes back inside the app", async ({ page }) => {
  await openApp(page, 'household');
  await tab(page, 'Помощь').click();
  await tab(page, 'Показания').click();
  await expect(tab(page, 'Показания')).toHaveAttribute('aria-selected', 'true');
  // Two tabs were opened one after the other, but a single step back leads home, not to the help
  // tab.
  await page.goBack();
  await expect(tab(page, 'Главная')).toHaveAttribute('aria-selected', 'true');
  await expect(page).toHaveURL('/');
});

test('two tabs leave each other signed in', async ({ page, context }) => {
  await openApp(page, 'household');
  await expect(tab(page, 'Главная')).toBeVisible();
  // Both pages share the storage of one context, but the planting script belongs to the first page
  // alone. The second can only sign in from what the app has stored.
  const other = await context.newPage();
  await other.goto('/');
  await expect(tab(other, 'Главная')).toBeVisible();

  // The first one writes down what it knows.
  await tab(page, 'Оплата').click();
  await page.getByRole('button', { name: 'Понятно' }).click();
  await other.reload();
  await expect(tab(other, 'Главная')).toBeVisible();
});
