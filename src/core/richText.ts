/** Letters of one kind. */
interface TextRun {
  text: string;
  isBold?: boolean;
  isItalic?: boolean;
  /** An address of a kind that may be opened. */
  link?: string;
}

export interface TextBlock {
  kind: 'paragraph' | 'title' | 'item';
  /** Stands before an item of a list: a dot or its number. */
  marker?: string;
  runs: TextRun[];
}

export interface PictureBlock {
  kind: 'picture';
  url: string;
  /** What the picture shows, for those who don't see it. */
  text: string;
}

type RichBlock = TextBlock | PictureBlock;

/** Comments, and elements whose content is not for reading. */
const HIDDEN = /<!--.*?(-->|$)|<(script|style|title|template|iframe|object)\b.*?(<\/\2[^>]*>|$)/gis;
const PIECES = /<(\/?)([a-z][a-z\d]*)((?:"[^"]*"|'[^']*'|[^'">])*)>|<[/!?][^>]*>|([^<]+|<)/gi;

const ENTITIES: Record<string, string> = {
  amp: '&',
  lt: '<',
  gt: '>',
  quot: '"',
  apos: "'",
  nbsp: '\u00a0',
  shy: '\u00ad',
  laquo: '«',
  raquo: '»',
  bdquo: '„',
  ldquo: '“',
  rdquo: '”',
  ndash: '–',
  mdash: '—',
  minus: '−',
  hellip: '…',
  bull: '•',
  middot: '·',
  sect: '§',
  deg: '°',
  times: '×',
  frac12: '½',
  sup2: '²',
  sup3: '³',
  copy: '©',
  reg: '®',
  trade: '™',
  euro: '€',
  numero: '№',
};

const decode = (text: string) =>
  text.replace(/&(?:#x([\da-f]{1,6})|#(\d{1,7})|([a-z\d]+));/gi, (entity, hex, decimal, name) => {
    if (name) return ENTITIES[name] ?? entity;
    const code = hex ? Number.parseInt(hex, 16) : Number(decimal);
    return code <= 0x10ffff ? String.fromCodePoint(code) : entity;
  });

const attribute = (attributes: string, name: string) => {
  const found = new RegExp(`(?:^|\\s)${name}\\s*=\\s*(?:"([^"]*)"|'([^']*)'|([^\\s"']+))`, 'i');
  const [, ...values] = found.exec(attributes) ?? [];
  return decode(values.find((value) => value !== undefined) ?? '').trim();
};

/** Pages, letters and calls; an address of another kind could start anything on the device. */
export const isForeignLink = (address: string) => /^(https?:\/\/|mailto:|tel:)\S/i.test(address);

const linkIn = (attributes: string) => {
  const address = attribute(attributes, 'href');
  return isForeignLink(address) ? address : undefined;
};

const BLOCKS = /^(p|div|section|article|blockquote|table|tr|hr|ul|ol|li|h[1-6])$/;

/** Blanks between words count once, at the edges of a block not at all. */
function write(runs: TextRun[], run: TextRun) {
  const before = runs.at(-1)?.text;
  const text = !before
    ? run.text.trimStart()
    : run.text.replace(/\s$/.test(before) ? /^ / : '', '');
  if (text) runs.push({ ...run, text });
}

function withoutEnd(runs: TextRun[]): TextRun[] {
  const last = runs.at(-1);
  if (!last) return [];
  const text = last.text.trimEnd();
  return text ? [...runs.slice(0, -1), { ...last, text }] : withoutEnd(runs.slice(0, -1));
}

/**
 * What a text with markup says, as plain records: paragraphs, lists, pictures and links. Whatever
 * else the markup holds is left out, so none of it can reach a page.
 */
export function parseRichText(html: string): RichBlock[] {
  const blocks: RichBlock[] = [];
  /** The lists around the text, with the number of the last item where they are numbered. */
  const lists: { count?: number }[] = [];
  let block: TextBlock = { kind: 'paragraph', runs: [] };
  let style: Omit<TextRun, 'text'> = {};

  const begin = (kind: TextBlock['kind'] = 'paragraph', marker?: string) => {
    const runs = withoutEnd(block.runs);
    if (runs.length > 0) blocks.push({ ...block, runs });
    block = { kind, marker, runs: [] };
  };

  const beginItem = () => {
    const list = lists.at(-1) ?? {};
    if (list.count !== undefined) list.count += 1;
    begin('item', list.count === undefined ? '•' : `${list.count}.`);
  };

  const read = (tag: string, isOpening: boolean, attributes: string) => {
    if (tag === 'b' || tag === 'strong') style = { ...style, isBold: isOpening };
    else if (tag === 'i' || tag === 'em') style = { ...style, isItalic: isOpening };
    else if (tag === 'a') style = { ...style, link: isOpening ? linkIn(attributes) : undefined };
    else if (tag === 'br') write(block.runs, { text: '\n' });
    else if (tag === 'td' || tag === 'th') write(block.runs, { text: ' ' });
    else if (tag === 'img') {
      const url = attribute(attributes, 'src');
      if (!/^https?:\/\/\S/i.test(url)) return;
      begin();
      blocks.push({ kind: 'picture', url, text: attribute(attributes, 'alt') });
    } else if (BLOCKS.test(tag)) {
      if (tag === 'ul' || tag === 'ol') {
        if (isOpening) lists.push(tag === 'ol' ? { count: 0 } : {});
        else lists.pop();
      }
      if (tag === 'li' && isOpening) return beginItem();
      // The first paragraph of an item is the item itself.
      if (tag === 'p' && isOpening && block.kind === 'item' && !block.runs.length) return;
      begin(isOpening && tag.startsWith('h') && tag !== 'hr' ? 'title' : 'paragraph');
    }
  };

  for (const [, slash, tag, attributes = '', text] of html.replace(HIDDEN, '').matchAll(PIECES)) {
    if (text) write(block.runs, { ...style, text: decode(text.replace(/[ \t\r\n]+/g, ' ')) });
    else if (tag) read(tag.toLowerCase(), !slash, attributes);
  }
  begin();
  return blocks;
}

/** The same as mere words, line by line. The line breaks of a text without markup count too. */
export const plainText = (html: string) =>
  parseRichText(html.replace(/\n(?![^<>]*>)/g, '<br>'))
    .flatMap((block) => {
      if (block.kind === 'picture') return [];
      const words = block.runs.map(({ text }) => text).join('');
      return block.marker ? `${block.marker} ${words}` : words;
    })
    .join('\n')
    .replace(/\s*\n\s*/g, '\n');
