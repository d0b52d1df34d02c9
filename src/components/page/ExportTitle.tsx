/*
 * Draws a block title with a download button beside it and runs the export behind that button. A
 * press asks for consent, then has the caller's `write` produce the file and opens what it
 * resolves with. One flag swaps the button for a spinner in the meantime, and a failure ends in a
 * message.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { colors, layout } from '#/components/style/theme';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { openFile } from '#/platform/files';
import { PageContentTitle } from './PageContentTitle';

interface Props {
  title: string;
  /** Has the server write the list into a file; resolves with the downloaded one. */
  write: () => Promise<string>;
}

/** The title of a list that can be taken away as a file. */
export function ExportTitle({ title, write }: Props) {
  // While this is true the button isn't rendered, so it can't start a second export.
  const [isWriting, setWriting] = useState(false);

  const run = async () => {
    const answer = await ask({
      text: 'Выгрузка может занять некоторое время. Сформировать выгрузку?',
      buttons: ['Да', 'Нет'],
    });
    // Any answer but yes ends here, before the spinner shows or `write` is called.
    if (answer !== 'Да') return;
    setWriting(true);
    try {
      // Both steps stand in the `try`: a file that was written but fails to open is reported like
      // a failed export.
      await openFile(await write());
    } catch (error) {
      showFailure(error, 'Ошибка выгрузки, повторите попытку позже');
    }
    // Reached after success and failure alike, as the `catch` doesn't throw the error on;
    // otherwise the spinner would stay.
    setWriting(false);
  };

  return (
    <View style={styles.line}>
      <View style={styles.title}>
        <PageContentTitle title={title} />
      </View>
      {isWriting ? (
        <ActivityIndicator
          accessibilityLabel="Выгрузка"
          color={colors.CARROT_ORANGE}
          style={styles.spinner}
        />
      ) : (
        <IconButton
          name="download"
          size={23}
          color={colors.CARROT_ORANGE}
          label="Выгрузить в файл"
          onPress={run}
          style={styles.button}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-end', paddingRight: 6 },
  title: { flex: 1 },
  // Its glyph stands in line with the title.
  button: { marginBottom: -10 },
  spinner: { width: layout.TOUCH, height: layout.TOUCH, marginBottom: -10 },
});
