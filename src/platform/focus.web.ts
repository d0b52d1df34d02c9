import type { HostInstance } from 'react-native';
import type { Focused } from './focus';

const HEADINGS = 'h1, h2, h3, [role=heading]';
const FIELDS = 'input, textarea';
const OVERLAYS = '[aria-modal=true], dialog[open]';

let last: HTMLElement | null = null;
// The store, which reaches this by its questions, is also tried without a page.
globalThis.document?.addEventListener('focusin', ({ target }) => {
  // Boxes that take the focus for their content are no controls.
  if (target instanceof HTMLElement && target.tabIndex >= 0) last = target;
});

// A field that is left may ask about what it holds: back in it, it would ask again.
globalThis.document?.addEventListener('focusout', ({ target }) => {
  if (target === last && last?.matches(FIELDS)) last = null;
});

/** The control that the customer used last, even if it has lost the focus since. */
export const lastFocused = () => last;

/** Whether the customer can go on there: it is neither removed nor switched off nor on a hidden page. */
const isThere = (element: unknown): element is HTMLElement =>
  element instanceof HTMLElement &&
  element !== document.body &&
  element.getClientRects().length > 0 &&
  !element.matches(':disabled, [inert] *');

/** A field would bring the keyboard of a touch screen up again. */
const canGoBackTo = (element: unknown): element is HTMLElement =>
  isThere(element) && !(element.matches(FIELDS) && matchMedia('(pointer: coarse)').matches);

function focus(element: HTMLElement) {
  if (element.tabIndex < 0) element.tabIndex = -1;
  element.focus({ preventScroll: true });
}

/** Gives the focus back to what had it before something lay over the page. */
export function focusAgain(element: Focused) {
  if (!isThere(document.activeElement) && canGoBackTo(element)) focus(element);
}

/**
 * Gives the focus to what has come in place of the control that had it, and shows that to whoever
 * uses the keyboard. By mouse or finger the customer may have scrolled elsewhere.
 */
export function goOnAt(element: Focused) {
  if (isThere(document.activeElement) || !isThere(element)) return;
  focus(element);
  if (element.matches(':focus-visible')) element.scrollIntoView({ block: 'nearest' });
}

/** What had the focus last on each page, its header included, and when. */
const places = new WeakMap<Element, { control: EventTarget | null; time: number }>();

/** Two pages may come at once, side by side: the focus goes to the one used last, else to the first. */
let coming: { timer: ReturnType<typeof setTimeout>; time: number } | undefined;

/**
 * Whoever works with the keyboard or hears the page goes on where something has changed: at the
 * heading of a page or step that has come, or at the control that led away from a page that is back.
 * Returns what to call when the page leaves the front.
 */
export function followPage(instance: HostInstance, titleId = '') {
  const page = instance as unknown as HTMLElement;
  const title = document.getElementById(titleId);
  let screen = page;
  while (title && !screen.contains(title)) screen = screen.parentElement ?? document.body;

  const remember = ({ target, timeStamp }: Event) => {
    if (target !== page) places.set(screen, { control: target, time: timeStamp });
  };
  screen.addEventListener('focusin', remember);

  let isWaiting = false;
  const go = () => {
    // A sheet or question that lies over the page comes first.
    const overlay = Array.from(document.querySelectorAll(OVERLAYS)).at(-1);
    if (overlay && !overlay.contains(page)) return;
    const { activeElement } = document;
    const isTaken = isWaiting
      ? activeElement !== page
      : isThere(activeElement) &&
        (page.contains(activeElement) || activeElement.matches(`${HEADINGS}, ${FIELDS}`));
    if (isTaken) return changes.disconnect();

    const place = places.get(screen)?.control;
    // The title in the header stays the same for all steps of a page.
    const heading = place || !title ? page.querySelector<HTMLElement>(HEADINGS) : title;
    const target = canGoBackTo(place) ? place : heading;
    if (target) changes.disconnect();
    else isWaiting = true;
    focus(target ?? page);
  };
  // Some headings come with what the page loads.
  const changes = new MutationObserver(go);

  const time = places.get(screen)?.time ?? 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  if (!coming || time > coming.time) {
    clearTimeout(coming?.timer);
    // What the page focuses by itself goes first.
    timer = setTimeout(() => {
      coming = undefined;
      changes.observe(document.body, { childList: true, subtree: true });
      go();
    });
    coming = { timer, time };
  }

  return () => {
    if (timer && coming?.timer === timer) coming = undefined;
    clearTimeout(timer);
    changes.disconnect();
    screen.removeEventListener('focusin', remember);
  };
}

const CONTROLS = 'a, button, input, textarea, [tabindex="0"]';

/**
 * The ends of a dialog, from which Tab goes on at its other end. React Native's own way there also
 * stops at boxes that only take the focus for their content.
 */
globalThis.document?.addEventListener(
  'focus',
  ({ target }) => {
    if (!(target instanceof HTMLElement) || !target.matches('[role=presentation][tabindex="0"]'))
      return;
    const dialog = target.parentElement?.querySelector('[aria-modal=true]');
    const controls = Array.from(dialog?.querySelectorAll<HTMLElement>(CONTROLS) ?? []).filter(
      (control) => control.tabIndex >= 0 && isThere(control),
    );
    controls.at(target.previousElementSibling ? 0 : -1)?.focus();
  },
  true,
);

const isLarger = ({ scrollHeight, clientHeight, scrollWidth, clientWidth }: Element) =>
  scrollHeight > clientHeight || scrollWidth > clientWidth;

/**
 * An area that scrolls is within reach of the Tab key while nothing in it is: with the focus, the
 * arrow keys scroll it. Not every browser does this by itself.
 */
export function keepReachable(area: Focused) {
  if (!(area instanceof HTMLElement)) return;
  if (isLarger(area) && !area.querySelector(CONTROLS)) area.tabIndex = 0;
  else area.removeAttribute('tabindex');
}

/** Firefox stops at every area that scrolls, also where Tab reaches what the area holds. */
function passOverAreas({ key }: KeyboardEvent) {
  if (key !== 'Tab') return;
  for (const area of Array.from(document.querySelectorAll<HTMLElement>('div:not([tabindex])'))) {
    const scrolls = isLarger(area) && /auto|scroll/.test(getComputedStyle(area).overflow);
    if (scrolls && area.querySelector(CONTROLS)) area.tabIndex = -1;
  }
}
if (globalThis.CSS?.supports?.('-moz-appearance', 'none')) {
  document.addEventListener('keydown', passOverAreas, true);
}
