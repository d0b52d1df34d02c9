/*
 * Drives the meter forms through typing, checking, confirming and sending, with the test server
 * recording, holding, dropping or refusing the requests. The small locator helpers pick a zone of
 * the first meter or the box of the second, and they are looked up anew at each use, so they
 * survive reloads and changes of tab. Sending takes two steps, the button of the form and then the
 * one in the dialog. A failure set on the server lasts in these tests until server.clear(), which
 * is why retries come after it.
 */
import type { Page } from '@playwright/test';
import { periodTitle } from '../server/calendar';
import { accountIn, alert, button, openAccount, openApp, openRoute, tab } from './steps';
import { expect, test } from './test';

/**
 * Opens the forms through the tab. Any failure of loading has to be set up on the server before
 * this call.
 */
async function openMeters(page: Page, customer: 'household' | 'organization' = 'household') {
  await openApp(page, customer);
  await tab(page, 'Показания').click();
}

/** The form of one meter, from top to bottom of the page. */
const form = (page: Page, index = 0) =>
  page.getByRole('group', { name: /Показания счетчика/ }).nth(index);
/**
 * The zones are found by name within the first form; the second form is addressed by its only text
 * box, without a name.
 */
const peak = (page: Page) => form(page).getByRole('textbox', { name: 'Пик' });
const night = (page: Page) => form(page).getByRole('textbox', { name: 'Ночь' });
const water = (page: Page) => form(page, 1).getByRole('textbox');

/**
 * Both buttons are called "Передать", and only the scope tells them apart. The readings must pass
 * the form's own checks, otherwise no dialog opens and the second click waits in vain.
 */
async function send(page: Page) {
  await form(page).getByRole('button', { name: 'Передать' }).click();
  await alert(page).getByRole('button', { name: 'Передать' }).click();
}

test('a household sends two zones; what was typed for another meter stays', async ({
  page,
  server,
}) => {
  await openAccount(page, '630012004571');
  await button(page, 'История показаний').click();
  // The titles come from the server's calendar, counted in months back: 0 is the current month and
  // 1 the one before. The current month is hidden until something has been sent in it.
  const month = (ago: number) => button(page, periodTitle(ago));
  await expect(month(1)).toBeVisible();
  await expect(month(0)).toBeHidden();

  await tab(page, 'Показания').click();
  await expect(peak(page)).toBeFocused();
  await water(page).fill('240');
  // Leading zeros, a decimal comma and a trailing zero are typed on purpose. "007260,50" is shown
  // as 7 260,5 with a non-breaking space and is sent as "7260.5". A consumption of 132,5 means
  // that the last reading was 7128.
  await peak(page).fill('007260,50');
  await expect(form(page).getByText('Потребление: 132,5 кВт·ч')).toBeVisible();
  // Enter has to move the focus to the night zone, because the next digits are typed without
  // naming a box. The t2 of "3500" in the request proves it.
  await page.keyboard.press('Enter');
  await page.keyboard.type('3500');

  // The answer is held so that the second click of the double click in the dialog falls while the
  // request is still under way. The first double click must not confirm the dialog that it has
  // just opened.
  const answer = server.hold('sendMeterDeviceMetrics');
  await form(page).getByRole('button', { name: 'Передать' }).dblclick();
  await expect(alert(page)).toContainText('Пик (T1) - 7\u00a0260,5');
  await alert(page).getByRole('button', { name: 'Передать' }).dblclick();
  answer();
  await expect(alert(page)).toContainText('Ваши показания успешно приняты.');
  // toMatchObject also compares the length of an array, so this allows exactly one request.
  expect(server.received('sendMeterDeviceMetrics')).toMatchObject([{ t1: '7260.5', t2: '3500' }]);
  await button(page, 'Ок').click();
  await expect(page.getByText('Вам удобно передавать показания')).toBeVisible();
  await button(page, 'Закрыть').click();

  await expect(page.getByText('Показания переданы')).toBeVisible();
  await expect(peak(page)).toHaveValue('7\u00a0260,5');
  await expect(water(page)).toHaveValue('240');
  await button(page, 'Редактировать').click();
  await expect(peak(page)).toBeFocused();
  await expect(form(page).getByRole('button', { name: 'Передать' })).toBeVisible();

  // This tab still has the history open, and the current month has to appear in it without the
  // history being opened again.
  await tab(page, 'Главная').click();
  await expect(month(0)).toBeVisible();
});

test('typed readings outlive another tab, a reload and a way through the account', async ({
  page,
}) => {
  await openMeters(page);
  await peak(page).fill('7200');
  await tab(page, 'Помощь').click();
  await tab(page, 'Показания').click();
  await expect(peak(page)).toHaveValue('7\u00a0200');
  await page.reload();
  // After the reload the form is reached by another way, through the account. The number occurs
  // more than once on the page, hence first().
  await page.getByText('630012004571').first().click();
  await page.getByRole('button', { name: 'Передать показания' }).first().click();
  await expect(peak(page)).toHaveValue('7\u00a0200');
});

