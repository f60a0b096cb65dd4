/*
 * Defines four bedside scales for the level of consciousness and exports them as one list. Two are
 * plain sums that pointScore works out from inputs and bands. The pupil-adjusted scale takes a
 * finished GCS total as typed input, not from the GCS card, and subtracts the pupil points. AVPU
 * adds nothing up: it looks the answer up in a table that also supplies the choices. Where pupils
 * or brainstem reflexes are abnormal, a caution can lift the level above the one the total would
 * give.
 */
import { GUIDELINE_TOOL, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, ONLY_PHYSICIANS } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { chosen, leadingInteger, pointsOf } from '#/tools/kit/read';
import { line, withCautions } from '#/tools/kit/result';
import type { CalcSuccess, ClinicalTool } from '#/tools/types';

/**
 * Each part scores at least 1, so a complete total runs from 3 to 15. The bands include their
 * lower limit: 2 + 2 + 5 = 9 is still warn, and 2 + 2 + 4 = 8 is high.
 */
const gcs = pointScore({
  key: 'gcs',
  name: 'GCS 格拉斯哥昏迷评分',
  short: 'GCS',
  icon: '🧠',
  group: '指南决策',
  guideline: true,
  desc: '睁眼+语言+运动三项评估意识水平，总分 3–15。',
  inputs: [
    select('e', '睁眼反应 E', [
      ['4', '4 自动睁眼'],
      ['3', '3 呼唤睁眼'],
      ['2', '2 刺痛睁眼'],
      ['1', '1 无睁眼'],
    ]),
    select('vv', '语言反应 V', [
      ['5', '5 回答切题'],
      ['4', '4 回答错乱'],
      ['3', '3 词不达意'],
      ['2', '2 只能发音'],
      ['1', '1 无发音'],
    ]),
    select('m', '运动反应 M', [
      ['6', '6 遵嘱动作'],
      ['5', '5 刺痛定位'],
      ['4', '4 刺痛躲避'],
      ['3', '3 异常屈曲'],
      ['2', '2 异常伸展'],
      ['1', '1 无反应'],
    ]),
  ],
  missing: '请完成睁眼、语言、运动三项',
  primary: 'GCS 总分',
  bands: [
    { from: 13, level: 'ok', text: '轻度（13–15）' },
    { from: 9, level: 'warn', text: '中度（9–12）' },
    { from: -Infinity, level: 'high', text: '重度/昏迷（≤8）' },
  ],
  // The answer codes equal the points, so they can be written straight into the record, for
  // example E3V4M5 for a total of 12.
  lines: (_, { text }, { e, vv, m }) => [line('分级', text), line('记录', `E${e}V${vv}M${m}`)],
  interpret:
    '总分 3–15，≤8 提示重度意识障碍/昏迷、常需气道保护。气管插管无法评估语言时可记 VT 并标注。应结合瞳孔、神经体征综合判断。',
  note: '供执业医师参考；意识评估需结合临床。',
});

/**
 * Kept as a constant because the input list, the check for an answer and the points lookup must
 * all use the same field. An answer's position is its points, so the order must stay 0, 1, 2.
 */
const PUPILS = select('prs', '瞳孔反应', numberedAnswers(['双侧有反应(−0)', '单侧无反应(−1)', '双侧无反应(−2)']));

const gcsPupils: ClinicalTool = {
  key: 'gcs_p',
  name: 'GCS-P（GCS-瞳孔评分）',
  short: 'GCS-P',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '在 GCS 基础上减去瞳孔无反应数，扩展低分段区分度，与创伤性脑损伤预后相关。',
  inputs: [number('gcs', 'GCS 总分', { param: 'gcs', placeholder: '3–15，如 6' }), PUPILS],
  compute(v) {
    const total = leadingInteger(v.gcs);
    // The range is tested in negated form because NaN fails every comparison, so an entry that is
    // not a number ends here as well.
    if (!(total >= 3 && total <= 15)) return { error: '请填写 3–15 的 GCS' };
    if (!chosen(PUPILS, v)) return { error: '请选择瞳孔反应' };

    // The points are a positive count although the labels show a minus sign; the subtraction below
    // applies it. GCS 5 with two unreactive pupils gives 5 − 2 = 3, and the lowest possible result
    // is 3 − 2 = 1.
    const unreactive = pointsOf(PUPILS, v);
    const score = total - unreactive;

    const result: CalcSuccess = {
      primary: { label: 'GCS-P', value: score, unit: '' },
      level: score <= 8 ? 'high' : score <= 12 ? 'warn' : 'ok',
      lines: [line('GCS', total), line('瞳孔反应评分(PRS)', String(unreactive))],
      interpret:
        'GCS-P = GCS − 瞳孔无反应数(PRS)，范围 1–15。在最重病人（GCS 3–5）中进一步分层：GCS-P 越低（最低 1）6 个月死亡率越高、预后越差。瞳孔反应是脑干功能的重要指标。',
    };
    // An unreactive pupil makes the result high whatever the score: GCS 10 with one such pupil
    // gives 9, which is warn by the bands above, but the card reports high.
    return withCautions(result, {
      when: unreactive > 0,
      level: 'high',
      text: '瞳孔无反应：警惕脑疝，急查 CT 并请神经外科会诊',
    });
  },
  note: '供执业医师参考；用于创伤性脑损伤等危重患者的预后判断。',
};

