/*
 * Shows one month as a grid of days, or one year as a grid of months, and reports the date that is
 * pressed. The month in view is the calendar's own state, apart from the chosen value: arrows and
 * the heading change what is seen without calling onChange. Pressing a month leads back to its
 * days, unless days are switched off; then the month itself is the answer.
 */
import type { Dayjs } from 'dayjs';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Touchable } from '#/components/buttons/Touchable';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { monthNames } from '#/core/dates';

interface Props {
  /** The chosen day, on which the calendar opens; until there is one, today. */
  value?: Dayjs;
  today: Dayjs;
  onChange: (date: Dayjs) => void;
  /** Months are chosen instead of days. */
  withoutDays?: boolean;
}

/**
 * The week begins on Monday, while day() counts from Sunday as 0. The blank cell before the first
 * day therefore takes (day + 6) % 7 places: none for a Monday, 6 for a Sunday. It is left out of
 * the row altogether at a width of 0 %.
 */
const WEEK = ['Пн', 'Вт', 'Ср', 'Чт', 'Пт', 'Сб', 'Вс'];

export function Calendar({ today, value = today, onChange, withoutDays = false }: Props) {
  // Kept at the first of the month: its weekday places the grid, and stepping by months can't run
  // into a shorter one, as it could from the 31st. The value is read at mounting, so a later
  // change of it moves the mark but not the month in view.
  const [shown, setShown] = useState(value.startOf('month'));
  // With days switched off this stays true, since the heading that toggles it is disabled.
  const [showsMonths, setShowsMonths] = useState(withoutDays);
  // The arrows move by as much as the grid covers.
  const step = showsMonths ? 'year' : 'month';
  const month = monthNames[shown.month()];

  return (
    <View style={styles.calendar}>
      <View style={styles.header}>
        <IconButton
          name="chevron-left"
          label={showsMonths ? 'Предыдущий год' : 'Предыдущий месяц'}
          onPress={() => setShown(shown.subtract(1, step))}
        />
        <Pressable
          role="button"
          disabled={withoutDays}
          onPress={() => setShowsMonths(!showsMonths)}
          style={styles.period}
        >
          <Text style={styles.periodText}>
            {showsMonths ? shown.year() : `${month} ${shown.year()}`}
          </Text>
        </Pressable>
        <IconButton
          name="chevron-right"
          label={showsMonths ? 'Следующий год' : 'Следующий месяц'}
          onPress={() => setShown(shown.add(1, step))}
        />
      </View>
      {showsMonths ? (
        <View style={styles.grid}>
          {monthNames.map((name, index) => {
            // Still the first day of its month, and that is what onChange receives when days are
            // off. The comparison by month includes the year: with a value in March 2024, March
            // 2023 isn't marked.
            const date = shown.month(index);
            return (
              <Cell
                key={name}
                text={name}
                label={`${name} ${shown.year()}`}
                share={3}
                isChosen={date.isSame(value, 'month')}
                isCurrent={date.isSame(today, 'month')}
                onPress={() => {
                  if (withoutDays) return onChange(date);
                  // The pressed month has to be in view before the days appear, or the grid would
                  // show the days of the earlier one.
                  setShown(date);
                  setShowsMonths(false);
                }}
              />
            );
          })}
        </View>
      ) : (
        <View style={styles.grid}>
          {WEEK.map((day) => (
            <Text key={day} style={styles.weekday}>
              {day}
            </Text>
          ))}
          <View style={{ width: `${(((shown.day() + 6) % 7) * 100) / 7}%` }} />
          {Array.from({ length: shown.daysInMonth() }, (_, index) => {
            // Array indexes begin at 0 and days at 1. The date keeps the start of the day from the
            // shown month, so onChange gets no time of day.
            const date = shown.date(index + 1);
            return (
              <Cell
                key={date.date()}
                text={String(date.date())}
                label={date.format('D MMMM YYYY')}
                share={7}
                isChosen={date.isSame(value, 'day')}
                isCurrent={date.isSame(today, 'day')}
                onPress={() => onChange(date)}
              />
            );
          })}
        </View>
      )}
    </View>
  );
}

interface CellProps {
  text: string;
  label: string;
  /** How many cells make a row. */
  share: number;
  isChosen: boolean;
  isCurrent: boolean;
  onPress: () => void;
}

/**
 * The style of a chosen cell comes last, so its white text wins over the orange of the current
 * day, which would vanish on the orange face. Without a value, today is both.
 */
const Cell = ({ text, label, share, isChosen, isCurrent, onPress }: CellProps) => (
  <Touchable
    aria-label={label}
    aria-pressed={isChosen}
    onPress={onPress}
    style={[styles.cell, { width: `${100 / share}%` }]}
  >
    <View style={[styles.face, isChosen && styles.chosen]}>
      <Text
        style={[styles.cellText, isCurrent && styles.currentText, isChosen && styles.chosenText]}
      >
        {text}
      </Text>
    </View>
  </Touchable>
);

const styles = StyleSheet.create({
  calendar: { alignSelf: 'center', width: '100%', maxWidth: 440, paddingHorizontal: 8 },
  header: { flexDirection: 'row', alignItems: 'center', marginBottom: 8 },
  period: { flex: 1, alignItems: 'center', justifyContent: 'center', minHeight: layout.TOUCH },
  periodText: { ...fonts.FONT_B17S, color: colors.GRAYISH_BLUE },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  weekday: {
    ...fonts.FONT_C13,
    width: `${100 / 7}%`,
    paddingBottom: 8,
    color: colors.BLACK_69,
    textAlign: 'center',
  },
  cell: { alignItems: 'center', justifyContent: 'center', minHeight: layout.TOUCH + 4 },
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 40,
    minHeight: 40,
    paddingHorizontal: 8,
    borderRadius: 20,
  },
  chosen: { backgroundColor: inks.ORANGE },
  cellText: { ...fonts.FONT_B17R, color: colors.GRAYISH_BLUE },
  currentText: { color: inks.ORANGE, fontWeight: '600' },
  chosenText: { color: colors.WHITE },
});
