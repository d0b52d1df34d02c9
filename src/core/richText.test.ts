/*
 * Checks what is left of markup: blocks with their markers, pictures, links of permitted kinds,
 * and the plain text made from them.
 */
import { parseRichText, plainText } from './richText';

/**
 * Flattens blocks to strings: a picture becomes its address in brackets, an item its marker and
 * words.
 */
const textsOf = (html: string) =>
  parseRichText(html).map((block) =>
    block.kind === 'picture'
      ? `[${block.url}]`
      : [block.marker, block.runs.map(({ text }) => text).join('')].filter(Boolean).join(' '),
  );

// Entities are decoded once, so `&amp;lt;` ends as `&lt;`. A `>` inside quotes does not close a
// tag, and a script without an end hides all that follows.
test.each([
  ['Обычный текст', ['Обычный текст']],
  [
    '<p>С <b>15 по 25</b> число.</p>\n  <p>Каждый\nмесяц</p><p>&nbsp;</p>',
    ['С 15 по 25 число.', 'Каждый месяц'],
  ],
  ['одна<br>другая<br/>', ['одна\nдругая']],
  [
    '<h2>Как</h2><ol><li><p>раз</p></li><li>два<ul><li>и</li></ul></li></ol>Всё',
    ['Как', '1. раз', '2. два', '• и', 'Всё'],
  ],
  ['&laquo;5 &lt; 6&raquo; &#8470;&#x31; &amp;lt; &unknown;', ['«5 < 6» №1 &lt; &unknown;']],
  ['a < b и <неверно', ['a < b и <неверно']],
  [
    'до<img alt="1 > 0" src="https://example.com/1.png">после',
    ['до', '[https://example.com/1.png]', 'после'],
  ],
  ['<style>p {}</style><script>alert("</p>")</script><!-- <p>нет</p> -->да<script>конец', ['да']],
  ['<img src="data:image/svg+xml,<svg onload=alert(1)>" onerror="alert(1)"><svg><a>', []],
])('%s', (html, texts) => {
  expect(textsOf(html)).toEqual(texts);
});

// The address is decoded before its kind is checked, so `&#10;` becomes a line break and the
// address is refused; the words stay, without a link.
test.each([
  ['https://example.com/?a=1&amp;b=2', 'https://example.com/?a=1&b=2'],
  ['mailto:info@example.com', 'mailto:info@example.com'],
  ['tel:+78000000000', 'tel:+78000000000'],
  ['javascript:alert(1)', undefined],
  [' java&#10;script:alert(1)', undefined],
  ['intent://pay#Intent;end', undefined],
  ['/promo/', undefined],
])('a link to %s', (address, link) => {
  const [block] = parseRichText(`<a class=x href="${address}"><b>сюда</b></a> и дальше`);
  expect(block).toMatchObject({
    runs: [{ text: 'сюда', isBold: true, link }, { text: ' и дальше' }],
  });
  // A closing `a` sets `link` to undefined but leaves the key, so the check is for a value.
  expect(block).not.toHaveProperty('runs.1.link', expect.anything());
});

test('a text without markup keeps its lines, and one with markup has them', () => {
  expect(plainText('Две строки\nбез разметки')).toBe('Две строки\nбез разметки');
  // The line break inside the `b` tag must not become `<br>`, which would split the tag.
  expect(
    plainText('<p>Приходите<br>к&nbsp;нам:</p>\n<ul>\n<li>в <b\nid=1>среду</b></li></ul>'),
  ).toBe('Приходите\nк\u00a0нам:\n• в среду');
});
