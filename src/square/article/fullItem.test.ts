/*
 * Checks what a changed reply from the service does to the offline copy and the cached web page.
 * Each case starts from the 5 mg version, then swaps `published` and loads item 7 again. The
 * results are the number of `casSync` calls and whether the page is still cached.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { network } from '#/platform/testing/http';
import { offlineStore } from '#/square/offline/offlineStore';
import { type FullItem, loadFullItem, storeOfflineCopy } from './fullItem';
import { cachedWebArticle, fetchWebArticle } from './webArticles';

const PAGE = '/zhinengti/imaging/7';
const adrenaline = (dose: string, src = '/a.png') => ({
  answer: undefined as string | undefined,
  id: 7,
  title: '肾上腺素',
  summary: '过敏性休克',
  keyPoints: [],
  content: [
    { t: 'p', text: `肌注 ${dose}` },
    { t: 'img', src },
  ],
});

let published = adrenaline('5 mg');

beforeEach(async () => {
  published = adrenaline('5 mg');
  network.answer = ({ url }) =>
    url.endsWith(PAGE) ? { body: '<h1>题</h1><p>肌注 5 mg</p><p class="agd-act">' } : { body: { item: published } };
  // Must run before the page is fetched. After a case that changed the texts, this load counts as
  // a change too and forgets the cached page.
  await loadFullItem(7);
  await fetchWebArticle(PAGE);
});

// The answer case expects no check because `textsOf` leaves the answer out, while the comparison
// for the web page adds it.
it.each<[string, typeof published, { checks: number; hasPage: boolean }]>([
  ['corrected text', adrenaline('0.5 mg'), { checks: 1, hasPage: false }],
  ['corrected answer', { ...adrenaline('5 mg'), answer: '0.5 mg' }, { checks: 0, hasPage: false }],
  ['only pictures moved, so the old page stays', adrenaline('5 mg', '/b.png'), { checks: 0, hasPage: true }],
])('the phone no longer shows the old text of a corrected knowledge item: %s', async (_, next, { checks, hasPage }) => {
  // `published` is still the old version here, so the offline copy keeps it.
  vi.spyOn(offlineStore, 'cachedKbItem').mockResolvedValue({ item: published, stale: false });
  vi.spyOn(offlineStore, 'rememberKbItem').mockResolvedValue();
  const check = vi.spyOn(offlineStore, 'casSync').mockClear();
  published = next;
  await storeOfflineCopy(7, (await loadFullItem(7)).full as FullItem);
  expect(check).toHaveBeenCalledTimes(checks);
  expect(cachedWebArticle(PAGE) !== undefined).toBe(hasPage);
});
