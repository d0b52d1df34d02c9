/**
 * A meter's reading, or an amount consumed, as an exact decimal text such as "1234.5". Computed as
 * binary fractions they would come out as 21.30000000000001.
 */
export type Reading = string;

/** Takes readings as people and servers write them; anything else is no reading. */
export function parseReading(text: string): Reading | undefined {
  const [, minus, whole, fraction = ''] =
    /^(-?)0*(\d+)(?:[.,](\d*?)0*)?$/.exec(text.replace(/\s/g, '')) ?? [];
  if (whole === undefined) return undefined;
  const size = fraction ? `${whole}.${fraction}` : whole;
  return size === '0' ? size : `${minus}${size}`;
}

const placesOf = (reading: Reading) => reading.split('.')[1]?.length ?? 0;

/** The digits without their point, as if all readings had this many places after it. */
function digitsOf(reading: Reading, places: number) {
  const [whole, fraction = ''] = reading.split('.');
  return BigInt(whole + fraction.padEnd(places, '0'));
}

export function sumReadings(readings: Reading[]): Reading {
  const places = Math.max(0, ...readings.map(placesOf));
  const sum = readings.reduce((total, reading) => total + digitsOf(reading, places), 0n);
  const digits = String(sum < 0n ? -sum : sum).padStart(places + 1, '0');
  const point = digits.length - places;
  const text = `${sum < 0n ? '-' : ''}${digits.slice(0, point)}.${digits.slice(point)}`;
  return parseReading(text) ?? '0';
}

export const subtractReadings = (from: Reading, subtracted: Reading) =>
  sumReadings([from, subtracted.startsWith('-') ? subtracted.slice(1) : `-${subtracted}`]);

export function isMore(one: Reading, other: Reading) {
  const rest = subtractReadings(one, other);
  return rest !== '0' && !rest.startsWith('-');
}
