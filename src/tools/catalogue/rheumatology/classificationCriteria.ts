import { items, NO_YES, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, isYes, pointsOf, sumPoints } from '#/tools/kit/read';
import { cautionLine, line } from '#/tools/kit/result';
import type { CalcResult, ClinicalTool, ResultLine } from '#/tools/types';

/** The result if the criteria don't apply, because an entry criterion is missing or an exclusion is present. */
function notScored(label: string, value: string, reason: ResultLine, interpret: string): CalcResult {
  return { primary: { label, value, unit: '' }, level: 'info', lines: [reason], interpret };
}

const CASPAR_PSORIASIS = select(
  'pso',
  '银屑病',
  scoredAnswers('无 (0)', '个人史 (1)', '现患 (2)', ['1f', '仅家族史 (1)']),
);
const CASPAR_ITEMS = [
  CASPAR_PSORIASIS,
  select('nail', '甲营养不良', scoredAnswers('无 (0)', '有 (1)')),
  select('rf_neg', '类风湿因子阴性', scoredAnswers('否/RF 阳性 (0)', '是 — RF 阴性 (1)')),
  ...items(scoredAnswers('无 (0)', '有 (1)'), { dactylitis: '指/趾炎（现患或病史）', juxta: '影像见关节旁新骨形成' }),
];
const CASPAR_INPUTS = [
  select('inflam', '炎性关节病（关节/脊柱/附着点）', numberedAnswers(['无', '有（必需）'])),
  ...CASPAR_ITEMS,
];

const caspar: ClinicalTool = {
  key: 'caspar',
  name: 'CASPAR 银屑病关节炎分类标准',
  short: 'CASPAR',
  icon: '🦴',
  group: '风湿免疫',
  desc: '在已有炎性关节病的前提下，按 CASPAR 计分对银屑病关节炎进行分类。',
  inputs: CASPAR_INPUTS,
  compute(v) {
    if (!allAnswered(CASPAR_INPUTS, v)) return { error: '请完成炎性关节病状态与全部 CASPAR 项目。' };
    if (!isYes(v.inflam))
      return notScored(
        'CASPAR',
        '不适用',
        line('前提', '须先有炎性关节/脊柱/附着点病。'),
        'CASPAR 仅在存在炎性关节病时应用。',
      );

    const total = sumPoints(CASPAR_ITEMS, v);

    return {
      primary: { label: 'CASPAR 分', value: String(total), unit: '' },
      level: total >= 3 ? 'warn' : 'ok',
      lines: [
        line('分类', total >= 3 ? '≥3 — 符合 PsA 分类' : '<3 — 未达分类'),
        line('银屑病计分', String(pointsOf(CASPAR_PSORIASIS, v))),
      ],
      interpret:
        '有炎性关节病且 ≥3 分者分类为银屑病关节炎（现患银屑病 2 分，个人史或家族史 1 分）。本标准是分类的辅助工具，不能代替风湿科鉴别诊断。',
    };
  },
  note: `CASPAR 标准（Arthritis Rheum 2006）。${FOR_PHYSICIANS}`,
};

const RA_DOMAINS = [
  select(
    'joints',
    '关节受累',
    scoredAnswers(
      '1 个大关节 (0)',
      '2–10 个大关节 (1)',
      '1–3 个小关节（±大关节）(2)',
      '4–10 个小关节（±大关节）(3)',
      '>10 个关节（至少 1 个小关节）(5)',
    ),
  ),
  select(
    'sero',
    '血清学',
    scoredAnswers('RF 与 ACPA 均阴性 (0)', '低滴度阳性 RF 或 ACPA (2)', '高滴度阳性 RF 或 ACPA (3)'),
  ),
  select('apr', '急性时相反应物', scoredAnswers('CRP 与 ESR 均正常 (0)', 'CRP 或 ESR 异常 (1)')),
  select('duration', '症状持续时间', scoredAnswers('<6 周 (0)', '≥6 周 (1)')),
];
const RA_INPUTS = [
  select('eligible', '≥1 关节明确临床滑膜炎且不能更好用其他病解释', numberedAnswers(['否', '是（必需）'])),
  ...RA_DOMAINS,
];

