/*
 * Draws five stars in a row, filled up to the given rating, with captions under both ends. A
 * change handler decides how the row behaves: with one, the stars form a radio group and a press
 * reports the star's number; without one, they are disabled and the row is labelled as a single
 * image. The rating is held by the parent, so a press fills nothing until a new value comes back.
 */
import Star from 'lucide-react-native/icons/star';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { colors, fonts } from '#/components/style/theme';

interface Props {
  /**
   * A star is filled when its number is at most this: 3 fills stars 1 to 3, and 0 fills none.
   */
  value: number;
  /** Without it the stars only show what was given. */
  onChange?: (rating: number) => void;
}

const STARS = [1, 2, 3, 4, 5];

/** From one star to five. */
export const InputRating = ({ value, onChange }: Props) => (
  <View>
    <View
      role={onChange ? 'radiogroup' : 'img'}
      aria-label={onChange ? 'Оценка' : `Оценка: ${value} из 5`}
      style={styles.stars}
    >
      {STARS.map((star) => (
        <Pressable
          key={star}
          role={onChange && 'radio'}
          aria-label={onChange && `${star} из 5`}
          aria-checked={onChange && star === value}
          disabled={!onChange}
          onPress={() => onChange?.(star)}
          style={styles.star}
        >
          <Star size={40} color={STAR} fill={star <= value ? STAR : 'none'} strokeWidth={1.5} />
        </Pressable>
      ))}
    </View>
    <View style={styles.ends}>
      <Text style={styles.end}>Очень плохо</Text>
      <Text style={styles.end}>Отлично</Text>
    </View>
  </View>
);

/** The lightest gold that still stands out from white. */
const STAR = '#BF8600';

/**
 * Five stars of at most 56 each make 280, the width the captions are held to, so the captions end
 * where the stars do.
 */
const styles = StyleSheet.create({
  stars: { flexDirection: 'row', justifyContent: 'center' },
  star: { flex: 1, maxWidth: 56, height: 56, alignItems: 'center', justifyContent: 'center' },
  ends: {
    flexDirection: 'row',
    alignSelf: 'center',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 280,
  },
  end: { ...fonts.FONT_C13, color: colors.BLACK_69 },
});
