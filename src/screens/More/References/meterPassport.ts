import type { MeterDeviceInfo } from '#/core/api/records';
import { parseDate } from '#/core/dates';
import { checkDate } from '#/core/identityRules';
import type { Rule, Values } from '#/core/validation';

const pastDate: Rule = { message: 'Некорректная дата', passes: (text) => checkDate(text).result };

export const verifiedAfterRelease: Rule = {
  message: 'Дата последней поверки не может быть раньше даты выпуска',
  passes: (text, { release_date }) => {
    const released = parseDate(String(release_date));
    return !released || !parseDate(text)?.isBefore(released);
  },
};

/** Rules of the form in which a passport is corrected. */
export const passportRules = {
  typedModel: [
    {
      message: 'Необходимо выбрать модель',
      passes: (text: string, values: Values) => text === values.model,
    },
  ],
  release_date: [pastDate],
  verification_date: [pastDate, verifiedAfterRelease],
};

/** The fields that are sent, in this order, when they have changed. */
const SENT = ['manufacturer', 'model', 'verification_date', 'release_date'] as const;

type Passport = Record<(typeof SENT)[number], string>;

/** Dates that the company doesn't know are "-" or the like: nothing to correct. */
const dateIn = (text = '') => (parseDate(text) ? text : '');

export const passportOf = (meter: MeterDeviceInfo): Passport => ({
  manufacturer: meter.manufacturer ?? '',
  model: meter.model ?? '',
  verification_date: dateIn(meter.verification_date),
  release_date: dateIn(meter.release_date),
});

export const changesIn = (passport: Passport, saved: Passport) =>
  SENT.filter((name) => passport[name] !== saved[name]).map((name) => ({ [name]: passport[name] }));
