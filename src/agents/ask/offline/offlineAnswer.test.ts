/*
 * Checks the answer that the app puts together on the device when the service can't be reached.
 * Each turn goes through `offlineAnswer`, which returns the text `a` and, in `tools`, the computed
 * results, the calculators still to be filled in and the pathways. The large tables pin down how
 * everyday wording leads to a pathway, a decision tree or a calculator, so a change to one search
 * pattern can show up in rows about quite different diseases.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import type { ArchiveRecord } from '#/agents/archive/archiveRecord';
import { treeQuestion } from '#/agents/ask/question/treeQuestion';
import { CHIP_POOLS } from '#/agents/ask/starters/chipPools';
import type { Person } from '#/bedside/critical/person';
import { PATHWAYS } from '#/content/pathways/allPathways';
import { AGENTS, getAgent } from '#/core/agents/registry/registry';
import { loadRegistry } from '#/tools/catalogue/loadRegistry';
import { getClinicalTool } from '#/tools/catalogue/registry';
import { offlineAnswer } from './offlineAnswer';
import { PATHWAYS_WITH_CHILDRENS_CARD } from './offlinePathways';
import { inputsFor } from './offlineTools';

// The tests look up calculators synchronously, so the registry must be loaded first. `void` drops
// the result, because Vitest would take a returned function for a cleanup function.
beforeAll(async () => void (await loadRegistry()));

/**
 * Puts the age into both `params` and `person`, so that the two can't contradict each other.
 */
const answer = (q: string, params: Record<string, number | string> = {}, archive: ArchiveRecord[] = []) => {
  const person = { age: params.age as number | undefined };
  return offlineAnswer(getAgent('cardio')!, { q, params, person }, archive);
};

/**
 * Here the caller must fill in `person` itself. The archive is empty, so no earlier answer can
 * appear.
 */
const asked = (agentId: string, turn: Parameters<typeof offlineAnswer>[1]) =>
  offlineAnswer(getAgent(agentId)!, turn, []);

