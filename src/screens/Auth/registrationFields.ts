/*
 * Describes the inputs of the registration form as data, one ordered list for each type of
 * customer. Parts that both lists use are constants, spread into an entry where the wording
 * differs. Names are tied to the keys of Registration, so a renamed form value shows up here as a
 * type error.
 */
import type { InputTextProps } from '#/components/form/InputText';
import type { ClientType } from '#/core/api/AppConfig';
import type { Registration } from './registration';

/**
 * Maps each key to itself or to never and takes the union, in which never disappears. The boolean
 * subscription and consent drop out this way.
 */
type TextName = {
  [Name in keyof Registration]: Registration[Name] extends string ? Name : never;
}[keyof Registration];

/**
 * The omitted props can't be set in the lists: the value and its handler belong to whoever renders
 * the field.
 */
interface Field extends Omit<InputTextProps, 'value' | 'onChangeText' | 'description'> {
  name: TextName;
  title: string;
  placeholder: string;
  /** Stands under the field as long as nothing is wrong with it. */
  hint?: string;
  /** Characters that can't be typed. */
  dropped?: RegExp;
  isOptional?: boolean;
}

const branch: Field = {
  name: 'branch_code',
  title: 'Регион',
  placeholder: 'Выберите регион объекта',
  hint: 'Выберите регион, в котором находится ваш объект (недвижимость)',
};

/**
 * Not a Field yet, as each list adds its own placeholder. The pattern matches what is removed, so
 * Cyrillic letters, spaces and hyphens remain. The ё is named apart because it lies outside the
 * range а-я.
 */
const surname = {
  name: 'surname',
  title: 'Фамилия',
  dropped: /[^а-яё\s-]/gi,
  autoComplete: 'family-name',
} as const;
/**
 * Stricter than the surname's pattern: spaces and hyphens are dropped as well.
 */
const nameLetters = /[^а-яё]/gi;

/**
 * The const assertion keeps the name a literal; widened to string, it wouldn't fit TextName after
 * spreading.
 */
const phone = { name: 'phone', keyboardType: 'phone-pad', autoComplete: 'tel' } as const;
const email = {
  name: 'email',
  title: 'E-mail',
  keyboardType: 'email-address',
  autoComplete: 'email',
} as const;

/**
 * Closes both lists, so a change here reaches households and organisations alike.
 */
const passwords: Field[] = [
  {
    name: 'password',
    title: 'Пароль',
    placeholder: 'Введите пароль',
    hint: 'Не менее 8 символов',
  },
  {
    name: 'password_confirmation',
    title: 'Подтверждение пароля',
    placeholder: 'Введите пароль еще раз',
  },
];

/** What a household and an organisation are asked for, from top to bottom. */
export const registrationFields: Record<ClientType, Field[]> = {
  individual: [
    {
      name: 'account_number',
      title: '№ лицевого счета',
      placeholder: 'Введите номер лицевого счета',
      dropped: /\D/g,
      keyboardType: 'phone-pad',
    },
    { ...surname, placeholder: 'Введите фамилию, указанную в квитанции' },
    branch,
    {
      ...phone,
      title: 'Телефон',
      placeholder: '+7 (XXX) XXX-XX-XX',
      hint: 'На указанный номер мы отправим код подтверждения регистрации, а также Вы сможете входить по этому номеру в приложение',
    },
    {
      ...email,
      placeholder: 'Электронная почта',
      hint: 'На указанный еmаil мы будем отправлять только важную информацию',
    },
    ...passwords,
  ],
  entity: [
    { ...surname, placeholder: 'Фамилия' },
    {
      name: 'name',
      title: 'Имя',
      placeholder: 'Имя',
      dropped: nameLetters,
      autoComplete: 'given-name',
    },
    {
      name: 'patronymic',
      title: 'Отчество',
      placeholder: 'Отчество (если есть)',
      dropped: nameLetters,
      isOptional: true,
    },
    branch,
    {
      name: 'organization_name',
      title: 'Наименование организации',
      placeholder: 'Введите название как в Договоре',
    },
    {
      ...phone,
      title: 'Контактный номер организации',
      placeholder: '+7XXXXXXXXXX',
      mask: '+79999999999',
    },
    {
      ...email,
      placeholder: 'Введите корпоративный E-mail',
      hint: 'На указанный email мы отправим код подтверждения регистрации',
    },
    ...passwords,
  ],
};
