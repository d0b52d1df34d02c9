/*
 * Shows questions in the browser as a modal dialog element and resolves each with the text of the
 * pressed button. A question passed to ask goes through the queue of inTurn into the module's one
 * variable, shown; DialogHost subscribes to that variable and draws what it holds. An answer
 * empties the variable first and then resolves the promise. Without a mounted DialogHost a
 * question stays invisible and unanswered, but one that was put earlier appears as soon as the
 * host mounts.
 */
import { useEffect, useRef, useSyncExternalStore } from 'react';
import { focusAgain, lastFocused } from './focus';
import { DEFAULT_BUTTONS, findMain, type Question } from './question';
import { inTurn } from './questionQueue';

interface Shown extends Question {
  id: number;
  /**
   * Without a button the question counts as dismissed.
   */
  answer: (button?: string) => void;
}

let shown: Shown | undefined;
let lastId = 0;
/**
 * Holds the listener of the mounted host. There is room for one only: a second host would take the
 * redraws from the first.
 */
let redraw = () => {};

/**
 * React compares what is shown by identity, so a changed question must come as a new object;
 * altering the old one would redraw nothing.
 */
function put(next: Shown | undefined) {
  shown = next;
  redraw();
}

const show = inTurn((question, resolve) => {
  const answer = (button?: string) => {
    // Comes before resolve: in the other order, a question put up while resolving would be wiped
    // out at once.
    put(undefined);
    resolve(button);
  };
  put({ ...question, id: ++lastId, answer });
  // Lets the queue take the question off the page without answering it.
  return () => put(undefined);
});

/** Asks the customer; resolves with the pressed button's text, or nothing when dismissed. */
export const ask = <const Button extends string = (typeof DEFAULT_BUTTONS)[number]>(
  question: Question<Button>,
) => show(question) as Promise<Button | undefined>;

/** Letters of a button that may have to break its text. */
const LONG = 28;

/**
 * Stands outside the component to stay the same function, or React would subscribe anew at every
 * drawing.
 */
const subscribe = (listener: () => void) => {
  redraw = listener;
  return () => {
    redraw = () => {};
  };
};

/** Draws the questions; stands once in the application. */
export function DialogHost() {
  const question = useSyncExternalStore(subscribe, () => shown);
  // A new key mounts a new Dialog even when one question directly follows another. Otherwise the
  // effect that opens the dialog and places the focus would not run again.
  return question ? <Dialog key={question.id} {...question} /> : null;
}

/**
 * Buttons are known by their text alone, as key, main, destructive and answer, so the texts within
 * one question must differ.
 */
