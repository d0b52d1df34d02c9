/*
 * Checks where the focus goes when pages, choices and dialogs open or close, as whoever uses the
 * keys goes on from there. press on a locator focuses its element before sending the key, so it
 * proves nothing about where the focus was. That is shown by toBeFocused, or by page.keyboard,
 * which types wherever the focus happens to be.
 */
import type { Page } from '@playwright/test';
import { alert, button, openApp, openRoute, tab } from './steps';
import { expect, test } from './test';

/**
 * Exact, because a name otherwise matches longer headings that contain it.
 */
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('whoever has no mouse goes on where something has changed', async ({ page }) => {
  await openApp(page, 'household');
  const account = page.getByRole('button', { name: '630012004571' });
  await account.press('Enter');
  await expect(heading(page, 'Счет №630012004571')).toBeFocused();
  await button(page, 'Создать обращение').press('Enter');
  await expect(heading(page, 'Новое обращение')).toBeFocused();

  const topic = page.getByRole('button', { name: 'Тема обращения' });
  await topic.press('Enter');
  await page.getByRole('radio', { name: 'Жалобы и предложения' }).press('Enter');
  // The choice closes the list of topics, and the focus returns to the field that opened it.
  await expect(topic).toBeFocused();
  await page.getByRole('button', { name: 'Причина обращения' }).press('Enter');
  await page.getByRole('radio', { name: 'Предложения' }).press('Enter');
  await button(page, 'Далее').press('Enter');
  await expect(heading(page, 'Опишите суть обращения')).toBeFocused();

  await button(page, 'Назад').first().press('Enter');
  // Something has been filled in, so going back asks first. The answer leaves the form as a whole,
  // from its second step to the button that had opened it.
  await alert(page).getByRole('button', { name: 'Да' }).press('Enter');
  await expect(button(page, 'Создать обращение')).toBeFocused();
  await button(page, 'Назад').press('Enter');
  await expect(account).toBeFocused();

  await tab(page, 'Оплата').press('Enter');
  await button(page, 'Понятно').press('Enter');
  await expect(heading(page, 'Оплата')).toBeFocused();
  const sum = page.getByRole('button', { name: 'Сумма к оплате' });
  await sum.press('Enter');
  const typed = page.getByRole('dialog').getByRole('textbox');
  await expect(typed).toBeFocused();
  // The field is the first stop in the dialog and the close button the last. Stepping back from
  // the one must reach the other, and Tab must return, so the focus never gets to the page behind.
  await page.keyboard.press('Shift+Tab');
  await expect(button(page, 'Закрыть')).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(typed).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(sum).toBeFocused();
});

test('a page that only informs is scrolled by its keys', async ({ page, server }) => {
  await openApp(page, 'household');
  await expect(tab(page, 'Главная')).toBeVisible();
  const id = server.state.customers[0]?.places[0]?.accounts[0]?.id;
  await openRoute(page, 'More', 'SettingsAccountDetail', { id });
  // A block of mere text takes keys only if it can have the focus, which tabindex 0 gives it.
  const text = page.locator('[tabindex="0"]', { hasText: 'Информация о счете' });
  await text.press('End');
  // Scrolling may take a moment after the key, so the position is asked for repeatedly.
  await expect.poll(() => text.evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(0);
});

test('a form that refuses its last field by Enter keeps the cursor there and says why', async ({
  page,
}) => {
  await page.goto('/');
  await button(page, 'Для юридических лиц').click();
  await button(page, 'Вход').click();
  await page.getByRole('textbox', { name: 'Логин' }).fill('1');
  const password = page.getByRole('textbox', { name: 'Пароль' });
  await password.press('Enter');
  // The toolkit would take the cursor out only after the press.
  await page.waitForTimeout(100);
  await expect(password).toBeFocused();
  // The message has to be tied to the field as its description, so that a screen reader reads it
  // out with the field.
  await expect(password).toHaveAccessibleDescription('Вы не указали пароль');
});

test('a bad rating asks what is wrong, and thanks for it', async ({ page, server }) => {
  await openApp(page, 'household');
  await tab(page, 'Показания').press('Enter');
  await expect(page.getByRole('textbox', { name: 'Пик' })).toBeFocused();
  // From here the numbers go wherever the focus is. Enter must move it to the next field, or 3500
  // would be typed into the one that holds 7260; the second Enter asks for confirmation.
  await page.keyboard.type('7260');
  await page.keyboard.press('Enter');
  await page.keyboard.type('3500');
  await page.keyboard.press('Enter');
  await alert(page).getByRole('button', { name: 'Передать' }).press('Enter');
  await button(page, 'Ок').press('Enter');

  await page.getByRole('radio', { name: '2 из 5' }).press('Enter');
  await button(page, 'Оценить').press('Enter');
  await expect(page.getByRole('textbox', { name: 'Сообщение' })).toBeFocused();
  await page.keyboard.type('Мелкие буквы');
  await button(page, 'Отправить').press('Enter');
  await expect(heading(page, 'Сообщение успешно отправлено')).toBeFocused();
  // One text goes out twice, as a review and as an appeal, and once each.
  expect(server.received('createReview')).toMatchObject([{ review_text: 'Мелкие буквы' }]);
  expect(server.received('createTicket')).toMatchObject([{ message: 'Мелкие буквы' }]);
});
