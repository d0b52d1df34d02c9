/*
 * Shows an error text beside an icon and, on mounting, runs a short sideways shake through one
 * animated value that moves the whole row.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { Icon } from '#/components/pictures/Icon';
import { moveTo } from '#/components/style/motion';
import { fonts, inks } from '#/components/style/theme';

interface Props {
  text: string;
}

/** What is wrong with a field, in a line under it. The line shakes once when it appears. */
export function ErrorField({ text }: Props) {
  // Created once and kept across renders, so a new text in the same line doesn't restart the
  // shake. The last of the four moves goes to 0, which leaves the line in its place.
  const [shift] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.sequence([-10, 0, 10, 0].map((place) => moveTo(shift, place, 100))).start();
  }, [shift]);

  return (
    <Animated.View
      role="alert"
      aria-live="polite"
      style={[styles.row, { transform: [{ translateX: shift }] }]}
    >
      <View style={styles.icon}>
        <Icon name="exclamation-mark" size={16} color={inks.RED} />
      </View>
      <Text style={styles.text}>{text}</Text>
    </Animated.View>
  );
}

/**
 * The icon's box is one text line high, which keeps it beside the first line when the text wraps.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6, marginTop: 6 },
  icon: { height: fonts.FONT_C14.lineHeight, justifyContent: 'center' },
  text: { ...fonts.FONT_C14, flex: 1, color: inks.RED },
});
