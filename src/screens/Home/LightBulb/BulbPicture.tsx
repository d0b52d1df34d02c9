/*
 * Draws a light bulb whose glass fills with colour from the bottom up as the percentage rises,
 * with a pulsing halo behind it once the percentage is above zero. The same percentage sets the
 * fill level, the halo's radius and the colour of the filament.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { Circle, ClipPath, Defs, G, Path, Rect, Svg } from 'react-native-svg';
import { colors } from '#/components/style/theme';
import { useSway } from '#/components/style/useSway';

const GLASS = 'M50 8a32 32 0 0 0-20 57c4 4 6 8 6 13h28c0-5 2-9 6-13A32 32 0 0 0 50 8z';
/**
 * In the 100 by 100 view box the glass spans y = 8 to y = 78, so TOP and DEPTH have to change
 * together with the GLASS path.
 */
const TOP = 8;
const DEPTH = 70;

/** A bulb that is lit as far as the share says. */
export function BulbPicture({ percent, size }: { percent: number; size: number }) {
  const glow = useSway(1800).interpolate({ inputRange: [-1, 1], outputRange: [0.25, 0.6] });
  // SVG's y grows downwards, so a fuller bulb has a smaller level: 0% gives 78, 75% gives 25.5 and
  // 100% gives 8. The clip path cuts the rectangle to the glass.
  const level = TOP + (DEPTH * (100 - percent)) / 100;
  return (
    <View style={{ width: size, height: size }}>
      {percent > 0 && (
        <Animated.View style={[StyleSheet.absoluteFill, { opacity: glow }]}>
          <Svg width={size} height={size} viewBox="0 0 100 100" aria-hidden>
            <Circle cx={50} cy={40} r={20 + percent / 4} fill="#FFE79A" />
          </Svg>
        </Animated.View>
      )}
      <Svg
        width={size}
        height={size}
        viewBox="0 0 100 100"
        style={StyleSheet.absoluteFill}
        aria-hidden
      >
        <Defs>
          <ClipPath id="glass">
            <Path d={GLASS} />
          </ClipPath>
        </Defs>
        <Path d={GLASS} fill={colors.SMOKY_WHITE_1} />
        <G clipPath="url(#glass)">
          <Rect x={0} y={level} width={100} height={100} fill={colors.ELECTRICITY_COLOR} />
        </G>
        <Path
          d="M42 78V54l-6-9h28l-6 9v24"
          fill="none"
          stroke={percent > 0 ? colors.CARROT_ORANGE : colors.SILVER}
          strokeWidth={2.5}
          strokeLinejoin="round"
        />
        <Path d="M37 81h26v5H37zM39 88h22v4H39zM44 94h12v3H44z" fill={colors.SLATE_GRAY} />
      </Svg>
    </View>
  );
}
