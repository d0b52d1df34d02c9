/*
 * Covers the ways into the cabinet: registering as a household or an organisation, following the
 * letter to an organisation, and recovering a password by phone or by e-mail. The helpers fill
 * fields by their labels, choose the region and enter codes; the right codes come from the demo
 * data and the right picture text from the server's state. Most tests end by signing in, because
 * only that proves that the new password or session works. Waits for responses are set up before
 * the action that causes them.
 */
import type { Page } from '@playwright/test';
import { demoLogins } from '../server/seed';
import { button, fillSignIn, next, openApp, pinPrompt, setPin, tab } from './steps';
import { expect, test } from './test';

const { customers, code, password } = demoLogins;

const NEW_PASSWORD = 'Osen-2026';

/**
 * The exact name is needed because "Повторить пароль" contains "пароль", and names are otherwise
 * matched by part and without regard to case.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

async function fill(page: Page, values: Record<string, string>) {
  // The fields are filled one after another in the order of the keys, since the focus can only be
  // in one of them.
  for (const [name, value] of Object.entries(values)) await field(page, name).fill(value);
}

async function chooseRegion(page: Page) {
  await page.getByRole('button', { name: /регион/i }).click();
  const region = page.getByRole('radio', { name: 'Самарский' });
  await region.click();
  // The list of regions must be gone before the next key or click, which it could otherwise catch.
  await expect(region).toHaveCount(0);
}

/**
 * Without a text it enters the right code of the demo data; a test passes its own to enter a wrong
 * one.
 */
async function enterCode(page: Page, name: string, text = code) {
  await field(page, name).fill(text);
  await page.keyboard.press('Enter');
}

async function openRegistration(page: Page, kind: string) {
  await page.goto('/');
  await button(page, `Для ${kind}`).click();
  await page.getByRole('link', { name: 'Регистрация' }).click();
}

