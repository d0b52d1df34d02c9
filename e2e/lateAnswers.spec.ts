/*
 * Checks answers that arrive after the customer has left the sheet or page that asked for them.
 * during holds back the answer to one operation, acts on the page in the meantime, then lets the
 * answer go and gives the page time to deal with it. The expectations come after that, when a late
 * answer has had its chance to disturb what is open now.
 */
import type { Page } from '@playwright/test';
import type { RunningServer } from '../server/createServer';
import { demoLogins } from '../server/seed';
import { alert, button, openApp, openMore, openProfile, tab } from './steps';
import { expect, test } from './test';

/** Does something while an answer is on its way, and waits until the page has dealt with it. */
async function during(
  page: Page,
  server: RunningServer,
  operation: Parameters<RunningServer['hold']>[0],
  path: string,
  act: () => Promise<void>,
) {
  // hold has to come before the action that sends the request. It returns the function that
  // releases the answer.
  const answer = server.hold(operation);
  // Listening starts before anything is sent, so the response can't be missed. The first one whose
  // address contains path ends the wait, so path must fit no other call that is answered
  // meanwhile.
  const answered = page.waitForResponse((response) => response.url().includes(path));
  await act();
  answer();
  // A response is reported once its headers are there; finished waits for the body too.
  await (await answered).finished();
  // Nothing visible marks that the page has handled the answer, and a test that expects no change
  // would pass too early without this pause.
  await page.waitForTimeout(300);
}

test('a closed sheet neither goes on with a contact nor makes it the main one', async ({
  page,
  server,
}) => {
  await openProfile(page);
  await button(page, 'Данные для авторизации').click();
  const phone = page.getByRole('button', { name: 'Номер телефона: ' });
  const code = page.getByRole('textbox', { name: 'Код подтверждения' });
  // Needs the sheet of phone numbers to be open, and ends with the request for a new one sent.
  const add = async () => {
    await button(page, 'Добавить новый').click();
    await page.getByRole('textbox', { name: 'Телефон' }).fill('89005550189');
    await button(page, 'Добавить').click();
  };

  await phone.click();
  await during(page, server, 'addContact', '/contacts/add', async () => {
    await add();
    await page.goBack();
    // The sheet that asked is closed and a new one is open when the answer comes. The new one has
    // to stay at its list and not jump to the code.
    await phone.click();
  });
  await expect(button(page, 'Добавить новый')).toBeVisible();

  await add();
  await code.fill(demoLogins.code);
  await during(page, server, 'verifyContact', '/contacts/verify', async () => {
    await button(page, 'Подтвердить').click();
    await page.goBack();
  });
  await expect(alert(page)).toHaveCount(0);
  // Confirming the contact was done by the server, but making it the main one was a further step
  // of the closed sheet and mustn't follow.
  expect(server.received('setMainContact')).toEqual([]);
  await phone.click();
  // The contact is there nevertheless: 89005550189 is shown with +7 for the 8, five digits masked
  // and the last two kept.
  await expect(page.getByRole('radio', { name: '+7900*****89' })).toBeVisible();
});

test('the correction of one meter leaves the form of the next alone', async ({ page, server }) => {
  await openMore(page);
  await button(page, 'Мои приборы учета').click();
  const outdated = page.getByRole('button', { name: /Необходимо обновить данные/ });
  const released = page.getByRole('textbox', { name: 'Дата выпуска' });
  await outdated.first().click();
  await page.getByRole('textbox', { name: 'Производитель' }).fill('Водомер');
  await during(page, server, 'updateMeterDeviceInfo', '/meter/data/update', async () => {
    await button(page, 'Сохранить').click();
    await page.goBack();
    // first and last must be two different meters, so at least two have to be outdated. The form
    // of the second is being filled in when the first one's save is answered.
    await outdated.last().click();
    await released.fill('01.02.2003');
  });
  await expect(released).toHaveValue('01.02.2003');
});

test('an added account closes its own page, whatever is open by then', async ({ page, server }) => {
  await openApp(page, 'household');
  await button(page, 'Добавить лицевой счет').click();
  await page.getByRole('textbox', { name: 'Номер лицевого счета' }).fill('630012000777');
  await page.getByRole('button', { name: 'Выберите регион' }).click();
  await page.getByRole('radio', { name: 'Самарский' }).click();
  await page.getByRole('textbox', { name: 'Фамилия' }).fill('Новосёлова');
  // The answer held back is one requested after the account has been added. By then the customer
  // has gone to another tab, which must stay open and free of dialogs.
  await during(page, server, 'getTypeShowNPS', 'nps', async () => {
    await button(page, 'Добавить').click();
    await button(page, 'Ок').click();
    await tab(page, 'Помощь').click();
  });
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Помощь' })).toBeVisible();
  await tab(page, 'Главная').click();
  // The list shows again with the new account, so the form beneath the other tab has been closed.
  await expect(page.getByRole('button', { name: '630012000777' })).toBeVisible();
});
