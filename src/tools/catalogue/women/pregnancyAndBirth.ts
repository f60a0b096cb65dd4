/*
 * Defines five pregnancy tools: gestational age from crown-rump length, a due date from the last
 * period, and three point scores. The first two calculate in whole or fractional days and turn
 * them into weeks or a calendar date only for display. The scores are configurations for
 * `pointScore`, where the answers supply the points and the matching band supplies the level and
 * the text. High totals are favourable in two of the scores but mean severe illness in PUQE, so
 * the levels run in opposite directions.
 */
import { dayNumber, dayText } from '#/tools/kit/calendar';
import { date, items, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, num } from '#/tools/kit/read';
import { line, lineIf } from '#/tools/kit/result';
import { denoise, round, shortestText, signedText } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

const crlGa: ClinicalTool = {
  key: 'crl_ga',
  name: '孕周估算（超声 CRL）',
  short: 'CRL 估孕周',
  icon: '🤰',
  group: '产科与新生儿',
  desc: '由头臀长(CRL)按 Robinson 公式估算孕早期孕周，孕早期 CRL 测孕周最准。',
  inputs: [number('crl', '头臀长 CRL', { unit: 'mm', param: 'crl', placeholder: '如 45（cm × 10）' })],
  compute(v) {
    const crl = num(v.crl);
    if (!(crl > 0)) return { error: '请填写头臀长 CRL（mm）' };

    // Rounded to whole days before the split into weeks, so both outputs agree. 45 mm gives 78.73,
    // hence 79 days, or 11 weeks 2 days.
    const days = round(8.052 * Math.sqrt(crl * 1.037) + 23.73);

    return {
      primary: { label: '估算孕周', value: `${Math.floor(days / 7)}周${days % 7}天`, unit: '' },
      level: crl < 10 || crl > 95 ? 'warn' : 'info',
      lines: [line('约合', `${days} 天`)],
      interpret:
        'Robinson 公式（CRL 单位 mm）。适用孕早期（约 CRL 15–95mm / 7–14 周），此期 CRL 估孕周误差最小；CRL 过小或过大时本式不适用，孕中晚期应改用 BPD/HC/AC/FL 等多参数估算。',
    };
  },
  note: '供执业医师参考；孕周核对以临床与系列超声为准。',
};

/**
 * The answer values are themselves the points, three questions up to 3 and two up to 2, which
 * gives the maximum of 13 in `unit`. A total of 7 and lower totals share a level, and only the
 * text differs.
 */
const bishop = pointScore({
  key: 'bishop',
  name: 'Bishop 宫颈评分',
  short: 'Bishop',
  icon: '🌸',
  group: '产科与新生儿',
  desc: 'Bishop 宫颈评分（1964）：五项合计 0–13。',
  inputs: [
    select('dil', '宫口扩张', [
      ['0', '0 cm (0)'],
      ['1', '1–2 cm (1)'],
      ['2', '3–4 cm (2)'],
      ['3', '≥5 cm (3)'],
    ]),
    select('eff', '宫颈管消退', [
      ['0', '0–30% (0)'],
      ['1', '40–50% (1)'],
      ['2', '60–70% (2)'],
      ['3', '≥80% (3)'],
    ]),
    select('sta', '先露位置', [
      ['0', '−3 (0)'],
      ['1', '−2 (1)'],
      ['2', '−1 / 0 (2)'],
      ['3', '+1 / +2 (3)'],
    ]),
    select('con', '宫颈质地', [
      ['0', '硬 (0)'],
      ['1', '中 (1)'],
      ['2', '软 (2)'],
    ]),
    select('pos', '宫颈位置', [
      ['0', '后 (0)'],
      ['1', '中 (1)'],
      ['2', '前 (2)'],
    ]),
  ],
  missing: '请完成全部 5 项',
  primary: 'Bishop',
  unit: '/13',
  value: String,
  bands: [
    { from: 8, level: 'ok', text: '≥8 分' },
    { from: 7, level: 'info', text: '7 分' },
    { from: -Infinity, level: 'info', text: '≤6 分' },
  ],
  lines: (_, { text }) => [line('分段', text)],
  interpret:
    'Bishop 1964（PMID 14199536）：宫口扩张、宫颈管消退、先露位置各 0–3 分，宫颈质地、位置各 0–2 分，合计 0–13。分数越高，宫颈越成熟。评分受检查者主观影响。',
  note: 'Bishop 1964。仅供专业临床人员；不能替代临床判断。',
});

