import { asRecord } from '#/core/state/json';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { yieldToUi } from '#/core/time/sleep';
import { http } from '#/platform/http';
import { canonicalBytes, isHash, jsonOf, sha256 } from './blobs';
import type { CasClient } from './casClient';
import { fileStorage } from './casStorage';
import { type Catalogue, catalogueEntry, IMAGING, type Progress } from './records';

/** One round of work on the catalogue, which is changed in place and saved by whoever began it. */
export type Update = { client: CasClient; catalogue: Catalogue; progress?: Progress };

const PREFIX = 'kb:imaging:';
const ITEMS_PER_RUN = 40;
const ITEMS_PER_RUN_WITH_PACK = 400;
/** With more changed items than this, one download beats many. */
const PACK_THRESHOLD = 30;
const RESOLVE_TIMEOUT_MS = 15_000;

export const nameOf = (id: number | string) => PREFIX + id;

export async function storeBlob({ client, catalogue }: Update, id: number | string, hash: string) {
  const bytes = await client.blob(hash);
  catalogue[id] = catalogueEntry(jsonOf(bytes), hash, bytes.length);
}

/** The item's present hash; null only when the site says that it has no such item, since that deletes the kept copy. */
export async function resolveHash(site: string, id: number | string): Promise<string | null> {
  const reply = await http.fetch(`${site}/api/cas/resolve?name=${encodeUrlPart(nameOf(id))}`, {
    headers: { 'Cache-Control': 'no-store' },
    timeout: { ms: RESOLVE_TIMEOUT_MS, until: 'body' },
  });
  if (reply.status === 404) return null;
  const hash = reply.ok && asRecord(jsonOf(reply.bytes)).hash;
  if (!isHash(hash)) throw new Error(`HTTP ${reply.status}`);
  return hash;
}

/** One item after the other, whatever becomes of each; true when all went well. */
async function forEachId(
  ids: readonly string[],
  work: (id: string) => Promise<void>,
  text: string,
  progress?: Progress,
) {
  let complete = true;
  for (const [n, id] of ids.entries()) {
    await work(id).catch(() => {
      complete = false;
    });
    if ((n + 1) % 5 === 0) progress?.(n + 1, ids.length, text);
  }
  return complete;
}

async function installPack({ client, catalogue, progress }: Update, wanted: Readonly<Record<string, string>>) {
  progress?.(0, 1, '下载知识包');
  const items = Object.entries(await client.pack(IMAGING));
  for (const [n, [id, item]] of items.entries()) {
    const bytes = canonicalBytes(item);
    const hash = await sha256(bytes);
    if (hash === wanted[id]) {
      await fileStorage.putBlob(hash, bytes);
      catalogue[id] = catalogueEntry(item, hash, bytes.length);
    }
    if ((n + 1) % 25 === 0) {
      progress?.(n + 1, items.length, '校验并写入');
      await yieldToUi();
    }
  }
}

/** Brings the catalogue in line with the library's index; true when every fetch went well. */
export async function updateBySection(update: Update, pack: { on: boolean; fits: boolean }): Promise<boolean> {
  const { client, catalogue, progress } = update;
  const wanted = Object.fromEntries(
    [...(await client.section(IMAGING)).values()]
      .filter(({ name, hash }) => name.startsWith(PREFIX) && name !== PREFIX && isHash(hash))
      .map(({ name, hash }) => [name.slice(PREFIX.length), hash]),
  );
  for (const [id, entry] of Object.entries(catalogue)) {
    const hash = wanted[id];
    // Marked before any fetch, so that a copy whose turn doesn't come in this run isn't shown as current.
    if (hash) entry.next = hash === entry.h ? undefined : hash;
    else delete catalogue[id];
  }

  const changed = () => Object.keys(wanted).filter(id => catalogue[id]?.h !== wanted[id]);
  if (pack.on && pack.fits && changed().length > PACK_THRESHOLD) await installPack(update, wanted);
  const due = pack.on
    ? changed().slice(0, ITEMS_PER_RUN_WITH_PACK)
    : changed()
        .filter(id => catalogue[id])
        .slice(0, ITEMS_PER_RUN);
  return forEachId(due, id => storeBlob(update, id, wanted[id]!), '更新条目', progress);
}

/** Asks the site about the copies that were confirmed longest ago; true when every answer came. */
export function updateByLookup(update: Update, site: string): Promise<boolean> {
  const { catalogue, progress } = update;
  const due = Object.keys(catalogue)
    .sort((a, b) => catalogue[a]!.c - catalogue[b]!.c)
    .slice(0, ITEMS_PER_RUN);

  async function check(id: string) {
    const entry = catalogue[id]!;
    const hash = await resolveHash(site, id);
    if (hash === null) delete catalogue[id];
    else if (hash === entry.h) catalogue[id] = { ...entry, c: Date.now(), next: undefined };
    else {
      entry.next = hash;
      await storeBlob(update, id, hash);
    }
  }
  return forEachId(due, check, '检查条目', progress);
}
