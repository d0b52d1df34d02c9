/*
 * Draws a check box that holds no state of its own: a press proposes a value, and the tick changes
 * only when the caller passes that value back. The whole row takes the press, not just the box.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from './Icon';
import { colors, fonts, inks, layout } from './theme';

interface Props {
  value: boolean;
  /** A text, or a ready element such as a text with links. */
  title: ReactNode;
  /**
   * Receives the opposite of the current `value`: a press on a ticked box hands over false.
   */
  onValueChange: (value: boolean) => void;
  /**
   * Stops presses and pales the box and a text title; a ready element keeps its own look.
   */
  disabled?: boolean;
}

export const InputCheckBox = ({ value, title, onValueChange, disabled }: Props) => (
  <Pressable
    role="checkbox"
    aria-checked={value}
    aria-disabled={disabled}
    disabled={disabled}
    onPress={() => onValueChange(!value)}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
  >
    <View style={[styles.box, value && styles.ticked, disabled && styles.disabledBox]}>
      {value && <Icon name="check" size={18} color={colors.WHITE} />}
    </View>
    {typeof title === 'string' ? (
      <Text style={[styles.title, disabled && styles.disabledTitle]}>{title}</Text>
    ) : (
      title
    )}
  </Pressable>
);

/**
 * The box measures 24, but the row is at least `layout.TOUCH` high.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: layout.TOUCH },
  pressed: { opacity: 0.5 },
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderWidth: 2,
    borderColor: colors.CARROT_ORANGE,
    borderRadius: 4,
  },
  ticked: { backgroundColor: colors.CARROT_ORANGE },
  disabledBox: { opacity: 0.4 },
  title: { ...fonts.FONT_B15R, flex: 1, color: colors.SIGNAL_BLACK },
  disabledTitle: { color: inks.GRAY },
});
