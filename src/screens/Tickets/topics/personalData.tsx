/*
 * Lets the customer correct what is on record about the owner of the account, and reports only the
 * fields that differ from the record. The form's value holds just what was typed; dataOf lays it
 * over the owner found in the store and works out the difference, and form, checks, text and
 * summary all start from its result. While no owner is found the check cannot pass. When a name
 * changes because the property was sold, the form leads over to another topic.
 */
import { StyleSheet, View } from 'react-native';
import { InputRadioButton } from '#/components/form/InputChoice';
import { InputDate } from '#/components/form/InputDate';
import { InputField } from '#/components/form/InputField';
import {
  InputDepartmentCode,
  InputDigits,
  InputSnils,
  InputText,
} from '#/components/form/InputText';
import { HeaderBlock } from '#/components/form/InputTitle';
import { PassportDataBlock } from '#/components/form/PassportDataBlock';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { sameId } from '#/core/api/endpoint';
import type { PersonalAccountInfo } from '#/core/api/records';
import {
  checkDate,
  checkPassportDates,
  checkPassportNumber,
  checkPassportSeries,
  checkSnils,
  documentKind,
  type IdentityDocument,
  RUSSIAN_PASSPORT,
} from '#/core/identityRules';
import { ask } from '#/platform/dialog';
import { fetchAccounts } from '#/store/slices/settings';
import { type Errors, errorsAt } from '../formPart';
import {
  type ChangeField,
  changesOf,
  linesOf,
  NOTHING_CHANGED,
  ONLY_CHANGES,
  overRecord,
} from './changes';
import { NothingChanged } from './NothingChanged';
import { OnRecord } from './OnRecord';
import { identityDocument, type Topic, type TopicContext, type TopicFormProps } from './topic';

/** A person with their identity document, as the form holds them. */
interface PersonalData extends IdentityDocument {
  surname: string;
  name: string;
  patronymic: string;
  date_birth: string;
  address_birth: string;
  inn: string;
  snils: string;
  department_code: string;
}

/**
 * A missing key means the field was not touched, while '' means it was cleared. With 'Самара' on
 * record, no key for address_birth changes nothing, but '' is reported as a change.
 */
interface ChangeOfPerson {
  /** What was typed over the data on record. */
  changes: Partial<PersonalData>;
}

const isRussianPassport = ({ type }: IdentityDocument) => type === RUSSIAN_PASSPORT;

/**
 * The order of this list and the next is the order in which changes are reported.
 */
const personFields: ChangeField<PersonalData>[] = [
  { name: 'surname', title: 'Фамилия' },
  { name: 'name', title: 'Имя' },
  { name: 'patronymic', title: 'Отчество' },
  { name: 'date_birth', title: 'Дата рождения' },
  { name: 'address_birth', title: 'Место рождения' },
  { name: 'inn', title: 'ИНН' },
  { name: 'snils', title: 'СНИЛС' },
];
/**
 * isShown looks at the data after the changes, so a new type of document also decides which of the
 * other fields belong to it. A department code typed for a passport is no longer reported once the
 * type is a residence permit.
 */
const documentFields: ChangeField<PersonalData>[] = [
  { name: 'type', title: 'Документ, удостоверяющий личность' },
  { name: 'series', title: 'Серия', isShown: ({ type }) => !!documentKind(type).series },
  { name: 'number', title: 'Номер' },
  { name: 'department_code', title: 'Код подразделения', isShown: isRussianPassport },
  { name: 'date_issue', title: 'Дата выдачи' },
  { name: 'issued_by', title: 'Кем выдан' },
  {
    name: 'expiration_date',
    title: 'Срок действия документа',
    isShown: (data) => !isRussianPassport(data),
  },
];

const fields = [...personFields, ...documentFields];

/**
 * The record may hold '-' where there is no data. Treating it as '' keeps an empty input from
 * looking like a change.
 */
const known = (text: string | null | undefined) => (!text || text === '-' ? '' : text);

/**
 * Turns each missing part into '', so that an owner without a document, or the empty object from
 * dataOf, still gives a complete set of strings to compare with. No expiry date is taken from the
 * record, so one that is typed always differs from it.
 */
