/*
 * Checks what a doctor finds when typing names, abbreviations, everyday words, drugs or whole
 * questions into the search. The tests use the app's own catalogue, so a changed title,
 * description or list of everyday names can alter the ranking expected here. The tables differ in
 * strictness: some demand the first place, some a place in the first three, and others only that a
 * hit is present. Exact scores are fixed in a few places, where they show the distance between
 * kinds of match.
 */
import { expect, test } from 'vitest';
import { pathwayList, sceneList } from './catalogueIndex';
import { EVERYDAY_NAMES } from './everydayNames';
import { localSearch } from './localSearch';
import { allTools } from './toolMeta';

// Case, spaces, dashes, slashes and full-width brackets must all be ignored, down to the same
// score of 105.
test.each(['eGFR', 'egfr', 'e-GFR', ' e（G）F/R '])(
  'the eGFR calculator is the first hit however its name is written: %j',
  query => expect(localSearch(query)[0]).toMatchObject({ kind: 'tool', key: 'egfr', score: 105, sub: '肾功能与给药' }),
);

test.each([
  ['o2er', 'o2_extraction'],
  ['abcd2评分', 'abcd2'],
  ['pao2/fio2', 'pf_ratio'],
])('a calculator whose name has subscript digits is found with normal digits: %s', (query, key) =>
  expect(localSearch(query)[0]?.key).toBe(key),
);

// Once these characters are dropped, nothing is left to search for, and an empty text must not
// match everything.
test('a search text of spaces, dashes and brackets finds nothing', () => expect(localSearch(' -（）/　')).toEqual([]));

test('a search lists matches in the title first, then everyday names, then descriptions', () => {
  expect(localSearch('乳酸').map(hit => hit.key)).toEqual([
    'lactate_interpret',
    'lactate_clearance',
    'hemolysis',
    'cyanide_tox',
  ]);
  // A match outside the title scores far lower: 35 here, against 105 when the same calculator is
  // searched by name.
  expect(localSearch('CKD-EPI').find(hit => hit.key === 'egfr')?.score).toBe(35);
  expect(localSearch('观察者 重复性').at(-1)).toMatchObject({ kind: 'labs', key: '/labs/icc', score: 29 });
  // The scores are copied before sorting because `sort` works in place and would otherwise compare
  // the list with itself. Equal scores may stand next to each other.
  const scores = localSearch('肺').map(hit => hit.score);
  expect(scores).toEqual([...scores].sort((a, b) => b - a));
  expect(localSearch('a', 5)).toHaveLength(5);
});

// The first check is needed because two empty lists would also be equal.
test('a search finds the same tools with both spellings of 综合征 (syndrome)', () => {
  expect(localSearch('综合症')).not.toEqual([]);
  expect(localSearch('综合症')).toEqual(localSearch('综合征'));
});

