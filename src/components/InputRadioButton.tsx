/*
 * Draws a radio option without any state: a press only calls the caller back, and the dot appears
 * once `value` comes in as true. Nothing here knows of the other options, so keeping a single one
 * chosen is up to the caller.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors, fonts, inks, layout } from './theme';

interface Props {
  text: string;
  subtitle?: string;
  value: boolean;
  /**
   * Also called when the option is chosen already, so it must bear repetition.
   */
  onClick: () => void;
  disabled?: boolean;
}

/** One option of a group; the caller marks the chosen one. */
export const InputRadioButton = ({ text, subtitle, value, onClick, disabled }: Props) => (
  <Pressable
    role="radio"
    aria-checked={value}
    aria-disabled={disabled}
    disabled={disabled}
    onPress={onClick}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
  >
    <View style={[styles.ring, disabled && styles.disabledRing]}>
      {value && <View style={[styles.dot, disabled && styles.disabledDot]} />}
    </View>
    <View style={styles.texts}>
      <Text style={[styles.text, disabled && styles.disabledText]}>{text}</Text>
      {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
    </View>
  </Pressable>
);

/**
 * A radius of half the side makes circles: 12 for the ring of 24, 6 for the dot of 12. Inside its
 * border of 2 the ring has 20 left, so the dot keeps 4 on each side.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: layout.TOUCH },
  pressed: { opacity: 0.5 },
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderWidth: 2,
    borderColor: colors.CARROT_ORANGE,
    borderRadius: 12,
  },
  dot: { width: 12, height: 12, borderRadius: 6, backgroundColor: colors.CARROT_ORANGE },
  disabledRing: { borderColor: colors.GAINSBOROUGH },
  disabledDot: { backgroundColor: colors.GAINSBOROUGH },
  texts: { flex: 1, gap: 2, paddingVertical: 4 },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  disabledText: { color: inks.GRAY },
  subtitle: { ...fonts.FONT_C13, color: colors.BLACK_69 },
});
