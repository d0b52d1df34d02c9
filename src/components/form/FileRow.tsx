/*
 * Shows one attachment in one of three states worked out from its fields alone: uploading, with a
 * progress ring; uploaded, with a tick; or failed, with a cross and the reason below. The row
 * keeps no state of its own. Deleting and repeating go to the caller through callbacks, and the
 * row changes when a new file object comes in.
 */
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Icon } from '#/components/pictures/Icon';
import { ProgressRing } from '#/components/pictures/ProgressRing';
import { FileLabel } from '#/components/rows/FileLabel';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import type { Attachment } from './attachments';

interface Props {
  file: Attachment;
  onDelete: () => void;
  onRepeat: () => void;
}

/** An attached file and how its upload stands. */
export function FileRow({ file, onDelete, onRepeat }: Props) {
  const { id, name, progress, error, flaw } = file;
  // An upload counts as running until an id or an error arrives; no separate flag says so. The
  // badge and the delete button wait for that moment.
  const isUploading = id === undefined && !error;
  // The flaw goes before the error. A file with both shows the flaw's text and gets no repeat
  // button.
  const problem = flaw ?? error;
  return (
    <View>
      <View style={styles.row}>
        <FileLabel
          file={file}
          badge={
            !isUploading && (
              <View
                role="img"
                aria-label={problem ? 'Не загружен' : 'Загружен'}
                style={[styles.mark, !!problem && styles.failed]}
              >
                <Icon name={problem ? 'cross' : 'check'} size={12} color={colors.WHITE} />
              </View>
            )
          }
        />
        {isUploading && <ProgressRing percent={progress} />}
        {!!error && !flaw && (
          <IconButton
            name="refresh-o"
            size={20}
            color={colors.SLATE_GRAY}
            label={`Загрузить снова: ${name}`}
            onPress={onRepeat}
          />
        )}
        {!isUploading && (
          <IconButton
            name="cross"
            size={20}
            color={colors.CARROT_ORANGE}
            label={`Удалить: ${name}`}
            onPress={onDelete}
          />
        )}
      </View>
      {!!problem && <Text style={styles.problem}>{problem}</Text>}
    </View>
  );
}

/**
 * A radius of 10 on a side of 20 makes the mark round.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: layout.TOUCH },
  mark: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 20,
    height: 20,
    borderWidth: 2,
    borderColor: colors.WHITE,
    borderRadius: 10,
    backgroundColor: colors.CARROT_ORANGE,
  },
  failed: { backgroundColor: colors.DEEP_CARMINE_PINK },
  problem: { ...fonts.FONT_C13, marginLeft: 52, paddingBottom: 8, color: inks.RED },
});
