/*
 * Offers the December receipt as a single line whose press either downloads the file or opens the
 * one already there. The store holds the loading flag and the file name, while the component
 * remembers just what went wrong last. Downloading saves the file without showing it, so opening
 * takes a second press.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Loading } from '#/components/page/Loading';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import { openFile } from '#/platform/files';
import { receiptKey } from '#/store/slices/receipt';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { saveReceipt } from './receiptDownload';

interface Props {
  accountId: Id;
  /** How the place around it calls the receipt. */
  of: 'за декабрь' | 'авансового платежа';
}

/** The receipt for paying this year's December in advance: downloaded first, then opened. */
export function AdvanceReceiptLine({ accountId, of }: Props) {
  const dispatch = useAppDispatch();
  // Either value hides the known file, so that the next press downloads again: 'failed' after a
  // download that brought nothing, 'gone' after a file that couldn't be opened.
  const [problem, setProblem] = useState<'failed' | 'gone'>();
  const period = `12.${new Date().getFullYear()}`;
  const { isLoading, fileName } =
    useAppSelector(({ receipt }) => receipt[receiptKey(accountId, period)]) ?? {};
  // Must stay below the hooks, which React needs in the same order on each render.
  if (isLoading) return <Loading size="small" />;

  const open = async (file: string) => {
    if (!(await openFile(file))) setProblem('gone');
  };
  const download = async () => {
    // A rejection becomes false, and null means that no receipt is ready; both end as 'failed',
    // while success clears an earlier problem.
    const isSaved = await dispatch(saveReceipt(accountId, period)).catch(() => false);
    setProblem(isSaved ? undefined : 'failed');
  };

  const file = problem ? undefined : fileName;
  return (
    <Touchable onPress={() => (file ? open(file) : download())} style={styles.line}>
      <Icon name="download" size={24} color={colors.CARROT_ORANGE} />
      <Text style={styles.text}>
        {problem === 'failed'
          ? 'Повторить скачивание квитанции авансового платежа'
          : `${file ? 'Открыть' : 'Скачать'} квитанцию ${of}`}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: layout.TOUCH },
  text: { ...fonts.FONT_C14, flexShrink: 1, color: inks.BLUE },
});
