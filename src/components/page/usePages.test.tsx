import { act } from 'react';
import { createRoot } from 'react-dom/client';
import { type NextPage, usePages } from './usePages';

type Pages = ReturnType<typeof usePages<string>>;

/** Mounts a list whose every page is answered by hand. */
async function open() {
  const answers: {
    page: number;
    before: string[];
    with: PromiseWithResolvers<NextPage<string>>;
  }[] = [];
  const current = {} as { pages: Pages };
  function List(): null {
    current.pages = usePages<string>((page, before) => {
      const answer = Promise.withResolvers<NextPage<string>>();
      answers.push({ page, before, with: answer });
      return answer.promise;
    });
    return null;
  }
  await act(async () => createRoot(document.createElement('div')).render(<List />));
  return {
    answers,
    list: () => current.pages,
    answer: (rows: string[], isEnd = false, index = answers.length - 1) =>
      act(async () => answers[index]?.with.resolve({ rows, isEnd })),
    fail: () => act(async () => answers.at(-1)?.with.reject(new Error())),
  };
}

beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true }));

test('goes on behind the rows that are there, over empty pages and failures, to the end', async () => {
  const { answers, list, answer, fail } = await open();
  await answer([]);
  expect(list().state).toBe('loading');
  await answer(['a']);
  await act(async () => {
    list().loadMore();
    list().loadMore();
  });
  expect(answers.map(({ page }) => page)).toEqual([0, 1, 2]);
  await fail();
  expect(list()).toMatchObject({ rows: ['a'], state: 'failed' });
  await act(async () => {
    list().retry();
  });
  expect(answers.at(-1)).toMatchObject({ page: 2, before: ['a'] });
  await answer(['b'], true);
  expect(list()).toMatchObject({ rows: ['a', 'b'], state: 'end' });
});

test('an answer that a refresh has overtaken is dropped', async () => {
  const { list, answer } = await open();
  await act(async () => {
    list().refresh();
  });
  await answer(['new'], true, 1);
  await answer(['old'], true, 0);
  expect(list().rows).toEqual(['new']);
});
