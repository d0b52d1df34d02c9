import type { Ref } from 'react';
import type { TextInputInstance, ViewInstance } from 'react-native';

/** Messages by the path of their field, such as "owners.0.full_name". Empty ones don't count. */
export type Errors = Partial<Record<string, string | false>>;

type TextNameOf<Value> = {
  [Name in keyof Value & string]: NonNullable<Value[Name]> extends string ? Name : never;
}[keyof Value & string];

interface Field {
  error?: string;
  fieldRef: Ref<ViewInstance>;
}

interface TextField extends Field {
  value: string;
  onChangeText: (text: string) => void;
  inputRef: (input: TextInputInstance | null) => void;
}

/** A form, or a record or list inside it: what it holds, and how its fields belong to it. */
export interface FormPart<Value> {
  value: Value;
  /** The messages inside this part, by their paths from here. */
  errors: Partial<Record<string, string>>;
  /** Takes new values of some members; their messages go away. */
  change(changed: Partial<Value>): void;
  /**
   * Gives a field its message and lets the form scroll to it: `<InputPicker {...field('type')}`.
   * A field may answer for several names.
   */
  field(...names: string[]): Field;
  /** Everything that a text field needs: `<InputText {...form.text('address')} title=…`. */
  text(name: TextNameOf<Value>): TextField;
  /** A record or list inside: `form.part('owners').part(0).text('full_name')`. */
  part<Name extends keyof Value>(name: Name): FormPart<NonNullable<Value[Name]>>;
}

/** Puts a group's messages under its own path. */
export const errorsAt = (path: string, errors: Errors): Errors =>
  Object.fromEntries(Object.entries(errors).map(([name, text]) => [`${path}.${name}`, text]));

/** The same for the messages of each entry of a list. */
export const listErrors = (path: string, items: Errors[]): Errors =>
  Object.assign({}, ...items.map((errors, index) => errorsAt(`${path}.${index}`, errors)));
