import { SITE } from '#/core/site/addresses';
import { asText } from '#/core/state/json';
import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { MINUTE } from '#/core/time/durations';
import { yieldToUi } from '#/core/time/sleep';
import { listeners } from '#/platform/listeners';
import { forgetWebArticle } from '#/square/article/webArticles';
import { isHash, jsonOf, sha256 } from './blobs';
import { type CasClient, createCasClient } from './casClient';
import { countFailedWrites, fileStorage } from './casStorage';
import type { CasManifest } from './manifest';
import { type CasMeta, type Catalogue, IMAGING, isStale, type Progress, storedCatalogue, storedMeta } from './records';
import { nameOf, resolveHash, storeBlob, updateByLookup, updateBySection } from './updateCopies';

export const PACK_MAX = 40_000_000;
const SECTION_MAX = 3_000_000;
const RECHECK_AFTER = 10 * MINUTE;
const TIMEOUT_MS = 20_000;

const WARNINGS = {
  rejected: '有一份清单或内容没通过校验，已丢弃。',
  rollback: '有一份更旧的清单被拒绝，仍用本机这一份。',
  unreached: '没有连上网站，这次没能完成更新；仍用本机保存的内容。',
};

export type CasStatus = CasMeta & {
  packAllowed: boolean;
  version: string;
  issuedAt?: number;
  kid?: string;
  mirrors: number;
  sections: readonly { name: string; n?: number; s?: number }[];
  total: number;
  /** Of the kept items. */
  stored: number;
  stale: number;
  bytes: number;
  /** Since the app was started. */
  bad: number;
  fromServer: number;
  fromLocal: number;
  rollbackBlocked: number;
};

/** Without a warning, what the phone holds is what the site has. */
export type CasSynced = CasStatus & { warning?: string };

export type OfflineHit = { id: string; title: string; kind?: string; summary: string; stale: boolean };

/** Null for a check that wasn't due. */
type Outcome = { warning?: string } | null;

async function verifiedBlob(hash: string) {
  const bytes = await fileStorage.getBlob(hash);
  return bytes && (await sha256(bytes)) === hash ? bytes : null;
}

