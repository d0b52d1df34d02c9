import { expect, type FileChooser, type Page } from '@playwright/test';
import type { RunningServer } from '../server/createServer';
import { demoLogins } from '../server/seed';
import { accountsOf } from '../server/state';
import type { ClientType } from '../src/core/api/AppConfig';
import type { RouteName, TabName } from '../src/core/routes';

const { password, customers } = demoLogins;

type Customer = keyof typeof customers;

/** Opens the app, which signs the customer in from what an earlier version left on the device. */
export async function openApp(
  page: Page,
  customer: Customer,
  login: string = customers[customer].login,
) {
  await page.addInitScript(
    (account) => {
      // Pages of others, such as a bank's, have nothing to remember.
      if (window === window.top && !localStorage.getItem('root')) {
        localStorage.setItem('user_auth_data', JSON.stringify(account));
      }
    },
    { type: 'contact', login, password, branch: 'samara', clientType: customers[customer].kind },
  );
  await page.goto('/');
}

export async function openAccount(page: Page, number: string, customer: Customer = 'household') {
  await openApp(page, customer);
  await page.getByRole('button', { name: number }).click();
  await expect(page.getByRole('heading', { name: `№${number}` })).toBeVisible();
}

/** Signs in and opens the menu of the last tab. */
export async function openMore(page: Page, customer: Customer = 'household') {
  await openApp(page, customer);
  await tab(page, 'Ещё').click();
}

export async function openProfile(page: Page, customer?: Customer) {
  await openMore(page, customer);
  await page.getByRole('button', { name: 'Смотреть профиль' }).click();
}