const acrEularRa: ClinicalTool = {
  key: 'acr_eular_ra',
  name: '2010 ACR/EULAR 类风湿关节炎分类评分',
  short: 'ACR/EULAR RA',
  icon: '🦴',
  group: '风湿免疫',
  desc: '2010 年计分法：有符合条件的滑膜炎时，总分 ≥6（满分 10）分类为类风湿关节炎。',
  inputs: RA_INPUTS,
  compute(v) {
    if (!allAnswered(RA_INPUTS, v)) return { error: '请完成适用性与全部分域。' };
    if (!isYes(v.eligible))
      return notScored(
        'ACR/EULAR RA',
        '不适用',
        line('前提', '须有 ≥1 关节明确滑膜炎且不能更好用其他病解释。'),
        '无合格滑膜炎时不要套用本评分。',
      );

    const score = sumPoints(RA_DOMAINS, v);

    return {
      primary: { label: 'ACR/EULAR 分', value: String(score), unit: '/10' },
      level: score >= 6 ? 'warn' : 'ok',
      lines: [line('分类', score >= 6 ? '≥6 — 符合肯定 RA 分类' : '<6 — 未达分类（可随时间再评）')],
      interpret:
        '2010 年评分为关节受累（0–5）、血清学（0–3）、急性时相反应物（0–1）与病程（0–1）之和；有符合条件的滑膜炎且 ≥6 分者分类为肯定的 RA。有典型骨侵蚀者可经另一途径分类。分类结果不决定具体用药。',
    };
  },
  note: `ACR/EULAR 2010 类风湿关节炎分类标准。${FOR_PHYSICIANS}`,
};

const GOUT_DOMAINS = [
  select(
    'pattern',
    'Joint/bursa pattern (highest ever)',
    scoredAnswers(
      'Other / polyarticular only (0)',
      'Ankle or midfoot mono/oligo without 1st MTP (1)',
      '1st MTP mono/oligo (2)',
    ),
  ),
  select(
    'chars',
    "Episode characteristics count (erythema / can't bear touch / can't use joint)",
    scoredAnswers('None (0)', 'One (1)', 'Two (2)', 'Three (3)'),
  ),
  select(
    'timecourse',
    'Typical time-course episodes (≥2 of: max pain <24h, resolve ≤14d, complete intercritical resolution)',
    scoredAnswers('No typical episodes (0)', 'One typical episode (1)', 'Recurrent typical episodes (2)'),
  ),
  select('tophus', 'Clinical tophus', scoredAnswers('否 (0)', '是 (4)')),
  select(
    'urate',
    'Serum urate (highest, ideally off ULT)',
    scoredAnswers('<4 mg/dL (−4)', '4–<6 mg/dL (0)', '6–<8 mg/dL (2)', '8–<10 mg/dL (3)', '≥10 mg/dL (4)'),
  ),
  select(
    'sf_neg',
    'Synovial fluid of symptomatic joint MSU-negative',
    scoredAnswers('Not done / not negative (0)', 'MSU-negative (−2)'),
  ),
  ...items(scoredAnswers('Absent / not done (0)', 'Present (4)'), {
    imaging_urate: 'Imaging urate deposition (US double-contour or DECT)',
    erosion: 'Radiographic gout-related erosion (hands/feet)',
  }),
];
const GOUT_INPUTS = [
  select(
    'entry',
    '≥1 episode swelling/pain/tenderness in a peripheral joint or bursa',
    numberedAnswers(['否', 'Yes (required)']),
  ),
  select(
    'msu',
    'MSU crystals in symptomatic joint/bursa or tophus (sufficient)',
    numberedAnswers(['No / not demonstrated', 'Yes — sufficient for classification']),
  ),
  ...GOUT_DOMAINS,
];

