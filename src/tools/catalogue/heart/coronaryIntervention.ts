/*
 * Estimates bleeding, kidney and treatment-duration risks around coronary interventions from a
 * patient's answers. Each tool's `compute` first refuses incomplete input with an `error`, then
 * adds points or counts criteria, and finally maps the outcome to a level and explanatory lines.
 * The calculations share no state and depend only on the answers in `v`. The input definitions
 * kept in constants serve both the form and the calculation, so the two can't drift apart.
 */
import { GUIDELINE_TOOL, items, number, numberedAnswers, select, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { allAnswered, allNumbers, chosen, inputsAnsweredYes, num, pointsOf, sumYesPoints } from '#/tools/kit/read';
import { bandOf, line, rng } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const DAPT_FINDING = '≥2 分组在原研究中延长治疗的缺血获益较大、出血增加不显著；<2 分组相反（DAPT 研究，Yeh 2016）。';

/**
 * The answer values are themselves the points, so changing one changes the score. They are zero or
 * negative: age can only lower the total.
 */
const DAPT_AGE = select('age', '年龄', [
  ['0', '<65 岁'],
  ['-1', '65–74 岁'],
  ['-2', '≥75 岁'],
]);

const dapt: ClinicalTool = {
  key: 'dapt',
  name: 'DAPT 评分（双联抗血小板时长）',
  short: 'DAPT',
  icon: '🩸',
  group: '胸痛与冠脉评估',
  desc: 'PCI 后 1 年无事件患者：≥2 分组在原研究中延长治疗的缺血获益较大、出血增加不显著；<2 分组相反（DAPT 研究，Yeh 2016）。',
  inputs: [
    DAPT_AGE,
    yesNo('smoke', '当前吸烟'),
    yesNo('dm', '糖尿病'),
    yesNo('mi', '本次以心肌梗死起病'),
    yesNo('prior', '既往 PCI 或既往 MI'),
    yesNo('pes', '紫杉醇洗脱支架'),
    yesNo('small', '支架直径 <3 mm'),
    yesNo('chf', '充血性心衰或 LVEF<30%'),
    yesNo('vein', '大隐静脉桥血管 PCI'),
  ],
  compute(v) {
    // The age group needs its own check, because the youngest group is worth 0 points and a
    // missing choice could not be told from it in the sum.
    if (!chosen(DAPT_AGE, v)) return { error: '请选择年龄段' };

    // Six items count 1 and two count 2, so the maximum is 10 in the youngest group; the oldest
    // group with no findings gives −2. Age −1 with `chf` makes −1 + 2 = 1, just short of the
    // threshold of 2.
    const score =
      pointsOf(DAPT_AGE, v) + sumYesPoints({ smoke: 1, dm: 1, mi: 1, prior: 1, pes: 1, small: 1, chf: 2, vein: 2 }, v);

    // Here a higher score gives the calmer level, unlike in the other tools of this list.
    return {
      primary: { label: 'DAPT 评分', value: score, unit: '分' },
      level: score >= 2 ? 'ok' : 'warn',
      lines: [line('范围', '−2 ~ 10'), line('判读阈值', '≥2')],
      interpret: score >= 2 ? DAPT_FINDING : `${DAPT_FINDING}仅适用于完成 1 年治疗且无重大缺血/出血事件者。`,
    };
  },
  note: '评分源自 DAPT 研究（Yeh 2016）。仅供参考，须结合个体出血风险与指南。',
};

const crusade: ClinicalTool = {
  key: 'crusade',
  name: 'CRUSADE 出血风险评分',
  short: 'CRUSADE',
  icon: '🩸',
  group: '胸痛与冠脉评估',
  desc: 'NSTE-ACS 患者院内大出血基线风险。基于入院 8 项变量，分值越高出血风险越高。',
  inputs: [
    number('hct', '基线红细胞压积 Hct', { unit: '%', placeholder: '如 38' }),
    number('crcl', '肌酐清除率 CrCl', { unit: 'mL/min', param: 'crcl', placeholder: '如 70' }),
    number('hr', '心率', { unit: 'bpm', param: 'hr', placeholder: '如 80' }),
    number('sbp', '收缩压', { unit: 'mmHg', param: 'sbp', placeholder: '如 130' }),
    yesNo('female', '女性'),
    yesNo('chf', '入院有心衰体征'),
    yesNo('vasc', '既往血管疾病'),
    yesNo('dm', '糖尿病'),
  ],
  compute(v) {
    const hct = num(v.hct);
    const clearance = num(v.crcl);
    const hr = num(v.hr);
    const sbp = num(v.sbp);
    if (!allNumbers(hct, clearance, hr, sbp)) return { error: '请完整填写 Hct、CrCl、心率、收缩压' };

    // Rows include their lower bound and exclude the upper one. The clearance bounds end in .0001
    // so that whole values stay in the lower row: 30 gets 35 points, not 28. Pressure is not
    // monotonic: points fall to 1 for 121–180 and rise again above that, so the total is never
    // below 1. Example: Hct 34, clearance 60, rate 91 and pressure 181 give 3 + 28 + 6 + 3 = 40.
    const score =
      rng(hct, [
        [-Infinity, 31, 9],
        [31, 34, 7],
        [34, 37, 3],
        [37, 40, 2],
        [40, Infinity, 0],
      ]) +
      rng(clearance, [
        [-Infinity, 15.0001, 39],
        [15.0001, 30.0001, 35],
        [30.0001, 60.0001, 28],
        [60.0001, 90.0001, 17],
        [90.0001, 120.0001, 7],
        [120.0001, Infinity, 0],
      ]) +
      rng(hr, [
        [-Infinity, 71, 0],
        [71, 81, 1],
        [81, 91, 3],
        [91, 101, 6],
        [101, 111, 8],
        [111, 121, 10],
        [121, Infinity, 11],
      ]) +
      rng(sbp, [
        [-Infinity, 91, 10],
        [91, 101, 8],
        [101, 121, 5],
        [121, 181, 1],
        [181, 201, 3],
        [201, Infinity, 5],
      ]) +
      sumYesPoints({ female: 8, chf: 7, vasc: 6, dm: 6 }, v);
    // `above` excludes the number itself, so 20 is still the lowest band and 21 the next; 50 stays
    // below the top one. Replacing it with `from` would move each edge by a point.
    const { level, text, risk } = bandOf(score, [
      { above: 50, level: 'high', text: '极高', risk: '19.5%' },
      { above: 40, level: 'high', text: '高', risk: '11.9%' },
      { above: 30, level: 'warn', text: '中', risk: '8.6%' },
      { above: 20, level: 'info', text: '低', risk: '5.5%' },
      { from: -Infinity, level: 'ok', text: '极低', risk: '3.1%' },
    ]);

    return {
      primary: { label: 'CRUSADE 评分', value: score, unit: '分' },
      level,
      lines: [line('出血风险分层', text), line('院内大出血(约)', risk)],
      interpret:
        '分层：≤20 极低(3.1%)、21–30 低(5.5%)、31–40 中(8.6%)、41–50 高(11.9%)、>50 极高(19.5%)。 CrCl 建议用 Cockcroft-Gault。 评估 NSTEMI 院内大出血风险。',
    };
  },
  note: '供执业医师参考；用于 NSTE-ACS，结合缺血风险与个体情况。',
};

const mehran: ClinicalTool = {
  key: 'mehran',
  name: 'Mehran 评分（造影剂肾病风险）',
  short: 'Mehran-CIN',
  icon: '💉',
  ...GUIDELINE_TOOL,
  desc: 'PCI/冠脉造影前预测造影剂诱导肾病（CIN）风险，8 项变量分 4 档。',
  inputs: [
    yesNo('hypo', '低血压（SBP<80 持续>1h 需升压）'),
    yesNo('iabp', '主动脉内球囊反搏（IABP）'),
    yesNo('chf', '充血性心衰（NYHA III/IV 或肺水肿史）'),
    yesNo('age75', '年龄 >75 岁'),
    yesNo('anemia', '贫血（男 Hct<39% / 女<36%）'),
    yesNo('dm', '糖尿病'),
    number('contrast', '造影剂用量', { unit: 'mL', placeholder: '如 200' }),
    number('egfr', 'eGFR', { unit: 'mL/min/1.73m²', param: 'egfr', placeholder: '如 55' }),
  ],
  compute(v) {
    const contrast = num(v.contrast);
    const egfr = num(v.egfr);
    // Written as a negated comparison because `NaN >= 0` is false: this refuses a missing amount
    // as well as a negative one, while 0 mL remains valid.
    if (!(contrast >= 0) || Number.isNaN(egfr)) return { error: '请填写造影剂用量与 eGFR' };

    // Only full 100 mL steps count: 99 gives 0, 100 gives 1 and 250 gives 2. With 250 mL, eGFR 20
    // and heart failure the total is 5 + 2 + 4 = 11, the start of the high band. The value is kept
    // separately because the result also lists it.
    const contrastPoints = Math.floor(contrast / 100);
    const score =
      sumYesPoints({ hypo: 5, iabp: 5, chf: 5, age75: 4, anemia: 3, dm: 3 }, v) +
      contrastPoints +
      rng(egfr, [
        [-Infinity, 20, 6],
        [20, 40, 4],
        [40, 60, 2],
        [60, Infinity, 0],
      ]);
    const { level, text, risk } = bandOf(score, [
      { from: 16, level: 'high', text: '极高危', risk: '≈57.3%' },
      { from: 11, level: 'high', text: '高危', risk: '≈26.1%' },
      { from: 6, level: 'warn', text: '中危', risk: '≈14.0%' },
      { from: -Infinity, level: 'ok', text: '低危', risk: '≈7.5%' },
    ]);

    return {
      primary: { label: 'Mehran 评分', value: score, unit: '分' },
      level,
      lines: [line('分层', text), line('CIN 风险(约)', risk), line('造影剂分', `${contrastPoints}（每100mL记1）`)],
      interpret:
        '≤5 低危(CIN≈7.5%)、6–10 中危(≈14%)、11–15 高危(≈26%)、≥16 极高危(≈57%)。高危者应充分水化（心衰者减半，肺水肿或无尿者不水化）、尽量减少造影剂、避免肾毒性药物并术后监测肌酐。',
    };
  },
  note: '供执业医师参考；为术前风险评估，强调水化与造影剂最小化。',
};

/**
 * Major and minor criteria are separate lists because they are counted separately, with different
 * thresholds. Moving an item between them changes its weight in the verdict.
 */
const ARC_HBR_MAJOR = items(numberedAnswers(['否 (0)', '是 — 主要']), {
  m_oac: 'Major: anticipated long-term oral anticoagulation',
  m_ckd: 'Major: severe/end-stage CKD (eGFR < 30)',
  m_hb: 'Major: hemoglobin < 11 g/dL',
  m_bleed: 'Major: spontaneous bleed needing hosp/transfusion in past 6 mo (or any time if recurrent)',
  m_plt: 'Major: platelets < 100×10⁹/L',
  m_diathesis: 'Major: chronic bleeding diathesis',
  m_cirrhosis: 'Major: cirrhosis with portal hypertension',
  m_malig: 'Major: active malignancy (excl. nonmelanoma skin) within 12 mo',
  m_ich: 'Major: prior spontaneous ICH (any time); traumatic ICH <12 mo; bAVM; or mod/severe ischemic stroke <6 mo',
  m_surg_dapt: 'Major: nondeferrable major surgery on DAPT',
  m_recent_surg: 'Major: major surgery or major trauma within 30 d before PCI',
});
const ARC_HBR_MINOR = items(numberedAnswers(['否 (0)', '是 — 次要']), {
  n_age: 'Minor: age ≥ 75 y',
  n_ckd: 'Minor: moderate CKD (eGFR 30–59)',
  n_hb: 'Minor: Hb 11–12.9 (men) or 11–11.9 (women) g/dL',
  n_bleed: 'Minor: spontaneous bleed needing hosp/transfusion in past 12 mo (not meeting major)',
  n_nsaid: 'Minor: long-term oral NSAIDs or steroids',
  n_stroke: 'Minor: any prior ischemic stroke not meeting major criterion',
});
const ARC_HBR_INPUTS = [...ARC_HBR_MAJOR, ...ARC_HBR_MINOR];

const arcHbr: ClinicalTool = {
  key: 'arc_hbr',
  name: 'ARC-HBR 高出血风险标准',
  short: 'ARC-HBR',
  icon: '🩸',
  group: '循环',
  desc: 'PCI 时 ARC-HBR：≥1 项主要或 ≥2 项次要标准即高出血风险。',
  inputs: ARC_HBR_INPUTS,
  // Every criterion must be answered, even if one major "yes" would already decide the matter,
  // because the result also reports both counts and an open item would be missing from them.
  compute(v) {
    if (!allAnswered(ARC_HBR_INPUTS, v)) return { error: '请完成全部 ARC-HBR 项目。' };

    const major = inputsAnsweredYes(ARC_HBR_MAJOR, v).length;
    const minor = inputsAnsweredYes(ARC_HBR_MINOR, v).length;
    // One minor criterion is not enough: age alone gives `Not HBR`, age plus an earlier stroke
    // gives `HBR positive`. A single major one suffices without any minor.
    const highRisk = major >= 1 || minor >= 2;

    return {
      primary: { label: 'ARC-HBR', value: highRisk ? 'HBR positive' : 'Not HBR', unit: '' },
      level: highRisk ? 'high' : 'ok',
      lines: [
        line('Major criteria', String(major)),
        line('Minor criteria', String(minor)),
        line('Rule', '≥1 major OR ≥2 minor = HBR'),
      ],
      interpret:
        'ARC-HBR 共识（Urban 等，Circulation 2019）：高出血风险指 1 年内 BARC 3 或 5 型出血风险约 ≥4%，或颅内出血风险约 ≥1%。该定义只分是与否，符合的标准越多风险越高。可供讨论 DAPT 疗程与支架选择时参考，不能单独决定治疗。',
    };
  },
  note: `Circulation 2019 (ARC-HBR). ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const CORONARY_INTERVENTION: readonly ClinicalTool[] = [dapt, crusade, mehran, arcHbr];
