/*
 * Checks the list of offices and the map, first with the list failing to load and then with it
 * there. Without offices the map only reports that it is not available.
 */
import { alert, button, openMore } from './steps';
import { expect, test } from './test';

// Wide enough for both offices.
test.use({ viewport: { width: 1100, height: 800 } });

test('an office that works on Saturday is found on the map', async ({ page, server }) => {
  // The marks and the sheet do without the map's pictures.
  await page.route('https://tile.openstreetmap.org/**', (route) => route.abort());
  // The list is requested as the page opens, so the failure has to be set first.
  server.drop('getOfficeList');
  await openMore(page);
  await button(page, 'Офисы').click();
  await button(page, 'Повторить').waitFor();
  await button(page, 'Показать на карте').click();
  await expect(alert(page)).toContainText('Карта не доступна');
  await button(page, 'Ок').click();

  server.clear();
  await button(page, 'Повторить').click();
  await page.getByRole('button', { name: 'Мира, д. 41' }).click();
  const heading = (address: string) => page.getByRole('heading', { name: address });
  await expect(heading('Мира, д. 41')).toBeVisible();

  // The marks on the map are found by their title, which is the address.
  await page.getByTitle('г. Примерск, ул. Садовая, д. 2').click();
  await expect(heading('г. Примерск, ул. Садовая, д. 2')).toBeVisible();
  await button(page, 'Развернуть').click();
  // A ratio of 1 wants the whole line in view, which is why the sheet is expanded first.
  await expect(page.getByText('Работает в субботу')).toBeInViewport({ ratio: 1 });
  await expect(button(page, 'Позвонить: Для юр. лиц')).toBeVisible();
});
