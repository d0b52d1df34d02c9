import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  checkPassportDates,
  checkPassportNumber,
  checkPassportSeries,
  documentKind,
  documentTypes,
  type IdentityDocument,
  RUSSIAN_PASSPORT,
  type RuleResult,
} from '#/core/identityRules';
import { disabledByTicket } from '#/core/pendingFields';
import { digitsOf } from '#/core/phone';
import { InputDate } from './InputDate';
import type { InputFieldProps } from './InputField';
import { InputPicker } from './InputPicker';
import { InputText } from './InputText';
import { HeaderBlock } from './InputTitle';

type Name = keyof IdentityDocument;

interface Props {
  value: IdentityDocument;
  onChange: (changed: Partial<IdentityDocument>) => void;
  /** What the form adds to a field: its message, its place on the page. */
  field?: (name: Name) => InputFieldProps;
  title?: string;
  /** The only kind that is asked for. */
  documentType?: string;
  editable?: boolean;
  required?: boolean;
  typeRequired?: boolean;
  /** Off for forms that check everything at once. */
  checksOnLeave?: boolean;
  /** The document on record: fields that agree with it are marked green. */
  saved?: Partial<IdentityDocument>;
  /** Titles of the fields whose change the company still examines. */
  pendingFields?: string[];
  /** Stands in for the type while its change is examined. */
  pendingType?: string;
}

const SENT = 'Данные отправлены';
const SENT_TO_CHECK = 'Данные отправлены на проверку';

/** How the list of examined changes names each field, and what stands in the field then. */
const examined = {
  series: ['Серия документа', SENT],
  number: ['Номер документа', SENT],
  issued_by: ['Кем выдан', SENT_TO_CHECK],
  date_issue: ['Дата выдачи', SENT_TO_CHECK],
  expiration_date: ['Срок действия документа', SENT_TO_CHECK],
} as const;

/** A person's identity document: which fields it has and how they are typed depends on its type. */
export function PassportDataBlock({
  value,
  onChange,
  field = () => ({}),
  title = 'Данные документа, удостоверяющего личность',
  documentType,
  editable = true,
  required = true,
  typeRequired = required,
  checksOnLeave = true,
  saved,
  pendingFields,
  pendingType,
}: Props) {
  const [left, setLeft] = useState<Partial<Record<Name, string>>>({});
  const type = documentType ?? value.type;
  const { series, number, onlyDigits, hasTerm } = documentKind(type);
  const isPending = (fieldTitle: string) => disabledByTicket(fieldTitle, pendingFields);
  // A mask for dates would cut off the text that stands in for one.
  const dateField = (name: 'date_issue' | 'expiration_date') =>
    isPending(examined[name][0]) ? InputText : InputDate;
  const IssueDate = dateField('date_issue');
  const ExpiryDate = dateField('expiration_date');

  const change = (changed: Partial<IdentityDocument>) => {
    const [name] = Object.keys(changed) as [Name];
    setLeft({ ...left, [name]: undefined });
    onChange(changed);
  };

  /** What all fields have in common; `check` runs when the field is left. */
  const common = (name: keyof typeof examined, label: string, check?: () => RuleResult) => {
    const own = field(name);
    const [nameInList, textInPlace] = examined[name];
    const isSent = isPending(nameInList);
    return {
      ...own,
      title: label,
      required,
      error: own.error || left[name],
      value: isSent ? textInPlace : value[name],
      editable: editable && !isSent,
      backlightField: !!saved && !isSent && value[name] === saved[name],
      onBlur: () => {
        if (checksOnLeave && check) setLeft({ ...left, [name]: check().text });
      },
    };
  };

  const checkDates = (isExpiry: boolean) =>
    checkPassportDates(type, value.date_issue, value.expiration_date, isExpiry);

  return (
    <>
      <HeaderBlock title={title} />
      {!documentType && (
        <InputPicker
          {...field('type')}
          title="Тип документа"
          placeholder="Выберите тип документа"
          required={typeRequired}
          data={documentTypes}
          value={pendingType || value.type}
          onChange={(chosen) => change({ type: chosen })}
          disabled={!editable}
          backlightField={!!saved}
        />
      )}
      {(!!type || isPending('Документ, удостоверяющий личность')) && (
        <>
          <View style={styles.row}>
            {series && (
              <InputText
                {...common('series', 'Серия', () => checkPassportSeries(type, value.series))}
                placeholder="Введите серию"
                maxLength={series.length}
                autoCapitalize="characters"
                keyboardType={onlyDigits ? 'number-pad' : 'default'}
                onChangeText={(text) =>
                  change({ series: onlyDigits ? digitsOf(text) : text.toUpperCase() })
                }
                containerStyle={styles.half}
              />
            )}
            <InputText
              {...common('number', 'Номер', () => checkPassportNumber(type, value.number))}
              placeholder="Введите номер"
              maxLength={number.length}
              keyboardType={onlyDigits ? 'number-pad' : 'default'}
              onChangeText={(text) => change({ number: onlyDigits ? digitsOf(text) : text })}
              containerStyle={styles.half}
            />
          </View>
          <InputText
            {...common('issued_by', 'Кем выдан')}
            placeholder="Удостоверяющий орган, который выдал документ"
            multiline
            onChangeText={(text) => change({ issued_by: text.replace(/[a-z]/gi, '') })}
          />
          <IssueDate
            {...common('date_issue', 'Дата выдачи', () => checkDates(false))}
            onChangeText={(date_issue) => change({ date_issue })}
          />
          {type !== RUSSIAN_PASSPORT && !isPending(RUSSIAN_PASSPORT) && (
            <ExpiryDate
              {...common('expiration_date', 'Срок действия документа', () =>
                hasTerm || value.expiration_date ? checkDates(true) : { result: true, text: '' },
              )}
              required={required && hasTerm}
              onChangeText={(expiration_date) => change({ expiration_date })}
            />
          )}
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  half: { flex: 1 },
});
