/*
 * Tests the texts of identity forms against the rules of each kind of document and words what is
 * wrong. The rules stand in the table `kinds`, which the checks read through `documentKind`, so a
 * type that isn't listed gets the loosest rules instead of an error. Series and number are matched
 * against patterns; dates are first checked by themselves and then against the term of the
 * document. The insurance number and the required fields don't depend on the table: one check
 * gives a plain boolean, the other messages by field name.
 */
import dayjs, { type Dayjs, type ManipulateType } from 'dayjs';
import { parseDate } from './dates';
import { digitsOf } from './phone';

/** What a rule found: `text` says what is wrong when the value doesn't pass. */
export interface RuleResult {
  result: boolean;
  text: string;
}

/**
 * Shared by all passing checks, so it must not be changed by those who receive it.
 */
const passes: RuleResult = { result: true, text: '' };
const fails = (text: string): RuleResult => ({ result: false, text });

export const REQUIRED = 'Обязательное поле';

/** As forms hold it: dates are "DD.MM.YYYY". */
export interface IdentityDocument {
  type: string;
  series: string;
  number: string;
  issued_by: string;
  date_issue: string;
  expiration_date: string;
}

/**
 * `checkFormat` reads only `pattern` and `message`; `length` doesn't limit the text there.
 */
interface Format {
  length: number;
  pattern: RegExp;
  message: string;
}

interface DocumentKind {
  /** Null for documents that have no series. */
  series: Format | null;
  number: Format;
  onlyDigits?: boolean;
  /** How long after its issue the document is valid. */
  validYears?: number;
  /** The expiry date has to be given. */
  hasTerm?: boolean;
  /**
   * Counted from the issue date and checked only together with the expiry date, whereas
   * `validYears` is compared with today when the issue date is checked.
   */
  longestTerm?: { length: number; unit: ManipulateType; message: string };
}

/**
 * One character is enough, so only an empty text gets the message.
 */
const anything = (length: number): Format => ({ length, pattern: /./, message: REQUIRED });

/**
 * Anchored at both ends, so `12 4` fails for four digits. Of the lengths in use only 4 takes the
 * ending "цифры".
 */
const digits = (length: number): Format => ({
  length,
  pattern: new RegExp(`^\\d{${length}}$`),
  message: `Поле должно содержать ${length} цифр${length === 4 ? 'ы' : ''}`,
});

/**
 * Here `length` is the longest series, and the pattern says whether a shorter one passes. Small
 * letters and "Ё" are outside the ranges used.
 */
const letters = (length: number, pattern: RegExp, message: string): Format => ({
  length,
  pattern,
  message: `Поле должно содержать ${message}`,
});

/**
 * Also the base that other kinds spread before adding their terms.
 */
const other: DocumentKind = { series: anything(20), number: anything(30) };

/** Identity documents by their names, in the order in which they are offered. */
const kinds: Record<string, DocumentKind> = {
  'Паспорт РФ': { series: digits(4), number: digits(6), onlyDigits: true },
  'Временное удостоверение личности гражданина РФ': {
    series: null,
    number: digits(12),
    hasTerm: true,
    longestTerm: {
      length: 30,
      unit: 'day',
      message: 'Срок действия временного удостоверения не может быть больше 30 дней',
    },
  },
  'Удостоверение личности военнослужащего РФ': {
    series: letters(2, /^[А-Я]{2}$/, '2 символа кириллицы (от А до Я)'),
    number: digits(7),
  },
  'Военный билет': {
    series: letters(2, /^[А-Я]{1,2}$/, 'до 2х символов кириллицы (от А до Я)'),
    number: digits(7),
  },
  'Паспорт моряка': {
    series: letters(
      3,
      /^[А-ЯA-Z]{1,3}$/,
      'до 3х символов на кириллице/латинице (от А до Я, от A до Z)',
    ),
    number: digits(7),
    hasTerm: true,
    longestTerm: {
      length: 5,
      unit: 'year',
      message: 'Срок действия паспорта моряка не может быть больше 5 лет',
    },
  },
  'Служебное удостоверение работника прокуратуры': {
    series: letters(3, /^[А-Я]{1,3}$/, 'до 3х символов на кириллице (от А до Я)'),
    number: digits(7),
    hasTerm: true,
    longestTerm: {
      length: 4,
      unit: 'year',
      message:
        'Срок действия служебного удостоверения работника прокуратуры не может быть больше 4 лет',
    },
  },
  'Паспорт иностранного гражданина': other,
  'Документ, удостоверяющего личность лица без гражданства': { ...other, validYears: 10 },
  'Разрешение на временное проживание': { ...other, validYears: 3 },
  'Вид на жительство': {
    ...other,
    hasTerm: true,
    longestTerm: {
      length: 10,
      unit: 'year',
      message: 'Срок документа «Вид на жительство» не может быть больше 10 лет',
    },
  },
  'Иные документы': { ...other, hasTerm: true },
};

