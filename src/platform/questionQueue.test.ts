/*
 * Drives the queue with a fake screen that records titles and hands the test the function that
 * answers. The queue and its lock are module state that both tests share, so a question left open
 * would hold up later ones.
 */
import { changePlace, inTurn } from './questionQueue';

const shown: string[] = [];
let answer: (button?: string) => void = () => {};

const ask = inTurn(({ title = '' }, resolve) => {
  shown.push(title);
  answer = resolve;
  return () => shown.push(`${title} is gone`);
});

/**
 * A timer fires after the pending promise callbacks, so the next question has been shown by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(() => {
  shown.length = 0;
});

test('a question waits for the one before', async () => {
  const answers = Promise.all([ask({ title: 'a' }), ask({ title: 'b' })]);
  await settled();
  expect(shown).toEqual(['a']);
  answer('yes');
  await settled();
  answer('no');
  expect(await answers).toEqual(['yes', 'no']);
});

test('the lock dismisses open and waiting questions, and lets through only its own', async () => {
  const answers = Promise.all([ask({ title: 'a' }), ask({ title: 'b', overLock: true })]);
  await settled();
  changePlace(true);
  // A system's alert may still be there to be pressed.
  answer('yes');
  // "b" may come up over the lock, but it was asked before the place changed, so it ends
  // unanswered too.
  expect(await answers).toEqual([undefined, undefined]);
  expect(await ask({ title: 'late' })).toBeUndefined();
  expect(shown).toEqual(['a', 'a is gone']);

  ask({ title: 'own', overLock: true });
  await settled();
  expect(shown.at(-1)).toBe('own');
  // Also dismisses "own", which nobody has answered; otherwise "next" would never get its turn.
  changePlace(false);
  ask({ title: 'next' });
  await settled();
  expect(shown.at(-1)).toBe('next');
});
