import { GUIDELINE_TOOL, items, PRESENT_ABSENT, select, YES_NO, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS } from '#/tools/kit/notices';
import { leadingInteger, weighYes } from '#/tools/kit/read';
import { type Band, bandOf, line } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const PADUA_POINTS = {
  cancer: 3,
  prior_vte: 3,
  immob: 3,
  thrombophilia: 3,
  trauma_surg: 2,
  age70: 1,
  cardioresp: 1,
  mi_stroke: 1,
  infection: 1,
  obese: 1,
  hormone: 1,
};

const vtePadua: ClinicalTool = {
  key: 'vte_padua',
  name: '内科住院 VTE 风险分层（Padua 评分）',
  short: 'VTE 预防(内科)',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: 'Padua 评分（2010 年推导研究）对内科住院患者静脉血栓栓塞风险分层；是否预防及方式按现行指南与本机构流程决定。',
  inputs: [
    ...items(PRESENT_ABSENT, {
      cancer: '活动性恶性肿瘤',
      prior_vte: '既往 VTE（除浅静脉血栓）',
      immob: '制动（卧床≥3天）',
      thrombophilia: '已知易栓症',
      trauma_surg: '近1月创伤或手术',
    }),
    yesNo('age70', '年龄 ≥70 岁'),
    ...items(PRESENT_ABSENT, {
      cardioresp: '心和/或呼吸衰竭',
      mi_stroke: '急性心梗或缺血性卒中',
      infection: '急性感染和/或风湿性疾病',
    }),
    ...items(YES_NO, { obese: '肥胖（BMI≥30）', hormone: '正在激素治疗' }),
  ],
  compute(v) {
    const score = weighYes(PADUA_POINTS, v);
    const high = score >= 4;
    return {
      level: high ? 'warn' : 'ok',
      lines: [
        line('Padua 评分', `${score} 分`),
        line('风险分层', high ? '≥4 分：VTE 高危' : '<4 分：VTE 低危'),
        line('依据', 'Padua 评分推导研究（J Thromb Haemost 2010）；ASH 2018'),
      ],
      interpret:
        'Padua 评分（2010 年推导研究）≥4 分为内科住院患者 VTE 高危，<4 分为低危。是否预防及预防方式按 ASH 2018 等现行指南与本机构流程决定，并同时评估出血风险（如 IMPROVE 出血评分）；病情变化时应重新评估。',
    };
  },
  note: `Padua 评分（2010 年推导研究）；预防决策按 ASH 2018 等现行指南与本机构流程，并评估出血风险。${FOR_PHYSICIANS}`,
};

const CAPRINI_POINTS = {
  bmi25: 1,
  leg_swell: 1,
  varicose: 1,
  pregnancy: 1,
  abortion_hx: 1,
  ocp_hrt: 1,
  sepsis: 1,
  lung_disease: 1,
  copd: 1,
  acute_mi: 1,
  chf: 1,
  ibd: 1,
  bedrest_med: 1,
  malignancy: 2,
  bed72: 2,
  cast: 2,
  cvc: 2,
  vte_hx: 3,
  vte_family: 3,
  factor_v: 3,
  prothrombin: 3,
  lupus_ac: 3,
  anticardiolipin: 3,
  homocysteine: 3,
  hit: 3,
  thrombophilia_other: 3,
  stroke: 5,
  arthroplasty: 5,
  fracture: 5,
  spinal_cord: 5,
  multi_trauma: 5,
};

const CAPRINI_BANDS: readonly Band[] = [
  { from: 5, level: 'high', text: '高危' },
  { from: 3, level: 'warn', text: '中危' },
  { from: 1, level: 'info', text: '低危' },
  { from: 0, level: 'ok', text: '极低危' },
];

