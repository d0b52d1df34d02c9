/*
 * Checks which spaces and hyphens hold a line together; `~` and `|` make the invisible characters
 * visible.
 */
import { holdTogether } from './holdTogether';

// "проверки." has more than five letters, so its space stays as it is.
test.each([
  ['ул. Садовая, д. 12, корп. 2, кв. 45', 'ул. Садовая, д.~12, корп.~2, кв.~45'],
  ['Кв. 7, пр-т Мира', 'Кв.~7, пр-|т Мира'],
  ['Срок проверки. 30 дней', 'Срок проверки. 30 дней'],
])('%s', (text, held) => {
  expect(holdTogether(text).replaceAll('\u00a0', '~').replaceAll('\u2060', '|')).toBe(held);
});