function gestationText(days: number): string {
  // Negative when today lies before the corrected start, as on day 6 of a 35-day cycle: 6 - 7 =
  // -1. The remainder can be fractional because the cycle length can be, so it isn't printed as a
  // plain integer.
  return days < 0 ? '早于 LMP' : `${Math.floor(days / 7)} 周 ${shortestText(days % 7)} 天`;
}

const dueDate: ClinicalTool = {
  key: 'due_date',
  name: '预产期（Naegele 法则）',
  short: '预产期 EDD',
  icon: '🤰',
  group: '产科与新生儿',
  desc: '按末次月经首日（LMP）+ 280 天估算预产期；可按月经周期长度校正，并由今天日期推算孕周。',
  inputs: [
    date('lmp', '末次月经首日 LMP', { placeholder: 'YYYY-MM-DD' }),
    number('cycle', '周期长度（默认 28）', { unit: '天', placeholder: '28', optional: true }),
    date('today', '今天日期（算孕周，选填）', { placeholder: 'YYYY-MM-DD', optional: true }),
  ],
  compute(v) {
    const lmp = dayNumber(v.lmp);
    // Also catches impossible dates such as 30 February, which don't yield a day number.
    if (!allNumbers(lmp)) return { error: '请填写末次月经日期（YYYY-MM-DD）' };
    // A blank, zero or negative length falls back to 28 and so passes the range check. Both 20 and
    // 45 are allowed.
    const cycle = num(v.cycle) > 0 ? num(v.cycle) : 28;
    if (cycle < 20 || cycle > 45) return { error: '周期长度请填 20–45 天' };

    // Moves the due date and the gestational age in opposite directions: a longer cycle means a
    // later due date and a younger pregnancy. Applying it to just one would break the rule that
    // the due date falls at 40 weeks 0 days.
    const cycleShift = denoise(cycle - 28);
    // A date without a year is read as the date within this pregnancy.
    const today = dayNumber(v.today, lmp + 364);

    // A fractional shift is rounded down to a whole day. With a cycle of 26.5 days, 1 January 2025
    // leads to 6.5 October, shown as 6 October.
    return {
      primary: { label: '预产期 EDD', value: dayText(Math.floor(lmp + 280 + cycleShift)), unit: '' },
      level: 'info',
      lines: [
        line('周期校正', cycleShift === 0 ? '28 天（无校正）' : `${cycle} 天，EDD ${signedText(cycleShift)} 天`),
        ...lineIf(allNumbers(today), '按今天估算孕周', gestationText(today - lmp - cycleShift)),
      ],
      interpret:
        'Naegele 法则：EDD = LMP + 280 天；周期不是 28 天时加减（周期 − 28）天。可靠的早孕期超声（尤其是 CRL）核定孕周优于单凭 LMP（ACOG）。月经不规律、LMP 记不清或辅助生殖者，以胚胎日龄或超声为准。',
    };
  },
  note: '供执业医师参考，不替代临床判断；孕周核对以临床与系列超声为准。',
};

/**
 * Numbering starts at 1, so the values equal the digits that open the labels. The lowest possible
 * total is therefore 3, not 0.
 */
const PUQE_EPISODES = numberedAnswers(['1 无', '2 1–2 次', '3 3–4 次', '4 5–6 次', '5 ≥7 次'], 1);

