/*
 * Checks what the masks make of whole texts and of single edits. The `applyMask` rows give a text
 * and its masked form, while the `editMasked` rows go through `edit`, which turns strings with a
 * drawn cursor into arguments and draws the cursor into the result. `keyByKey` chains such edits,
 * so each key meets the text the previous one left. Many phone rows hinge on a leading 8, which
 * may be the domestic prefix or the first digit of a code.
 */
import { applyMask, editMasked, GROUPED, PHONE_PATTERN } from './masks';

// `+7 (891) 212-34-567` holds 7, 8 and ten more digits, so its 8 is dropped; `91212345678` has no
// leading 8, so the pattern simply runs out before its last digit.
test.each([
  ['9121234567', '+7 (912) 123-45-67'],
  ['79121234567', '+7 (912) 123-45-67'],
  ['+7 (912) 123-45-67', '+7 (912) 123-45-67'],
  ['89121234567', '+7 (912) 123-45-67'],
  ['+7 (891) 212-34-567', '+7 (912) 123-45-67'],
  ['91212345678', '+7 (912) 123-45-67'],
  ['9', '+7 (9'],
  ['912a1', '+7 (912) 1'],
  ['', ''],
])('phone %j is shown as %j', (typed, shown) => {
  expect(applyMask(PHONE_PATTERN, typed)).toBe(shown);
});

test('other patterns', () => {
  expect(applyMask('999999', 'a12b34567')).toBe('123456');
  expect(applyMask('999-999-999 99', '12345678901')).toBe('123-456-789 01');
  expect(applyMask('99.99.9999', '31122023')).toBe('31.12.2023');
});

/** Texts carry the cursor as "|", and in brackets what is typed over. */
const edit = (before: string, typed: string, pattern = PHONE_PATTERN) => {
  const caret = typed.indexOf('|');
  // A cursor that has not moved stands for the forward delete key. Rows with brackets have no bar
  // in `before`, so there `isForward` is false.
  const edited = editMasked(pattern, before.replace(/[|[\]]/g, ''), {
    text: typed.replace('|', ''),
    caret,
    isForward: caret === before.indexOf('|'),
    isInserted: before.includes('['),
  });
  return `${edited.text.slice(0, edited.caret)}|${edited.text.slice(edited.caret)}`;
};

// In "deleted separator in the middle" only the space at index 8 is gone, so the nearest digit to
// the left, the 2, goes too: 91 and 345 refill as `+7 (913) 45`.
test.each([
  ['first digit', '|', '9|', '+7 (9|'],
  ['digit after a separator to come', '+7 (912|', '+7 (9121|', '+7 (912) 1|'],
  ['digit in the middle', '+7 (91|2) 345', '+7 (916|2) 345', '+7 (916|) 234-5'],
  ['digit before a separator', '+7 (912|) 345', '+7 (9126|) 345', '+7 (912) 6|34-5'],
  ['letter in the middle', '+7 (91|2) 345', '+7 (91x|2) 345', '+7 (91|2) 345'],
  ['deleted digit in the middle', '+7 (912|) 345', '+7 (91|) 345', '+7 (91|3) 45'],
  ['deleted separator at the end', '+7 (912) |', '+7 (912)|', '+7 (91|'],
  ['deleted separator in the middle', '+7 (912) |345', '+7 (912)|345', '+7 (91|3) 45'],
  ['deleted digit after a separator', '+7 (912) 3|', '+7 (912) |', '+7 (912|'],
  ['separator deleted to the right', '+7 (912|) 345', '+7 (912| 345', '+7 (912|) 45'],
  ['last digit deleted', '+7 (9|', '+7 (|', '|'],
  ['the same number pasted', '+7 (912) 345-67-89|', '+79123456789|', '+7 (912) 345-67-89|'],
  ['another number pasted', '+7 (912) 345-67-89|', '88461234567|', '+7 (846) 123-45-67|'],
  ['a digit too many', '+7 (846) 123-45-67|', '+7 (846) 123-45-678|', '+7 (846) 123-45-67|'],
  ['one in the middle', '+7 (91|2) 345-67-89', '+7 (916|2) 345-67-89', '+7 (91|2) 345-67-89'],
  ['the last after an 8', '+7 (891) 212-34-56|', '+7 (891) 212-34-567|', '+7 (912) 123-45-67|'],
  ['the same of a landline', '+7 (835) 321-23-45|', '+7 (835) 321-23-456|', '+7 (353) 212-34-56|'],
])('%s', (_, before, typed, after) => {
  expect(edit(before, typed)).toBe(after);
});

const keyByKey = (keys: string) =>
  [...keys].reduce((shown, key) => edit(shown, shown.replace('|', `${key}|`)), '|');

test.each([301, 336, 347, 352, 365, 383, 391, 401, 416, 423, 473, 482, 495, 701, 846, 912])(
  'a number with the code %d arrives key by key, however it is begun',
  (code) => {
    // Typed without a prefix, the 7 of 701 would be taken for the one in "+7", and the next key
    // would give `+7 (0`.
    for (const prefix of code === 701 ? ['8', '7'] : ['8', '7', '']) {
      expect(keyByKey(`${prefix}${code}2123456`)).toBe(`+7 (${code}) 212-34-56|`);
    }
  },
);

// With a 7 in front, 812 and a 2 read 78122, which `WITH_TRUNK_PREFIX` does not match, so ten
// digits are already complete and the eleventh key is refused.
test.each([812, 831, 833, 841, 842, 843, 846, 912])('a key too many after the code %d', (code) => {
  expect(keyByKey(`${code}21234567`)).toBe(`+7 (${code}) 212-34-56|`);
});

// In the bracketed row the text looks just like one with its space deleted; `isInserted` alone
// keeps the 7 from being removed.
test.each([
  ['a fourth digit', '123|', '1234|', '1 234|'],
  ['a digit in the middle', '12 3|45', '12 39|45', '123 9|45'],
  ['a fraction', '1 234|', '1 234,|', '1 234,|'],
  ['a deleted comma', '1 234,|', '1 234|', '1 234|'],
  ['a deleted digit', '1 234|', '1 23|', '123|'],
  ['a deleted space', '1 |234', '1|234', '|234'],
  ['the same number pasted', '12 345|', '12345|', '12 345|'],
  ['a space deleted to the right', '12| 345', '12|345', '1 2|45'],
  ['a digit typed over itself and a space', '[7 ]260', '7|260', '7| 260'],
])('grouped digits: %s', (_, before, typed, after) => {
  // `groupDigits` joins groups with no-break spaces, so the text before an edit must have them
  // too.
  const spaced = before.replaceAll(' ', '\u00a0');
  expect(edit(spaced, typed, GROUPED).replaceAll('\u00a0', ' ')).toBe(after);
});
