const here = (): number => window.history.state?.step ?? 0;

interface Navigation {
  entries: () => { key: string }[];
  currentEntry: { index: number };
  traverseTo: (key: string) => Record<'committed' | 'finished', Promise<unknown>>;
}

/**
 * A bank's page in a frame leaves entries of its own in the history. Only the newer interface, where
 * the browser has it, counts the app's alone.
 */
function travel(steps: number) {
  const { navigation } = window as { navigation?: Navigation };
  const entry = navigation?.entries()[navigation.currentEntry.index + steps];
  if (!navigation || !entry) {
    // A step that ends within the frame would pass in silence. One from a new entry of the app's own is
    // always told, and another one can follow.
    window.history.pushState(window.history.state, '');
    return window.history.go(steps - 1);
  }
  for (const stage of Object.values(navigation.traverseTo(entry.key))) stage.catch(() => {});
}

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

  const align = () => {
    if (isMoving) return;
    const steps = stepsBack();
    if (here() > steps) {
      isMoving = true;
      travel(steps - here());
    }
    while (here() < steps) window.history.pushState({ step: here() + 1 }, '');
  };

  window.addEventListener('popstate', () => {
    if (isMoving) isMoving = false;
    else if (!isTakenByOverlay()) {
      for (let left = stepsBack() - here(); left > 0; left--) goBack();
    }
    // A page may have refused to close, or the customer pressed "forward".
    align();
  });

  return align;
}
