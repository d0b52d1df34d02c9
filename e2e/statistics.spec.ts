/*
 * Walks through the statistics of accruals, payments, consumption and tariffs, for a household and
 * for a contract. Failures are made either in the browser, by routes that abort or rewrite an
 * answer, or on the server, by dropping or refusing an operation. Expected months are computed by
 * the server's own calendar helpers, counted back from now, so the tests do not age. Files are
 * checked through the popup they open in.
 */
import { periodOf, periodTitle } from '../server/calendar';
import { accountIn, alert, button, openAccount, openedFile, openRoute } from './steps';
import { expect, test } from './test';

const HOUSEHOLD = '630012004571';
const CONTRACT = '63-000117';

test('a household sees why a month cost more than another', async ({ page }) => {
  // Only the request with offset 10 matches, so the first months load normally while the further
  // ones fail.
  const secondPage = /statistics\/accruals\?.*offset=10/;
  await page.route(secondPage, (route) => route.abort());
  await openAccount(page, HOUSEHOLD);
  await button(page, 'Статистика начислений').click();
  const month = (ago: number) => page.getByRole('button', { name: periodTitle(ago) });

  // Further months that fail leave the others in place.
  await button(page, 'Загрузить еще').click();
  await expect(page.getByText('Не удалось загрузить данные')).toBeVisible();
  await expect(month(1)).toBeVisible();
  await page.unroute(secondPage);
  // Bills are told apart by their place, not by a period that several may have or none.
  await page.route(secondPage, async (route) => {
    // The real answer is fetched and only its periods are emptied, so everything else still fits
    // the seeded bills.
    const json = await (await route.fetch()).json();
    for (const accrual of json.content.accruals) accrual.period = null;
    await route.fulfill({ json });
  });
  await button(page, 'Повторить').click();
  await month(11).click();

  // The pattern of month, comma and year picks the bill's title out from the page's other
  // headings.
  const title = page.getByRole('heading', { name: /^[А-Я][а-я]+, \d{4}$/ });
  await expect(title).toHaveText(periodTitle(11));
  await page.getByRole('button', { name: 'Скачать квитанцию' }).click();
  await expect(alert(page)).toContainText('Произошла ошибка при загрузке данных для квитанции');
  await button(page, 'Ок').click();
  await button(page, 'Следующий период').click();
  await expect(title).toHaveText(periodTitle(10));

  await page.getByRole('radio', { name: 'График' }).click();
  const chart = page.getByRole('slider', { name: 'Всего, ₽' });
  const chosen = page.getByText(/^Итого за /);
  // The chart opens on the bill that was being read, ten months back, not on the newest one.
  await expect(chosen).toHaveText(`Итого за ${periodTitle(10)}`);
  // To the right lie newer months, so one step leads from ten months back to nine.
  await chart.press('ArrowRight');
  await expect(chosen).toHaveText(`Итого за ${periodTitle(9)}`);
  await expect(chart).toHaveAttribute('aria-valuetext', /^[А-Я][а-я]+ \d{4}: \d.*,\d\d\s₽$/);
  await chart.hover();
  // Down the page the choice stays, along the chart it follows.
  await page.mouse.wheel(0, 300);
  await expect(chosen).toBeInViewport();
  await expect(chosen).toHaveText(`Итого за ${periodTitle(9)}`);
  // The browser counts a wheel that turns on at once to the page's movement.
  await expect(async () => {
    // The distance is far more than the chart needs, so it stops at the newest month. The short
    // timeout inside leaves room for turning the wheel again when an attempt had no effect.
    await page.mouse.wheel(5000, 0);
    await expect(chosen).toHaveText(`Итого за ${periodTitle(1)}`, { timeout: 1000 });
  }).toPass();

  await page.getByRole('button', { name: 'Горячее водоснабжение' }).click();
  const service = page.getByRole('dialog', { name: 'Горячее водоснабжение' });
  // Label and amount are separate pieces that touch in the text, hence no space before the minus.
  await expect(service).toContainText('Перерасчет-184,20 ₽');
  await service.getByRole('button', { name: /^Начислено/ }).click();
  await expect(service).toContainText('Тариф, ₽/м³');
});

