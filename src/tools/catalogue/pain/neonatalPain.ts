import { GUIDELINE_TOOL, items, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const NIPS_ANALGESIA =
  '安抚与镇痛：非药物措施（蔗糖水、非营养性吸吮、襁褓包裹、袋鼠式护理），按操作与病情 ± 药物；操作性疼痛首选并联合非药物措施，重度或持续疼痛考虑药物';

const nips = pointScore({
  key: 'nips',
  name: '新生儿疼痛评分（NIPS）',
  short: 'NIPS 疼痛',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '6 项行为指标评估新生儿疼痛（面部/哭闹/呼吸/上肢/下肢/觉醒），总分 0–7。',
  inputs: [
    select('face', '面部表情', scoredAnswers('放松（0）', '皱眉/扮鬼脸（1）')),
    select('cry', '哭闹', scoredAnswers('不哭（0）', '呜咽/间断（1）', '大声持续哭（2）')),
    select('breath', '呼吸型态', scoredAnswers('放松/平稳（0）', '改变（增快/不规则/憋气）（1）')),
    ...items(scoredAnswers('放松/无约束（0）', '屈曲/伸展/紧张（1）'), { arms: '上肢', legs: '下肢' }),
    select('arousal', '觉醒状态', scoredAnswers('睡眠/安静清醒（0）', '烦躁不安（1）')),
  ],
  missing: '请完成 6 项评估',
  primary: 'NIPS 评分',
  value: score => `${score} 分`,
  bands: [
    { from: 5, level: 'high', text: '重度疼痛' },
    { from: 3, level: 'warn', text: '中度疼痛' },
    { from: 1, level: 'info', text: '无或轻微疼痛' },
    { from: -Infinity, level: 'ok', text: '无或轻微疼痛' },
  ],
  lines: (score, { text }) => [
    line('总分', `${score} 分（满分 7）→ ${text}（0–2 无/轻微、3–4 中度、≥5 重度；>3 提示需镇痛干预）`),
    // Pain relief begins at 4 points, although 中度疼痛 (moderate pain) begins at 3 points.
    line('处理方向', score > 3 ? NIPS_ANALGESIA : '无需特殊镇痛；继续监测，操作前预防性非药物安抚'),
    line(
      '说明',
      '纯行为量表，用于足月儿与早产儿的急性及操作性疼痛，观察约 1 分钟后评分；早产儿的行为表现可不明显，可加用 PIPP',
    ),
    line('依据', 'Neonatal Infant Pain Scale（NIPS，1993）'),
  ],
  interpret: `面部表情、哭闹、呼吸型态、上肢、下肢、觉醒状态 6 项，总分 0–7：0–2 无/轻微、3–4 中度、≥5 重度；>3 需镇痛干预。用于操作性与急性疼痛。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 NIPS；6 项总分 0–7，>3 提示需镇痛干预，优先非药物，供执业医师参考。',
});

const pipp = pointScore({
  key: 'pipp',
  name: '早产儿疼痛量表（PIPP）',
  short: 'PIPP 疼痛',
  icon: '👶',
  ...GUIDELINE_TOOL,
  desc: '7 项（胎龄/行为状态/心率升高/血氧下降/额头隆起/挤眼/鼻唇沟）各 0–3，总分 0–21。',
  inputs: [
    select('ga', '胎龄（基线）', scoredAnswers('≥36 周（0）', '32–35⁶ 周（1）', '28–31⁶ 周（2）', '<28 周（3）')),
    select(
      'state',
      '行为状态（基线，观察前 15s）',
      scoredAnswers(
        '活动/清醒、睁眼有面部活动（0）',
        '安静/清醒、睁眼无面部活动（1）',
        '活动/睡眠、闭眼有面部活动（2）',
        '安静/睡眠、闭眼无面部活动（3）',
      ),
    ),
    select('hr', '心率最大升高', scoredAnswers('0–4 次/分（0）', '5–14（1）', '15–24（2）', '≥25（3）')),
    select('spo2', '血氧饱和度最大下降', scoredAnswers('0–2.4%（0）', '2.5–4.9%（1）', '5–7.4%（2）', '≥7.5%（3）')),
    select(
      'brow',
      '额头隆起（皱眉）',
      scoredAnswers('无（<9%时间）（0）', '轻（10–39%）（1）', '中（40–69%）（2）', '重（≥70%）（3）'),
    ),
    ...items(scoredAnswers('无（0）', '轻（1）', '中（2）', '重（3）'), { eye: '挤眼', naso: '鼻唇沟加深' }),
  ],
  missing: '请完成 7 项评估',
  primary: 'PIPP 评分',
  value: score => `${score} 分`,
  bands: [
    {
      above: 12,
      level: 'high',
      text: '重度疼痛',
      advice: '重度：积极镇痛，按操作与病情联合非药物与药物措施（如较强疼痛用阿片类），并复评',
    },
    {
      from: 7,
      level: 'warn',
      text: '中度疼痛',
      advice: '中度：非药物镇痛（蔗糖水、非营养性吸吮、襁褓包裹、袋鼠式护理）± 药物，并复评',
    },
    { from: -Infinity, level: 'ok', text: '无或轻微疼痛', advice: '无需特殊镇痛；操作前预防性非药物安抚，继续监测' },
  ],
  lines: (score, { text, advice }) => [
    line('总分', `${score} 分（满分 21）→ ${text}（≤6 无/轻微、7–12 中度、>12 重度）`),
    line('处理方向', advice),
    line(
      '说明',
      '胎龄与行为状态为基线，心率升高与 SpO₂ 下降为生理指标，额头隆起、挤眼、鼻唇沟加深为面部指标；胎龄越小、基线越安静，得分越高（校正早产儿较弱的疼痛反应）。专为早产儿设计，足月儿可用 NIPS',
    ),
    line('依据', 'Premature Infant Pain Profile（PIPP，1996）；2014 年修订版 PIPP-R'),
  ],
  interpret: `胎龄、行为状态、心率升高、血氧下降、额头隆起、挤眼、鼻唇沟加深 7 项各 0–3，总分 0–21：≤6 无/轻微、7–12 中度、>12 重度。专为早产儿设计，兼含生理与面部指标。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 PIPP；7 项总分 0–21，>12 重度，专为早产儿设计，供执业医师参考。',
});

const npass = pointScore({
  key: 'npass',
  name: 'N-PASS（新生儿疼痛/激惹/镇静—疼痛模式）',
  short: 'N-PASS',
  icon: '👶',
  category: '儿科',
  desc: '五域新生儿疼痛/激惹评分（各 0–2；总分 0–10）。本工具不含镇静负分量表。',
  inputs: [
    select(
      'cry',
      'Crying / irritability (0–2)',
      numberedAnswers([
        '0 — 哭闹适当，无激惹',
        '1 — 间歇哭闹或激惹，可安抚',
        '2 — continuous / inconsolable / high-pitched',
      ]),
    ),
    select(
      'beh',
      'Behavior state (0–2)',
      numberedAnswers([
        '0 — sleep / calm appropriate',
        '1 — 不安、扭动、易醒',
        '2 — 弓背、踢腿、持续不睡，或未镇静却几乎不动',
      ]),
    ),
    select(
      'fac',
      'Facial expression (0–2)',
      numberedAnswers(['0 — relaxed', '1 — intermittent grimace', '2 — continuous grimace']),
    ),
    select(
      'ext',
      'Extremities / tone (0–2)',
      numberedAnswers([
        '0 — relaxed hands/feet',
        '1 — intermittent clenched / digit splay',
        '2 — continuous clenched / stiff / rigid',
      ]),
    ),
    select(
      'vs',
      'Vital signs (0–2)',
      numberedAnswers(['0 — baseline', '1 — ↑10–20% HR/RR/BP or mild desat', '2 — ↑>20% or frequent desats / apnea']),
    ),
  ],
  missing: 'Select all five N-PASS pain domains.',
  primary: 'N-PASS pain',
  value: String,
  unit: '/10',
  bands: [
    { from: 3, level: 'high', text: '≥3 — common cue to escalate comfort / consider analgesia per unit protocol' },
    { from: -Infinity, level: 'ok', text: '0–2 — lower pain/agitation cue; continue prevention' },
  ],
  // This caution appears at any score, because the advice for the score is only about pain and doesn't mention the
  // airway.
  cautions: (_, _band, v) => [
    { when: v.vs === '2', text: '频繁低氧或呼吸暂停者：先处理气道与呼吸并查明原因，不只按疼痛处理' },
  ],
  lines: (_, { text }) => [line('Cue', text)],
  interpret:
    'The pain/agitation mode sums five domains (0–2 each, total 0–10). Many neonatal units take ≥3 as the threshold to intensify non-drug comfort and consider analgesia. Some protocols add points for prematurity, so local procedure rules. The negative sedation subscale is separate and not computed here. The score alone is not an opioid protocol.',
  note: `N-PASS neonatal pain/agitation (pain mode). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const NEONATAL_PAIN: readonly ClinicalTool[] = [nips, pipp, npass];
