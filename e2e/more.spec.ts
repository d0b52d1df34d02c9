/*
 * Walks the menu and the profile, and checks the ways out: logout, locking with a PIN and deletion
 * of the profile. The rows are kept as pairs of a row's name and the heading it must lead to, and
 * a loop clicks each one and goes back. Logout has two outcomes: without a PIN it ends at the
 * start page, with one it locks every open tab. Deletion is tried first with a failing server and
 * then with a working one.
 */
import { button, openMore, openProfile, tab } from './steps';
import { expect, test } from './test';

test('a household sees its contact centre and no logout', async ({ page }) => {
  await openMore(page);
  await expect(button(page, 'Позвонить в Контакт-центр')).toBeVisible();
  // The button above is awaited first, so the menu is already drawn. On an empty page this check
  // of absence would pass at once.
  await expect(button(page, 'Выйти из Личного Кабинета')).toHaveCount(0);
});

/**
 * A row and its heading often share their words, but not always: "Скрыть договоры" and "Мои
 * юр.лица" both lead to "Мои организации".
 */
const pages: Record<'household' | 'organization', [row: string, title: string][]> = {
  household: [
    ['Офисы', 'Список офисов'],
    ['Вход и авторизация', 'Вход и авторизация'],
    ['Мои подписки', 'Мои подписки'],
    ['Мои лицевые счета', 'Мои лицевые счета'],
    ['Мои приборы учета', 'Мои приборы учета'],
    ['Мои услуги', 'Мои услуги'],
    ['Мои объекты учета', 'Мои объекты учета'],
  ],
  organization: [
    ['Офисы', 'Список офисов'],
    ['Вход и авторизация', 'Вход и авторизация'],
    ['Мои подписки', 'Мои подписки'],
    ['Скрыть договоры', 'Мои организации'],
    ['Мои поставщики', 'Мои поставщики'],
    ['Мои юр.лица', 'Мои организации'],
    ['Обратная связь', 'Новое обращение'],
  ],
};

// as const keeps the two names as literal types, which indexing pages requires.
for (const customer of ['household', 'organization'] as const) {
  test(`every row of the menu leads to its page: ${customer}`, async ({ page }) => {
    await openMore(page, customer);
    for (const [row, title] of pages[customer]) {
      // Each round starts from this tab, whichever one the previous row and its step back have
      // left selected.
      await tab(page, 'Ещё').click();
      await button(page, row).click();
      await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
      await page.goBack();
    }
  });
}

test('every row of the profile leads to its page', async ({ page }) => {
  await openProfile(page);
  for (const [row, title] of [
    ['Общая информация', 'Общая информация'],
    ['Данные для авторизации', 'Данные для авторизации'],
    ['Сменить пароль', 'Смена пароля'],
    ['Сохраненные карты', 'Сохраненные карты'],
  ] as const) {
    await button(page, row).click();
    await expect(page.getByRole('heading', { name: title, exact: true })).toBeVisible();
    await page.goBack();
  }
});

test('an organisation signs out', async ({ page }) => {
  await openMore(page, 'organization');
  await button(page, 'Выйти из Личного Кабинета').click();
  await button(page, 'Да').click();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
});

test('with a PIN the logout locks, in every tab, and the PIN leads home', async ({
  page,
  context,
}) => {
  await openMore(page, 'organization');
  await button(page, 'Вход и авторизация').click();
  const pinSwitch = page.getByRole('switch', { name: 'Вход по пин-коду' });
  await pinSwitch.click();
  // The PIN is 1111, typed twice in a row: once to choose it and once to repeat it.
  await page.keyboard.type('11111111');
  await expect(pinSwitch).toBeChecked();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.goBack();
  const other = await context.newPage();
  await other.goto('/');
  await expect(other.getByText('Введите пин-код')).toBeVisible();
  // The new tab starts locked. It has to be opened with the PIN first, or its lock screen after
  // the logout would prove nothing.
  await other.keyboard.type('1111');
  await expect(tab(other, 'Главная')).toBeVisible();
  await button(page, 'Выйти из Личного Кабинета').click();
  await button(page, 'Да').click();

  await expect(other.getByText('Введите пин-код')).toBeVisible();
  await expect(page.getByText('Введите пин-код')).toBeVisible();
  // Behind the lock no tabs may remain to be reached.
  await expect(page.getByRole('tab')).toHaveCount(0);
  await page.keyboard.type('1111');
  // The logout was made from the menu, yet the PIN leads to the home tab.
  await expect(tab(page, 'Главная')).toHaveAttribute('aria-selected', 'true');
});

test('a profile is deleted only when the server has done it', async ({ page, server }) => {
  await openProfile(page);
  await expect(page.getByRole('heading', { name: 'Примерова Анна' })).toBeVisible();

  const remove = async () => {
    await button(page, 'Удалить мой аккаунт').click();
    await button(page, 'Да').click();
  };
  // The first attempt fails for want of a connection. The profile must stay open, because remove
  // runs again from the same page.
  server.drop('deleteCurrentAccount');
  await remove();
  await expect(page.getByText('Сервис временно недоступен')).toBeVisible();
  await button(page, 'OK').click();

  server.clear();
  await remove();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
  // After a real deletion the reload must not bring the customer back from anything stored.
  await page.reload();
  await expect(button(page, 'Для физических лиц')).toBeVisible();
});

test.describe('on a tablet', () => {
  // This size applies to the tests of this group only.
  test.use({ viewport: { width: 1100, height: 800 } });

  test('the menu stays beside what it opens', async ({ page }) => {
    await openMore(page);
    // This button belongs to the profile and is visible without a click, so the wide layout fills
    // the space beside the menu from the start.
    await expect(page.getByText('Удалить мой аккаунт')).toBeVisible();
    await button(page, 'Вход и авторизация').click();
    await expect(page.getByRole('switch', { name: 'Вход по пин-коду' })).toBeVisible();
    // This row belongs to the menu, which has to remain while another page is open beside it.
    await expect(page.getByText('О приложении')).toBeVisible();
  });
});
