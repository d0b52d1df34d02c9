/*
 * Drives sign-in and the appeals open to people who are not signed in, as a person would in a
 * browser, against a server that each test can steer. A test first makes an operation fail with
 * hold, refuse or drop, then presses, and afterwards reads both the page and the list of requests
 * received. Customers, password and code come from the server's own seed, so both sides agree on
 * them. Where a failure has to end within a test, clear must come before the next press.
 */
import type { Page } from '@playwright/test';
import { demoLogins } from '../server/seed';
import { alert, button, fillSignIn, openRoute, signIn, tab } from './steps';
import { expect, test } from './test';

const { customers, password, code } = demoLogins;
const { household, oneAccount, oldCabinet, organization } = customers;

/**
 * A locator is looked up anew at each use, so the same call serves before and after a reload.
 */
const login = (page: Page) => page.getByRole('textbox', { name: 'Логин' });

/** Back to the choice of client kind, as after a new start of the application. */
async function reopenForm(page: Page, kind: string) {
  // The reload drops what was only in memory, so whatever the form shows afterwards was stored by
  // the app.
  await page.reload();
  await button(page, `Для ${kind}`).click();
  await button(page, 'Вход').click();
}

// The kind in the title keeps the two titles apart; Playwright refuses equal titles in one file.
for (const customer of [household, organization]) {
  test(`${customer.kind}: signed in, not saved, the next start asks for the password only`, async ({
    page,
  }) => {
    await signIn(page, customer, 'Не сохранять');
    await expect(tab(page, 'Главная')).toBeVisible();

    // The comparison is by identity, which works because the loop runs over the very objects taken
    // from the seed. The words are in the case that follows "Для", since the button's name must
    // match exactly.
    await reopenForm(page, customer === household ? 'физических лиц' : 'юридических лиц');
    await expect(login(page)).toHaveValue(customer.login);
    await expect(page.getByRole('textbox', { name: 'Пароль' })).toBeEmpty();
    await page.getByRole('textbox', { name: 'Пароль' }).fill(password);
    // Enter in the password field sends the form. The question about saving comes after an
    // accepted sign-in, so its appearance is proof enough and it is left unanswered.
    await page.keyboard.press('Enter');
    await expect(alert(page)).toContainText('Хотите сохранить учетные данные?');
  });
}

