import {
  asFlag,
  asNumber,
  asRecord,
  asText,
  fieldsOf,
  maybeFlag,
  maybeNumber,
  maybeText,
  oneOf,
  parseJson,
  recordOf,
  tableOf,
} from '#/core/state/json';
import { isHash } from './blobs';
import { fileStorage } from './casStorage';

/** The name of the imaging library's section, and of its pack. */
export const IMAGING = 'kb-imaging';

export type CasMeta = {
  /** Whether a manifest is held; null before the first check. */
  available: boolean | null;
  /** The doctor wants the whole library, not only what they have opened. */
  pack: boolean;
  /** "lookup": the library's index is too large to read, and the site is asked item by item. */
  mode?: 'section' | 'lookup';
  total?: number;
  packSize?: number;
  checkedAt?: number;
  error?: string;
};

export type CasCatalogEntry = {
  /** The hash of the kept copy. */
  h: string;
  /** Title, kind and summary, for searching. */
  t: string;
  k?: string;
  s: string;
  /** Its size in bytes, and when it was stored or last confirmed. */
  n: number;
  c: number;
  /** The hash of a newer copy that hasn't arrived. */
  next?: string;
};

/** The kept items by id; as in any object, whole-number keys are in ascending order. */
export type Catalogue = Record<string, CasCatalogEntry>;

/** Told while long work goes on. */
export type Progress = (done: number, total: number, text: string) => void;

function storedRecord<T>(key: string, read: (json: unknown) => T) {
  return {
    load: async () => read(parseJson((await fileStorage.getText(key)) ?? '')),
    save: (record: T) => fileStorage.setText(key, JSON.stringify(record)),
  };
}

export const storedMeta = storedRecord<CasMeta>(
  'qv-cas:app',
  fieldsOf({
    available: value => maybeFlag(value) ?? null,
    pack: asFlag,
    mode: oneOf(['section', 'lookup']),
    total: maybeNumber,
    packSize: maybeNumber,
    checkedAt: maybeNumber,
    error: maybeText,
  }),
);

const maybeHash = (value: unknown) => (isHash(value) ? value : undefined);

export const storedCatalogue = storedRecord<Catalogue>(
  'qv-cas:catalog',
  tableOf(
    recordOf({ h: maybeHash, t: asText, k: maybeText, s: asText, n: asNumber, c: asNumber, next: maybeHash }, ['h']),
  ),
);

export const isStale = ({ h, next }: CasCatalogEntry) => next !== undefined && next !== h;

export function catalogueEntry(item: unknown, hash: string, size: number): CasCatalogEntry {
  const { title, kind, sourceType, summary } = asRecord(item);
  return {
    h: hash,
    t: asText(title).slice(0, 120),
    k: asText(kind) || asText(sourceType) || undefined,
    s: asText(summary).slice(0, 160),
    n: size,
    c: Date.now(),
  };
}
