import cyrillic from '@fontsource-variable/inter/files/inter-cyrillic-wght-normal.woff2';
import latinExtended from '@fontsource-variable/inter/files/inter-latin-ext-wght-normal.woff2';
import latin from '@fontsource-variable/inter/files/inter-latin-wght-normal.woff2';

// The rouble sign stands in the extended set, which loads once an amount is on the page.
const files: [file: string, letters: string][] = [
  [cyrillic, 'U+0301, U+0400-045F, U+0490-0491, U+2116'],
  [latin, 'U+0000-00FF, U+02C6, U+02DA, U+02DC, U+2000-206F, U+20AC, U+2122, U+2212'],
  [latinExtended, 'U+0100-02AF, U+20A0-20AB, U+20AD-20C4'],
];

const faces = files.map(
  ([file, letters]) => `@font-face {
    font-family: Inter;
    font-weight: 100 900;
    font-display: swap;
    src: url(${file}) format('woff2');
    unicode-range: ${letters};
  }`,
);

const style = document.createElement('style');
style.textContent = `${faces.join('\n')}
  :where(:focus-visible) { outline: 2px solid #228EF1; outline-offset: 2px; }
  /* An area that scrolls often fills a box that would cut off a ring around it. */
  :where(div:not([role]):focus-visible) { outline-offset: -2px; }
  /* A field shows it by its line. */
  input:focus-visible, textarea:focus-visible { outline: none; }
  /* A switch is drawn around its own element, which can't be seen. */
  :has(> [role=switch]:focus-visible) {
    outline: 2px solid #228EF1; outline-offset: 4px; border-radius: 14px;
  }
  [tabindex='-1']:focus { outline: none; }
  * { -webkit-tap-highlight-color: transparent; }
`;
document.head.append(style);

/** What the browser does by itself for its own elements; pressable boxes take their keys first. */
const KEYS: Record<string, string | undefined> = {
  ' ': '[role=radio], [role=checkbox], [role=switch]',
  Enter: '[role=link]',
};

document.addEventListener('keydown', (event) => {
  const element = event.target;
  const answering = KEYS[event.key];
  if (!answering || !(element instanceof HTMLElement) || !element.matches(answering)) return;
  event.preventDefault();
  element.click();
});

/** Typing goes on while a key is held, but nothing is pressed more than once. */
const PRESSED_BY: Record<string, string | undefined> = {
  ' ': 'button, [role]',
  Enter: ':not(textarea)',
};

function stop(event: Event) {
  event.preventDefault();
  event.stopImmediatePropagation();
}

window.addEventListener(
  'keydown',
  (event) => {
    const pressed = PRESSED_BY[event.key];
    const element = event.target;
    if (event.repeat && pressed && element instanceof Element && element.matches(pressed)) {
      stop(event);
    }
  },
  true,
);

const pressableAt = ({ target }: Event) =>
  target instanceof Element
    ? (target.closest('button, a, input, textarea, [role]') ?? target)
    : null;

let pressed: Element | null = null;

// A double click belongs to what its first half has hit, not to what that has opened in its place.
for (const type of ['mousedown', 'mouseup', 'click'] as const) {
  window.addEventListener(
    type,
    (event) => {
      if (event.detail > 1 && pressableAt(event) !== pressed) stop(event);
      else if (type === 'mousedown') pressed = pressableAt(event);
    },
    true,
  );
}