const vteCaprini: ClinicalTool = {
  key: 'vte_caprini',
  name: '外科住院 VTE 风险分层（Caprini 评分）',
  short: 'VTE 预防(外科)',
  icon: '🧷',
  ...GUIDELINE_TOOL,
  desc: 'Caprini 风险评估模型对外科住院患者 VTE 风险分层；是否预防及方式按现行指南与本机构流程决定。',
  inputs: [
    select('age_band', '年龄', [
      ['0', '≤40 岁'],
      ['1', '41–60 岁'],
      ['2', '61–74 岁'],
      ['3', '≥75 岁'],
    ]),
    select('surgery', '手术', [
      ['0', '无'],
      ['1', '小手术（麻醉<45min）'],
      ['2', '大手术>45min（含腹腔镜/关节镜）'],
    ]),
    yesNo('bmi25', 'BMI >25（肥胖）'),
    ...items(PRESENT_ABSENT, { leg_swell: '下肢肿胀（现有）', varicose: '静脉曲张' }),
    yesNo('pregnancy', '妊娠或产后（<1月）'),
    select('abortion_hx', '复发性流产/不明原因死胎史', PRESENT_ABSENT),
    yesNo('ocp_hrt', '口服避孕药或激素替代治疗'),
    ...items(PRESENT_ABSENT, {
      sepsis: '脓毒症（<1月）',
      lung_disease: '严重肺病/肺炎（<1月）',
      copd: '肺功能异常（COPD）',
      acute_mi: '急性心肌梗死',
      chf: '充血性心力衰竭（<1月）',
      ibd: '炎症性肠病史',
    }),
    yesNo('bedrest_med', '卧床的内科患者'),
    select('malignancy', '恶性肿瘤（既往或现患）', PRESENT_ABSENT),
    yesNo('bed72', '卧床 >72 小时'),
    ...items(PRESENT_ABSENT, {
      cast: '石膏固定（<1月）',
      cvc: '中心静脉置管',
      vte_hx: 'VTE 病史',
      vte_family: 'VTE 家族史',
      factor_v: '凝血因子 V Leiden 突变',
      prothrombin: '凝血酶原 G20210A 突变',
    }),
    select('lupus_ac', '狼疮抗凝物', [
      ['1', '阳性'],
      ['0', '阴性'],
    ]),
    select('anticardiolipin', '抗心磷脂抗体', [
      ['1', '阳性'],
      ['0', '阴性'],
    ]),
    yesNo('homocysteine', '血清同型半胱氨酸升高'),
    ...items(PRESENT_ABSENT, {
      hit: '肝素诱导血小板减少症（HIT）',
      thrombophilia_other: '其他先天/获得性易栓症',
      stroke: '脑卒中（<1月）',
      arthroplasty: '择期下肢关节置换术',
      fracture: '髋、骨盆或下肢骨折（<1月）',
      spinal_cord: '急性脊髓损伤（<1月）',
      multi_trauma: '多发性创伤（<1月）',
    }),
  ],
  compute(v) {
    const score = (leadingInteger(v.age_band) || 0) + (leadingInteger(v.surgery) || 0) + weighYes(CAPRINI_POINTS, v);
    const { level, text } = bandOf(score, CAPRINI_BANDS);
    return {
      primary: { label: 'VTE 风险', value: text, unit: '' },
      level,
      lines: [
        line('Caprini 评分', `${score} 分`),
        line('风险等级', `${text}（极低危 0 / 低危 1–2 / 中危 3–4 / 高危 ≥5，ACCP 2012）`),
        line('依据', 'Caprini RAM；ACCP 2012；ASH 2019'),
      ],
      interpret:
        'Caprini 评分用于外科住院患者 VTE 风险分层（ACCP 2012：0 分极低危、1–2 分低危、3–4 分中危、≥5 分高危）。是否预防及预防方式按 ACCP 2012、ASH 2019 等现行指南与本机构流程决定，并同时评估出血风险；不同版本的分层界值略有差异。',
    };
  },
  note: `Caprini 风险评估模型；分层界值按 ACCP 2012。预防决策按现行指南与本机构流程，并评估出血风险。${FOR_PHYSICIANS}`,
};

export const INPATIENT_THROMBOSIS_RISK: readonly ClinicalTool[] = [vtePadua, vteCaprini];
