/*
 * Grades a spine image by one of three systems: disc degeneration, endplate signal change or
 * vertebral slip. The chosen `system` picks a result function, which reads just its own fields, so
 * values left over from another system don't matter. Each function first turns down input it can't
 * grade, then takes its wording from a table and builds the result. Nothing is kept between calls.
 */
import { GUIDELINE_TOOL, number, select, visibleIf } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { allNumbers, lookUp, num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { denoise, fixed } from '#/tools/kit/round';
import type { CalcResult, ClinicalTool, ToolValues } from '#/tools/types';

/**
 * These rows serve both as the choices of the `pf_grade` select and as the lookup for its answer,
 * so a grade added here is offered and graded alike.
 */
const PFIRRMANN_GRADES = [
  {
    code: 'I',
    label: 'I — 均质亮白高信号、髓核纤维环分界清、高度正常',
    stage: '正常椎间盘',
    level: 'ok',
    signs: '结构均质、亮白高信号（含水充分）、髓核与纤维环分界清晰、椎间隙高度正常。',
  },
  {
    code: 'II',
    label: 'II — 不均质（可有水平带）、分界清、高度正常',
    stage: '退变早期',
    level: 'info',
    signs: '结构不均质（可见水平带），髓核与纤维环分界仍清晰，高度正常。',
  },
  {
    code: 'III',
    label: 'III — 不均质灰色、分界模糊、高度正常或轻降',
    stage: '退变早期',
    level: 'info',
    signs: '结构不均质、灰色，髓核与纤维环分界模糊，高度正常或轻度降低。',
  },
  {
    code: 'IV',
    label: 'IV — 不均质灰黑、分界消失、高度正常至中度降低',
    stage: '退变进展期',
    level: 'warn',
    signs: '结构不均质、灰至黑，髓核与纤维环分界消失，高度正常至中度降低。',
  },
  {
    code: 'V',
    label: 'V — 不均质黑色、椎间隙塌陷',
    stage: '退变终末期',
    level: 'high',
    signs: '结构不均质、黑色，椎间隙塌陷。',
  },
] as const;

function pfirrmannResult(v: ToolValues): CalcResult {
  const grade = PFIRRMANN_GRADES.find(({ code }) => code === v.pf_grade);
  if (!grade) return { error: '请选择 Pfirrmann 分级' };
  return {
    primary: { label: 'Pfirrmann 分级', value: `Grade ${grade.code}`, unit: '' },
    level: grade.level,
    lines: [
      line('退变阶段', `${grade.stage}（I 正常；II–III 早期；IV–V 进展/终末）`),
      line('征象', grade.signs),
      line(
        '判读要点',
        '在矢状位 T2 像上判读；I 级与其余各级的区别在于髓核是否均质，III 级与 IV 级的区别在于髓核与纤维环分界是否消失。',
      ),
      line('依据', 'Pfirrmann 等，Spine 2001'),
    ],
    interpret: `Pfirrmann 分级按结构均质性、髓核与纤维环分界、T2 信号强度与椎间盘高度，将椎间盘退变分为 I–V 级。属定性判读，存在观察者间差异；${FOR_PHYSICIANS}`,
  };
}

/**
 * The keys are the return type of `modicType`, so it can't return a type that has no entry here.
 */
const MODIC_TYPES = {
  I: {
    name: 'Type I',
    tissue: '骨髓水肿 / 炎症（纤维血管）',
    meaning: '常与活动性疼痛、节段不稳相关；可随时间转为 II 型。',
  },
  II: { name: 'Type II', tissue: '黄骨髓 / 脂肪替代', meaning: '最常见、相对稳定；提示慢性退变。' },
  III: { name: 'Type III', tissue: '软骨下骨硬化', meaning: '对应 X 线终板硬化；多为陈旧稳定改变。' },
  mixed: {
    name: '混合型',
    tissue: '混合型或不典型',
    meaning: '如 I/II、II/III 混合，反映不同阶段并存；请结合形态与随访。',
  },
};

const SIGNALS = { hypo: '低', iso: '等', hyper: '高' };

/**
 * Takes both signals as already checked: with T2 missing, a hyper T1 would pass for type II, since
 * only hypo is ruled out there. Pairs that fit no pure type, such as hyper/hypo or an iso T1, end
 * as `mixed`.
 */
function modicType({ modic_t1: t1, modic_t2: t2 }: ToolValues): keyof typeof MODIC_TYPES {
  if (t1 === 'hypo' && t2 === 'hyper') return 'I';
  if (t1 === 'hyper' && t2 !== 'hypo') return 'II';
  return t1 === 'hypo' && t2 === 'hypo' ? 'III' : 'mixed';
}

function modicResult(v: ToolValues): CalcResult {
  const t1 = lookUp(SIGNALS, v.modic_t1);
  const t2 = lookUp(SIGNALS, v.modic_t2);
  // The words in `SIGNALS` are non-empty, so an empty lookup means an unanswered or unknown
  // signal. This has to come before `modicType`.
  if (!t1 || !t2) return { error: '请选择 T1 与 T2 信号' };
  const type = modicType(v);
  const { name, tissue, meaning } = MODIC_TYPES[type];
  return {
    primary: { label: 'Modic 分型', value: name, unit: '' },
    level: type === 'I' ? 'warn' : 'info',
    lines: [
      line('组织学基础', tissue),
      line('T1 / T2 信号', `T1 ${t1} / T2 ${t2}`),
      line('临床意义', meaning),
      line('对照表', 'I：T1低 T2高（水肿）；II：T1高 T2高/等（脂肪）；III：T1低 T2低（硬化）。'),
      line('依据', 'Modic 等，Radiology 1988'),
    ],
    interpret: `Modic 按 T1/T2 信号将终板改变分为三型：I 型为骨髓水肿/炎症（T1 低、T2 高），II 型为脂肪替代（T1 高、T2 高或等），III 型为软骨下骨硬化（T1 低、T2 低）。I 型与疼痛、节段不稳的相关性相对更强。${FOR_PHYSICIANS}`,
  };
}

const LOW_GRADE_SLIP = {
  level: 'info',
  group: '低级别（I–II，≤50%）',
  hint: '低级别多可保守；进展风险与滑脱角、峡部/退变类型相关。',
} as const;
const HIGH_GRADE_SLIP = {
  level: 'high',
  group: '高级别（III–V，>50%）',
  hint: '高级别更倾向手术评估；需结合脊柱骨盆参数、滑脱角与神经症状。',
} as const;

/**
 * Highest cut-off first, because lower rows match a large slip too: 80% is above 75, 50 and 25 and
 * must stop at IV. `above` leaves out the cut-off itself, so 25% is Grade I; the last row's `from`
 * takes 0% in.
 */
const MEYERDING_GRADES = [
  { above: 100, grade: 'V（脊椎滑脱 spondyloptosis）', ...HIGH_GRADE_SLIP },
  { above: 75, grade: 'IV', ...HIGH_GRADE_SLIP },
  { above: 50, grade: 'III', ...HIGH_GRADE_SLIP },
  { above: 25, grade: 'II', ...LOW_GRADE_SLIP },
  { from: 0, grade: 'I', ...LOW_GRADE_SLIP },
];

function meyerdingResult(v: ToolValues): CalcResult {
  const entered = num(v.slip_pct);
  const endplateMm = num(v.slip_b);
  // A typed percentage wins over A and B, even an invalid one. B must be above 0, which also rules
  // out a missing B and a division by zero.
  const isCalculated = !allNumbers(entered) && endplateMm > 0;
  const percent = isCalculated ? denoise((num(v.slip_a) / endplateMm) * 100) : entered;
  // Written as a negated `>=` so that NaN fails as well as a negative number. NaN arrives here
  // when the percentage is missing and A or B is too.
  if (!(percent >= 0)) return { error: '请填写前滑移百分比，或填写 A 与 B 由工具换算' };
  const { grade, level, group, hint } = bandOf(percent, MEYERDING_GRADES);
  return {
    primary: { label: 'Meyerding 分度', value: `Grade ${grade}`, unit: '' },
    level,
    lines: [
      line('前滑移', `${fixed(percent, 0)}%${isCalculated ? '（由 A/B 换算）' : ''}`),
      line('级别', group),
      line('切点', 'I 0–25%｜II 25–50%｜III 50–75%｜IV 75–100%｜V >100%'),
      line('临床提示', hint),
      line('依据', 'Meyerding，Surg Gynecol Obstet 1932'),
    ],
    interpret: `Meyerding 分度以上位椎体前移距离占下位椎体上终板前后径的百分比计，每 25% 为一度，>100% 为脊椎滑脱（spondyloptosis）；I–II 度为低级别，III–V 度为高级别。它仅是影像严重度的标记，治疗决策需结合症状与脊柱骨盆序列。${FOR_PHYSICIANS}`,
  };
}

const spineGrading: ClinicalTool = {
  key: 'spine_grading',
  name: '脊柱三分级：Pfirrmann / Modic / Meyerding',
  short: '脊柱三分级',
  icon: '🦴',
  ...GUIDELINE_TOOL,
  desc: '先选分级体系，再按对应征象判读：Pfirrmann（椎间盘退变 I–V）、Modic（终板改变 I–III，按 T1/T2 信号自动判型）、Meyerding（腰椎滑脱 I–V 度，按前滑移百分比自动分度）。',
  inputs: [
    select('system', '分级体系', [
      ['pfirrmann', 'Pfirrmann（椎间盘退变）'],
      ['modic', 'Modic（终板/骨髓改变）'],
      ['meyerding', 'Meyerding（腰椎滑脱）'],
    ]),
    select(
      'pf_grade',
      'Pfirrmann 分级（看信号/髓核-纤维环分界/高度）',
      PFIRRMANN_GRADES,
      visibleIf('system', 'pfirrmann'),
    ),
    select(
      'modic_t1',
      'Modic：T1 信号',
      [
        ['hypo', '低信号'],
        ['iso', '等信号'],
        ['hyper', '高信号'],
      ],
      visibleIf('system', 'modic'),
    ),
    select(
      'modic_t2',
      'Modic：T2 信号',
      [
        ['hypo', '低信号'],
        ['iso', '等信号'],
        ['hyper', '高信号'],
      ],
      visibleIf('system', 'modic'),
    ),
    number('slip_pct', 'Meyerding：前滑移百分比（%，可留空改填下方 A/B）', {
      placeholder: '如 30',
      ...visibleIf('system', 'meyerding'),
    }),
    number('slip_a', 'Meyerding：滑移距离 A（mm，选填）', { placeholder: '如 6', ...visibleIf('system', 'meyerding') }),
    number('slip_b', 'Meyerding：下位椎体上缘前后径 B（mm，选填）', {
      placeholder: '如 30',
      ...visibleIf('system', 'meyerding'),
    }),
  ],
  // Each result function returns an object, so the `??` branch is reached only when `system` is
  // empty or unknown.
  compute: v =>
    lookUp({ pfirrmann: pfirrmannResult, modic: modicResult, meyerding: meyerdingResult }, v.system)?.(v) ?? {
      error: '请先选择分级体系',
    },
  note: '依据 Pfirrmann(Spine 2001)、Modic(Radiology 1988)、Meyerding(1932)；用于脊柱影像标准化分级，供执业医师参考。',
};

export const SPINE_DEGENERATION: readonly ClinicalTool[] = [spineGrading];
