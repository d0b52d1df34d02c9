/*
 * Shows the personal data of a household and reports each edit upwards through onChange, keeping
 * nothing but error texts itself. The helper field ties an input to its value, its error and its
 * check on leaving; own does so for the plain fields, and the document's parts go through
 * changeDocument. A field named in pendingFields is replaced by a locked text. The birthplace is
 * offered only if the profile already has one, and the proof files only while editing.
 */
import { type ReactNode, useState } from 'react';
import type { useAttachments } from '#/components/form/attachments';
import { InputDate } from '#/components/form/InputDate';
import { InputFile } from '#/components/form/InputFile';
import { InputDepartmentCode, InputSnils, InputText } from '#/components/form/InputText';
import { PassportDataBlock } from '#/components/form/PassportDataBlock';
import { RUSSIAN_PASSPORT } from '#/core/identityRules';
import { disabledByTicket } from '#/core/pendingFields';
import { type FieldErrors, validate } from '#/core/validation';
import {
  leavingRules,
  type PersonalData,
  type ProfileChanges,
  type ProfileData,
  type ProfileDocument,
} from './profileForm';

const SENT_TO_CHECK = 'Данные отправлены на проверку';
/**
 * Pictures, PDF and the two Word formats, .doc and .docx.
 */
const PROOF_TYPES = [
  'image/*',
  'application/pdf',
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
];
/**
 * Looked up in pendingFields like the field titles, so the wording is a key and can't be changed
 * here alone.
 */
const DOCUMENT = 'Документ, удостоверяющий личность';

interface LockedTextProps {
  /**
   * Both the label on the screen and the key by which a pending change is found.
   */
  title: string;
  value?: string | null;
  pendingFields?: string[];
}

/** A value that the customer can't change here, or not until the office has examined a change. */
export const LockedText = ({ title, value, pendingFields }: LockedTextProps) => (
  <InputText
    title={title}
    value={disabledByTicket(title, pendingFields) ? SENT_TO_CHECK : (value ?? '')}
    onChangeText={() => {}}
    editable={false}
  />
);

interface Props {
  /**
   * The stored values with the unsaved changes laid over them.
   */
  data: ProfileData;
  /**
   * The values without the changes, for telling which fields are still untouched.
   */
  stored: ProfileData;
  onChange: (changes: ProfileChanges) => void;
  isEditing: boolean;
  pendingFields?: string[];
  attachments: ReturnType<typeof useAttachments<'proof'>>;
}

/** What the office changes for a household, once it has seen the proof. */
export function PersonFields({
  data,
  stored,
  onChange,
  isEditing,
  pendingFields,
  attachments,
}: Props) {
  // Lists of messages by field name; an empty list clears a field's error.
  const [errors, setErrors] = useState<FieldErrors>({});
  const { passport_data: passport } = data;
  const isPassport = passport.type === RUSSIAN_PASSPORT;
  const isLocked = (title: string) => disabledByTicket(title, pendingFields);

  // ProfileScreen lays changes over the stored data one level deep, so the document has to be
  // passed on whole. With the changed part alone, its other fields would be lost.
  const changeDocument = (changed: Partial<ProfileDocument>) =>
    onChange({ passport_data: { ...passport, ...changed } });

  /** Says when the field is left what can't be right. */
  const field = (name: string, value: string, former: string, put: (text: string) => void) => ({
    value,
    error: errors[name],
    editable: isEditing,
    backlightField: isEditing && value === former,
    // An old error goes with the first new character, and the value isn't judged again until the
    // field is left.
    onChangeText: (text: string) => {
      setErrors({ ...errors, [name]: [] });
      put(text);
    },
    onBlur: () => {
      // Only this field is checked, so leaving one input raises no errors on others not yet filled
      // in. A name without rules gets an empty list.
      const rules = { [name]: leavingRules[name] ?? [] };
      setErrors({ ...errors, ...validate({ [name]: value }, rules) });
    },
  });
  // The document is excluded because it is an object and not a text; its parts are changed through
  // changeDocument.
  const own = (name: Exclude<keyof PersonalData, 'passport_data'>) =>
    field(name, data[name], stored[name], (text) => onChange({ [name]: text }));
  // The lock is looked at before the input: a department code under examination is shown as locked
  // even if the document isn't a Russian passport and the input would be false.
  const unlessSent = (title: string, input: ReactNode) =>
    isLocked(title) ? <LockedText title={title} pendingFields={pendingFields} /> : input;

  return (
    <>
      {unlessSent('Дата рождения', <InputDate {...own('date_birth')} title="Дата рождения" />)}
      {!!stored.address_birth &&
        unlessSent(
          'Место рождения',
          <InputText
            {...own('address_birth')}
            title="Место рождения"
            placeholder="Введите место рождения"
          />,
        )}
      {unlessSent(
        'ИНН',
        <InputText
          {...own('inn')}
          title="ИНН"
          mask="999999999999"
          keyboardType="number-pad"
          placeholder="Введите ИНН"
        />,
      )}
      {unlessSent('СНИЛС', <InputSnils {...own('snils')} />)}
      <PassportDataBlock
        value={passport}
        onChange={changeDocument}
        editable={isEditing && !isLocked(DOCUMENT)}
        required={isPassport && isEditing}
        typeRequired={false}
        saved={isEditing ? stored.passport_data : undefined}
        pendingFields={pendingFields}
        pendingType={isLocked(DOCUMENT) ? SENT_TO_CHECK : undefined}
      />
      {unlessSent(
        'Код подразделения',
        isPassport && (
          <InputDepartmentCode
            {...field(
              'department_code',
              passport.department_code,
              stored.passport_data.department_code,
              (department_code) => changeDocument({ department_code }),
            )}
            required={isEditing}
          />
        ),
      )}
      {isEditing && (
        <InputFile
          title="Подтверждающие документы"
          required
          files={attachments.places.proof ?? []}
          onFilesAdd={(files) => attachments.add('proof', files)}
          onFileDelete={(file) => attachments.remove('proof', file)}
          onFileRepeat={(file) => attachments.repeat('proof', file)}
          fileTypes={PROOF_TYPES}
          maxLength={3}
        />
      )}
    </>
  );
}
