import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import type { TextInputInstance, ViewInstance } from 'react-native';
import { useStillOpen } from '#/components/page/useStillOpen';
import { failureText, fieldErrorsOf, isCancelled } from '#/core/api/failure';
import { showFailure } from '#/core/showFailure';
import { type FieldErrors, type Rules, type Values, validate } from '#/core/validation';
import { ask } from '#/platform/dialog';

interface FormState<V> {
  values: V;
  errors: FieldErrors;
  /** The messages are new: which of them have a field to stand under shows once it is drawn. */
  isJustRefused?: boolean;
}

interface FormOptions<V> {
  /** What the form starts with. */
  values: V;
  /** Where some depend on what has been entered, they come from a function. */
  rules?: Rules | ((values: V) => Rules);
  /** The fields on screen from top to bottom, when they aren't simply all values. */
  fields?: NameOf<V>[];
  /** What it rejects with is shown: under the fields that it names, else in an alert. */
  onSubmit: (values: V) => unknown;
  /** The only field of the form: whatever went wrong stands under it. */
  failuresUnder?: NameOf<V>;
}

type NameOf<V> = keyof V & string;
type TextNameOf<V> = { [Name in NameOf<V>]: V[Name] extends string ? Name : never }[NameOf<V>];

/** A message that comes during a press moves the pressed button away, and the press is lost. */
const PRESS = 250;

const withoutKeys = (errors: FieldErrors, names: string[]) =>
  Object.fromEntries(Object.entries(errors).filter(([name]) => !names.includes(name)));

/** New values take the messages of their fields away; the other messages stay. */
const changeValues = <V>(form: FormState<V>, changed: Partial<V>) => ({
  ...form,
  values: { ...form.values, ...changed },
  errors: withoutKeys(form.errors, Object.keys(changed)),
});

/** The values and messages of one form, and its way to the server. */
export function useForm<V extends Values>(options: FormOptions<V>) {
  const [form, setForm] = useState<FormState<V>>({ values: options.values, errors: {} });
  const [busy, setBusy] = useState(false);
  const isStillOpen = useStillOpen();

  // Handlers that run after an answer or right after a change need the form as it is by then.
  const latest = useRef({ form, options, busy: false });
  const places = useRef<Partial<Record<string, ViewInstance | null>>>({});
  const inputs = useRef<Partial<Record<string, TextInputInstance | null>>>({});
  useLayoutEffect(() => {
    latest.current.options = options;
  });

  const put = (next: FormState<V>) => {
    latest.current.form = next;
    setForm(next);
  };
  const fieldNames = () => latest.current.options.fields ?? Object.keys(latest.current.form.values);

  const rulesNow = () => {
    const { form, options } = latest.current;
    const { rules = {} } = options;
    return typeof rules === 'function' ? rules(form.values) : rules;
  };

  const change = (changed: Partial<V>) => put(changeValues(latest.current.form, changed));

  const showErrors = (errors: FieldErrors) => {
    put({ values: latest.current.form.values, errors, isJustRefused: true });
    const firstWrong = fieldNames().find((name) => errors[name] && inputs.current[name]);
    if (firstWrong) inputs.current[firstWrong]?.focus();
  };

  /** What belongs to no field on screen would otherwise be told nowhere. */
  const tellHidden = useEffectEvent(() => {
    if (!form.isJustRefused) return;
    const { values, errors } = form;
    const hidden = Object.keys(errors).filter((name) => !places.current[name]);
    put({ values, errors: withoutKeys(errors, hidden) });
    const text = hidden.flatMap((name) => errors[name] ?? []).join('\n');
    if (text) ask({ title: 'Ошибка', text });
  });
  useLayoutEffect(() => tellHidden(), [form]);

  /** Shows a failure, also that of a later step that has led back to the form. */
  const refuse = (error: unknown) => {
    if (isCancelled(error)) return;
    const errors = fieldErrorsOf(error);
    // Whoever comes back from the lock, or has closed the sheet, has no fields to read it under.
    if (!isStillOpen()) {
      showFailure(Object.values(errors).flat().join('\n') || error, 'Непредвиденная ошибка');
      return;
    }
    const { failuresUnder } = latest.current.options;
    if (failuresUnder) {
      const named = Object.values(errors).flat();
      return showErrors({ [failuresUnder]: named.length ? named : [failureText(error)] });
    }
    showErrors(errors);
    if (!Object.values(errors).flat().length) showFailure(error, 'Непредвиденная ошибка');
  };

  const submit = async () => {
    const { current } = latest;
    if (current.busy) return;
    const { onSubmit } = current.options;
    const { values } = current.form;
    const errors = validate(values, rulesNow());
    if (Object.keys(errors).length) return showErrors(errors);

    const markBusy = (now: boolean) => {
      current.busy = now;
      setBusy(now);
    };
    put({ values, errors: {} });
    markBusy(true);
    const run = async () => onSubmit(values);
    const failure = await run().then(
      () => undefined,
      (error: unknown) => ({ error }),
    );
    markBusy(false);
    if (failure) refuse(failure.error);
  };

  /** A field that was left half right says so at once; one that was left empty may be filled yet. */
  const checkLeft = (name: string) => {
    const { values, errors } = latest.current.form;
    const rules = rulesNow()[name];
    const found = rules && values[name] ? validate(values, { [name]: rules }) : {};
    if (found[name]) put({ values, errors: { ...errors, ...found } });
  };

  /** To the next text field, but never past a choice that hasn't been made. */
  const goOn = (name: string) => {
    const names = fieldNames();
    const later = names.slice(names.indexOf(name) + 1);
    const next = later.findIndex((other) => inputs.current[other]);
    if (next < 0) return submit();
    const { values } = latest.current.form;
    const isChoiceLeft = later
      .slice(0, next)
      .some((other) => places.current[other] && !values[other]);
    if (isChoiceLeft) inputs.current[name]?.blur();
    else inputs.current[later[next] as string]?.focus();
  };

  /** What the form has to say under a field of any kind. */
  const field = (name: NameOf<V>) => ({
    error: form.errors[name],
    fieldRef: (view: ViewInstance | null) => {
      places.current[name] = view;
    },
  });

  /** Everything that a text field needs to belong to the form. */
  const text = (name: TextNameOf<V>) => ({
    ...field(name),
    value: form.values[name] as string,
    onChangeText: (typed: string) => change({ [name]: typed } as Partial<V>),
    onBlur: () => setTimeout(checkLeft, PRESS, name),
    onSubmitEditing: () => goOn(name),
    returnKeyType:
      name === (options.fields ?? Object.keys(form.values)).at(-1)
        ? ('done' as const)
        : ('next' as const),
    inputRef: (input: TextInputInstance | null) => {
      inputs.current[name] = input;
    },
  });

  return { values: form.values, errors: form.errors, busy, change, submit, refuse, field, text };
}
