/*
 * Shows how much of a PIN has been entered as a row of rings, filled from the left up to the
 * count, without ever receiving the digits. When the entry becomes wrong, the row swings sideways
 * and comes to rest where it began.
 */
import { useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { moveTo } from '#/components/style/motion';
import { PIN_LENGTH } from './pinCode';
import type { PinLook } from './pinLooks';

/**
 * Parts of SHAKE_WIDTH: the row goes to 40, -40, 20, -20, 8, -8 and 0. The last step must be 0, or
 * the row would stay shifted.
 */
const SHAKE = [1, -1, 0.5, -0.5, 0.2, -0.2, 0];
const SHAKE_WIDTH = 40;

interface Props {
  look: PinLook;
  /** How many digits have been entered. */
  count: number;
  /** The last entry was refused: the symbols shake. */
  isWrong: boolean;
}

export function PinCodeSymbols({ look, count, isWrong }: Props) {
  // The initialiser runs once, so redraws keep the same animated value and don't break off a
  // running shake.
  const [shift] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // A shake starts when isWrong turns true, not on every redraw. It has to become false in
    // between for the next refusal to shake again.
    if (!isWrong) return;
    const steps = SHAKE.map((part) => moveTo(shift, part * SHAKE_WIDTH, 57));
    Animated.sequence(steps).start();
  }, [isWrong, shift]);

  return (
    <Animated.View
      role="img"
      aria-label={`Введено цифр: ${count} из ${PIN_LENGTH}`}
      style={[styles.row, { transform: [{ translateX: shift }] }]}
    >
      {Array.from({ length: PIN_LENGTH }, (_, place) => (
        <View
          key={place}
          style={[
            styles.symbol,
            { borderColor: look.ring },
            place < count && { backgroundColor: look.ring },
          ]}
        />
      ))}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 26, padding: 13 },
  symbol: { width: 13, height: 13, borderWidth: 1, borderRadius: 7 },
});
