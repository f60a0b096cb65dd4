import { GUIDELINE_TOOL, items, NO_YES, number, numberedAnswers, scoredAnswers, select } from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_REFERENCE_ONLY,
  NOTICE_THRESHOLDS_HIDDEN,
  ONLY_CLINICIANS_NOT_JUDGEMENT,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { countYes, isAnyMissing, isYes, num } from '#/tools/kit/read';
import { type Band, bandOf, type Caution, cautionLine, line, withCautions } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcSuccess, ClinicalTool, ResultLevel, ToolValues } from '#/tools/types';

const ruleOfNines = pointScore({
  key: 'rule_of_nines',
  name: '烧伤面积估算（九分法）',
  short: '烧伤九分法',
  icon: '🔥',
  ...GUIDELINE_TOOL,
  desc: '成人烧伤总体表面积 %TBSA 估算（Wallace 九分法），用于复苏与转诊决策。',
  ages: 'from14',
  inputs: [
    select('head', '头颈（最大 9%）', scoredAnswers('无（0）', '前面/后面（4.5）', '全部（9）')),
    ...items(scoredAnswers('无（0）', '前/后（4.5）', '全部（9）'), {
      arm_r: '右上肢（最大 9%）',
      arm_l: '左上肢（最大 9%）',
    }),
    select('trunk_a', '躯干前（最大 18%）', scoredAnswers('无（0）', '胸 或 腹（9）', '全部（18）')),
    select('trunk_p', '躯干后（最大 18%）', scoredAnswers('无（0）', '一半（9）', '全部（18）')),
    ...items(scoredAnswers('无（0）', '前/后（9）', '全部（18）'), {
      leg_r: '右下肢（最大 18%）',
      leg_l: '左下肢（最大 18%）',
    }),
    select('perineum', '会阴（最大 1%）', scoredAnswers('无（0）', '受累（1）')),
  ],
  missing: '请完成各部位评估',
  primary: '总体表烧伤面积',
  value: area => `${area} %TBSA`,
  bands: [
    { from: 20, level: 'high', text: '大面积（需积极液体复苏）' },
    { from: 10, level: 'warn', text: '中等面积（多需正式补液）' },
    { from: -Infinity, level: 'info', text: '较小面积' },
  ],
  lines: (area, { text }) => [
    line('面积', `${area} %（${text}）。仅计二度及以上烧伤`),
    line(
      '复苏提示',
      `≥15–20% TBSA 需正式液体复苏。Parkland：24h 乳酸林格 = 4 mL×体重(kg)×%TBSA = ${round(4 * area)} mL/kg 体重；前一半在伤后 8h 内输入（自受伤时算起），按尿量 0.5–1 mL/kg/h 滴定；按体重算总量可用『Parkland 烧伤补液』`,
    ),
    line('小面积/散在', '手掌法：患者本人手掌连手指约为 1% TBSA，用于小面积或散在烧伤'),
    line(
      '转诊',
      '>10% TBSA、特殊部位（面、手、足、会阴、关节）、深度烧伤、电烧伤、化学烧伤或吸入性损伤 → 考虑转烧伤中心',
    ),
    line('说明', '九分法适用于成人，用于儿童有偏差（头大、下肢小；<15 岁用 Lund-Browder 图表）；肥胖者躯干占比更大'),
    line('依据', 'Wallace 九分法（1951）；ABA 烧伤复苏指南'),
  ],
  interpret: `成人头颈 9、每侧上肢 9、躯干前后各 18、每侧下肢 18、会阴 1，合计 100%，仅计二度及以上烧伤。≥15–20% 需正式液体复苏（Parkland），>10% 或特殊部位考虑转烧伤中心；儿童用 Lund-Browder。${NOTICE_REFERENCE_ONLY}`,
  note: '依据 Wallace 九分法；成人 %TBSA 估算，仅计二度及以上，≥15–20% 正式补液，儿童用 Lund-Browder，供执业医师参考。',
});

/** An inhalation injury adds few points, but it can close the airway at any total. */
function airwayBurnCaution({ inhalation }: ToolValues): Caution {
  return { when: isYes(inhalation), text: '吸入性损伤：气道水肿可在 24h 内进展，尽早评估插管' };
}

