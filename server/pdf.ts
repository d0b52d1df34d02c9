import { buffer } from 'node:stream/consumers';

const FONT = require.resolve('@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf');

/** A4 pages with a heading and lines of text. */
export async function makePdf(title: string, lines: string[]) {
  // Few runs of the server draw a document: the rest start without the library.
  const { default: PdfDocument } = await import('pdfkit');
  const pdf = new PdfDocument({ size: 'A4', margin: 56, font: FONT, info: { Title: title } });
  pdf.fontSize(16).text(title).moveDown().fontSize(10).text(lines.join('\n'), { lineGap: 6 });
  pdf.end();
  return new Uint8Array(await buffer(pdf));
}
