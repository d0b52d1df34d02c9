/*
 * Runs `saveReceipt` on the real store with a stubbed download, and checks that its result and the
 * reported event agree.
 */
import { sendAnalytics } from '#/platform/analytics';
import { store } from '#/store/store';
import { saveReceipt } from './receiptDownload';

jest.mock('#/platform/analytics', () => ({ sendAnalytics: jest.fn() }));
// The rest of the slice stays real, because the store and the tested code import from it too.
jest.mock('#/store/slices/receipt', () => ({
  ...jest.requireActual('#/store/slices/receipt'),
  downloadReceipt: () => async () => ({ link: 'link', fileName: 'file' }),
}));

// The middle value is the `show` callback; leaving it out means that saving alone counts as
// success.
test.each([
  ['opens', async () => true, true],
  ['can not be opened', async () => false, false],
  ['is only kept', undefined, true],
])('a receipt that %s is reported as such', async (_, show, result) => {
  expect(await store.dispatch(saveReceipt(7, '03.2026', show))).toBe(result);
  expect(sendAnalytics).toHaveBeenLastCalledWith(
    'download_receipt',
    expect.objectContaining({ accountID: 7, result }),
  );
});
