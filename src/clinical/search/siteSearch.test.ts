/*
 * Checks how replies of the site's search become hits: which addresses can be opened, which
 * duplicates disappear and what happens with a damaged reply.
 */
import { expect, it } from 'vitest';
import { network } from '#/platform/testing/http';
import type { SearchHit } from '#/tools/catalogue/localSearch';
import { hrefToHit, joinHits, searchSite } from './siteSearch';

// For the first three kinds the key is the decoded path segment, without query, fragment or
// trailing part: "a%20b" becomes "a b". A labs hit keeps the whole address as its key, including
// the query.
it.each([
  ['/linchuang/egfr', 'tool', 'egfr'],
  ['/lujing/a%20b/print?x=1', 'pathway', 'a b'],
  ['/changjing/sepsis#steps', 'scene', 'sepsis'],
  ['/labs/roc?demo=1', 'labs', '/labs/roc?demo=1'],
])("a search result from the app's website opens the matching screen of the app: %s opens a %s", (href, kind, key) => {
  expect(hrefToHit({ href, title: '题目', department: '急诊' })).toMatchObject({ kind, key, title: '题目', score: 0 });
});

it("search results from the app's website are left out if the app has no screen for them", () => {
  expect(
    ['/square/p1', '/linchuang/', '/linchuang', 'https://other.example/linchuang/egfr', undefined].map(href =>
      hrefToHit({ href, title: '' }),
    ),
  ).toEqual([null, null, null, null, null]);
});

it("a search result that is found both on the phone and on the app's website is shown only once", () => {
  const hit = (kind: SearchHit['kind'], key: string): SearchHit => ({
    kind,
    key,
    title: '',
    sub: '',
    icon: '',
    score: 0,
  });
  const local = [hit('guideline', 'qsofa'), hit('pathway', 'sepsis')];
  // The site's tool "qsofa" counts as the local guideline and is dropped. The scene "sepsis"
  // differs in kind from the local pathway, so it stays, but only once.
  const joined = joinHits(local, [hit('tool', 'qsofa'), hit('scene', 'sepsis'), hit('scene', 'sepsis')]);
  expect(joined.map(({ kind, key }) => `${kind}:${key}`)).toEqual([
    'guideline:qsofa',
    'pathway:sepsis',
    'scene:sepsis',
  ]);
});

it.each([
  ['an address with a broken escape sequence', { results: [{ href: '/lujing/%E8%84', title: '脓毒症' }] }],
  ['an object without results', {}],
  ['null', null],
])("the search ignores a damaged reply from the app's website: %s", async (_, body) => {
  // searchSite must resolve to an empty list for each of these bodies and not reject.
  network.answer = () => ({ body });
  expect(await searchSite('脓毒症')).toEqual([]);
});
