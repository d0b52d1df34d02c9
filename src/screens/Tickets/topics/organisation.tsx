/*
 * Describes two topics for organisations: the reason for a recalculation of bills, and the
 * particulars of the applicant with address, passport and contacts. Each Form reads `form.value`
 * and writes back through `form.change` or through the props that `form.field`, `form.text` and
 * `form.part` bind to one field. The plain text inputs of the applicant are generated from two
 * tables whose keys also form the Applicant type, so a field is added in the table and in
 * `initial`.
 */
import { ChooseContactModal } from '#/components/form/ChooseContactModal';
import { FormGroup } from '#/components/form/FormGroup';
import { InputPicker } from '#/components/form/InputPicker';
import { InputPhoneNumber, InputText } from '#/components/form/InputText';
import { HeaderBlock } from '#/components/form/InputTitle';
import { PassportDataBlock } from '#/components/form/PassportDataBlock';
import type { ClientContact } from '#/core/api/records';
import { emptyPassport, type IdentityDocument, RUSSIAN_PASSPORT } from '#/core/identityRules';
import type { FormPart } from '../formPart';
import { AddRow } from './AddRow';
import type { Topic } from './topic';

const reasons = [
  'Замена/установка/поверка/выход из строя ПУ',
  'Изменение характеристик договора, влияющих на расчет',
  'Заключение/расторжение/изменение (включение/исключение точек поставок) договора',
  'Несвоевременное предоставление актов отключения/включения, информации о технологических мероприятиях',
  'Изменение показаний приборов учета',
  'Иное',
];

/** Why an organisation wants its bills calculated anew. */
export const organisationRecalculation: Topic<{ reason: string }> = {
  initial: { reason: '' },
  // The label itself is stored as the reason, so rewording an entry of `reasons` also changes the
  // value that is kept.
  Form: ({ form }) => (
    <InputPicker
      {...form.field('reason')}
      title="Причина перерасчета"
      placeholder="Выберите причину перерасчета"
      required
      data={reasons}
      value={form.value.reason}
      onChange={(reason) => form.change({ reason })}
    />
  ),
  extraSlot: 'optional',
};

const clientTypes = [
  'Юридическое лицо (в т.ч. бюджетные)',
  'Юридическое лицо - Исполнитель коммунальных услуг',
  'Юридическое лицо - Новостройка (для застройщика)',
  'ИП',
  'ФЛ - владелец нежилого помещения',
];

/**
 * Each key is a field of Applicant, and its pair holds the title and the placeholder. The inputs
 * appear in the order of the entries.
 */
const facts = {
  organizationName: ['Наименование организации/ИП', 'Введите наименование организации'],
  fullName: ['ФИО заявителя', 'Введите ФИО заявителя'],
  inn: ['ИНН', 'ИНН'],
  kpp: ['КПП', 'Введите КПП'],
  phone: ['Номер телефона', 'Введите номер телефона'],
  site: ['Адрес сайта', 'Введите адрес сайта'],
} as const;

/**
 * Built like `facts`, but kept apart so that the header of the address can stand between the two
 * groups.
 */
const address = {
  index: ['Индекс', 'Введите индекс'],
  region: ['Регион', 'Введите регион'],
  city: ['Город/нас.пункт', 'Введите город/нас.пункт'],
  street: ['Улица', 'Введите улицу'],
  house: ['Дом', 'Введите дом'],
  housing: ['Корпус (литера)', 'Введите корпус (литера)'],
} as const;

/**
 * The same object fills both initial contacts and each added one, so an edit has to replace it and
 * not write into it.
 */
const emptyPerson = { job: '', fullName: '', phone: '', email: '' };

/**
 * The text fields come from the keys of the two tables; only what isn't plain text input is
 * declared here.
 */