const dataOfOwner = ({
  fio_splitted,
  birthdate,
  inn,
  snils,
  document,
}: NonNullable<PersonalAccountInfo['owner']>): PersonalData => ({
  surname: known(fio_splitted?.surname),
  name: known(fio_splitted?.name),
  patronymic: known(fio_splitted?.patronymic),
  date_birth: known(birthdate),
  address_birth: known(document?.birthplace),
  inn: known(inn),
  snils: known(snils),
  type: known(document?.name),
  series: known(document?.document_serial),
  number: known(document?.document_number),
  department_code: known(document?.department_code),
  date_issue: known(document?.issue_date),
  expiration_date: '',
  issued_by: known(document?.issued_by),
});

/**
 * Compares what was typed with the record of this account. isKnown only says that the accounts are
 * in the store; owner says whether this account has one. The form needs both to tell data still to
 * be loaded from data that doesn't exist.
 */
function dataOf({ changes }: ChangeOfPerson, { account, store }: TopicContext) {
  const accounts = store.settings.personalAccounts;
  const owner = accounts?.find(({ id }) => sameId(id, account.id))?.owner;
  const saved = dataOfOwner(owner ?? {});
  // The typed values come last so that they win, '' included.
  const data = { ...saved, ...changes };
  return { data, saved, changed: changesOf(fields, data, saved), isKnown: !!accounts, owner };
}

/**
 * The rules for series, number and dates depend on the type, so without one nothing is checked.
 * Empty fields raise no error here; only filled ones are judged.
 */
function documentErrors(data: PersonalData): Errors {
  const { type, series, number, date_issue, expiration_date, department_code } = data;
  if (!type) return {};
  const isPassport = isRussianPassport(data);
  // The flag tells which of the two dates the message is wanted for: false for the issue, true for
  // the expiry.
  const checkDates = (isExpiry: boolean) =>
    checkPassportDates(type, date_issue, expiration_date, isExpiry).text;
  // The expiry is checked only for other documents than the Russian passport, and only when the
  // date of issue is there too. A full department code has seven characters: '630-001' passes,
  // '630-0' with five doesn't.
  return {
    series: !!series && checkPassportSeries(type, series).text,
    number: !!number && checkPassportNumber(type, number).text,
    date_issue: !!date_issue && checkDates(false),
    expiration_date: !isPassport && !!date_issue && !!expiration_date && checkDates(true),
    department_code:
      isPassport &&
      !!department_code &&
      department_code.length < 7 &&
      'Некорректный код подразделения',
  };
}

const HEADER = 'Изменяемые персональные данные';

/** Another name, document or number of the account's owner. */
export const personalData: Topic<ChangeOfPerson> = {
  initial: { changes: {} },
  Form: PersonForm,
  hasFields: (value, context) => !!dataOf(value, context).owner,

  check(value, context) {
    const { data, saved, changed, owner } = dataOf(value, context);
    // A fault that is on record doesn't keep the customer from correcting something else.
    const typed = (name: keyof PersonalData) => (data[name] === saved[name] ? '' : data[name]);
    // A value equal to the record comes out as '', and the checks below skip it.
    const [birth, inn, snils] = [typed('date_birth'), typed('inn'), typed('snils')];
    // One changed field is enough to have the whole document checked, recorded values included,
    // since they must fit together: after a change of type, the series on record is judged by the
    // rules of the new type.
    const isNewDocument = documentFields.some(({ name }) => data[name] !== saved[name]);
    // The error at 'changes' concerns the form as a whole and is displayed by NothingChanged,
    // while errorsAt puts the others at single fields, such as 'changes.inn'. For the INN it is
    // enough to look for fewer than twelve digits, because the input accepts no more.
    return {
      changes: (!owner || changed.length === 0) && NOTHING_CHANGED,
      ...errorsAt('changes', {
        date_birth: !!birth && !checkDate(birth).result && 'Некорректная дата',
        inn: !!inn && inn.length < 12 && 'Некорректный ИНН',
        snils: !!snils && !checkSnils(snils) && 'Некорректный номер СНИЛС',
        ...(isNewDocument && documentErrors(data)),
      }),
    };
  },

  text: (value, context) => [' ', `${HEADER}: `, ...linesOf(dataOf(value, context).changed)],
  summary: (value, context) => [{ header: HEADER, rows: dataOf(value, context).changed }],

  // The identity document is optional in this topic, so its flag is overridden after the spread.
  // The proof of the change is required.
  slots: () => [
    { ...identityDocument, required: false },
    {
      name: 'Документ, подтверждающий изменения персональных данных',
      required: true,
      info: [
        'Приложите один из документов:',
        '· Паспорт гражданина (2-3 страница)',
        '· Паспорт гражданина (страницы с отметкой о регистрации гражданина и снятии с регистрационного учёта по месту жительства)',
        '· ИНН',
        '· СНИЛС',
        '· Свидетельство о заключении/расторжении брака',
        '· Иные документы, подтверждающий изменения персональных данных и данных о регистрации',
      ].join('\n'),
    },
  ],
  extraSlot: 'none',
};

