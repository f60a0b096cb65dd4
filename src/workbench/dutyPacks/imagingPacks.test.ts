/*
 * Gathers the `tool` keys from the imaging packs and expects none outside `CATALOGUE_ORDER`; a
 * failure lists the unknown keys.
 */
import { expect, test } from 'vitest';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import { IMAGING_DUTY_PACKS } from './imagingPacks';

test('every tool of a duty pack is in the catalogue', () => {
  const keys = IMAGING_DUTY_PACKS.flatMap(pack => pack.items.flatMap(item => (item.kind === 'tool' ? item.key : [])));
  expect(keys.filter(key => !CATALOGUE_ORDER.includes(key))).toEqual([]);
});
