/*
 * Scores the risk that an adult patient is getting worse, with four separate tools. NEWS2, REMS
 * and CART take ready-made ranges as answers, while MEWS takes measured numbers and sorts them
 * into ranges itself. Answer keys carry the points, with a letter added where two answers of a
 * question give the same points. The total picks a level, but a single dangerous sign can raise
 * it: NEWS2 does so in `responseTo`, MEWS and REMS through cautions. REMS and CART leave the
 * adding and the checks for missing answers to `pointScore`.
 */
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import { number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allAnswered, allNumbers, chosen, num, pointsOf } from '#/tools/kit/read';
import { line, lineOrCaution, rng, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Keys must be unique within a question, so equal points need a letter: `3` is a breathing rate of
 * 8 or less and `3b` one of 25 or more. Both count 3. The list is used for the inputs, the
 * completeness check and the sum, so a sign added here takes part in all three.
 */
const VITAL_SIGNS = [
  select('rr', '呼吸频率（次/分）', [
    ['3', '≤8 (+3)'],
    ['1', '9–11 (+1)'],
    ['0', '12–20 (0)'],
    ['2', '21–24 (+2)'],
    ['3b', '≥25 (+3)'],
  ]),
  select('spo2', 'SpO₂（%）', [
    ['0', '≥96 (0)'],
    ['1', '94–95 (+1)'],
    ['2', '92–93 (+2)'],
    ['3', '≤91 (+3)'],
  ]),
  select('o2', '是否吸氧', [
    ['0', '未吸氧 (0)'],
    ['2', '吸氧 (+2)'],
  ]),
  select('sbp', '收缩压（mmHg）', [
    ['3', '≤90 (+3)'],
    ['2', '91–100 (+2)'],
    ['1', '101–110 (+1)'],
    ['0', '111–219 (0)'],
    ['3c', '≥220 (+3)'],
  ]),
  select('hr', '脉搏（次/分）', [
    ['3', '≤40 (+3)'],
    ['1', '41–50 (+1)'],
    ['0', '51–90 (0)'],
    ['1b', '91–110 (+1)'],
    ['2', '111–130 (+2)'],
    ['3d', '≥131 (+3)'],
  ]),
  select('con', '意识', [
    ['0', '清醒 (0)'],
    ['3', '新发意识改变/CVPU (+3)'],
  ]),
  select('temp', '体温（℃）', [
    ['3', '≤35.0 (+3)'],
    ['1', '35.1–36.0 (+1)'],
    ['0', '36.1–38.0 (0)'],
    ['1c', '38.1–39.0 (+1)'],
    ['2', '≥39.1 (+2)'],
  ]),
];

/** Returns the advice for a total. A vital sign with 3 points needs a doctor, even if the total is low. */
function responseTo(total: number, hasSingleThree: boolean) {
  // The order matters. This test comes first so that a total of 7 or more stays `high` even when
  // one of its parts is a 3.
  if (total >= 7) return { level: 'high', tier: '高危（≥7）：紧急评估，考虑重症监护' } as const;
  // Three signs with 1 point each give 3 and stay `ok`, but one sign with 3 points gives the same
  // total and becomes `warn`.
  if (total >= 5 || hasSingleThree) return { level: 'warn', tier: '中危（5–6 或任一单项=3）：紧急医师评估' } as const;
  if (total >= 1) return { level: 'ok', tier: '低危（1–4）：加强监测' } as const;
  return { level: 'ok', tier: '极低危（0）：常规监测' } as const;
}

const news2: ClinicalTool = {
  key: 'news2',
  name: 'NEWS2 早期预警评分',
  short: 'NEWS2',
  icon: '🚨',
  group: '急重症评分',
  desc: '国家早期预警评分（成人），识别病情恶化风险（SpO₂ 用 Scale 1）。',
  ages: 'from14',
  inputs: VITAL_SIGNS,
  compute(v) {
    // The check also refuses a key that is not among the options of its question, so the points
    // below come from real answers.
    if (!allAnswered(VITAL_SIGNS, v)) return { error: '请完成全部 7 项' };

    const points = VITAL_SIGNS.map(sign => pointsOf(sign, v));
    const total = points.reduce((sum, point) => sum + point, 0);
    // The separate points must be kept until here, because the total alone cannot tell 3 from 1 +
    // 1 + 1.
    const hasSingleThree = points.includes(3);
    const { level, tier } = responseTo(total, hasSingleThree);

    return {
      primary: { label: 'NEWS2 总分', value: total, unit: '' },
      level,
      lines: [lineOrCaution(hasSingleThree, '分层', tier)],
      interpret:
        '成人 NEWS2（本工具 SpO₂ 用 Scale 1）。任一单项 3 分即应升级评估。COPD 等目标血氧 88–92% 者应使用 Scale 2（本工具未含）。监测频率与升级响应依本院方案。',
    };
  },
  note: '供执业医师参考；响应流程依本院 NEWS2 方案。',
};

/**
 * The position in the list is both key and points: A is 0, V is 1, P is 2 and U is 3. Changing the
 * order would change the score.
 */
const MEWS_RESPONSE = select('avpu', '意识（AVPU）', numberedAnswers(['清醒 A', '对声音 V', '对疼痛 P', '无反应 U']));

const mews: ClinicalTool = {
  key: 'mews',
  name: 'MEWS 改良早期预警评分',
  short: 'MEWS',
  icon: '🚨',
  group: '急重症评分',
  desc: '床旁生命体征快速预警评分，识别临床恶化。≥5 分与不良结局/需升级监护相关。',
  ages: 'from14',
  inputs: [
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 120' }),
    number('hr', '心率', { unit: 'bpm', param: 'hr', placeholder: '如 80' }),
    number('rr', '呼吸频率', { unit: '次/分', param: 'rr', placeholder: '如 18' }),
    number('temp', '体温', { unit: '℃', param: 'temp', placeholder: '如 37' }),
    MEWS_RESPONSE,
  ],
  compute(v) {
    const sbp = num(v.sbp);
    const hr = num(v.hr);
    const rr = num(v.rr);
    const temp = num(v.temp);
    // The consciousness answer needs its own check, as it is a choice and not a number. Left out,
    // it must not pass for an alert patient.
    if (!allNumbers(sbp, hr, rr, temp) || !chosen(MEWS_RESPONSE, v)) return { error: '请完整填写生命体征与意识' };

    // A lower bound belongs to its row and an upper bound does not, so a limit such as "100 or
    // less" is written as 101. With pressure 100, pulse 101, breathing 15 and temperature 35, the
    // parts are 1 + 1 + 1 + 0 = 3. The highest possible score is 3 + 3 + 3 + 2 + 3 = 14.
    const score =
      rng(sbp, [
        [-Infinity, 71, 3],
        [71, 81, 2],
        [81, 101, 1],
        [101, 200, 0],
        [200, Infinity, 2],
      ]) +
      rng(hr, [
        [-Infinity, 41, 2],
        [41, 51, 1],
        [51, 101, 0],
        [101, 111, 1],
        [111, 130, 2],
        [130, Infinity, 3],
      ]) +
      rng(rr, [
        [-Infinity, 9, 2],
        [9, 15, 0],
        [15, 21, 1],
        [21, 30, 2],
        [30, Infinity, 3],
      ]) +
      rng(temp, [
        [-Infinity, 35, 2],
        [35, 38.5, 0],
        [38.5, Infinity, 2],
      ]) +
      pointsOf(MEWS_RESPONSE, v);

    // This is the level from the score alone. A caution added at the end can still turn `ok` into
    // `warn`.
    const level = score >= 5 ? 'high' : score >= 3 ? 'warn' : 'ok';
    const result: CalcSuccess = {
      primary: { label: 'MEWS', value: score, unit: '分' },
      level,
      lines: [line('预警阈值', '≥5 提示恶化')],
      interpret:
        '≥5 分与病情恶化、转 ICU、死亡风险升高相关，应加强监护并请上级/快速反应团队评估；3–4 分增加观察频次。各院阈值略有差异，以本院方案为准。',
    };
    // If the result is green, `withCriticalValues` warns of a low blood pressure. Otherwise this caution does.
    const isGreen = level === 'ok' && v.avpu === '0';
    // An altered consciousness counts as not green because its own caution lifts the level. With
    // pressure 85 and answer V the score is only 2, yet the warning must be given here. With
    // pressure 85 in an alert patient the score is 1 and the result is green, so this stays false
    // and no second warning appears.
    const lowPressure = !isGreen && sbp < 90;
    return withCautions(result, ...emergencyCautions(level, { lowPressure, confusion: v.avpu }));
  },
  note: '供执业医师参考；评分用于预警，不替代临床判断与本院流程。',
};

/**
 * Several ranges lie on both sides of normal, so the high side has keys with `a`: for MAP, `4` is
 * 49 or less and `4a` is 160 or more. The cautions compare these exact keys, so renaming one
 * silently disables its warning.
 */
const rems = pointScore({
  key: 'rems',
  name: '快速急诊医学评分（REMS）',
  short: 'REMS',
  icon: '🚑',
  group: '急诊',
  desc: 'REMS（0–26）：用年龄与床旁生命体征估计非手术急诊成人院内死亡风险。',
  ages: 'from14',
  inputs: [
    select('age', '年龄', scoredAnswers('<45（0）', '45–54（+2）', '55–64（+3）', '65–74（+5）', '>74（+6）')),
    select(
      'map',
      'MAP（mmHg）',
      scoredAnswers('≤49（+4）', '50–69（+2）', '70–109（0）', ['2a', '110–129（+2）'], '130–159（+3）', [
        '4a',
        '≥160（+4）',
      ]),
    ),
    select(
      'hr',
      '心率',
      scoredAnswers(
        '≤39（+4）',
        '40–54（+3）',
        '55–69（+2）',
        '70–109（0）',
        ['2a', '110–139（+2）'],
        ['3a', '140–179（+3）'],
        ['4a', '≥180（+4）'],
      ),
    ),
    select(
      'rr',
      '呼吸频率',
      scoredAnswers('≤5（+4）', '6–9（+2）', '10–11（+1）', '12–24（0）', ['1a', '25–34（+1）'], '35–49（+3）', [
        '4a',
        '≥50（+4）',
      ]),
    ),
    select('spo2', 'SpO₂', scoredAnswers('>89%（0）', '86–89%（+1）', '75–85%（+3）', '<75%（+4）')),
    select('gcs', 'GCS', scoredAnswers('14–15（0）', '11–13（+1）', '8–10（+2）', '5–7（+3）', '3–4（+4）')),
  ],
  missing: '请完成全部 REMS 项目。',
  primary: 'REMS',
  value: String,
  unit: '/26',
  bands: [
    { from: 13, level: 'high', text: 'Higher REMS — substantially elevated mortality risk cue' },
    { from: 6, level: 'warn', text: 'Intermediate REMS — heightened monitoring / disposition caution' },
    { from: -Infinity, level: 'ok', text: 'Lower REMS — lower predicted in-hospital mortality band in derivation' },
  ],
  // These look at single answers whatever the total. A lone SpO₂ below 75% scores 4, which is in
  // the `ok` band, and the caution makes it `warn`. For breathing, `3` and `4a` are the fast
  // rates, while `4` is 5 or less and belongs to the last entry. That entry is left out when the
  // level is already `high`.
  cautions: (_, { level }, v) => [
    ...emergencyCautions(level, {
      lowPressure: v.map === '4',
      confusion: v.gcs,
      hypoxia: v.spo2,
      fastBreathing: v.rr === '3' || v.rr === '4a',
    }),
    {
      when: level !== 'high' && (v.rr === '4' || v.hr === '4' || v.hr === '4a'),
      text: '呼吸 ≤5 次/分，或心率 ≤39 或 ≥180 次/分：不论总分，立即评估处理',
    },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'REMS adds age (0–6) to MAP, HR, RR, SpO₂ and GCS (0–4 each). In the derivation cohort of non-surgical emergency patients each point went with an odds ratio of about 1.4 for in-hospital death. It is neither a trauma score nor a substitute for MEWS or NEWS2 triggers.',
  note: `Rapid Emergency Medicine Score. ${ONLY_PHYSICIANS}`,
});

/**
 * The points are not evenly spaced, so they are written in each label and read from there. The
 * largest answers add up to 22 + 13 + 13 + 9 = 57, the number in `unit`. The top band begins at 21
 * and is `warn`; this score does not reach `high`. For example, 8 + 4 + 9 = 21 is the lowest total
 * in it.
 */
const cart = pointScore({
  key: 'cart',
  name: 'CART 心脏骤停风险分诊',
  short: 'CART',
  icon: '🚨',
  group: '急诊',
  desc: '以病房生命体征（呼吸频率、心率、舒张压）和年龄，对院内心脏骤停或转入 ICU 的风险分诊。',
  ages: 'from14',
  inputs: [
    select(
      'rr',
      'Highest respiratory rate',
      scoredAnswers('< 21 (0)', '21–23 (8)', '24–25 (12)', '26–29 (15)', '≥ 30 (22)'),
    ),
    select('hr', 'Highest heart rate', scoredAnswers('< 110 (0)', '110–139 (4)', '≥ 140 (13)')),
    select('dbp', 'Lowest diastolic BP', scoredAnswers('≥ 50 (0)', '40–49 (4)', '35–39 (6)', '< 35 (13)')),
    select('age', 'Age', scoredAnswers('< 55 y (0)', '55–69 y (4)', '≥ 70 y (9)')),
  ],
  missing: '请完成全部 CART 项目。',
  primary: 'CART',
  value: String,
  unit: '/57',
  bands: [
    { from: 21, level: 'warn', text: 'Higher risk — consider escalation (literature cutoffs ~≥17–20)' },
    { from: 13, level: 'info', text: 'Intermediate — heighten surveillance / RRT readiness' },
    { from: -Infinity, level: 'ok', text: 'Lower relative risk vs high CART' },
  ],
  lines: (_, { text }) => [line('Band', text), line('Inputs', 'Worst RR/HR and lowest DBP in window')],
  interpret:
    'CART（Crit Care Med 2012）总分 0–57，是针对心脏骤停或转入 ICU 的客观病房追踪与触发工具，作为本院快速反应标准和临床警觉的补充。',
  note: `CART 推导研究，Crit Care Med 2012。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const EARLY_WARNING: readonly ClinicalTool[] = [news2, mews, rems, cart];