test('a payment tells what it was for and has its check', async ({ page, server }) => {
  server.drop('getPaymentsStatistics');
  await openAccount(page, HOUSEHOLD);
  await button(page, 'Платежи').click();
  await expect(page.getByText('Не удалось получить платежи с сервера')).toBeVisible();
  server.clear();
  await button(page, 'Повторить').click();

  // The popup is closed each time, so that the app's page is in front again for the next press.
  const openCheck = async (name: string) => {
    const check = page.waitForEvent('popup');
    await button(page, name).click();
    await (await check).close();
  };
  await openCheck(`Скачать чек за 12.${periodOf(1)}`);

  // The date is also part of the name of the button for the check, so several buttons match and
  // the first is taken.
  await page
    .getByRole('button', { name: `12.${periodOf(1)}` })
    .first()
    .click();
  await expect(page.getByRole('dialog')).toContainText('Источник поступления платежа');
  await openCheck('Скачать чек');
  // The check was opened twice but asked for once: the dialog uses the answer already received.
  expect(server.received('getPaymentCheck')).toHaveLength(1);
  await page.keyboard.press('Escape');

  // A browser opens no second page for one press.
  await page.route('**/payment/paycheck?*', async (route) => {
    const json = await (await route.fetch()).json();
    // The arguments are spread before anything is added, so the list is doubled once and does not
    // grow endlessly.
    json.content.checks.push(...json.content.checks);
    await route.fulfill({ json });
  });
  // Another month is taken, because the check of the first one would not be asked for again and
  // the route would never be met.
  await openCheck(`Скачать чек за 12.${periodOf(2)}`);
  // One press opened the first page; the second waits in the alert for a press of its own.
  await expect(alert(page)).toContainText('Страница ещё не открыта');
  await openCheck('Открыть');
});

test('the consumption of each meter is shown by month and tariff zone', async ({
  page,
  server,
}) => {
  await openAccount(page, HOUSEHOLD);
  await button(page, 'Статистика потребления').click();
  const chart = page.getByRole('slider');
  // The chart begins at the last month and names both zones. The brackets are escaped twice, once
  // for the string and once for the expression.
  await expect(chart).toHaveAttribute(
    'aria-valuetext',
    new RegExp(`^${periodTitle(1)}: Пик \\(T1\\) \\d+, Ночь \\(T2\\) \\d+$`),
  );
  await page.getByText('Дата передачи').waitFor();
  // The details of the first month must be drawn before the key is pressed; the step then goes
  // from one month back to two.
  await chart.press('ArrowLeft');
  await expect(page.getByText(`20.${periodOf(2)}`)).toBeVisible();

  // Where all months fit into the window, the chart moves back to the first of them.
  await page.setViewportSize({ width: 1500, height: 800 });
  // The date is already on the page, so the check below would pass at once. The pause gives the
  // chart time to move first.
  await page.waitForTimeout(500);
  await expect(page.getByText(`20.${periodOf(2)}`)).toBeVisible();
  await page.setViewportSize({ width: 390, height: 844 });

  // Dropped before another meter is chosen, so that the request for its data is the one to fail.
  server.drop('getConsumptionStatistics');
  await page.getByRole('button', { name: /^Счетчик №/ }).click();
  await page.getByRole('radio').nth(1).click();
  await button(page, 'Повторить').waitFor();
  server.clear();
  await button(page, 'Повторить').click();
  // The second meter has no zones: a single figure is named instead of T1 and T2.
  await expect(chart).toHaveAttribute('aria-valuetext', / \d{4}: Потребление [\d,]+$/);
});

