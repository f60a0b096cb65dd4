import { asRecord, asText, asTexts, parseJson } from '#/core/state/json';
import { http } from '#/platform/http';
import { type Bytes, isHash, jsonOf, sha256 } from './blobs';
import type { CasStorage } from './casStorage';
import { type CasManifest, readManifest, verifyManifest } from './manifest';

type CasOptions = {
  /** Addresses of the servers. The first one is the site itself, the others are its mirrors. */
  origins: readonly string[];
  storage: CasStorage;
  /** How long to wait for the headers of each reply. */
  timeoutMs?: number;
  /** The public keys that may sign downloads. If there are none, the first of `origins` may introduce a new key. */
  trustedKeys?: readonly string[];
};

export type CasStats = {
  /** The number of files (blobs) that were read from the phone. `server` is the number of downloaded ones. */
  cache: number;
  server: number;
  /** How many downloads failed their check. */
  rejected: number;
  rollbackBlocked: number;
  /** How often a server has answered that it has no list of downloads (manifest). */
  absent: number;
  lastFrom: string;
};

/** A file that can be downloaded by its `hash`, such as a knowledge article. */
export type CasEntry = { name: string; hash: string; size: unknown; ih: unknown; mime: string };

export type CasClient = ReturnType<typeof createCasClient>;

const ROOT_KEY = 'qv-cas:root';
const TRUST_KEY = 'qv-cas:trust';
const MAX_PINNED = 4;

const SECTION_BY_PREFIX = [
  ['tool:zh:', 'tools-zh'],
  ['tool:en:', 'tools-en'],
  ['kb:imaging:', 'kb-imaging'],
  ['asset:', 'assets'],
  ['file:', 'files'],
] as const;

const toServers = (origins: readonly string[]) => origins.map(origin => origin.replace(/\/+$/, '')).filter(Boolean);

function entryOf(name: string, row: unknown): CasEntry {
  const [hash, size, ih, mime] = Array.isArray(row) ? row : [];
  return { name, hash: asText(hash), size, ih, mime: asText(mime) };
}

const isRollback = (offered: CasManifest, stored: CasManifest) =>
  offered.version !== stored.version && (offered.issuedAt ?? Number.NaN) < (stored.issuedAt ?? Number.NaN);

