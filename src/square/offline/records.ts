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

/** The name of two downloads: the list of the imaging agent's articles, and one large file with all these articles. */
export const IMAGING = 'kb-imaging';

export type CasMeta = {
  /** True if the site offers articles for download, in a list with a valid signature. Null before the first check. */
  available: boolean | null;
  /** True if the doctor wants all articles offline, and not only those that they have opened. */
  pack: boolean;
  /** "lookup" means that the list of all articles is too large to download, so the site is asked about each article. */
  mode?: 'section' | 'lookup';
  total?: number;
  packSize?: number;
  checkedAt?: number;
  error?: string;
};

export type CasCatalogEntry = {
  /** The hash of the article's copy on the phone. */
  h: string;
  /** The title. A search looks in the title, the kind `k` and the summary `s`. */
  t: string;
  k?: string;
  s: string;
  /** The size in bytes. `c` is the time when the copy was stored or last found to be current. */
  n: number;
  c: number;
  /** The hash of a newer version that isn't downloaded yet. */
  next?: string;
};

/** The list of knowledge articles that are stored for offline use. The keys are their ids, in ascending order. */
export type Catalogue = Record<string, CasCatalogEntry>;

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

export function catalogueEntry(item: unknown, hash: string, sizeBytes: number): CasCatalogEntry {
  const { title, kind, sourceType, summary } = asRecord(item);
  const checkedAt = Date.now();
  return {
    h: hash,
    t: asText(title).slice(0, 120),
    k: asText(kind) || asText(sourceType) || undefined,
    s: asText(summary).slice(0, 160),
    n: sizeBytes,
    c: checkedAt,
  };
}