// Covers question words, full-width letters, synonyms and abbreviations. A place among three is
// enough because some words fit several tools: 房颤评分 concerns both the rhythm disorder and its
// stroke risk.
test.each([
  ['GCS评分', 'gcs'],
  ['要不要做GCS', 'gcs'],
  ['怎么算 ＧＣＳ 评分', 'gcs'],
  ['NIHSS 评分标准', 'nihss'],
  ['Child-Pugh 分级', 'child_pugh'],
  ['肌酐清除率计算公式', 'crcl'],
  ['多田公式', 'abc2'],
  ['Ccr', 'crcl'],
  ['CHADS', 'cha2ds2vasc'],
  ['怎么处理高钾血症', 'hyperkalemia'],
  ['输血指征', 'transfusion'],
  ['取栓适应症', 'stroke_thrombectomy'],
  ['镇静评分', 'rass'],
  ['尿常规', 'urine_interpret'],
  ['肺炎评分', 'curb65'],
  ['去甲肾上腺素', 'infusion_rate'],
  ['脓毒症路径', 'sepsis_bundle'],
  ['哮喘的急救处理流程', 'asthma'],
  ['房颤的抗凝', 'afib_anticoag'],
  ['房颤评分', 'cha2ds2vasc'],
  ['脓毒血症评分', 'sofa'],
  ['脑梗塞评分', 'nihss'],
  ['脑梗塞取栓', 'stroke_thrombectomy'],
  ['新生儿窒息评分', 'apgar'],
  ['新生儿窒息', 'nrp'],
  ['溶栓禁忌症', 'stroke_thrombolysis'],
  ['DKA严重程度', 'dka_hhs'],
  ['肺炎严重程度', 'curb65'],
  ['ANC评分', 'anc'],
  ['退烧药？', 'apap_safety'],
  ['胸疼', 'heart'],
  ['肌酐 高', 'egfr'],
  ['微量泵', 'infusion_rate'],
  ['被狗咬了', 'rabies_pep'],
  ['中风', 'stroke_thrombolysis'],
  ['卒中风险', 'cha2ds2vasc'],
  ['AF评分', 'cha2ds2vasc'],
  ['PE 风险', 'pe_treatment'],
  ['ami溶栓', 'stemi'],
])(
  'the first three hits of a search include the right calculator or guide, even if the doctor types a question or an everyday name: %s',
  (query, key) => expect(localSearch(query, 3).map(hit => hit.key)).toContain(key),
);

// Includes brand names, class names and full product names such as 盐酸左氧氟沙星注射液, where salt and
// dosage form surround the drug name.
test.each([
  ['美罗培南剂量', 'abx_renal'],
  ['怎么用利伐沙班', 'renal_adjust'],
  ['比索洛尔', 'hf_gdmt'],
  ['盐酸左氧氟沙星注射液', 'abx_renal'],
  ['泰能', 'abx_renal'],
  ['稳可信', 'vanco_dose'],
  ['沙坦', 'hf_gdmt'],
  ['呋塞米', 'acute_hf'],
  ['布洛芬', 'ddi_keypoints'],
  ['立普妥', 'stroke_secondary'],
  ['那屈肝素', 'cvst'],
  ['布洛芬和华法林', 'warfarin_inr'],
])('the first three hits of a search for a drug include a tool that mentions the drug or its class: %s', (query, key) =>
  expect(localSearch(query, 3).map(hit => hit.key)).toContain(key),
);

test.each(['房颤评分', '哮喘抢救', '脓毒血症评分', '肺炎严重程度', '高钾血症要不要透析', 'SOFA评分'])(
  'a search shows results after every character that the doctor types: %s',
  query => {
    // Builds each beginning of the text, so SOFA评分 gives S, SO, SOF and so on. `slice` counts
    // UTF-16 units while `Array.from` counts whole characters, so a query with an emoji would be
    // cut in the wrong places.
    const typed = Array.from(query, (_, at) => query.slice(0, at + 1));
    // Comparing the failing beginnings with an empty list makes a failure show which ones found
    // nothing.
    expect(typed.filter(part => localSearch(part).length === 0)).toEqual([]);
  },
);

test('a search for the opioid 舒芬太尼 (sufentanil) lists the opioid dose calculator first', () =>
  expect(localSearch('舒芬太尼')[0]?.key).toBe('mme'));

// The negative score keeps a partial match below full matches: 55 for the tool with the whole
// text, −1 for the other.
test('a tool that contains only a part of the search text is listed below those that contain all of it', () =>
  expect(
    localSearch('体重指数')
      .map(({ key, score }) => [key, score])
      .slice(0, 2),
  ).toEqual([
    ['bmi', 55],
    ['peds_dose', -1],
  ]));

// Stricter than the tables that accept the first three, since these words have one expected first
// answer. 中风风险 must lead to the risk score, but 中风处理 to the pathway.
test.each([
  ['雷击', 'electrical_injury'],
  ['心慌', 'svt'],
  ['要不要做CT', 'ed_rules'],
  ['肝硬化评分', 'child_pugh'],
  ['中风风险', 'cha2ds2vasc'],
  ['中风处理', 'stroke'],
  ['SVT', 'svt'],
  ['AF', 'afib_anticoag'],
  ['ap', 'pancreatitis'],
  ['PESI', 'pesi'],
  ['Apgar', 'apgar'],
  ['服药过量', 'tox'],
])(
  'a search for an everyday name or an abbreviation lists the calculator or pathway that most doctors mean first: %s',
  (query, key) => expect(localSearch(query)[0]?.key).toBe(key),
);

