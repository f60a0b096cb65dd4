/**
 * Readers of JSON from outside: replies, stored records, messages of pages. Each takes any value and never throws.
 *
 *     const readNotice = recordOf({ id: maybeNumber, title: asText, tags: listOf(maybeText) }, ['id']);
 *     const { items } = fieldsOf({ items: listOf(readNotice) })(await request('/api/app/notices'));
 */
export type Reader<T> = (value: unknown) => T;

/** Null for a text that is no JSON. */
export function parseJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const asRecord: Reader<Record<string, unknown>> = value => (isRecord(value) ? value : {});

/** A text, or a number written as one. */
export function maybeText(value: unknown): string | undefined {
  if (typeof value === 'string') return value;
  return Number.isFinite(value) ? String(value) : undefined;
}

export const asText: Reader<string> = value => maybeText(value) ?? '';

/** A finite number, or a text that is one. */
export function maybeNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return Number.isFinite(number) ? (number as number) : undefined;
}

export const asNumber: Reader<number> = value => maybeNumber(value) ?? 0;

/** Either of them, as it came. */
export const maybeTextOrNumber: Reader<string | number | undefined> = value =>
  typeof value === 'number' ? maybeNumber(value) : maybeText(value);

/** The service's database writes its flags as 1 and 0. */
export function maybeFlag(value: unknown): boolean | undefined {
  if (value === true || value === 1 || value === '1') return true;
  return value === false || value === 0 || value === '0' ? false : undefined;
}

export const asFlag: Reader<boolean> = value => maybeFlag(value) ?? false;

export function oneOf<const T>(choices: readonly T[]): Reader<T | undefined>;
export function oneOf<const T>(choices: readonly T[], fallback: NoInfer<T>): Reader<T>;
export function oneOf<T>(choices: readonly T[], fallback?: T): Reader<T | undefined> {
  return value => choices.find(choice => choice === value) ?? fallback;
}

/** Undefined for a field that is absent or null, where `read` would give an empty value. */
export const maybe =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  value =>
    value == null ? undefined : read(value);

function attempt<T>(read: Reader<T>, value: unknown): NonNullable<T> | undefined {
  try {
    return read(value) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Item by item: one for which `read` gives nothing, or throws, is left out and costs no other its place. */
export const listOf =
  <T>(read: Reader<T>): Reader<NonNullable<T>[]> =>
  value =>
    Array.isArray(value) ? value.map(item => attempt(read, item)).filter(item => item !== undefined) : [];

export const asTexts = listOf(maybeText);

/** Values under any keys, each read as an item of a list is. */
export const tableOf =
  <T>(read: Reader<T>): Reader<Record<string, NonNullable<T>>> =>
  value =>
    Object.fromEntries(
      Object.entries(asRecord(value)).flatMap(([key, item]) => {
        const entry = attempt(read, item);
        return entry === undefined ? [] : [[key, entry]];
      }),
    );

type Shape = Record<string, Reader<unknown>>;

type Certain<S extends Shape, Needed> = {
  [Name in keyof S]: Name extends Needed ? Name : undefined extends ReturnType<S[Name]> ? never : Name;
}[keyof S];

type Fields<S extends Shape, Needed = never> = {
  [Name in Certain<S, Needed>]: Exclude<ReturnType<S[Name]>, undefined>;
} & { [Name in Exclude<keyof S, Certain<S, Needed>>]?: ReturnType<S[Name]> };

/**
 * Always a record, each field through its reader. Fields that the shape doesn't name stay in it, so that writing it
 * back loses nothing that a later version has stored.
 */
export function fieldsOf<S extends Shape>(shape: S): Reader<Fields<S>> {
  const fields = Object.entries(shape).map(([name, read]) => ({ name, read }));
  return value => {
    const record = { ...asRecord(value) };
    for (const { name, read } of fields) {
      const field = read(record[name]);
      if (field === undefined) delete record[name];
      else record[name] = field;
    }
    return record as Fields<S>;
  };
}

/** As `fieldsOf`, but undefined for what is no record, and for one in which a needed field is absent or empty. */
export function recordOf<S extends Shape, Needed extends keyof S = never>(
  shape: S,
  needed: readonly Needed[] = [],
): Reader<Fields<S, NoInfer<Needed>> | undefined> {
  const read = fieldsOf(shape);
  return value => {
    if (!isRecord(value)) return undefined;
    const record = read(value) as Record<keyof S, unknown>;
    const complete = needed.every(name => record[name] !== undefined && record[name] !== '');
    return complete ? (record as Fields<S, Needed>) : undefined;
  };
}
