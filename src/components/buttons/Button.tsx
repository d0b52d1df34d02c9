/*
 * Draws the filled or inverted button with a title and an optional icon. While the action runs, a
 * spinner replaces both and presses are blocked, yet the button keeps its normal colours; only
 * `disabled` turns it grey. The title stays its `aria-label` throughout, so it has a name even
 * when just the spinner is visible.
 */
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { ActivityIndicator, Keyboard, Pressable, StyleSheet, Text } from 'react-native';
import type { IconName } from '#/components/pictures/glyphs';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks, layout } from '#/components/style/theme';

interface Props {
  title: string;
  onPress: () => void;
  /** The secondary look: an orange title on no background. */
  inverted?: boolean;
  /** The action is running. */
  isLoading?: boolean;
  disabled?: boolean;
  iconName?: IconName;
  /**
   * Applied after the orange fill and can replace it, but the grey of a disabled filled button and
   * the paleness of a press come later and win.
   */
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

export function Button({
  title,
  onPress,
  inverted = false,
  isLoading = false,
  disabled = false,
  iconName,
  style,
  titleStyle,
}: Props) {
  // One colour for the icon, the title and the spinner. A filled button stays white even when
  // disabled, since its background turns grey instead; an inverted one has no background, so its
  // ink must change.
  const ink = inverted ? (disabled ? inks.GRAY : inks.ORANGE) : colors.WHITE;
  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-busy={isLoading}
      disabled={disabled || isLoading}
      onPress={() => {
        // Dismissed before the action: the other way round, a field that `onPress` focuses would
        // lose its keyboard at once.
        Keyboard.dismiss();
        onPress();
      }}
      style={({ pressed }) => [
        styles.face,
        !inverted && styles.filled,
        style,
        disabled && !inverted && styles.disabled,
        pressed && styles.pressed,
      ]}
    >
      {isLoading ? (
        <ActivityIndicator color={ink} />
      ) : (
        <>
          {iconName && <Icon name={iconName} color={ink} />}
          <Text style={[styles.title, { color: ink }, titleStyle]}>{title}</Text>
        </>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  face: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 50,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingVertical: 4,
    borderRadius: 5,
  },
  filled: { backgroundColor: colors.CARROT_ORANGE, elevation: 4 },
  disabled: { backgroundColor: colors.DIM_GRAY, elevation: 0 },
  pressed: { opacity: 0.7 },
  title: {
    ...fonts.FONT_B17S,
    flexShrink: 1,
    // White on the orange of the company can be read from this size on.
    fontSize: 19,
    lineHeight: 24,
    fontWeight: '700',
    letterSpacing: 0,
    textAlign: 'center',
  },
});
