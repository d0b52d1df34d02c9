import type { Typed } from '#/platform/textCursor';
import { digitsOf } from './phone';

/** In a pattern "9" stands for a digit; every other character is drawn as it is. */
const PLACE = '9';

export const PHONE_PATTERN = '+7 (999) 999-99-99';

/** Stands in place of a pattern: digits of any number in groups of three, then what follows a comma. */
export const GROUPED = 'grouped';

const isDigit = (character = '') => /\d/.test(character);

const without = ({ text, caret }: Typed, index: number): Typed => ({
  text: text.slice(0, index) + text.slice(index + 1),
  caret: index < caret ? caret - 1 : caret,
});

/** The press of a delete key that has met only a separator takes the digit behind that. */
function pastSeparator(before: string, typed: Typed): Typed {
  const { text, caret, isForward, isInserted } = typed;
  const isSeparatorDeleted =
    !isInserted &&
    /[^\d,]/.test(before.charAt(caret)) &&
    text === without({ text: before, caret }, caret).text;
  if (!isSeparatorDeleted) return typed;
  const index = isForward ? text.slice(caret).search(/\d/) : text.slice(0, caret).search(/\d\D*$/);
  return index < 0 ? typed : without(typed, isForward ? caret + index : index);
}

/** Phone numbers are often typed the domestic way, with an 8 where the pattern has "+7". */
const dropTrunkPrefix = (pattern: string, typed: Typed) =>
  pattern.startsWith('+7') && /^7?8\d{10}$/.test(digitsOf(typed.text))
    ? without(typed, typed.text.indexOf('8'))
    : typed;

/** How the codes under "+7" begin; those with a 7 are Kazakhstan's. */
const CODES = [
  '3(0|36|4[1-35-79]|5[1-3]|65|8|9)',
  '4(0|1[1356]|2[13467]|7|8|9)',
  '7([0-2]|47|7)',
  '[89]',
];

/** What looks complete may still lack its last digit when it reads as the domestic 8 and a code. */
const WITH_TRUNK_PREFIX = new RegExp(`^78(${CODES.join('|')})`);

const isComplete = (pattern: string, text: string) =>
  text.length === pattern.length &&
  !(pattern === PHONE_PATTERN && WITH_TRUNK_PREFIX.test(digitsOf(text)));

function fill(pattern: string, { text, caret }: Typed): Typed {
  let shown = '';
  let shownCaret = 0;
  let next = 0;
  for (const character of pattern) {
    const isPlace = character === PLACE;
    while (isPlace && next < text.length && !isDigit(text[next])) next++;
    if (next >= text.length) break;
    shown += isPlace ? text[next] : character;
    if (!isPlace && character !== text[next]) continue;
    next++;
    if (next <= caret) shownCaret = shown.length;
  }
  return { text: shown, caret: shownCaret };
}

const ungrouped = (text: string) => text.replace(/\s/g, '').replace('.', ',');

/** As the customer reads it beside the reading before: a slip shows by the groups of digits. */
export const groupDigits = (text: string) =>
  ungrouped(text).replace(/^\d+/, (whole) => whole.replace(/\B(?=(\d{3})+$)/g, '\u00a0'));

function fillGroups({ text, caret }: Typed): Typed {
  let place = ungrouped(text.slice(0, caret)).length;
  const shown = groupDigits(text);
  let shownCaret = 0;
  for (; place > 0; shownCaret++) if (shown[shownCaret] !== '\u00a0') place--;
  return { text: shown, caret: shownCaret };
}

export const applyMask = (pattern: string, text: string) =>
  pattern === GROUPED
    ? groupDigits(text)
    : fill(pattern, dropTrunkPrefix(pattern, { text, caret: text.length })).text;

/**
 * What a field shows after an edit: the cursor stays where the customer types, and one press of
 * a delete key takes one digit, whatever separators stand in between.
 */
export function editMasked(pattern: string, before: string, typed: Typed): Typed {
  const edited = pastSeparator(before, typed);
  if (pattern === GROUPED) return fillGroups(edited);
  // One more digit would push out the last.
  const former = without(typed, typed.caret - 1);
  if (former.text === before && isComplete(pattern, before)) return former;

  const { text, caret } = fill(pattern, dropTrunkPrefix(pattern, edited));
  if (typed.text.length >= before.length) return { text, caret };

  const places = pattern.indexOf(PLACE);
  const rest = text.replace(/\D+$/, '');
  return rest.length > places
    ? { text: rest, caret: Math.min(caret, rest.length) }
    : { text: '', caret: 0 };
}
