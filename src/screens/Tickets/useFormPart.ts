import { useRef, useState } from 'react';
import type { ScrollViewInstance, TextInputInstance, ViewInstance } from 'react-native';
import { shallowEqual } from 'react-redux';
import { ask } from '#/platform/dialog';
import type { Errors, FormPart } from './formPart';

type Messages = Partial<Record<string, string>>;

interface Form<Values> {
  values: Values;
  errors: Messages;
}

/** Replaces a value by what comes of it, and takes the messages at these paths away. */
type Update<Value> = (next: (value: Value) => Value, paths: string[]) => void;

const valueAt = (values: object, path: string) =>
  path
    .split('.')
    .reduce<unknown>((holder, name) => (holder as Record<string, unknown> | null)?.[name], values);

/** Fields of a replaced group that hold the same as before keep their messages. */
const isOutdated = (path: string, changed: string, before: object, after: object) => {
  if (path === changed) return true;
  if (!path.startsWith(`${changed}.`)) return false;
  const value = valueAt(after, path);
  return value === undefined || value !== valueAt(before, path);
};

function replaceIn<Value, Name extends keyof Value>(
  holder: Value,
  name: Name,
  next: (member: Value[Name]) => Value[Name],
): Value {
  const copy = (Array.isArray(holder) ? [...holder] : { ...holder }) as Value;
  copy[name] = next(holder[name]);
  return copy;
}

const messagesUnder = (path: string, errors: Messages): Messages =>
  Object.fromEntries(
    Object.entries(errors)
      .filter(([name]) => name.startsWith(path))
      .map(([name, text]) => [name.slice(path.length), text]),
  );

/** Where the fields or inputs of a form stand on the page, by their paths. */
type Places<Instance> = Map<string, Instance>;

const keep =
  <Instance>(places: Places<Instance>, path: string) =>
  (instance: Instance | null) => {
    if (instance) places.set(path, instance);
    else places.delete(path);
  };

/**
 * Makes the parts of one form. A part that holds what it held before stays the same object, so that
 * typing draws only the group anew that is typed in, however long the form is.
 */
function partMaker(fields: Places<ViewInstance>, inputs: Places<TextInputInstance>) {
  const known = new Map<string, unknown>();

  return function partOf<Value>(
    path: string,
    value: Value,
    errors: Messages,
    update: Update<Value>,
  ): FormPart<Value> {
    const former = known.get(path) as FormPart<Value> | undefined;
    if (former?.value === value && shallowEqual(former.errors, errors)) return former;

    const at = (name: PropertyKey) => path + String(name);
    const change = (changed: Partial<Value>) =>
      update((held) => ({ ...held, ...changed }), Object.keys(changed).map(at));
    const field = (...names: string[]) => ({
      error: names.map((name) => errors[name]).find(Boolean),
      fieldRef: (view: ViewInstance | null) => {
        for (const name of names) keep(fields, at(name))(view);
      },
    });
    const part: FormPart<Value> = {
      value,
      errors,
      change,
      field,
      text: (name) => ({
        ...field(name),
        value: String(value[name] ?? ''),
        onChangeText: (text) => change({ [name]: text } as Partial<Value>),
        inputRef: keep(inputs, at(name)),
      }),
      part: (name) =>
        partOf(
          `${at(name)}.`,
          value[name] as NonNullable<(typeof value)[typeof name]>,
          messagesUnder(`${String(name)}.`, errors),
          (next, paths) =>
            update((held) => replaceIn(held, name, (member) => next(member as never)), paths),
        ),
    };
    known.set(path, part);
    return part;
  };
}

const MARGIN = 16;

const messagesIn = (found: Errors) =>
  Object.entries(found).filter((entry): entry is [string, string] => !!entry[1]);

/**
 * A form of any depth that is checked as a whole. `accept` shows what a check has found, takes the
 * customer to the first wrong field, and tells whether there was none. Warnings count as wrong
 * until the customer has seen them.
 */
export function useFormPart<Values extends object>(initial: Values) {
  const [form, setForm] = useState<Form<Values>>({ values: initial, errors: {} });
  // What answers arrive for is the form as it is by then.
  const latest = useRef(form);
  const [fields] = useState(() => new Map<string, ViewInstance>());
  const [inputs] = useState(() => new Map<string, TextInputInstance>());
  const [partOf] = useState(() => partMaker(fields, inputs));
  const scrollRef = useRef<ScrollViewInstance>(null);
  const contentRef = useRef<ViewInstance>(null);

  const put = (next: Form<Values>) => {
    latest.current = next;
    setForm(next);
  };

  const root = partOf<Values>('', form.values, form.errors, (next, paths) => {
    const { values, errors } = latest.current;
    const changed = next(values);
    const left = Object.entries(errors).filter(
      ([name]) => !paths.some((path) => isOutdated(name, path, values, changed)),
    );
    put({ values: changed, errors: Object.fromEntries(left) });
  });

  const goTo = (path: string) => {
    inputs.get(path)?.focus();
    if (!contentRef.current) return;
    fields.get(path)?.measureLayout(contentRef.current, (_, top) => {
      scrollRef.current?.scrollTo({ y: Math.max(top - MARGIN, 0), animated: true });
    });
  };

  const accept = (found: Errors, warnings: Errors = {}): boolean => {
    const { values, errors } = latest.current;
    const faults = messagesIn(found);
    const warned = faults.length ? [] : messagesIn(warnings);
    const wrong = [...faults, ...warned.filter(([path, text]) => errors[path] !== text)];
    put({ values, errors: Object.fromEntries([...faults, ...warned]) });
    const shown = wrong.find(([path]) => fields.has(path));
    if (shown) goTo(shown[0]);
    // What is wrong with no single field still has to be said.
    else if (wrong[0]) ask({ title: wrong[0][1], buttons: ['OK'] });
    return wrong.length === 0;
  };

  return { form: root, latest: () => latest.current.values, accept, scrollRef, contentRef };
}
