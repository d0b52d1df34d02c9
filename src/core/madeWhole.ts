/** What a value must have: texts, lists and records that its type doesn't call optional. */
type IsNeeded<Value> = [Value] extends [string]
  ? string extends Value
    ? true
    : false
  : [Value] extends [object]
    ? true
    : false;

type Member<Value, Name extends keyof Value> = Sample<NonNullable<Value[Name]>>;

/**
 * A sample of a value: its texts, lists and records, and in a list what each item holds of them.
 * "*" stands for every member of a record by id, "name?" for a member that may be missing.
 */
export type Sample<Value> = [Value] extends [string]
  ? string extends Value
    ? ''
    : unknown
  : Value extends (infer Item)[]
    ? readonly [Sample<Item>] | (Item extends object ? never : readonly [])
    : Value extends object
      ? string extends keyof Value
        ? { '*'?: Sample<Value[keyof Value]> }
        : {
            [Name in keyof Value & string as IsNeeded<Value[Name]> extends true
              ? Name
              : never]: Member<Value, Name>;
          } & {
            [Name in keyof Value & string as IsNeeded<Value[Name]> extends true
              ? never
              : Name | `${Name}?`]?: Member<Value, Name>;
          }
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
 * Gives a value from outside the texts, lists and records of its sample where its own are missing,
 * null or of another kind.
 */
export function madeWhole(sample: unknown, value: unknown): unknown {
  if (Array.isArray(sample)) {
    const items = listOf(value).filter(isThere);
    return sample.length ? items.map((item) => madeWhole(sample[0], item)) : items;
  }
  if (sample === '') return typeof value === 'object' ? '' : String(value ?? '');
  if (!isRecord(sample)) return value ?? sample;

  const whole: Members = isRecord(value) ? { ...value } : {};
  if ('*' in sample) {
    const members = Object.entries(whole).filter(([, member]) => isThere(member));
    return Object.fromEntries(members.map(([id, member]) => [id, madeWhole(sample['*'], member)]));
  }
  for (const [name, part] of Object.entries(sample)) {
    const member = name.replace('?', '');
    if (member === name || isThere(whole[member])) whole[member] = madeWhole(part, whole[member]);
  }
  return whole;
}
