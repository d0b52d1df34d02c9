import { readFileSync } from 'node:fs';
import { deflateSync } from 'node:zlib';

const MARGIN = 56;
const PAGE = { width: 595, height: 842 };
const LINE_LENGTH = 84;

/** The few tables of a TrueType file that drawing a text needs. */
function readFont() {
  const file = readFileSync(
    require.resolve('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf'),
  );
  const table = (name: string) => {
    const entry = file.indexOf(name, 12, 'latin1');
    return file.subarray(file.readUInt32BE(entry + 8));
  };
  const [head, hhea, hmtx, cmap] = ['head', 'hhea', 'hmtx', 'cmap'].map(table) as [
    Buffer,
    Buffer,
    Buffer,
    Buffer,
  ];

  // The character map for Windows and Unicode's basic plane exists in every font.
  const subtables = Array.from({ length: cmap.readUInt16BE(2) }, (_, index) => 4 + index * 8);
  const basic = subtables.find((entry) => cmap.readUInt32BE(entry) === 0x3_0001) ?? 4;
  const map = cmap.subarray(cmap.readUInt32BE(basic + 4));
  const size = map.readUInt16BE(6);

  const glyphOf = (character: string) => {
    const code = character.charCodeAt(0);
    let end = 14;
    while (map.readUInt16BE(end) < code) end += 2;
    const start = end + size + 2;
    const first = map.readUInt16BE(start);
    if (first > code) return 0;
    const delta = map.readUInt16BE(start + size);
    const range = start + size * 2;
    const offset = map.readUInt16BE(range);
    if (!offset) return (code + delta) & 0xffff;
    return map.readUInt16BE(range + offset + (code - first) * 2);
  };

  const lastWidth = hhea.readUInt16BE(34) - 1;
  const widthOf = (glyph: number) =>
    Math.round((hmtx.readUInt16BE(Math.min(glyph, lastWidth) * 4) * 1000) / head.readUInt16BE(18));

  return { glyphOf, widthOf, packed: deflateSync(file) };
}

let font: ReturnType<typeof readFont> | undefined;

const wrap = (line: string) => line.match(new RegExp(`.{1,${LINE_LENGTH}}(\\s|$)`, 'g')) ?? [''];

/** One page with a heading and lines of text. */
export function makePdf(title: string, lines: string[]): Uint8Array<ArrayBuffer> {
  font ??= readFont();
  const { glyphOf, widthOf, packed } = font;
  const hex = (text: string) =>
    [...text].map((character) => glyphOf(character).toString(16).padStart(4, '0')).join('');
  const glyphs = new Set([title, ...lines].flatMap((line) => [...line].map(glyphOf)));

  const text = [
    `BT /F 16 Tf 18 TL ${MARGIN} ${PAGE.height - MARGIN} Td <${hex(title)}> Tj T* /F 10 Tf`,
    ...lines.flatMap(wrap).map((line) => `T* <${hex(line)}> Tj`),
    'ET',
  ].join('\n');

  const stream = (content: Buffer | string, extra = '') => [
    `<< /Length ${content.length} ${extra} >>\nstream\n`,
    content,
    '\nendstream',
  ];
  const objects: (Buffer | string)[][] = [
    ['<< /Type /Catalog /Pages 2 0 R >>'],
    ['<< /Type /Pages /Kids [3 0 R] /Count 1 >>'],
    [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${PAGE.width} ${PAGE.height}] `,
      '/Contents 4 0 R /Resources << /Font << /F 5 0 R >> >> >>',
    ],
    stream(text),
    [
      '<< /Type /Font /Subtype /Type0 /BaseFont /Inter /Encoding /Identity-H ',
      '/DescendantFonts [6 0 R] >>',
    ],
    [
      '<< /Type /Font /Subtype /CIDFontType2 /BaseFont /Inter /CIDToGIDMap /Identity ',
      '/CIDSystemInfo << /Registry (Adobe) /Ordering (Identity) /Supplement 0 >> ',
      `/FontDescriptor 7 0 R /W [${[...glyphs].map((id) => `${id} [${widthOf(id)}]`).join(' ')}] >>`,
    ],
    [
      '<< /Type /FontDescriptor /FontName /Inter /Flags 4 /FontBBox [-200 -300 1200 1100] ',
      '/ItalicAngle 0 /Ascent 969 /Descent -242 /CapHeight 727 /StemV 80 /FontFile2 8 0 R >>',
    ],
    stream(packed, '/Filter /FlateDecode'),
  ];

  const parts = [Buffer.from('%PDF-1.5\n')];
  const offsets: number[] = [];
  let length = parts[0]?.length ?? 0;
  const add = (part: Buffer | string) => {
    const bytes = Buffer.from(part);
    parts.push(bytes);
    length += bytes.length;
  };
  objects.forEach((object, index) => {
    offsets.push(length);
    for (const part of [`${index + 1} 0 obj\n`, ...object, '\nendobj\n']) add(part);
  });
  const start = length;
  const entries = offsets.map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`);
  add(`xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${entries.join('')}`);
  add(`trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`);
  return new Uint8Array(Buffer.concat(parts));
}