test('an accountant finds an invoice and exports the history', async ({ page, server }) => {
  await openAccount(page, CONTRACT, 'organization');
  await button(page, 'Статистика начислений').click();
  const write = async () => {
    await button(page, 'Выгрузить в файл').click();
    await button(page, 'Да').click();
  };
  server.refuse('downloadEntityAccrualsStatistics', { code: 'busy', message: 'Выгрузка занята' });
  await write();
  await expect(alert(page)).toContainText('Выгрузка занята');
  await button(page, 'ОК').click();
  server.clear();
  // The press is handed over as a function, because openedFile must listen for the popup before it
  // happens. The result joins the file's type with its first four characters.
  expect(await openedFile(page, write)).toBe('application/pdf %PDF');

  await page.getByRole('button', { name: periodOf(1) }).click();
  await expect(page.getByRole('heading', { name: `Начисления/${periodOf(1)}` })).toBeVisible();
  await page.getByRole('button', { name: /^Счет-фактура/ }).click();
  await expect(page.getByRole('dialog')).toContainText('Сумма с НДС, ₽51 200,47');
  const invoice = button(page, 'Скачать счёт-фактуру');
  expect(await openedFile(page, () => invoice.click())).toBe('application/pdf %PDF');
});

test('payments of a contract are narrowed to one source', async ({ page, server }) => {
  await openAccount(page, CONTRACT, 'organization');
  await button(page, 'Платежи').click();
  // Payments must be seen before the filter is set, or the empty list below would prove nothing.
  await expect(page.getByRole('button', { name: /^№/ }).first()).toBeVisible();
  await button(page, 'Не выбрано').click();
  await page.getByRole('radio', { name: 'Система быстрых платежей' }).click();
  await expect(page.getByText('Нет платежей за выбранный период')).toBeVisible();
  // Only the last request counts. Its offset of 0 shows that a new source starts the list from the
  // beginning.
  expect(server.received('getEntityPaymentsStatistics').at(-1)).toMatchObject({
    source: 'sbp',
    offset: 0,
  });
});

test('consumption and tariffs of a contract follow premise, service and period', async ({
  page,
  server,
}) => {
  await openAccount(page, CONTRACT, 'organization');
  // The page shows the contract's number, but the route takes its id, which is looked up in the
  // server's state.
  const accountId = accountIn(server, CONTRACT).id;
  await openRoute(page, 'Accounts', 'EntityAccountConsumptionStatistics', { accountId });
  await page.getByRole('button', { name: periodTitle(1) }).click();
  // This premise is measured by day zone, the one chosen below by the whole day, which shows that
  // the dialog follows the filter.
  await expect(page.getByRole('dialog')).toContainText(/Потребление, квт.ч.День\d+/);
  await page.keyboard.press('Escape');

  await button(page, 'Фильтр').click();
  await page.getByRole('button', { name: /ул. Промышленная, д. 1/ }).click();
  await page.getByRole('radio', { name: /д. 2$/ }).click();
  await page.getByRole('button', { name: periodTitle(1) }).click();
  await expect(page.getByRole('dialog')).toContainText(/Потребление, квт.ч.Сутки\d+/);
  await page.keyboard.press('Escape');

  await openRoute(page, 'Accounts', 'EntityRatesStatistics', { accountId });
  // The consumption page may still be in the document beneath this one, so the last matching
  // button is taken.
  await button(page, 'Фильтр').last().click();
  await page.getByRole('button', { name: / - / }).last().click();
  // The whole of last year is chosen, from January to December, so the tariff that starts on 1
  // July of it falls inside the period.
  const year = new Date().getFullYear();
  await button(page, `Январь ${year - 1}`).click();
  await button(page, `Декабрь ${year - 1}`).click();
  await button(page, 'Применить').click();
  await page.getByRole('button', { name: `Отопление 01.07.${year - 1}` }).click();
  await expect(page.getByRole('dialog')).toContainText('₽/Гкал');
});
