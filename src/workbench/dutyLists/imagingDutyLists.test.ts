/*
 * Collects the keys of all `tool` items and compares the unknown ones with an empty list, so a
 * failure names each missing key.
 */
import { expect, test } from 'vitest';
import { CATALOGUE_ORDER } from '#/tools/catalogue/catalogueOrder';
import { IMAGING_DUTY_LISTS } from './imagingDutyLists';

test(`every calculator in a radiologist's checklist, such as "night shift", exists in the app`, () => {
  const keys = IMAGING_DUTY_LISTS.flatMap(list => list.items.flatMap(item => (item.kind === 'tool' ? item.key : [])));
  expect(keys.filter(key => !CATALOGUE_ORDER.includes(key))).toEqual([]);
});