test('a saved sign-in needs no form at the next start', async ({ page }) => {
  await signIn(page, household, 'Сохранить');
  await expect(tab(page, 'Главная')).toBeVisible();
  // Nothing was planted in the storage here, so the second start relies on what the app saved
  // itself.
  await page.reload();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('whoever cancels the question stays outside, and no session is left', async ({
  page,
  server,
}) => {
  await page.goto('/');
  // The form is filled without signIn, because signIn would also answer the question that is to be
  // cancelled.
  await fillSignIn(page, household);
  await button(page, 'Войти').click();
  await button(page, 'Отмена').click();
  await expect(login(page)).toHaveValue(household.login);
  // The logout may reach the server after the form is back, hence the polling. It has to be the
  // last request, so anything sent after it would fail the test.
  await expect.poll(() => server.requests.at(-1)?.operation).toBe('logout');

  // The password is not typed again: cancelling must have left it in the form.
  await button(page, 'Войти').click();
  await button(page, 'Не сохранять').click();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('a refusal is told and leaves the form as it is; two presses send one sign-in', async ({
  page,
  server,
}) => {
  await page.goto('/');
  await fillSignIn(page, household, 'wrong');
  // The answer is held back before the press, so the second click of the double one falls while
  // the first sign-in is still under way.
  const answer = server.hold('login');
  await button(page, 'Войти').dblclick();
  answer();
  await expect(alert(page)).toContainText('Неверный логин или пароль');
  // This count is not retried, so it is taken only after the alert has shown that the answer
  // arrived.
  expect(server.received('login')).toHaveLength(1);
  await button(page, 'ОК').click();

  // The fields of one refusal go to two places: the captcha text into the alert, the login text
  // onto the form, where it is looked for once the alert is closed.
  server.refuse('login', {
    code: 'validation_error',
    message: 'Проверьте данные',
    data: { login: ['Логин заблокирован'], captcha: ['Подтвердите, что вы не робот'] },
  });
  await button(page, 'Войти').click();
  await expect(alert(page)).toContainText('Подтвердите, что вы не робот');
  await button(page, 'ОК').click();
  await expect(page.getByText('Логин заблокирован')).toBeVisible();
  await expect(login(page)).toHaveValue(household.login);
});

test('a lost connection costs nothing that was typed', async ({ page, server }) => {
  await page.goto('/');
  await fillSignIn(page, household);
  server.drop('login');
  await button(page, 'Войти').click();
  await expect(page.getByText('Не удалось отправить запрос')).toBeVisible();

  // The drop lasts until it is cleared. The retry button only leads back to the form, so the
  // sign-in is pressed once more with the values typed before.
  server.clear();
  await button(page, 'Попробовать ещё раз').click();
  await button(page, 'Войти').click();
  await button(page, 'Не сохранять').click();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('a customer of the former personal account confirms a phone first', async ({
  page,
  server,
}) => {
  // The question about saving is answered inside signIn, so it comes before the phone is asked
  // for.
  await signIn(page, oldCabinet);
  const phone = page.getByRole('textbox', { name: 'Телефон' });
  await phone.fill('89001112233');
  await button(page, 'Получить код').click();

  const codeField = page.getByRole('textbox', { name: 'Код подтверждения' });
  // Typing on the keyboard goes to whatever has the focus, so the digits may be sent only once the
  // code field has it.
  await expect(codeField).toBeFocused();
  await page.keyboard.type('111111');
  await button(page, 'Подтвердить телефон').click();
  await expect(page.getByText('Неверный код подтверждения')).toBeVisible();

  // The refusal stands in for the server's own check of the code, so the wrong code still in the
  // field does not matter for this press.
  server.refuse('verifyOldLkPhoneData', {
    code: 'contact_already_main',
    message: 'Телефон занят',
  });
  await button(page, 'Подтвердить телефон').click();
  await expect(alert(page)).toContainText('Телефон занят');
  await button(page, 'ОК').click();
  // The leading 8 is turned into +7: 89001112233 is shown as +7 (900) 111-22-33.
  await expect(phone).toHaveValue('+7 (900) 111-22-33');

  server.clear();
  await button(page, 'Подтвердить телефон').click();
  // Filling replaces what the field holds, whereas typing could add to the wrong code.
  await codeField.fill(code);
  await page.keyboard.press('Enter');
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('remembered accounts are chosen and deleted, each kind by itself', async ({ page }) => {
  const remembered = [household, oneAccount, organization].map(({ kind, login }) => ({
    type: kind === 'entity' ? 'login' : 'account',
    login,
    password,
    branch: 'samara',
    clientType: kind,
  }));
  // The script runs in the browser before the page's own, at each load, so the accounts must be
  // passed as an argument. Once the app has written its "root" entry the list is not planted
  // again, or a reload would bring deleted accounts back.
  await page.addInitScript((accounts) => {
    if (!localStorage.getItem('root')) {
      localStorage.setItem('user_auth_all_data', JSON.stringify(accounts));
    }
  }, remembered);
  await page.goto('/');
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  await expect(login(page)).toHaveValue(household.login);

  await button(page, 'Сменить аккаунт').click();
  await expect(page.getByText(organization.login)).toBeHidden();
  await page.getByRole('button', { name: `${oneAccount.login} ***` }).click();
  await expect(login(page)).toHaveValue(oneAccount.login);

  await button(page, 'Сменить аккаунт').click();
  await button(page, `Удалить ${oneAccount.login}`).click();
  await button(page, 'Подтвердить').click();
  // Deleting the chosen account puts the remaining one of the same kind into the form.
  await expect(login(page)).toHaveValue(household.login);

  await button(page, 'Удалить данные для входа').click();
  await button(page, 'Подтвердить').click();
  await expect(login(page)).toBeEmpty();
  // With the last household account gone, the buttons for changing and deleting go too.
  await expect(page.getByRole('button', { name: /аккаунт|Удалить/ })).toHaveCount(0);

  await page.goBack();
  await button(page, 'Вход для юридических лиц').click();
  await button(page, 'Вход').click();
  // The organization's account has outlived the deletion of both others.
  await expect(login(page)).toHaveValue(organization.login);
});

test('after two refusals a household is helped to write an appeal without signing in', async ({
  page,
  server,
}) => {
  // Without the server the regions come from the built-in list.
  server.drop('checkAppVersion');
  await page.goto('/');
  await fillSignIn(page, household, 'wrong');
  const help = button(page, 'Помощь со входом');
  // Help is absent after the first refusal and offered after the second; visible: false makes the
  // check wait for hiding.
  for (const isOffered of [false, true]) {
    await button(page, 'Войти').click();
    await button(page, 'ОК').click();
    await expect(help).toBeVisible({ visible: isOffered });
  }
  await help.click();
  await button(page, 'Оставить обращение').click();
  await expect(page.getByText('Консультация')).toBeVisible();

  const next = button(page, 'Далее');
  const fill = (field: string, text: string) =>
    page.getByRole('textbox', { name: field, exact: true }).fill(text);
  await fill('Лицевой счет объекта', '630012004571');
  await next.click();
  // The s flag lets the dot cross line breaks between the opening words and the region, which was
  // chosen in the sign-in form.
  await expect(page.getByRole('textbox', { name: 'Текст обращения' })).toHaveValue(
    /^Не могу зайти в мобильное приложение.*регион: Самарский/s,
  );
  // The first press leaves the prefilled text, the second meets empty contact fields and brings up
  // the messages about them.
  await next.click();
  await next.click();
  await expect(page.getByText('Обязательное поле').first()).toBeVisible();
  await fill('Фамилия', 'Образцова-Примерова 2');
  await fill('Имя', 'Анна');
  await fill('Телефон', '9000000001');
  await fill('Email', 'klient@example.com');
  await next.click();
  await button(page, 'Отправить').click();
  await expect(page.getByText('придет вам на почту')).toBeVisible();
  // The list must hold exactly one request. The surname arrives without its " 2", and 9000000001
  // becomes +79000000001.
  expect(server.received('createTicketWithoutAuth')).toEqual([
    expect.objectContaining({
      account_number: '630012004571',
      subcategory_code: 'work_apps',
      surname: 'Образцова-Примерова',
      phone: '+79000000001',
      branch_code: 'samara',
    }),
  ]);
});

test('an appeal on one page before the sign-in is thanked for where it was called for', async ({
  page,
  server,
}) => {
  await page.goto('/');
  // The login is an e-mail address here, because the appeal takes its address for the answer from
  // it; the page itself is given none.
  await fillSignIn(page, { ...household, login: 'evgeniya.konstantinova@example.com' }, 'wrong');
  await button(page, 'Войти').click();
  await button(page, 'ОК').click();
  await openRoute(page, null, 'Auth', {
    screen: 'CreateTicketFromMore',
    params: { call_type: 'login' },
    initial: false,
  });

  const fill = (field: string, text: string) =>
    page.getByRole('textbox', { name: field, exact: true }).fill(text);
  await expect(page.getByText('По работе личного кабинета/мобильного приложения')).toBeVisible();
  await button(page, 'Отправить').click();
  await expect(page.getByText('Это поле не может быть пустым')).toHaveCount(2);
  await fill('Фамилия', 'Образцова');
  await fill('Имя', 'Евгения');
  await fill('Телефон', '9000000001');
  await fill('Лицевой счет', '630012004571');
  await fill('Текст обращения', 'Не могу войти');
  await button(page, 'Отправить').click();

  // The last four letters before the @ are covered: "konstantinova" is shown as "konstanti***".
  await expect(page.getByText('evgeniya.konstanti***@example.com')).toBeVisible();
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  // The password typed earlier shows that closing leads back to the same form, not to a new one.
  await expect(page.getByRole('textbox', { name: 'Пароль' })).toHaveValue('wrong');
  expect(server.received('createTicketWithoutAuth')).toEqual([
    expect.objectContaining({
      account_number: '630012004571',
      email: 'evgeniya.konstantinova@example.com',
      phone: '+79000000001',
      subcategory_code: 'work_apps',
      way_communications: 'email',
    }),
  ]);
});
