import { expect, test } from 'vitest';
import { PATHWAY_FILES } from '#/generated/pathwayFiles';
import { listPathways, PATHWAYS } from './allPathways';
import { getPathway, pathwayNodeList } from './registry';
import { countNodes, validatePathway } from './validate';

test('every tree is listed, and can be walked from its start to a conclusion', () => {
  expect(PATHWAY_FILES.flatMap(file => file.keys).sort()).toEqual([...PATHWAYS.keys()].sort());
  expect(PATHWAYS.size).toBe(348);
  expect([...PATHWAYS.values()].flatMap(validatePathway)).toEqual([]);
  expect(new Set(listPathways().map(({ title }) => title)).size).toBe(PATHWAYS.size);
});

test('only a pathway key finds a pathway', () => {
  for (const key of ['', 'egfr', 'constructor', 'PE_DX', ' pe_dx']) expect(getPathway(key)).toBeNull();
  expect(pathwayNodeList(null)).toEqual([]);
});

test.each([
  // first key, last key, trees, questions, conclusions, red, amber, green, spans between marks
  ['pe_dx', 'htn_emergency', 19, 36, 58, 29, 15, 14, 0],
  ['nste_acs', 'ct_head', 26, 37, 64, 35, 16, 13, 0],
  ['eclampsia', 'cauda_equina', 31, 36, 74, 38, 25, 11, 0],
  ['dig_tox', 'pericarditis', 30, 30, 63, 32, 25, 6, 63],
  ['aaa_rupture', 'caustic', 20, 20, 43, 20, 18, 5, 70],
  ['cardiogenic_shock', 'acpo_ogilvie', 30, 30, 61, 31, 30, 0, 104],
  ['orads_us', 'endometrial_polyp', 14, 17, 47, 13, 21, 13, 37],
  ['ovarian_ca_staging', 'pelvic_congestion', 10, 10, 28, 12, 11, 5, 26],
  ['early_pregnancy_viability', 'ovarian_vein_thrombosis', 7, 7, 21, 8, 9, 4, 21],
  ['fetal_ventriculomegaly', 'fetal_luto', 13, 13, 37, 15, 15, 7, 22],
  ['fetal_hydrops', 'fetal_tuberous_sclerosis', 12, 12, 34, 21, 13, 0, 26],
  ['fetal_abdominal_cyst', 'fetal_goiter', 13, 13, 36, 11, 21, 4, 23],
  ['surg_appendicitis', 'surg_asherman', 123, 144, 474, 89, 290, 95, 1],
])(
  'the trees from %s to %s stand together and complete',
  (first, last, trees, questions, conclusions, red, amber, green, spans) => {
    const keys = [...PATHWAYS.keys()];
    const block = [...PATHWAYS.values()].slice(keys.indexOf(first), keys.indexOf(last) + 1);
    expect({ trees: block.length, ...countNodes(block) }).toEqual({ trees, questions, conclusions, red, amber, green });
    expect(JSON.stringify(block).split('**').length - 1).toBe(spans * 2);
  },
);
