import { attach, button, choose, next, openMore } from './steps';
import { expect, test } from './test';

test('the passport of a meter is corrected, from the notice about it to the sent appeal', async ({
  page,
  server,
}) => {
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });

  await openMore(page);
  await button(page, 'Мои приборы учета').click();
  await page
    .getByRole('button', { name: /^Счетчик/ })
    .nth(2)
    .click();
  await page.getByRole('button', { name: /^Обновите информацию/ }).click();

  await expect(page.getByRole('button', { name: 'Счетчик: Горячая вода' })).toBeDisabled();
  await next(page);
  await expect(page.getByRole('alert')).toHaveText('Необходимо изменить хотя бы одно поле');

  await test.step('the catalogue knows the maker of a model', async () => {
    await field('Производитель').fill('');
    await field('Модель').fill('ВС-1');
    await page.getByRole('button', { name: 'ВС-15 П' }).click();
    await expect(field('Производитель')).toHaveValue('Водомер-Пример');
    await field('Модель').fill('Другая модель');
    await expect(page.getByRole('button', { name: 'ВС-15 П' })).toHaveCount(0);
    await field('Модель').fill('ВС-15 П');
  });

  await test.step('dates that agree again are no longer wrong', async () => {
    await field('Дата выпуска').fill('10.05.2021');
    await field('Дата установки').fill('01.05.2021');
    await next(page);
    const wrong = page.getByText('Дата выпуска не может быть позже даты установки');
    await expect(wrong).toBeInViewport();
    await field('Дата установки').fill('15.05.2021');
    await expect(wrong).toBeHidden();
  });

  await field('Дата последней поверки').fill('20.05.2021');
  await field('Дата следующей поверки').fill('20.05.2025');
  await next(page);
  await choose(page, 'Статус заявителя', 'Собственник');
  await next(page);
  await attach(page, 0);
  await page.getByRole('img', { name: 'Загружен', exact: true }).waitFor();
  await next(page);
  await button(page, 'Отправить').click();
  await expect(page.getByText('Обращение успешно отправлено!')).toBeVisible();

  expect(server.received('createTicket')).toMatchObject([
    {
      subcategory_code: 'account_change_meter_data',
      message: expect.stringMatching(
        /\r\nИзменяемые данные по прибору учета: \r\n.*Дата последней поверки: 20\.05\.2021\r\nДата следующей поверки: 20\.05\.2025\r\n/s,
      ),
    },
  ]);
});