/**
 * Serves both the inputs and the test for a changed name. `as const` keeps each name a literal,
 * which lets it index the data.
 */
const names = [
  { name: 'surname', title: 'Фамилия', placeholder: 'Введите фамилию' },
  { name: 'name', title: 'Имя', placeholder: 'Введите имя' },
  { name: 'patronymic', title: 'Отчество', placeholder: 'Введите отчество' },
] as const;

function PersonForm({ form, context, changeReason }: TopicFormProps<ChangeOfPerson>) {
  const { data, saved, isKnown, owner } = dataOf(form.value, context);
  // Binds the inputs to the typed part of the form's value, together with the merged data from
  // dataOf.
  const changes = overRecord(form.part('changes'), data);

  // The topic is switched only after the customer confirms; with any other answer the form stays
  // as it is.
  const changeOwner = async () => {
    const answer = await ask({
      title: 'Изменение причины обращения',
      text: 'Вы выбрали изменение ФИО по смене собственника, поэтому причина обращения данной заявки будет изменена на «Договорная работа - Открытие ЛС»',
      buttons: ['Продолжить', 'Отмена'],
    });
    if (answer !== 'Продолжить') return;
    changeReason({ category: 'contractual_work', code: 'opening_personal_account' });
  };

  // The filter on names keeps Russian letters, spaces and hyphens, so 'Белова2' becomes 'Белова';
  // ё is listed separately because it lies outside the range а-я. Its onChangeText must come after
  // the spread props to replace theirs. The question about the reason appears once a name differs
  // from the record. The first answer is fixed as selected, and the second is never marked:
  // pressing it calls changeOwner, which leaves this topic if confirmed.
  return (
    <>
      <HeaderBlock title="Изменяемые данные" />
      <OnRecord
        isKnown={isKnown}
        load={fetchAccounts}
        empty={!owner && 'Нет данных о владельце лицевого счета'}
      >
        <WarningBlock text={ONLY_CHANGES} />
        <NothingChanged {...form.field('changes')} />
        {names.map(({ name, ...texts }) => (
          <InputText
            key={name}
            {...changes.text(name)}
            {...texts}
            autoCapitalize="words"
            onChangeText={(text) => changes.change({ [name]: text.replace(/[^а-яё\s-]/gi, '') })}
          />
        ))}
        {names.some(({ name }) => data[name] !== saved[name]) && (
          <InputField title="Причина изменения данных">
            <View role="radiogroup" aria-label="Причина изменения данных" style={styles.reasons}>
              <InputRadioButton
                text="Сменился документ, удостоверяющий личность (например, паспорт)"
                subtitle="Необходимо приложить фото или скан-копии документов, удостоверяющего личность, и подтверждающего изменение (например, свидетельство о браке)"
                value
              />
              <InputRadioButton
                text="Сменился собственник (например, купили помещение)"
                subtitle={
                  'В этом случае мы изменим тему обращения на "Договорная работа" - "Смена собственника"'
                }
                value={false}
                onClick={changeOwner}
              />
            </View>
          </InputField>
        )}
        <InputDate {...changes.text('date_birth')} title="Дата рождения" />
        <InputText
          {...changes.text('address_birth')}
          title="Место рождения"
          placeholder="Введите место рождения"
        />
        <InputDigits
          {...changes.text('inn')}
          title="ИНН"
          placeholder="Введите ИНН"
          maxLength={12}
        />
        <InputSnils {...changes.text('snils')} />
        <PassportDataBlock
          value={data}
          onChange={changes.change}
          field={changes.field}
          required={false}
          checksOnLeave={false}
        />
        {isRussianPassport(data) && <InputDepartmentCode {...changes.text('department_code')} />}
      </OnRecord>
    </>
  );
}

const styles = StyleSheet.create({
  reasons: { gap: 12, marginTop: 8 },
});