/**
 * Has to equal the key in `kinds`; otherwise `documentKind` would fall back to `other` and the
 * digit rules would no longer apply.
 */
export const RUSSIAN_PASSPORT = 'Паспорт РФ';

/** For forms that ask for no other document. */
export const emptyPassport: IdentityDocument = {
  type: RUSSIAN_PASSPORT,
  series: '',
  number: '',
  issued_by: '',
  date_issue: '',
  expiration_date: '',
};

export const documentTypes = Object.keys(kinds);
export const documentKind = (type: string) => kinds[type] ?? other;

/**
 * Without a format there is nothing to test, so whatever stands in the series passes.
 */
const checkFormat = (format: Format | null, text: string) =>
  !format || format.pattern.test(text) ? passes : fails(format.message);

export const checkPassportSeries = (type: string, series: string) =>
  checkFormat(documentKind(type).series, series);

export const checkPassportNumber = (type: string, number: string) =>
  checkFormat(documentKind(type).number, number);

/** A day that must have come; with `isExpiry` one that must still be ahead. */
export function checkDate(text: string, isExpiry = false): RuleResult {
  const date = parseDate(text);
  if (!date) return fails('Неверно заполнено поле');
  // A typed date is the midnight at which the day begins, so today is no longer ahead: it passes
  // as an issue date and fails as an expiry date.
  const isAhead = date.isAfter(dayjs());
  if (isExpiry) return isAhead ? passes : fails('Срок действия документа истек');
  return isAhead ? fails('Дата выдачи не может быть больше текущей даты') : passes;
}

/** Checks the issue date, or with `isExpiry` the expiry date, by the rules of the document. */
export function checkPassportDates(
  type: string,
  issued: string,
  expires: string,
  isExpiry = false,
): RuleResult {
  const checked = checkDate(isExpiry ? expires : issued, isExpiry);
  // Past this point the checked date exists; the other one may still be empty or unfinished.
  if (!checked.result) return checked;

  const { validYears, longestTerm } = documentKind(type);
  const issueDate = parseDate(issued);
  // The last day of the term is included. Without a readable issue date the result is falsy, so a
  // kind with `longestTerm` then fails with its message.
  const isWithin = (length: number, unit: ManipulateType, last: Dayjs | undefined) =>
    issueDate && last && !last.isAfter(issueDate.add(length, unit));

  if (isExpiry) {
    return !longestTerm || isWithin(longestTerm.length, longestTerm.unit, parseDate(expires))
      ? passes
      : fails(longestTerm.message);
  }
  // The current time of day counts: three years from 20.05.2022 end at midnight on 20.05.2025, so
  // the document is already invalid during that day.
  return !validYears || isWithin(validYears, 'year', dayjs())
    ? passes
    : fails('Документ является недействительным');
}

/** Tests the check number of a pension insurance number, written "999-999-999 99". */
export function checkSnils(text: string | null | undefined) {
  const digits = digitsOf(text ?? '');
  // The written form has 14 characters, 11 of them digits; null, undefined and digits without
  // separators fail here.
  if (text?.length !== 14 || digits.length < 11) return false;
  // The first nine digits are weighted from 9 down to 1.
  const sum = [...digits.slice(0, 9)].reduce(
    (total, digit, index) => total + Number(digit) * (9 - index),
    0,
  );
  // The second remainder turns 100 into 00: for 480-000-000 the sum is 36 + 64 = 100. A sum of 101
  // gives 00 as well.
  return Number(digits.slice(9, 11)) === (sum % 101) % 100;
}

/**
 * Partial, since a field that is filled in has no entry.
 */
type Messages = Partial<Record<string, string>>;

/** A message for each of the named values that is missing. */
export const checkRequiredFields = <Values extends object>(
  values: Values,
  names: (keyof Values & string)[],
): Messages =>
  Object.fromEntries(
    names
      .filter((name) => {
        const value = values[name];
        // An empty list is truthy and needs its own test; for other values 0 and false count as
        // missing too.
        return Array.isArray(value) ? value.length === 0 : !value;
      })
      .map((name) => [name, REQUIRED]),
  );
