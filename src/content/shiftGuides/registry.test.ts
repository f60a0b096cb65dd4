/*
 * Checks the guide registry against its texts and against the app's lists of tools, pathways and
 * workflows. The lookups run from the summary list through single guides down to their items, so
 * that order, titles, fallbacks and links are tested together. The expected lists are written out
 * by hand, and an intended change to a guide's position, Chinese title or number of items has to
 * be made here as well.
 */
import { expect, test } from 'vitest';
import { PATHWAY_ORDER } from '#/content/pathways/pathwayOrder';
import { WORKFLOW_KEYS } from '#/content/workflows/allWorkflows';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import {
  banciDetailHref,
  buildShiftDrawerCatalog,
  getShiftGuide,
  getShiftGuideSpotlightCopy,
  guideItemHref,
  homeHref,
  listShiftGuides,
  SHIFT_GUIDE_COPY,
  SHIFT_GUIDE_UI,
  SHIFT_GUIDES,
  suggestShiftGuideId,
} from './registry';

test('the app lists all checklists such as "night shift" in the right order', () => {
  expect(listShiftGuides().map(({ id, title, count }) => [id, title, count])).toEqual([
    ['yeban', '急诊夜班', 8],
    ['chafang', '晨间查房', 7],
    ['zuzhong', '卒中绿色通道', 6],
    ['xiongtong', '胸痛中心', 9],
  ]);
  expect(getShiftGuide('zuzhong')?.items[0]).toEqual({ kind: 'scene', key: 'stroke_code', label: '卒中绿色通道' });
});

test('a checklist such as "night shift" has its Chinese title if the requested language is not available', () => {
  // Ids must match exactly, while the language code may be in upper case.
  expect(getShiftGuide('YEBAN')).toBeNull();
  expect(getShiftGuide('yeban', 'EN')?.title).toBe('ED night shift');
  // No entry exists for "zh-cn" in lower case. The word "constructor" would find an inherited
  // property if the texts were in a plain object instead of a Map.
  for (const lang of ['zh-CN', 'de', 'constructor', '']) expect(getShiftGuide('yeban', lang)?.title).toBe('急诊夜班');
});

test('every item of a checklist such as "night shift" has a name in every language', () => {
  // The registry checks a language against the copy alone and then reads the UI texts, so both
  // maps need the same languages. This comparison also fixes their order.
  expect([...SHIFT_GUIDE_COPY.keys()]).toEqual([...SHIFT_GUIDE_UI.keys()]);
  // Reads the copy directly, because getShiftGuide would hide a missing label by showing the
  // item's key.
  for (const [lang, copy] of SHIFT_GUIDE_COPY)
    for (const guide of SHIFT_GUIDES)
      for (const { kind, key } of guide.items)
        expect(copy.get(guide.id)?.labels[`${kind}:${key}`], `${lang} ${guide.id} ${kind}:${key}`).toBeTruthy();
});

test.each([
  [[0, 5, 18, 23, -1], 'yeban'],
  [[6, 6.9, 11, 30], 'chafang'],
  [[12, 17, Number.NaN], 'xiongtong'],
])('the app suggests the checklist that fits the time of day: for the hours %j, checklist %s', (hours, id) => {
  for (const hour of hours) expect(suggestShiftGuideId(hour)).toBe(id);
});

test('a checklist such as "night shift" links to web pages in the requested language', () => {
  expect(guideItemHref({ kind: 'pathway', key: 'aki' })).toBe('/lujing/aki');
  expect(guideItemHref({ kind: 'pathway', key: 'aki' }, 'ja')).toBe('/ja/pathways/aki');
  expect(guideItemHref({ kind: 'tool' })).toBe('#');
});

test('every calculator or guide in a checklist such as "night shift" exists in the app', () => {
  const held = { tool: CATALOGUE_ORDER, pathway: PATHWAY_ORDER, scene: WORKFLOW_KEYS };
  const items = listShiftGuides().flatMap(({ id }) => getShiftGuide(id)?.items ?? []);
  // Compares with an empty list rather than a count, so a failure prints the unknown items
  // themselves.
  expect(items.filter(({ kind, key }) => !held[kind].includes(key))).toEqual([]);
});

test('the website shows checklists such as "night shift" in Chinese if the requested language is not available', () => {
  expect([homeHref('en'), homeHref('xx'), banciDetailHref('yeban', 'xx')]).toEqual(['/en', '/', '/banci/yeban']);
  expect(getShiftGuideSpotlightCopy('xx')).toEqual(getShiftGuideSpotlightCopy('zh'));
  // Without this line, the test would also pass if the function ignored the language.
  expect(getShiftGuideSpotlightCopy('en')).not.toEqual(getShiftGuideSpotlightCopy('zh'));
  expect(buildShiftDrawerCatalog('xx').yeban?.label).toBe('急诊夜班');
});
