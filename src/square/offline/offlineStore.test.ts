/*
 * These tests run the offline store, and in the first group the CAS client directly, against a
 * fake disk and a fake network. A content store stands in for the website: it signs lists of
 * articles and keeps the files that they name. The network handler looks up `latest` and
 * `replacedAnswers` at each request, so a test changes the site by publishing again or by
 * replacing answers, and then starts a new check. The results are read back as short strings such
 * as "first 1 stale", or from the files on the disk.
 */
import { beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { files } from '#/platform/files';
import { disk } from '#/platform/testing/files';
import { type Answer, network } from '#/platform/testing/http';
import { cachedWebArticle, fetchWebArticle } from '#/square/article/webArticles';
import { createContentStore } from '../../../service/contentStore';
import { createCasClient } from './casClient';
import { fileStorage } from './casStorage';
import { verifyManifest } from './manifest';
import { createOfflineStore } from './offlineStore';
import { checkReport, sizeText, statusRows } from './offlineTexts';

const SITE = 'https://site.test';
const MIRROR = 'https://mirror.test';

let publisher: ReturnType<typeof createContentStore>;
let latest: ReturnType<typeof publisher.publish>;
/** Answers that replace the real ones, by the beginning of the address. */
let replacedAnswers: Record<string, Answer | Promise<Answer>>;
let store: ReturnType<typeof createOfflineStore>;

const DOWN = { status: 503 };
const MANIFEST = '/cas/manifest.json';

/**
 * Ids run from 1 to `count`, and the edition is part of each title, so a new edition changes the
 * hash of every article. `publish(0, …)` makes a valid list in which all articles are gone.
 */
function publish(count: number, edition: string, issuedAt = 100) {
  const items = Array.from({ length: count }, (_, n) => [n + 1, { title: `${edition} ${n + 1}`, summary: 'Lung CT' }]);
  latest = publisher.publish(Object.fromEntries(items), issuedAt);
  return latest;
}

/**
 * Uses the last published edition, so a call before and a call after `publish` give different
 * hashes.
 */
const hashOf = (id: number) => latest.entries[`kb:imaging:${id}`]![0];
const everywhere = (path: string, answer: Answer) => ({ [SITE + path]: answer, [MIRROR + path]: answer });
const offlineCopy = async (id: number) => {
  const copy = await store.cachedKbItem(id);
  return copy && `${(copy.item as { title: string }).title}${copy.stale ? ' stale' : ''}`;
};
/**
 * Stores one wrong byte under the name of the hash. The file still exists, but its checksum no
 * longer matches its name.
 */
const damage = (hash: string) => fileStorage.putBlob(hash, new Uint8Array([1]));
/**
 * Forces the update, because without `true` a check within ten minutes of the last one does
 * nothing.
 */
const check = async () => checkReport(await store.casSync(true)).text;

beforeEach(() => {
  disk.clear();
  network.reset();
  replacedAnswers = {};
  publisher = createContentStore();
  publish(3, 'first');
  store = createOfflineStore(SITE);
  // Replaced answers win over everything else, and the first match counts. A key that is only
  // `SITE` therefore replaces all answers of the main site, while the mirror keeps working.
  network.answer = ({ url }) => {
    const { pathname, searchParams } = new URL(url);
    const other = Object.entries(replacedAnswers).find(([start]) => url.startsWith(start));
    if (other) return other[1];
    // `mirrors` isn't one of the signed fields, so it can be added here without breaking the
    // signature.
    if (pathname === MANIFEST) return { body: { ...latest.manifest, mirrors: [MIRROR] } };
    const hash = latest.entries[searchParams.get('name') ?? '']?.[0];
    const body = publisher.blobs.get(pathname.slice('/cas/'.length)) ?? (hash && { hash });
    // An article that isn't in the latest edition ends here with 404, which is how the site says
    // that it is gone.
    return body ? { body } : { status: 404 };
  };
});

describe('signed content', () => {
  const client = () => createCasClient({ origins: [`${SITE}/`, SITE], storage: fileStorage });

  it('the list of offline articles is accepted only with a valid signature of the website', async () => {
    // Half of all signatures have a high "s" value, so one signature alone proves little.
    for (let n = 0; n < 12; n++) {
      // Each pass signs a different `issuedAt`. If half of all signatures are high, twelve passes
      // miss that form only once in 4096 runs.
      const { manifest } = publish(1, 'any', n);
      expect(await verifyManifest({ ...manifest, mirrors: ['x'] }, manifest.sig.pub)).toBe(true);
    }
    const { manifest } = latest;
    const { sig } = manifest;
    // A changed time alters the signed bytes. A missing signature or another `alg` fails before
    // anything is hashed, and "AAAA" decodes to only 3 bytes, which can't be a P-256 signature.
    for (const change of [
      { issuedAt: 5000 },
      { sig: null },
      { sig: { ...sig, alg: 'none' } },
      { sig: { ...sig, value: 'AAAA' } },
    ]) {
      expect(await verifyManifest({ ...manifest, ...change }, sig.pub)).toBe(false);
    }
  });

  it('the app accepts a new key for checking signatures only from the main website, not from a mirror server', async () => {
    const { sync, stats } = client();
    const first = await sync();
    const foreign = createContentStore().publish({}, 1).manifest;
    replacedAnswers = { [SITE]: DOWN, [MIRROR]: { body: foreign } };
    // Checks for the same object, not an equal one: `doSync` compares the two manifests by
    // identity to find out whether a server has answered.
    expect(await sync()).toBe(first);
    // The time falls from 100 to 1 but the content stays the same, and this isn't counted as a
    // rollback. The mirror's answer names no mirrors, so the known ones must be kept.
    replacedAnswers = { [SITE]: DOWN, [MIRROR]: { body: publisher.signed({ ...latest.content, issuedAt: 1 }) } };
    expect(await sync()).toMatchObject({ issuedAt: 1, mirrors: [MIRROR] });
    expect(stats).toMatchObject({ rejected: 1, rollbackBlocked: 0, lastFrom: MIRROR });

    for (let n = 0; n < 4; n++) {
      replacedAnswers = { [SITE]: { body: { ...createContentStore().publish({}, 0).manifest, mirrors: [] } } };
      expect(await sync()).toMatchObject({ issuedAt: 0, mirrors: [] });
    }
    const { keys } = JSON.parse((await fileStorage.getText('qv-cas:trust'))!);
    // The site has now used five keys, the first one and four new ones. The stored list holds
    // four, so the oldest had to go.
    expect(keys).toHaveLength(4);
    expect(keys).not.toContain(first.sig.pub);
  });

  it('if a server sends forged content, the app downloads it from the next server instead', async () => {
    const { get, blob, sync, prune, stats } = client();
    expect(await get('other:1')).toBeNull();
    await expect(blob(hashOf(1).toUpperCase())).rejects.toThrow('无效哈希');
    // An unknown name and a hash in capital letters must both fail before a request is sent.
    expect(network.requests).toEqual([]);
    replacedAnswers = { [`${SITE}/cas/${hashOf(1)}`]: { body: { title: 'forged' } } };
    expect(await get('kb:imaging:1')).toMatchObject({ title: 'first 1' });
    expect(stats.rejected).toBe(1);

    publish(1, 'second');
    await sync();
    replacedAnswers = everywhere('', DOWN);
    // While the network is down, nothing may be deleted. The two files that the second edition
    // doesn't need go only after the answers are back.
    expect(await prune()).toBe(0);
    replacedAnswers = {};
    expect(await prune()).toBe(2);
  });
});

describe('offline copies of articles', () => {
  // This also makes the first check of the site, so each test below starts with a stored manifest
  // and a copy of article 1.
  beforeEach(() => store.rememberKbItem(1));

  it('the offline copy of a knowledge article is updated when the website changes the article', async () => {
    network.requests = [];
    await store.casSync();
    expect(network.requests).toEqual([]);
    publish(3, 'second', 200);
    expect(await check()).toContain('已是网站最新版本');
    // Article 2 stays null because the whole library isn't turned on: an update replaces existing
    // copies but adds none.
    expect([await offlineCopy(1), await offlineCopy(2)]).toEqual(['second 1', null]);
    expect(await fileStorage.listBlobs()).toHaveLength(2);
    publish(0, 'third', 300);
    await check();
    expect(await offlineCopy(1)).toBeNull();
  });

  it('when the app downloads a new version of an article, it deletes the old web page, which may contain an old dose', async () => {
    const path = `${SITE}/a/1`;
    replacedAnswers = { [path]: { body: '<h1>题</h1><p>5 mg</p><p class="agd-act">' } };
    await fetchWebArticle(path);
    await store.setOfflinePack(true);
    // The download adds articles 2 and 3, but the hash of article 1 is unchanged, so its web page
    // must survive. Only the second edition may remove it.
    expect(cachedWebArticle(path)).toBeDefined();
    publish(3, 'second', 200);
    await check();
    expect(cachedWebArticle(path)).toBeUndefined();
  });

  // The answers are functions because they need the hashes of the second edition, which is
  // published inside the test. If the manifest or the index is missing, the app can't know of a
  // newer version, so the copy isn't marked as stale. If only the article itself fails, the new
  // hash is known and the copy is stale.
  it.each<[string, () => typeof replacedAnswers, string, string]>([
    ['no server answers', () => everywhere('', DOWN), '没有连上网站', 'first 1'],
    [
      'wrong signature',
      () => everywhere(MANIFEST, { body: { ...latest.manifest, issuedAt: 999 } }),
      '没通过校验',
      'first 1',
    ],
    [
      'a mirror has an older list',
      () => ({ [SITE]: DOWN, [MIRROR]: { body: publisher.publish({}, 50).manifest } }),
      '更旧的清单',
      'first 1',
    ],
    [
      'the index fails to load',
      () => everywhere(`/cas/${latest.content.sections['kb-imaging'].h}`, DOWN),
      '没有连上网站',
      'first 1',
    ],
    ['the new copy fails to load', () => everywhere(`/cas/${hashOf(1)}`, DOWN), '没有连上网站', 'first 1 stale'],
    [
      'the new copy is forged',
      () => everywhere(`/cas/${hashOf(1)}`, { body: { title: 'forged' } }),
      '没通过校验',
      'first 1 stale',
    ],
  ])(
    "if an offline copy can't be updated, the old copy stays and the doctor gets a warning: %s",
    async (_, failingAnswers, warning, copy) => {
      publish(3, 'second', 200);
      replacedAnswers = failingAnswers();
      expect(await check()).toContain(warning);
      expect(await offlineCopy(1)).toBe(copy);
      replacedAnswers = {};
      await check();
      expect(await offlineCopy(1)).toBe('second 1');
    },
  );

  it('the app deletes an offline copy only if the website says that the article is gone, not after an error', async () => {
    // One byte more than the 3,000,000 that the store accepts for an index. This forces the
    // "lookup" mode, which also turns the whole library off again.
    const sections = { 'kb-imaging': { ...latest.content.sections['kb-imaging'], s: 3_000_001 } };
    replacedAnswers = { [SITE + MANIFEST]: { body: publisher.signed({ ...latest.content, sections }) } };
    expect(await store.setOfflinePack(true)).toMatchObject({ mode: 'lookup', pack: false, packAllowed: false });
    // None of these answers says that the article is gone: a malformed hash, a page that isn't
    // JSON and a server error.
    for (const answer of [{ body: { hash: 'x' } }, { body: '<html>' }, DOWN]) {
      replacedAnswers[`${SITE}/api`] = answer;
      expect(await check()).toContain('没有连上网站');
      expect(await offlineCopy(1)).toBe('first 1');
    }
    // The replaced manifest stays, so the store remains in "lookup" mode and learns of the next
    // editions only by asking about the article.
    delete replacedAnswers[`${SITE}/api`];
    publish(1, 'second');
    await check();
    expect(await offlineCopy(1)).toBe('second 1');
    publish(0, 'third');
    await check();
    expect(await offlineCopy(1)).toBeNull();
  });

  it('the app deletes a downloaded article that was damaged on the phone', async () => {
    await store.rememberKbItem(2);
    await Promise.all([damage(hashOf(1)), damage(hashOf(2))]);
    expect(await offlineCopy(1)).toBeNull();
    // Reading article 1 has already queued its deletion, and the check waits its turn behind it.
    // Only article 2 is left to be found as damaged, and the good file isn't an article.
    expect(await store.casVerify()).toEqual({ ok: 1, bad: 1 });
    expect(await store.casStatus()).toMatchObject({ stored: 0 });
  });

  it('the doctor can read and delete downloaded articles while the app checks for new versions', async () => {
    let answer = (_: Answer) => {};
    const duringCheck = async (act: () => Promise<unknown>) => {
      replacedAnswers = {
        [SITE + MANIFEST]: new Promise(resolve => {
          answer = resolve;
        }),
      };
      const work = [store.casSync(true), act()];
      // The manifest request is still open here. If reading waited for the queue of writes, this
      // line would never finish.
      expect(await offlineCopy(1)).toBe('first 1');
      answer({ body: latest.manifest });
      await Promise.all(work);
      return store.casStatus();
    };
    expect(await duringCheck(() => store.setOfflinePack(true))).toMatchObject({ pack: true, stored: 3 });
    expect(await duringCheck(store.casClear)).toMatchObject({
      pack: false,
      stored: 0,
      version: latest.content.version,
    });
  });
});

// Up to 30 articles are fetched one by one: manifest, index and 30 files make 32 requests. From 31
// on, one large file replaces them, which makes 3.
it.each([
  [30, 32],
  [31, 3],
])(
  'the app needs only a few requests to download more than 30 articles: %i articles, %i requests',
  async (count, requests) => {
    publish(count, 'first');
    expect(await store.setOfflinePack(true)).toMatchObject({ stored: count });
    expect(network.requests).toHaveLength(requests);
    // The leading space gives an empty word, which matches everything. The "2" also matches 21 and
    // later ids, but the limit of 3 cuts them off.
    expect((await store.offlineSearch(' lung  FIRST 2', 3)).map(({ id }) => id)).toEqual(['2', '12', '20']);
  },
);

it('the app uses a downloaded article only if its checksum is in the signed list of articles', async () => {
  // The signature is valid, but the large file holds articles of another edition, whose hashes
  // differ from those in the index. `first` must be published last, so that `latest` serves its
  // files.
  const other = publish(40, 'other').content.packs;
  replacedAnswers = {
    [SITE + MANIFEST]: { body: publisher.signed({ ...publish(40, 'first').content, packs: other }) },
  };
  await store.setOfflinePack(true);
  expect(await offlineCopy(40)).toBe('first 40');
});

it('if the phone is too full to save offline articles, the app must warn about the storage, not about the connection', async () => {
  publish(40, 'first');
  // Keeps the real function before the spy replaces it. Only article files fail to be written,
  // while the manifest and the records are still saved.
  const { write } = files;
  const spy = vi
    .spyOn(files, 'write')
    .mockImplementation((uri, content) => (uri.includes('/blob/') ? Promise.reject(new Error()) : write(uri, content)));
  onTestFinished(() => spy.mockRestore());
  expect((await store.setOfflinePack(true)).warning).toContain('存储空间');
});

it('if no articles can be downloaded for offline use, the app shows the reason, such as "no connection"', async () => {
  replacedAnswers = { [SITE]: DOWN };
  expect(await check()).toContain('没有连上网站');
  replacedAnswers = { [SITE]: { status: 404 } };
  expect(await check()).toContain('网站还没有开启内容清单');
  expect(statusRows(await store.casSync())[0]).toContain('网站尚未开启');
  // `v` is a signed field, so changing it breaks the signature. No `force` is needed, because the
  // ten-minute limit applies only while the site's list is available.
  replacedAnswers = { [SITE]: { body: { ...latest.manifest, v: 2 } } };
  expect(await store.casSync()).toMatchObject({ available: false, error: '清单签名无效，已拒绝' });
});

it('the size of the downloaded articles is shown in KB or MB', () => {
  expect([0, 400, 1500, 1_500_000].map(sizeText)).toEqual(['0 KB', '1 KB', '2 KB', '1.5 MB']);
});
