/*
 * Checks signing in through social networks, and linking them in the profile. Each answer is given
 * in a popup that must be closed before the test looks at the app again. The outcome is then read
 * from the app's messages and from what the server received or now holds.
 */
import type { Page } from '@playwright/test';
import { button, openProfile, tab } from './steps';
import { expect, test } from './test';

/** Presses a network's button and answers on its page, which opens in a window of its own. */
async function answerNetwork(page: Page, network: string, answer: 'Разрешить' | 'Отказать') {
  // The wait starts before the press and is not awaited yet, or a popup that opens at once would
  // be missed.
  const opening = page.waitForEvent('popup');
  await button(page, network).click();
  const window = await opening;
  await window.getByRole('button', { name: answer }).click();
  // The window may have closed already, and waiting for an event that is past would end in a
  // timeout.
  if (!window.isClosed()) await window.waitForEvent('close');
}

test('a linked network signs in, another one is refused, and a refusal there is told', async ({
  page,
  server,
}) => {
  await page.goto('/');
  await button(page, 'Для физических лиц').click();
  await button(page, 'Вход').click();

  await answerNetwork(page, 'Одноклассники', 'Отказать');
  await expect(page.getByText(/Убедитесь, что вы разрешили доступ/)).toBeVisible();
  // "Ок" here and "ОК" below are different names, since button matches exactly, case included.
  await button(page, 'Ок').click();
  await answerNetwork(page, 'Одноклассники', 'Разрешить');
  await expect(page.getByText(/не привязана/)).toBeVisible();
  await button(page, 'ОК').click();

  await answerNetwork(page, 'Вконтакте', 'Разрешить');
  await expect(tab(page, 'Главная')).toBeVisible();
  // Three windows give two requests: the refused one sent no code.
  expect(server.received('socialAuthWithAccessToken')).toMatchObject([
    { social: 'odnoklassniki', code: 'demo' },
    { social: 'vkontakte', code: 'demo' },
  ]);
});

test('networks are linked and unlinked in the profile', async ({ page, server }) => {
  await openProfile(page);
  await button(page, 'Данные для авторизации').click();

  await answerNetwork(page, 'Одноклассники', 'Разрешить');
  await button(page, 'Вконтакте').click();
  await button(page, 'Отвязать').click();
  // The server learns of the change after the press, hence the polling. The first customer must be
  // the household that openProfile signs in by default.
  await expect
    .poll(() => server.state.customers[0]?.client.socials)
    .toMatchObject({ odnoklassniki: true, vkontakte: false });
});