const absi = pointScore({
  key: 'absi',
  name: '简化烧伤严重度指数（ABSI）',
  short: 'ABSI 烧伤',
  icon: '🔥',
  ...GUIDELINE_TOOL,
  desc: '依性别、年龄、吸入伤、三度烧伤与 %TBSA 评估烧伤严重度与生存概率。',
  inputs: [
    select('sex', '性别', scoredAnswers('男（0）', '女（1）')),
    select('age', '年龄', scoredAnswers('0–20 岁（1）', '21–40（2）', '41–60（3）', '61–80（4）', '81–100（5）')),
    ...items(scoredAnswers('无（0）', '有（1）'), { inhalation: '吸入性损伤', fullthick: '三度（全层）烧伤' }),
    select(
      'tbsa',
      '烧伤面积 %TBSA',
      scoredAnswers(
        '1–10%（1）',
        '11–20（2）',
        '21–30（3）',
        '31–40（4）',
        '41–50（5）',
        '51–60（6）',
        '61–70（7）',
        '71–80（8）',
        '81–90（9）',
        '91–100（10）',
      ),
    ),
  ],
  missing: '请完成 5 项',
  primary: 'ABSI',
  value: score => `${score} 分`,
  bands: [
    { from: 12, level: 'high', text: '最重', survival: '≤10%' },
    { from: 10, level: 'high', text: '极重', survival: '≈20–40%' },
    { from: 8, level: 'high', text: '重度', survival: '≈50–70%' },
    { from: 6, level: 'warn', text: '中重度', survival: '≈80–90%' },
    { from: 4, level: 'info', text: '中度', survival: '≈98%' },
    { from: -Infinity, level: 'ok', text: '极轻', survival: '≈99%' },
  ],
  cautions: (_score, _band, v) => [airwayBurnCaution(v)],
  lines: (score, { text, survival }) => [
    line('严重度', `${score} 分 → ${text}（估计生存率 ${survival}）`),
    line('转诊', 'ABSI≥6、高压电烧伤、合并其他重大损伤，或面、腋、关节、手、足、会阴的全层烧伤 → 考虑转烧伤中心'),
    line('说明', '%TBSA 可用九分法估算（仅计二度及以上）；生存率为历史数据，现代重症与烧伤救治已改善预后'),
    line('依据', 'ABSI 原始研究（Ann Emerg Med 1982）'),
  ],
  interpret: `ABSI = 性别（女 1、男 0）+ 年龄段（1–5）+ 吸入性损伤（1）+ 全层烧伤（1）+ %TBSA 段（1–10）。分值越高生存率越低（2–3 分约 99%，至 ≥12 分 ≤10%）；≥6 分考虑转烧伤中心。${NOTICE_REFERENCE_ONLY}`,
  note: `依据 ABSI（1982）；性别+年龄+吸入伤+全层烧伤+TBSA，≥6 转烧伤中心，分值越高生存率越低，${FOR_PHYSICIANS}`,
});

const BAUX_BANDS: readonly Band[] = [
  { from: 110, level: 'high', text: '死亡风险高（接近/超过现代 LD50）' },
  { from: 75, level: 'warn', text: '死亡风险中等' },
  { from: -Infinity, level: 'info', text: '死亡风险低' },
];

const rbaux: ClinicalTool = {
  key: 'rbaux',
  name: 'Baux / 修正 Baux 评分（烧伤死亡）',
  short: 'rBaux 烧伤',
  icon: '🔥',
  ...GUIDELINE_TOOL,
  desc: '依年龄、%TBSA 与吸入性损伤估算烧伤死亡风险（Baux 与修正 rBaux）。',
  inputs: [
    number('age', '年龄', { unit: '岁', param: 'age', placeholder: '如 50' }),
    number('tbsa', '烧伤面积 %TBSA', { unit: '%', param: 'tbsa', placeholder: '如 40' }),
    select('inhalation', '吸入性损伤', numberedAnswers(['无', '有（+17）'])),
  ],
  compute(v) {
    const age = num(v.age);
    const area = num(v.tbsa);
    if (!(age >= 0 && area >= 0 && area <= 100)) return { error: '请填写年龄与烧伤面积' };
    if (!v.inhalation) return { error: '请选择是否吸入性损伤' };

    const hasInhalationInjury = isYes(v.inhalation);
    const baux = round(denoise(age + area));
    const revised = baux + (hasInhalationInjury ? 17 : 0);
    const { level, text } = bandOf(revised, BAUX_BANDS);

    const result: CalcSuccess = {
      primary: { label: '修正 Baux（rBaux）', value: revised, unit: '' },
      level,
      lines: [
        line('Baux', `${baux}（年龄 + %TBSA）`),
        line('rBaux', `${revised}（再${hasInhalationInjury ? ' +17 吸入伤' : ' +0'}）→ ${text}`),
        line(
          '解读',
          '分值越高死亡率越高；现代救治下 rBaux 的 LD50 约 130–140，历史上 Baux 约 100 为 LD50；不应据单一分值给出确切死亡率',
        ),
        line('说明', '%TBSA 按九分法估算（仅计二度及以上）；rBaux 加入吸入性损伤，预测优于 Baux'),
        line('依据', 'Baux 评分（1961）；修正 Baux 评分（J Trauma 2010）'),
      ],
      interpret: `Baux = 年龄 + %TBSA；rBaux = 年龄 + %TBSA + 17（有吸入性损伤时）。分值越高风险越高，现代 LD50 约 130–140；仅作定性判断，不据单一分值给出确切死亡率。${NOTICE_REFERENCE_ONLY}`,
    };
    return withCautions(result, airwayBurnCaution(v));
  },
  note: `依据 Baux 评分及其 2010 年修正；年龄+%TBSA（吸入伤 +17），分值越高死亡率越高，现代 LD50 约 130–140，${FOR_PHYSICIANS}`,
};

