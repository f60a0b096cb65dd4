import { items, NO_YES, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, NOTICE_DIRECTION_REFERENCE, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, countYes, entireNumber, isAnyMissing, isYes, num } from '#/tools/kit/read';
import { adviceLine, type Band, bandOf, cautionLineIf, cautionsAbove, line } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { ClinicalTool, ToolValues } from '#/tools/types';

/** True if a focal deficit is present. The total may hide this, because a seizure or unconsciousness lowers it. */
const hasFocalSign = (v: ToolValues) => countYes(v.face, v.arm, v.leg, v.speech, v.visual) > 0;

const rosier = pointScore({
  key: 'rosier',
  name: 'ROSIER 卒中识别量表',
  short: 'ROSIER',
  icon: '🧠',
  group: '急诊决策规则',
  desc: '急诊快速识别急性卒中：意识丧失与抽搐减分，面部、上肢、下肢无力及言语障碍、视野缺损加分。',
  inputs: [
    ...items(scoredAnswers(['0', '无'], '有(−1)'), { loc: '意识丧失/晕厥', seizure: '抽搐发作' }),
    ...items(numberedAnswers(['无', '有(+1)']), {
      face: '新发面部不对称无力',
      arm: '新发上肢不对称无力',
      leg: '新发下肢不对称无力',
      speech: '言语障碍',
      visual: '视野缺损',
    }),
  ],
  primary: 'ROSIER 总分',
  value: String,
  unit: (_, { level, verdict }, v) => (level === 'ok' && hasFocalSign(v) ? '' : ` · ${verdict}`),
  bands: [
    {
      above: 0,
      level: 'high',
      verdict: '卒中可能性大',
      text: '总分>0：卒中可能性大 → 启动卒中通道(急查 CT、评估溶栓/取栓时间窗)。',
    },
    {
      from: -Infinity,
      level: 'ok',
      verdict: '卒中可能性低',
      text: '总分≤0：卒中可能性低，但不能完全排除；结合临床与影像，必要时复评。',
    },
  ],
  cautions: (_, { level }, v) =>
    cautionsAbove(level, { when: hasFocalSign(v), text: '新发局灶体征：按卒中流程急查影像，勿因低分排除卒中' }),
  lines: (_, { text }) => [
    line('计分', '意识丧失/晕厥 −1、抽搐 −1；面部、上肢、下肢无力及言语障碍、视野缺损各 +1（范围 −2 至 +5）。'),
    adviceLine('判读', text),
    line('提示', '先测血糖排除低血糖。ROSIER 用于识别卒中，不替代 NIHSS 的严重度评估，也不替代影像。'),
    line('依据', 'ROSIER（Nor 2005，Lancet Neurol）'),
  ],
  interpret: `ROSIER 用于急诊快速识别急性卒中：>0 提示卒中，应启动卒中流程；≤0 不能排除。须先排除低血糖。${NOTICE_DIRECTION_REFERENCE}`,
  note: `依据 ROSIER（Nor 2005）；先排除低血糖，>0 启动卒中通道。${FOR_PHYSICIANS}`,
});

const SIRIRAJ_BANDS: readonly Band[] = [
  { above: 1, level: 'high', text: 'Suggests intracerebral hemorrhage (still image when possible)' },
  { from: -1, level: 'info', text: 'Equivocal — CT/MRI required' },
  { from: -Infinity, level: 'warn', text: 'Suggests infarction (still image when possible)' },
];

const siriraj: ClinicalTool = {
  key: 'siriraj',
  name: 'Siriraj 卒中评分',
  short: 'Siriraj',
  icon: '🧠',
  group: '神经',
  desc: 'Siriraj 临床评分：在 CT 延迟时提示脑出血 vs 梗死（资源受限场景）。',
  inputs: [
    select('loc', '意识水平', scoredAnswers('清醒（0）', '嗜睡/木僵（1）', '浅昏迷/昏迷（2）')),
    ...items(scoredAnswers('否（0）', '是（1）'), { vomit: '起病 2 小时内呕吐', ha: '起病 2 小时内头痛' }),
    number('dbp', '舒张压（mmHg）', { param: 'dbp', placeholder: '例如 100' }),
    select('atheroma', '动脉粥样硬化标记（糖尿病、心绞痛和/或跛行）', scoredAnswers('无（0）', '≥1 项（1）')),
  ],
  compute(v) {
    if (!allAnswered(siriraj.inputs, v) || isAnyMissing(v.dbp)) return { error: '请完成全部 Siriraj 项目。' };
    const diastolic = entireNumber(v.dbp);
    if (!(diastolic >= 40 && diastolic <= 200)) return { error: '请输入合理的舒张压。' };
    const score = round(
      denoise(2.5 * num(v.loc) + 2 * num(v.vomit) + 2 * num(v.ha) + 0.1 * diastolic - 3 * num(v.atheroma) - 12),
      2,
    );
    const { level, text } = bandOf(score, SIRIRAJ_BANDS);
    return {
      primary: { label: 'Siriraj', value: String(score), unit: '' },
      level,
      lines: [
        line('Band', text),
        ...cautionLineIf(score < -1, '影像排除出血前不溶栓、不用抗栓药'),
        line('Cutoffs', '> +1 hemorrhage · < −1 infarct · −1 to +1 equivocal'),
      ],
      interpret:
        'The Siriraj score is a temporary bedside cue for supratentorial stroke when CT is unavailable. It does not replace neuroimaging, the workup for thrombolysis or the evaluation for subarachnoid hemorrhage.',
    };
  },
  note: `BMJ 1991 (Siriraj). ${ONLY_PHYSICIANS}`,
};

