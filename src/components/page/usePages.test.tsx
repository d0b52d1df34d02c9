/*
 * Checks how `usePages` goes on, retries, refreshes and drops late answers. `open` mounts a
 * component that exposes the hook's result and records each load as a pending promise, which the
 * tests then settle in the order they choose.
 */
import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { usePages } from './usePages';

type Pages = ReturnType<typeof usePages<string>>;

/** Mounts a list that comes two rows at a time, each page answered by hand. */
async function open(known?: number) {
  // One entry for each load, in the order of the calls. `answer` settles the newest unless given
  // an index; `fail` takes the newest.
  const answers: { offset: number; limit: number; with: PromiseWithResolvers<string[]> }[] = [];
  const current = {} as { pages: Pages };
  function List(): null {
    const load = (part: { offset: number; limit: number }) => {
      const answer = Promise.withResolvers<string[]>();
      answers.push({ ...part, with: answer });
      return answer.promise;
    };
    // Replaced at every render, so call `list()` again after each step: a result kept from earlier
    // still holds the old rows and state.
    current.pages = usePages<string>(2, load, known);
    return null;
  }
  await act(async () => createRoot(document.createElement('div')).render(<List />));
  return {
    answers,
    list: () => current.pages,
    answer: (rows: string[], index = answers.length - 1) =>
      act(async () => answers[index]?.with.resolve(rows)),
    fail: () => act(async () => answers.at(-1)?.with.reject(new Error())),
  };
}

beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));

test('goes on behind the rows that are there, also after a failure, to the end', async () => {
  const { answers, list, answer, fail } = await open();
  await answer(['a', 'b']);
  // Both calls see the same render, whose state is still `waiting`. Only the hook's ref to the
  // load under way stops the second, hence offsets 0 and 2 without another 2.
  await act(async () => {
    list().loadMore();
    list().loadMore();
  });
  expect(answers.map(({ offset }) => offset)).toEqual([0, 2]);
  await fail();
  expect(list()).toMatchObject({ rows: ['a', 'b'], state: 'failed' });
  await act(async () => list().retry());
  expect(answers.at(-1)).toMatchObject({ offset: 2 });
  // An empty page means the end, although 0 is divisible by the limit.
  await answer([]);
  expect(list()).toMatchObject({ rows: ['a', 'b'], state: 'end' });
});

test.each([
  [['a', 'b', 'c'], 'end'],
  [['a', 'b', 'c', 'd'], 'waiting'],
])('three rows known from before come with the first answer: %j', async (rows, state) => {
  const { answers, list, answer } = await open(3);
  await answer(rows);
  // Three known rows at two a page round up to two pages, so the limit is 4. Three rows back leave
  // a remainder and end the list; four may have a successor.
  expect(answers).toMatchObject([{ offset: 0, limit: 4 }]);
  expect(list()).toMatchObject({ rows, state });
});

test('a refresh leaves the rows until new ones come', async () => {
  const { list, answer, fail } = await open();
  await answer(['a', 'b']);
  const failed = jest.fn();
  const refresh = () =>
    act(async () => {
      list().refresh().catch(failed);
    });
  await refresh();
  expect(list().rows).toEqual(['a', 'b']);
  await fail();
  expect(failed).toHaveBeenCalled();
  // The state from before the refresh returns, not `failed`, so further pages can still be asked
  // for.
  expect(list()).toMatchObject({ rows: ['a', 'b'], state: 'waiting' });
  await refresh();
  await answer(['c']);
  expect(list()).toMatchObject({ rows: ['c'], state: 'end' });
});

test('an answer that a refresh has overtaken is dropped', async () => {
  const { list, answer } = await open();
  await act(async () => {
    list().refresh();
  });
  await answer(['new'], 1);
  // The refresh has taken over as the current load, so this first one settles without touching the
  // rows.
  await answer(['old'], 0);
  expect(list().rows).toEqual(['new']);
});
