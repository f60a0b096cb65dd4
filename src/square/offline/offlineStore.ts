import { SITE } from '#/core/site/addresses';
import { asText } from '#/core/state/json';
import { NOT_SAVED_TEXT } from '#/core/state/liveDocument';
import { MINUTE } from '#/core/time/durations';
import { yieldToUi } from '#/core/time/sleep';
import { createListeners } from '#/platform/listeners';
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
  /** The number of offline copies of knowledge articles. `stale` is how many are outdated, `bytes` the size of all. */
  stored: number;
  stale: number;
  bytes: number;
  /** How many downloaded files failed their check since the app started. The counts below also begin then. */
  bad: number;
  fromServer: number;
  fromLocal: number;
  rollbackBlocked: number;
};

/** If there is no warning, the offline copies are up to date. */
export type CasSynced = CasStatus & { warning?: string };

export type OfflineHit = { id: string; title: string; kind?: string; summary: string; stale: boolean };

/** The outcome of an update. Null if no update was made, because the last one was only a few minutes ago. */
type Outcome = { warning?: string } | null;

async function verifiedBlob(hash: string) {
  const bytes = await fileStorage.getBlob(hash);
  return bytes && (await sha256(bytes)) === hash ? bytes : null;
}

export function createOfflineStore(site: string) {
  let createdClient: CasClient | undefined;
  const client = () => {
    createdClient ??= createCasClient({ origins: [site], storage: fileStorage, timeoutMs: TIMEOUT_MS });
    return createdClient;
  };
  const changes = createListeners<void>();
  let queue: Promise<unknown> = Promise.resolve();
  let syncing: Promise<Outcome> | undefined;

  /** Runs one write after the other, because each replaces a whole stored record. Reading never waits. */
  function writeInTurn<T>(write: () => Promise<T>): Promise<T> {
    const done = queue.then(write);
    queue = done.catch(() => {}).then(() => changes.notify());
    return done;
  }

  /** Saves the list of offline copies first, and then deletes the files that this list no longer names. */
  async function saveAndDeleteUnused(catalogue: Catalogue) {
    const before = await storedCatalogue.load();
    await storedCatalogue.save(catalogue);
    // If an article's offline copy has changed, forgets its cached web page, which may still have the old text.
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
    const isIndexUsable = Boolean(index?.h) && index?.s !== undefined && index.s <= SECTION_MAX;
    return {
      available: true,
      pack: before.pack && isIndexUsable,
      mode: isIndexUsable ? 'section' : 'lookup',
      total: index?.n,
      packSize: packs[IMAGING]?.s,
    };
  }

  async function updateCopies({ mode, pack, packSize }: CasMeta, progress?: Progress): Promise<boolean> {
    const update = { client: client(), catalogue: await storedCatalogue.load(), progress };
    try {
      return mode === 'section'
        ? await updateBySection(update, { isOn: pack, isAllowed: packSize !== undefined && packSize <= PACK_MAX })
        : await updateByLookup(update, site);
    } finally {
      // Saves the list of offline articles even after a failure, so that the app knows which articles are outdated.
      await saveAndDeleteUnused(update.catalogue);
    }
  }

  async function doSync(force: boolean, progress?: Progress): Promise<Outcome> {
    const oldMeta = await storedMeta.load();
    const age = Date.now() - (oldMeta.checkedAt ?? 0);
    const isRecent = age >= 0 && age < RECHECK_AFTER;
    if (!force && oldMeta.available && isRecent) return null;

    const { stats, current, sync } = client();
    const oldStats = { ...stats };
    const hasGrown = (counter: 'rejected' | 'rollbackBlocked' | 'absent') => stats[counter] > oldStats[counter];
    const oldFailedWrites = countFailedWrites();
    const unfinished = () => ({ warning: countFailedWrites() > oldFailedWrites ? NOT_SAVED_TEXT : WARNINGS.unreached });

    const oldManifest = await current();
    const manifest = await sync().catch(() => oldManifest);
    if (!manifest) {
      const error = hasGrown('rejected') ? '清单签名无效，已拒绝' : undefined;
      await storedMeta.save({ ...oldMeta, available: false, error, checkedAt: Date.now() });
      return error || hasGrown('absent') ? {} : unfinished();
    }
    const meta = metaFor(manifest, oldMeta);
    const isComplete = await updateCopies(meta, progress).catch(() => false);
    await storedMeta.save({ ...meta, checkedAt: Date.now() });
    if (hasGrown('rejected')) return { warning: WARNINGS.rejected };
    if (hasGrown('rollbackBlocked')) return { warning: WARNINGS.rollback };
    // Reports an unfinished update if `sync` has returned the old manifest, because then no server has answered.
    return isComplete && manifest !== oldManifest ? {} : unfinished();
  }

  function startSync(force: boolean, progress?: Progress): Promise<Outcome> {
    const run = writeInTurn(() => doSync(force, progress)).finally(() => {
      if (syncing === run) syncing = undefined;
    });
    syncing = run;
    return run;
  }

  /** Updates the offline articles, at most every ten minutes unless `force` is true. Waits for a running update. */
  async function casSync(force = false, progress?: Progress): Promise<CasSynced> {
    const outcome = await (syncing ?? startSync(force, progress));
    if (force && !outcome) return casSync(force, progress);
    return { ...(await casStatus()), ...outcome };
  }

  /** Stores an offline copy of an article that the doctor has opened, if the site offers one. Never rejects. */
  async function rememberKbItem(id: number): Promise<void> {
    await (syncing ?? startSync(false)).catch(() => {});
    await writeInTurn(async () => {
      const { available, mode } = await storedMeta.load();
      if (!available) return;
      const hash = mode === 'section' ? (await client().resolve(nameOf(id)))?.hash : await resolveHash(site, id);
      const catalogue = await storedCatalogue.load();
      const oldCopy = catalogue[id];
      if (!isHash(hash) || hash === oldCopy?.h) return;
      await storeBlob({ client: client(), catalogue }, id, hash);
      await (oldCopy ? saveAndDeleteUnused(catalogue) : storedCatalogue.save(catalogue));
    }).catch(() => {});
  }

  /** Deletes the copy of an article that the service has deleted, without waiting for the next update. */
  const forgetKbItem = (id: number) =>
    writeInTurn(async () => {
      const { [id]: copy, ...others } = await storedCatalogue.load();
      if (copy) await saveAndDeleteUnused(others);
    });

  /** Returns the offline copy of an article. If the copy is damaged, deletes it and returns null. */
  async function cachedKbItem(id: number): Promise<{ item: unknown; stale: boolean } | null> {
    const entry = (await storedCatalogue.load())[id];
    if (!entry) return null;
    const bytes = await verifiedBlob(entry.h);
    if (bytes) return { item: jsonOf(bytes), stale: isStale(entry) };
    writeInTurn(() => deleteCopies([entry.h])).catch(() => {});
    return null;
  }

  async function deleteCopies(hashes: readonly string[]) {
    const catalogue = await storedCatalogue.load();
    await storedCatalogue.save(
      Object.fromEntries(Object.entries(catalogue).filter(([, { h }]) => !hashes.includes(h))),
    );
    for (const hash of hashes) await fileStorage.deleteBlob(hash);
  }

  /** Checks the hash of every stored file, and deletes the damaged ones. */
  const casVerify = (progress?: Progress) =>
    writeInTurn(async () => {
      const hashes = await fileStorage.listBlobs();
      const damaged: string[] = [];
      for (const [index, hash] of hashes.entries()) {
        if (!(await verifiedBlob(hash))) damaged.push(hash);
        if (index % 20 === 0) {
          progress?.(index, hashes.length, '校验');
          await yieldToUi();
        }
      }
      await deleteCopies(damaged);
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

  /** Turns the download of the whole library on or off. The copies on the phone stay in both cases. */
  async function setOfflinePack(on: boolean, progress?: Progress): Promise<CasSynced> {
    await writeInTurn(() => savePack(on));
    // Starts a new update, because a running update doesn't know yet that the doctor wants the whole library.
    const outcome = on ? await startSync(true, progress) : null;
    return { ...(await casStatus()), ...outcome };
  }

  /** Deletes all offline copies, but not the site's list of downloads (manifest) and the trusted keys. */
  const casClear = () =>
    writeInTurn(async () => {
      // Deletes before it writes, because nothing can be written on a full phone.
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

/** Copies of the imaging agent's articles for reading without a network. Each copy is checked before it is shown. */
export const offlineStore = createOfflineStore(SITE);
