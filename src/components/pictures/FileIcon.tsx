/*
 * Draws a file's icon: a page shape in SVG with the letters laid over it, both chosen by MIME
 * type. An unknown type gets a dark page with three lines in place of letters. Screen readers skip
 * the icon, so the type must be told elsewhere.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { colors, fonts } from '#/components/style/theme';

/**
 * Shared by both word processing formats, as the next one is by both spreadsheet formats.
 */
const TEXT = '#1571C6';
const TABLE = '#35723A';

/** The letters and colour of each MIME type; the first that fits counts. */
const kinds: [type: RegExp, letters: string, color: string][] = [
  [/^application\/pdf$/, 'PDF', colors.DEEP_CARMINE_PINK],
  [/^image\/png/, 'PNG', '#65BEAE'],
  [/^image\/jpeg/, 'JPEG', colors.OTHERS_SERVICES],
  [/^image\/bmp/, 'BMP', colors.COLD_WATER_COLOR],
  [/^image\//, 'JPG', colors.OTHERS_SERVICES],
  [/^application\/msword$/, 'DOC', TEXT],
  [/^application\/vnd.openxmlformats-officedocument.wordprocessingml/, 'DOCX', TEXT],
  [/^application\/vnd.ms-excel$/, 'XLS', TABLE],
  [/^application\/vnd.openxmlformats-officedocument.spreadsheetml/, 'XLSX', TABLE],
  [/^(text|application)\/rtf$/, 'RTF', '#808799'],
];

/** A page with a folded corner that says what kind of file it stands for. */
export function FileIcon({ type }: { type: string }) {
  // Order decides: `image/gif` passes the PNG, JPEG and BMP patterns and ends at the general image
  // one, which must stay behind them. Without a match the empty array leaves both values
  // undefined.
  const [, letters, color] = kinds.find(([known]) => known.test(type)) ?? [];
  return (
    <View aria-hidden style={styles.icon}>
      <Svg width={40} height={40} viewBox="0 0 40 40" style={StyleSheet.absoluteFill}>
        <Path
          d="M7 2h17l10 10v24a2 2 0 0 1-2 2H7a2 2 0 0 1-2-2V4a2 2 0 0 1 2-2z"
          fill={color ?? colors.SIGNAL_BLACK}
        />
        <Path d="M24 2l10 10h-8a2 2 0 0 1-2-2z" fill={colors.WHITE} opacity={0.6} />
        {!letters && <Path d="M11 17h17M11 22h17M11 27h10" stroke={colors.WHITE} strokeWidth={2} />}
      </Svg>
      <Text allowFontScaling={false} style={styles.letters}>
        {letters}
      </Text>
    </View>
  );
}

/**
 * The page spans 5 to 34 across, so its middle is 19.5; a width of 39 centres the letters there
 * rather than in the 40 of the icon.
 */
const styles = StyleSheet.create({
  icon: { width: 40, height: 40, justifyContent: 'flex-end' },
  letters: {
    ...fonts.FONT_T10,
    width: 39,
    paddingBottom: 13,
    fontSize: 9,
    color: colors.WHITE,
    textAlign: 'center',
  },
});
