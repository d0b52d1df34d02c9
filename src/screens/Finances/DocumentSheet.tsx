/*
 * Lists the forms in which a financial document can be downloaded, in a sheet or as bare rows for
 * another one. A press marks its form as running, dispatches the download and clears the mark when
 * that ends. Meanwhile the other rows are disabled, so one download runs at a time.
 */
import { useState } from 'react';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { isCancelled } from '#/core/api/failure';
import type { FinancialDocument } from '#/core/api/records';
import { ask } from '#/platform/dialog';
import { downloadReport } from '#/store/slices/report';
import { useAppDispatch } from '#/store/store';
import { type DownloadableDocument, documentForms, documentName } from './contractBalance';

interface Props {
  document?: FinancialDocument;
  onClose: () => void;
}

/** The forms of a financial document; a press downloads one and opens it. */
export const DocumentSheet = ({ document, onClose }: Props) => (
  <Sheet visible={!!document} onClose={onClose} title="Выберите документ">
    {document && <DocumentForms document={document} />}
  </Sheet>
);

/** The forms of a document as rows, for sheets that say more about it. */
export function DocumentForms({ document }: { document: DownloadableDocument }) {
  const dispatch = useAppDispatch();
  // The id of the form being downloaded: its own row shows as busy, the rest can't be pressed.
  const [running, setRunning] = useState<string>();
  const forms = documentForms(document);

  const download = async (form: (typeof forms)[number]['id']) => {
    setRunning(form);
    try {
      await dispatch(downloadReport(form, document.id, documentName(form, document)));
    } catch (error) {
      // A cancelled download ends quietly; any other failure brings up a message, which isn't
      // awaited, so the rows are freed while it is still open.
      if (!isCancelled(error)) {
        ask({
          text: 'Возможность скачивания данного документа временно недоступна',
          buttons: ['Ок'],
        });
      }
    }
    // Reached after success and failure alike, because the catch above doesn't rethrow.
    setRunning(undefined);
  };

  return forms.map(({ id, title, iconName }, index) => (
    <PageRow
      key={id}
      iconName={iconName}
      title={title}
      rightIconName="chevron-right"
      isBusy={running === id}
      disabled={!!running && running !== id}
      isLastElement={index === forms.length - 1}
      onPress={() => download(id)}
    />
  ));
}
