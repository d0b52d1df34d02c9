/*
 * Runs useSending inside a bare component with the real store and a stubbed KvApi.createTicket, to
 * check that a partly refused go counts as failed and that the retry repeats only the refused
 * text.
 */
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { Provider } from 'react-redux';
import { ApiError } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { ask } from '#/platform/dialog';
import { store } from '#/store/store';
import { newAppeal } from './appeal';
import { builtInCatalogue } from './builtInCatalogue';
import { useSending } from './sending';

jest.mock('#/platform/dialog', () => ({ ask: jest.fn() }));

const occasion = { catalogue: builtInCatalogue, isEntity: false };
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));

const texts = ['one', 'two', 'three'].map((key) => ({ key, message: `Text ${key}` }));

test('several appeals are done only together; a retry sends what the server does not have', async () => {
  // Carries the hook's function out of the component, so that the test can call it directly.
  const current = {} as { send: ReturnType<typeof useSending> };
  function Screen(): ReactNode {
    current.send = useSending(occasion);
    return null;
  }
  await act(async () =>
    createRoot(document.createElement('div')).render(
      <Provider store={store}>
        <Screen />
      </Provider>,
    ),
  );

  // The stub looks into this set at each call, so clearing it later makes the server accept
  // everything.
  const refused = new Set(['Text two']);
  const create = jest.spyOn(KvApi, 'createTicket').mockImplementation(async ({ message }) => {
    if (refused.has(message)) throw new ApiError('busy', 'Сервер занят', null);
    return { content: { ticket: {} } } as Awaited<ReturnType<typeof KvApi.createTicket>>;
  });
  // splice(0) also empties the record of calls, so each check sees only what was sent since the
  // one before.
  const received = () => create.mock.calls.splice(0).map(([{ message }]) => message);
  const send = () =>
    current.send(newAppeal(occasion, { branches: [] }), texts, {
      files: [],
      isForNewAccount: false,
    });

  expect(await send()).toBe(false);
  expect(received()).toEqual(['Text one', 'Text two', 'Text three']);
  // One refusal among three gives one dialog, and the two accepted texts are not mentioned.
  expect(jest.mocked(ask).mock.calls).toEqual([[{ title: 'Ошибка', text: 'Сервер занят' }]]);

  refused.clear();
  expect(await send()).toBe(true);
  // The first and third keys were remembered as arrived, so only the second text goes out again.
  expect(received()).toEqual(['Text two']);
});
