/**
 * Functions that read JSON from outside: replies, stored records and messages of pages. They take any value and never
 * throw.
 *
 *     const readNotice = recordOf({ id: maybeNumber, title: asText, tags: listOf(maybeText) }, ['id']);
 *     const { items } = fieldsOf({ items: listOf(readNotice) })(await request('/api/app/notices'));
 */
export type Reader<T> = (value: unknown) => T;

/** Returns null if the text is not JSON. */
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

export function maybeText(value: unknown): string | undefined {
  if (typeof value === 'string') return value;
  return Number.isFinite(value) ? String(value) : undefined;
}

export const asText: Reader<string> = value => maybeText(value) ?? '';

/** Returns a finite number, also from a text such as "7". */
export function maybeNumber(value: unknown): number | undefined {
  const number = typeof value === 'string' && value.trim() ? Number(value) : value;
  return Number.isFinite(number) ? (number as number) : undefined;
}

export const asNumber: Reader<number> = value => maybeNumber(value) ?? 0;

/** Returns a number or a text without converting it. */
export const maybeTextOrNumber: Reader<string | number | undefined> = value =>
  typeof value === 'number' ? maybeNumber(value) : maybeText(value);

/** Reads true and false, and also 1 and 0, because the service's database stores flags as numbers. */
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

/** Makes a reader that returns undefined for a missing field or null. `read` alone would return an empty value. */
export const maybe =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  value =>
    value == null ? undefined : read(value);

function readOrSkip<T>(read: Reader<T>, value: unknown): NonNullable<T> | undefined {
  try {
    return read(value) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Reads a list. An item that cannot be read is left out, and the other items stay. */
export const listOf =
  <T>(read: Reader<T>): Reader<NonNullable<T>[]> =>
  value =>
    Array.isArray(value) ? value.map(item => readOrSkip(read, item)).filter(item => item !== undefined) : [];

export const asTexts = listOf(maybeText);

/** Reads a record with any keys. A value that cannot be read is left out. */
export const tableOf =
  <T>(read: Reader<T>): Reader<Record<string, NonNullable<T>>> =>
  value =>
    Object.fromEntries(
      Object.entries(asRecord(value)).flatMap(([key, item]) => {
        const entry = readOrSkip(read, item);
        return entry === undefined ? [] : [[key, entry]];
      }),
    );

type Shape = Record<string, Reader<unknown>>;

type AlwaysPresent<S extends Shape, Needed> = {
  [Name in keyof S]: Name extends Needed ? Name : undefined extends ReturnType<S[Name]> ? never : Name;
}[keyof S];

type Fields<S extends Shape, Needed = never> = {
  [Name in AlwaysPresent<S, Needed>]: Exclude<ReturnType<S[Name]>, undefined>;
} & { [Name in Exclude<keyof S, AlwaysPresent<S, Needed>>]?: ReturnType<S[Name]> };

/**
 * Reads each field of a record with its own reader, and always returns a record. Unknown fields stay: a newer version
 * of the app may have stored them, and writing the record back must not lose them.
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

/**
 * Reads each field of a record with its own reader. Returns undefined if the value is no record, or if a needed field
 * is missing or empty. Unknown fields stay.
 */
export function recordOf<S extends Shape, Needed extends keyof S = never>(
  shape: S,
  needed: readonly Needed[] = [],
): Reader<Fields<S, NoInfer<Needed>> | undefined> {
  const read = fieldsOf(shape);
  return value => {
    if (!isRecord(value)) return undefined;
    const record = read(value) as Record<keyof S, unknown>;
    const isComplete = needed.every(name => record[name] !== undefined && record[name] !== '');
    return isComplete ? (record as Fields<S, Needed>) : undefined;
  };
}
