/*
 * Defines six cards for bleeding in the brain: four additive scores, a volume estimate and a
 * management guide. The scores give pointScore their inputs and bands, and the total picks the
 * level. The volume and management cards read the answers themselves, return an error object when
 * a required number is unusable, and otherwise assemble the result lines. No card passes its
 * result to another: the ICH score asks whether the volume reaches 30 mL instead of taking it from
 * the ABC/2 card.
 */
import {
  GUIDELINE_TOOL,
  items,
  number,
  numberedAnswers,
  PRESENT_ABSENT,
  scoredAnswers,
  select,
  YES_NO,
  yesNo,
} from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  FOR_PHYSICIANS_NOT_JUDGEMENT,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSING_PAIR,
  NOTICE_REGIMENS_UNVERIFIED,
  ONLY_CLINICIANS_NOT_JUDGEMENT,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, isAnyMissing, isYes, num, pointsOf } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, lineIf, lineOrCaution } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/** The mortality in per cent for each score. */
const ICH_MORTALITY = [0, 13, 26, 72, 97, 100, 100];

/**
 * GCS 3–4 gives 2 points and the other four items at most 1 each, so the total runs from 0 to 6.
 * GCS 3–4 with a large haematoma is 2 + 1 = 3, which is already high.
 */
const ichScore = pointScore({
  key: 'ich_score',
  name: 'ICH 脑出血评分',
  short: 'ICH 评分',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '自发性脑出血 30 天死亡风险评分。',
  inputs: [
    select('gcs', 'GCS 评分', [
      ['2', '3–4'],
      ['1', '5–12'],
      ['0', '13–15'],
    ]),
    yesNo('age80', '年龄 ≥80 岁'),
    yesNo('infra', '幕下来源(脑干/小脑)'),
    yesNo('vol', '血肿体积 ≥30 mL'),
    select('ivh', '脑室内出血(IVH)', PRESENT_ABSENT),
  ],
  missing: '请完成各项选择',
  primary: 'ICH 评分',
  unit: '分',
  bands: [
    { from: 3, level: 'high' },
    { from: 2, level: 'warn' },
    { from: -Infinity, level: 'info' },
  ],
  // The score is the index into the mortality table, so the table needs an entry for every total
  // from 0 to 6. A new item or a heavier weight needs further entries, or the line would print
  // "undefined%". Score 3 reads the fourth entry, 72%.
  lines: score => [
    line('估计 30 天死亡率', `${ICH_MORTALITY[score]}%`),
    ...cautionLineIf(score >= 3, '原始队列的群体估计，不据此放弃或限制早期治疗'),
  ],
  interpret:
    '评分越高死亡风险越高（0→0%、1→13%、2→26%、3→72%、4→97%、5–6→100%，源自原始队列）。用于沟通预后参考，不应单独据此决定是否积极救治。',
  note: '供执业医师参考；为预后参考，不作为放弃治疗的唯一依据。',
});

const abc2: ClinicalTool = {
  key: 'abc2',
  name: 'ABC/2 脑出血体积',
  short: 'ABC/2',
  icon: '🧠',
  group: '神经',
  desc: '用 CT 上三个径线快速估算自发性脑出血（ICH）血肿体积，公式 (A×B×C)/2。',
  inputs: [
    number('a', 'A：最大层面最长径', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '如 4' }),
    number('b', 'B：与 A 垂直的最大径', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '如 3' }),
    number('c', 'C：血肿纵向高度（层数×层厚）', { unit: 'cm', unitCheck: 'smallOrgan', placeholder: '如 2.5' }),
  ],
  compute(v) {
    const a = num(v.a);
    const b = num(v.b);
    const c = num(v.c);
    // The negated test rejects NaN as well as zero and negative diameters, so c=0 gives the error
    // and not a volume of 0.
    if (!(a > 0 && b > 0 && c > 0)) return { error: '请填写三个有效径线（cm）' };

    // Cubic centimetres equal millilitres, so no conversion is needed. The level uses this value
    // before it is rounded for display, and both limits are inclusive: 4 × 3 × 5 / 2 = 30 is high,
    // and 4 × 5 × 1 / 2 = 10 is warn.
    const volume = denoise((a * b * c) / 2);

    return {
      primary: { label: '估算血肿体积', value: round(volume, 1), unit: 'mL' },
      level: volume >= 30 ? 'high' : volume >= 10 ? 'warn' : 'info',
      lines: [line('公式', '(A×B×C)/2')],
      interpret:
        'ABC/2 假设血肿近似椭球，适用于较规则的血肿；>30 mL（尤其幕上）与不良预后/高死亡相关，常纳入 ICH 评分。形态不规则或分叶时会高估，必要时用计算机容积法。',
    };
  },
  note: '供执业医师参考；径线取自同一 CT，C 为血肿可见层数×层厚。',
};

