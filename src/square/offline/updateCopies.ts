import { asRecord } from '#/core/state/json';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { yieldToUi } from '#/core/time/sleep';
import { http } from '#/platform/http';
import { canonicalBytes, isHash, jsonOf, sha256 } from './blobs';
import type { CasClient, CasEntry } from './casClient';
import { fileStorage } from './casStorage';
import { type CasCatalogEntry, type Catalogue, catalogueEntry, IMAGING, isStale, type Progress } from './records';

/** The update functions get this and change `catalogue`, the list of offline articles. The caller saves the list. */
export type Update = { client: CasClient; catalogue: Catalogue; progress?: Progress };

const ITEM_PREFIX = 'kb:imaging:';
const ITEMS_PER_RUN = 40;
const ITEMS_PER_RUN_WITH_PACK = 400;
/** If more articles than this have changed, one download of the whole library is faster. */
const PACK_THRESHOLD = 30;
const RESOLVE_TIMEOUT_MS = 15_000;

export const nameOf = (id: number | string) => ITEM_PREFIX + id;

export async function storeBlob({ client, catalogue }: Update, id: number | string, hash: string) {
  const bytes = await client.blob(hash);
  catalogue[id] = catalogueEntry(jsonOf(bytes), hash, bytes.length);
}

/** Asks the site for an article's hash. Null only if the site has deleted the article: the phone then does the same. */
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

/** Runs `work` for one article after the other, also after a failure. Resolves to true if it never failed. */
async function forEachId(
  ids: readonly string[],
  work: (id: string) => Promise<void>,
  text: string,
  progress?: Progress,
) {
  let isComplete = true;
  for (const [index, id] of ids.entries()) {
    await work(id).catch(() => {
      isComplete = false;
    });
    const done = index + 1;
    if (done % 5 === 0) progress?.(done, ids.length, text);
  }
  return isComplete;
}

async function installPack({ client, catalogue, progress }: Update, currentHashes: Readonly<Record<string, string>>) {
  progress?.(0, 1, '下载知识包');
  const items = Object.entries(await client.pack(IMAGING));
  for (const [index, [id, item]] of items.entries()) {
    const bytes = canonicalBytes(item);
    const hash = await sha256(bytes);
    if (hash === currentHashes[id]) {
      await fileStorage.putBlob(hash, bytes);
      catalogue[id] = catalogueEntry(item, hash, bytes.length);
    }
    const done = index + 1;
    if (done % 25 === 0) {
      progress?.(done, items.length, '校验并写入');
      await yieldToUi();
    }
  }
}

function markIfOutdated(copy: CasCatalogEntry, currentHash: string) {
  copy.next = currentHash === copy.h ? undefined : currentHash;
}

const hashesByItemId = (index: readonly CasEntry[]) =>
  Object.fromEntries(
    index
      .filter(({ name, hash }) => name.startsWith(ITEM_PREFIX) && name !== ITEM_PREFIX && isHash(hash))
      .map(({ name, hash }) => [name.slice(ITEM_PREFIX.length), hash]),
  );

/** Marks all outdated copies before the downloads, because the update may end before all are downloaded. */
function deleteWithdrawnAndMarkOutdated(catalogue: Catalogue, currentHashes: Readonly<Record<string, string>>) {
  for (const [id, copy] of Object.entries(catalogue)) {
    const currentHash = currentHashes[id];
    if (currentHash) markIfOutdated(copy, currentHash);
    else delete catalogue[id];
  }
}

/** Updates the offline articles that differ from the site's versions. Resolves to true if every download succeeded. */
export async function updateBySection(update: Update, pack: { isOn: boolean; isAllowed: boolean }): Promise<boolean> {
  const { client, catalogue, progress } = update;
  const currentHashes = hashesByItemId([...(await client.section(IMAGING)).values()]);
  deleteWithdrawnAndMarkOutdated(catalogue, currentHashes);

  const missingOrOutdated = () => Object.keys(currentHashes).filter(id => catalogue[id]?.h !== currentHashes[id]);
  const download = (ids: readonly string[]) =>
    forEachId(ids, id => storeBlob(update, id, currentHashes[id]!), '更新条目', progress);
  const wantsWholeLibrary = pack.isOn;
  if (!wantsWholeLibrary) {
    const outdated = missingOrOutdated().filter(id => catalogue[id]);
    return download(outdated.slice(0, ITEMS_PER_RUN));
  }
  if (pack.isAllowed && missingOrOutdated().length > PACK_THRESHOLD) await installPack(update, currentHashes);
  return download(missingOrOutdated().slice(0, ITEMS_PER_RUN_WITH_PACK));
}

/** Updates the offline articles that were checked longest ago. Resolves to true if every request succeeded. */
export function updateByLookup(update: Update, site: string): Promise<boolean> {
  const { catalogue, progress } = update;
  const lastCheckOf = (id: string) => catalogue[id]!.c;
  const idsToCheck = Object.keys(catalogue)
    .sort((a, b) => lastCheckOf(a) - lastCheckOf(b))
    .slice(0, ITEMS_PER_RUN);

  async function check(id: string) {
    const copy = catalogue[id]!;
    const currentHash = await resolveHash(site, id);
    if (!currentHash) {
      delete catalogue[id];
      return;
    }
    markIfOutdated(copy, currentHash);
    if (isStale(copy)) await storeBlob(update, id, currentHash);
    else copy.c = Date.now();
  }
  return forEachId(idsToCheck, check, '检查条目', progress);
}
