/*
 * Draws a bar of twelve equal places with a leaf mark at the current stage. Each place compares
 * its own number with the stage: at stage 4, places 1 to 3 are coloured as passed, 4 holds the
 * mark and 5 to 12 stay grey. A stage outside 1 to 12 would show no mark.
 */
import { StyleSheet, View } from 'react-native';
import { Circle, Path, Svg } from 'react-native-svg';
import { colors } from '#/components/style/theme';

/**
 * Counted from 1, as the stage is.
 */
const STAGES = Array.from({ length: 12 }, (_, index) => index + 1);

/** The way from the seedling to the grown tree, and how far the plant has come. */
export const StageScale = ({ stage }: { stage: number }) => (
  <View aria-hidden style={styles.bar}>
    {STAGES.map((number) => (
      <View key={number} style={styles.place}>
        {number === stage ? (
          <Thumb />
        ) : (
          <View style={[styles.dot, number < stage && styles.passed]} />
        )}
      </View>
    ))}
  </View>
);

/**
 * At 30 high it stands out above and below the bar of 16.
 */
const Thumb = () => (
  <Svg width={30} height={30} viewBox="0 0 30 30" style={styles.thumb}>
    <Circle cx={15} cy={15} r={14} fill={colors.WHITE} />
    <Circle cx={15} cy={15} r={12} fill={colors.GREEN_ENERGY_MAIN} />
    <Path d="M9 20c-2-9 4-12 12-11 0 9-4 13-11 11l5-6" fill={colors.WHITE} />
  </Svg>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 480,
    height: 16,
    marginBottom: 8,
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
  place: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.DIM_GRAY },
  passed: { backgroundColor: colors.GREEN_ENERGY_MAIN },
  thumb: { flexShrink: 0 },
});
