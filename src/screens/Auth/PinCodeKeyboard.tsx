/*
 * Draws the round keys of a PIN pad and reports each press through callbacks, keeping no entry of
 * its own. One size, worked out from the window, sets the keys, gaps, digits and glyphs, so the
 * pad shrinks and grows as a whole. The digit keys, the erase key and the optional shortcut go
 * through the same small builder, and their colours come from the look that is passed in.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import type { IconName } from '#/components/pictures/glyphs';
import { Icon } from '#/components/pictures/Icon';
import { fonts, layout } from '#/components/style/theme';
import type { PinLook } from './pinLooks';

/**
 * The blank under 1 is a truthy string, so its line of letters is still drawn and the digit stays
 * level with 2 and 3. The 0 has no second item and stands alone in the middle of its key.
 */
const ROWS = [
  [
    ['1', ' '],
    ['2', 'ABC'],
    ['3', 'DEF'],
  ],
  [
    ['4', 'GHI'],
    ['5', 'JKL'],
    ['6', 'MNO'],
  ],
  [
    ['7', 'PQRS'],
    ['8', 'TUV'],
    ['9', 'WXYZ'],
  ],
] as const;

const LARGEST_KEY = 75;

/** Small screens have smaller keys, so that the whole page fits as long as a finger hits them. */
function useKeySize() {
  const { width, height } = useWindowDimensions();
  // A window of 390 by 844 allows 78 and 88.8, so the limit of 75 wins; one of 320 by 568 allows
  // 64 and 59.8, so keys are 59.8 unless layout.TOUCH is larger.
  return Math.max(layout.TOUCH, Math.min(LARGEST_KEY, width / 5, height / 9.5));
}

export interface PinShortcut {
  iconName: IconName;
  label: string;
  onPress: () => void;
}

interface Props {
  look: PinLook;
  onDigit: (digit: string) => void;
  onErase: () => void;
  /** Opens without the PIN. */
  shortcut?: PinShortcut;
}

export function PinCodeKeyboard({ look, onDigit, onErase, shortcut }: Props) {
  const size = useKeySize();
  const gap = size / 5;
  // Also sizes the empty place when there is no shortcut, which keeps 0 in the middle column.
  const cell = { width: size, height: size, borderRadius: size / 2 };

  // Without a colour a key has no background until it is pressed, as with the shortcut and erase.
  // The label is also the React key, so it must differ within a row.
  const key = (label: string, onPress: () => void, face: ReactNode, color?: string) => (
    <Pressable
      key={label}
      role="button"
      aria-label={label}
      onPress={onPress}
      style={({ pressed }) => [
        styles.key,
        cell,
        { backgroundColor: pressed ? look.pressedKey : color },
      ]}
    >
      {face}
    </Pressable>
  );

  const digitKey = ([digit, letters]: readonly [string, string?]) =>
    key(
      digit,
      () => onDigit(digit),
      <>
        <Text
          allowFontScaling={false}
          style={[styles.digit, { color: look.ink, fontSize: size * 0.45, lineHeight: size * 0.5 }]}
        >
          {digit}
        </Text>
        {letters && (
          <Text allowFontScaling={false} style={[styles.letters, { color: look.ink }]}>
            {letters}
          </Text>
        )}
      </>,
      look.key,
    );

  const glyph = (name: IconName) => <Icon name={name} size={size * 0.42} color={look.ink} />;
  const row = { gap: gap * 1.6 };

  return (
    <View style={{ gap }}>
      {ROWS.map((keys) => (
        <View key={keys[0][0]} style={[styles.row, row]}>
          {keys.map(digitKey)}
        </View>
      ))}
      <View style={[styles.row, row]}>
        {shortcut ? (
          key(shortcut.label, shortcut.onPress, glyph(shortcut.iconName))
        ) : (
          <View style={cell} />
        )}
        {digitKey(['0'])}
        {key('Стереть', onErase, glyph('backspace'))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  key: { alignItems: 'center', justifyContent: 'center' },
  digit: { ...fonts.FONT_H31, letterSpacing: 0 },
  letters: { ...fonts.FONT_T10, lineHeight: 12, letterSpacing: 1 },
});
