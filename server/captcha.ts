import { randomInt } from 'node:crypto';
import { crc32, deflateSync } from 'node:zlib';

const WIDTH = 180;
const HEIGHT = 60;
const DOT = 8;
const BACKGROUND = 245;
const INK = 40;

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

function chunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type), data]);
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}

/** A grey picture in the PNG format, one byte for each point. */
function png(points: Uint8Array[]) {
  const header = Buffer.alloc(13);
  header.writeUInt32BE(WIDTH, 0);
  header.writeUInt32BE(HEIGHT, 4);
  header[8] = 8;
  const rows = Buffer.concat(points.map((row) => Buffer.concat([Buffer.of(0), row])));
  return new Uint8Array(
    Buffer.concat([
      Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
      chunk('IHDR', header),
      chunk('IDAT', deflateSync(rows)),
      chunk('IEND', Buffer.alloc(0)),
    ]),
  );
}

/** Four digits, each a little higher or lower than the one before. */
export function makeCaptcha() {
  const text = String(randomInt(1000, 10_000));
  const points = Array.from({ length: HEIGHT }, () => new Uint8Array(WIDTH).fill(BACKGROUND));
  [...text].forEach((digit, place) => {
    const left = 18 + place * 38;
    const top = randomInt(2, 18);
    [...(digits[Number(digit)] ?? '')].forEach((dot, index) => {
      if (dot === '0') return;
      const x = left + (index % 3) * DOT;
      const y = top + Math.floor(index / 3) * DOT;
      for (const row of points.slice(y, y + DOT)) row.fill(INK, x, x + DOT);
    });
  });
  return { text, picture: png(points) };
}
