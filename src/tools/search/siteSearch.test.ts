import { expect, it } from 'vitest';
import type { SearchHit } from '#/tools/localSearch';
import { hrefToHit, joinHits } from './siteSearch';

it.each([
  ['/linchuang/egfr', 'tool', 'egfr'],
  ['/lujing/a%20b/print?x=1', 'pathway', 'a b'],
  ['/changjing/sepsis#steps', 'scene', 'sepsis'],
  ['/labs/roc?demo=1', 'labs', '/labs/roc?demo=1'],
])('takes %s for a %s', (href, kind, key) => {
  expect(hrefToHit({ href, title: '题目', department: '急诊' })).toMatchObject({ kind, key, title: '题目', score: 0 });
});

it('drops pages that the app has no screen for', () => {
  expect(
    ['/square/p1', '/linchuang/', '/linchuang', 'https://other.example/linchuang/egfr', undefined].map(href =>
      hrefToHit({ href, title: '' }),
    ),
  ).toEqual([null, null, null, null, null]);
});

it("adds only what the phone didn't find", () => {
  const hit = (kind: SearchHit['kind'], key: string): SearchHit => ({
    kind,
    key,
    title: '',
    sub: '',
    icon: '',
    score: 0,
  });
  const local = [hit('guideline', 'qsofa'), hit('pathway', 'sepsis')];
  const joined = joinHits(local, [hit('tool', 'qsofa'), hit('scene', 'sepsis'), hit('scene', 'sepsis')]);
  expect(joined.map(({ kind, key }) => `${kind}:${key}`)).toEqual([
    'guideline:qsofa',
    'pathway:sepsis',
    'scene:sepsis',
  ]);
});
