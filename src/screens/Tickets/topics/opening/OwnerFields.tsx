/*
 * Asks for the details of one owner, after asking whether that owner is a person or an
 * organisation. Until a kind is chosen no other field is shown, and the kind then decides which of
 * two sets of fields appears. Both sets write into the same owner value, so fields that they
 * share, such as full_name and inn, keep their text when the kind changes.
 */
import { FormGroup } from '#/components/form/FormGroup';
import { InputDate } from '#/components/form/InputDate';
import { InputPicker } from '#/components/form/InputPicker';
import { InputDigits, InputPhoneNumber, InputSnils, InputText } from '#/components/form/InputText';
import { PassportDataBlock } from '#/components/form/PassportDataBlock';
import { RUSSIAN_PASSPORT } from '#/core/identityRules';
import type { FormPart } from '../../formPart';
import { ORGANISATION, type Owner, ownerKinds } from './owner';

interface Props {
  /**
   * Narrowed to a single owner, so names of fields are relative to it and no index is needed here.
   */
  form: FormPart<Owner>;
  number: number;
  onDelete?: () => void;
}

export function OwnerFields({ form, number, onDelete }: Props) {
  // Empty for a new owner. Any kind other than ORGANISATION gets the fields of a person.
  const { type } = form.value;
  const kindTitle = 'Собственником является физическое или юридическое лицо?';
  return (
    <FormGroup title={`Собственник ${number}`} onDelete={onDelete}>
      <InputPicker
        {...form.field('type')}
        title={kindTitle}
        placeholder={kindTitle}
        required
        data={ownerKinds}
        value={type}
        onChange={(kind) => form.change({ type: kind })}
      />
      {!!type && (type === ORGANISATION ? <Organisation form={form} /> : <Person form={form} />)}
    </FormGroup>
  );
}

const Organisation = ({ form }: Pick<Props, 'form'>) => (
  <>
    <InputText
      {...form.text('full_name')}
      title="Полное наименование юридического лица"
      required
      placeholder="Введите полное наименование юридического лица"
      maxLength={100}
    />
    <InputDigits {...form.text('inn')} title="ИНН" placeholder="Введите ИНН" maxLength={10} />
    <InputDigits {...form.text('kpp')} title="КПП" placeholder="Введите КПП" maxLength={9} />
  </>
);

/**
 * The name keeps only Cyrillic letters, white space and hyphens, in either case: digits and Latin
 * letters vanish as they are typed or pasted. That handler stands after the spread, so it wins
 * over one from form.text.
 */
function Person({ form }: Pick<Props, 'form'>) {
  // The passport is an object inside the owner, so its block gets the value, change and field of
  // this nested part.
  const passport = form.part('passport_data');
  return (
    <>
      <InputText
        {...form.text('full_name')}
        title="Фамилия Имя Отчество"
        required
        placeholder="Введите фамилию, имя, отчество"
        maxLength={100}
        autoCapitalize="words"
        onChangeText={(text) => form.change({ full_name: text.replace(/[^а-яё\s-]/gi, '') })}
      />
      <InputDate {...form.text('date_birth')} title="Дата рождения" required />
      <InputText
        {...form.text('address_birth')}
        title="Место рождения"
        required
        placeholder="Введите место рождения"
      />
      <InputDigits {...form.text('inn')} title="ИНН" placeholder="Введите ИНН" maxLength={12} />
      <InputSnils {...form.text('snils')} />
      <InputPhoneNumber {...form.text('phone')} title="Номер контактного телефона" />
      <InputText
        {...form.text('email')}
        title="Адрес электронной почты (email)"
        placeholder="Введите адрес электронной почты"
        keyboardType="email-address"
      />
      <PassportDataBlock
        value={passport.value}
        onChange={passport.change}
        field={passport.field}
        title="Паспортные данные"
        documentType={RUSSIAN_PASSPORT}
        checksOnLeave={false}
      />
    </>
  );
}
