/*
 * Opens the reference lists behind the "more" menu: services, accounts, legal entities, suppliers
 * and premises. Most steps only read, and the request log shows whether a list was fetched again.
 * Two tests change something: one removes an organisation, the other turns edited premises into an
 * appeal sent by createTicket. Where a method is refused or dropped, the test calls clear() before
 * it tries again.
 */
import { alert, button, openMore, pickFile } from './steps';
import { expect, test } from './test';

test('a household reads its services and, at the second attempt, its accounts', async ({
  page,
  server,
}) => {
  await openMore(page);
  await button(page, 'Мои услуги').click();
  await page
    .getByRole('button', { name: /^Электроэнергия/ })
    .first()
    .click();
  // Label and value stand next to each other without a blank in the page's text, hence none after
  // the colon.
  await expect(page.getByText('Поставщик услуги:АО «Энергосбыт-Пример»')).toBeVisible();
  // Twice back: from the service to the list, and from the list to the menu.
  await page.goBack();
  await page.goBack();

  server.drop('fetchAccounts');
  await button(page, 'Мои лицевые счета').click();
  await button(page, 'Повторить').waitFor();
  server.clear();
  await button(page, 'Повторить').click();
  await page.getByRole('button', { name: /630012009902/ }).click();
  await expect(page.getByText('ФИО:Примерова Анна Сергеевна')).toBeVisible();
  await expect(page.getByText('Номер:0000 000001')).toBeVisible();
});

test('an organisation reads its contract and its suppliers', async ({ page, server }) => {
  await openMore(page, 'organization');
  await button(page, 'Мои юр.лица').click();
  // A locator is looked up anew at each use, so the same one serves after going back.
  const contract = page.getByRole('button', { name: 'Договор №63-000117' }).last();
  await contract.click();
  await expect(page.getByText('Объект №3')).toBeVisible();
  await page.goBack();
  await contract.click();
  await expect(page.getByText('Объект №3')).toBeVisible();
  // The contract was opened twice but each method was asked once, so the second opening used what
  // had already been loaded.
  expect(server.received('fetchEntityAccounts')).toHaveLength(1);
  expect(server.received('getPremises')).toHaveLength(1);
  await page.goBack();
  await page.goBack();

  await button(page, 'Мои поставщики').click();
  await page.getByRole('button', { name: 'ООО «Пример»' }).last().click();
  // The supplier list is switched to another organisation before its supplier and contracts are
  // opened.
  await page.getByRole('radio', { name: /библиотек/ }).click();
  await page.getByRole('button', { name: 'АО «Энергосбыт-Пример»' }).click();
  await page.getByRole('radio', { name: 'Договоры' }).click();
  await expect(page.getByRole('button', { name: '№ 63-000240' })).toBeVisible();
});

test('an organisation leaves the list once the server has agreed', async ({ page, server }) => {
  await openMore(page, 'organization');
  await button(page, 'Мои юр.лица').click();
  const remove = button(page, 'Удалить организацию').last();

  server.refuse('deleteOrganization', { code: 'busy', message: 'Есть открытая заявка' });
  await remove.click();
  await expect(alert(page)).toContainText('Есть открытая заявка');
  await button(page, 'ОК').click();

  server.clear();
  await remove.click();
  // One button is left, so the accepted removal took one entry, and the organisation with contract
  // 63-000117 is still listed.
  await expect(button(page, 'Удалить организацию')).toHaveCount(1);
  await expect(page.getByText('63-000117').last()).toBeVisible();
});

test('a change of premises becomes an appeal that says since when', async ({ page, server }) => {
  await openMore(page);
  await button(page, 'Мои объекты учета').click();
  await page
    .getByRole('button', { name: /Садовая, д. 12/ })
    .first()
    .click();
  await button(page, 'Редактировать').first().click();
  await page.getByRole('textbox', { name: 'Жилая площадь' }).fill('60,5');
  // With 60,5 as living area the form can't be saved. With 31,8 and a number of residents it can;
  // the comma is the decimal sign here.
  await expect(button(page, 'Сохранить')).toBeDisabled();
  await page.getByRole('textbox', { name: 'Жилая площадь' }).fill('31,8');
  await page.getByRole('textbox', { name: 'Количество проживающих' }).fill('3');
  await button(page, 'Сохранить').click();

  const next = button(page, 'Далее');
  // The number typed in the premises form is carried over into the first step of the appeal.
  await expect(page.getByRole('textbox', { name: 'Количество проживающих' })).toHaveValue('3');
  // The date is still empty, so this press must stay on the step and mark the field; the next one,
  // with the date filled in, goes on.
  await next.click();
  await expect(page.getByText('Обязательное поле')).toBeVisible();
  await page
    .getByRole('textbox', { name: 'Дата с которой изменилось количество' })
    .fill('01.12.2025');
  await next.click();
  await page.getByRole('button', { name: /^Статус/ }).click();
  await page.getByRole('radio', { name: 'Собственник' }).click();
  await next.click();
  // nth counts from zero, so the file goes into the second place for files.
  await button(page, 'Добавить файл').nth(1).click();
  await pickFile(page, 'Выбрать файл');
  // The upload has to be finished before going on. The exact name keeps longer names that contain
  // the word from matching.
  await page.getByRole('img', { name: 'Загружен', exact: true }).waitFor();
  await next.click();
  await button(page, 'Отправить').click();
  await expect(page.getByRole('heading', { name: 'Обращение успешно отправлено!' })).toBeVisible();
  // The list of changes opens with the residents and their date, each on a line of its own divided
  // by \r\n. Only part of the message is compared, so other text may surround it.
  expect(server.received('createTicket')).toMatchObject([
    {
      subcategory_code: 'account_change_object_data',
      message: expect.stringContaining(
        'Изменяемые данные: \r\nКоличество проживающих: 3\r\nДата с которой изменилось количество проживающих: 01.12.2025',
      ),
    },
  ]);
});
