/*
 * Checks in a browser what a customer can look up and correct: former readings, bills, meter data,
 * statements and charges. Where a test needs more data than the server has, it adds them to the
 * server's state before the account is opened. Several tests then let one load fail with drop and
 * go on with clear and a retry. Months are never written out for the histories but come from
 * periodOf and periodTitle, where a greater number lies further back, so the expectations move
 * with the calendar.
 */
import { periodOf, periodTitle } from '../server/calendar';
import { accountIn, alert, button, openAccount, openedFile, openMore, openRoute } from './steps';
import { expect, test } from './test';

const HOUSEHOLD = '630012004571';
const CONTRACT = '63-000117';

test('former readings are found by month, meter and source', async ({ page, server }) => {
  // More than come with one answer.
  const { meters } = accountIn(server, HOUSEHOLD);
  const [electricity] = meters;
  // The copies differ from the first meter in id and number alone: id 7 gets the number 90007, id
  // 119 gets 9000119. An account without meters would get none.
  for (let id = 0; electricity && id < 120; id++) {
    meters.push({ ...electricity, id, number: `9000${id}` });
  }
  server.drop('getMetersStatistics');
  await openAccount(page, HOUSEHOLD);
  await button(page, 'История показаний').click();
  await expect(page.getByText('Не удалось загрузить данные')).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();
  await button(page, 'Загрузить еще').click();
  await button(page, periodTitle(6)).click();
  // An offset of 500 shows that loading more asks for what follows the first 500 entries instead
  // of starting again.
  expect(server.received('getMetersStatistics').at(-1)).toMatchObject({ offset: 500 });

  // The next period is the later one, so the number of the title falls from 6 to 5.
  await button(page, 'Следующий период').click();
  await expect(page.getByRole('heading', { name: periodTitle(5) })).toBeVisible();
  const meter = page.getByRole('button', { name: `№ПУ ${electricity?.number}` });
  await expect(meter).toContainText('кВт·ч');
  await meter.click();
  await page.getByRole('button', { name: 'Источник поступления показаний' }).click();
  // Both zones have to appear in this order, each with a whole number before the comma; [\d\s]+
  // allows for spaces between the thousands. The s flag lets the dots run across line breaks, and
  // the backslashes are doubled because the pattern is built from a string.
  await expect(page.getByRole('dialog')).toContainText(
    new RegExp(`20.${periodOf(5)}.*Пик \\(T1\\), [\\d\\s]+,00.*Ночь \\(T2\\), [\\d\\s]+,00`, 's'),
  );
});

test('readings of a contract are shown and exported by premise', async ({ page, server }) => {
  await openAccount(page, CONTRACT, 'organization');
  await button(page, 'Показания приборов').click();
  await button(page, 'Фильтр').click();
  await page.getByRole('button', { name: /ул. Промышленная, д. 1/ }).click();
  // The $ ties the match to the end of the address, so that д. 21 wouldn't be taken for д. 2.
  await page.getByRole('radio', { name: /д. 2$/ }).click();
  await button(page, periodTitle(1)).click();
  const [, second] = accountIn(server, CONTRACT).meters;
  // The expectation accepts a single match only, so it also proves that the filter has left one
  // meter: the second, which stands at the chosen premise.
  await expect(page.getByRole('button', { name: /№ПУ/ })).toContainText(second?.number ?? '');
  // Another window doesn't turn the pages.
  await page.setViewportSize({ width: 1100, height: 800 });
  // An unwanted turn would follow the resize with a delay. Checked at once, the old heading would
  // still be there and prove nothing.
  await page.waitForTimeout(500);
  await expect(page.getByRole('heading', { name: periodTitle(1) })).toBeVisible();
  await page.goBack();

  // The export asks for confirmation, so both clicks belong to the action that leads to the file.
  const file = openedFile(page, async () => {
    await button(page, 'Выгрузить в файл').click();
    await button(page, 'Да').click();
  });
  expect(await file).toBe('application/pdf %PDF');
  // Exactly one request is allowed, and the premise chosen in the filter must still be in it after
  // the way into the month and back. The id is compared as text, which is how it is sent.
  expect(server.received('downloadEntityMetersStatistics')).toEqual([
    expect.objectContaining({ premise_id: String(second?.premise), account_number: CONTRACT }),
  ]);
});