/** React's own record of a drawn component. */
interface Fiber {
  ref?: { current?: { navigate?: (name: string, params: object) => void } } | null;
  memoizedProps?: { store?: { dispatch: (action: object) => void } } | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

/** The record under the page's own key may be of the former drawing; it names the present one. */
interface Root {
  stateNode: { current: Fiber };
}

/** The application's navigation and store, for what no control leads to. */
const insides = (page: Page) =>
  page.evaluateHandle(() => {
    const root = document.getElementById('root') as unknown as Record<string, Root>;
    const key = Object.keys(root).find((own) => own.startsWith('__reactContainer')) ?? '';
    const open = [root[key]?.stateNode.current];
    let store: NonNullable<Fiber['memoizedProps']>['store'];
    for (let node = open.pop(); node; node = open.pop()) {
      store ??= node.memoizedProps?.store;
      const navigation = node.ref?.current;
      if (navigation?.navigate) return { navigation, store };
      for (const next of [node.sibling, node.child]) if (next) open.push(next);
    }
    throw new Error('The page has no navigation');
  });

/** Opens a page that no control leads to, by its name in a tab or, without one, above them all. */
export const openRoute = async (
  page: Page,
  tabName: TabName | null,
  screen: RouteName,
  params = {},
) =>
  (await insides(page)).evaluate(
    ({ navigation }, [name, route]) => navigation.navigate?.(name, route),
    tabName
      ? (['App', { screen: tabName, params: { screen, params, initial: false } }] as const)
      : ([screen, params] as const),
  );

export const dispatch = async (page: Page, action: { type: string; payload: unknown }) =>
  (await insides(page)).evaluate(({ store }, sent) => store?.dispatch(sent), action);

/** The kind and the first letters of the file that a press opens in a tab of its own. */
export async function openedFile(page: Page, press: () => Promise<void>) {
  const opened = page.waitForEvent('popup');
  await press();
  const file = await opened;
  const address = file.url();
  // Behind another tab the page would hardly move any more.
  await file.close();
  return page.evaluate(async (url) => {
    const content = await (await fetch(url)).blob();
    return `${content.type} ${await content.slice(0, 4).text()}`;
  }, address);
}

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
export const tab = (page: Page, name: string) => page.getByRole('tab', { name });
export const alert = (page: Page) => page.getByRole('alertdialog');
export const next = (page: Page) => button(page, 'Далее').click();

/** The page of a bank, which the app shows within its own. */
export const bank = (page: Page) => page.frameLocator('iframe');

/** What the server knows of an account or contract, to be changed by a test. */
export function accountIn({ state }: RunningServer, wanted: string) {
  const account = state.customers.flatMap(accountsOf).find(({ number }) => number === wanted);
  if (!account) throw new Error(`There is no account ${wanted}`);
  return account;
}

/** From now on the server knows nobody any more who is signed in. */
export function endSessions(server: RunningServer) {
  server.expireTokens();
  server.refuse('refreshToken', { code: 'expired', message: 'Сессия закончилась' });
}

/** Opens the payment form, past the hint that it begins with. */
export async function openPaymentForm(page: Page) {
  await tab(page, 'Оплата').click();
  await button(page, 'Понятно').click();
}

/** From the choice of client kind to the filled form. */
export async function fillSignIn(
  page: Page,
  { kind, login }: { kind: ClientType; login: string },
  secret = password,
) {
  const isEntity = kind === 'entity';
  await button(page, isEntity ? 'Для юридических лиц' : 'Для физических лиц').click();
  await button(page, 'Вход').click();
  await page.getByRole('textbox', { name: 'Логин' }).fill(login);
  await page.getByRole('textbox', { name: 'Пароль' }).fill(secret);
  if (isEntity) return;
  await page.getByRole('button', { name: 'Регион' }).click();
  await page.getByRole('radio', { name: 'Самарский' }).click();
}

/** Signs a seeded customer in as a person would. */
export async function signIn(
  page: Page,
  customer: { kind: ClientType; login: string },
  answer: 'Сохранить' | 'Не сохранять' = 'Не сохранять',
) {
  await page.goto('/');
  await fillSignIn(page, customer);
  await button(page, 'Войти').click();
  await button(page, answer).click();
}

/** Chooses from the list that a field opens; several options where the field takes them. */
export async function choose(page: Page, field: string, ...options: string[]) {
  await page.getByRole('button', { name: field }).click();
  const list = page.getByRole('dialog');
  for (const option of options) await list.getByText(option, { exact: true }).click();
  const ready = list.getByRole('button', { name: 'Готово' });
  if (await ready.isVisible()) await ready.click();
  await expect(list).toBeHidden();
}

/** From an account's page to the form of an appeal's reason. */
export async function beginAppeal(page: Page, topic: string, reason: string) {
  await button(page, 'Создать обращение').click();
  await choose(page, 'Тема обращения', topic);
  await choose(page, 'Причина обращения', reason);
  await next(page);
}

/** Answers the system's question for a file, which the named button asks. */
export async function pickFile(
  page: Page,
  source: string,
  file: Parameters<FileChooser['setFiles']>[0] = 'docs/home.png',
) {
  const chooser = page.waitForEvent('filechooser');
  await button(page, source).click();
  await (await chooser).setFiles(file);
}

/** Attaches a small document in one of the places for them. */
export async function attach(page: Page, place: number, name = 'scan.pdf') {
  await page
    .getByRole('button', { name: /^(Добавить файл|Выбрать файлы)$/ })
    .nth(place)
    .click();
  const document = { name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF') };
  await pickFile(page, 'Выбрать файл', document);
}

export const pinPrompt = (page: Page, text = 'Введите пин-код') => page.getByText(text);
export const pinSwitch = (page: Page) => page.getByRole('switch', { name: 'Вход по пин-коду' });

/** Tests reload faster than a person could, before the browser has written down what changed. */
export const isStored = (page: Page, part: string) =>
  expect.poll(() => page.evaluate(() => localStorage.getItem('root'))).toContain(part);

/** Sets the PIN 1234 in the settings, typed on the keyboard. */
export async function setPin(page: Page) {
  await pinSwitch(page).click();
  await expect(pinPrompt(page)).toBeVisible();
  await page.keyboard.type('12341235');
  await expect(page.getByRole('alert')).toHaveText('Пин-коды не совпали');
  await page.keyboard.type('1234');
  await expect(pinPrompt(page, 'Повторите пин-код')).toBeVisible();
  await page.keyboard.type('1234');
  await expect(pinSwitch(page)).toBeChecked();
  await isStored(page, '"pinCode":{"enabled":true');
}

/** Two hours with the application in the background. */
export const comeBackLate = (page: Page) =>
  page.evaluate(() => {
    const show = (visibilityState: string) => {
      Object.defineProperty(document, 'visibilityState', {
        value: visibilityState,
        writable: true,
      });
      document.dispatchEvent(new Event('visibilitychange'));
    };
    show('hidden');
    const later = Date.now() + 2 * 3600_000;
    Date.now = () => later;
    show('visible');
  });
