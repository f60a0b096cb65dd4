import { asRecord, asText, asTexts, parseJson } from '#/core/state/json';
import { http } from '#/platform/http';
import { type Bytes, isHash, jsonOf, sha256 } from './blobs';
import type { CasStorage } from './casStorage';
import { type CasManifest, readManifest, verifyManifest } from './manifest';

type CasOptions = {
  /** The first is the site itself. */
  origins: readonly string[];
  storage: CasStorage;
  /** For the head of each reply. */
  timeoutMs?: number;
  /** Without any, the site itself may bring a new key. */
  trustedKeys?: readonly string[];
};

export type CasStats = {
  /** Blobs read from storage, and fetched from a node. */
  cache: number;
  server: number;
  /** Manifests and blobs that failed their check. */
  rejected: number;
  rollbackBlocked: number;
  /** Nodes that answered that they have no manifest. */
  absent: number;
  lastFrom: string;
};

/** A section's row for a name. */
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

const asNodes = (origins: readonly string[]) => origins.map(origin => origin.replace(/\/+$/, '')).filter(Boolean);

function entryOf(name: string, row: unknown): CasEntry {
  const [hash, size, ih, mime] = Array.isArray(row) ? row : [];
  return { name, hash: asText(hash), size, ih, mime: asText(mime) };
}

const isRollback = (offered: CasManifest, held: CasManifest) =>
  offered.version !== held.version && (offered.issuedAt ?? Number.NaN) < (held.issuedAt ?? Number.NaN);

/**
 * Reads the service's content-addressed store from the site or its mirrors, and keeps nothing that it hasn't checked:
 * a manifest by its signature, a blob by its hash. Two `sync` calls must not run at once.
 */
