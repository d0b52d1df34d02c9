/*
 * Draws a telephone in SVG with a page of three rows and lays the story's icon over it. The row
 * whose number equals `view` is lit, so cards with the same icon can point at different places.
 * The whole picture moves up and down with a shared animated value.
 */
import { Animated, StyleSheet, View } from 'react-native';
import { Path, Rect, Svg } from 'react-native-svg';
import type { IconName } from '#/components/pictures/glyphs';
import { Icon } from '#/components/pictures/Icon';
import { colors } from '#/components/style/theme';
import { useSway } from '#/components/style/useSway';

interface Props {
  icon: IconName;
  /** Which line of the page the story is at. */
  view: number;
}

/**
 * Numbers of the drawn rows. A `view` outside 0 to 2 would light none of them.
 */
const LINES = [0, 1, 2];

/** A telephone with the page that the story is about. */
export function StoryPicture({ icon, view }: Props) {
  // Still an animated value, so the movement needs no new render; 1 of sway is 6 points down.
  const translateY = Animated.multiply(useSway(2400), 6);
  // Rows are 40 units apart. Row 1 starts at 238 + 40 = 278 and is 30 high; its bar starts at 289
  // and is 8 high, which leaves 11 above and below.
  return (
    <Animated.View style={[styles.phone, { transform: [{ translateY }] }]}>
      <Svg
        width="100%"
        height="100%"
        viewBox="0 0 220 380"
        style={StyleSheet.absoluteFill}
        aria-hidden
      >
        <Rect width={220} height={380} rx={30} fill={colors.GRAYISH_BLUE} />
        <Rect x={8} y={8} width={204} height={364} rx={23} fill={colors.WHITE} />
        <Rect x={80} y={16} width={60} height={8} rx={4} fill={colors.GRAYISH_BLUE} />
        <Rect x={24} y={44} width={92} height={12} rx={6} fill={colors.GAINSBOROUGH} />
        {LINES.map((line) => (
          <Path
            key={line}
            d={`M24 ${238 + line * 40}h172v30H24z`}
            fill={line === view ? colors.LIGHT_ORANGE : colors.MAIN_GRAY}
          />
        ))}
        {LINES.map((line) => (
          <Rect
            key={line}
            x={34}
            y={249 + line * 40}
            width={line === view ? 120 : 84}
            height={8}
            rx={4}
            fill={line === view ? colors.CARROT_ORANGE : colors.SILVER}
          />
        ))}
      </Svg>
      <View style={styles.glyph}>
        <Icon name={icon} size={84} color={colors.CARROT_ORANGE} />
      </View>
    </Animated.View>
  );
}

/**
 * The ratio is that of the `viewBox`, so the drawing fills its box at any height.
 */
const styles = StyleSheet.create({
  phone: { height: '100%', maxHeight: 440, aspectRatio: 220 / 380 },
  glyph: { position: 'absolute', top: '20%', left: 0, right: 0, alignItems: 'center' },
});