interface Applicant extends Record<keyof typeof facts | keyof typeof address, string> {
  clientType: string;
  /**
   * The whole contact is kept, though only its id goes back to the picker to mark the selection.
   * Null until one is chosen.
   */
  email: ClientContact | null;
  passportData: IdentityDocument;
  contacts: (typeof emptyPerson)[];
}

/**
 * A contact can be deleted only while there are more than this. The initial list is written out
 * with two entries, so a change of this number has to be made there too.
 */
const FEWEST_CONTACTS = 2;

/** An organisation as the applicant, with the people to speak to. */
export const organisationApplicant: Topic<Applicant> = {
  initial: {
    clientType: '',
    organizationName: '',
    fullName: '',
    inn: '',
    kpp: '',
    phone: '',
    site: '',
    email: null,
    passportData: emptyPassport,
    index: '',
    region: '',
    city: '',
    street: '',
    house: '',
    housing: '',
    contacts: [emptyPerson, emptyPerson],
  },

  Form({ form }) {
    const { clientType, email, contacts } = form.value;
    const passport = form.part('passportData');
    // Object.entries widens the keys to string, and the cast narrows them again for `form.text`.
    // It names the keys of `facts` even when `address` is passed; at run time each name is the
    // real key of the table given.
    const fields = (texts: typeof facts | typeof address) =>
      (Object.entries(texts) as [keyof typeof facts, readonly [string, string]][]).map(
        ([name, [title, placeholder]]) => (
          <InputText
            key={name}
            {...form.text(name)}
            title={title}
            placeholder={placeholder}
            required
          />
        ),
      );
    // Contacts have no id, so their index serves as key and as number, and those after a deleted
    // one move up. With three contacts each can be deleted; removing index 1 leaves two, numbered
    // 1 and 2, and the option to delete is gone. toSpliced and the spread both build a new array,
    // which leaves the one in the form's value untouched.
    return (
      <>
        <InputPicker
          title="Тип клиента"
          placeholder="Выберите тип клиента"
          required
          data={clientTypes}
          value={clientType}
          onChange={(type) => form.change({ clientType: type })}
        />
        {fields(facts)}
        <ChooseContactModal
          title="Email"
          placeholder="Выберите email"
          required
          contactType="email"
          selectedItemId={email?.id}
          onContactSelected={(contact) => form.change({ email: contact })}
        />
        <PassportDataBlock
          value={passport.value}
          onChange={passport.change}
          documentType={RUSSIAN_PASSPORT}
        />
        <HeaderBlock title="Юридический адрес организации" />
        {fields(address)}
        <HeaderBlock title="Контактная информация" />
        {contacts.map((_, index) => (
          <ContactPerson
            key={index}
            form={form.part('contacts').part(index)}
            number={index + 1}
            onDelete={
              contacts.length > FEWEST_CONTACTS
                ? () => form.change({ contacts: contacts.toSpliced(index, 1) })
                : undefined
            }
          />
        ))}
        <AddRow
          title="Добавить контакт"
          onPress={() => form.change({ contacts: [...contacts, emptyPerson] })}
        />
      </>
    );
  },
  extraSlot: 'optional',
};

interface PersonProps {
  /**
   * Bound to a single contact, so the inputs need not know its place in the list.
   */
  form: FormPart<typeof emptyPerson>;
  number: number;
  /**
   * Left undefined when the number of contacts is at its minimum.
   */
  onDelete?: () => void;
}

const ContactPerson = ({ form, number, onDelete }: PersonProps) => (
  <FormGroup title={`Контакт ${number}`} onDelete={onDelete}>
    <InputText {...form.text('job')} title="Должность" placeholder="Введите должность" required />
    <InputText {...form.text('fullName')} title="ФИО" placeholder="Введите ФИО" required />
    <InputPhoneNumber {...form.text('phone')} title="Контактный телефон" required />
    <InputText
      {...form.text('email')}
      title="email"
      placeholder="Введите email"
      keyboardType="email-address"
      required
    />
  </FormGroup>
);
