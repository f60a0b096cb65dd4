/*
 * Checks the pack registry from the outside: what it lists, how it localizes, which pack it
 * suggests and where its links lead. Real copy and the app's real key lists are used instead of
 * mocks, so a tool, pathway or workflow that is renamed elsewhere makes a test fail here. The
 * expected Chinese titles and item counts are literal values and have to follow any intended
 * change to the packs.
 */
import { expect, test } from 'vitest';
import { PATHWAY_ORDER } from '#/content/pathways/pathwayOrder';
import { WORKFLOW_KEYS } from '#/content/workflows/allWorkflows';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import {
  banciDetailHref,
  buildShiftDrawerCatalog,
  getShiftPack,
  getShiftPackSpotlightCopy,
  homeHref,
  listShiftPacks,
  packItemHref,
  SHIFT_PACK_COPY,
  SHIFT_PACK_UI,
  SHIFT_PACKS,
  suggestShiftPackId,
} from './registry';

test('the packs stand in order with their Chinese titles', () => {
  expect(listShiftPacks().map(({ id, title, count }) => [id, title, count])).toEqual([
    ['yeban', '急诊夜班', 8],
    ['chafang', '晨间查房', 7],
    ['zuzhong', '卒中绿色通道', 6],
    ['xiongtong', '胸痛中心', 9],
  ]);
  // The first item stands for the join of a pack with its copy: kind and key come from the pack,
  // the label from the Chinese texts.
  expect(getShiftPack('zuzhong')?.items[0]).toEqual({ kind: 'scene', key: 'stroke_code', label: '卒中绿色通道' });
});

test('ids are exact; an unknown language, even the name of an inherited property, gives the Chinese copy', () => {
  expect(getShiftPack('YEBAN')).toBeNull();
  expect(getShiftPack('yeban', 'EN')?.title).toBe('ED night shift');
  // The empty string counts as no language at all; the other three are looked up and not found.
  for (const lang of ['zh-CN', 'de', 'constructor', '']) expect(getShiftPack('yeban', lang)?.title).toBe('急诊夜班');
});

test('every language names every pack, item and text', () => {
  // Spreading the keys keeps their order, so the same languages in another order fail, too.
  expect([...SHIFT_PACK_COPY.keys()]).toEqual([...SHIFT_PACK_UI.keys()]);
  // A label that is an empty string fails as well, and the message names the language, pack and
  // item.
  for (const [lang, copy] of SHIFT_PACK_COPY)
    for (const pack of SHIFT_PACKS)
      for (const { kind, key } of pack.items)
        expect(copy.get(pack.id)?.labels[`${kind}:${key}`], `${lang} ${pack.id} ${kind}:${key}`).toBeTruthy();
});

// Each row is a list of hours with one expected pack. The title prints the hours as JSON, where
// NaN appears as null.
test.each([
  [[0, 5, 18, 23, -1], 'yeban'],
  [[6, 6.9, 11, 30], 'chafang'],
  [[12, 17, Number.NaN], 'xiongtong'],
])('at %j the pack is %s', (hours, id) => {
  for (const hour of hours) expect(suggestShiftPackId(hour)).toBe(id);
});

test('items link to the section of their kind and language', () => {
  expect(packItemHref({ kind: 'pathway', key: 'aki' })).toBe('/lujing/aki');
  expect(packItemHref({ kind: 'pathway', key: 'aki' }, 'ja')).toBe('/ja/pathways/aki');
  // An item without a key has no page, whatever its kind.
  expect(packItemHref({ kind: 'tool' })).toBe('#');
});

test('every item names something that the app holds', () => {
  // The property names must equal the item kinds, because the filter below uses the kind as an
  // index.
  const held = { tool: CATALOGUE_ORDER, pathway: PATHWAY_ORDER, scene: WORKFLOW_KEYS };
  const items = listShiftPacks().flatMap(({ id }) => getShiftPack(id)?.items ?? []);
  expect(items.filter(({ kind, key }) => !held[kind].includes(key))).toEqual([]);
});

test("the site's addresses and copy fall back to Chinese for a language that it doesn't speak", () => {
  // The unknown language must not get into the address, or the link would lead to a section that
  // has no texts.
  expect([homeHref('en'), homeHref('xx'), banciDetailHref('yeban', 'xx')]).toEqual(['/en', '/', '/banci/yeban']);
  expect(getShiftPackSpotlightCopy('xx')).toEqual(getShiftPackSpotlightCopy('zh'));
  expect(getShiftPackSpotlightCopy('en')).not.toEqual(getShiftPackSpotlightCopy('zh'));
  expect(buildShiftDrawerCatalog('xx').yeban?.label).toBe('急诊夜班');
});