/**
 * Size starts at 1 point, so the grade runs from 1 to 5 and never reaches 0. A small malformation
 * with both other features is 1 + 1 + 1 = 3 (warn), and a medium one is 2 + 1 + 1 = 4 (high).
 */
const spetzlerMartin = pointScore({
  key: 'spetzler_martin',
  name: 'Spetzler-Martin AVM 分级',
  short: 'S-M AVM',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '脑动静脉畸形（AVM）手术风险分级，按大小、部位是否功能区、静脉引流 3 项相加（1–5 级）。',
  inputs: [
    select('size', 'AVM 最大径', scoredAnswers('小 <3 cm(1)', '中 3–6 cm(2)', '大 >6 cm(3)')),
    select('eloquent', '邻近功能区脑组织', scoredAnswers('非功能区(0)', '功能区(1)')),
    select('venous', '静脉引流', scoredAnswers('仅浅静脉(0)', '含深静脉(1)')),
  ],
  missing: '请完成 3 项选择',
  primary: 'S-M 分级',
  value: grade => `${grade} 级`,
  bands: [
    { from: 4, level: 'high' },
    { from: 3, level: 'warn' },
    { from: -Infinity, level: 'ok' },
  ],
  lines: () => [line('构成', '大小+功能区+深静脉')],
  interpret:
    '1–5 级，级别越高手术致残/致死风险越高：I–II 级手术风险较低、III 级中等、IV–V 级高风险（常更倾向放射外科/栓塞或保守，或补充 Lawton-Young 评分辅助决策）。功能区指运动/感觉/语言/视觉皮层、丘脑、内囊、脑干、小脑脚等。',
  note: '供执业医师参考；治疗决策需多学科（显微手术/栓塞/放射外科）评估。',
});

/**
 * A higher total is better here, so the levels run opposite to the ICH score. The points are the
 * numbers in brackets, not the positions: volume offers 4, 2 and 0. The smallest volume with 0
 * elsewhere gives 4, which is high, and intact cognition adds 1 to make 5, which is warn.
 */