it('offline, the app’s answer begins with the patient’s critical values', () => {
  const alerts = ['[08:00] 胎心 70 次/分（<110，胎儿心动过缓）', '乳酸 2.5 mmol/L（≥2，需关注）'];
  const { a, tools } = asked('obgyn', { q: '嘿嘿', params: { lactate: 2.5 }, alerts });
  // The dot matches no line break, so the pattern also demands that the fetal heart rate is the
  // only item in the list. The lactate of 2.5, which only needs attention, must not be there.
  expect(a).toMatch(/^\*\*当前连不上.*\n\n### 先处理危急值\n- \[08:00\] 胎心 70.*\n\n本机没有找到.*$/);
  expect(tools).toBeNull();
});

it('offline, the app computes the kidney function, or says which value is missing', () => {
  const pending = answer('嘿嘿', { cr: 90, age: 70 });
  // The question itself matches nothing. The known creatinine alone brings up the calculator.
  expect(pending.tools).toMatchObject({ results: [], pending: [{ key: 'egfr', missing: ['性别'] }] });
  expect(pending.a).toContain('填上数值即可离线计算');

  const { a, tools } = answer('eGFR 多少', { cr: 90, age: 70, sex: 'M', weight: 60 });
  expect(tools?.results?.map(({ key }) => key)).toEqual(['egfr', 'crcl']);
  // A creatinine of 90 µmol/L is about 1.02 mg/dL, for which the CKD-EPI equation of 2021 gives a
  // man of 70 about 79.
  expect(a).toMatch(/### 本机已算\n- eGFR：\*\*79/);
  // The link must carry the unit, or the opened calculator could read 90 as mg/dL.
  expect(decodeURIComponent(tools!.results![0]!.href)).toContain('"scrUnit":"umol"');
});

it('offline, the app offers no children’s calculator for an adult', () => {
  const offered = (age: number) => JSON.stringify(answer('感染性休克怎么处理', { age }).tools?.pending);
  expect(offered(6)).toContain('儿科');
  expect(offered(76)).not.toContain('儿科');
});

// The first question names no disease, so both pathways come from the default diagnosis. In the
// second, the low glucose decides and the diagnosis adds nothing. In the third, the after-effects
// of a stroke and an old infarction are no reason for a pathway, and only the pneumonia counts.
it.each([
  ['去甲肾怎么起，液体给多少', ['sepsis_h1', 'cap_dispo'], 'infusion_rate'],
  ['血糖 2.1 怎么办', ['hypoglycemia'], undefined],
  ['现在怎么办', ['cap_dispo'], undefined, '脑梗死后遗症，陈旧性心肌梗死，肺炎'],
])(
  'offline, the app suggests decision pathways for the patient’s diagnosis if the question names no disease: %s',
  (q, pathways, tool, diagnosis = '脓毒性休克，肺炎') => {
    const { tools } = offlineAnswer(getAgent('emergency')!, { q }, [], diagnosis);
    expect([tools?.pathways?.map(({ key }) => key), tools?.pending?.[0]?.key]).toEqual([pathways, tool]);
  },
);

it.each([
  ['碳酸氢钠怎么补', ['hco3_deficit']],
  ['TAVI术后第3天，心率36', []],
  ['心率慢怎么办', []],
  ['脑梗死怎么处理', expect.arrayContaining(['nihss'])],
])(
  'offline, the app finds a calculator by the first of its everyday names, because the others are too vague: %s',
  (q, keys) => expect((answer(q).tools?.pending ?? []).map(({ key }) => key)).toEqual(keys),
);

// `expandAbbreviations` turns AMI into "AMI 心肌梗死". Because the abbreviation stays, a title that
// contains it can still be found.
it('offline, the app finds a calculator whose title contains the typed abbreviation: AMI', () =>
  expect(answer('AMI怎么办').tools?.pending?.map(({ key }) => key)).toEqual(['sgarbossa']));

it('offline, a question about 肺栓塞溶栓 gets the calculators for 肺栓塞 (embolism), although a pathway has this whole name', () =>
  expect(answer('肺栓塞溶栓指征').tools?.pending?.map(({ key }) => key)).toContain('pe_treatment'));

it('offline, the app offers the children’s kidney formula for a child, not that for adults', () => {
  const { tools } = answer('尿少怎么办', { cr: 90, age: 2, sex: 'M', weight: 12 });
  // The Schwartz formula needs a height, which is not among the values, so there is no result yet.
  expect(tools).toMatchObject({ results: [], pending: [{ key: 'schwartz' }] });
});

// Dialysis removes creatinine from the blood, so the value of 70 says nothing about how well the
// kidneys work.
it('offline, the app calculates no eGFR for a patient on dialysis, even if the doctor asks for it', () => {
  const params = { cr: 70, age: 60, sex: 'M', weight: 60 };
  const dialysed = { age: 60, renal: 'dialysis' as const };
  expect(asked('cardio', { q: '嘿嘿', params, person: dialysed }).tools).toBeNull();
  expect(asked('cardio', { q: 'eGFR 多少', params, person: dialysed }).tools?.results).toEqual([]);
});

it('fills a calculator with the patient’s values and names the missing ones', () => {
  // The sex "X" fits neither formula, so it is reported as missing instead of being passed on.
  expect(inputsFor('egfr', { cr: 90, age: 70, sex: 'X' })).toEqual({
    tool: getClinicalTool('egfr'),
    v: { scr: '90', scrUnit: 'umol', age: '70' },
    missing: ['性别'],
  });
  // Plain objects inherit a property named "constructor", so a careless lookup by key would find
  // something here.
  expect(inputsFor('constructor', {})).toBeNull();
});

it('offline, the app still offers the eGFR calculator if the automatic calculation fails', () => {
  // Makes the calculator fail. The tool object is shared by all tests in this file, so the mock is
  // removed before the other checks.
  const compute = vi.spyOn(getClinicalTool('egfr')!, 'compute').mockImplementation(() => JSON.parse(''));
  const { tools } = answer('嘿嘿', { cr: 90, age: 70, sex: 'M' });
  expect(compute).toHaveBeenCalled();
  compute.mockRestore();
  expect(tools).toMatchObject({ results: [], pending: [{ key: 'egfr', missing: [] }] });
});

it('offline, the app answers a question with a decision tree and an earlier answer to the same question', () => {
  const q = '房颤抗凝怎么选择';
  const at = new Date(2026, 2, 5).getTime();
  const sources = [
    { id: 1, title: '指南' },
    { id: 2, title: '共识' },
  ];
  const past = { id: 'cardio:1', agentId: 'cardio', agentName: '心内', turnId: 1, at, q, sources };
  const { a } = answer(q, {}, [{ ...past, a: `甲 [1,2]\n\n${'乙'.repeat(700)}` }]);
  expect(a).toMatch(/### .*房颤.*\n- \*\*.+\*\*：.+ → .+\n[\s\S]*\n\n来源：/);
  expect(a).toContain(
    `### 你以前问过（3月5日 · 心内）\n> ${q}\n\n**以下回答可能是针对另一位患者的，用药和剂量不可照用。**`,
  );
  // The citation [1,2] is gone and the blank line has become a single line break. The excerpt ends
  // after 600 characters: 甲, the line break and 598 times 乙.
  expect(a).toContain(`\n\n甲\n${'乙'.repeat(598)}…（在`);
  expect(answer(q, {}, [{ ...past, a: '甲', unfinished: true }]).a).toMatch(/\n回答未完.*\n\n甲$/);
  // Quotation marks show that the earlier question was worded differently from the present one.
  expect(answer(q, {}, [{ ...past, q: `65岁${q}`, a: '甲' }]).a).toContain(`\n> “65岁${q}”\n`);
  // The name must vanish from both the question and the answer.
  expect(answer(q, {}, [{ ...past, q: `王建国${q}`, a: '王建国可用', name: '王建国' }]).a).not.toContain('王建国');
});

it.each([
  ['peds', '儿童脱水：先分度，再选口服还是静脉', 15],
  ['neuro', '脑出血：降压和逆转抗凝', 10],
])('offline, a tap on a decision tree opens this tree, whatever the patient’s age: %s, %s', (agentId, title, age) => {
  expect(asked(agentId, { q: treeQuestion(title), params: { age }, person: { age } }).a).toContain(`### ${title}\n`);
});

it('offline, the app finds an earlier answer about a child, even if the question doesn’t mention the age', () => {
  const q = '血糖 30，呼吸深大，怎么补液';
  const past = { id: 'peds:1', agentId: 'peds', agentName: '儿科', turnId: 1, at: 1, q, a: '甲', sources: [] };
  expect(answer(q, { age: 3 }, [past]).a).toContain('### 你以前问过');
});

// Age, sex and "怎么处理" are the same in several archived questions and must not make them match.
// 低钾血症 must not find 高钾血症 although most characters agree, whereas 高血钾 must, because it is the same
// disorder.
it.each([
  ['70岁男性，低钾血症，怎么处理', ['低钾血症用什么药']],
  ['70岁男性，高血钾，怎么处理', ['65岁男性，高钾血症，怎么处理']],
  ['70岁男性，带状疱疹，怎么处理', []],
  ['70岁男性，怎么处理', []],
  ['抗 MDA-5 抗体阳性怎么处理', ['抗 MDA-5 抗体阳性怎么处理']],
])('offline, the app shows earlier answers only for the same disease: "%s" %j', (q, expected) => {
  const others = ['高钾血症', '高钠血症', '银屑病'].map(disease => `65岁男性，${disease}，怎么处理`);
  const archive = [...others, '低钾血症用什么药', '抗 MDA-5 抗体阳性怎么处理'].map((past, at) => ({
    ...{ id: `cardio:${at}`, agentId: 'cardio', agentName: '心内', turnId: at, at, q: past, a: '甲', sources: [] },
  }));
  // The quotation marks are optional in the pattern, because a question identical to the present
  // one is shown without them.
  expect(Array.from(answer(q, {}, archive).a.matchAll(/^> “?(.*?)”?$/gm), ([, past]) => past)).toEqual(expected);
});

// Each row gives the agent, the question, the first pathway, the decision tree's title up to its
// colon and, if needed, the person. `undefined` means no pathway and an empty string no tree.
// Neighbouring rows often differ in one decisive word. For example, "pe 孕33周 硫酸镁怎么给" first becomes
// "PE 肺栓塞 孕33周…", then 子痫前期 because of the pregnancy, and leads to eclampsia. In "产后3天 胸痛 pe怎么查",
// the chest pain prevents this second step, so it leads to pulmonary embolism.
it.each<[agent: string, question: string, pathway: string | undefined, tree: string, person?: Person]>([
  ['emergency', '高钾血症 K 7.4，先给什么', 'hyperk', ''],
  ['emergency', '血钠 112，抽搐，3% 盐水怎么给', 'hyponatremia', ''],
  ['emergency', '对乙酰氨基酚吃了 20 片', 'apap_tox', ''],
  ['emergency', '呕血，肝硬化，BP 88/54，GBS 几分', 'variceal_bleed', ''],
  ['emergency', '孕 38 周抽搐，血压 180/120 mmHg', 'eclampsia', ''],
  ['emergency', '去甲肾上腺素怎么配，从多少起步？', undefined, ''],
  ['cardio', '主动脉夹层，BP 190/110，HR 102，先用什么药', 'aortic_dissection', ''],
  ['cardio', 'STEMI 不能及时做 PCI，怎么溶栓？', 'stemi', '急性胸痛'],
  ['cardio', '快室率房颤伴低血压怎么处理', 'af_anticoag', ''],
  ['resp', '重症肺炎用什么抗生素', 'cap_dispo', '社区获得性肺炎'],
  ['endo', '血糖 38 mmol/L，嗜睡，怎么补液', 'hhs', '高血糖'],
  ['endo', '妊娠 8 周 TSH 5.8 mIU/L，要不要开始左甲状腺素？', undefined, ''],
  ['obgyn', '孕 34 周血压 165/112 伴头痛，硫酸镁怎么给？', 'eclampsia', '孕 20 周后血压高'],
  ['peds', '过敏后喘、血压低，15 kg', 'anaphylaxis', ''],
  ['peds', '8 岁酮症酸中毒，胰岛素怎么给', 'ped_dka', ''],
  ['peds', '儿童重症肺炎的判断标准是什么？', undefined, ''],
  ['neuro', '右侧无力伴失语 2 小时，CT 未见出血，能溶栓吗', 'stroke', '疑似卒中'],
  ['neuro', '左侧无力，CT 示右侧基底节出血约 20 mL', 'ich', '脑出血'],
  ['emergency', '地高辛浓度 4.2，恶心，心率 38', 'dig_tox', ''],
  ['emergency', '房颤患者突发剧烈肚子疼', 'mesenteric_ischemia', ''],
  ['emergency', '肠系膜上动脉栓塞腹痛 6 小时，取栓还是先探查？', 'mesenteric_ischemia', ''],
  ['emergency', '苯二氮䓬过量用什么解救', 'benzo_od', ''],
  ['emergency', '苯二氮卓中毒', 'benzo_od', ''],
  ['emergency', '用了苯二氮䓬后呼吸抑制怎么办', 'benzo_od', ''],
  ['emergency', 'SSRI 起效前能短期用苯二氮䓬吗？', undefined, ''],
  ['emergency', '肺炎克雷伯产 KPC 酶，头孢他啶阿维巴坦怎么用？', undefined, ''],
  ['imaging', '新生儿呼吸窘迫综合征和湿肺的胸片区别？', undefined, ''],
  ['emergency', '垂体瘤突发头痛，视力下降', 'pituitary_apoplexy', ''],
  ['emergency', '美托洛尔吃了 30 片，血压 70/40', 'ccb_bb_tox', ''],
  ['emergency', '拉黑大便三天，头晕', 'ugib', ''],
  ['emergency', '停经 50 天，晕倒，肚子痛', 'ectopic', ''],
  ['emergency', '孕 30 周\n宫缩，破水', 'preterm_labor', ''],
  ['emergency', '抽了 5 mL 血送检', undefined, ''],
  ['emergency', '肾功能不全，抗生素怎么减', undefined, ''],
  ['neuro', '左侧偏瘫，NIHSS 12，血压 195/110', 'stroke', '疑似卒中'],
  ['emergency', '咳嗽 3 个月，血糖 30', 'dka', ''],
  ['obgyn', '宫外孕，血压 70/40', 'ectopic', '早孕出血'],
  ['obgyn', '孕 39 周，见红', undefined, ''],
  ['neuro', '突然说不出话，10 分钟恢复了', 'tia_abcd2', 'TIA'],
  ['peds', '孩子血糖 30，呼吸深大', 'ped_dka', ''],
  ['peds', '孩子血钾 7.1', undefined, ''],
  ['emergency', '男 14 个月，水样便，眼窝凹', 'ped_dehydration', ''],
  ['endo', '酮症，胰岛素怎么配', 'ped_dka', '', { age: 6 }],
  ['peds', '胆红素 350', 'neonatal_jaundice', '', { age: 0.01 }],
  ['obgyn', '血压 170/112', 'eclampsia', '', { maternity: 'post' }],
  ['emergency', '哮喘病人吃虾后全身风团，血压 70/40', 'anaphylaxis', '', { age: 40 }],
  ['emergency', '哮喘病人能用阿司匹林吗', 'asthma_ex', '', { age: 40 }],
  ['cardio', '男，3天，胸痛', undefined, '急性胸痛', { age: 68 }],
  ['cardio', 'nstemi 什么时候造影', 'nste_acs', '急性胸痛'],
  ['resp', 'copd 加重，要上无创吗', 'aecopd', ''],
  ['cardio', 'svt 用什么药', 'svt', ''],
  ['emergency', 'vf 除颤三次', 'cardiac_arrest', ''],
  ['emergency', '另一个宝宝 8 kg，骤停', 'cardiac_arrest', ''],
  ['emergency', '激素骤停', undefined, ''],
  ['emergency', 'Dka 补液', 'dka', ''],
  ['emergency', '胸闷气短，左小腿肿', 'pe_dx', ''],
  ['emergency', '心肌梗塞能溶栓吗', 'stemi', ''],
  ['emergency', '吃了虾，嘴唇肿，喘', 'anaphylaxis', ''],
  ['emergency', '慢阻肺，喘，用什么抗生素', 'aecopd', ''],
  ['obgyn', '上腹痛，血小板 55', 'hellp_syndrome', '', { maternity: 'preg' }],
  ['neuro', '女性，头晕两天', 'vertigo', ''],
  ['emergency', 'k 7.2，心电图宽 qrs', 'hyperk', ''],
  ['emergency', '胸闷气短两天，腿肿', 'ahf', ''],
  ['emergency', '大小便解不出，双腿没力，肺癌', 'mscc', ''],
  ['neuro', '左边没力 1 小时，血压 200/110', 'stroke', ''],
  ['obgyn', '破水，孕 33 周', 'preterm_labor', ''],
  ['obgyn', '孕32周 宫缩 硫酸镁怎么给', 'preterm_labor', ''],
  ['obgyn', 'pe 孕33周 硫酸镁怎么给', 'eclampsia', '孕 20 周后血压高'],
  ['obgyn', '产后3天 胸痛 pe怎么查', 'pe_dx', ''],
  ['emergency', 'bp85/50 发热39', 'sepsis_h1', ''],
  ['emergency', '3岁 抽了十分钟还在抽', 'status_epi', '', { age: 3 }],
  ['peds', '6个月 发热40 抽了一次', 'febrile_sz', ''],
  ['peds', '8岁 喘得厉害 沙丁胺醇多少', 'asthma_ex', '儿童喘息'],
  ['emergency', '胸痛 v2-v4抬高', 'stemi', ''],
  ['emergency', '吃了二十片安定', 'benzo_od', ''],
  ['emergency', '抽了 安定几毫克', 'status_epi', '', { age: 5 }],
  ['emergency', '心率230 吃奶差', 'svt', '', { age: 0.5 }],
  ['emergency', '右上腹疼 发烧 黄 血压低', 'cholangitis', ''],
  ['emergency', '半身不遂 血糖2.0', 'hypoglycemia', ''],
  ['emergency', '脖子摔了 手脚麻', 'cspine', ''],
  ['emergency', '打了麻药 抽了', 'last_tox', ''],
  ['emergency', '小腿肿 剧痛 脚没知觉', 'compartment_syndrome', ''],
  ['emergency', '发热 头疼 脖子硬', 'meningitis', ''],
  ['endo', '粘液性水肿', 'myxedema', ''],
  ['endo', '停了强的松 吐 血压80/50 低钠', 'adrenal_crisis', ''],
  ['emergency', '憋气 躺不平 血压190/110', 'ahf', ''],
  ['emergency', '吃火锅后喉咙紧说不出话，血压 70/40', 'anaphylaxis', ''],
  ['emergency', '尿毒症，心率 35，T 波很尖', 'hyperk', ''],
  ['emergency', '孕 28 周，肚子硬得像板，见红', 'abruption', ''],
  ['emergency', '一家人头晕恶心，用煤炉', 'co_poison', ''],
  ['emergency', '腰痛，脚没力，小便解不出', 'cauda_equina', ''],
  ['emergency', '长途飞行后气短，腿肿', 'pe_dx', ''],
  ['emergency', '刚生完 PE 头痛', 'eclampsia', ''],
  ['emergency', '突发言语不清1h', 'stroke', ''],
  ['emergency', '嘴唇紫 端坐 粉红泡沫痰', 'ahf', ''],
  ['emergency', '眼皮下垂 下午重 现在憋气', 'myasthenic_crisis', ''],
  ['emergency', 'P/F 90 双肺白', 'ards', ''],
  ['emergency', '肌酐一天涨一倍 尿少', 'aki', ''],
  ['peds', '3岁 20kg 惊厥5min', 'status_epi', ''],
  ['peds', '喝奶后青紫 呼吸停', undefined, ''],
  ['peds', '喝奶后全身风团', 'anaphylaxis', ''],
  ['peds', '男，18天，发热', undefined, '发热婴儿', { age: 18 / 365 }],
  ['peds', '生后5周，发热', undefined, '发热婴儿', { age: 35 / 365 }],
  ['peds', '男，5月，发热', undefined, '', { age: 5 / 12 }],
  ['emergency', '夜里憋醒 腿肿 喘', 'ahf', ''],
  ['emergency', '嘴角歪 说话大舌头', 'stroke', ''],
  ['emergency', '吐咖啡色 血压90/60', 'ugib', ''],
  ['obgyn', '胎盘下不来 出血800', 'pph', ''],
])(
  'offline, the app finds the right pathway and decision tree: %s, "%s", %s, %s, %j',
  (agentId, q, pathway, tree, person = agentId === 'peds' ? { age: 1 } : {}) => {
    // Without a person of its own, a row for "peds" is about a child of one year.
    const { a, tools } = asked(agentId, { q, params: { weight: 65 }, person });
    expect(tools?.pathways?.[0]?.key).toBe(pathway);
    // Takes the first heading that contains a full-width colon. Headings without one are passed
    // over.
    expect(/^### (.*?)：/m.exec(a)?.[1] ?? '').toBe(tree);
  },
);

// One raised figure is enough: 130/95 counts for its lower value, 130~150/90 for the end of its
// range, and 165/112 although a normal reading came before. Two fetal heart rates such as 145/138
// must not be read as a pressure. A headache changes nothing at 118/72, but it does at 138/88.
it.each([
  ['血压 118/72', false],
  ['bp：120-130/70-80 97%', false],
  ['血压正常，双胎胎心 145/138', false],
  ['血压 118/72，宫高/腹围 34/102', false],
  ['血压一直正常，胎心 140-150 次/分', false],
  ['血压 118/72，头痛', false],
  ['血压 138/88，头痛', true],
  ['血压 130/95', true],
  ['血压 130~150/90', true],
  ['血压高，低压110', true],
  ['血压低压110', true],
  ['血压 118/72，胎心 140，复测 165/112', true],
  ['血压 130-160', true],
  ['血压不稳定', true],
  ['高血压 130/80', true],
  ['血压控制在 130/80 行吗', true],
  ['抽搐，血压 130/80', true],
])(
  'offline, a normal blood pressure in pregnancy doesn’t lead to the decision tree for hypertension: "%s" %s',
  (pressure, expected) => {
    // The pregnancy is known only from the question, since no person is given.
    expect(asked('obgyn', { q: `孕35周，见红，${pressure}` }).a.includes('### 孕 20 周后血压高')).toBe(expected);
  },
);

it.each([
  ['去甲肾上腺素怎么配，从多少起步？', 'infusion_rate'],
  ['华法林 INR 8 牙龈出血', 'anticoag_reversal'],
  ['鼻血止不住 在吃华法林', 'anticoag_reversal'],
  ['Hb 58 输多少血', 'transfusion'],
  ['eGFR 25 还能用二甲双胍吗', 'egfr'],
  ['新生儿血糖 1.9', 'neonatal_hypoglycemia'],
  ['新生儿不哭 心率60', 'nrp'],
  ['GIR 怎么算', 'gir'],
  ['被马蜂蛰 全身风团 肾上腺素几毫克', 'anaphylaxis'],
  ['3岁 从床上摔下 吐了', 'pecarn'],
  ['inr 9 没出血', 'warfarin_inr'],
  ['去甲4mg配50ml 8ml/h是多少', 'infusion_rate'],
  ['胸口疼 出汗', 'heart'],
  ['大汗 胸口压着疼 左胳膊麻', 'heart'],
  ['快速房颤 血压75/40 多少焦', 'afib_rate_rhythm'],
  ['吃着阿哌沙班 摔了头', 'anticoag_reversal'],
])('offline, the app first offers the calculator that fits the doctor’s question best: "%s" %s', (q, key) => {
  const { results, pending } = answer(q, { weight: 65 }).tools!;
  // The weight of 65 kg alone must not produce a result. Only the first calculator offered is
  // compared.
  expect([results, pending?.[0]?.key]).toEqual([[], key]);
});

// The digits belong to the name in CYP2C19 and ORF1ab, but are a separate value in DKA5h and
// BNP900pg. The lists are compared in full, so an extra calculator fails the test.
it.each([
  ['低钾血症抢救流程', []],
  ['CHA2DS2-VASc 3分要抗凝吗', ['cha2ds2vasc', 'anticoag_reversal', 'periop_bridge', 'afib_anticoag']],
  ['体重指数28', ['bmi']],
  ['ORF1ab Ct 22，核酸还阳怎么办', []],
  ['CYP2C19慢代谢，氯吡格雷换什么', []],
  ['DKA5h 血糖不降', ['dka_hhs', 'dka_mpm']],
  ['BNP900pg 喘', ['cardiac_markers']],
])('offline, every calculator that the app offers fits the doctor’s question: "%s"', (q, keys) =>
  expect(answer(q).tools?.pending?.map(({ key }) => key) ?? []).toEqual(keys),
);

it('offline, a question about a child in cardiac arrest leads to the emergency doses for children', () => {
  const referring = [...PATHWAYS.values()]
    .filter(tree => JSON.stringify(tree).includes('儿童急救剂量卡'))
    .map(({ key }) => key);
  // A pathway that starts or stops mentioning the children's dose card must also be added to or
  // removed from this constant. The sets make order and duplicates irrelevant.
  expect(new Set(PATHWAYS_WITH_CHILDRENS_CARD)).toEqual(new Set(referring));
  const offered = (age: number) =>
    asked('emergency', { q: '心脏骤停，肾上腺素多少', person: { age } }).tools?.pending?.[0]?.key;
  expect([offered(3), offered(40)]).toEqual(['peds_code', 'ttm']);
});

it('offline, the app considers the patient’s pregnancy even if the question doesn’t mention it', () => {
  const q = '血压高，先给什么药';
  const pregnant = asked('obgyn', { q, params: { sbp: 170, dbp: 112 }, person: { maternity: 'preg' } });
  expect(pregnant.tools?.pathways?.[0]?.key).toBe('eclampsia');
  expect(pregnant.a).toContain('### 孕 20 周后血压高');
  // Asking the obstetrics agent is not enough: without `maternity`, the same question finds
  // nothing.
  expect(asked('obgyn', { q, params: { sbp: 170 } }).tools).toBeNull();
});

it('offline, the app calculates no score or dose from the patient’s weight alone', () => {
  const questions = AGENTS.flatMap(agent => [
    ...(agent.cases ?? []).map(({ text }) => [agent, text] as const),
    ...[...(CHIP_POOLS.get(agent.id)?.pools.values() ?? [])].flat().map(q => [agent, q] as const),
  ]);
  // Questions with a digit are left out, because they may bring values of their own that allow a
  // calculation.
  const computed = questions.filter(
    ([agent, q]) => !/\d/.test(q) && offlineAnswer(agent, { q, params: { weight: 65 } }, []).tools?.results?.length,
  );
  // The count guards against an empty list of questions, with which the second check would pass
  // without testing anything.
  expect([questions.length > 400, computed]).toEqual([true, []]);
});
