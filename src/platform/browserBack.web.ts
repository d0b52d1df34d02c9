/**
 * How many steps lead back from where the browser stands. The entry of a page with a frame counts half
 * a step less: what the frame adds by moving is a copy of it, and must not pass for another page.
 */
const here = (): number => window.history.state?.step ?? 0;

/**
 * Sheets, questions and the loading overlay take "back" before the page below, as on a phone.
 * All of them understand Escape.
 */
function isTakenByOverlay() {
  if (!document.querySelector('[aria-modal=true], dialog[open]')) return false;
  const key = new KeyboardEvent('keyup', { key: 'Escape', bubbles: true });
  (document.activeElement ?? document).dispatchEvent(key);
  return true;
}

/**
 * Makes the browser's back button act as back inside the app: its history holds one entry, all
 * with the same address, for every step that can be gone back. Returns what to call whenever the
 * number of steps may have changed.
 */
export function mirrorBack(stepsBack: () => number, goBack: () => void) {
  let isMoving = false;
  let last = here();

  const move = (entries: number) => {
    isMoving = true;
    window.history.go(entries);
  };

  const align = () => {
    const hasFrame = document.querySelector('#root iframe') !== null;
    // Moving would take the page in the frame along, back to its beginning.
    if (isMoving || (hasFrame && here() % 1)) return;

    const steps = stepsBack() - (hasFrame ? 0.5 : 0);
    const goal = Math.floor(Math.min(steps, here()));
    // A move that ends among the entries of a closed frame would pass in silence. One from a new entry is
    // always told, and another one can follow.
    if (here() % 1) window.history.pushState({ step: Math.ceil(here()) + 1 }, '');
    if (here() > goal) return move(goal - here());
    while (here() < steps) {
      window.history.pushState({ step: Math.min(here() + 1, steps) }, '');
    }
    last = here();
  };

  window.addEventListener('popstate', () => {
    const pressed = isMoving ? 0 : last - here();
    isMoving = false;
    last = here();
    if (pressed === 0) return align();
    // Nothing in the app opens again by "forward".
    if (pressed < 0) return move(Math.floor(pressed));

    const before = stepsBack();
    if (!isTakenByOverlay()) for (let left = pressed; left > 0; left--) goBack();
    // What has not closed gets its entry back. A new one, added without a press in the page, would be
    // passed over by the next "back", which then leads too far or out of the app.
    const kept = Math.ceil(pressed) - (before - stepsBack());
    if (kept > 0) move(kept);
  });

  return align;
}
