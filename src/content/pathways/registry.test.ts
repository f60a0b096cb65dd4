import { expect, test } from 'vitest';
import { getPathway, listPathways, PATHWAYS, pathwayNodeList } from '#/content/pathways/registry';
import { validatePathway } from '#/content/pathways/validate';

test('every tree can be walked from its start to a conclusion', () => {
  expect([...PATHWAYS.values()].flatMap(validatePathway)).toEqual([]);
  expect(new Set(listPathways().map(({ title }) => title)).size).toBe(PATHWAYS.size);
});

test('only a pathway key finds a pathway', () => {
  for (const key of ['', 'egfr', 'constructor', 'PE_DX', ' pe_dx']) expect(getPathway(key)).toBeNull();
  expect(pathwayNodeList(null)).toEqual([]);
});
