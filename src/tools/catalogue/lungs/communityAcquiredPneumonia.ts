/*
 * Rates pneumonia in three ways: by severity, by place of care and by the risk of resistant
 * bacteria. The two scores are descriptions that pointScore turns into tools, while the triage
 * tool computes its own result with siteOfCare. That tool takes the CURB-65 score as a typed
 * number, so the user carries it over from the first tool. Low scores come with warnings, because
 * some patients need admission whatever their points.
 */
import { emergencyCautions } from '#/tools/kit/emergencySigns';
import {
  ABSENT_PRESENT,
  GUIDELINE_TOOL,
  items,
  NO_YES,
  number,
  PRESENT_ABSENT,
  scoredAnswers,
  select,
} from '#/tools/kit/fields';
import {
  FOR_PHYSICIANS,
  NOTICE_REGIMENS_UNVERIFIED,
  NOTICE_THRESHOLDS_HIDDEN,
  ONLY_CLINICIANS_NOT_JUDGEMENT,
} from '#/tools/kit/notices';
import { pointScore } from '#/tools/kit/pointScore';
import { allNumbers, isYes, num } from '#/tools/kit/read';
import { adviceLine, cautionLineIf, line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

/**
 * curb65 states this in its explanation at every score. capDisposition shows it as a caution only
 * below 3 points and without severe pneumonia, where the advice might otherwise send such a
 * patient home.
 */
const ADMIT_WHATEVER_THE_SCORE = '低氧（SpO₂ <90%）、呼吸衰竭、休克或新发意识障碍者无论评分高低都须住院';

/**
 * A caution can raise the level above that of the band. Low blood pressure alone is 1 point, which
 * belongs to the ok band, yet the result is warn. The call to emergencyCautions passes 'ok' even
 * at 2 points, whose band is warn, so that confusion is still pointed out there.
 */
const curb65 = pointScore({
  key: 'curb65',
  name: 'CURB-65 肺炎严重度',
  short: 'CURB-65',
  icon: '🫁',
  group: '指南决策',
  guideline: true,
  desc: '社区获得性肺炎严重度评分，辅助判断门诊/住院/重症。',
  ages: 'from14',
  inputs: [
    select('c', '意识障碍（新发）', ABSENT_PRESENT),
    select('u', '尿素氮 > 7 mmol/L', NO_YES),
    select('rr', '呼吸 ≥ 30 次/分', NO_YES),
    select('bp', 'SBP<90 或 DBP≤60 mmHg', NO_YES),
    select('age', '年龄 ≥ 65 岁', NO_YES),
  ],
  missing: '请完成全部 5 项',
  primary: 'CURB-65 评分',
  bands: [
    { from: 3, level: 'high', text: '高危，建议住院，3–5 分评估重症/ICU' },
    { from: 2, level: 'warn', text: '中危，考虑住院或密切随访' },
    { from: -Infinity, level: 'ok', text: '低危，血氧正常者多可门诊治疗' },
  ],
  // These cautions are only for scores up to 2, because patients with such a score might be sent home.
  cautions: (score, _, v) =>
    score > 2
      ? []
      : [
          { when: isYes(v.bp), text: '收缩压 <90 者先排除休克；休克者无论评分高低都须住院，并评估重症/ICU' },
          ...emergencyCautions('ok', { confusion: v.c, fastBreathing: v.rr }),
        ],
  // With 2 points the advice is to consider admission or close follow-up. For a patient with new
  // confusion this would contradict the caution that admission is a must, so the line is left out.
  // Age plus confusion drops it; age plus urea, also 2 points, keeps it.
  lines: (score, { text }, v) => (score === 2 && isYes(v.c) ? [] : [adviceLine('处置参考', text)]),
  interpret: `评分 0–5，每项 1 分。0–1 分 30 天病死率低、2 分中等、≥3 分较高。${ADMIT_WHATEVER_THE_SCORE}。仅为严重度参考，最终处置需结合基础病、氧合、社会因素等综合判断。`,
  note: '供执业医师参考；处置需个体化。',
});

/**
 * Chooses the place of care and the antibiotics together, so that they always belong to the same
 * severity.
 */
function siteOfCare(
  curb65: number,
  isSevere: boolean,
  hasComorbidity: boolean,
): { site: string; level: ResultLevel; antibiotics: string } {
  // Comes before the score, because severe pneumonia overrides it: 0 points with three minor
  // criteria still means ICU.
  if (isSevere)
    return {
      site: '收住 ICU（重症 CAP）',
      level: 'high',
      antibiotics: '静脉 β-内酰胺 + 大环内酯，或 β-内酰胺 + 呼吸喹诺酮',
    };
  // Shared by the two results for 2 points and for 3 or more, which differ in place and level but
  // not in drugs.
  const wardAntibiotics = 'β-内酰胺 + 大环内酯，或呼吸喹诺酮单药';
  if (curb65 >= 3) return { site: '住院（普通病房，评估是否需 ICU）', level: 'warn', antibiotics: wardAntibiotics };
  if (curb65 === 2) return { site: '建议住院或密切观察', level: 'info', antibiotics: wardAntibiotics };
  // Reached with less than 2 points. Comorbidity matters only here: it changes the drugs but not
  // the place of care.
  return {
    site: '可门诊治疗',
    level: 'ok',
    antibiotics: hasComorbidity
      ? '有合并症：β-内酰胺 + 大环内酯/多西环素，或呼吸喹诺酮单药'
      : '无合并症：阿莫西林或多西环素（当地大环内酯耐药率低时可用大环内酯）',
  };
}

const capDisposition: ClinicalTool = {
  key: 'cap_disposition',
  name: '社区获得性肺炎分诊与经验性抗菌',
  short: 'CAP 分诊',
  icon: '🌡️',
  ...GUIDELINE_TOOL,
  desc: '按 CURB-65 与重症 CAP 标准给出门诊/住院/ICU 分诊建议及经验性抗菌方向。',
  ages: 'from14',
  inputs: [
    number('curb65', 'CURB-65 评分（0–5）', { placeholder: '如 1' }),
    select('major', '主要标准（需机械通气的呼衰或需升压的脓毒性休克）', [
      ['1', '有任一'],
      ['0', '无'],
    ]),
    number('minor', '次要标准符合项数（9 项中）', { placeholder: '如 1', needed: true }),
    select('comorbid', '有合并症/危险因素（慢病、近期抗生素等）', PRESENT_ABSENT),
  ],
  compute(v) {
    const score = num(v.curb65);
    // The score is the one answer the result can't do without. A major criterion alone is refused,
    // although it would be enough for the ICU.
    if (!allNumbers(score)) return { error: '请填写 CURB-65 评分（0–5）' };
    // One major criterion or three minor ones suffice. Blank answers count as not met, so a score
    // of 2 with nothing else gives the result for 2 points.
    const isSevere = isYes(v.major) || num(v.minor) >= 3;
    const { site, level, antibiotics } = siteOfCare(score, isSevere, isYes(v.comorbid));
    return {
      primary: { label: '分诊', value: site, unit: '' },
      level,
      lines: [
        line('严重度', isSevere ? '重症 CAP（≥1 项主要或 ≥3 项次要标准）' : `CURB-65 ${score} 分`),
        ...cautionLineIf(!isSevere && score < 3, ADMIT_WHATEVER_THE_SCORE),
        line('不适用', '免疫抑制者（须考虑机会性感染）'),
        line('经验性抗菌', antibiotics),
        line(
          '覆盖提示',
          '有 MRSA 或铜绿假单胞菌危险因素（近期住院/静脉抗生素、既往定植、结构性肺病等）者加相应覆盖并送培养',
        ),
        line('依据', 'IDSA/ATS 2019 CAP 指南 / 中国 CAP 指南2016'),
      ],
      interpret: `是否住院首选 PSI 评估（也可用 CURB-65）：CURB-65 0–1 分多可门诊治疗，2 分短期住院或密切观察，≥3 分住院。重症 CAP（符合 1 项主要标准，即需机械通气的呼吸衰竭或需升压药的脓毒性休克，或 ≥3 项次要标准）收住 ICU。经验性抗菌按门诊、普通病房与重症分层选择。本工具给方向，需结合患者情况与当地耐药。${NOTICE_REGIMENS_UNVERIFIED} ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: `依据 IDSA/ATS 2019 与中国 CAP 指南2016；用于分诊与经验性抗菌方向，${FOR_PHYSICIANS}`,
};

/**
 * The four major factors give 2 points each and the six minor ones 1 each, which makes the 14 in
 * the unit. Adding or moving a factor means changing that maximum, too. The limit of 4 can be
 * reached by two major factors, or by one major and two minor.
 */
const drip = pointScore({
  key: 'drip',
  name: 'DRIP 评分（耐药肺炎）',
  short: 'DRIP',
  icon: '🫁',
  category: '呼吸',
  desc: '用主/次要危险因素预测耐药病原肺炎风险（HCAP 替代）。',
  inputs: [
    ...items(scoredAnswers('No (0)', 'Yes (+2)'), {
      abx60: 'Antibiotic use within 60 days (major)',
      ltc: 'Long-term care residence (major)',
      tube: 'Tube feeding (major)',
      prior_drp: 'Prior drug-resistant pneumonia ≤1 year (major)',
    }),
    ...items(scoredAnswers('No (0)', 'Yes (+1)'), {
      hosp60: 'Hospitalization within 60 days (minor)',
      copd: 'Chronic pulmonary disease (minor)',
      func: 'Poor functional status (minor)',
      acid: 'Gastric acid suppression ≥2 weeks (minor)',
      wound: 'Wound care (minor)',
      mrsa: 'MRSA colonization ≤1 year (minor)',
    }),
  ],
  missing: '请完成全部 DRIP 条目。',
  primary: 'DRIP',
  value: String,
  unit: '/14',
  bands: [
    { from: 4, level: 'warn', text: '≥4：达到原文 ≥4 分界（敏感度 0.82、特异度 0.81）' },
    { from: -Infinity, level: 'ok', text: '<4：低于原文 ≥4 分界' },
  ],
  // Shows the text of the band, which states on which side of the limit the score lies.
  lines: (_, { text }) => [line('提示', text)],
  interpret:
    '主要因素各 2 分：60 天内使用抗生素、居住于长期照护机构、管饲、1 年内耐药菌肺炎史。次要因素各 1 分：60 天内住院、慢性肺病、功能状态差、抑酸治疗、伤口护理、1 年内 MRSA 定植。原文 AUROC 0.88；以 ≥4 分为界，敏感度 0.82、特异度 0.81。抗菌药物的选择请依据本地流行病学与指南。',
  note: `DRIP drug-resistance in pneumonia score (Webb 2016). ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
});

export const COMMUNITY_ACQUIRED_PNEUMONIA: readonly ClinicalTool[] = [curb65, capDisposition, drip];