/** Downloads and checks signed content from the site or its mirrors. Two `sync` calls must not run at the same time. */
export function createCasClient({ origins, storage, timeoutMs, trustedKeys = [] }: CasOptions) {
  const configured = toServers(origins);
  if (configured.length === 0) throw new Error('origins 至少要有一个服务器地址');
  const trusted = trustedKeys.filter(Boolean);
  const timeout = { ms: timeoutMs || 10_000, until: 'head' } as const;

  const stats: CasStats = { cache: 0, server: 0, rejected: 0, rollbackBlocked: 0, absent: 0, lastFrom: '' };
  const entriesByHash = new Map<string, ReadonlyMap<string, CasEntry>>();
  let manifest: CasManifest | undefined;

  // The manifest's list of mirrors isn't signed, so it may contain anything: takes only web addresses from it.
  const servers = () => [
    ...new Set([...configured, ...toServers(manifest?.mirrors ?? []).filter(url => /^https?:\/\//i.test(url))]),
  ];

  /** Returns the site's signed list of downloads (manifest) that was last accepted. Sends no request. */
  async function current(): Promise<CasManifest | null> {
    if (!manifest) {
      const stored = readManifest(parseJson((await storage.getText(ROOT_KEY)) ?? ''));
      manifest ??= stored;
    }
    return manifest ?? null;
  }

  async function pinnedKeys(): Promise<string[]> {
    const { keys } = asRecord(parseJson((await storage.getText(TRUST_KEY)) ?? ''));
    return [...new Set([...asTexts(keys), ...trusted])];
  }

  async function acceptFrom(server: string, pinned: readonly string[]): Promise<CasManifest | undefined> {
    const reply = await http.fetch(`${server}/cas/manifest.json`, {
      headers: { 'Cache-Control': 'no-cache' },
      timeout,
    });
    if (reply.status === 404) stats.absent++;
    if (!reply.ok) return undefined;
    const served = jsonOf(reply.bytes);
    const offered = readManifest(served);
    const key = offered?.sig.pub ?? '';
    // If no trusted keys are configured, the first server may send a new key or an older list of downloads.
    const isTrustedSite = server === configured[0] && trusted.length === 0;
    // A mirror may send a signing key only if the phone never had one. A stored manifest proves that it had one.
    const isFirstKey = pinned.length === 0 && !manifest;
    const isKeyAllowed = isTrustedSite || pinned.includes(key) || isFirstKey;
    if (!offered || !isKeyAllowed || !(await verifyManifest(served, key))) {
      stats.rejected++;
      return undefined;
    }
    if (!isTrustedSite && manifest && isRollback(offered, manifest)) {
      stats.rollbackBlocked++;
      return undefined;
    }
    if (!pinned.includes(key)) {
      await storage.setText(TRUST_KEY, JSON.stringify({ keys: [key, ...pinned].slice(0, MAX_PINNED) }));
    }
    const accepted = { ...offered, mirrors: offered.mirrors ?? manifest?.mirrors };
    await storage.setText(ROOT_KEY, JSON.stringify(accepted));
    manifest = accepted;
    stats.lastFrom = server;
    return accepted;
  }

  /** Resolves to the first valid manifest from a server, or else to the stored manifest. */
  async function sync(): Promise<CasManifest> {
    const [stored, pinned] = await Promise.all([current(), pinnedKeys()]);
    for (const server of servers()) {
      const accepted = await acceptFrom(server, pinned).catch(() => undefined);
      if (accepted) return accepted;
    }
    if (!stored) throw new Error('所有服务器节点都取不到有效清单，本机也没有保存过');
    return stored;
  }

  async function download(server: string, hash: string): Promise<Bytes | undefined> {
    const { ok, bytes } = await http.fetch(`${server}/cas/${hash}`, { timeout });
    if (!ok) return undefined;
    if ((await sha256(bytes)) !== hash) {
      stats.rejected++;
      return undefined;
    }
    stats.server++;
    await storage.putBlob(hash, bytes);
    return bytes;
  }

  /** Returns a blob from the phone, or downloads it. Doesn't check the hash of a stored blob again. */
  async function blob(hash: string): Promise<Bytes> {
    if (!isHash(hash)) throw new Error('无效哈希');
    const stored = await storage.getBlob(hash);
    if (stored) {
      stats.cache++;
      return stored;
    }
    for (const server of servers()) {
      const bytes = await download(server, hash).catch(() => undefined);
      if (bytes) return bytes;
    }
    throw new Error(`内容 ${hash.slice(0, 12)}… 暂时取不到`);
  }

  const currentOrSynced = async () => (await current()) ?? sync();

  /** Returns one of the server's lists of files, such as "tools-zh" for the calculators in Chinese. */
  async function section(name: string): Promise<ReadonlyMap<string, CasEntry>> {
    const listing = (await currentOrSynced()).sections[name];
    if (!listing) throw new Error(`清单里没有分区 ${name}`);
    let entries = entriesByHash.get(listing.h);
    if (!entries) {
      const rows = Object.entries(asRecord(asRecord(jsonOf(await blob(listing.h))).entries));
      entries = new Map(rows.map(([key, row]) => [key, entryOf(key, row)]));
      entriesByHash.set(listing.h, entries);
    }
    return entries;
  }

  /** Returns a library's articles by id, from one large file. Some may be outdated: compare their hashes first. */
  async function pack(name: string): Promise<Record<string, unknown>> {
    const listing = (await currentOrSynced()).packs[name];
    if (!listing) throw new Error(`清单里没有离线包 ${name}`);
    return asRecord(asRecord(jsonOf(await blob(listing.h))).items);
  }

  async function resolve(name: string): Promise<CasEntry | null> {
    const sectionName = SECTION_BY_PREFIX.find(([prefix]) => name.startsWith(prefix))?.[1];
    return (sectionName && (await section(sectionName)).get(name)) ?? null;
  }

  /** Returns the content with this name: parsed if it is JSON, otherwise its bytes. */
  async function get(name: string): Promise<unknown> {
    const entry = await resolve(name);
    if (!entry) return null;
    const bytes = await blob(entry.hash);
    return entry.mime.includes('json') ? jsonOf(bytes) : bytes;
  }

  /** Deletes all files except `inUse` and those that the site's manifest names. Returns how many were deleted. */
  async function keepOnly(inUse: readonly string[]): Promise<number> {
    const stored = await current();
    if (!stored) return 0;
    const sectionsAndPacks = [...Object.values(stored.sections), ...Object.values(stored.packs)].map(({ h }) => h);
    const needed = new Set([...sectionsAndPacks, ...inUse]);
    const unused = (await storage.listBlobs()).filter(hash => !needed.has(hash));
    for (const hash of unused) await storage.deleteBlob(hash);
    return unused.length;
  }

  /** Deletes files that are on none of the site's lists, and all "assets". Deletes nothing if a list can't be read. */
  async function prune(): Promise<number> {
    const names = Object.keys((await current())?.sections ?? {}).filter(name => name !== 'assets');
    const sections = await Promise.all(names.map(section)).catch(() => null);
    return sections ? keepOnly(sections.flatMap(entries => [...entries.values()].map(({ hash }) => hash))) : 0;
  }

  return { stats, current, sync, blob, section, pack, resolve, get, keepOnly, prune };
}
