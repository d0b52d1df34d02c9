import type { Question } from './question';

/** Draws a question; returns what takes it from the screen. */
type Show = (question: Question, answer: (button?: string) => void) => () => void;

let place = { isLocked: false };
let last: Promise<unknown> = Promise.resolve();
let dismiss = () => {};

/** Shows one question after another, however many are asked at once. */
export const inTurn = (show: Show) => (question: Question) => {
  const askedIn = place;
  const answer = last.then(
    () =>
      new Promise<string | undefined>((resolve) => {
        const isOver = askedIn !== place || (place.isLocked && !question.overLock);
        if (isOver) return resolve(undefined);
        const remove = show(question, resolve);
        dismiss = () => {
          remove();
          resolve(undefined);
        };
      }),
  );
  last = answer.catch(() => undefined);
  return answer;
};

/**
 * Dismisses what is open or waits for its turn: it was asked of whoever was there before. As long as
 * the new place is locked, only questions that need no PIN come up.
 */
export function changePlace(isLocked: boolean) {
  place = { isLocked };
  dismiss();
}
