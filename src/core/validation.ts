import { digitsOf } from './phone';

export type Values = Record<string, unknown>;
export type FieldErrors = Record<string, string[]>;

export interface Rule {
  message: string;
  passes: (text: string, values: Values) => boolean;
}

/** Rules by field name. An empty field fails `required` only, so optional fields need no cases. */
export type Rules = Record<string, Rule[]>;

const ATOM = "[a-z0-9!#$%&'*+/=?^_`{|}~-]+";
const LABEL = '[a-z0-9](?:[a-z0-9-]*[a-z0-9])?';
const EMAIL = new RegExp(
  `^(?:${ATOM}(?:\\.${ATOM})*|"(?:[^"\\\\]|\\\\.)*")@` +
    `(?:(?:${LABEL}\\.)+${LABEL}|\\[[^\\[\\]\\\\\\s]+\\])$`,
  'i',
);

export const isEmail = (text: string) => EMAIL.test(text);

const isFilled = (text: string) => text.trim() !== '';

export const required = (message: string): Rule => ({ message, passes: isFilled });

export const minLength = (length: number, message: string): Rule => ({
  message,
  passes: (text) => text.length >= length,
});

export const maxLength = (length: number, message: string): Rule => ({
  message,
  passes: (text) => text.length <= length,
});

export const format = (pattern: RegExp, message: string): Rule => ({
  message,
  passes: (text) => pattern.test(text),
});

export const equalTo = (field: string, message: string): Rule => ({
  message,
  passes: (text, values) => text === textOf(values[field]),
});

export const email = (message = 'Некорректный почтовый адрес'): Rule => ({
  message,
  passes: isEmail,
});

export const phone = (message = 'Неверно указан номер'): Rule => ({
  message,
  passes: (text) => digitsOf(text).length === 11,
});

/** The same for all ways of typing an e-mail address or a mobile number; other logins are their own. */
export function loginKey(login: string) {
  if (isEmail(login)) return login.toLowerCase();
  const [, number] = /^(?:\+?7|8)?(9\d{9})$/.exec(login.replace(/[\s()-]/g, '')) ?? [];
  return number ?? login;
}

/** Logins of the personal account: an e-mail address or a mobile number in any usual form. */
export const lkLogin = (message = 'Неверно заполнено поле'): Rule => ({
  message,
  passes: (text) => isEmail(text) || /^(\+?\d)?9\d{9}$/.test(text),
});

const textOf = (value: unknown) => String(value ?? '');

export const personName: Rule[] = [
  minLength(2, 'Минимум 2 символа'),
  maxLength(43, 'Максимум 43 символа'),
  format(/^[а-яёА-ЯЁ\s-]*[а-яёА-ЯЁ]$/, 'Пожалуйста, используйте только кириллицу'),
];

/** Messages of the failed rules by field; fields that pass have no entry. */
export function validate(values: Values, rules: Rules): FieldErrors {
  const errors: FieldErrors = {};
  for (const [field, fieldRules] of Object.entries(rules)) {
    const text = textOf(values[field]);
    const messages = fieldRules
      .filter(({ passes }) => isFilled(text) || passes === isFilled)
      .filter(({ passes }) => !passes(text, values))
      .map(({ message }) => message);
    if (messages.length) errors[field] = messages;
  }
  return errors;
}
