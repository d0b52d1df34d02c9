/** Holds what is typed in a field for fractional numbers to digits and one point. */
export function typedDecimal(text: string) {
  const [whole = '', ...fractions] = text
    .replaceAll(',', '.')
    .replace(/[^\d.]/g, '')
    .split('.');
  return fractions.length ? `${whole}.${fractions.join('')}` : whole;
}

/** "12.5" with two places is "12.50". Halves are rounded up, exactly; no number and zero are "". */
export function fixDecimal(text: string, places: number) {
  const [, whole = '', fraction = ''] = /^(\d*)\.?(\d*)$/.exec(text) ?? [];
  const kept = BigInt(`0${whole}${fraction.slice(0, places).padEnd(places, '0')}`);
  const fixed = (fraction[places] ?? '0') >= '5' ? kept + 1n : kept;
  if (fixed === 0n) return '';
  const digits = String(fixed).padStart(places + 1, '0');
  return `${digits.slice(0, -places)}.${digits.slice(-places)}`;
}
