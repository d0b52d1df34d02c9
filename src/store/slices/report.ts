import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import { downloadFile, fileExists, openFile } from '#/platform/files';
import { createSlice } from '#/store/factories';
import { request } from '#/store/request';
import type { Operation } from '#/store/types';

/** The downloaded financial documents of contracts: file names by document and type. */
const initial: Record<string, string> = {};

const slice = createSlice('REPORT', initial, {});

export const report = slice.reducer;

/**
 * Opens a document as a bill ("schet"), an invoice ("sf") or a statement ("rved"); it is downloaded
 * once.
 */
export const downloadReport =
  (doc_type: 'schet' | 'sf' | 'rved', doc_id: Id, name: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const key = `${doc_type} ${doc_id}`;
    let file = getState().report[key];
    if (!file || !(await fileExists(file))) {
      const doc_name = name.replace(/[/|]/, '-');
      const { link, filename } = await request(dispatch, {
        call: () => KvApi.getReport({ doc_type, doc_id, doc_name }),
      });
      if (!link) throw new Error('Документ не найден');
      file = await downloadFile(link, filename ?? `${doc_name}.pdf`);
      dispatch(slice.set({ [key]: file }));
    }
    openFile(file);
  };
