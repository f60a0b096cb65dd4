/*
 * Turns an observer's ratings of patients who cannot report their own pain into five scored tools.
 * Each scale is a declaration handed to `pointScore`: the questions supply the points, the total
 * selects one band, and the `lines` callback words the result from the score, the chosen band and
 * the raw answers. Bands are listed from the highest down and end at `-Infinity`, so a total
 * always has a band. The callback reads raw answers where one reply needs a warning that the total
 * alone would hide.
 */
import { GUIDELINE_TOOL, items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  FOR_PHYSICIANS_NOT_JUDGEMENT,
  NOTICE_REFERENCE_ONLY,
  ONLY_CLINICIANS_NOT_JUDGEMENT,
  ONLY_PHYSICIANS,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

/**
 * Shared by CPOT and BPS, which number their ventilation answers differently: the trigger is '2'
 * in the first and '3' or '4' in the second.
 */
const FIGHTING_VENTILATOR = '人机对抗者：先排除低氧、导管堵塞或移位、气胸';

/**
 * Four questions worth 0–2 points give a total of 0–8. The cut-off is strict: ratings of 1, 1, 0
 * and 0 add up to 2 and stay in the lower band, while one more point makes 3 and calls for
 * analgesia.
 */
const cpot = pointScore({
  key: 'cpot',
  name: '重症疼痛观察工具（CPOT）',
  short: 'CPOT 疼痛',
  icon: '🩹',
  ...GUIDELINE_TOOL,
  desc: '无法自述的 ICU 患者疼痛评估：4 项各 0–2，总分 0–8，>2 提示明显疼痛需镇痛。',
  inputs: [
    select(
      'face',
      '面部表情',
      scoredAnswers('放松、平静（0）', '紧张（皱眉/眼轮匝肌收紧）（1）', '痛苦表情（闭眼/呲牙）（2）'),
    ),
    select(
      'body',
      '身体活动',
      scoredAnswers('无活动/正常（0）', '防卫（缓慢谨慎触摸痛处）（1）', '烦躁不安（拔管/试图坐起/捶打）（2）'),
    ),
    select('muscle', '肌张力（被动屈伸上肢）', scoredAnswers('放松（0）', '紧张、僵硬（1）', '极度僵硬、抵抗（2）')),
    select(
      'vent',
      '通气依从（插管）/ 发声（拔管）',
      scoredAnswers('耐受机械通气/正常发声（0）', '咳嗽但耐受/叹息呻吟（1）', '人机对抗/哭喊（2）'),
    ),
  ],
  missing: '请完成 4 项评估',
  primary: 'CPOT',
  // The unit is written into the value here, so this scale sets no separate `unit` as the other
  // four do.
  value: score => `${score} 分`,
  bands: [
    { above: 2, level: 'warn', text: '>2：存在明显疼痛', advice: '给予或加强镇痛，用药后复评；翻身/吸痰/置管前预镇痛' },
    {
      from: -Infinity,
      level: 'ok',
      text: '≤2：无明显疼痛',
      advice: '维持现有镇痛；操作前后规律复评（翻身、吸痰等可诱发）',
    },
  ],
  // The caution depends on the ventilation answer and not on the band. With `vent` at '2' and the
  // other three at 0 the total is 2, which reads as no significant pain, yet the prompt to rule
  // out hypoxia, a blocked tube or pneumothorax still leads the result.
  lines: (score, { text, advice }, { vent }) => [
    ...cautionLineIf(vent === '2', FIGHTING_VENTILATOR),
    line('总分', `${score} 分（满分 8）→ ${text}`),
    line('处理方向', advice),
    line(
      '说明',
      '面部表情、身体活动、肌张力、通气依从或发声 4 项各 0–2，总分 0–8，>2 提示明显疼痛。先静息观察 1 分钟作为基线，再于伤害性操作时复评；用于无法自述疼痛者（插管、镇静、意识改变）',
    ),
    line('依据', 'Gélinas 等，Am J Crit Care 2006、2009；SCCM PADIS 指南'),
  ],
  interpret: `CPOT 用于无法自述疼痛的 ICU 患者：面部表情、身体活动、肌张力、通气依从（插管）或发声（拔管）各 0–2，总分 0–8；静息时评基线，操作时复评。 ${NOTICE_REFERENCE_ONLY}`,
  note: `依据 Gélinas CPOT；4 项各 0–2、总分 0–8，>2 为明显疼痛，${FOR_PHYSICIANS}`,
});

/**
 * Answers are numbered from 1, not 0, so three domains give 3–12 and a calm patient scores 3. That
 * is why the lowest band covers only a total of 3. Totals are whole numbers, so `from: 6` is the
 * same cut-off as the ">5" quoted in the texts; change them together.
 */
const bps = pointScore({
  key: 'bps',
  name: '行为疼痛量表（BPS）',
  short: 'BPS',
  icon: '🩹',
  group: '重症医学科',
  desc: 'BPS：非语言通气 ICU 患者疼痛（面部、上肢、通气依从），总分 3–12。',
  inputs: [
    select(
      'face',
      '面部表情',
      numberedAnswers(['1 — 放松', '2 — 部分绷紧（如皱眉）', '3 — 完全绷紧（眼睑闭合）', '4 — 痛苦面容'], 1),
    ),
    select(
      'arms',
      '上肢运动',
      numberedAnswers(['1 — 无运动', '2 — 部分屈曲', '3 — 完全屈曲伴屈指', '4 — 持续回缩'], 1),
    ),
    select(
      'vent',
      '通气依从性',
      numberedAnswers(['1 — 能耐受', '2 — 咳嗽但大部分时间耐受通气', '3 — 人机对抗', '4 — 无法控制通气'], 1),
    ),
  ],
  missing: '请完成全部 BPS 维度。',
  primary: 'BPS',
  value: String,
  unit: '/12',
  bands: [
    { from: 6, level: 'warn', text: 'Significant pain cue — treat & reassess' },
    { from: 4, level: 'info', text: 'Acceptable / mild — reassess with care' },
    { from: -Infinity, level: 'ok', text: 'No / minimal pain cue' },
  ],
  // Fighting the ventilator scores 3 here, so '3' and '4' both raise the caution. It can appear
  // below the treatment band: 1 + 1 + 3 = 5 is still 'info'.
  lines: (_, { text }, { vent }) => [
    ...cautionLineIf(vent === '3' || vent === '4', FIGHTING_VENTILATOR),
    line('Cue', text),
    line('Common treat threshold', 'Often intervene when BPS >5 (local SOP)'),
  ],
  interpret:
    'BPS is for sedated, ventilated ICU patients; its minimum is 3 (every domain 1). Many protocols treat when BPS >5. It complements CPOT. For awake patients who can report pain, use NRS or FACES instead.',
  note: `Crit Care Med 2001 (BPS). ${ONLY_PHYSICIANS}`,
});

/**
 * All six domains share one 0–3 answer list, which gives the maximum of 18; the object's keys
 * become the answer keys. A total of 2 still reads as no pain, and 3 is the first mild score.
 */
const abbeyPain = pointScore({
  key: 'abbey_pain',
  name: 'Abbey 疼痛量表（痴呆）',
  short: 'Abbey',
  icon: '😣',
  group: '急诊',
  desc: '无法可靠自评时的痴呆观察性疼痛量表（6 域，0–18）。',
  inputs: items(scoredAnswers('无 (0)', '轻 (1)', '中 (2)', '重 (3)'), {
    vocal: '发声（呜咽、呻吟、哭泣）',
    face: '面部表情（紧绷、皱眉、痛苦或惊恐）',
    body: '肢体语言改变（坐立不安、摇晃、护住某处、退缩）',
    behav: '行为改变（意识混乱加重、拒食、日常习惯改变）',
    physio: '生理改变（生命体征异常、出汗、潮红）',
    phys: '躯体改变（皮肤破损、压力性损伤、关节问题、陈旧损伤）',
  }),
  missing: '请完成全部 Abbey 疼痛量表项目。',
  primary: 'Abbey',
  value: String,
  unit: '/18',
  bands: [
    { from: 14, level: 'high', text: 'Severe' },
    { from: 8, level: 'warn', text: 'Moderate' },
    { from: 3, level: 'info', text: 'Mild' },
    { from: -Infinity, level: 'ok', text: 'No pain' },
  ],
  // The cut-offs are spelled out by hand and are not derived from `bands`, so a changed boundary
  // has to be changed here too.
  lines: (_, { text }) => [
    line('Intensity band', text),
    line('Cutoffs', '0–2 none · 3–7 mild · 8–13 moderate · 14–18 severe'),
  ],
  interpret: 'Abbey 等提出的痴呆患者观察性疼痛量表（0–18）。镇痛后应复评；评分不能代替对可查明的急性病因的治疗。',
  note: `Abbey Pain Scale (dementia). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Five questions of 0–2 points give 0–10. There is no separate band for zero: 0 to 3 share the
 * lowest one, 4 starts moderate and 7 starts severe.
 */
const flacc = pointScore({
  key: 'flacc',
  name: 'FLACC 儿童疼痛量表',
  short: 'FLACC',
  icon: '🧒',
  group: '急诊',
  desc: '面-腿-活动-哭-可安慰性观察性儿童疼痛评分（0–10）。',
  inputs: [
    select(
      'face',
      'Face',
      scoredAnswers('无特殊表情或微笑 (0)', '偶有痛苦表情或皱眉，淡漠 (1)', '下颌频繁或持续颤抖，牙关紧咬 (2)'),
    ),
    select('legs', 'Legs', scoredAnswers('放松，体位自然 (0)', '不安、躁动、紧张 (1)', '踢腿或双腿蜷起 (2)')),
    select(
      'activity',
      'Activity',
      scoredAnswers('安静平卧，活动自如 (0)', '扭动、翻来覆去、紧张 (1)', '身体弓起、僵硬或抽动 (2)'),
    ),
    select('cry', 'Cry', scoredAnswers('不哭 (0)', '呻吟、呜咽，偶尔诉痛 (1)', '持续哭闹、尖叫、抽泣，频繁诉痛 (2)')),
    select('consol', 'Consolability', scoredAnswers('满足、放松 (0)', '抚摸、搂抱或说话可安抚 (1)', '难以安抚 (2)')),
  ],
  missing: '请完成全部 FLACC 项目。',
  primary: 'FLACC',
  value: String,
  unit: '/10',
  bands: [
    { from: 7, level: 'high', text: 'Severe pain behaviors' },
    { from: 4, level: 'warn', text: 'Moderate pain behaviors' },
    { from: -Infinity, level: 'ok', text: 'Mild / comfortable range' },
  ],
  // Only the band text is shown, because the total already stands in the primary value.
  lines: (_, { text }) => [line('Band', text)],
  interpret: 'FLACC（0–10；Merkel 等）。镇痛后应复评；患儿能使用自评量表时，本量表作为其补充。',
  note: `Pediatr Nurs 1997 (FLACC). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
});

/**
 * Totals of 1–3 and 4–6 share the level 'warn' and differ only in their advice, so the level alone
 * cannot tell mild from moderate. Unlike FLACC, a single point already leaves the 'ok' band.
 */
const painad = pointScore({
  key: 'painad',
  name: 'PAINAD（晚期痴呆疼痛观察）',
  short: 'PAINAD',
  icon: '🧓',
  category: '老年',
  desc: '五维观察量表（0–10），用于无法自评的晚期痴呆患者疼痛相关行为。',
  inputs: [
    select(
      'breathing',
      'Breathing',
      scoredAnswers(
        'Normal (0)',
        'Occasional labored / short hyperventilation (1)',
        'Noisy labored / long hyperventilation / Cheyne-Stokes (2)',
      ),
    ),
    select(
      'vocal',
      'Negative vocalization',
      scoredAnswers(
        'None (0)',
        'Occasional moan/groan / low speech (1)',
        'Repeated troubled calling out / loud moaning / crying (2)',
      ),
    ),
    select(
      'face',
      'Facial expression',
      scoredAnswers('Smiling / inexpressive (0)', 'Sad / frightened / frown (1)', 'Facial grimacing (2)'),
    ),
    select(
      'body',
      'Body language',
      scoredAnswers(
        'Relaxed (0)',
        'Tense / pacing / fidgeting (1)',
        'Rigid / fists clenched / knees pulled up / striking / pulling (2)',
      ),
    ),
    select(
      'console',
      'Consolability',
      scoredAnswers(
        'No need to console (0)',
        'Distracted / reassured by voice/touch (1)',
        'Unable to console, distract, or reassure (2)',
      ),
    ),
  ],
  missing: 'Score all five PAINAD domains.',
  primary: 'PAINAD',
  value: String,
  unit: '/10',
  bands: [
    { from: 7, level: 'high', text: '7–10 — severe behaviors; prompt analgesia + workup' },
    { from: 4, level: 'warn', text: '4–6 — moderate; consider analgesia trial' },
    { from: 1, level: 'warn', text: '1–3 — mild pain behaviors; nonpharmacologic first' },
    { from: -Infinity, level: 'ok', text: '0 — no observed pain behaviors' },
  ],
  // The band texts carry their own score ranges, so this line needs no list of cut-offs, but those
  // ranges must follow any change to the `from` values.
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'Breathing, negative vocalisation, facial expression, body language and consolability are rated 0–2 each (total 0–10). Higher totals suggest more pain-related distress in advanced dementia. Always exclude delirium, hunger and positioning. The score alone is not an opioid protocol.',
  note: `PAINAD pain assessment in advanced dementia (Warden). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const OBSERVED_PAIN: readonly ClinicalTool[] = [cpot, bps, abbeyPain, flacc, painad];
