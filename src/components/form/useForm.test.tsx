/*
 * Runs the form hook inside a small mounted component and drives it as a screen would: changing
 * values, leaving fields and submitting. The tests follow a submit from the local checks through a
 * pending call to a refusal, and look at the messages left in the form or passed to the mocked
 * dialog. Every state change is wrapped in act, so that the render it causes is done before the
 * next expectation.
 */
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { ApiError } from '#/core/api/failure';
import { Response } from '#/core/api/Response';
import { minLength, required } from '#/core/validation';
import { ask } from '#/platform/dialog';
import { useForm } from './useForm';

jest.mock('#/platform/dialog', () => ({ ask: jest.fn() }));

const start = { login: '', password: '', branch_code: '' };
type Form = ReturnType<typeof useForm<typeof start>>;

async function show(onSubmit: (values: typeof start) => unknown) {
  // Refilled on each render, so tests must read current.form anew after a change; a copy taken
  // earlier keeps the old errors and busy flag.
  const current = {} as { form: Form };
  function Screen(): ReactNode {
    current.form = useForm({
      values: start,
      rules: { login: [required('login?')], password: [minLength(3, 'short')] },
      onSubmit,
    });
    // Only these two fields get a mounted element. branch_code has none, which is what makes it
    // the field that is not on screen in the refusal cases.
    return (['login', 'password'] as const).map((name) => (
      <View key={name} ref={current.form.field(name).fieldRef} />
    ));
  }
  await act(async () => createRoot(document.createElement('div')).render(<Screen />));
  return current;
}

/**
 * The last argument carries messages by field name; with null there, the general text is what the
 * customer reads.
 */
const refusal = (data: unknown) => new ApiError('validation_error', 'Проверьте данные', data);

beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));
// The dialog mock is shared by all tests, so calls left from one case would spoil the count in the
// next.
beforeEach(() => jest.clearAllMocks());
afterEach(() => jest.useRealTimers());

test('a failed check keeps the form here; editing a field removes its messages only', async () => {
  const onSubmit = jest.fn();
  const current = await show(onSubmit);
  act(() => current.form.change({ password: 'ab' }));
  await act(() => current.form.submit());
  expect(onSubmit).not.toHaveBeenCalled();
  expect(current.form.errors).toEqual({ login: ['login?'], password: ['short'] });

  act(() => current.form.text('login').onChangeText('me'));
  expect(current.form.errors).toEqual({ password: ['short'] });
});

test('one submit at a time, with the values of that moment', async () => {
  let finish = () => {};
  // Stays pending until finish is called, which holds the form busy for as long as the test needs.
  const onSubmit = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  const current = await show(onSubmit);
  await act(async () => {
    // Both submits come from the same render, before busy could show up in a new one. The single
    // call must still carry the login changed just before.
    const { form } = current;
    form.change({ login: 'me' });
    form.submit();
    form.submit();
  });
  expect(current.form.busy).toBe(true);
  expect(onSubmit.mock.calls).toEqual([[{ ...start, login: 'me' }]]);

  await act(async () => finish());
  expect(current.form.busy).toBe(false);
  // The second call returns a promise that nobody finishes; void keeps act from waiting for it.
  await act(async () => void current.form.submit());
  expect(onSubmit).toHaveBeenCalledTimes(2);
});

test.each([
  ['a named field', refusal({ login: ['taken'] }), { login: ['taken'] }, undefined],
  [
    'a field that is not on screen',
    refusal({ login: ['taken'], branch_code: ['closed'] }),
    { login: ['taken'] },
    'closed',
  ],
  ['no field', refusal(null), {}, 'Проверьте данные'],
  ['something else', new ApiError('denied', 'Неверный пароль', null), {}, 'Неверный пароль'],
  ['a call that was given up', Response.cancelled(), {}, undefined],
  ['no reason at all', new ApiError('denied', null, null), {}, 'Непредвиденная ошибка'],
])(
  '%s is refused: the customer reads why, if there is anything to read',
  async (_, failure, errors, alert) => {
    const current = await show(() => Promise.reject(failure));
    // A login is needed to get past the form's own rules, or the handler would never run and
    // refuse. The empty password passes, since minLength lets it through.
    act(() => current.form.change({ login: 'me' }));
    await act(() => current.form.submit());
    expect(current.form.errors).toEqual(errors);
    // Where no alert is expected, the dialog must not have been opened at all.
    expect(jest.mocked(ask).mock.calls).toEqual(alert ? [[{ title: 'Ошибка', text: alert }]] : []);
  },
);

test('a field is checked once it has been left, unless it is still empty', async () => {
  const current = await show(jest.fn());
  // Turned on only after the form is mounted. The check on leaving is awaited by running all
  // timers, not by real time.
  jest.useFakeTimers();
  const leave = (name: 'login' | 'password') => {
    act(() => void current.form.text(name).onBlur());
    act(() => jest.runAllTimers());
  };
  // The login is required, yet leaving it empty gives no message; that one is kept for submit.
  leave('login');
  expect(current.form.errors).toEqual({});
  act(() => current.form.change({ password: 'ab' }));
  leave('password');
  expect(current.form.errors).toEqual({ password: ['short'] });
});
