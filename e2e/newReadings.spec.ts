/*
 * Files the appeal about a recalculation from new readings, with one or several services in one
 * form. Each service is a numbered group, and the lower reading typed into it gives the words by
 * which its ticket is recognised later. That lets the first test refuse one ticket and see that
 * the accepted one is not sent twice. The second test tries the limits: a reading far too low and
 * one that is higher than before.
 */
import type { Page } from '@playwright/test';
import { alert, beginAppeal, button, choose, next, openAccount } from './steps';
import { expect, test } from './test';

/**
 * Without exact, a name also matches as part of a longer one, so "Услуга 1" would find "Услуга 10"
 * too.
 */
const group = (page: Page, name: string) => page.getByRole('group', { name, exact: true });
const reading = (page: Page, number: number) =>
  group(page, `Услуга ${number}`).getByRole('textbox', { name: 'Новые показания' });

/** Types a reading a little below the former one; gives the words of the appeal about it. */
async function enterLower(page: Page, number: number) {
  const former = group(page, `Услуга ${number}`).getByRole('textbox', { name: 'Предыдущие' });
  // A former reading of 7128.5 gives 7128 after rounding down and 7127 after the subtraction.
  // parseFloat stops at the first character that is no part of a number, so the box must hold no
  // spaces between its digits.
  const value = Math.floor(Number.parseFloat(await former.inputValue())) - 1;
  await reading(page, number).fill(String(value));
  return `Новое значение: ${value}`;
}

async function begin(page: Page) {
  await openAccount(page, '630012004571');
  await beginAppeal(page, 'Операции по лицевому счету', 'Перерасчет по новым показаниям');
  await choose(page, 'Услуга', 'Электроэнергия');
}

test('of several meters only the refused one is sent again', async ({ page, server }) => {
  await begin(page);
  const light = await enterLower(page, 1);
  await button(page, 'Добавить услугу').click();
  // The first list already shows its choice, so the name with "Выберите" finds the one still
  // empty.
  await choose(page, 'Услуга: Выберите', 'Холодная вода');
  const water = await enterLower(page, 2);
  await next(page);

  await choose(page, 'Статус заявителя', 'Собственник');
  await next(page);
  await expect(page.getByText('Старое показание')).toHaveCount(2);

  const refusal = { error: 1, content: { error_code: 'busy', error_message: 'Попробуйте позже' } };
  // Only the ticket with the words about water is refused, and that happens in the browser, so it
  // never reaches the server. Therefore one ticket is recorded at first, the one about
  // electricity.
  await page.route('**/ticket/create', (route) =>
    route.request().postData()?.includes(water)
      ? route.fulfill({ json: refusal })
      : route.continue(),
  );
  await button(page, 'Отправить').click();
  await expect(alert(page)).toContainText('Попробуйте позже');
  await button(page, 'ОК').click();
  expect(server.received('createTicket')).toHaveLength(1);

  await page.unroute('**/ticket/create');
  await button(page, 'Отправить').click();
  await expect(page.getByText('Обращение успешно отправлено!')).toBeVisible();
  // Exactly two tickets in this order: after the retry the water ticket has been added, and the
  // first has not been repeated.
  expect(server.received('createTicket')).toMatchObject([
    { message: expect.stringContaining(light) },
    { message: expect.stringContaining(water) },
  ]);
});

test('a much lower reading wants an act, a higher one is no case for this appeal', async ({
  page,
}) => {
  await begin(page);
  await reading(page, 1).fill('1');
  await expect(page.getByText(/потребуется приложение Акта/)).toBeVisible();
  // The act brings a further step into the form.
  await expect(button(page, 'Шаг 5')).toBeVisible();

  await reading(page, 1).fill('9999999');
  // The higher reading is questioned only when its box loses the focus.
  await reading(page, 1).blur();
  await button(page, 'Да').click();
  await expect(alert(page)).toContainText('с 15 по 25 число');
  await button(page, 'OK').click();
  // The unsuitable reading does not count, so the form has nothing to go on with.
  await next(page);
  await expect(alert(page)).toContainText('хотя бы одно удовлетворяющее');
});
