/*
 * Works through appeals, their answers, the questions and the feedback forms in a browser, as a
 * household and as an organisation, and compares what the page shows with what the server got. The
 * page is found by its visible Russian labels, through the helpers of steps. The server fixture is
 * the other end: refuse and drop make an operation fail, clear lifts that, and received gives the
 * requests of an operation. A failure has to be set before the step that sends the request and
 * cleared before the retry. Some tests skip the menus with openRoute, or hand the app an action
 * with dispatch.
 */
import { accountsOf } from '../server/state';
import {
  accountIn,
  attach,
  button,
  choose,
  dispatch,
  openAccount,
  openApp,
  openedFile,
  openMore,
  openRoute,
  tab,
} from './steps';
import { expect, test } from './test';

/**
 * Besides being the key for openAccount and accountIn, the number is the visible label of an
 * option and of a button, so it has to stay the one the server's data hold.
 */
const ACCOUNT = '630012004571';

test('an answer is found, its file opened, and the answer rated once', async ({ page, server }) => {
  await openAccount(page, ACCOUNT);
  await button(page, 'Мои обращения').click();
  await page.getByRole('button', { name: '№ 100245' }).click();
  await expect(page.getByText('Здравствуйте! С 1 июля')).toBeVisible();

  await button(page, 'Скачать файлы ответа').click();
  await button(page, 'Скачать').click();
  // The click is passed as a function, so that openedFile can be listening before the file opens.
  // The expected string joins the content type with the first characters of the content.
  expect(await openedFile(page, () => button(page, 'Открыть').click())).toBe(
    'application/pdf %PDF',
  );
  await button(page, 'Закрыть').click();

  // Chosen under 2, the reason has to survive the step to 1. With 4 sending is disabled until a
  // reason is given again, so the old one no longer counts.
  const reason = page.getByRole('radio', { name: 'Ответ на мой вопрос был непонятен' });
  await page.getByRole('radio', { name: '2 из 5' }).click();
  await reason.click();
  await page.getByRole('radio', { name: '1 из 5' }).click();
  await expect(reason).toBeChecked();
  await page.getByRole('radio', { name: '4 из 5' }).click();
  await expect(button(page, 'Отправить')).toBeDisabled();
  await page.getByRole('radio', { name: 'Свой вариант' }).click();
  await page.getByRole('textbox', { name: 'Свой вариант' }).fill('Быстро и вежливо');

  // The refused rating must leave the form as it was: after the message is confirmed, the same
  // button sends again without any new input, and the request still has the score of 4 and the
  // typed comment.
  server.refuse('evaluate', { code: 'busy', message: 'Попробуйте позже' });
  await button(page, 'Отправить').click();
  await expect(page.getByText('Попробуйте позже')).toBeVisible();
  await button(page, 'ОК').click();
  server.clear();
  await button(page, 'Отправить').click();
  await expect(page.getByRole('img', { name: 'Оценка: 4 из 5' })).toBeVisible();
  await expect(page.getByText('Пожалуйста, оцените')).toBeHidden();
  // Only the last request is looked at, so it makes no difference whether the refused one was
  // recorded too.
  expect(server.received('evaluate').at(-1)).toMatchObject({
    score: 4,
    comment: 'Быстро и вежливо',
  });
});

