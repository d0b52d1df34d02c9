/*
 * Draws a tinted row with an optional heading over the body text and, when a close handler is
 * given, a cross at its end. It keeps no state: a press on the cross only calls the handler, so
 * the caller has to stop rendering the note.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { CloseButton } from '#/components/buttons/CloseButton';
import { colors, fonts, layout } from '#/components/style/theme';

interface Props {
  /**
   * An empty string counts as no header, so it leaves no blank heading line.
   */
  header?: string;
  /** May hold links. */
  text: ReactNode;
  /**
   * Leaving it out removes the cross too.
   */
  onCloseClick?: () => void;
  /**
   * Applied after the block's own style, so its values win.
   */
  style?: StyleProp<ViewStyle>;
}

/** A note in the colours of the company. */
export const InfoMessage = ({ header, text, onCloseClick, style }: Props) => (
  <View style={[styles.block, style]}>
    <View style={styles.texts}>
      {!!header && (
        <Text role="heading" style={styles.header}>
          {header}
        </Text>
      )}
      <Text style={styles.text}>{text}</Text>
    </View>
    {onCloseClick && <CloseButton onPress={onCloseClick} style={styles.cross} />}
  </View>
);

const styles = StyleSheet.create({
  block: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    padding: layout.PAGE_PADDING,
    backgroundColor: colors.LIGHT_ORANGE,
  },
  texts: { flex: 1, gap: 8 },
  header: { ...fonts.FONT_B17S, color: colors.SIGNAL_BLACK },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  // The glyph, not its touch area, lines up with the texts.
  cross: { marginTop: -12, marginRight: -14, marginBottom: -12 },
});
