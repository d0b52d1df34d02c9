import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import { downloadFile } from '#/platform/files';
import { changeEntry, createSlice, entryMarks, type LoadState } from '#/store/factories';
import { during, share } from '#/store/request';
import type { Operation } from '#/store/types';

interface ReceiptEntry extends LoadState {
  /** The downloaded receipt, for `openFile`. */
  fileName?: string;
}

const initial: Record<string, ReceiptEntry> = {};

const slice = createSlice('RECEIPT', initial, {
  change: changeEntry<ReceiptEntry>,
});

export const receipt = slice.reducer;
const { change } = slice.actions;

/** Nobody hears any more of the downloads that a lost session has ended. */
export const withoutDownloads = (entries: typeof initial): typeof initial =>
  Object.fromEntries(
    Object.entries(entries).map(([id, entry]) => [id, { ...entry, isLoading: false }]),
  );

/** Where the slice keeps the receipt of a period, "MM.YYYY". */
export const receiptKey = (accountId: Id, period: string) => `${accountId} ${period}`;

/** Resolves with the downloaded file, or with null while the company has no receipt ready. */
export const downloadReceipt =
  (accountId: Id, period: string): Operation<Promise<{ link: string; fileName: string } | null>> =>
  (dispatch) => {
    const id = receiptKey(accountId, period);
    const download = async () => {
      const { content } = await KvApi.getReceipt({ account_id: accountId, period });
      const { link } = content;
      if (!link) return null;
      const fileName = await downloadFile(link, `receipt-${period}.pdf`);
      dispatch(change({ id, fileName }));
      return { link, fileName };
    };
    return share(`receipt ${id}`, () =>
      during(dispatch, { marks: entryMarks(change, id) }, download),
    );
  };
