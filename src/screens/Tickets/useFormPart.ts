import { useRef, useState } from 'react';
import type { ScrollViewInstance, TextInputInstance, ViewInstance } from 'react-native';
import { ask } from '#/platform/dialog';
import type { Errors, FormPart } from './formPart';

interface Form<Values> {
  values: Values;
  errors: Partial<Record<string, string>>;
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
  const fields = useRef(new Map<string, ViewInstance>());
  const inputs = useRef(new Map<string, TextInputInstance>());
  const scrollRef = useRef<ScrollViewInstance>(null);
  const contentRef = useRef<ViewInstance>(null);

  const put = (next: Form<Values>) => {
    latest.current = next;
    setForm(next);
  };

  const keep =
    <Instance>(map: { current: Map<string, Instance> }, path: string) =>
    (instance: Instance | null) => {
      if (instance) map.current.set(path, instance);
      else map.current.delete(path);
    };

  function partOf<Value>(path: string, value: Value, update: Update<Value>): FormPart<Value> {
    const at = (name: PropertyKey) => path + String(name);
    const change = (changed: Partial<Value>) =>
      update((former) => ({ ...former, ...changed }), Object.keys(changed).map(at));
    const field = (...names: string[]) => ({
      error: names.map((name) => form.errors[at(name)]).find(Boolean),
      fieldRef: (view: ViewInstance | null) => {
        for (const name of names) keep(fields, at(name))(view);
      },
    });
    return {
      value,
      errors: Object.fromEntries(
        Object.entries(form.errors)
          .filter(([name]) => name.startsWith(path))
          .map(([name, text]) => [name.slice(path.length), text]),
      ),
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
          (next, paths) =>
            update((former) => replaceIn(former, name, (member) => next(member as never)), paths),
        ),
    };
  }

  const root = partOf<Values>('', form.values, (next, paths) => {
    const { values, errors } = latest.current;
    const changed = next(values);
    const left = Object.entries(errors).filter(
      ([name]) => !paths.some((path) => isOutdated(name, path, values, changed)),
    );
    put({ values: changed, errors: Object.fromEntries(left) });
  });

  const goTo = (path: string) => {
    inputs.current.get(path)?.focus();
    if (!contentRef.current) return;
    fields.current.get(path)?.measureLayout(contentRef.current, (_, top) => {
      scrollRef.current?.scrollTo({ y: Math.max(top - MARGIN, 0), animated: true });
    });
  };

  const accept = (found: Errors, warnings: Errors = {}): boolean => {
    const { values, errors } = latest.current;
    const faults = messagesIn(found);
    const warned = faults.length ? [] : messagesIn(warnings);
    const wrong = [...faults, ...warned.filter(([path, text]) => errors[path] !== text)];
    put({ values, errors: Object.fromEntries([...faults, ...warned]) });
    const shown = wrong.find(([path]) => fields.current.has(path));
    if (shown) goTo(shown[0]);
    // What is wrong with no single field still has to be said.
    else if (wrong[0]) ask({ title: wrong[0][1], buttons: ['OK'] });
    return wrong.length === 0;
  };

  return { form: root, latest: () => latest.current.values, accept, scrollRef, contentRef };
}
