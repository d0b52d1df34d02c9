/*
 * Holds what a meter consists of: its empty value, the readings that each tariff asks for, the
 * check of its fields and the rows that describe it. The tariffs table drives the rest: the form,
 * the check and the rows all go through the zones of the chosen tariff, so a new zone or tariff
 * starts there. The supply adds the number of decimal places and decides whether the tariff is
 * mentioned.
 */
import { parseDate } from '#/core/dates';
import { fixDecimal } from '#/core/decimals';
import { checkDate, checkRequiredFields, REQUIRED } from '#/core/identityRules';
import type { Errors } from '../../formPart';
import type { SummaryRow } from '../topic';
import { type Supply, supplies } from './supplies';

/**
 * The name is the key of the reading in Meter, and its capitals make the code: 't1' gives 'T1'. An
 * empty word marks a sole reading, which needs no zone in its title.
 */
const zone = (name: 't1' | 't2' | 't3', word = '') => ({ name, code: name.toUpperCase(), word });

/** The readings of a meter by the kind of its tariff. */
export const tariffs = {
  Однотарифный: [zone('t1')],
  Двухтарифный: [zone('t1', 'День'), zone('t2', 'Ночь')],
  Трехтарифный: [zone('t1', 'Пик'), zone('t2', 'Полупик'), zone('t3', 'Ночь')],
};

type Tariff = keyof typeof tariffs;
/**
 * Object.keys returns plain strings, hence the cast. The order of the table is the order in the
 * picker.
 */
export const tariffNames = Object.keys(tariffs) as Tariff[];

export const noReadings = { t1: '', t2: '', t3: '' };

/**
 * The same object is appended for each new meter, so it must be copied on change and not written
 * to.
 */
export const emptyMeter = {
  model_metering_device: '',
  type_metering_device: 'Однотарифный' as Tariff,
  number_metering_device: '',
  location_metering_device: '',
  /** When the meter was made. */
  installed_date: '',
  /** When it was verified last. */
  verification_period: '',
  date_next_verification: '',
  ...noReadings,
};

export type Meter = typeof emptyMeter;

const WRONG_DATE = 'Некорректная дата';

/**
 * A field without an error gets false. Dates may stay empty, and the next verification only has to
 * be a real date, as it may lie ahead. Only zones of the chosen tariff are checked, so a leftover
 * t2 can't block a meter with one tariff.
 */
export function checkMeter(meter: Meter, { places }: Supply): Errors {
  const { installed_date, verification_period, date_next_verification } = meter;
  // A date that fails its check becomes undefined, so that it is reported as wrong and not parsed
  // for the comparison.
  const [made, verified] = [installed_date, verification_period].map((text) =>
    checkDate(text).result ? parseDate(text) : undefined,
  );
  return {
    ...checkRequiredFields(meter, [
      'model_metering_device',
      'number_metering_device',
      'location_metering_device',
    ]),
    installed_date: !!installed_date && !made && WRONG_DATE,
    verification_period:
      (!!verification_period && !verified && WRONG_DATE) ||
      (!!made?.isAfter(verified) && 'Дата последней поверки не может быть раньше даты выпуска'),
    date_next_verification:
      !!date_next_verification && !parseDate(date_next_verification) && WRONG_DATE,
    ...Object.fromEntries(
      tariffs[meter.type_metering_device].map(({ name }) => [
        name,
        !fixDecimal(meter[name], places) && REQUIRED,
      ]),
    ),
  };
}

/**
 * zoneName picks 'Ночь' or 'T2' for the brackets, which a sole reading goes without. For supplies
 * other than electricity the tariff's value is false.
 */
export const meterRows = (
  meter: Meter,
  supply: Supply,
  zoneName: 'code' | 'word',
): SummaryRow[] => [
  { title: 'Модель прибора учета', value: meter.model_metering_device },
  {
    title: 'Тип прибора учета',
    value: supply === supplies.electricity && meter.type_metering_device,
  },
  { title: 'Номер прибора учета', value: meter.number_metering_device },
  { title: 'Расположение прибора учета', value: meter.location_metering_device },
  { title: 'Дата выпуска', value: meter.installed_date || '-' },
  { title: 'Дата последней поверки', value: meter.verification_period || '-' },
  { title: 'Дата очередной поверки', value: meter.date_next_verification || '-' },
  ...tariffs[meter.type_metering_device].map((reading) => ({
    title: `Текущие показания прибора учета${reading.word && ` (${reading[zoneName]})`}`,
    value: meter[reading.name],
  })),
];