test('each bill is there as a whole and service by service', async ({ page, server }) => {
  await openAccount(page, HOUSEHOLD);
  await button(page, 'Начисления').click();
  // The buttons here carry the same title without its comma.
  const month = (ago: number) => button(page, periodTitle(ago).replace(',', ''));
  await expect(month(1)).toBeVisible();
  // Dropped only after the first bills are there, so that the failure hits the load which
  // scrolling down to older months sets off.
  server.drop('getAccrualsStatistics');
  await month(10).scrollIntoViewIfNeeded();
  await expect(page.getByText('Не удалось получить начисления с сервера')).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();
  await month(11).scrollIntoViewIfNeeded();

  await month(1).click();
  await page.getByRole('button', { name: /Перерасчет, руб.\s*-184,20/ }).click();
  const bill = page.getByRole('dialog');
  await expect(bill.getByText('Тариф, Ночь (T2), руб.')).toBeVisible();
  await button(page, 'Следующая услуга').click();
  // The counter alone doesn't show that the sheet has moved. A text beside the visible part still
  // counts as visible, hence the check against the viewport for the service.
  await expect(bill.getByText('2 / 6')).toBeVisible();
  await expect(bill.getByText('Холодное водоснабжение')).toBeInViewport();
});

test("a placeholder of a meter's passport is replaced by what the customer knows", async ({
  page,
  server,
}) => {
  await openMore(page);
  await button(page, 'Мои приборы учета').click();
  const meter = page.getByRole('button', { name: /Необходимо обновить данные/ });
  await meter.click();
  const model = page.getByRole('textbox', { name: 'Модель' });
  // The search fails while the model is typed. After clear nothing is typed again, so the
  // suggestion can appear only if the page repeats the search by itself.
  server.drop('getMeterDevicesByName');
  await model.fill('вс-1');
  await expect(page.getByText('Модель не найдена.')).toBeVisible();
  server.clear();
  await expect(button(page, 'ВС-15 П')).toBeVisible();
  await model.fill('Неизвестная');
  await expect(page.getByText('Модель не найдена.')).toBeVisible();
  // A model that the search doesn't find can't be saved; it has to be picked from the suggestions,
  // which fills in the manufacturer as well.
  await expect(button(page, 'Сохранить')).toBeDisabled();
  await model.fill('вс-1');
  await button(page, 'ВС-15 П').click();
  await expect(page.getByRole('textbox', { name: 'Производитель' })).toHaveValue('Водомер-Пример');

  const verified = page.getByRole('textbox', { name: 'Дата последней поверки' });
  // This date comes before the release date that the form still has. Setting the release to
  // 01.01.2000, a year before the check, makes the pair valid without touching this field again.
  await verified.fill('01.01.2001');
  await expect(
    page.getByText('Дата последней поверки не может быть раньше даты выпуска'),
  ).toBeVisible();
  await expect(button(page, 'Сохранить')).toBeDisabled();
  await page.getByRole('textbox', { name: 'Дата выпуска' }).fill('01.01.2000');

  server.refuse('updateMeterDeviceInfo', { code: 'busy', message: 'Справочник занят' });
  await button(page, 'Сохранить').click();
  await expect(alert(page)).toContainText('Справочник занят');
  await button(page, 'ОК').click();
  server.clear();
  await button(page, 'Сохранить').click();
  // The locator looks for the request to update the data, so being hidden means that this label is
  // gone after the save.
  await expect(meter).toBeHidden();
  // Arrays are compared by place and length: four parameters with one key each, in exactly this
  // order.
  expect(server.received('updateMeterDeviceInfo').at(-1)).toMatchObject({
    parameters: [
      { manufacturer: 'Водомер-Пример' },
      { model: 'ВС-15 П' },
      { verification_date: '01.01.2001' },
      { release_date: '01.01.2000' },
    ],
  });
});