const acrEularGout: ClinicalTool = {
  key: 'acr_eular_gout',
  name: '2015 ACR/EULAR 痛风分类',
  short: 'ACR/EULAR 痛风',
  icon: '🦴',
  group: '风湿免疫',
  desc: '满足进入标准后，凭尿酸钠（MSU）结晶这一充分标准，或评分 ≥8 分，分类为痛风。',
  inputs: GOUT_INPUTS,
  compute(v) {
    if (!allAnswered(GOUT_INPUTS, v)) return { error: '请完成进入标准、充分标准与全部评分域。' };
    if (!isYes(v.entry))
      return notScored(
        'ACR/EULAR Gout',
        'Not applicable',
        line('Entry', 'Requires ≥1 peripheral joint/bursa symptomatic episode.'),
        'Do not apply scoring without the entry criterion.',
      );
    if (isYes(v.msu))
      return {
        primary: { label: 'ACR/EULAR Gout', value: 'Classifies (MSU sufficient)', unit: '' },
        level: 'warn',
        lines: [line('Pathway', 'Sufficient criterion met — score not required')],
        interpret: '有症状的关节、滑囊或痛风石中检出 MSU 结晶即可分类为痛风，无需再计分。分类不等于必须治疗。',
      };

    const score = sumPoints(GOUT_DOMAINS, v);

    return {
      primary: { label: 'ACR/EULAR score', value: String(score), unit: '' },
      level: score >= 8 ? 'warn' : 'ok',
      lines: [line('Classification', score >= 8 ? '≥ 8 — classifies as gout' : '< 8 — does not classify')],
      interpret:
        '满足进入标准后，将各分级评分域（临床、血尿酸、滑液、影像）相加，≥8 分分类为痛风。滑液 MSU 阴性（−2）与血尿酸很低（−4）会减分。本标准用于研究与结构化记录，本身不是床旁诊断。',
    };
  },
  note: `ACR/EULAR 痛风分类标准，Ann Rheum Dis / Arthritis Rheumatol 2015。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

const PMR_CLINICAL = [
  select('stiffness', 'Morning stiffness > 45 minutes', scoredAnswers('否 (0)', '是 (2)')),
  select('hip', 'Hip pain or limited hip ROM', scoredAnswers('否 (0)', '是 (1)')),
  select('sero_neg', 'RF and/or ACPA negative', scoredAnswers('No (positive) (0)', 'Yes — negative (2)')),
  select(
    'no_other',
    'Absence of other joint involvement',
    scoredAnswers('No (other joints involved) (0)', 'Yes — absent (1)'),
  ),
];
const PMR_ULTRASOUND = items(scoredAnswers('No / N/A (0)', '是 (1)'), {
  us_sh: 'US: both shoulders abnormal',
  us_hip: 'US: ≥1 shoulder AND ≥1 hip abnormal',
});
const PMR_INPUTS = [
  select(
    'entry',
    'Age ≥50 + bilateral shoulder aching + abnormal CRP and/or ESR',
    numberedAnswers(['否', 'Yes (required)']),
  ),
  ...PMR_CLINICAL,
  select(
    'us_mode',
    'Ultrasound available / used in scoring?',
    numberedAnswers(['No US pathway (threshold ≥4)', 'US pathway (threshold ≥5)']),
  ),
  ...PMR_ULTRASOUND,
];

const acrEularPmr: ClinicalTool = {
  key: 'acr_eular_pmr',
  name: '2012 ACR/EULAR PMR 分类',
  short: 'ACR/EULAR PMR',
  icon: '🦴',
  group: '风湿免疫',
  desc: '2012 年风湿性多肌痛暂定分类标准：不用超声时 ≥4 分，用超声时 ≥5 分。',
  inputs: PMR_INPUTS,
  compute(v) {
    if (!allAnswered(PMR_INPUTS, v)) return { error: '请完成进入标准与全部 PMR 评分项。' };
    if (!isYes(v.entry))
      return notScored(
        'ACR/EULAR PMR',
        'Not applicable',
        line('Entry', 'Needs age≥50, bilateral shoulder aching, abnormal CRP/ESR.'),
        'Do not apply without required entry features. Always consider GCA red flags.',
      );

    const hasUltrasound = isYes(v.us_mode);
    const total = sumPoints(PMR_CLINICAL, v) + (hasUltrasound ? sumPoints(PMR_ULTRASOUND, v) : 0);
    const threshold = hasUltrasound ? 5 : 4;
    const isClassified = total >= threshold;

    return {
      primary: { label: 'PMR score', value: String(total), unit: '' },
      level: isClassified ? 'warn' : 'ok',
      lines: [
        cautionLine('新发头痛、咀嚼痛或视力症状者疑巨细胞动脉炎，按急症处理'),
        line('Threshold', `≥ ${threshold}${hasUltrasound ? ' (with US)' : ' (clinical only)'}`),
        line('Classification', isClassified ? 'Classifies as PMR' : 'Does not classify'),
      ],
      interpret:
        '2012 年暂定标准：临床分（晨僵 2、髋部受累 1、RF/ACPA 阴性 2、无其他关节受累 1）加可选的超声分（双肩异常 1、肩与髋均异常 1）；不用超声时阈值为 4，用超声时为 5。分类不等于诊断；须排除表现相似的疾病，并筛查巨细胞动脉炎的症状。',
    };
  },
  note: `ACR/EULAR 风湿性多肌痛暂定分类标准，Ann Rheum Dis / Arthritis Rheum 2012。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

const SJOGREN_ITEMS = [
  ...items(scoredAnswers('否 (0)', '是 (3)'), {
    biopsy: '唇腺活检：灶性淋巴细胞性涎腺炎，灶性指数 ≥1',
    ssa: '抗 SSA/Ro 阳性',
  }),
  ...items(scoredAnswers('否 (0)', '是 (1)'), {
    oss: '至少一眼眼部染色评分 ≥5（或 van Bijsterveld ≥4）',
    schirmer: '至少一眼 Schirmer ≤5 mm/5 min',
    saliva: '非刺激全唾液流率 ≤0.1 mL/min',
  }),
];
const SJOGREN_INPUTS = [
  select('entry', '进入标准：眼干或口干症状（≥1 项规定问题）或 ESSDAI 任一领域阳性', NO_YES),
  select(
    'exclusion',
    '存在排除项（头颈放疗史、活动性 HCV、AIDS、结节病、淀粉样变、GVHD、IgG4 相关病等）',
    numberedAnswers(['无排除项', '存在排除项（不分类）']),
  ),
  ...SJOGREN_ITEMS,
];

const acrEularSjogren: ClinicalTool = {
  key: 'acr_eular_sjogren',
  name: '2016 ACR/EULAR 原发性干燥综合征分类',
  short: 'ACR/EULAR 干燥征',
  icon: '🦴',
  group: '风湿免疫',
  desc: '满足进入标准后，加权评分 ≥4 分分类为原发性干燥综合征（唇腺活检与抗 SSA 各 3 分）。',
  inputs: SJOGREN_INPUTS,
  compute(v) {
    if (!allAnswered(SJOGREN_INPUTS, v)) return { error: '请完成进入标准、排除标准与全部评分项。' };
    if (!isYes(v.entry))
      return notScored(
        'ACR/EULAR',
        '不适用',
        line('进入标准', '需满足干燥症状进入标准（或 ESSDAI 任一领域阳性）'),
        '未满足进入标准时不计分。',
      );
    if (isYes(v.exclusion))
      return notScored(
        'ACR/EULAR',
        '已排除',
        line('排除项', '存在排除项时不应用本分类标准'),
        '存在规定排除项时，不按本标准分类为原发性干燥综合征。',
      );

    const score = sumPoints(SJOGREN_ITEMS, v);

    return {
      primary: { label: 'ACR/EULAR 评分', value: String(score), unit: '' },
      level: score >= 4 ? 'warn' : 'ok',
      lines: [line('分类', score >= 4 ? '≥4：符合原发性干燥综合征分类' : '<4：不符合')],
      interpret: '按 2017 年发表的 ACR/EULAR 标准，总分 ≥4 即符合原发性干燥综合征分类。分类标准不等于临床诊断。',
    };
  },
  note: '2016 ACR/EULAR 原发性干燥综合征分类标准（2017 年发表）。',
};

export const CLASSIFICATION_CRITERIA: readonly ClinicalTool[] = [
  caspar,
  acrEularRa,
  acrEularGout,
  acrEularPmr,
  acrEularSjogren,
];
