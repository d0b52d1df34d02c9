/*
 * Shapes the profile for editing, sorts its changes into two kinds and decides when they may be
 * saved. `profileData` flattens a client record into the form's fields, and its result is the
 * stored state that edits are compared with. The `direct` list draws the line between the kinds:
 * what is on it can be saved alone, the rest is personal and needs an uploaded proof. `canSave`
 * looks at the files first, then follows one of these two routes.
 */
import type { Attachment } from '#/components/form/attachments';
import { sameId } from '#/core/api/endpoint';
import type { ClientProfile } from '#/core/api/records';
import {
  checkDate,
  checkSnils,
  type IdentityDocument,
  RUSSIAN_PASSPORT,
} from '#/core/identityRules';
import { format, minLength, type Rules } from '#/core/validation';
import type { ProfileForm } from '#/store/slices/profile';

export interface ProfileDocument extends IdentityDocument {
  department_code: string;
}

export const sexes = [
  { id: 'male', title: 'Мужской' },
  { id: 'female', title: 'Женский' },
];

/**
 * The id is the offset from UTC in hours. Compare it through `sameId`, since a form may hold '4'
 * where the client record has 4.
 */
export const timeZones = [
  { id: 2, title: 'UTC+02 (Калининградское время)' },
  { id: 3, title: 'UTC+03 (Москва)' },
  { id: 4, title: 'UTC+04 (Самарское время)' },
  { id: 5, title: 'UTC+05 (Екатеринбургское время)' },
  { id: 6, title: 'UTC+06 (Омское время)' },
  { id: 7, title: 'UTC+07 (Красноярское время)' },
  { id: 8, title: 'UTC+08 (Иркутское время)' },
  { id: 9, title: 'UTC+09 (Якутское время)' },
  { id: 10, title: 'UTC+10 (Владивостокское время)' },
  { id: 11, title: 'UTC+11 (Магаданское время)' },
  { id: 12, title: 'UTC+12 (Камчатское время)' },
];

/** Saved by themselves, at once; everything else of a household changes by an appeal. */
type DirectData = Pick<ProfileForm, 'avatar' | 'branch_code' | 'sex' | 'timezone'>;

/**
 * `profileAppeal` sends the two birth fields under other names, `birthday` and `birthplace`.
 */
export interface PersonalData {
  date_birth: string;
  address_birth: string;
  inn: string;
  snils: string;
  passport_data: ProfileDocument;
}

export type ProfileData = DirectData & PersonalData;

/** What the customer has edited, each with its latest value. */
export type ProfileChanges = Partial<ProfileData>;

/**
 * `satisfies` rejects a name that is not in `DirectData` but does not notice one that is absent. A
 * direct field left off this list would count as personal and ask for a proof.
 */
const direct: readonly string[] = [
  'avatar',
  'branch_code',
  'sex',
  'timezone',
] satisfies (keyof DirectData)[];

/**
 * The key alone decides: a field set back to its stored value still counts as a personal change
 * while it is in `changes`.
 */
export const personalChanges = (changes: ProfileChanges): Partial<PersonalData> =>
  Object.fromEntries(Object.entries(changes).filter(([name]) => !direct.includes(name)));

export const directChanges = (changes: ProfileChanges): Partial<DirectData> =>
  Object.fromEntries(Object.entries(changes).filter(([name]) => direct.includes(name)));

/** The profile as the form shows it. */
export const profileData = ({ document = {}, ...client }: ClientProfile): ProfileData => ({
  avatar: { uri: client.avatar || null, id: null },
  branch_code: client.branch_code,
  sex: client.sex,
  timezone: client.timezone,
  date_birth: client.birthday ?? '',
  address_birth: document?.birthplace ?? '',
  inn: client.inn ?? '',
  snils: client.snils ?? '',
  passport_data: {
    type: document?.name ?? '',
    series: document?.document_serial ?? '',
    number: document?.document_number ?? '',
    department_code: document?.department_code ?? '',
    date_issue: document?.issue_date ?? '',
    expiration_date: '',
    issued_by: document?.issued_by ?? '',
  },
});

/** Said when a field is left; the office decides in the end. */
export const leavingRules: Rules = {
  date_birth: [{ message: 'Некорректная дата рождения', passes: (text) => checkDate(text).result }],
  inn: [format(/^\d{12}$/, 'Некорректный ИНН')],
  snils: [{ message: 'Некорректный номер СНИЛС', passes: checkSnils }],
  department_code: [minLength(7, 'Некорректный код подразделения')],
};

/**
 * Emptied values do not count as changes. The avatar is an object, so a picture taken back, with a
 * null `uri`, still gets compared: it is a change if one was stored, and none if the stored `uri`
 * is null too.
 */
export const hasDirectChange = (changes: ProfileChanges, stored: ProfileData) =>
  (!!changes.timezone && !sameId(changes.timezone, stored.timezone)) ||
  (!!changes.sex && changes.sex !== stored.sex) ||
  (!!changes.branch_code && changes.branch_code !== stored.branch_code) ||
  (!!changes.avatar && changes.avatar.uri !== stored.avatar.uri);

/** The fields of a Russian passport; its term is unlimited. */
const PASSPORT_FIELDS = ['series', 'number', 'department_code', 'date_issue', 'issued_by'] as const;

/**
 * Personal data need a proof, all other changes go without one. A file that is still on its way
 * holds both back.
 */
export function canSave(changes: ProfileChanges, stored: ProfileData, files: Attachment[]) {
  // A file with neither id nor error is still being uploaded. A failed one does not block here.
  if (files.some(({ id, error }) => id === undefined && !error)) return false;
  // Only the last file counts: failed then sent is proven, sent then failed is not. An empty list
  // gives undefined and so no proof.
  const isProven = files.at(-1)?.id !== undefined;
  // Without personal data there is nothing to prove, so a sent file as the last one blocks the
  // saving of a new time zone.
  if (!Object.keys(personalChanges(changes)).length) {
    return !isProven && hasDirectChange(changes, stored);
  }
  const { passport_data: passport } = changes;
  // An unedited passport or another type of document passes at once. For a Russian passport each
  // listed field must be filled, and `passport_data` must carry its type for this check to apply,
  // so an edit has to hold the whole document and not just the changed field.
  const isComplete =
    passport?.type !== RUSSIAN_PASSPORT || PASSPORT_FIELDS.every((name) => passport[name]);
  return isProven && isComplete;
}
