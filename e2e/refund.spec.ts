/*
 * Takes one appeal about an overpayment through its three outcomes: keeping it, moving it to other
 * services and getting it paid back. The overpayment is made in the server's state before the
 * account is opened. The test then goes to and fro within the same appeal, so each part starts
 * from the choices of the one before, and the steps can't be reordered. At the end the single sent
 * ticket is compared.
 */
import { dateIn, today } from '../server/calendar';
import { owed } from '../server/ledger';
import { accountIn, attach, beginAppeal, button, choose, next, openAccount } from './steps';
import { expect, test } from './test';

test('an overpayment stays, is put elsewhere or is paid back', async ({ page, server }) => {
  const direction = (name: string) => page.getByRole('radio', { name }).click();
  // Serves the paying and the receiving service alike. The service is given as a pattern because
  // its option also shows the sum available.
  const takeFrom = async (field: string, service: RegExp) => {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('radio', { name: service }).click();
  };

  // 600 roubles too much for electricity, whatever the season.
  const account = accountIn(server, '520700318840');
  for (const service of account.services) {
    // Sums are in kopecks. Paying what is owed brings the balance to zero, and 600_00 on top
    // leaves 600 roubles: with 150_00 owed, paid grows by 750_00.
    if (service.code === 'electricity') service.paid += owed(account, service) + 600_00;
  }

  await openAccount(page, account.number);
  await beginAppeal(page, 'Операции по лицевому счету', 'Возврат денежных средств');
  await expect(button(page, 'Согласен')).toBeVisible();
  await button(page, 'Шаг 1').click();

  await test.step('another service: the reason changes', async () => {
    await direction('Перенести на другие услуги');
    await button(page, 'Продолжить').click();
    // Choosing the transfer changes the reason of the appeal by itself, which is why the refund
    // has to be chosen anew further down.
    await expect(
      button(page, 'Причина обращения: Перенос денежных средств между услугами'),
    ).toBeVisible();
    await next(page);
    // The pattern holds the sum, so this choice also proves that the 600 roubles arrived.
    await takeFrom('Услуга, с которой переносить', /^Электроэнергия 600\.00 р\.$/);
    const sums = page.getByRole('textbox', { name: 'Сумма перевода, р.' });
    await sums.fill('99999,5');
    await expect(page.getByText('Сумма превышает доступный к переносу остаток')).toBeVisible();

    await sums.fill('400');
    await takeFrom('Услуга, на которую переносить', /^Холодное/);
    await button(page, 'Добавить перенос').click();
    // The first row already shows its service, so "Выберите" in the name finds the field of the
    // new row.
    await takeFrom('Услуга, с которой переносить: Выберите', /^Электроэнергия/);
    await takeFrom('Услуга, на которую переносить: Выберите', /^Обращение/);
    // Each 400 would fit alone, but together they make 800 of 600, so both rows are marked. With
    // 100 in the second the total is 500 and both marks go.
    await sums.last().fill('400');
    await next(page);
    await expect(page.getByText('Сумма превышает остаток')).toHaveCount(2);
    await sums.last().fill('100');
    await expect(page.getByText('Сумма превышает')).toHaveCount(0);
    await button(page, 'Шаг 1').click();
  });

  await choose(page, 'Причина обращения', 'Возврат денежных средств');
  await direction('Оформить возврат');
  await next(page);

  await test.step('payments are found in spite of a refusal', async () => {
    await choose(page, 'Тип возврата', 'Вернуть платеж (сумму чека)');
    await page.getByRole('textbox', { name: 'начало' }).fill(dateIn(11, 1));
    await page.getByRole('textbox', { name: 'конец' }).fill(today());
    // The refusal has an empty message, so the text on the screen must be the app's own.
    server.refuse('getPaymentsStatistics', { code: 'busy', message: '' });
    await button(page, 'Поиск').click();
    await expect(page.getByText('Произошла ошибка при загрузке чеков')).toBeVisible();
    server.clear();
    await button(page, 'Поиск').click();
    await button(page, 'Загрузить ещё').click();
    const payment = { name: dateIn(4, 12) };
    await page.getByRole('checkbox', payment).click();
    // The click needed exactly one box with this date, yet two ticked ones are there afterwards:
    // choosing a payment brings out a second box.
    await expect(page.getByRole('checkbox', { ...payment, checked: true })).toHaveCount(2);
  });

  await test.step('more than was overpaid is asked about once', async () => {
    await choose(page, 'Тип возврата', 'Возврат произвольной суммы');
    await page.getByRole('switch').click();
    await takeFrom('Услуга, с которой возвращать', /^Электроэнергия/);
    await page.getByRole('textbox', { name: 'Сумма возврата, р.' }).fill('99999');
    await page.getByRole('textbox', { name: 'Получатель' }).fill('Примерова Анна Сергеевна');
    await next(page);
    await expect(page.getByText('Введенная сумма превышает сумму переплаты')).toBeInViewport();
    // The same 99999 is left in place. The first press warned about it, the second is taken as
    // consent and goes on.
    await next(page);
  });

  await choose(page, 'Статус заявителя', 'Собственник');
  await next(page);
  await attach(page, 0);
  await attach(page, 2);
  // Files went to the first and third places; both uploads must be finished before the next step.
  await expect(page.getByRole('img', { name: 'Загружен' })).toHaveCount(2);
  await next(page);
  await button(page, 'Отправить').click();
  await expect(page.getByText('Обращение успешно отправлено!')).toBeVisible();

  // The ticket asks for the full 99999, not for the 600 that were overpaid.
  expect(server.received('createTicket')).toMatchObject([
    {
      subcategory_code: 'refund_policy',
      message: expect.stringContaining('Общая сумма: 99999₽\r\n \r\nУслуга 1\r\n'),
    },
  ]);
});