test('statements are ordered, and opened once they are ready', async ({ page, server }) => {
  const { id, reports } = accountIn(server, HOUSEHOLD);
  const updated_at = '01.12.2026 10:00';
  for (let order = 0; order < 7; order++) {
    // The orders share kind and date and differ in request_guid alone. They have to be in the
    // state before the page loads its list.
    reports.push({ doc_type: 'PENI', request_guid: `order-${order}`, updated_at });
  }
  await openAccount(page, HOUSEHOLD);
  await openRoute(page, 'Accounts', 'AccountReportsScreen', { accountId: id });
  const unready = page.getByText('Справка по детализации пени');
  // The list shows five at first and the button brings the other two, which makes seven.
  await expect(unready).toHaveCount(5);
  await button(page, 'Загрузить ещё').click();
  await expect(unready).toHaveCount(7);

  await button(page, 'Заказать справку').click();
  await page.getByRole('textbox', { name: 'Начало периода' }).fill('06.2026');
  // From 06.2026 to 05.2026 runs backwards and can't be ordered. A period that begins and ends in
  // 06.2026 is a single month and can.
  await page.getByRole('textbox', { name: 'Конец периода' }).fill('05.2026');
  await expect(button(page, 'Заказать')).toBeDisabled();
  await page.getByRole('textbox', { name: 'Конец периода' }).fill('06.2026');
  await button(page, 'Заказать').click();
  await button(page, 'Понятно').click();
  const statement = button(page, 'Выписка по лицевому счету');
  // The words only name the two rounds. The second has to give the same file although the
  // statement has been fetched before.
  for (const _ of ['downloaded', 'opened again']) {
    expect(await openedFile(page, () => statement.click())).toBe('application/pdf %PDF');
  }
  // An unready statement is found by its text, as above, but offers no button to open it.
  await expect(button(page, 'Справка по детализации пени')).toHaveCount(0);
});

test('what was charged in the current period leads to its chart', async ({ page, server }) => {
  const { id } = accountIn(server, HOUSEHOLD);
  await openAccount(page, HOUSEHOLD);
  server.drop('getAccountAccruals');
  await openRoute(page, 'Accounts', 'AccountAccruals', { id, number: HOUSEHOLD });
  // The failure must have reached the page before clear is called, or the load might still succeed
  // and there would be nothing to repeat.
  await button(page, 'Повторить').waitFor();
  server.clear();
  await button(page, 'Повторить').click();
  // Charged in every season, and without a reading.
  const waste = { name: /^Обращение с твёрдыми/ };
  await page.getByRole('button', waste).click();
  await expect(page.getByRole('dialog')).toContainText('Начислено за период');
  await page.keyboard.press('Escape');
  await button(page, 'Анализ начислений').click();
  await expect(page.getByRole('radio', waste)).toBeVisible();
});

test('the last readings of a meter are shown by tariff zone', async ({ page }) => {
  await openMore(page);
  // The device comes whole with the route, so the test needs nothing from the server's state. The
  // night reading is '0', which is still a reading: its zone has to be shown.
  await openRoute(page, 'Meters', 'MeterInfo', {
    device: {
      number: '77',
      zoning: 2,
      sent: { date: '20.11.2026', t1_formatted: '1 045', t2_formatted: '0' },
    },
  });
  await expect(page.getByText('Счетчик №77')).toBeVisible();
  await expect(page.getByText('Последние переданные показания от 20.11.2026')).toBeVisible();
  await expect(page.getByText('Ночь (T2)')).toBeVisible();
});