test('errors stand under their zones, the customer’s own and the server’s', async ({
  page,
  server,
}) => {
  await openMeters(page);
  await peak(page).fill('7.2.0');
  await form(page).getByRole('button', { name: 'Передать' }).click();
  // The array checks the number and the order of the messages too: "7.2.0" is no number, and the
  // night zone is empty.
  await expect(form(page).getByRole('alert')).toHaveText([
    'Неверно указаны показания',
    'Не указаны показания',
  ]);
  await expect(alert(page)).toBeHidden();

  await peak(page).fill('7200');
  // A reading below the last one gets only a remark in the form and can still be sent. The refusal
  // that then appears under the zone comes from the server.
  await night(page).fill('12');
  await expect(form(page).getByText('Меньше последних показаний')).toBeVisible();
  await send(page);
  // Given a single pattern, the locator has to match one element, so only one zone may show an
  // error.
  await expect(form(page).getByRole('alert')).toHaveText(/^Показание меньше предыдущего: /);
  await expect(night(page)).toBeFocused();
  await expect(night(page)).toHaveValue('12');

  // This refusal concerns no single zone, so it is told in a dialog, and the typed readings stay.
  server.refuse('sendMeterDeviceMetrics', { code: 'window_closed', message: 'Прием завершен' });
  await send(page);
  await expect(alert(page)).toContainText('Прием завершен');
  await button(page, 'ОК').click();
  await expect(peak(page)).toHaveValue('7\u00a0200');
});

test('a lost connection is told and loses nothing', async ({ page, server }) => {
  await openMeters(page);
  await peak(page).fill('7200');
  await night(page).fill('3500');
  server.drop('sendMeterDeviceMetrics');
  await send(page);
  await expect(alert(page)).toContainText('Не удалось отправить запрос');
  await button(page, 'ОК').click();

  // The form is not filled again before the second attempt; its success shows that the readings
  // outlived the lost connection.
  server.clear();
  await send(page);
  await expect(alert(page)).toContainText('успешно приняты');
});

test('meters that could not be loaded can be asked for again', async ({ page, server }) => {
  // The list is requested while the page opens, so the failure must be set before that.
  server.drop('getMeterDeviceList');
  await openMeters(page);
  await expect(page.getByText('Произошла ошибка при получении данных')).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();
  await expect(peak(page)).toBeVisible();
});

test('an organisation chooses a premise and is warned of an unusual consumption', async ({
  page,
  server,
}) => {
  await openMeters(page, 'organization');
  await page.getByRole('button', { name: 'Промышленная, д. 1' }).click();
  await page.getByRole('radio', { name: 'Промышленная, д. 2' }).click();
  const reading = form(page).getByRole('textbox', { name: 'Показание' });
  const warning = page.getByText('превышает средний расход');

  // The last reading is taken from the page, from the text made up of digits and spaces alone. \s
  // also removes non-breaking spaces, so "12 480" would become 12480.
  const last = Number(
    (
      await form(page)
        .getByText(/^[\d\s]+$/)
        .innerText()
    ).replace(/\s/g, ''),
  );
  // The two increases lie on either side of the limit for the warning: 1840 stays silent and 18
  // 400 sets it off.
  await reading.fill(String(last + 1840));
  await expect(page.getByText('Потребление: 1 840 кВт·ч')).toBeVisible();
  await expect(warning).toBeHidden();
  await reading.fill(String(last + 18_400));
  await expect(warning).toBeVisible();
  // Closing the warning neither corrects nor blocks the reading: the request below still carries
  // the last value plus 18 400.
  await page.getByRole('button', { name: 'Закрыть' }).click();
  await expect(warning).toBeHidden();

  await send(page);
  await expect(alert(page)).toContainText('успешно приняты');
  // Organisations send through a method of their own, and a meter with one zone fills only t1.
  expect(server.received('sendEntityMeterDeviceMetrics')).toMatchObject([
    { t1: String(last + 18_400) },
  ]);
});

test('an overdue verification leads to the appeal about it, past one that is still being written only when asked', async ({
  page,
}) => {
  const reason = page.getByText('Опломбировка или проверка прибора учета');
  const writeAppeal = async () => {
    await button(page, 'Порядок действий при проверке счетчика').click();
    await page.getByRole('link', { name: 'Обращение' }).click();
  };
  await openMeters(page);
  await writeAppeal();
  await button(page, 'Шаг 1').click();
  await expect(reason).toBeVisible();

  // The order matters. "Отмена" keeps the appeal already begun, with its reason still on view, so
  // the same question can come up again; "Да" throws it away, and the reason is no longer shown.
  for (const answer of ['Отмена', 'Да']) {
    await tab(page, 'Показания').click();
    await writeAppeal();
    await expect(alert(page)).toContainText('Все введенные данные будут утеряны');
    await button(page, answer).click();
    await expect(reason).toBeVisible({ visible: answer === 'Отмена' });
  }
});

test('the meters of a building are found by address', async ({ page, server }) => {
  const { id: accountId } = accountIn(server, '630012004571');
  await openApp(page, 'household');
  // The application must have come up before the jump straight to the route.
  await expect(tab(page, 'Показания')).toBeVisible();
  server.drop('getObjectMeterDeviceList');
  await openRoute(page, 'Accounts', 'AccountObjectMeters', { accountId });
  await expect(page.getByText('Произошла ошибка при получении данных')).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();
  await expect(page.getByRole('heading', { name: 'Счетчики жильцов' })).toBeVisible();
  await expect(page.getByRole('button', { name: /Садовая, д. 12/ })).toBeVisible();
  // Nothing is sent here; the test only makes sure that a meter found this way has a form that can
  // be sent.
  await peak(page).fill('99999');
  await night(page).fill('99999');
  await expect(form(page).getByRole('button', { name: 'Передать' })).toBeEnabled();
});
