/*
 * Draws a card that reminds the customer to switch the VPN off, and takes it away once it is
 * pressed. The card and its optional cross share one handler, which flips a local flag; from then
 * on the component renders nothing.
 */
import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { CloseButton } from '#/components/buttons/CloseButton';
import { colors, fonts } from '#/components/style/theme';

interface Properties {
  /** A cross shows that the card can be closed; a press anywhere on it closes it in any case. */
  hasCross?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function VpnWarningBlock({ hasCross = false, style }: Properties) {
  // Lives only as long as this mounted instance: nothing is stored or reported to the parent, so a
  // new mount shows the card again.
  const [isShown, setIsShown] = useState(true);
  if (!isShown) return null;

  const close = () => setIsShown(false);
  return (
    <Pressable
      // Keys reach the cross, where there is one.
      role={hasCross ? undefined : 'button'}
      tabIndex={hasCross ? -1 : 0}
      onPress={close}
      style={[styles.card, style]}
    >
      <Shield />
      <View style={styles.texts}>
        <Text style={styles.title}>Не забудьте выключить VPN</Text>
        <Text style={styles.text}>Приложение работает только на территории РФ</Text>
      </View>
      {hasCross && <CloseButton onPress={close} />}
    </Pressable>
  );
}

/**
 * Hidden from screen readers, since the texts beside it carry the message. The second path is the
 * exclamation mark: a bar from 10 down to 17, then a line only 0.1 long at 21.5, which the round
 * caps of its 2.8 wide stroke turn into a dot.
 */
const Shield = () => (
  <Svg
    aria-hidden
    width={32}
    height={32}
    viewBox="0 0 32 32"
    fill="none"
    stroke={colors.CARROT_ORANGE}
  >
    <Path
      d="M16 3 5 7v8c0 7 4.5 11.5 11 14 6.5-2.5 11-7 11-14V7z"
      strokeWidth={2.2}
      strokeLinejoin="round"
    />
    <Path d="M16 10v7M16 21.5v.1" strokeWidth={2.8} strokeLinecap="round" />
  </Svg>
);

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.CARROT_ORANGE,
    borderRadius: 10,
    backgroundColor: colors.WHITE,
  },
  texts: { flex: 1, gap: 2 },
  title: { ...fonts.FONT_B15S, color: colors.SIGNAL_BLACK },
  text: { ...fonts.FONT_C13, color: colors.SLATE_GRAY },
});
