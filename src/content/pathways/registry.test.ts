import { expect, test } from 'vitest';
import { getPathway, listPathways, PATHWAYS, pathwayNodeList } from '#/content/pathways/registry';
import { countNodes, validatePathway } from '#/content/pathways/validate';

test('every tree can be walked from its start to a conclusion', () => {
  expect([...PATHWAYS.values()].flatMap(validatePathway)).toEqual([]);
  expect(new Set(listPathways().map(({ title }) => title)).size).toBe(PATHWAYS.size);
});

test('only a pathway key finds a pathway', () => {
  for (const key of ['', 'egfr', 'constructor', 'PE_DX', ' pe_dx']) expect(getPathway(key)).toBeNull();
  expect(pathwayNodeList(null)).toEqual([]);
});

test.each([
  ['pe_dx', 'htn_emergency', 19, 36, 56, 27, 15, 14],
  ['nste_acs', 'ct_head', 26, 37, 63, 34, 16, 13],
  ['eclampsia', 'cauda_equina', 31, 36, 73, 38, 23, 12],
])(
  'the trees from %s to %s stand together and complete',
  (first, last, trees, questions, conclusions, red, amber, green) => {
    const keys = [...PATHWAYS.keys()];
    const block = [...PATHWAYS.values()].slice(keys.indexOf(first), keys.indexOf(last) + 1);
    expect({ trees: block.length, ...countNodes(block) }).toEqual({ trees, questions, conclusions, red, amber, green });
  },
);
