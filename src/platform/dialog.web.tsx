import { useSyncExternalStore } from 'react';
import { oneByOne } from './oneByOne';
import { DEFAULT_BUTTONS, type Question } from './question';

interface Shown extends Question {
  answer: (button?: string) => void;
}

let shown: Shown | undefined;
let redraw = () => {};

function put(next: Shown | undefined) {
  shown = next;
  redraw();
}

const show = oneByOne(
  (question: Question) =>
    new Promise<string | undefined>((resolve) => {
      const answer = (button?: string) => {
        put(undefined);
        resolve(button);
      };
      put({ ...question, answer });
    }),
);

/** Asks the customer; resolves with the pressed button's text, or nothing when dismissed. */
export const ask = <const Button extends string = (typeof DEFAULT_BUTTONS)[number]>(
  question: Question<Button>,
) => show(question) as Promise<Button | undefined>;

const subscribe = (listener: () => void) => {
  redraw = listener;
  return () => {
    redraw = () => {};
  };
};

export function DialogHost() {
  const dialog = useSyncExternalStore(subscribe, () => shown);
  return dialog ? <Dialog {...dialog} /> : null;
}

function Dialog({ title, text, buttons = DEFAULT_BUTTONS, answer }: Shown) {
  return (
    <dialog ref={(element) => element?.showModal()}>
      <h2>{title}</h2>
      <p>{text}</p>
      {buttons.map((button) => (
        <button key={button} type="button" onClick={() => answer(button)}>
          {button}
        </button>
      ))}
    </dialog>
  );
}
