import { StyleSheet, Text, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { colors, fonts } from '#/components/style/theme';

const RADIUS = 12;
const WIDTH = 2;
const SIZE = 2 * (RADIUS + WIDTH);
const LENGTH = 2 * Math.PI * RADIUS;

/** How much is done, in percent. */
export const ProgressRing = ({ percent }: { percent: number }) => (
  <View role="progressbar" aria-valuenow={percent} style={styles.ring}>
    <Svg width={SIZE} height={SIZE} style={styles.drawing}>
      {[colors.SMOKY_WHITE_1, colors.CARROT_ORANGE].map((color, index) => (
        <Circle
          key={color}
          cx={SIZE / 2}
          cy={SIZE / 2}
          r={RADIUS}
          fill="none"
          stroke={color}
          strokeWidth={WIDTH}
          strokeDasharray={`${index ? (LENGTH * percent) / 100 : LENGTH} ${LENGTH}`}
        />
      ))}
    </Svg>
    <Text style={styles.number}>{percent}</Text>
  </View>
);

const styles = StyleSheet.create({
  ring: { alignItems: 'center', justifyContent: 'center', width: SIZE, height: SIZE },
  // Fills from the top.
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
  number: { ...fonts.FONT_T10, color: colors.SIGNAL_BLACK },
});
