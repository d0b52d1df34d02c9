/*
 * Holds the details of one owner of a property, either an organisation or a person, with the
 * checks on them and their rendering as summary rows and as lines of text. The `type` decides
 * which fields are checked, which rows there are and whether the passport counts. The lines are
 * built from the same rows the summary uses, so a row added to ownerRows or passportRows reaches
 * both.
 */
import {
  checkDate,
  checkPassportNumber,
  checkPassportSeries,
  checkRequiredFields,
  checkSnils,
  emptyPassport,
  type IdentityDocument,
  REQUIRED,
  RUSSIAN_PASSPORT,
} from '#/core/identityRules';
import { type Errors, errorsAt } from '../../formPart';
import type { SummaryRow } from '../topic';

export const ORGANISATION = 'Юридическое лицо';
export const ownerKinds = [ORGANISATION, 'Физическое лицо'];

export const emptyOwner = {
  type: '',
  full_name: '',
  inn: '',
  kpp: '',
  date_birth: '',
  address_birth: '',
  snils: '',
  phone: '',
  email: '',
  passport_data: emptyPassport,
};

export type Owner = typeof emptyOwner;

/** Organisations have ten digits, persons twelve. */
export const wrongInn = (inn: string, length: number) =>
  !!inn && inn.length !== length && 'Некорректный ИНН';

/**
 * In an object literal the later key wins, so an entry for date_issue from checkRequiredFields
 * replaces the one from the date check.
 */
const checkPassport = (passport: IdentityDocument): Errors => ({
  series: checkPassportSeries(RUSSIAN_PASSPORT, passport.series).text,
  number: checkPassportNumber(RUSSIAN_PASSPORT, passport.number).text,
  date_issue: !checkDate(passport.date_issue).result && 'Некорректная дата выдачи',
  ...checkRequiredFields(passport, ['issued_by', 'date_issue']),
});

/**
 * Without a type nothing else is checked, as it is not yet clear which fields apply.
 */
export function checkOwner(owner: Owner): Errors {
  const { type, full_name, inn, kpp, date_birth, snils } = owner;
  if (!type) return { type: REQUIRED };
  if (type === ORGANISATION) {
    // INN and KPP may stay empty; only a filled one of the wrong length is an error, so '' passes
    // and '123' doesn't.
    return {
      full_name: !full_name && REQUIRED,
      inn: wrongInn(inn, 10),
      kpp: !!kpp && kpp.length !== 9 && 'Некорректный КПП',
    };
  }
  // The name needs a space between words: 'Анна ' is trimmed and fails, 'Белова Анна' passes. The
  // SNILS is judged at its full 14 characters, separators included, as in '112-233-445 95'.
  return {
    full_name: !full_name.trim().includes(' ') && 'Некорректное ФИО',
    date_birth: !checkDate(date_birth).result && 'Некорректная дата рождения',
    ...checkRequiredFields(owner, ['full_name', 'date_birth', 'address_birth']),
    inn: wrongInn(inn, 12),
    snils: snils.length === 14 && !checkSnils(snils) && 'Некорректный номер СНИЛС',
    ...errorsAt('passport_data', checkPassport(owner.passport_data)),
  };
}

export const ownerRows = (owner: Owner): SummaryRow[] =>
  owner.type === ORGANISATION
    ? [
        { title: 'Полное наименование юридического лица', value: owner.full_name },
        { title: 'ИНН', value: owner.inn },
        { title: 'КПП', value: owner.kpp },
      ]
    : [
        { title: 'ФИО', value: owner.full_name },
        { title: 'Дата рождения', value: owner.date_birth },
        { title: 'Место рождения', value: owner.address_birth },
        { title: 'ИНН', value: owner.inn },
        { title: 'СНИЛС', value: checkSnils(owner.snils) && owner.snils },
        { title: 'Номер телефона', value: owner.phone },
        { title: 'E-mail', value: owner.email },
      ];

export const passportRows = ({ type, passport_data }: Owner): SummaryRow[] =>
  type === ORGANISATION
    ? []
    : [
        { title: 'Серия', value: passport_data.series },
        { title: 'Номер', value: passport_data.number },
        { title: 'Дата выдачи', value: passport_data.date_issue },
        { title: 'Кем выдан', value: passport_data.issued_by },
      ];

/** The office knows these lines by the quotation mark before the colon. */
const quoted = (rows: SummaryRow[]) =>
  rows
    .filter(({ value }) => value)
    .map(({ title, value }) => `${title === 'E-mail' ? 'e-mail' : title}": ${value}`);

/**
 * For an organisation the heading of the passport is `false` instead of text, and openingText
 * passes it on as it is.
 */
export const ownerLines = (owner: Owner) => [
  owner.type,
  ...quoted(ownerRows(owner)),
  owner.type !== ORGANISATION && 'Данные документа, удостоверяющего личность:',
  ...quoted(passportRows(owner)),
];
