/*
 * Shows a count of trees under a small drawing of three firs. The drawing and the number share one
 * ink, which trades places with the background when the badge is inverted.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { colors, fonts, inks } from '#/components/style/theme';

interface Props {
  /** Trees that have grown up. */
  count: number;
  /** On a green ground. */
  inverted?: boolean;
}

export function TreesBadge({ count, inverted }: Props) {
  // This choice and the backgroundColor below must stay opposite; if they matched, the content
  // would vanish into the badge.
  const ink = inverted ? inks.GREEN : colors.WHITE;
  return (
    <View style={[styles.badge, { backgroundColor: inverted ? colors.WHITE : inks.GREEN }]}>
      <Svg width={26} height={22} viewBox="0 0 26 22" fill={ink} aria-hidden>
        <Path d="M13 0l5 7h-2l4 6h-6v9h-2v-9H6l4-6H8z" />
        <Path d="M4.500 8l3 4.500H6.400L9 17H5.300v5H3.700v-5H0l2.600-4.500H1.500zM21.500 8l3 4.500h-1.100L26 17h-3.700v5h-1.600v-5H17l2.600-4.500h-1.100z" />
      </Svg>
      <Text allowFontScaling={false} style={[fonts.FONT_B13, { color: ink }]}>
        {count}
      </Text>
    </View>
  );
}

/**
 * The width is fixed, which is why the number opts out of font scaling.
 */
const styles = StyleSheet.create({
  badge: { alignItems: 'center', width: 40, paddingVertical: 4, borderRadius: 8 },
});