function sepsisVerdict(triggers: number, isInfected: boolean): { level: ResultLevel; text: string } {
  if (triggers < 3) return { level: 'info', text: '<3 项，继续监测，警惕烧伤后高代谢易掩盖感染' };
  return isInfected
    ? {
        level: 'high',
        text: '≥3 项 且 有确诊/疑似感染 → 符合 ABA 烧伤脓毒症，启动脓毒症诊治（查找感染源、留取培养、经验性抗感染、复苏）',
      }
    : { level: 'warn', text: '已≥3 项但暂无明确感染 → 高度警惕，积极查找感染源并复评' };
}

const burnSepsis: ClinicalTool = {
  key: 'burn_sepsis',
  name: '烧伤脓毒症筛查（ABA 2007）',
  short: '烧伤脓毒症',
  icon: '🔥',
  ...GUIDELINE_TOOL,
  desc: 'ABA 烧伤脓毒症 6 项触发，≥3 项且有确诊/疑似感染时考虑脓毒症。',
  ages: 'from14',
  inputs: [
    ...items(NO_YES, {
      temp: '体温 >39℃ 或 <36.5℃',
      hr: '进行性心动过速 >110 次/分',
      rr: '进行性呼吸急促（非通气 >25/min 或 通气分钟通气 >12 L/min）',
      plt: '血小板减少 <100×10⁹/L（复苏≥3 天后）',
      glu: '高血糖（非糖尿病：未治血糖 >200mg/dL 或 胰岛素≥7U/h 或 需求增 >25%/24h）',
      feed: '肠内喂养不耐受 >24h（腹胀/残留 2× 喂养率/腹泻 >2500mL/d）',
      infection: '有确诊或疑似感染',
    }),
  ],
  compute(v) {
    const answers = [v.temp, v.hr, v.rr, v.plt, v.glu, v.feed];
    if (isAnyMissing(...answers)) return { error: '请完成 6 项触发' };
    if (!v.infection) return { error: '请选择是否有感染' };

    const triggers = countYes(...answers);
    const { level, text } = sepsisVerdict(triggers, isYes(v.infection));

    return {
      primary: { label: '触发项数', value: `${triggers}/6`, unit: '' },
      level,
      lines: [
        line('判断', text),
        line(
          '说明',
          '严重烧伤本身即是全身炎症状态，通用的 SIRS/脓毒症标准不可靠，故 ABA 制定了烧伤专用触发项；其与菌血症的相关性较差，最终由烧伤团队综合判断',
        ),
        line('依据', 'ABA 烧伤脓毒症与感染共识（J Burn Care Res 2007）'),
      ],
      interpret: `体温、心动过速、呼吸急促、血小板减少、高血糖、肠内喂养不耐受 6 项中 ≥3 项，且有确诊或疑似感染 → 考虑脓毒症。烧伤后高代谢使通用标准不可靠，须由烧伤团队判断。${NOTICE_REFERENCE_ONLY} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: `依据 ABA 2007 共识；6 项触发中 ≥3 项且有感染为烧伤脓毒症，须经临床团队判断，${FOR_PHYSICIANS}`,
};

const WATCH_THE_AIRWAY = '轻度/无：监测气道与氧合，支持治疗';
const CLEAR_THE_AIRWAY =
  '重度/极重度：积极清理气道（支气管镜清除碳末与管型），肺保护性通气 6–8 mL/kg，必要时高频叩击通气；上气道水肿在伤后 24h 内进展，应尽早插管；预防肺炎';

const inhalationInjury = pointScore({
  key: 'inhalation_injury',
  name: '吸入性损伤分级（支气管镜 AIS）',
  short: '吸入性损伤',
  icon: '🌫️',
  ...GUIDELINE_TOOL,
  desc: '按初次支气管镜表现的简化损伤评分（AIS 0–4）分级吸入性损伤严重度。',
  inputs: [
    select(
      'grade',
      '支气管镜表现',
      numberedAnswers([
        '0 级（无）：无碳沉积/红斑/水肿/支气管漏/阻塞',
        '1 级（轻）：近/远端支气管小片状红斑或碳沉积',
        '2 级（中）：中度红斑、碳沉积、支气管漏 或 支气管阻塞',
        '3 级（重）：重度炎症伴脆性、大量碳沉积、支气管漏、阻塞',
        '4 级（极重）：黏膜脱落、坏死、管腔阻塞',
      ]),
    ),
  ],
  missing: '请选择支气管镜表现',
  primary: '吸入性损伤 AIS',
  value: grade => `${grade} 级`,
  bands: [
    { from: 4, level: 'high', text: '极重度', advice: CLEAR_THE_AIRWAY },
    { from: 3, level: 'high', text: '重度', advice: CLEAR_THE_AIRWAY },
    {
      from: 2,
      level: 'warn',
      text: '中度',
      advice: '中度：支气管卫生、雾化支气管扩张剂、胸部物理治疗、密切监测气道水肿与氧合',
    },
    { from: 1, level: 'info', text: '轻度', advice: WATCH_THE_AIRWAY },
    { from: 0, level: 'ok', text: '无损伤', advice: WATCH_THE_AIRWAY },
  ],
  lines: (grade, { text, advice }) => [
    line('分级', `${grade} 级（${text}）。2–4 级生存率较 0–1 级差`),
    line('处理方向', advice),
    cautionLine('面部或口咽烧伤、声嘶、喘鸣、碳末痰、密闭空间火灾：24h 内可因水肿梗阻，早评估、早插管', '气道警示'),
    line(
      '说明',
      'AIS 按初次支气管镜所见（碳沉积、黏膜损伤、阻塞）分级；对死亡的预测有限，修正 Baux 评分（年龄 + %TBSA + 17×吸入伤）更好；宜结合胸部 CT 与氧合指数',
    ),
    line('依据', '支气管镜 AIS 分级（J Burn Care Res 2007）'),
  ],
  interpret: `AIS 0–4 级（无、轻、中、重、极重），2–4 级生存率较差。重度者需积极清理气道与肺保护性通气，警惕上气道水肿并尽早插管；死亡风险以修正 Baux 评分预测更好。${NOTICE_REFERENCE_ONLY}`,
  note: `依据支气管镜 AIS 分级（2007）；0–4 级，重度者需清理气道、肺保护性通气并警惕气道水肿，${FOR_PHYSICIANS}`,
});

const BURN_CHART_REGIONS = {
  neck: 'Neck fraction',
  trunk_ant: 'Anterior trunk fraction',
  trunk_post: 'Posterior trunk fraction',
  buttock: 'Buttocks fraction',
  genitals: 'Genitalia fraction',
  arm_l: 'Left upper arm fraction',
  arm_r: 'Right upper arm fraction',
  fore_l: 'Left forearm fraction',
  fore_r: 'Right forearm fraction',
  hand_l: 'Left hand fraction',
  hand_r: 'Right hand fraction',
  thigh_l: 'Left thigh fraction',
  thigh_r: 'Right thigh fraction',
  leg_l: 'Left leg fraction',
  leg_r: 'Right leg fraction',
  foot_l: 'Left foot fraction',
  foot_r: 'Right foot fraction',
};

const lundBrowder: ClinicalTool = {
  key: 'lund_browder',
  name: 'Lund–Browder 烧伤面积%',
  short: 'Lund–Browder',
  icon: '🔥',
  category: '急诊',
  desc: 'Lund–Browder 按年龄校正的分区烧伤图（本页暂不计算 %TBSA）。',
  inputs: [
    select('ageg', 'Age group (head/thigh/leg factors)', [
      ['0', '0–1 y'],
      ['1', '1–4 y'],
      ['5', '5–9 y'],
      ['10', '10–14 y'],
      ['15', '15 y'],
      ['adult', 'Adult'],
    ]),
    number('head', 'Head (front+back fraction burned)', { unit: '0–1', placeholder: 'e.g. 0.5 = half of head' }),
    ...Object.entries(BURN_CHART_REGIONS).map(([key, label]) =>
      number(key, label, { unit: '0–1', placeholder: '0–1' }),
    ),
  ],
  compute: () => ({
    primary: { label: '%TBSA (Lund–Browder)', value: '不计算', unit: '' },
    level: 'info',
    lines: [line('说明', '本页暂不计算 %TBSA')],
    interpret:
      '本页不给出 %TBSA 结果，仅列出 Lund–Browder 分区。成人请用工具库中的九分法估算；儿童用手掌法，或 12 岁以下按头颈 = 9 +（12 − 年龄）%、双下肢含臀 = 46 −（12 − 年龄）% 校正，并按本院烧伤流程评估；烧伤深度与特殊部位（面部、手、会阴、关节）需另行评估。',
  }),
  note: `Lund–Browder 分区烧伤图（本页暂不计算 %TBSA）。${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const BURN_SEVERITY: readonly ClinicalTool[] = [
  ruleOfNines,
  absi,
  rbaux,
  burnSepsis,
  inhalationInjury,
  lundBrowder,
];
