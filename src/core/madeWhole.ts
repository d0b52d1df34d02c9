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

/** Records by id may come as lists. */
function membersOf(value: unknown): [id: string, member: unknown][] {
  if (!Array.isArray(value)) return Object.entries(isRecord(value) ? value : {});
  return value.map((item, place) => [String((isRecord(item) ? item.id : null) ?? place), item]);
}

/**
 * Gives a value from outside the texts, lists and records of its sample where its own are missing,
 * null or of another kind. No list keeps a null, also where the sample says nothing of it.
 */
export function madeWhole(sample: unknown, value: unknown): unknown {
  if (Array.isArray(sample ?? value)) {
    const [item] = (sample ?? []) as unknown[];
    return listOf(value)
      .filter(isThere)
      .map((own) => madeWhole(item, own));
  }
  if (sample === '') return typeof value === 'object' ? '' : String(value ?? '');
  if (!isRecord(sample ?? value)) return value ?? sample ?? null;

  const parts = (sample ?? {}) as Members;
  if ('*' in parts) {
    const members = membersOf(value).filter(([, member]) => isThere(member));
    return Object.fromEntries(members.map(([id, member]) => [id, madeWhole(parts['*'], member)]));
  }
  const own = isRecord(value) ? value : {};
  const whole = Object.fromEntries(
    Object.entries(own).map(([name, member]) => {
      const part = parts[name] ?? (isThere(member) ? parts[`${name}?`] : undefined);
      return [name, madeWhole(part, member)];
    }),
  );
  for (const [name, part] of Object.entries(parts)) {
    if (!name.endsWith('?') && !(name in whole)) whole[name] = madeWhole(part, undefined);
  }
  return whole;
}