test('a household registers, is shown round and comes in again by itself', async ({
  page,
  server,
}) => {
  await openRegistration(page, 'физических лиц');
  // Typed the way people do: dashes in the account, Latin letters before the surname, a phone that
  // begins with 8. The form must tidy this up, as the comparison with the sent request shows.
  await fill(page, {
    '№ лицевого счета': '6300-1299-9999',
    Фамилия: 'Novo Новоселова',
    Телефон: '89005550101',
    'E-mail': 'new@',
    Пароль: 'Osen-26',
    'Подтверждение пароля': 'Osen-26',
  });
  await field(page, 'Фамилия').press('Enter');
  // While no region is chosen, Enter must not skip it and go on to the phone; after the choice it
  // does.
  await expect(field(page, 'Телефон')).not.toBeFocused();
  await chooseRegion(page);
  await field(page, 'Фамилия').press('Enter');
  await expect(field(page, 'Телефон')).toBeFocused();
  await expect(button(page, 'Далее')).toBeDisabled();
  await page.getByRole('checkbox', { name: /персональные данные/ }).click();
  // Without an address there is nothing to open.
  await expect(page.getByRole('link', { name: /^Политикой/ })).toHaveCount(0);
  await next(page);
  await expect(page.getByText('Ошибка ввода данных')).toBeVisible();
  await expect(page.getByText('Некорректный почтовый адрес')).toBeVisible();
  // The faulty address and password were caught in the form, before anything was sent.
  expect(server.received('register')).toHaveLength(0);

  await fill(page, {
    'E-mail': 'new@example.com',
    Пароль: NEW_PASSWORD,
    'Подтверждение пароля': NEW_PASSWORD,
  });
  await next(page);
  await enterCode(page, 'Код с телефона', '000000');
  await expect(page.getByText('Неверный код подтверждения')).toBeVisible();
  const answer = server.hold('verifyRegisterContact');
  await field(page, 'Код с телефона').fill(code);
  // The answer is held back, so the second click falls while the first is still being handled. It
  // must not register the customer twice.
  await button(page, 'Далее').dblclick();
  answer();
  await button(page, 'Сохранить').click();
  await expect(page.getByText('new@example.com', { exact: true })).toBeVisible();

  const form = {
    account_number: '630012999999',
    surname: 'Новоселова',
    phone: '+79005550101',
    subscription: false,
  };
  // Two requests in all: the first asks for a code, the second brings it. The account has lost its
  // dashes and the phone begins with +7.
  expect(server.received('register')).toMatchObject([form, { ...form, sms_code: code }]);
  // toMatchObject overlooks additional properties, so the absence of the code needs a check of its
  // own.
  expect(server.received('register')[0]).not.toHaveProperty('sms_code');

  await button(page, 'Войти').click();
  // Inside the loop this name hides the imported next(), so the buttons are clicked directly.
  for (const next of ['Начать знакомство', 'Далее', 'Далее', 'Далее', 'Далее', 'Начать работу']) {
    await button(page, next).click();
  }
  await button(page, 'Установить').click();
  await expect(page.getByRole('switch', { name: 'Вход по пин-коду' })).toBeVisible();
  // No pin was set, so after the reload the session has to open the main page without asking.
  await page.reload();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('an organisation loses the connection at the end, but nothing that it typed', async ({
  page,
  server,
}) => {
  await openRegistration(page, 'юридических лиц');
  // The same values fill the form and are compared after each return to it, passwords included.
  const typed = {
    Фамилия: 'Новоселова',
    Имя: 'Вера',
    'Наименование организации': 'ООО «Пример»',
    'Контактный номер организации': '+79005550102',
    'E-mail': 'new@example.org',
    Пароль: NEW_PASSWORD,
    'Подтверждение пароля': NEW_PASSWORD,
  };
  const expectForm = async () => {
    for (const [name, value] of Object.entries(typed)) {
      await expect(field(page, name)).toHaveValue(value);
    }
  };
  await fill(page, typed);
  await chooseRegion(page);
  await page.getByRole('checkbox').click();
  await next(page);

  const codeField = 'Проверочный код из электронного письма';
  await expect(field(page, codeField)).toBeFocused();
  // Going back from the code must find the form as it was, and going on from there must lead to
  // the code again.
  await page.goBack();
  await expectForm();
  await next(page);
  await expect(field(page, codeField)).toBeFocused();
  // Only the last request fails, when the code has already been entered. Trying again leads back
  // to the filled form, not to an empty one.
  server.drop('registerEntity');
  await enterCode(page, codeField);
  await button(page, 'Попробовать ещё раз').click();
  await expectForm();

  server.clear();
  await next(page);
  await enterCode(page, codeField);
  await button(page, 'Отмена').click();
  await expect(page.getByText(/^kvl-/)).toBeVisible();
  await button(page, 'Войти').click();
  await button(page, 'Пропустить').click();
  await button(page, 'Установить').click();

  // Nothing of the sign-in is remembered, but whose session it is.
  await setPin(page);
  await page.reload();
  await expect(pinPrompt(page)).toBeVisible();
  // These digits must be the pin that setPin sets, or the greeting never comes.
  await page.keyboard.type('1234');
  await expect(page.getByText('для юридических лиц!')).toBeVisible();
});

test('the letter to an organisation leads to its password and into the cabinet', async ({
  page,
  server,
}) => {
  // Set before the page is opened, so the first request for a code is already refused and the
  // customer has to press "Отправить снова".
  server.refuse('refreshRegisterContactCode', { code: 'busy', message: 'Попробуйте позже' });
  // The phone has a bare plus, which form decoding of a query reads as a blank.
  await page.goto('/registration/simple/?email=new@example.org&token=t&phone=+79005550103');
  // E-mail, token and phone are taken from the address, which is then bare.
  await expect(page).toHaveURL('/');
  await button(page, 'Подтвердить телефон').click();
  await expect(page.getByText('Попробуйте позже')).toBeVisible();
  server.clear();
  await button(page, 'Отправить снова').click();
  // Outer elements contain the text too. They come earlier in the document, so the last match is
  // the innermost one.
  const left = page.locator('div', { hasText: 'повторно через' }).last();
  await left.evaluate((line) => {
    // As browsers translate a page.
    const texts = document.createTreeWalker(line, NodeFilter.SHOW_TEXT);
    // The nodes are gathered first: replacing them during the walk would take the walker's current
    // node out of the document and end the walk early.
    const found: Node[] = [];
    while (texts.nextNode()) found.push(texts.currentNode);
    for (const text of found) {
      const translated = document.createElement('font');
      translated.textContent = text.textContent;
      text.parentNode?.replaceChild(translated, text);
    }
  });
  const shown = await left.innerText();
  // The countdown must still change on the screen, although the text nodes it began with are no
  // longer in the page.
  await expect(left).not.toHaveText(shown);
  await enterCode(page, 'Код из СМС');

  await fill(page, { Пароль: NEW_PASSWORD, 'Повторить пароль': 'other' });
  await next(page);
  await expect(page.getByText('Пароли не совпадают')).toBeVisible();
  await fill(page, { 'Повторить пароль': NEW_PASSWORD });
  await page.keyboard.press('Enter');
  await button(page, 'Войти в кабинет').click();
  await expect(page.getByText('для юридических лиц!')).toBeVisible();
});

/**
 * Expects the sign-in form to be open and stops before the picture, so that a test can answer it
 * wrongly or rightly.
 */
async function openRecovery(page: Page, contact: string) {
  await button(page, 'Забыли пароль?').click();
  await chooseRegion(page);
  await fill(page, { 'Ваш email или телефон': contact });
}

/** Types what the newest picture shows. */
async function answerCaptcha(page: Page, text: string) {
  await fill(page, { 'Введите текст с картинки': text });
  await page.keyboard.press('Enter');
}

test('a password is recovered by phone', async ({ page, server }) => {
  const { household } = customers;
  await page.goto('/');
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  // The login is stored with +7, but the customer may type it with 8.
  await openRecovery(page, household.login.replace('+7', '8'));
  const second = page.waitForResponse(/captcha/);
  await answerCaptcha(page, 'wrong');
  await expect(page.getByText('Неверный код с картинки')).toBeVisible();
  // A wrong answer brings a new picture. Its text is read from the server's state after it has
  // come, since the earlier text would no longer fit.
  await second;
  await answerCaptcha(page, server.state.captcha);
  await enterCode(page, 'Код из СМС');
  // Its blanks count, whether the field shows it or not.
  const secret = `${NEW_PASSWORD} `;
  await button(page, 'Показать пароль').first().click();
  await fill(page, { 'Новый пароль': secret, 'Повторите пароль': secret });
  await page.keyboard.press('Enter');
  await button(page, 'OK').click();

  await page.reload();
  // Signing in with the blank at the end shows that it was neither cut off on saving nor on
  // entering.
  await fillSignIn(page, household, secret);
  await button(page, 'Войти').click();
  await button(page, 'Не сохранять').click();
  await expect(tab(page, 'Главная')).toBeVisible();
});

test('by e-mail the way goes on in a letter', async ({ page, server }) => {
  const email = server.state.customers[0]?.contacts.find(({ type }) => type === 'email')?.value;
  await page.goto('/');
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();
  await openRecovery(page, String(email));
  // A way that isn't known leads nowhere.
  const restoring = /password\/restore/;
  // The answer is made up in the browser, so the server never sees this request.
  await page.route(restoring, (route) =>
    route.fulfill({ json: { error: 0, content: { type: 'pigeon' } } }),
  );
  const answered = page.waitForResponse(restoring);
  await answerCaptcha(page, server.state.captcha);
  await answered;
  await page.unroute(restoring);
  // The form is still there after the unknown answer and takes the picture's text again. This time
  // the request reaches the server, and the letter is announced.
  await answerCaptcha(page, server.state.captcha);
  await expect(page.getByText(/отправлено письмо с инструкциями/)).toBeVisible();
  await button(page, 'ОК').click();
  await expect(button(page, 'Вход')).toBeVisible();
});

// The remembered sign-in is the household's in both runs; only the customer whose password is
// reset differs.
for (const [whose, { login }] of [
  ['the remembered customer', customers.household],
  ['another customer', customers.oneAccount],
] as const) {
  test(`the letter of ${whose} leaves a sign-in that works`, async ({ page }) => {
    const saved = { type: 'contact', login: customers.household.login, password, branch: 'samara' };
    // Runs before the page's own scripts at every load, so opening the reset address puts the old
    // password back into the storage as well.
    await page.addInitScript(
      (accounts) => localStorage.setItem('user_auth_all_data', JSON.stringify(accounts)),
      [{ ...saved, clientType: 'individual' }],
    );
    await openApp(page, 'household');
    await expect(tab(page, 'Главная')).toBeVisible();
    const letter = new URLSearchParams({
      type: 'individual',
      contact: login,
      token: Buffer.from(login).toString('base64url'),
    });
    // The link is built here from the login, so no letter has to be asked for.
    await page.goto(`/reset/?${letter}`);
    await fill(page, { 'Новый пароль': NEW_PASSWORD, 'Повторите пароль': NEW_PASSWORD });
    await page.keyboard.press('Enter');
    await button(page, 'OK').click();

    await expect(field(page, 'Логин')).toHaveValue(customers.household.login);
    // Nothing is typed before this press. For the household the new password must have taken the
    // place of the remembered one; for another customer the remembered one must have been left
    // alone.
    await button(page, 'Войти').click();
    await expect(tab(page, 'Главная')).toBeVisible();
  });
}
