/*
 * Builds the fields about the applicant from a few conditions: whether the reason has a topic,
 * whether someone other than the owner writes, and whether there is an `attempt`, which marks an
 * appeal without a sign-in. Values and errors live in the form that is passed in, and the step
 * keeps no state of its own. What the profile already knows decides which fields are locked, and
 * is also what the form is filled with when the customer goes back to the profile's data.
 */
import { ChooseContactModal } from '#/components/form/ChooseContactModal';
import { InputBranch } from '#/components/form/InputBranch';
import { InputPicker } from '#/components/form/InputPicker';
import { InputEmail, InputPhoneNumber, InputText } from '#/components/form/InputText';
import { HeaderBlock } from '#/components/form/InputTitle';
import { useAppSelector } from '#/store/store';
import {
  type Appeal,
  applicants,
  type Occasion,
  profileData,
  type RegistrationAddress,
  statuses,
} from './appeal';
import { isPhoneComplete, needsLogin } from './appealChecks';
import type { FormPart } from './formPart';

/**
 * The names double as keys of the appeal. `as const` keeps them as literals, so that
 * `form.text(name)` can be checked against the form's fields.
 */
const names = [
  { name: 'surname', title: 'Фамилия', placeholder: 'Введите вашу фамилию', required: true },
  { name: 'name', title: 'Имя', placeholder: 'Введите ваше имя', required: true },
  { name: 'patronymic', title: 'Отчество', placeholder: 'Введите ваше отчество (если есть)' },
] as const;

/**
 * Keeps Cyrillic and Latin letters, spaces and hyphens: "Петров-2" becomes "Петров-". The letter
 * "ё" is listed apart because it lies outside the range "а-я", and the `i` flag covers the
 * capitals.
 */
const withoutSigns = (text: string) => text.replace(/[^а-яёa-z\s-]/gi, '');

interface AddressField {
  name: keyof RegistrationAddress;
  title: string;
  placeholder: string;
  required?: boolean;
}

/**
 * Shown in this order, and only for an appeal without a sign-in whose call type is `reg`. Each
 * name is a key of the nested `address`, not of the appeal itself.
 */
const addressFields: AddressField[] = [
  { name: 'region', title: 'Регион', placeholder: 'Регион', required: true },
  {
    name: 'city',
    title: 'Населенный пункт',
    placeholder: 'Название населенного пункта',
    required: true,
  },
  { name: 'street', title: 'Улица', placeholder: 'Название улицы', required: true },
  { name: 'houseNumber', title: 'Номер дома', placeholder: 'Номер дома', required: true },
  { name: 'flatNumber', title: 'Квартира', placeholder: 'Номер квартиры' },
  {
    name: 'houseLitera',
    title: 'Корпус/литера',
    placeholder: 'Корпус/литера дома (если есть)',
  },
  { name: 'flatLitera', title: 'Литера квартиры', placeholder: 'Литера квартиры (если есть)' },
];

interface Props {
  form: FormPart<Appeal>;
  occasion: Occasion;
  /** The reason has a topic: then others may write for the owner, and say who they are. */
  hasTopic: boolean;
}

/** Who writes, and how to answer. */
export function ApplicantStep({ form, occasion, hasTopic }: Props) {
  const { attempt, isEntity, callType } = occasion;
  const { applicant, branch, email, status } = form.value;
  const contacts = useAppSelector((state) => state.profileContacts.contacts);
  // False only for a signed-in household whose reason has no topic. Even then a field is locked
  // only if the profile can fill it: with a name and a complete phone but no email, the first two
  // are locked and the email can still be chosen.
  const isEditable = !!attempt || isEntity || hasTopic;
  // Swaps the single full name for three separate ones, and the choice of a known email for a
  // typed one.
  const isOther = applicant === 'Другой заявитель';
  const known = profileData(occasion);

  // Going back to the profile's data restores what is known. Any other choice empties the full
  // name, email and phone in the same change, so that the owner's contacts don't stay under
  // another person's name. The separate names and the login are left as they were.
  const chooseApplicant = (chosen: Appeal['applicant']) =>
    form.change({
      applicant: chosen,
      ...(chosen === 'Данные профиля' ? known : { full_name: '', email: '', phone: '' }),
    });

  // Props written after a spread win, which is how the filter for names takes the place of any
  // `onChangeText` from the form. The selected contact is found by comparing addresses, so an
  // email that isn't among the loaded contacts shows none as selected.
  return (
    <>
      {hasTopic && (
        <InputPicker
          title="Заявитель"
          placeholder="Выберите тип заявителя"
          data={applicants}
          value={applicant}
          onChange={chooseApplicant}
        />
      )}
      {!isOther && (
        <InputText
          {...form.text('full_name')}
          title="ФИО заявителя"
          placeholder="Укажите ваши ФИО"
          required
          editable={isEditable || !known.full_name}
        />
      )}
      {isOther && needsLogin(occasion) && (
        <InputText {...form.text('login')} title="Логин" required />
      )}
      {isOther &&
        names.map(({ name, ...field }) => (
          <InputText
            key={name}
            {...form.text(name)}
            {...field}
            autoCapitalize="words"
            onChangeText={(text) => form.change({ [name]: withoutSigns(text) })}
          />
        ))}
      {attempt && (
        <InputBranch
          {...form.field('branch')}
          title="Выберите регион"
          required
          value={branch?.code ?? ''}
          onValueChange={(chosen) => form.change({ branch: chosen })}
        />
      )}
      <InputPhoneNumber
        {...form.text('phone')}
        title="Телефон"
        placeholder="Введите номер телефона"
        required
        editable={isEditable || !isPhoneComplete(known.phone)}
      />
      {isOther ? (
        <InputEmail {...form.text('email')} title="Email" placeholder="Ваш email" required />
      ) : (
        <ChooseContactModal
          {...form.field('email')}
          title="Email"
          placeholder="Выберите email"
          required
          contactType="email"
          selectedItemId={contacts.find(({ contact }) => contact === email)?.id}
          onContactSelected={({ contact }) => form.change({ email: contact })}
          disabled={!isEditable && !!known.email}
        />
      )}
      {attempt && callType === 'reg' && (
        <>
          <HeaderBlock title="Адрес, по которому зарегистрирован лицевой счет" />
          {addressFields.map(({ name, ...field }) => (
            <InputText key={name} {...form.part('address').text(name)} {...field} />
          ))}
        </>
      )}
      {hasTopic && (
        <InputPicker
          {...form.field('status')}
          title="Статус заявителя"
          placeholder="Выберите статус заявителя"
          required
          data={statuses}
          value={status}
          onChange={(chosen) => form.change({ status: chosen })}
        />
      )}
    </>
  );
}
