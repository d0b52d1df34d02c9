/*
 * Changes the profile of an organisation and of a household and compares what the screen says with
 * what the server received. An organisation saves everything in one request, while a household's
 * change is split: the time zone goes to saveProfile, the ИНН with its proof to createTicket. The
 * tests therefore let one of the two fail, or lose its answer, and check that nothing is dropped
 * or sent twice.
 */
import type { Page } from '@playwright/test';
import { alert, button, openProfile, pickFile } from './steps';
import { expect, test } from './test';

async function openForm(page: Page, customer?: 'organization') {
  await openProfile(page, customer);
  await button(page, 'Общая информация').click();
}

async function chooseTimeZone(page: Page, name: string) {
  await page.getByRole('button', { name: /^Часовой пояс/ }).click();
  await page.getByRole('radio', { name }).click();
}

const inn = (page: Page) => page.getByRole('textbox', { name: 'ИНН' });

test('an organisation changes picture and time zone at once, also at the second attempt', async ({
  page,
  server,
}) => {
  await openForm(page, 'organization');
  // Needs no "Изменить": the form is open for the change by that.
  await button(page, 'Добавить фото').click();
  await pickFile(page, 'Выбрать из галереи');
  await expect(button(page, 'Удалить фото')).toBeVisible();
  await chooseTimeZone(page, 'Москва');

  // The refusal names the field as well, and the alert has to show the field's text after the
  // general message.
  server.refuse('saveEntityProfile', {
    code: 'validation_error',
    message: 'Проверьте данные',
    data: { timezone: ['Пояс недоступен'] },
  });
  await button(page, 'Сохранить').click();
  await expect(alert(page)).toContainText('Проверьте данные\nПояс недоступен');
  await button(page, 'ОК').click();

  server.clear();
  await button(page, 'Сохранить').click();
  await expect(alert(page)).toContainText('Данные успешно сохранены');
  await button(page, 'ОК').click();
  // The newest request is the second attempt. It still holds the picture and the zone chosen
  // before the refusal, with Москва sent as 3.
  expect(server.received('saveEntityProfile').at(-1)).toMatchObject({
    surname: 'Бухгалтерова',
    timezone: 3,
    avatar: expect.any(String),
    delete_file: 0,
  });

  // The picture can be taken back.
  await button(page, 'Удалить фото').click();
  await button(page, 'Сохранить').click();
  await button(page, 'ОК').click();
  // Taking the picture back waits for the save as well: the avatar is null and delete_file turns
  // from 0 to 1 in the same request.
  expect(server.received('saveEntityProfile').at(-1)).toMatchObject({
    avatar: null,
    delete_file: 1,
  });
  // The removal went with the profile, so the separate method must not have been called.
  expect(server.received('removeAvatar')).toEqual([]);
});

test('a household asks for a new ИНН with a proof; what is examined is locked', async ({
  page,
  server,
}) => {
  await openForm(page);
  await button(page, 'Изменить').click();
  await inn(page).fill('123');
  // The complaint about 123 is looked for after the field has lost the focus.
  await inn(page).blur();
  await expect(page.getByText('Некорректный ИНН')).toBeVisible();
  await inn(page).fill('000000000002');
  // A well-formed number is not enough to save; the proof has to be attached first.
  await expect(button(page, 'Сохранить')).toBeDisabled();
  await button(page, 'Добавить файл').click();
  await pickFile(page, 'Выбрать файл');
  await chooseTimeZone(page, 'Москва');

  // The refusal of the one isn't hidden by the thanks for the other.
  server.refuse('saveProfile', { code: 'closed', message: 'Пояс сейчас не меняется' });
  await button(page, 'Сохранить').click();
  await expect(alert(page)).toContainText('Пояс сейчас не меняется');
  await button(page, 'ОК').click();
  // One press on save sent two requests. The refused time zone is reported first, and the thanks
  // for the accepted appeal follow once the alert is closed.
  await expect(page.getByText('Спасибо!')).toBeVisible();
  await button(page, 'Закрыть').last().click();
  // An expected array must match in length too, so this also proves that a single appeal was sent.
  expect(server.received('createTicket')).toMatchObject([
    { detail: { inn: '000000000002' }, files: [expect.any(String)] },
  ]);

  await expect(inn(page)).toHaveValue('Данные отправлены на проверку');
  await button(page, 'Изменить').click();
  // Pressing "Изменить" now names what is being examined, and the field stays closed after the
  // dialog is gone.
  await expect(page.getByRole('dialog')).toContainText('• ИНН');
  await button(page, 'Закрыть').click();
  await expect(inn(page)).not.toBeEditable();

  server.clear();
  await button(page, 'Сохранить').click();
  await expect(alert(page)).toContainText('Данные успешно сохранены');
  expect(server.received('saveProfile').at(-1)).toMatchObject({ timezone: 3 });
  // The first appeal carried one file and this one carries none, so the proof was not sent again
  // along with the time zone.
  expect(server.received('createTicket').at(-1)).toMatchObject({ detail: {}, files: [] });
});

test('a refused appeal keeps what was typed and attached', async ({ page, server }) => {
  server.drop('createTicket');
  await openForm(page);
  await button(page, 'Изменить').click();
  await inn(page).fill('000000000002');
  await button(page, 'Добавить файл').click();
  await pickFile(page, 'Выбрать файл');
  await button(page, 'Сохранить').click();
  await expect(alert(page)).toContainText('Не удалось отправить запрос');
  await button(page, 'ОК').click();

  server.clear();
  await button(page, 'Изменить').click();
  await expect(inn(page)).toHaveValue('000000000002');
  // Saving without a file is not possible, and none is attached here again, so success shows that
  // the refused attempt kept it.
  await button(page, 'Сохранить').click();
  await expect(page.getByText('Спасибо!')).toBeVisible();
});

test('an appeal whose answer was lost is not sent again with the next change', async ({
  page,
  server,
}) => {
  await openForm(page);
  await button(page, 'Изменить').click();
  await inn(page).fill('000000000002');
  await button(page, 'Добавить файл').click();
  await pickFile(page, 'Выбрать файл');
  await page.route('**/ticket/create', async (route) => {
    // The request does reach the server and is handled there; aborting afterwards loses only the
    // answer, so the page takes the appeal for failed.
    await route.fetch();
    await route.abort();
  });
  await button(page, 'Сохранить').click();
  await expect(alert(page)).toContainText('Не удалось отправить запрос');
  await button(page, 'ОК').click();
  // Although the page reported a failure, the field shows the number as being examined, so the
  // state comes from the server and not from the lost answer.
  await expect(inn(page)).toHaveValue('Данные отправлены на проверку');

  // Without this the next appeal would lose its answer too and the last save could not succeed.
  await page.unroute('**/ticket/create');
  await button(page, 'Изменить').click();
  await button(page, 'Закрыть').click();
  await chooseTimeZone(page, 'Москва');
  await button(page, 'Сохранить').click();
  await expect(alert(page)).toContainText('Данные успешно сохранены');
  expect(server.received('createTicket').at(-1)).toMatchObject({ detail: {}, files: [] });
});
