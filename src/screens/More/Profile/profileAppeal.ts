/*
 * Turns the edits of the profile form into a ticket for the office and can first drop the edits
 * that are already pending. `profileAppeal` keeps the personal part of the changes, compares the
 * document with `profileData(client)` and describes the result twice: as structured `detail` and
 * as a text message. `notExamined` makes the same comparison but returns changes, not a ticket.
 * Labels link the two worlds: pending fields are matched by label, so the tables below must agree
 * with the labels in `pendingFields`.
 */
import type { Id } from '#/core/api/endpoint';
import type { ClientProfile, NewTicket } from '#/core/api/records';
import { disabledByTicket } from '#/core/pendingFields';
import {
  type PersonalData,
  type ProfileChanges,
  type ProfileDocument,
  personalChanges,
  profileData,
} from './profileForm';

/** How the office names the fields of the document, in the order of the text. */
const documentLabels: [name: keyof ProfileDocument, label: string][] = [
  ['series', 'Серия документа'],
  ['number', 'Номер документа'],
  ['issued_by', 'Кем выдан'],
  ['department_code', 'Код подразделения'],
  ['type', 'Документ, удостоверяющий личность'],
  ['date_issue', 'Дата выдачи'],
  ['expiration_date', 'Срок действия документа'],
];

/**
 * A field without an entry here has no label to match, so `notExamined` keeps it.
 */
const personLabels: Partial<Record<string, string[]>> = {
  inn: ['ИНН'],
  snils: ['СНИЛС'],
  date_birth: ['Дата рождения'],
  address_birth: ['Место рождения'],
};

const documentFields = [
  'type',
  'series',
  'number',
  'department_code',
  'date_issue',
  'expiration_date',
  'issued_by',
] as const;

/** Leaves out what holds nothing. */
const filled = <Values extends object>(values: Values) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value)) as Partial<Values>;

/** The office reads it byte by byte: blanks and line ends stand as it knows them. */
function textOf(
  { inn, snils, date_birth, address_birth, passport_data }: Partial<PersonalData>,
  stored: ProfileDocument,
  pendingFields: string[],
) {
  // A missing or emptied field gives a falsy entry, which `lines` drops. СНИЛС has no space after
  // its colon, and the test holds that form.
  const person = [
    inn && `ИНН: ${inn}\n`,
    snils && `СНИЛС:${snils}\n`,
    date_birth && `Дата рождения: ${date_birth}\n`,
    address_birth && `Место рождения: ${address_birth}\n`,
  ];
  const document = documentLabels.map(([name, label]) => {
    const value = passport_data?.[name];
    // The type is written whenever it has a value, even if unchanged or pending. Any other field
    // must differ from the stored one and not be pending: series '0000' edited to 'АБ' is written,
    // an untouched number is not.
    const isNews =
      name === 'type' || (value !== stored[name] && !disabledByTicket(label, pendingFields));
    return value && isNews && `${label}: ${value}\n`;
  });
  const lines = (all: (string | false | undefined)[]) => all.filter(Boolean).join('');
  const blank = (count: number) => `\n${' '.repeat(count)}`;
  // Each blank begins with a line end and each field line closes with one, so an empty line
  // follows the person's part when it has any line.
  return blank(9) + lines(person) + blank(16) + lines(document) + blank(8);
}

/** Leaves out what the office examines already: it has arrived, though the answer was lost. */
export function notExamined(
  changes: ProfileChanges,
  client: ClientProfile,
  pendingFields: string[],
): ProfileChanges {
  const { passport_data } = changes;
  const stored = profileData(client).passport_data;
  const ofDocument = documentLabels
    .filter(([name]) => passport_data?.[name] && passport_data[name] !== stored[name])
    .map(([, label]) => label);
  // The document is dropped only as a whole, when each of its changed labels is pending. If series
  // and issuer are edited and only 'Кем выдан' is pending, all of `passport_data` stays. The
  // length check is needed because `every` is true for an empty list, which would drop the time
  // zone or the sex.
  const isExamined = (name: string) => {
    const labels = name === 'passport_data' ? ofDocument : (personLabels[name] ?? []);
    return labels.length > 0 && labels.every((label) => disabledByTicket(label, pendingFields));
  };
  return Object.fromEntries(Object.entries(changes).filter(([name]) => !isExamined(name)));
}

interface Circumstances {
  client: ClientProfile;
  phone?: string;
  files: Id[];
  /** What an earlier appeal has changed and the office still examines. */
  pendingFields: string[];
}

/** Asks the office to change the personal data, with the documents that prove them. */
export function profileAppeal(
  changes: ProfileChanges,
  { client, phone, files, pendingFields }: Circumstances,
): NewTicket {
  const personal = personalChanges(changes);
  const { inn, snils, date_birth, address_birth, passport_data } = personal;
  const stored = profileData(client).passport_data;
  // Pending fields stay in here, unlike in the text. A field that was emptied is left out, so an
  // appeal cannot ask to clear one.
  const document = Object.fromEntries(
    documentFields
      .map((name) => [name, passport_data?.[name]] as const)
      .filter(([name, value]) => value && value !== stored[name]),
  );
  // An unchanged document becomes `false`, which `filled` removes together with an absent phone,
  // email or account id.
  return {
    full_name: `${client.surname} ${client.name} ${client.patronymic ?? ''}`,
    ...filled({ phone }),
    detail: filled({
      inn,
      snils,
      birthday: date_birth,
      birthplace: address_birth,
      document: Object.keys(document).length > 0 && document,
    }),
    ...filled({ email: client.contacts?.email, account_id: client.accounts?.personal?.[0]?.id }),
    category_code: 'operations_personal_account',
    subcategory_code: 'account_change_personal_data',
    message: textOf(personal, stored, pendingFields),
    files,
  };
}
