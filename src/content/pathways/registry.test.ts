/*
 * Guards the pathway data as a whole with three vitest checks: the generated file index agrees
 * with the loaded pathways, lookup stays strict, and selected recommendations keep their safety
 * wording. The first two work on structure and pass whatever the medical text says. The third pins
 * exact Chinese fragments, so rewording a recommendation in a topic file can fail here.
 */
import { expect, test } from 'vitest';
import { PATHWAY_FILES } from '#/generated/pathwayFiles';
import { listPathways, PATHWAYS } from './allPathways';
import { getPathway, pathwayNodeList } from './registry';
import { validatePathway } from './validate';

// Both key lists are sorted, so order does not matter, but a key listed twice in the index or
// missing on either side fails. validatePathway yields a list of problems for each pathway, and
// flatMap joins them, so one problem anywhere breaks the comparison with []. The title check means
// no two pathways may share a title.
test('every decision pathway is in the list, and leads from its first question to a conclusion', () => {
  expect(PATHWAY_FILES.flatMap(file => file.keys).sort()).toEqual([...PATHWAYS.keys()].sort());
  expect([...PATHWAYS.values()].flatMap(validatePathway)).toEqual([]);
  expect(new Set(listPathways().map(({ title }) => title)).size).toBe(PATHWAYS.size);
});

// 'constructor' would be found by a bare lookup on a plain object, through its prototype. 'PE_DX'
// and ' pe_dx' show that case is not folded and spaces are not trimmed.
test('a decision pathway is found only by its exact key', () => {
  for (const key of ['', 'egfr', 'constructor', 'PE_DX', ' pe_dx']) expect(getPathway(key)).toBeNull();
  expect(pathwayNodeList(null)).toEqual([]);
});

// Each row holds a pathway key, a node id and a fragment that must occur literally in that node's
// rec, not in its title or note. For example, 'surg_splenectomy', 'sp_emerg' needs 一旦发热, which
// stands in the sentence on fever after splenectomy. A renamed key or node gives undefined through
// the lookup and fails as well, so rows must move together with renames.
test.each([
  ['svt', 'cardioversion', '窦性心动过速（如失血、脓毒症）不电击'],
  ['vt_wct', 'shock', '疑高钾（如肾衰）同时给钙剂'],
  ['meningitis', 'lp_first', '休克、瘀斑扩散'],
  ['dic', 'di_overt', '立即用全反式维甲酸'],
  ['hit', 'hi_unlikely', '出血者暂停'],
  ['gbs', 'gb_icu', '不用琥珀胆碱'],
  ['hypokalemia', 'iv', '暂停胰岛素'],
  ['acpo_ogilvie', 'ao_med', '机械性梗阻、'],
  ['cyanide_tox', 'cy_anti', '吸入烟雾者单用硫代硫酸钠'],
  ['last_tox', 'la_severe', '不用利多卡因'],
  ['salicylate_tox', 'treat', '必须插管者保持过度通气'],
  ['early_pregnancy_viability', 'ev_failed', '确认孕囊不在剖宫产瘢痕或宫颈'],
  ['acute_panc', 'workup', '排除心肌梗死'],
  ['pheo_crisis', 'ph_crisis', '肺水肿或心衰者不扩容'],
  ['hypoglycemia', 'rule15', '服阿卡波糖者只能用葡萄糖'],
  ['snakebite', 'observe', '银环蛇'],
  ['appendicitis', 'low', '先排除异位妊娠'],
  ['surg_splenectomy', 'sp_emerg', '一旦发热'],
  ['acute_urinary_retention', 'ur_cath', '鞍区麻木'],
  ['dka', 'standard', '儿童按儿童 DKA 路径'],
])(
  'the recommendation itself names the exception that can save a life, because doctors copy only this text: %s, %s',
  (key, node, exception) =>
    expect(getPathway(key)?.nodes[node]).toMatchObject({ rec: expect.stringContaining(exception) }),
);
