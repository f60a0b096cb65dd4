import { expect, test } from 'vitest';
import { PATHWAY_FILES } from '#/generated/pathwayFiles';
import { listPathways, PATHWAYS } from './allPathways';
import { getPathway, pathwayNodeList } from './registry';
import { validatePathway } from './validate';

test('every decision pathway is in the list, and leads from its first question to a conclusion', () => {
  expect(PATHWAY_FILES.flatMap(file => file.keys).sort()).toEqual([...PATHWAYS.keys()].sort());
  expect([...PATHWAYS.values()].flatMap(validatePathway)).toEqual([]);
  expect(new Set(listPathways().map(({ title }) => title)).size).toBe(PATHWAYS.size);
});

test('a decision pathway is found only by its exact key', () => {
  for (const key of ['', 'egfr', 'constructor', 'PE_DX', ' pe_dx']) expect(getPathway(key)).toBeNull();
  expect(pathwayNodeList(null)).toEqual([]);
});
