import {
  alert,
  attach,
  beginAppeal,
  button,
  choose,
  next,
  openAccount,
  openMore,
  tab,
} from './steps';
import { expect, test } from './test';

const ACCOUNT = '630012004571';

test('an appeal with files gets through in spite of refusals, and nothing of it is lost', async ({
  page,
  server,
}) => {
  await openAccount(page, ACCOUNT);
  await button(page, 'Создать обращение').click();
  await next(page);
  await button(page, 'OK').click();
  await choose(page, 'Тема обращения', 'Консультация');
  await choose(page, 'Причина обращения', 'По прибору учета');
  await next(page);

  await next(page);
  await expect(page.getByText('Обязательное поле')).toBeVisible();
  await page.getByRole('textbox', { name: 'Текст обращения' }).fill('Счетчик шумит');
  await next(page);
  await next(page);

  server.refuse('uploadTicketFiles', { code: 'busy', message: 'Сервер занят' });
  await attach(page, 0, 'photo.pdf');
  await expect(page.getByText('Сервер занят')).toBeVisible();
  server.clear();
  await button(page, 'Загрузить снова: photo.pdf').click();
  await attach(page, 0, 'passport.pdf');
  await expect(page.getByRole('img', { name: 'Загружен', exact: true })).toHaveCount(2);
  await button(page, 'Удалить: passport.pdf').click();

  // The same reason once more is no new appeal.
  await button(page, 'Шаг 1').click();
  await choose(page, 'Причина обращения', 'По прибору учета');
  await button(page, 'Шаг 4').click();
  await next(page);

  await page.goBack();
  await expect(page.getByText('Все введенные данные будут утеряны')).toBeVisible();
  await button(page, 'Отмена').click();
  let question = '';
  page.once('dialog', async (dialog) => {
    question = dialog.type();
    await dialog.dismiss();
  });
  await page.evaluate(() => window.location.reload());
  await expect.poll(() => question).toBe('beforeunload');

  server.refuse('createTicket', { code: 'busy', message: 'Попробуйте позже' });
  await button(page, 'Отправить').click();
  await expect(page.getByText('Попробуйте позже')).toBeVisible();
  await button(page, 'ОК').click();
  server.clear();

  // The server has the next one, but its answer is lost on the way.
  await page.route('**/ticket/create', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await button(page, 'Отправить').click();
  await expect(alert(page)).toContainText('Не удалось отправить запрос');
  await button(page, 'ОК').click();
  await button(page, 'Отправить').click();
  await expect(alert(page)).toContainText('Обращение с таким же текстом уже получено');
  await button(page, 'Не отправлять').click();
  await expect(page.getByRole('heading', { name: 'Обращение успешно отправлено!' })).toBeVisible();
  expect(server.received('createTicket')).toHaveLength(2);

  const sent = server.received('createTicket').at(-1) as { message: string; files: string[] };
  expect(sent.message).toBe('Счетчик шумит');
  expect(sent.files).toHaveLength(1);
  expect(server.received('removeUploadedTicketFiles')).toHaveLength(1);

  await button(page, 'OK').click();
  await expect(page.getByRole('heading', { name: `№${ACCOUNT}` })).toBeVisible();
});

test('an organisation without contracts names the one it writes about', async ({
  page,
  server,
}) => {
  for (const { places } of server.state.customers) for (const place of places) place.accounts = [];
  await openMore(page, 'organization');
  await button(page, 'Обратная связь').click();
  await page.getByRole('textbox', { name: 'Номер договора' }).fill('63-000999');
  await choose(page, 'Тема обращения', 'Консультация');
  await choose(page, 'Причина обращения', 'По прибору учета');
  await next(page);
  await page.getByRole('textbox', { name: 'Текст обращения' }).fill('Договора нет в кабинете');
  await next(page);
  await next(page);
  await next(page);
  await button(page, 'Отправить').click();
  await expect(page.getByRole('heading', { name: 'Обращение успешно отправлено!' })).toBeVisible();
  expect(server.received('createEntityTicket')).toMatchObject([
    { message: 'Номер договора 63-000999\nДоговора нет в кабинете' },
  ]);
});

test('a household gives in the appeal what its profile lacks', async ({ page, server }) => {
  for (const { mainContacts } of server.state.customers) {
    delete mainContacts.phone;
    delete mainContacts.email;
  }
  await openAccount(page, ACCOUNT);
  await beginAppeal(page, 'Консультация', 'По прибору учета');
  await page.getByRole('textbox', { name: 'Текст обращения' }).fill('Счетчик шумит');
  await next(page);
  await expect(page.getByRole('textbox', { name: 'ФИО заявителя' })).not.toBeEditable();
  await page.getByRole('textbox', { name: 'Телефон' }).fill('9000000001');
  await page.getByRole('button', { name: 'Email' }).click();
  await page.getByRole('dialog').getByText('@').click();
  await next(page);
  await next(page);
  await button(page, 'Отправить').click();
  await expect(page.getByRole('heading', { name: 'Обращение успешно отправлено!' })).toBeVisible();
  expect(server.received('createTicket')).toMatchObject([
    { phone: '+79000000001', email: expect.stringContaining('@') },
  ]);
});

test('what was typed for a reason is there again when the reason is; required papers are asked for', async ({
  page,
  server,
}) => {
  await openAccount(page, ACCOUNT);
  await button(page, 'Создать обращение').click();
  await choose(page, 'Тема обращения', 'Операции по лицевому счету');
  await choose(page, 'Причина обращения', 'Изменение других данных лицевого счета');
  await next(page);
  const data = page.getByRole('textbox', { name: 'Данные для изменения' });
  await data.fill('Новая улица');
  await page.setViewportSize({ width: 844, height: 390 });
  await expect(page.getByRole('heading', { name: 'Главная' })).toBeVisible();
  await expect(data).toHaveValue('Новая улица');
  // At twice the size, what stands still would leave no room for the form.
  await page.setViewportSize({ width: 195, height: 422 });
  await button(page, 'Далее').scrollIntoViewIfNeeded();
  await expect(page.getByRole('heading', { name: 'Опишите суть' })).not.toBeInViewport();
  await page.setViewportSize({ width: 390, height: 844 });

  await button(page, 'Шаг 1').click();
  await choose(page, 'Причина обращения', 'Перерасчет за временное отсутствие');
  await choose(page, 'Причина обращения', 'Изменение других данных лицевого счета');
  await next(page);
  await expect(data).toHaveValue('Новая улица');
  await next(page);

  await choose(page, 'Статус заявителя', 'Собственник');
  await next(page);
  await next(page);
  await expect(page.getByText('Обязательный документ')).toHaveCount(1);
  await expect(button(page, 'Шаг 5')).toBeDisabled();
  await button(page, 'Шаг 1').click();
  await expect(button(page, 'Шаг 4')).toBeEnabled();
  expect(server.received('createTicket')).toEqual([]);
});

test('a form that went with an old build brings the new one', async ({ page }) => {
  await openAccount(page, ACCOUNT);
  await page.route(/refund-\w+\.js$/, (route) => route.fulfill({ status: 404 }));
  await page.route('/', (route) => route.fulfill({ body: 'The page of the next build' }), {
    times: 1,
  });
  page.once('dialog', (dialog) => dialog.accept());
  await button(page, 'Создать обращение').click();
  await choose(page, 'Тема обращения', 'Операции по лицевому счету');
  await Promise.all([
    page.waitForEvent('load'),
    choose(page, 'Причина обращения', 'Возврат денежных средств'),
  ]);
  await expect(tab(page, 'Главная')).toBeVisible();
});
