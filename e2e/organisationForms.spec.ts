/*
 * Drives the organisation forms in a real browser against a ticket catalogue altered on the way to
 * the page. The route handler lets the server answer first and swaps only the consultation
 * reasons, so everything else stays as served. It has to be registered before the account opens,
 * or the form could load the unaltered catalogue. One sign-in then serves both forms, the second
 * reached by stepping back to step 1.
 */
import { button, choose, next, openAccount } from './steps';
import { expect, test } from './test';

test('forms for organisations stand ready for a catalogue that names them', async ({ page }) => {
  const reason = (code: string, name: string) => ({ id: code, code, name, documents: null });
  await page.route('**/ticket/form*', async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    answer.content.subcategories.consultation = [
      reason('recalculation_entity', 'Перерасчет'),
      reason('profileDataEntity', 'Данные организации'),
    ];
    await route.fulfill({ response, json: answer });
  });
  await openAccount(page, '63-000117', 'organization');
  await button(page, 'Создать обращение').click();
  await choose(page, 'Тема обращения', 'Консультация');
  await choose(page, 'Причина обращения', 'Перерасчет');
  await next(page);
  await choose(page, 'Причина перерасчета', 'Иное');
  await expect(button(page, 'Причина перерасчета: Иное')).toBeVisible();

  await button(page, 'Шаг 1').click();
  await choose(page, 'Причина обращения', 'Данные организации');
  await next(page);
  await choose(page, 'Тип клиента', 'ИП');
  const person = (number: number) => page.getByRole('group', { name: `Контакт ${number}` });
  const job = (number: number) => person(number).getByRole('textbox', { name: 'Должность' });
  await expect(page.getByRole('button', { name: /^Удалить: Контакт/ })).toHaveCount(0);
  await job(1).fill('Директор');
  await job(2).fill('Бухгалтер');
  await button(page, 'Добавить контакт').click();
  await job(3).fill('Юрист');
  // Contacts are numbered by position: with the second of three gone, "Юрист" moves from 3 to 2.
  // Two remain, and they can't be removed, hence the count of zero below.
  await button(page, 'Удалить: Контакт 2').click();
  await expect(job(1)).toHaveValue('Директор');
  await expect(job(2)).toHaveValue('Юрист');
  await expect(page.getByRole('button', { name: /^Удалить: Контакт/ })).toHaveCount(0);
});
