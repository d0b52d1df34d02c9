/*
 * Draws three logos as inline vectors and sets them in a row.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, G, Path, Svg } from 'react-native-svg';

/**
 * Equal to the side of each viewBox, so one path unit is one layout unit; another value scales the
 * drawings without changing the paths.
 */
const SIZE = 32;

const SvgVisaLogo = () => (
  <Svg width={SIZE} height={SIZE} viewBox="0 0 32 32" aria-hidden>
    <G fill="none" stroke="#1A3A8F" strokeWidth={2.6} strokeLinejoin="round">
      <Path d="M3 11.5l2.8 9L10.6 11M14 11l-2 10M22 12.4c-3-1.9-6-.8-5.8 1.2.2 1.9 4.2 2 4.1 4.2-.1 2.3-3.5 2.9-6 1.3M22.6 21l5-9.5L29.4 21M24.7 18h4" />
    </G>
  </Svg>
);

/**
 * The circles overlap between x = 12 (20.5 - 8.5) and x = 20 (11.5 + 8.5). The path fills that
 * lens and must come last to cover both.
 */
const SvgMastercardLogo = () => (
  <Svg width={SIZE} height={SIZE} viewBox="0 0 32 32" aria-hidden>
    <Circle cx={11.5} cy={16} r={8.5} fill="#EB001B" />
    <Circle cx={20.5} cy={16} r={8.5} fill="#F79E1B" />
    <Path d="M16 8.8a8.5 8.5 0 0 1 0 14.4 8.5 8.5 0 0 1 0-14.4z" fill="#FF5F00" />
  </Svg>
);

/**
 * The second path sets its own stroke, which overrides the colour inherited from the group.
 */
const SvgMirLogo = () => (
  <Svg width={SIZE} height={SIZE} viewBox="0 0 32 32" aria-hidden>
    <G fill="none" stroke="#2E9E49" strokeWidth={2.6} strokeLinejoin="round">
      <Path d="M2.5 21V11.5l4 6.5 4-6.5V21M14.5 11v9.5l5.5-9V21M24.5 21V11.5" />
      <Path d="M24.5 12.3h2.3a2.6 2.6 0 0 1 0 5.2h-2.3" stroke="#1B93E9" />
    </G>
  </Svg>
);

/** The card networks that the acquirer takes. */
export const CardLogos = () => (
  <View style={styles.row}>
    <SvgVisaLogo />
    <SvgMastercardLogo />
    <SvgMirLogo />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 6 } });