// Passes 'first' as a third argument and expects a score of exactly 35, so a change to the scoring
// can fail this test even if the tool is still found.
test.each([
  ['电除颤', 'vt_vf'],
  ['电复律', 'afib_cardioversion'],
  ['抽搐不止', 'status_epilepticus'],
  ['美托洛尔', 'hf_gdmt'],
])('an answer without a network offers the calculator for an emergency or a common drug: %s', (word, key) =>
  expect(localSearch(word, 3, 'first')).toContainEqual(expect.objectContaining({ key, score: 35 })),
);

// The characters 中风险 stand inside 卒中风险, so plain matching of parts would join two unrelated
// meanings.
test("a search for 卒中风险 (risk of a stroke) doesn't find a pathway that only mentions 中风险 (medium risk)", () =>
  expect(localSearch('卒中风险').map(hit => hit.key)).not.toContain('surg_cbd_stone'));

// The name of the one drug is the ending of the other, so a simple substring search would mix them
// up.
test("a search for 肾上腺素 (adrenaline) doesn't find a calculator for 去甲肾上腺素 (noradrenaline)", () =>
  expect(localSearch('肾上腺素').map(hit => hit.key)).not.toContain('vasopressor'));

// A key that is renamed in the catalogue but not in the list would leave its everyday names
// without a target. Comparing with an empty list names such keys in the failure.
test('each list of everyday names belongs to a calculator, a pathway or a workflow', () => {
  const keys = new Set([...allTools(), ...pathwayList(), ...sceneList()].map(({ key }) => key));
  expect(Object.keys(EVERYDAY_NAMES).filter(key => !keys.has(key))).toEqual([]);
});

// Two of these words are common in titles, and the longest text has 40,000 characters, so work
// that grows steeply with length would show here.
test.each(['表', '评', '评分'])(
  "a search text that repeats a word thousands of times doesn't freeze the app: %s",
  word => expect(localSearch(word.repeat(20_000))).toEqual([]),
);

test('a search for two drugs lists each tool only once, even if it mentions both drugs', () => {
  // Kind and key are joined, so a tool and a pathway that share a key would not be counted as
  // duplicates.
  const ids = localSearch('替格瑞洛 利伐沙班').map(hit => `${hit.kind}:${hit.key}`);
  // Without this check an empty list would pass the comparison of sizes below.
  expect(ids).toContain('tool:periop_bridge');
  expect(new Set(ids).size).toBe(ids.length);
});

test('a search text that consists only of question words finds nothing', () =>
  expect(localSearch('怎么评估')).toEqual([]));

// The kind is checked as well, because a calculator for the same disease would not be enough. The
// position in the list is left open.
test.each([
  ['过敏性休克', 'anaphylaxis'],
  ['高血钾', 'hyperk'],
  ['脑梗', 'stroke'],
  ['上消出血', 'ugib'],
  ['宫外孕', 'ectopic'],
  ['高钾血症治疗', 'hyperk'],
  ['低钠血症怎么纠正', 'hyponatremia'],
  ['脑卒中', 'stroke'],
  ['小儿腹泻', 'ped_dehydration'],
  ['甲醇中毒', 'toxic_alcohol'],
  ['发热惊厥', 'febrile_sz'],
  ['发热抽搐', 'febrile_sz'],
  ['心跳停止', 'cardiac_arrest'],
  ['孕妇出血', 'abruption'],
])('a pathway is found by the everyday name of its disease: %s', (query, key) =>
  expect(localSearch(query)).toContainEqual(expect.objectContaining({ kind: 'pathway', key })),
);
