/*
 * Checks when edits of the profile may be saved and what the appeal made from them contains. One
 * client record goes through `profileData` to give the stored values that `canSave` compares with,
 * and the same record feeds `profileAppeal`. Attachments come in three states: with an id, with an
 * error, or with neither. The expected messages spell out their runs of blanks, so a changed space
 * or line end in the text fails here.
 */
import type { Attachment } from '#/components/form/attachments';
import type { ClientProfile } from '#/core/api/records';
import { profileAppeal } from './profileAppeal';
import { canSave, type ProfileChanges, profileData } from './profileForm';

const client: ClientProfile = {
  surname: 'Примерова',
  name: 'Анна',
  timezone: 4,
  sex: 'female',
  avatar: 'https://example.com/1.jpg',
  contacts: { email: 'anna@example.com' },
  accounts: { personal: [{ id: 7, number: '630012004571' }] },
  document: { name: 'Паспорт РФ', document_serial: '0000', document_number: '000001' },
};
const stored = profileData(client);
const { passport_data: passport } = stored;

const file = (state: Partial<Attachment>): Attachment => ({
  key: 1,
  uri: 'blob:1',
  name: '1.pdf',
  type: 'application/pdf',
  progress: 0,
  ...state,
});
const sent = file({ id: 'a' });
const failed = file({ error: 'Не удалось' });
const coming = file({});
/**
 * The client's document has no department code, issue date or issuer, so `profileData` gives them
 * as empty strings. These values close those gaps.
 */
const whole = {
  ...passport,
  series: '0001',
  department_code: '000-001',
  date_issue: '20.06.2003',
  issued_by: 'ОВД',
};

// The order of the files matters: a failed file followed by a sent one passes, because the last
// one decides. The time zone '4' equals the stored 4, since the comparison goes through `sameId`.
test.each<[string, ProfileChanges, Attachment[], boolean]>([
  ['nothing', {}, [], false],
  ['only a document', {}, [sent], false],
  ['another time zone', { timezone: 3 }, [], true],
  ['the time zone chosen again', { timezone: '4' }, [], false],
  ['another time zone beside a document', { timezone: 3 }, [sent], false],
  ['another time zone beside a document on its way', { timezone: 3 }, [coming], false],
  ['the picture taken back', { avatar: { uri: null, id: null } }, [], true],
  ['an ИНН without a proof', { inn: '000000000002' }, [], false],
  ['an ИНН with a proof', { inn: '000000000002' }, [sent], true],
  ['an ИНН with a proof on its way', { inn: '000000000002' }, [sent, coming], false],
  ['an ИНН whose proof was refused', { inn: '000000000002' }, [failed], false],
  ['an ИНН with a proof after a refused one', { inn: '000000000002' }, [failed, sent], true],
  ['a passport with gaps', { passport_data: { ...passport, series: '0001' } }, [sent], false],
  ['a whole passport', { passport_data: whole }, [sent], true],
])('%s', (_, changes, files, expected) => {
  expect(canSave(changes, stored, files)).toBe(expected);
});

const appeal = (changes: ProfileChanges, pendingFields: string[] = []) =>
  profileAppeal(changes, { client, files: ['a'], pendingFields });

test('an appeal names only what was edited', () => {
  // The time zone is missing from `detail` because it is not personal data. The client has no
  // patronymic, which leaves the space at the end of the full name.
  expect(appeal({ inn: '000000000002', timezone: 3 })).toEqual({
    full_name: 'Примерова Анна ',
    detail: { inn: '000000000002' },
    email: 'anna@example.com',
    account_id: 7,
    category_code: 'operations_personal_account',
    subcategory_code: 'account_change_personal_data',
    message: `\n${' '.repeat(9)}ИНН: 000000000002\n\n${' '.repeat(16)}\n${' '.repeat(8)}`,
    files: ['a'],
  });
});

test('of the document the text names what is new and not yet under examination, and its type', () => {
  // The number stays '000001' and so appears nowhere. The issuer is new but pending: the text
  // drops it, while `detail` still carries it.
  const edited = { ...passport, type: 'Военный билет', series: 'АБ', issued_by: 'Комиссариат' };
  const { detail, message } = appeal({ snils: '000-000-000 00', passport_data: edited }, [
    'Кем выдан',
  ]);
  expect(message).toBe(
    `\n${' '.repeat(9)}СНИЛС:000-000-000 00\n\n${' '.repeat(16)}` +
      'Серия документа: АБ\nДокумент, удостоверяющий личность: Военный билет\n' +
      `\n${' '.repeat(8)}`,
  );
  expect(detail?.document).toEqual({
    type: 'Военный билет',
    series: 'АБ',
    issued_by: 'Комиссариат',
  });
});
