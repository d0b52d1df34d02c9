/*
 * Provides a masked date field with an optional calendar, and a period made of two such fields.
 * Typing and picking both end in the same onChangeText with text, so the caller sees no difference
 * between them. The period holds no dates itself: each end reports a copy of the pair with its own
 * date replaced.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, fonts } from '#/components/style/theme';
import { DATE_FORMAT, MONTH_PERIOD_FORMAT, parseDate } from '#/core/dates';
import { Calendar } from './Calendar';
import { fieldButton } from './FieldLine';
import { InputField, type InputFieldProps } from './InputField';
import { InputText, type InputTextProps } from './InputText';

interface DateOptions {
  /** Only month and year. */
  withoutDays?: boolean;
}

/**
 * The mask is left out because it has to follow withoutDays.
 */
interface DateProps extends DateOptions, Omit<InputTextProps, 'mask'> {
  disablePicker?: boolean;
}

/** A date to type, or to pick from a calendar. It travels as the text that is shown. */
export function InputDate({ withoutDays, disablePicker, ...props }: DateProps) {
  // Read here for the calendar and its button; the same props still reach the text field through
  // the spread. A missing editable counts as true.
  const { value, onChangeText, editable = true } = props;
  const [isOpen, setOpen] = useState(false);
  // Format, placeholder and mask must describe the same shape, since the calendar parses the typed
  // text and writes its choice back as text. Without days, the mask 99.9999 takes a text like
  // 03.2024.
  const format = withoutDays ? MONTH_PERIOD_FORMAT : DATE_FORMAT;
  const placeholder = withoutDays ? 'мм.гггг' : 'дд.мм.гггг';

  return (
    <>
      <InputText
        keyboardType="number-pad"
        placeholder={placeholder}
        {...props}
        mask={withoutDays ? '99.9999' : '99.99.9999'}
        right={
          editable &&
          !disablePicker && (
            <IconButton
              name="calendar"
              size={24}
              color={colors.SLATE_GRAY}
              label="Открыть календарь"
              onPress={() => setOpen(true)}
              style={fieldButton}
            />
          )
        }
      />
      <Sheet visible={isOpen} onClose={() => setOpen(false)} title={props.title ?? 'Выберите дату'}>
        <Calendar
          value={parseDate(value, format)}
          today={dayjs()}
          withoutDays={withoutDays}
          onChange={(date) => onChangeText(date.format(format))}
        />
      </Sheet>
    </>
  );
}

interface Dates {
  startDate: string;
  endDate: string;
}

interface PeriodProps extends DateOptions, Omit<InputFieldProps, 'error'> {
  dates: Dates;
  onChangeDates: (dates: Dates) => void;
  /** One text for the whole period, or texts for its parts. */
  error?: string | Partial<Dates & { all: string }>;
}

export function InputPeriod({ dates, onChangeDates, error, withoutDays, ...field }: PeriodProps) {
  // A single text becomes the message of the whole period. An object can also carry startDate or
  // endDate, each shown at its own end.
  const errors = typeof error === 'string' ? { all: error } : error;
  // A plain function, not a component: a component defined here would be a new type at each
  // render, and the field would remount and lose focus while typing.
  const end = (name: keyof Dates, label: string) => (
    <InputDate
      aria-label={`${field.title ?? 'Период'}: ${label}`}
      value={dates[name]}
      onChangeText={(text) => onChangeDates({ ...dates, [name]: text })}
      error={errors?.[name]}
      withoutDays={withoutDays}
      disablePicker
      containerStyle={styles.end}
    />
  );
  return (
    <InputField {...field} error={errors?.all}>
      <View style={styles.period}>
        {end('startDate', 'начало')}
        <Text style={styles.dash}>-</Text>
        {end('endDate', 'конец')}
      </View>
    </InputField>
  );
}

/**
 * The dash has a line height of 50, the least height of a field line. Aligning to the top keeps it
 * level with the dates when a message makes one end taller.
 */
const styles = StyleSheet.create({
  period: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  end: { flex: 1, marginTop: 0 },
  dash: { ...fonts.FONT_B17S, lineHeight: 50, color: colors.GRAYISH_BLUE },
});