const puqe = pointScore({
  key: 'puqe',
  name: 'PUQE-24 妊娠恶心呕吐评分',
  short: 'PUQE-24',
  icon: '🤢',
  group: '产科与新生儿',
  desc: '评估过去 24 小时的恶心持续时间、呕吐次数与干呕次数，每项 1–5 分，总分 3–15 分。',
  inputs: [
    select(
      'nau',
      '过去 24 h 恶心持续多久',
      numberedAnswers(['1 无', '2 ≤1 小时', '3 2–3 小时', '4 4–6 小时', '5 >6 小时'], 1),
    ),
    ...items(PUQE_EPISODES, { vom: '过去 24 h 呕吐次数', retch: '过去 24 h 干呕次数' }),
  ],
  missing: '请完成恶心、呕吐、干呕三项',
  primary: 'PUQE-24',
  unit: '分',
  bands: [
    { from: 13, level: 'high', text: '重度（≥13）' },
    { from: 7, level: 'warn', text: '中度（7–12）' },
    { from: -Infinity, level: 'ok', text: '轻度（3–6）' },
  ],
  lines: (_, { text }) => [line('分层', text)],
  interpret:
    'PUQE-24（Koren）：恶心、呕吐、干呕三项各 1–5 分，总分 3–15；3–6 为轻度，7–12 为中度，≥13 为重度。用于随访妊娠期恶心呕吐的严重程度，不能单独诊断妊娠剧吐，后者须结合脱水、酮症与体重下降。治疗按症状、进食情况与并发症个体化。',
  note: '供执业医师参考，不替代临床判断；剧吐需结合脱水与代谢紊乱评估。',
});

/**
 * The number in brackets at the end of each label is the score of that answer, so editing a label
 * can change the result. The highest answers add up to 2 + 4 + 1 + 2 + 1 = 10. History isn't a
 * scale in steps of one: it jumps from 2 to 4.
 */
const vbacFlamm = pointScore({
  key: 'vbac_flamm',
  name: 'VBAC 成功评分（Flamm 模型）',
  short: 'VBAC Flamm',
  icon: '🤰',
  group: '产科',
  desc: '已发表的 Flamm 入院评分，按公开分值估计剖宫产后阴道试产成功的可能性。',
  inputs: [
    select('age40', 'Maternal age < 40 years', scoredAnswers('否 (0)', '是 (2)')),
    select(
      'vbhx',
      'Vaginal birth history',
      scoredAnswers(
        'No previous vaginal birth (0)',
        'Vaginal birth before cesarean only (1)',
        'Vaginal birth after first cesarean (VBAC) (2)',
        'Vaginal birth before and after first cesarean (4)',
      ),
    ),
    select(
      'indication',
      'Prior cesarean for reason other than failure to progress',
      scoredAnswers('No — failure to progress / CPD (0)', 'Yes — other indication (1)'),
    ),
    select('efface', 'Cervical effacement at admission', scoredAnswers('< 25% (0)', '25–75% (1)', '> 75% (2)')),
    select('dilate', 'Cervical dilation ≥ 4 cm at admission', scoredAnswers('否 (0)', '是 (1)')),
  ],
  missing: '请完成全部 Flamm 项目。',
  primary: 'Flamm VBAC',
  value: String,
  unit: '分',
  bands: [
    { from: 8, level: 'ok', text: '~95% (score 8–10)' },
    { from: 7, level: 'ok', text: '~93% (score 7)' },
    { from: 6, level: 'ok', text: '~89% (score 6)' },
    { from: 5, level: 'ok', text: '~77% (score 5)' },
    { from: 4, level: 'info', text: '~67% (score 4)' },
    { from: 3, level: 'info', text: '~60% (score 3)' },
    { from: -Infinity, level: 'warn', text: '~49% success (score 0–2)' },
  ],
  // The range printed here is fixed text and must follow any change to the answer scores.
  lines: (_, { text }) => [line('Cohort success band', text), line('Range', '0–10 points (Flamm 1997)')],
  interpret:
    'Flamm 入院评分（Flamm 等，Obstet Gynecol 1997）。队列成功率是历史估计值，不是对个体的保证；低分不等于必须再次剖宫产。共同决策时须告知子宫破裂风险，并考虑本院的试产条件及古典式剖宫产瘢痕等禁忌证。',
  note: `Flamm BL 等，Obstet Gynecol 1997。${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

export const PREGNANCY_AND_BIRTH: readonly ClinicalTool[] = [crlGa, bishop, dueDate, puqe, vbacFlamm];
