/*
 * Fills in the long appeal for opening an account, step by step, and finally compares the one
 * ticket that reaches the server with what was typed. On the way it makes mistakes and changes its
 * mind, to see that fields, owners and papers which no longer apply disappear. The named steps
 * share one page and one form, so each leaves behind the state that the following lines start
 * from.
 */
import { attach, beginAppeal, button, choose, next, openAccount } from './steps';
import { expect, test } from './test';

test('an account is opened, from the reason to the sent appeal', async ({ page, server }) => {
  // The default "form" is not the name of a group: it means a search of the whole page. Names are
  // matched exactly, so that a short one such as "T1" finds no longer label.
  const field = (name: string, group = 'form') =>
    (group === 'form' ? page : page.getByRole('group', { name: group, exact: true })).getByRole(
      'textbox',
      { name, exact: true },
    );
  const answer = (question: string, text: string) =>
    page.getByRole('radiogroup', { name: question }).getByRole('radio', { name: text }).click();

  await openAccount(page, '630012004571');
  await beginAppeal(page, 'Договорная работа', 'Открытие лицевого счета');
  await expect(button(page, 'Регион: Самарский')).toBeVisible();

  await test.step('a wrong form stays, and shows its first wrong field', async () => {
    await next(page);
    await expect(page.getByText('Обязательное поле').first()).toBeInViewport();
  });

  // Both contract types are chosen first. The kind of plot then raises a dialog, and once it is
  // accepted only the energy contract may be left.
  await test.step('a garden plot has only electricity', async () => {
    await choose(page, 'Регион', 'Оренбургский');
    await choose(page, 'Тип договора', 'Энергоснабжение', 'Теплоснабжение');
    await page.getByRole('button', { name: 'Тип объекта недвижимости' }).click();
    await page.getByRole('radio', { name: /^Земельный участок/ }).click();
    await button(page, 'ОК').click();
    await expect(button(page, 'Тип договора: Энергоснабжение')).toBeVisible();
  });

  await choose(page, 'Тип объекта недвижимости', 'Квартира в многоквартирном доме');
  // The cadastral number alone satisfies the rule that one of several fields must be filled.
  await field('Кадастровый номер').fill('56:44:0201001:77');
  await expect(page.getByText(/Одно из полей/)).toHaveCount(0);
  await field('Общая площадь, м²').fill('54,3');
  await field('Количество комнат').fill('2');
  await choose(page, 'Основание пользования объектом', 'В собственности');
  await choose(page, 'Направление потребления электроэнергии', 'Для коммунально-бытовых нужд');
  await field('Количество зарегистрированных').fill('1');

  await test.step('owners come and go', async () => {
    await answer('Единственный собственник?', 'Нет');
    await button(page, 'Добавить собственника').click();
    // The empty owner is made to fail the check before being removed, so the test also covers
    // leaving an owner with errors behind.
    await next(page);
    await button(page, 'Удалить: Собственник 1').click();
    await expect(button(page, 'Удалить: Собственник 1')).toHaveCount(0);
    await answer('Единственный собственник?', 'Да');
    await answer('Заявитель является собственником', 'Да');
    await expect(page.getByText('Собственник 1')).toHaveCount(0);
  });

  await choose(page, 'Тип прибора учета', 'Двухтарифный');
  await field('Модель прибора учета').fill('СЕ 208');
  await field('Номер прибора учета').fill('0042');
  await field('Расположение прибора учета').fill('Прихожая');
  await field('T1').fill('120,5');
  await next(page);
  // A meter with two tariffs needs both readings, and T2 is the only field still empty.
  await expect(page.getByText('Обязательное поле')).toHaveCount(1);
  await field('T2').fill('61');
  await next(page);

  await choose(page, 'Статус заявителя', 'Собственник');
  await next(page);
  // The papers are attached one after another, each awaited before the next.
  for (const place of [0, 1, 2]) await attach(page, place);
  const uploaded = page.getByRole('img', { name: 'Загружен' });
  await expect(uploaded).toHaveCount(3);

  await test.step('papers about a missing meter go when there is one after all', async () => {
    await attach(page, 4);
    // Returns to the second step, changes the answer about the meter and goes forward twice to the
    // papers again.
    const answerAgain = async (text: string) => {
      await button(page, 'Шаг 2').click();
      await answer('Объект недвижимости оборудован', text);
      await next(page);
      await next(page);
    };
    await answerAgain('Нет');
    await expect(page.getByText('Акт об установлении отсутствия')).toBeVisible();
    // Three papers from the loop and one for the missing meter make four; the answer "Да" brings
    // the count back to three.
    await expect(uploaded).toHaveCount(4);
    await answerAgain('Да');
    await expect(uploaded).toHaveCount(3);
  });
  await next(page);

  await expect(page.getByText('Текущие показания прибора учета (Ночь)')).toBeVisible();
  await choose(page, 'Прошу зарегистрировать лицевой счет', 'Другой номер');
  await field('Номер телефона для регистрации лицевого счета в Личном кабинете').fill('9120000002');
  await button(page, 'Отправить').click();
  // Without the consent nothing is sent, and the message has to be scrolled into view.
  await expect(
    page.getByText('Необходимо согласие на обработку персональных данных'),
  ).toBeInViewport();
  await page.getByRole('checkbox', { name: /Я предоставляю персональные данные/ }).click();
  await button(page, 'Отправить').click();
  await expect(page.getByText('Обращение успешно отправлено!')).toBeVisible();

  // One ticket in all, so the attempt without consent left none. The message holds normalised
  // values: "54,3" becomes 54.300, "120,5" becomes 120.50, and the phone number gets +7 in front.
  // The s flag lets the dots run across lines, so the pattern also fixes the order of the fields.
  expect(server.received('createTicket')).toMatchObject([
    {
      subcategory_code: 'opening_personal_account',
      way_communications: null,
      message: expect.stringMatching(
        /Регион: Оренбургский\r\n.*площадь: 54\.300\r\n.*\(T1\): 120\.50\r\n.*кабинете: \+79120000002\r\n/s,
      ),
    },
  ]);
});
