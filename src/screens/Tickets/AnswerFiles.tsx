/*
 * Shows the documents of an answer as rows, each with a control that follows the file's entry in
 * the store. The control starts as a download link, turns into a spinner while the file loads, and
 * ends as a link that opens the file or tries again. Nothing is passed back from the download: the
 * control changes when the store does.
 */
import { ActivityIndicator } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { PageRow } from '#/components/rows/PageRow';
import { colors, fonts, inks } from '#/components/style/theme';
import type { Ticket } from '#/core/api/records';
import { openFile } from '#/platform/files';
import { ticketDownloadFile } from '#/store/slices/tickets';
import { useAppDispatch, useAppSelector } from '#/store/store';

type File = NonNullable<Ticket['answer_files']>[number];

/** Documents that came with an answer. Each is fetched once, and can then be opened. */
export const AnswerFiles = ({ files }: { files: File[] }) =>
  files.map((file) => (
    <PageRow
      key={file.id}
      title={file.name}
      isLastElement={file === files.at(-1)}
      right={<FileButton file={file} />}
    />
  ));

function FileButton({ file }: { file: File }) {
  const dispatch = useAppDispatch();
  // Undefined while the file has no entry, hence the `?? {}` below: both fields are then missing,
  // and the control falls through to the download link.
  const state = useAppSelector(({ tickets }) => tickets.files[file.id]);
  if (state?.isLoading)
    return <ActivityIndicator accessibilityLabel="Загрузка" color={colors.CARROT_ORANGE} />;
  const { fileName, isError } = state ?? {};
  // Checked before `isError`, so a file that has a name can be opened whatever else its entry
  // says.
  if (fileName) return <Link title="Открыть" onPress={() => openFile(fileName)} />;
  const download = () => dispatch(ticketDownloadFile(file));
  return isError ? (
    <Link title="Повторить" color={inks.RED} onPress={download} />
  ) : (
    <Link title="Скачать" onPress={download} />
  );
}

interface LinkProps {
  title: string;
  color?: string;
  onPress: () => void;
}

const Link = ({ title, color = inks.ORANGE, onPress }: LinkProps) => (
  <Button inverted title={title} titleStyle={[fonts.FONT_B15S, { color }]} onPress={onPress} />
);