export function createOfflineStore(site: string) {
  let made: CasClient | undefined;
  const client = () => {
    made ??= createCasClient({ origins: [site], storage: fileStorage, timeoutMs: TIMEOUT_MS });
    return made;
  };
  const changes = listeners<void>();
  let queue: Promise<unknown> = Promise.resolve();
  let syncing: Promise<Outcome> | undefined;

  /** The catalogue and the meta record are written whole, so their writers take turns. Readers never wait. */
  function inTurn<T>(write: () => Promise<T>): Promise<T> {
    const done = queue.then(write);
    queue = done.catch(() => {}).then(() => changes.tell());
    return done;
  }

  /** Blobs go only after the catalogue that no longer names them is safe. */
  async function saveAndTidy(catalogue: Catalogue) {
    const before = await storedCatalogue.load();
    await storedCatalogue.save(catalogue);
    // A page that was read earlier may still say what a new copy corrects.
    for (const [id, { h }] of Object.entries(catalogue)) if (h !== before[id]?.h) forgetWebArticle(Number(id));
    await client().keepOnly(Object.values(catalogue).map(({ h }) => h));
  }

  async function casStatus(): Promise<CasStatus> {
    const manifest = await client().current();
    const [meta, catalogue] = await Promise.all([storedMeta.load(), storedCatalogue.load()]);
    const entries = Object.values(catalogue);
    const { rejected, server, cache, rollbackBlocked } = client().stats;
    return {
      ...meta,
      packAllowed: meta.mode === 'section' && Boolean(meta.packSize && meta.packSize <= PACK_MAX),
      version: asText(manifest?.version),
      issuedAt: manifest?.issuedAt,
      kid: manifest?.sig.kid,
      mirrors: manifest?.mirrors?.length ?? 0,
      sections: Object.entries(manifest?.sections ?? {}).map(([name, { n, s }]) => ({ name, n, s })),
      total: meta.total ?? manifest?.sections[IMAGING]?.n ?? 0,
      stored: entries.length,
      stale: entries.filter(isStale).length,
      bytes: entries.reduce((sum, { n }) => sum + n, 0),
      bad: rejected,
      fromServer: server,
      fromLocal: cache,
      rollbackBlocked,
    };
  }

  function metaFor({ sections, packs }: CasManifest, before: CasMeta): CasMeta {
    const index = sections[IMAGING];
    const readable = Boolean(index?.h) && index?.s !== undefined && index.s <= SECTION_MAX;
    return {
      available: true,
      pack: before.pack && readable,
      mode: readable ? 'section' : 'lookup',
      total: index?.n,
      packSize: packs[IMAGING]?.s,
    };
  }

  async function updateCopies({ mode, pack, packSize }: CasMeta, progress?: Progress): Promise<boolean> {
    const update = { client: client(), catalogue: await storedCatalogue.load(), progress };
    try {
      return mode === 'section'
        ? await updateBySection(update, { on: pack, fits: packSize !== undefined && packSize <= PACK_MAX })
        : await updateByLookup(update, site);
    } finally {
      // What was learnt before a failure holds: a copy known to be outdated must say so.
      await saveAndTidy(update.catalogue);
    }
  }

  async function doSync(force: boolean, progress?: Progress): Promise<Outcome> {
    const before = await storedMeta.load();
    const age = Date.now() - (before.checkedAt ?? 0);
    if (!force && before.available && age >= 0 && age < RECHECK_AFTER) return null;

    const { stats, current, sync } = client();
    const counted = { ...stats };
    const grew = (counter: 'rejected' | 'rollbackBlocked' | 'absent') => stats[counter] > counted[counter];
    const failedWrites = countFailedWrites();
    const unfinished = () => ({ warning: countFailedWrites() > failedWrites ? NOT_SAVED_TEXT : WARNINGS.unreached });

    const held = await current();
    const manifest = await sync().catch(() => held);
    if (!manifest) {
      const error = grew('rejected') ? '清单签名无效，已拒绝' : undefined;
      await storedMeta.save({ ...before, available: false, error, checkedAt: Date.now() });
      return error || grew('absent') ? {} : unfinished();
    }
    const meta = metaFor(manifest, before);
    const complete = await updateCopies(meta, progress).catch(() => false);
    await storedMeta.save({ ...meta, checkedAt: Date.now() });
    if (grew('rejected')) return { warning: WARNINGS.rejected };
    if (grew('rollbackBlocked')) return { warning: WARNINGS.rollback };
    return complete && manifest !== held ? {} : unfinished();
  }

  function startSync(force: boolean, progress?: Progress): Promise<Outcome> {
    const run = inTurn(() => doSync(force, progress)).finally(() => {
      if (syncing === run) syncing = undefined;
    });
    syncing = run;
    return run;
  }

  /** Checks the site and updates the kept copies; unforced, at most every ten minutes. Joins a check under way. */
  async function casSync(force = false, progress?: Progress): Promise<CasSynced> {
    const outcome = await (syncing ?? startSync(force, progress));
    if (force && !outcome) return casSync(force, progress);
    return { ...(await casStatus()), ...outcome };
  }

  /** Keeps a copy of an item that the doctor has opened, if the site's store lists it. Never rejects. */
  async function rememberKbItem(id: number): Promise<void> {
    await (syncing ?? startSync(false)).catch(() => {});
    await inTurn(async () => {
      const { available, mode } = await storedMeta.load();
      if (!available) return;
      const hash = mode === 'section' ? (await client().resolve(nameOf(id)))?.hash : await resolveHash(site, id);
      const catalogue = await storedCatalogue.load();
      const replaced = catalogue[id];
      if (!isHash(hash) || hash === replaced?.h) return;
      await storeBlob({ client: client(), catalogue }, id, hash);
      await (replaced ? saveAndTidy(catalogue) : storedCatalogue.save(catalogue));
    }).catch(() => {});
  }

  /** Drops the copy of an item that the service has withdrawn, without waiting for a manifest to say so. */
  const forgetKbItem = (id: number) =>
    inTurn(async () => {
      const { [id]: copy, ...others } = await storedCatalogue.load();
      if (copy) await saveAndTidy(others);
    });

  /** The kept copy, hashed once more; one that fails is dropped. */
  async function cachedKbItem(id: number): Promise<{ item: unknown; stale: boolean } | null> {
    const entry = (await storedCatalogue.load())[id];
    if (!entry) return null;
    const bytes = await verifiedBlob(entry.h);
    if (bytes) return { item: jsonOf(bytes), stale: isStale(entry) };
    inTurn(() => dropDamaged([entry.h])).catch(() => {});
    return null;
  }

  async function dropDamaged(hashes: readonly string[]) {
    const catalogue = await storedCatalogue.load();
    await storedCatalogue.save(
      Object.fromEntries(Object.entries(catalogue).filter(([, { h }]) => !hashes.includes(h))),
    );
    for (const hash of hashes) await fileStorage.deleteBlob(hash);
  }

  /** Hashes every blob again, sections and packs included. */
  const casVerify = (progress?: Progress) =>
    inTurn(async () => {
      const hashes = await fileStorage.listBlobs();
      const damaged: string[] = [];
      for (const [n, hash] of hashes.entries()) {
        if (!(await verifiedBlob(hash))) damaged.push(hash);
        if (n % 20 === 0) {
          progress?.(n, hashes.length, '校验');
          await yieldToUi();
        }
      }
      await dropDamaged(damaged);
      return { ok: hashes.length - damaged.length, bad: damaged.length };
    });

  async function offlineSearch(query: string, limit = 60): Promise<OfflineHit[]> {
    const words = query.toLowerCase().split(/\s+/);
    return Object.entries(await storedCatalogue.load())
      .filter(([, { t, s, k = '' }]) => words.every(word => `${t} ${s} ${k}`.toLowerCase().includes(word)))
      .slice(0, limit)
      .map(([id, entry]) => ({ id, title: entry.t, kind: entry.k, summary: entry.s, stale: isStale(entry) }));
  }

  const savePack = async (pack: boolean) => storedMeta.save({ ...(await storedMeta.load()), pack });

  /** Turning it off deletes nothing. */
  async function setOfflinePack(on: boolean, progress?: Progress): Promise<CasSynced> {
    await inTurn(() => savePack(on));
    // A check of its own: one that began before the switch knows nothing of it.
    const outcome = on ? await startSync(true, progress) : null;
    return { ...(await casStatus()), ...outcome };
  }

  /** The manifest and the pinned keys stay. */
  const casClear = () =>
    inTurn(async () => {
      // Deleting comes first: on a full phone nothing can be written before it.
      for (const hash of await fileStorage.listBlobs()) await fileStorage.deleteBlob(hash);
      await storedCatalogue.save({});
      await savePack(false);
    });

  return {
    casStatus,
    casSync,
    rememberKbItem,
    forgetKbItem,
    cachedKbItem,
    casVerify,
    offlineSearch,
    setOfflinePack,
    casClear,
    onCasChange: changes.add,
  };
}

/** Copies of the imaging library's items, each checked against the site's signed store, for reading without a network. */
export const offlineStore = createOfflineStore(SITE);