function Dialog(question: Shown) {
  const {
    title,
    text,
    buttons = DEFAULT_BUTTONS,
    destructive,
    safe,
    dismissable,
    answer,
  } = question;
  const element = useRef<HTMLDialogElement>(null);
  const main = findMain(question);
  // The main button comes first in the document and the others follow in reverse, because the row
  // is laid out from right to left: 'No', 'Yes' with 'Yes' as main is written as 'Yes', 'No' and
  // seen as 'No', 'Yes'. The focus below depends on this order too: it goes to the first button
  // where safe is set, else to the last.
  const quiet = buttons.filter((button) => button !== main).reverse();

  // The browser keeps the focus inside, and the dialog above everything else on the page.
  useEffect(() => {
    // Both must be read before showModal, which moves the focus into the dialog.
    const opener = lastFocused();
    const { activeElement } = document;
    element.current?.showModal();
    // Whoever presses Enter once too often agrees to nothing.
    element.current?.querySelector<HTMLElement>(safe ? 'button' : 'button:last-child')?.focus();
    // Whoever works with the keyboard goes on where the question came up.
    return () => {
      // focusAgain does nothing while a usable control has the focus, so the second call matters
      // only where the first could not go back.
      focusAgain(opener);
      focusAgain(activeElement);
    };
  }, []);

  // A long text needs the whole width, and may break there.
  const isStacked = buttons.length > 2 || buttons.some((button) => button.length > LONG);

  // Serves the press beside the dialog and the Escape key; where the question must be answered,
  // both do nothing.
  const dismiss = () => {
    if (dismissable) answer();
  };

  // The body fills the dialog, which has no padding, so a click whose target is the dialog itself
  // fell on the backdrop. Escape is stopped on its way down, or the browser would close the dialog
  // without regard to dismissable, and acts when released. Should the browser close the dialog all
  // the same, onClose still answers, so the promise doesn't hang.
  return (
    <dialog
      ref={element}
      role="alertdialog"
      aria-labelledby={title ? 'dialog-title' : 'dialog-text'}
      aria-describedby="dialog-text"
      className="question"
      onClick={(event) => event.target === event.currentTarget && dismiss()}
      onKeyDown={(event) => event.key === 'Escape' && event.preventDefault()}
      onKeyUp={(event) => {
        if (event.key !== 'Escape') return;
        // A sheet below the dialog closes by the same key.
        event.stopPropagation();
        dismiss();
      }}
      onClose={() => answer()}
    >
      <style>{css}</style>
      <div className="question-body">
        {title && <h2 id="dialog-title">{title}</h2>}
        {text && <p id="dialog-text">{text}</p>}
        <div className="question-buttons" data-stacked={isStacked}>
          {[main, ...quiet].map((button) => (
            <button
              key={button}
              type="button"
              className={button === destructive ? 'destructive' : button === main ? 'main' : ''}
              onClick={() => answer(button)}
            >
              {button}
            </button>
          ))}
        </div>
      </div>
    </dialog>
  );
}

/**
 * The animation question-wait moves nothing: it turns the pointer off for the first quarter of a
 * second, and therefore also stays where reduced motion is preferred. The keyboard is not held
 * back by it.
 */
const css = `
  .question {
    width: min(360px, calc(100vw - 48px));
    max-height: calc(100dvh - 48px);
    margin: auto;
    padding: 0;
    border: 0;
    border-radius: 20px;
    overflow: auto;
    color: #333333;
    background: #FFFFFF;
    box-shadow: 0 16px 48px rgb(0 0 0 / .24);
    font: 16px/1.45 Inter, system-ui, sans-serif;
    /* A press meant for what was there before answers nothing. */
    animation: question-in .18s ease-out, question-wait .25s;
  }
  .question::backdrop {
    background: rgb(30 38 45 / .5);
    animation: question-dim .18s ease-out;
  }
  .question-body { padding: 24px 20px 20px; text-align: center; }
  .question h2 { margin: 0 0 8px; font-size: 19px; line-height: 1.3; font-weight: 700; }
  .question p { margin: 0; white-space: pre-line; overflow-wrap: anywhere; }
  /* The main button stands on the right, or on top where they don't fit side by side. */
  .question-buttons {
    display: flex;
    flex-flow: row-reverse wrap;
    gap: 8px;
    margin-top: 20px;
  }
  .question-buttons[data-stacked="true"] { flex-flow: column; }
  .question button {
    flex: 1 1 0;
    min-width: max-content;
    min-height: 48px;
    padding: 10px 16px;
    border: 0;
    border-radius: 12px;
    color: #3C4B57;
    background: #F0F2F4;
    font: inherit;
    font-weight: 600;
    cursor: pointer;
  }
  .question-buttons[data-stacked="true"] button { flex: none; min-width: 0; }
  /* White on the orange of the company can be read from this size on. */
  .question .main, .question .destructive { color: #FFFFFF; font-size: 19px; font-weight: 700; }
  .question .main { background: #F15922; }
  .question .destructive { background: #D32626; }
  .question button:hover { filter: brightness(.97); }
  .question button:active { filter: brightness(.92); }
  @keyframes question-in { from { opacity: 0; transform: translateY(8px) scale(.98); } }
  @keyframes question-dim { from { opacity: 0; } }
  @keyframes question-wait { from, to { pointer-events: none; } }
  @media (prefers-reduced-motion: reduce) {
    .question { animation: question-wait .25s; }
    .question::backdrop { animation: none; }
  }
`;
