/*
 * Walks through the show rules of modals in order; the steps build on each other, since every
 * showing may leave a mark.
 */
import type { InfoModalItem } from '#/core/api/records';
import { forgetModalMarks, takeDueModals } from './infoModals';

/**
 * The ids are the positions 0 to 3, and the last modal, without a rule, never shows.
 */
const modals = (['once', 'every_login', 'every_time', undefined] as const).map(
  (show, id): InfoModalItem => ({ id, name: '', description: '', options: { show } }),
);

const shown = async (accountId?: number) =>
  (await takeDueModals(modals, accountId)).map(({ options }) => options?.show);

test('each modal shows as often as its rule says, on the home screen and for each account', async () => {
  expect(await shown()).toEqual(['once', 'every_login', 'every_time']);
  expect(await shown()).toEqual(['every_time']);
  expect(await shown(1)).toEqual(['once', 'every_login', 'every_time']);
  // On an account's page even every_time leaves a mark, unlike on the home screen.
  expect(await shown(1)).toEqual([]);
  expect(await shown(2)).toHaveLength(3);

  await forgetModalMarks('every_login');
  expect(await shown()).toEqual(['every_login', 'every_time']);
  await forgetModalMarks('every_time');
  expect(await shown(1)).toEqual(['every_login', 'every_time']);
});