/**
 * Four parts of 0–4 points give a total of 0–16. Only a full 16 is ok, so a single lost point
 * already moves the card to warn. Zero is a real answer here and differs from a blank, which
 * produces the missing message.
 */
const fourScore = pointScore({
  key: 'four_score',
  name: 'FOUR 昏迷评分',
  short: 'FOUR',
  icon: '🧠',
  ...GUIDELINE_TOOL,
  desc: '从睁眼、运动、脑干反射与呼吸四方面评估昏迷程度（0–16 分），气管插管患者同样适用。',
  inputs: [
    select(
      'e',
      '眼部反应 E',
      scoredAnswers(
        '睁眼或被动睁眼后，能遵嘱追踪或眨眼（4）',
        '睁眼但不能追踪（3）',
        '闭眼，大声呼唤可睁眼（2）',
        '闭眼，疼痛刺激可睁眼（1）',
        '疼痛刺激仍不睁眼（0）',
      ),
    ),
    select(
      'm',
      '运动反应 M',
      scoredAnswers(
        '能遵嘱竖拇指、握拳或做 V 字手势（4）',
        '对疼痛能定位（3）',
        '疼痛时肢体屈曲（2）',
        '疼痛时肢体伸直（1）',
        '对疼痛无反应，或全身肌阵挛持续状态（0）',
      ),
    ),
    select(
      'b',
      '脑干反射 B',
      scoredAnswers(
        '瞳孔与角膜反射均存在（4）',
        '一侧瞳孔散大固定（3）',
        '瞳孔或角膜反射消失（2）',
        '瞳孔与角膜反射均消失（1）',
        '瞳孔、角膜与咳嗽反射均消失（0）',
      ),
    ),
    select(
      'r',
      '呼吸 R',
      scoredAnswers(
        '未插管，呼吸规则（4）',
        '未插管，潮式呼吸（3）',
        '未插管，呼吸不规则（2）',
        '机械通气，呼吸频率高于设定频率（1）',
        '机械通气，呼吸频率等于设定频率或无自主呼吸（0）',
      ),
    ),
  ],
  missing: '请完成 E/M/B/R 四项',
  primary: 'FOUR 评分',
  unit: '/16',
  bands: [
    { from: 16, level: 'ok' },
    { from: 8, level: 'warn' },
    { from: 0, level: 'high' },
  ],
  // This compares the answer code, a string, so it must stay '4' in quotes. A total of 12 is warn
  // with B4 but high with B3.
  cautions: (_score, _band, { b }) => [
    { when: b !== '4', level: 'high', text: '瞳孔或脑干反射异常：警惕脑疝或脑干损害，急查 CT 并请神经外科会诊' },
  ],
  lines: (_score, _band, { e, m, b, r }) => [line('分项', `E${e} M${m} B${b} R${r}`)],
  interpret:
    '总分 0–16，越低越重：0–7 为重度损害，0 分提示可能脑死亡。较 GCS 增加了脑干反射与呼吸，更适合气管插管患者，并可发现闭锁综合征与脑疝进展。各项应分别记录（如 E4M4B4R4）。',
  note: `依据 FOUR 评分（Wijdicks 2005）；镇静与肌松药会影响评分，本评分不能用于判定脑死亡。${FOR_PHYSICIANS}`,
});

/**
 * One table feeds both the choices and the result, so a label and its level cannot drift apart.
 * `as const` keeps the levels as literal types instead of widening them to string.
 */
const AVPU_LEVELS = [
  { code: 'A', label: 'A — 清醒', band: 'Alert', level: 'ok', coma: 'Rough GCS cue often ~15' },
  { code: 'V', label: 'V — 对呼唤有反应', band: 'Voice', level: 'warn', coma: 'Rough GCS cue often ~12–13' },
  { code: 'P', label: 'P — 仅对疼痛有反应', band: 'Pain', level: 'high', coma: 'Rough GCS cue often ~8–9' },
  { code: 'U', label: 'U — 无反应', band: 'Unresponsive', level: 'high', coma: 'Rough GCS cue often ≤6–7' },
] as const;

const avpu: ClinicalTool = {
  key: 'avpu',
  name: 'AVPU 反应量表',
  short: 'AVPU',
  icon: '🧠',
  group: '急诊',
  desc: '快速四级反应筛查：清醒、呼唤、疼痛、无反应。',
  inputs: [select('level', '最佳反应水平', AVPU_LEVELS)],
  compute(v) {
    const response = AVPU_LEVELS.find(({ code }) => code === v.level);
    // A blank or unknown code matches no row, so find returns undefined and the card asks for an
    // answer.
    if (!response) return { error: '请选择 AVPU 水平。' };
    return {
      primary: { label: 'AVPU', value: response.code, unit: '' },
      level: response.level,
      lines: [line('Band', response.band), line('GCS crosswalk (approx.)', response.coma)],
      interpret:
        'AVPU is a rapid EMS, emergency-department and ward screen, not a full neurological examination. Escalate P and U at once (airway, glucose, imaging or stroke pathways as indicated). Prefer formal GCS or FOUR where serial ICU scoring is needed.',
    };
  },
  note: `AVPU responsiveness scale (EMS/ATLS bedside). ${ONLY_PHYSICIANS}`,
};

export const CONSCIOUSNESS: readonly ClinicalTool[] = [gcs, gcsPupils, fourScore, avpu];
