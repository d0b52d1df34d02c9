/** A sample of a value: its lists and records, and in a list what each item holds of them. */
export type Sample<Value> = Value extends (infer Item)[]
  ? readonly [] | readonly [Sample<Item>]
  : Value extends object
    ? { [Name in keyof Value & string as Name | `${Name}?`]?: Sample<NonNullable<Value[Name]>> }
    : unknown;

type Members = Record<string, unknown>;

const isRecord = (value: unknown): value is Members =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const isThere = (value: unknown) => value !== null && value !== undefined;

/** Lists may come as records by id. */
function listOf(value: unknown): unknown[] {
  if (Array.isArray(value)) return value;
  return isRecord(value) ? Object.values(value) : [];
}

/**
 * Gives a value from outside the lists and records of its sample where its own are missing, null or
 * of another kind. A name that ends in "?" stands for a member that may be missing.
 */
export function madeWhole(sample: unknown, value: unknown): unknown {
  if (Array.isArray(sample)) {
    const items = listOf(value).filter(isThere);
    return sample.length ? items.map((item) => madeWhole(sample[0], item)) : items;
  }
  if (!isRecord(sample)) return value ?? sample;

  const whole: Members = isRecord(value) ? { ...value } : {};
  for (const [name, part] of Object.entries(sample)) {
    const member = name.replace('?', '');
    if (member === name || isThere(whole[member])) whole[member] = madeWhole(part, whole[member]);
  }
  return whole;
}