const func = pointScore({
  key: 'func',
  name: 'FUNC 评分（脑出血功能预后）',
  short: 'FUNC',
  icon: '🧠',
  group: '神经',
  desc: 'FUNC 评分（Rost）估计原发性脑出血后达到功能独立的可能性（0–11）。',
  inputs: [
    select('age', 'Age', scoredAnswers('< 70 y (2)', '70–79 y (1)', '≥ 80 y (0)')),
    select('gcs', 'GCS', scoredAnswers('≥ 9 (2)', '≤ 8 (0)')),
    select('vol', 'ICH volume', scoredAnswers('< 30 mL (4)', '30–60 mL (2)', '> 60 mL (0)')),
    select('loc', 'ICH location', scoredAnswers('Lobar (2)', 'Deep (1)', 'Infratentorial (0)')),
    select('cog', 'Pre-ICH cognitive impairment', scoredAnswers('No (1)', 'Yes (0)')),
  ],
  missing: '请完成全部 FUNC 项目。',
  primary: 'FUNC',
  value: String,
  unit: '/11',
  bands: [
    { from: 8, level: 'ok', text: 'Higher likelihood of functional independence' },
    { from: 5, level: 'warn', text: 'Intermediate likelihood' },
    { from: -Infinity, level: 'high', text: 'Low likelihood of functional independence in derivation' },
  ],
  lines: (_, { text }) => [line('Band', text), line('Outcome', 'Functional independence at 90 days (derivation)')],
  interpret:
    'FUNC（Rost 等，Stroke 2008）：分数越高，原发性脑出血后达到功能独立的机会越大。仅作预后参考，不能作为撤除治疗的唯一依据。',
  note: `Rost NS et al. Stroke 2008 (FUNC score). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Shared by the card's inputs and its breakdown line, so both cover the same fields. An answer's
 * position is its points, so the list must stay in order from 0 to 4.
 */
const LATERAL_VENTRICLES = items(
  numberedAnswers(['0 — none', '1 — trace blood', '2 — <50% filled', '3 — >50% filled', '4 — filled and expanded']),
  { lat_l: 'Left lateral ventricle', lat_r: 'Right lateral ventricle' },
);

/**
 * These two stop at 2 points each, which brings the maximum to 4 + 4 + 2 + 2 = 12.
 */
const MIDLINE_VENTRICLES = items(numberedAnswers(['0 — none', '1 — blood present', '2 — filled and expanded']), {
  third: 'Third ventricle',
  fourth: 'Fourth ventricle',
});

/**
 * No `missing` message is set, and an unanswered ventricle counts as 0: a left lateral score of 3
 * on its own gives a total of 3 and a breakdown of 3 / 0.
 */
const graeb = pointScore({
  key: 'graeb',
  name: 'Graeb 脑室出血评分',
  short: 'Graeb',
  icon: '🧠',
  category: '神经',
  desc: 'Graeb IVH 评分（满分 12）：双侧侧脑室各 0–4；第三、四脑室各 0–2。',
  inputs: [...LATERAL_VENTRICLES, ...MIDLINE_VENTRICLES],
  primary: 'Graeb score',
  value: String,
  unit: '/12',
  bands: [
    { from: 8, level: 'high', text: 'Higher IVH burden band — correlate with hydrocephalus / EVD need' },
    { from: 4, level: 'warn', text: 'Moderate IVH burden' },
    { from: -Infinity, level: 'ok', text: 'Lower IVH burden' },
  ],
  lines: (_, { text }, v) => [
    line('Lateral L/R', LATERAL_VENTRICLES.map(item => pointsOf(item, v)).join(' / ')),
    line('3rd / 4th', MIDLINE_VENTRICLES.map(item => pointsOf(item, v)).join(' / ')),
    line('Cue', text),
  ],
  interpret:
    'Each lateral ventricle scores 0–4 (trace, under half filled, over half filled, cast and expanded); the third and fourth score 0–2 each (blood present, cast and expanded); maximum 12. An imaging adjunct for the burden of intraventricular blood: read it with hematoma volume, GCS and the assessment of hydrocephalus. It is not the only ground for an external ventricular drain.',
  note: `Graeb IVH CT score. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

/**
 * Rows run from the highest pressure down. `above` excludes its limit and `from` includes it, so
 * 220 gets the 150–220 advice and 149.9 the row below. The -Infinity row leaves no number without
 * advice. The limit of 90 must agree with isLow in the management card, or the headline and the
 * advice would contradict each other.
 */
const PRESSURE_ADVICE = [
  { above: 220, text: '收缩压>220 mmHg：持续静脉降压（如尼卡地平/拉贝洛尔），平稳下降、密切监测，避免骤降' },
  {
    from: 150,
    text: '收缩压 150–220 mmHg（轻-中度 ICH）：平稳降至目标 130–140 mmHg（2022 AHA/ASA，等级【未核】）；降至 <130 mmHg 可能有害；启动与达标时间【待更新】，避免大幅波动',
  },
  { from: 90, text: '收缩压<150 mmHg：维持，避免过度降压导致脑灌注不足' },
  { from: -Infinity, text: '收缩压<90 mmHg：停用降压药，先纠正低血压并查明原因' },
];

const ichManagement: ClinicalTool = {
  key: 'ich_management',
  name: '急性自发性脑出血（ICH）管理',
  short: '脑出血 ICH 管理',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '按收缩压、是否抗凝相关与手术指征，给出血压目标、抗凝逆转与神外评估方向。',
  ages: 'from14',
  inputs: [
    number('sbp', '收缩压 SBP', { unit: 'mmHg', param: 'sbp', placeholder: '如 180' }),
    ...items(YES_NO, { anticoag: '抗凝相关', surgical: '小脑出血（达手术指征） / 脑干受压 / 脑积水 / 占位脑疝' }),
  ],
  compute(v) {
    const sbp = num(v.sbp);
    // Only the pressure is required. The two yes/no questions may stay blank and then count as not
    // confirmed, but a blank anticoagulant answer adds a caution to find out first.
    if (!allNumbers(sbp)) return { error: '请填写收缩压' };
    const anticoagulated = isYes(v.anticoag);
    const surgical = isYes(v.surgical);
    // Changes the headline and turns the pressure advice into a caution. The limit is strict: 85
    // is low, 90 is not.
    const isLow = sbp < 90;
    // Gives the second half of the headline. Reversal wins when both answers are yes; the lines
    // below still carry the surgical advice and a caution to act on both at once.
    const firstStep = () => {
      if (anticoagulated) return '抗凝逆转';
      return surgical ? '神外评估' : '支持';
    };
    // Shown only when the pressure is not low, since correcting a low pressure replaces it. A
    // pressure of 150 with neither answer gives 平稳控压 + 支持.
    const pressureControl = anticoagulated || surgical ? '控压' : '平稳控压';
    // The level is fixed at high, so the answers change only the headline and the lines.
    return {
      primary: { label: '处置', value: `${isLow ? '纠正低血压' : pressureControl} + ${firstStep()}`, unit: '' },
      level: 'high',
      lines: [
        ...cautionLineIf(isAnyMissing(v.anticoag), '先确认是否服抗凝药，服用者立即逆转'),
        lineOrCaution(isLow, '血压管理', bandOf(sbp, PRESSURE_ADVICE).text),
        ...lineIf(
          anticoagulated,
          '抗凝逆转（紧急）',
          '抗凝相关 ICH：停用抗凝药并尽快逆转，不等化验结果（可改善生存）：VKA 用维生素 K + 4F-PCC，达比加群用伊达赛珠单抗，Xa 抑制剂用 andexanet 或 4F-PCC，肝素用鱼精蛋白（见抗凝逆转工具）；不常规输注血小板',
        ),
        ...lineIf(
          surgical,
          '手术（急诊）',
          '小脑出血，或神经功能恶化、脑干受压、脑积水，或占位伴脑疝：紧急神经外科会诊，行后颅窝减压与血肿清除，脑积水行脑室外引流；幕上出血的手术个体化决定（含微创血肿清除的新证据）',
        ),
        ...cautionLineIf(anticoagulated && surgical, '逆转抗凝的同时急请神经外科会诊'),
        line(
          '一般/支持',
          '神经功能与颅内压监测，抬高床头，镇痛镇静，管理血糖与体温；仅在有临床发作时用抗癫痫药，不预防性使用；间歇充气加压预防 VTE，病情稳定后予小剂量抗凝预防',
        ),
        line('降颅压', '占位效应/脑疝征象：渗透治疗（甘露醇或高渗盐水）并神外评估'),
        line('依据', 'AHA/ASA 自发性脑出血处理指南(2022)'),
      ],
      interpret: `急性自发性脑出血：收缩压 150–220 mmHg 者平稳降至 130–140 mmHg，避免 <130；>220 mmHg 者持续静脉降压并密切监测；尽早启动、平稳降压、减少波动。抗凝相关出血停药后立即逆转；小脑出血、脑干受压或脑积水需急诊神经外科减压或引流。一般处理包括颅内压监测、支持治疗、仅对临床发作使用抗癫痫药，以及充气加压预防 VTE。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据《AHA/ASA 自发性脑出血处理指南2022》；用于血压/抗凝逆转/手术方向，${FOR_PHYSICIANS}`,
};

export const INTRACEREBRAL_HAEMORRHAGE: readonly ClinicalTool[] = [
  ichScore,
  abc2,
  spetzlerMartin,
  func,
  graeb,
  ichManagement,
];