test('a complaint about a slow answer takes a file along and is an appeal of its own', async ({
  page,
  server,
}) => {
  await openAccount(page, ACCOUNT);
  await button(page, 'Мои обращения').click();
  await page.getByRole('button', { name: '№ 100391' }).click();
  // Without exact the text would match as a part of longer ones and in any case, and two matches
  // make the expectation fail.
  await expect(page.getByText('В обработке', { exact: true })).toBeVisible();
  await button(page, 'Пожаловаться на скорость ответа').click();

  // Sent empty first: the form has to name what is missing and stay open for the text.
  await button(page, 'Отправить').click();
  await expect(page.getByText('Вы не указали текст обращения')).toBeVisible();
  await page.getByRole('textbox', { name: 'Текст обращения' }).fill('Жду уже месяц');
  await attach(page, 0, 'letter.pdf');
  // Sending has to wait for this mark, or the request could go out before the file is uploaded,
  // and the list of files below would be empty.
  await expect(page.getByRole('img', { name: 'Загружен', exact: true })).toBeVisible();
  await button(page, 'Отправить').click();

  await expect(page.getByText('Ваше обращение отправлено!')).toBeVisible();
  await button(page, 'Закрыть').click();
  // The button goes once the complaint is sent, so one appeal isn't complained about twice in a
  // row.
  await expect(button(page, 'Пожаловаться на скорость ответа')).toBeHidden();
  const sent = server.received('complainTicket').at(-1) as { message: string; files: string[] };
  expect(sent.message).toBe('Жду уже месяц');
  expect(sent.files).toHaveLength(1);

  await button(page, 'Назад').click();
  await expect(page.getByRole('button', { name: 'Новое обращение' })).toBeVisible();
});

test('an answer that comes while its appeal is open is no complaint', async ({ page, server }) => {
  const { id, tickets } = accountIn(server, ACCOUNT);
  await openAccount(page, ACCOUNT);
  await button(page, 'Мои обращения').click();
  await page.getByRole('button', { name: '№ 100391' }).click();
  const complain = button(page, 'Пожаловаться на скорость ответа');
  await expect(complain).toBeVisible();
  // The copy keeps everything of the first ticket but the answer and can_complain. The test relies
  // on that ticket being № 100391, the one on the page; were the order another, the answer would
  // go to an appeal nobody looks at.
  const answer = { ...tickets[0], answer: 'Мастер придет завтра', can_complain: false };
  const payload = { id, tickets: [answer], isFirst: true };
  // The action plays the part of a list that arrives while the page is open, so nothing has to be
  // requested for it.
  await dispatch(page, { type: '[TICKET] receiveTickets', payload });
  await expect(page.getByText('Мастер придет завтра')).toBeVisible();
  await expect(complain).toBeHidden();
  // The button disappears after a sent complaint as well as after an answer. The page mustn't take
  // the one for the other and thank for a complaint nobody made.
  await expect(page.getByText('Ваше обращение отправлено!')).toBeHidden();
});

test('the help tab reminds once of missing personal data, and an appeal ends where it began', async ({
  page,
}) => {
  await openApp(page, 'oneAccount');
  await tab(page, 'Помощь').click();
  await button(page, 'Виртуальный консультант Сторина').click();
  await expect(page.getByText('Чат сейчас недоступен')).toBeVisible();
  await page.goBack();

  await button(page, 'Создать обращение').click();
  // This button belongs to the reminder and goes on to the form. The second visit below has no
  // such step: if the reminder came again, the heading wouldn't appear and the test would fail.
  await button(page, 'Вернуться в обращение').click();
  await expect(page.getByRole('heading', { name: 'Новое обращение' })).toBeVisible();
  await page.goBack();
  await button(page, 'Создать обращение').click();
  await expect(page.getByRole('heading', { name: 'Новое обращение' })).toBeVisible();
  // Back from the form leads to the help page, where it was opened, and not to a list of appeals.
  await page.goBack();
  await expect(button(page, 'Виртуальный консультант Сторина')).toBeVisible();
});

test('questions of the region open their answers; without any the page says so', async ({
  page,
  server,
}) => {
  // Set before the page is opened, because its very first load has to fail.
  server.drop('getFaqList');
  await openMore(page);
  await button(page, 'Вопрос/Ответ').click();
  await expect(page.getByText('Произошла ошибка, пожалуйста, попробуйте позже')).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();
  await button(page, 'Когда передавать показания?').click();
  await expect(page.getByText('С 15 по 25 число каждого месяца.')).toBeVisible();
  await expect(page.getByText('Передайте верные показания')).toBeHidden();
  // toEqual admits no further values, so the region's branch is all that the request carries.
  expect(server.received('getFaqList').at(-1)).toEqual({ branch_code: 'samara' });
});

