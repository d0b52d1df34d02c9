/*
 * Lays out one tariff zone: its name with a coloured dot, the last billed reading and the field
 * for the new one. It holds no value of its own; the value and its handlers arrive as TextControl
 * props and are passed on, and the caller also supplies the consumption and the error. If the zone
 * can't be edited, the placeholder is shown as plain text instead of the control.
 */
import { StyleSheet, Text, View } from 'react-native';
import { InputField } from '#/components/form/InputField';
import { TextControl, type TextControlProps } from '#/components/form/TextControl';
import { useLetterScale } from '#/components/style/letters';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { GROUPED, groupDigits } from '#/core/masks';
import type { Reading } from '#/core/readings';

interface Props extends TextControlProps {
  title: string;
  /** Colour of the zone's dot. */
  color?: string;
  /** The last reading that was billed. */
  accepted?: string | null;
  unit: string;
  /**
   * A number kept as text, with a leading minus when the new reading is below the last one.
   */
  consumed?: Reading;
  error?: string;
}

/** The last reading of a tariff zone and, beside it in the same large digits, the new one. */
export function ZoneField({
  title,
  color,
  accepted,
  unit,
  consumed,
  error,
  editable,
  placeholder,
  ...control
}: Props) {
  // Widens the room for the last reading along with the letters: 100 at a scale of 1, 150 at 1.5.
  // The row then wraps sooner instead of squeezing the digits.
  const scale = useLetterScale();
  // Also read out as the name of the input. An empty unit leaves no empty brackets behind.
  const label = unit ? `${title} (${unit})` : title;
  // An accepted of undefined drops the column of the last reading, whereas null keeps its place
  // empty. An error takes precedence over the consumption, so the two never stand together under
  // the field.
  return (
    <View>
      <View style={styles.title}>
        <View style={[styles.dot, { backgroundColor: color }]} />
        <Text style={styles.label}>{label}</Text>
      </View>
      <View style={styles.row}>
        {accepted !== undefined && (
          <Text style={[styles.accepted, { flexBasis: 100 * scale }]}>{accepted}</Text>
        )}
        <InputField
          error={error}
          description={!!consumed && !error && <Consumption consumed={consumed} unit={unit} />}
          containerStyle={styles.entry}
        >
          {editable ? (
            <TextControl
              {...control}
              aria-label={label}
              mask={GROUPED}
              inputMode="decimal"
              autoComplete="off"
              placeholder={placeholder}
              error={error}
              style={control.value ? styles.digits : styles.hint}
            />
          ) : (
            <Text style={styles.locked}>{placeholder}</Text>
          )}
        </InputField>
      </View>
    </View>
  );
}

/**
 * Looking at the first character is enough to find a negative number here. A result such as -5
 * becomes a warning without the figure; zero still counts as consumption.
 */
const Consumption = ({ consumed, unit }: { consumed: Reading; unit: string }) =>
  consumed.startsWith('-') ? (
    <Text style={[styles.consumed, styles.lower]}>Меньше последних показаний</Text>
  ) : (
    <Text style={styles.consumed}>{`Потребление: ${groupDigits(consumed)} ${unit}`}</Text>
  );

/**
 * Shared by the billed reading and the typed one, so that they can be compared digit by digit.
 */
const digits = { ...fonts.FONT_H3, fontSize: 24 };

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  label: { ...fonts.FONT_B15S, flexShrink: 1, color: colors.GRAYISH_BLUE },
  // Where there is no room for the hint beside the last reading, the field goes below.
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: layout.PAGE_PADDING },
  accepted: {
    ...digits,
    flexGrow: 1,
    paddingTop: 11,
    color: colors.SLATE_GRAY,
  },
  entry: { marginTop: 0, flexGrow: 1, flexShrink: 1, flexBasis: 184 },
  digits: { ...digits, lineHeight: undefined },
  hint: { fontSize: fonts.FONT_B15R.fontSize },
  locked: { ...fonts.FONT_B15R, paddingVertical: 14, color: inks.GRAY },
  consumed: { ...fonts.FONT_C13, marginTop: 6, color: colors.BLACK_69 },
  lower: { color: colors.BROWN },
});