const lapss: ClinicalTool = {
  key: 'lapss',
  name: 'LAPSS（洛杉矶院前卒中筛查）',
  short: 'LAPSS',
  icon: '🚑',
  group: '急诊',
  desc: 'LAPSS：合格项 + 单侧面部/握力/上肢不对称弱。',
  inputs: [
    select('age45', '年龄 >45 岁', NO_YES),
    select('noseizure', '无癫痫/抽搐病史', numberedAnswers(['否（有癫痫史）', '是（无癫痫史）'])),
    ...items(NO_YES, { onset24: '症状持续时间 <24 小时', baseline: '基线非轮椅/卧床' }),
    select('gluc', '血糖 60–400 mg/dL（3.3–22.2 mmol/L）', numberedAnswers(['否 / 超出范围', '是'])),
    select('asym', '单侧无力不对称（面部和/或握力和/或上肢）', NO_YES),
  ],
  compute(v) {
    if (!allAnswered(lapss.inputs, v)) return { error: '请完成全部 LAPSS 项目。' };
    if (![v.age45, v.noseizure, v.onset24, v.baseline, v.gluc].every(code => isYes(code)))
      return {
        primary: { label: 'LAPSS', value: 'Screen incomplete / not eligible', unit: '' },
        level: 'info',
        lines: [
          ...cautionLineIf(isYes(v.asym), '新发单侧无力者：先排除低血糖，仍按卒中流程急查影像'),
          line('Cue', 'Eligibility items not all met — still examine; do not exclude stroke solely on LAPSS'),
        ],
        interpret:
          'A positive LAPSS requires age >45, no seizure history, onset <24 h, an ambulatory baseline, glucose 60–400 mg/dL and unilateral asymmetry of face, grip or arm. Failed eligibility does not rule out stroke.',
      };
    const asymmetric = isYes(v.asym);
    return {
      primary: { label: 'LAPSS', value: asymmetric ? 'Positive' : 'Negative', unit: '' },
      level: asymmetric ? 'high' : 'ok',
      lines: [line('Eligibility', 'Met'), line('Asymmetry', asymmetric ? 'Present' : 'Absent')],
      interpret:
        'A positive screen activates the stroke pathway and destination triage. A negative screen excludes neither posterior-circulation nor atypical stroke: use clinical judgment and local EMS protocols (CPSS, FAST).',
    };
  },
  note: `LAPSS. ${ONLY_PHYSICIANS}`,
};

const cpss = pointScore({
  key: 'cpss',
  name: 'CPSS（辛辛那提院前卒中量表）',
  short: 'CPSS',
  icon: '🚑',
  group: '急诊',
  desc: '三项院前卒中筛查：面部下垂、上肢漂移、言语异常。',
  inputs: [
    select('face', '面部下垂', numberedAnswers(['正常 / 无', '异常（单侧下垂）'])),
    select('arm', '上肢漂移', numberedAnswers(['正常 / 无', '异常（漂移/下落）'])),
    select('speech', '言语', numberedAnswers(['正常', '异常（含糊/错词/缄默）'])),
  ],
  missing: '请完成全部 CPSS 项目。',
  primary: 'CPSS positives',
  value: String,
  unit: '/3',
  bands: [
    { from: 2, level: 'high', text: 'Positive — ≥1 abnormal item' },
    { from: 1, level: 'warn', text: 'Positive — ≥1 abnormal item' },
    { from: -Infinity, level: 'ok', text: 'Negative — all items normal' },
  ],
  lines: (_, { text }) => [line('Screen', text)],
  interpret:
    'Any abnormal item is a positive screen and should trigger stroke-pathway triage; the probability of stroke rises with more abnormal items. CPSS complements LAPSS and FAST and does not replace NIHSS in hospital.',
  note: `Cincinnati Prehospital Stroke Scale. ${ONLY_PHYSICIANS}`,
});

export const STROKE_RECOGNITION: readonly ClinicalTool[] = [rosier, siriraj, lapss, cpss];
