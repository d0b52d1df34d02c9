/*
 * Draws a framed set of segments that behaves as a radio group: the caller owns the value, and a
 * press reports the pressed segment's value. Segments share the width equally in a row, or stand
 * one under another when letters are large.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useLargeLetters } from '#/components/style/letters';
import { colors, fonts, inks, layout } from '#/components/style/theme';

interface Props<Value extends string> {
  /** What each segment stands for, and its text. */
  values: readonly { value: Value; label: string }[];
  value: Value;
  onChange: (value: Value) => void;
}

/** Two or three views of one page, or kinds of one thing, side by side. */
export function FormSwitchSelector<Value extends string>({
  values,
  value,
  onChange,
}: Props<Value>) {
  // In a column the segments also lose their flex of 1, which there would divide the height
  // instead of the width.
  const isColumn = useLargeLetters();
  return (
    <View role="radiogroup" style={[styles.frame, isColumn && styles.column]}>
      {values.map((segment) => {
        // Pressing the chosen segment calls onChange too, with the same value.
        const isChosen = segment.value === value;
        return (
          <Pressable
            key={segment.value}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChange(segment.value)}
            style={({ pressed }) => [
              styles.segment,
              !isColumn && styles.share,
              isChosen && styles.chosen,
              pressed && styles.pressed,
            ]}
          >
            <Text style={[styles.text, isChosen && styles.chosenText]}>{segment.label}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * The frame clips what goes past its rounded corners, so the focus outline is drawn 2 inside the
 * segment, where it stays visible.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: inks.ORANGE,
    borderRadius: 4,
  },
  column: { flexDirection: 'column' },
  share: { flex: 1 },
  segment: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: layout.TOUCH,
    paddingHorizontal: 8,
    paddingVertical: 4,
    outlineOffset: -2,
  },
  chosen: { backgroundColor: inks.ORANGE },
  pressed: { opacity: 0.7 },
  text: { ...fonts.FONT_B15S, color: inks.ORANGE, textAlign: 'center' },
  chosenText: { color: colors.WHITE },
});
