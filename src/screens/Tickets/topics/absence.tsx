/*
 * Describes the topic of a recalculation for absence: one period, typed as two date strings, feeds
 * the form, the checks, the appeal's line and the summary. The strings are parsed only in check,
 * and text and summary print them as typed, so they rely on check having passed.
 */
import dayjs from 'dayjs';
import { InputPeriod } from '#/components/form/InputDate';
import { parseDate } from '#/core/dates';
import type { Topic } from './topic';

interface Absence {
  period: { startDate: string; endDate: string };
}

/**
 * Least difference in days between the two dates: 01.03 to 07.03 gives 6, which leaves five full
 * days between them.
 */
const SHORTEST = 6;
const MONTHS_AHEAD = 6;

/** Recalculation for the time in which nobody was at home. */
export const absence: Topic<Absence> = {
  initial: { period: { startDate: '', endDate: '' } },

  Form: ({ form }) => (
    <InputPeriod
      {...form.field('startDate', 'endDate', 'all')}
      title="Период вашего отсутствия"
      required
      dates={form.value.period}
      onChangeDates={(period) => form.change({ period })}
      error={form.errors}
    />
  ),

  check({ period }) {
    const start = parseDate(period.startDate);
    const end = parseDate(period.endDate);
    // Stays undefined when the end doesn't parse; the missing date is then caught by `!end` below.
    const isTooFar = end?.isAfter(dayjs().add(MONTHS_AHEAD, 'month'));
    // Keys match the names given to form.field above, which is how the messages reach the one
    // period input. `all` is judged only when both dates parse.
    return {
      startDate: !start && 'Некорректная дата',
      endDate: (!end || isTooFar) && 'Некорректная дата',
      all: start && end && wrongPeriod(end.diff(start, 'day')),
    };
  },

  // The leading space becomes a blank line in the text; an empty string would be filtered out.
  text: ({ period }) => [' ', `Период отсутствия: с ${period.startDate} по ${period.endDate}`],

  summary: ({ period }) => [
    {
      header: 'Данные для перерасчета',
      rows: [{ title: 'Период отсутствия', value: `С ${period.startDate} по ${period.endDate}` }],
    },
  ],

  slots: () => [
    {
      name: 'Документы, подтверждающие личность временно отсутствующего',
      required: true,
      subtitle:
        '· Паспорт гражданина (2-3 страница) и страница с отметкой о регистрации гражданина\n· Паспорт гражданина (2-3 страница) и Свидетельство о временной регистрации временно отсутствующего лица',
    },
    {
      name: 'Документы, подтверждающие временное отсутствие',
      required: true,
      info: 'Документом, подтверждающим факт отсутствия, может являться командировочное удостоверение; справка о нахождении на лечении в стационарном лечебном учреждении; проездные билеты; справка из учебного заведения, детского дома и т.д.; справка СНТ/ ДНТ о пребывании на участке на территории товарищества; иные документы (п.93 ПП № 354)',
    },
  ],
  extraSlot: 'none',
};

function wrongPeriod(days: number) {
  // Must come before the test of the length, because a negative difference is also below SHORTEST
  // and would get the wrong message.
  if (days < 0) return 'Дата окончания периода отсутствия не может быть меньше даты начала';
  return (
    days < SHORTEST &&
    'Согласно п. 86 ПП №354 перерасчёт возможен, если период отсутствия был более 5 полных календарных дней'
  );
}