export function createCasClient({ origins, storage, timeoutMs, trustedKeys = [] }: CasOptions) {
  const configured = asNodes(origins);
  if (configured.length === 0) throw new Error('origins 至少要有一个服务器地址');
  const trusted = trustedKeys.filter(Boolean);
  const timeout = { ms: timeoutMs || 10_000, until: 'head' } as const;

  const stats: CasStats = { cache: 0, server: 0, rejected: 0, rollbackBlocked: 0, absent: 0, lastFrom: '' };
  const entriesByHash = new Map<string, ReadonlyMap<string, CasEntry>>();
  let manifest: CasManifest | undefined;

  // The list of mirrors is not signed: it may name web addresses and nothing else.
  const nodes = () => [
    ...new Set([...configured, ...asNodes(manifest?.mirrors ?? []).filter(node => /^https?:\/\//i.test(node))]),
  ];

  /** The manifest last accepted; asks no node. */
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

  async function acceptFrom(node: string, pinned: readonly string[]): Promise<CasManifest | undefined> {
    const reply = await http.fetch(`${node}/cas/manifest.json`, { headers: { 'Cache-Control': 'no-cache' }, timeout });
    if (reply.status === 404) stats.absent++;
    if (!reply.ok) return undefined;
    const served = jsonOf(reply.bytes);
    const offered = readManifest(served);
    const key = offered?.sig.pub ?? '';
    const exempt = node === configured[0] && trusted.length === 0;
    // A held manifest has had a key: when the pinned list is lost, a mirror still may not bring one.
    const keyAllowed = exempt || pinned.includes(key) || (pinned.length === 0 && !manifest);
    if (!offered || !keyAllowed || !(await verifyManifest(served, key))) {
      stats.rejected++;
      return undefined;
    }
    if (!exempt && manifest && isRollback(offered, manifest)) {
      stats.rollbackBlocked++;
      return undefined;
    }
    if (!pinned.includes(key)) {
      await storage.setText(TRUST_KEY, JSON.stringify({ keys: [key, ...pinned].slice(0, MAX_PINNED) }));
    }
    const accepted = { ...offered, mirrors: offered.mirrors ?? manifest?.mirrors };
    await storage.setText(ROOT_KEY, JSON.stringify(accepted));
    manifest = accepted;
    stats.lastFrom = node;
    return accepted;
  }

  /** The first acceptable manifest that a node serves; when none does, the very record that was held before. */
  async function sync(): Promise<CasManifest> {
    const [held, pinned] = await Promise.all([current(), pinnedKeys()]);
    for (const node of nodes()) {
      const accepted = await acceptFrom(node, pinned).catch(() => undefined);
      if (accepted) return accepted;
    }
    if (!held) throw new Error('所有服务器节点都取不到有效清单，本机也没有保存过');
    return held;
  }

  async function download(node: string, hash: string): Promise<Bytes | undefined> {
    const { ok, bytes } = await http.fetch(`${node}/cas/${hash}`, { timeout });
    if (!ok) return undefined;
    if ((await sha256(bytes)) !== hash) {
      stats.rejected++;
      return undefined;
    }
    stats.server++;
    await storage.putBlob(hash, bytes);
    return bytes;
  }

  /** A stored blob is not hashed again. */
  async function blob(hash: string): Promise<Bytes> {
    if (!isHash(hash)) throw new Error('无效哈希');
    const stored = await storage.getBlob(hash);
    if (stored) {
      stats.cache++;
      return stored;
    }
    for (const node of nodes()) {
      const bytes = await download(node, hash).catch(() => undefined);
      if (bytes) return bytes;
    }
    throw new Error(`内容 ${hash.slice(0, 12)}… 暂时取不到`);
  }

  const known = async () => (await current()) ?? sync();

  /** A section's entries by name. */
  async function section(name: string): Promise<ReadonlyMap<string, CasEntry>> {
    const listing = (await known()).sections[name];
    if (!listing) throw new Error(`清单里没有分区 ${name}`);
    let entries = entriesByHash.get(listing.h);
    if (!entries) {
      const rows = Object.entries(asRecord(asRecord(jsonOf(await blob(listing.h))).entries));
      entries = new Map(rows.map(([key, row]) => [key, entryOf(key, row)]));
      entriesByHash.set(listing.h, entries);
    }
    return entries;
  }

  /** A pack's items by id, as they stand. */
  async function pack(name: string): Promise<Record<string, unknown>> {
    const listing = (await known()).packs[name];
    if (!listing) throw new Error(`清单里没有离线包 ${name}`);
    return asRecord(asRecord(jsonOf(await blob(listing.h))).items);
  }

  async function resolve(name: string): Promise<CasEntry | null> {
    const holder = SECTION_BY_PREFIX.find(([prefix]) => name.startsWith(prefix))?.[1];
    return (holder && (await section(holder)).get(name)) ?? null;
  }

  /** The named content: parsed when it is JSON, else its bytes. */
  async function get(name: string): Promise<unknown> {
    const entry = await resolve(name);
    if (!entry) return null;
    const bytes = await blob(entry.hash);
    return entry.mime.includes('json') ? jsonOf(bytes) : bytes;
  }

  /** Deletes every blob but the manifest's sections and packs and those in `inUse`; gives their number. */
  async function keepOnly(inUse: readonly string[]): Promise<number> {
    const held = await current();
    if (!held) return 0;
    const listed = [...Object.values(held.sections), ...Object.values(held.packs)].map(({ h }) => h);
    const kept = new Set([...listed, ...inUse]);
    const unused = (await storage.listBlobs()).filter(hash => !kept.has(hash));
    for (const hash of unused) await storage.deleteBlob(hash);
    return unused.length;
  }

  /** Deletes the assets and what the manifest no longer names; nothing when one of its sections can't be read. */
  async function prune(): Promise<number> {
    const names = Object.keys((await current())?.sections ?? {}).filter(name => name !== 'assets');
    const sections = await Promise.all(names.map(section)).catch(() => null);
    return sections ? keepOnly(sections.flatMap(entries => [...entries.values()].map(({ hash }) => hash))) : 0;
  }

  return { stats, current, sync, blob, section, pack, resolve, get, keepOnly, prune };
}
