/*
 * Lets the customer pick a period of whole months from a scrolling list of years, inside a sheet.
 * The picker keeps a draft of the start and the end, and each press on a month changes one or
 * both. The draft reaches the caller only through the button in the footer, which is disabled
 * while the end is missing. Height constants at the bottom tie the list's size to its styles, so
 * they have to change together.
 */
import dayjs, { type Dayjs } from 'dayjs';
import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { type MonthRange, monthNames } from '#/core/dates';
import { Sheet, SheetFooter } from './Sheet';

interface Props {
  visible: boolean;
  /** Chosen when the sheet opens. */
  range: MonthRange;
  /**
   * Also the caller's task after `onChange`: nothing here closes the sheet once a period is
   * applied.
   */
  onClose: () => void;
  /**
   * Both bounds are the first instants of their months: for March to May, `end` is the beginning
   * of May 1, not the end of May 31.
   */
  onChange: (range: MonthRange) => void;
}

/** A period of whole months. */
export const MonthModal = ({ visible, onClose, ...picker }: Props) => (
  <Sheet visible={visible} onClose={onClose} title="Выберите период" scrolls={false}>
    <MonthPicker {...picker} />
  </Sheet>
);

const FIRST_YEAR = 2000;

function MonthPicker({ range, onChange }: Pick<Props, 'range' | 'onChange'>) {
  // Cut to the first instant of the month, because the cells below are compared with it to the
  // millisecond. A `range.start` in the middle of a month would otherwise match no cell.
  const [start, setStart] = useState(range.start.startOf('month'));
  const [end, setEnd] = useState<Dayjs | undefined>(range.end.startOf('month'));
  // The present moment, not the start of its month: the current month began before it and stays
  // enabled, while later ones are disabled.
  const today = dayjs();
  // Only whole years are in sight: the months of another would stand there without its number.
  const room = useWindowDimensions().height * SHARE - AROUND;
  // Rounded down to whole years: room for 2.6 of them gives a height of 2. A window too low for
  // even one still gets 1.
  const height = Math.max(1, Math.floor(room / YEAR)) * YEAR;
  // Newest first, both ends included: in 2024 the length is 2024 - 2000 + 1 = 25, from 2024 down
  // to 2000.
  const years = Array.from(
    { length: today.year() - FIRST_YEAR + 1 },
    (_, ago) => today.year() - ago,
  );

  // The first press begins a period, the second one ends it.
  const press = (month: Dayjs) => {
    // With March as an open start, May becomes the end. March again or February falls through and
    // begins a new period there, and so does any press once both ends are set.
    if (!end && month.isAfter(start)) return setEnd(month);
    setStart(month);
    setEnd(undefined);
  };

  return (
    <>
      {/* Months go down the page, the newest year stands at the bottom and is seen first. */}
      <FlatList
        inverted
        style={{ height }}
        data={years}
        keyExtractor={String}
        initialNumToRender={3}
        renderItem={({ item: year }) => (
          <View style={styles.year}>
            <Text role="heading" style={styles.yearTitle}>
              {year} год
            </Text>
            <View style={styles.grid}>
              {monthNames.map((name, index) => {
                // Local midnight on the first day, the same instant that `startOf('month')` gives;
                // `index` counts from 0, as months do in `Date`.
                const month = dayjs(new Date(year, index));
                const isStart = month.isSame(start);
                const isEnd = month.isSame(end);
                return (
                  <Month
                    key={name}
                    name={name}
                    label={`${name} ${year}`}
                    isChosen={isStart || isEnd}
                    isWithin={!!end && !month.isBefore(start) && !month.isAfter(end)}
                    isFirst={isStart || index % COLUMNS === 0}
                    isLast={isEnd || index % COLUMNS === COLUMNS - 1}
                    disabled={month.isAfter(today)}
                    onPress={() => press(month)}
                  />
                );
              })}
            </View>
          </View>
        )}
      />
      <SheetFooter>
        <Button title="Применить" disabled={!end} onPress={() => end && onChange({ start, end })} />
      </SheetFooter>
    </>
  );
}

interface MonthProps {
  name: string;
  label: string;
  isChosen: boolean;
  /**
   * False for every month while the end is missing; the start is then marked by `isChosen` alone.
   */
  isWithin: boolean;
  /** Where the band of the period is rounded. */
  isFirst: boolean;
  /**
   * True at the period's end and at the right edge of the grid: June has index 5, and 5 % 3 = 2 =
   * COLUMNS - 1, so the band is rounded there and goes on in the next row.
   */
  isLast: boolean;
  disabled: boolean;
  onPress: () => void;
}

const Month = ({
  name,
  label,
  isChosen,
  isWithin,
  isFirst,
  isLast,
  disabled,
  onPress,
}: MonthProps) => (
  <Pressable
    role="button"
    aria-label={label}
    aria-pressed={isWithin || isChosen}
    disabled={disabled}
    onPress={onPress}
    style={[
      styles.month,
      isWithin && styles.within,
      isFirst && styles.first,
      isLast && styles.last,
      disabled && styles.disabled,
    ]}
  >
    <View style={[styles.face, isChosen && styles.chosen]}>
      <Text style={[styles.monthText, isChosen && styles.chosenText]}>{name}</Text>
    </View>
  </Pressable>
);

/**
 * Twelve months in 3 columns make the 4 rows that `YEAR` counts on.
 */
const COLUMNS = 3;
const RADIUS = 5;
const ROW_GAP = 8;

/**
 * The gaps serve both `YEAR` and the styles, so the computed height agrees with what is drawn.
 */
const TITLE_GAP = 8;
const YEAR_GAP = 24;
/** Height of a year with its title and four rows of months. */
const YEAR = fonts.FONT_B28R.lineHeight + TITLE_GAP + 4 * layout.TOUCH + 3 * ROW_GAP + YEAR_GAP;
/** Heights of the sheet's title and footer. */
const AROUND = 150;
/** Of the window's height, which the sheet may take. */
const SHARE = 0.86;

const styles = StyleSheet.create({
  year: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 500,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingBottom: YEAR_GAP,
  },
  yearTitle: { ...fonts.FONT_B28R, marginBottom: TITLE_GAP, color: colors.GRAYISH_BLUE },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: ROW_GAP },
  month: { width: `${100 / COLUMNS}%` },
  within: { backgroundColor: '#FBEEEA' },
  first: { borderTopLeftRadius: RADIUS, borderBottomLeftRadius: RADIUS },
  last: { borderTopRightRadius: RADIUS, borderBottomRightRadius: RADIUS },
  disabled: { opacity: 0.4 },
  face: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: layout.TOUCH,
    borderRadius: RADIUS,
  },
  chosen: { backgroundColor: inks.ORANGE },
  monthText: { ...fonts.FONT_B15R, color: colors.GRAYISH_BLUE },
  chosenText: { color: colors.WHITE },
});
