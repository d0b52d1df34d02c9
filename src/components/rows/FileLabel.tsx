import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FileIcon } from '#/components/pictures/FileIcon';
import { colors, fonts } from '#/components/style/theme';
import { formatBytes } from '#/core/formatBytes';
import type { PickedFile } from '#/platform/uploadFile';

interface Props {
  file: PickedFile;
  color?: string;
  /** A mark on the corner of the picture. */
  badge?: ReactNode;
}

/** A file by its kind, its size and the whole name: some differ only at the end. */
export const FileLabel = ({
  file: { name, type, size },
  color = colors.SIGNAL_BLACK,
  badge,
}: Props) => (
  <View style={styles.label}>
    <View>
      <FileIcon type={type} />
      <View style={styles.badge}>{badge}</View>
    </View>
    <View style={styles.texts}>
      <Text style={[styles.name, { color }]}>{name}</Text>
      {size !== undefined && <Text style={styles.size}>{formatBytes(size)}</Text>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  label: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  badge: { position: 'absolute', right: -5, bottom: -5 },
  texts: { flex: 1, gap: 2 },
  name: fonts.FONT_B15R,
  size: { ...fonts.FONT_C13, color: colors.BLACK_69 },
});
