/*
 * Renders a field's title with an optional asterisk and an optional help button, and reuses the
 * same title in larger type to head a group of fields. Pressing the button opens a sheet with the
 * help text, and closing the sheet resets the flag that opened it. That flag is the only state,
 * and each title has its own.
 */
import { useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts, inks, layout } from '#/components/style/theme';

interface InputTitleProps {
  /**
   * Also heads the help sheet and names the help button, so that several buttons on a page can be
   * told apart when read aloud.
   */
  title: string;
  /**
   * The asterisk follows a no-break space, which keeps it from wrapping onto a line alone.
   */
  required?: boolean;
  /** Help that opens behind a question mark. */
  info?: string;
}

interface Props extends InputTitleProps {
  /**
   * Applied after the default title style, so it wins where both set the same property.
   */
  style?: StyleProp<TextStyle>;
}

export function InputTitle({ title, required, info, style }: Props) {
  const [isHelpOpen, setHelpOpen] = useState(false);
  return (
    <View style={styles.row}>
      <Text style={[styles.title, style]}>
        {title}
        {required && <Text style={styles.star}>{'\u00a0*'}</Text>}
      </Text>
      {!!info && (
        <>
          <IconButton
            name="question-mark-o"
            size={18}
            color={colors.CARROT_ORANGE}
            label={`Подсказка: ${title}`}
            onPress={() => setHelpOpen(true)}
            style={styles.help}
          />
          <Sheet visible={isHelpOpen} onClose={() => setHelpOpen(false)} title={title}>
            <Text style={styles.info}>{info}</Text>
          </Sheet>
        </>
      )}
    </View>
  );
}

/** Heads a group of fields. */
export const HeaderBlock = (props: InputTitleProps) => (
  <View style={styles.header}>
    <InputTitle {...props} style={styles.headerText} />
  </View>
);

/**
 * The title may shrink, so a long one wraps instead of pushing the help button out of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  title: { ...fonts.FONT_B15S, flexShrink: 1, color: colors.GRAYISH_BLUE },
  star: { color: inks.ORANGE },
  // The area to press reaches over the line's edges without making the line higher.
  help: { marginVertical: (fonts.FONT_B15S.lineHeight - layout.TOUCH) / 2 },
  info: { ...fonts.FONT_B17R, color: colors.SIGNAL_BLACK, paddingHorizontal: layout.PAGE_PADDING },
  header: { marginTop: 45 },
  headerText: { ...fonts.FONT_B17S, color: colors.SIGNAL_BLACK },
});
