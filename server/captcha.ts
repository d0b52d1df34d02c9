/*
 * Draws a four-digit number as a small PNG without an image library. The picture is computed point
 * by point, by asking for each one whether a digit covers it, and the text is returned beside it
 * for a later check.
 */
import { randomInt } from 'node:crypto';
import { crc32, deflateSync } from 'node:zlib';

function chunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data]);
  const numbers = Buffer.alloc(8);
  // The length counts the data alone, while the checksum covers the type as well.
  numbers.writeUInt32BE(data.length, 0);
  numbers.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([numbers.subarray(0, 4), body, numbers.subarray(4)]);
}

type Colour = [red: number, green: number, blue: number];

/** A picture in the PNG format, which phones show as well as browsers. */
function png(width: number, height: number, colourAt: (x: number, y: number) => Colour) {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 2], 8);
  // Each row starts with a zero byte, which tells PNG that the row is unfiltered. A row of 180
  // points thus takes 1 + 180 * 3 = 541 bytes.
  const points = Array.from({ length: height }, (_, y) => [
    0,
    ...Array.from({ length: width }, (_, x) => colourAt(x, y)).flat(),
  ]);
  return new Uint8Array(
    Buffer.concat([
      Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
      chunk('IHDR', header),
      chunk('IDAT', deflateSync(Buffer.from(points.flat()))),
      chunk('IEND', Buffer.alloc(0)),
    ]),
  );
}

/** Digits on three by five dots, row by row. */
const digits = [
  '111101101101111',
  '010110010010111',
  '111001111100111',
  '111001111001111',
  '101101111001001',
  '111100111001111',
  '111100111101111',
  '111001010010010',
  '111101111101111',
  '111101111001111',
];
const DOT = 8;

/** Four digits, each a little higher or lower than the one before. */
export function makeCaptcha() {
  const text = String(randomInt(1000, 10_000));
  const places = [...text].map((digit, index) => ({
    dots: digits[Number(digit)] ?? '',
    left: 18 + index * 38,
    top: randomInt(2, 18),
  }));
  const isInk = (x: number, y: number) =>
    places.some(({ dots, left, top }) => {
      const column = Math.floor((x - left) / DOT);
      const row = Math.floor((y - top) / DOT);
      // Without the column check a point right of a digit would read its next row. Rows below the
      // fifth need no check, as they fall outside the text.
      return column >= 0 && column < 3 && row >= 0 && dots[row * 3 + column] === '1';
    });
  return {
    text,
    picture: png(180, 60, (x, y) => (isInk(x, y) ? [40, 50, 60] : [242, 244, 246])),
  };
}
