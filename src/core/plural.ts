type Forms = readonly [one: string, few: string, many: string];

/** The Russian form that goes with a whole number: "1 год", "3 года", "5 лет". */
export function plural(count: number, [one, few, many]: Forms) {
  const units = count % 10;
  const isTeen = Math.floor((count % 100) / 10) === 1;
  if (isTeen || units === 0 || units > 4) return many;
  return units === 1 ? one : few;
}