test('an organisation writes on one page, about a contract or about none', async ({
  page,
  server,
}) => {
  await openMore(page, 'organization');
  await openRoute(page, 'More', 'HelpAndSupport');
  await button(page, 'Обратная связь').click();
  await choose(page, 'Тема обращения', 'Консультация');
  await choose(page, 'Причина обращения', 'По тарифам');
  await page.getByRole('textbox', { name: 'Текст обращения' }).fill('Какой тариф с января?');
  await choose(page, 'Наименование организации', 'ООО «Пример»');
  // With an organisation chosen, a contract is required too. The first press therefore ends in a
  // message, the second in success.
  await button(page, 'Отправить').click();
  await expect(page.getByText('Вы не указали номер лиц. счета')).toBeVisible();
  await choose(page, 'Договор', '63-000117');
  await button(page, 'Отправить').click();
  await expect(page.getByRole('heading', { name: 'Обращение успешно отправлено!' })).toBeVisible();
  // An array given to toMatchObject must also agree in length: one request in all, so the press
  // that was turned down has sent nothing.
  expect(server.received('createEntityTicket')).toMatchObject([
    { category_code: 'consultation', message: 'Какой тариф с января?', files: [] },
  ]);
});

test('a household writes on one page; a file that is there already has to go first', async ({
  page,
  server,
}) => {
  await openMore(page);
  await openRoute(page, 'More', 'CreateTicketFromMore', { call_type: 'despirancy_report' });
  await choose(page, 'Лицевой счет', ACCOUNT);
  await choose(page, 'Тема обращения', 'Консультация');
  await choose(page, 'Причина обращения', 'По тарифам');
  await page.getByRole('textbox', { name: 'Текст обращения' }).fill('Какой тариф с января?');
  // Both calls leave out the name and so attach the same default file, scan.pdf, as the label of
  // the delete button below shows.
  await attach(page, 0);
  await attach(page, 0);
  await expect(page.getByText('Ошибка! Файл с таким именем уже загружен!')).toBeVisible();
  await expect(button(page, 'Отправить')).toBeDisabled();
  // Two files of one name give two buttons with the same label. The last belongs to the later
  // file, and without it the form can be sent.
  await button(page, 'Удалить: scan.pdf').last().click();
  await button(page, 'Отправить').click();

  // Who called for the appeal thanks for it.
  await expect(page.getByText('Ваше обращение отправлено!')).toBeVisible();
  // Looked for inside the dialog, so that a button of the same name on the page beneath can't be
  // meant.
  await page.getByRole('dialog').getByRole('button', { name: 'Закрыть' }).click();
  await expect(page.getByRole('button', { name: ACCOUNT })).toBeVisible();
  // The phone number goes out as it is written for people, for example +7 (900) 000-00-00, and not
  // as bare digits.
  expect(server.received('createTicket')).toMatchObject([
    { phoneFormatted: expect.stringMatching(/^\+7 \(\d{3}\) \d{3}-\d\d-\d\d$/) },
  ]);
});

test('a new appeal opens over the list to which it will belong', async ({ page, server }) => {
  // The second account of all customers has to be one without appeals, as the list is expected to
  // be empty at the end.
  const { id } = server.state.customers.flatMap(accountsOf)[1] ?? {};
  await openApp(page, 'household');
  await expect(page.getByRole('button', { name: ACCOUNT })).toBeVisible();
  // goToCreate opens the form on top of the list of this account. One step back must therefore end
  // at the list and not at the accounts.
  await openRoute(page, 'Accounts', 'Tickets', { accountId: id, number: '', goToCreate: true });
  await expect(page.getByRole('heading', { name: 'Новое обращение' })).toBeVisible();
  await button(page, 'Назад').click();
  await expect(page.getByText('Обращений пока не создано')).toBeVisible();
});
