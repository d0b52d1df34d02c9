/*
 * Draws a heading line with an optional icon before it and an optional second text at its right
 * end. The size of the letters decides the layout: when they are large and there is a second text,
 * the row turns into a column.
 */
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import type { IconName } from '#/components/pictures/glyphs';
import { IconDisc } from '#/components/pictures/IconDisc';
import { useLargeLetters } from '#/components/style/letters';
import { colors, fonts, layout } from '#/components/style/theme';
import { holdTogether } from '#/core/holdTogether';

interface Props {
  title: string;
  /** For example the sum of what the block lists. */
  titleRight?: string;
  iconName?: IconName;
  /**
   * Goes to both texts, not to the line around them.
   */
  style?: StyleProp<TextStyle>;
}

/** Titles are large already: larger still, their words would break. */
const LARGEST = 1.5;

/** The title of a block. */
export function PageContentTitle({ title, titleRight, iconName, style }: Props) {
  const isLarge = useLargeLetters();
  // With a sum and usual letters the title takes the free width and pushes the sum to the right
  // edge. With large letters the sum stands below, and the title drops its `flex: 1`, which would
  // act on height in a column. Without a sum the line stays a row at any size.
  const isRightBelow = !!titleRight && isLarge;
  return (
    <View style={[styles.line, isRightBelow && styles.column]}>
      {iconName && <IconDisc name={iconName} disc={36} />}
      <Text
        role="heading"
        maxFontSizeMultiplier={LARGEST}
        style={[styles.text, !isRightBelow && styles.title, style]}
      >
        {holdTogether(title)}
      </Text>
      {!!titleRight && (
        <Text maxFontSizeMultiplier={LARGEST} style={[styles.text, style]}>
          {titleRight}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingTop: layout.PAGE_PADDING,
  },
  column: { flexDirection: 'column', alignItems: 'flex-start', gap: 0 },
  text: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE },
  title: { flex: 1 },
});
