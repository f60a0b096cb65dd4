/*
 * Stages chronic kidney disease and gives treatment directions for its anaemia and for diabetic
 * kidney disease. Each tool reads numbers from the answers, refuses to go on without its main
 * values and maps them to a level and advice lines. ckdKdigo combines two stages through HEAT_MAP,
 * ckdAnemia hands the iron values to ironAdvice, and dkd compares eGFR with separate limits for
 * the drugs. In some lines a notice takes the place of a threshold or disposition.
 */
import { GUIDELINE_TOOL, number, PRESENT_ABSENT, select } from '#/tools/kit/fields';
import { CKD_STAGES } from '#/tools/kit/kidney';
import {
  FOR_PHYSICIANS,
  NOTICE_DIRECTION_REFERENCE,
  NOTICE_DOSING_PAIR,
  NOTICE_GUIDELINE_OUTDATED,
  NOTICE_NO_DISPOSITION,
  NOTICE_REGIMENS_UNVERIFIED,
  NOTICE_THRESHOLDS_HIDDEN,
} from '#/tools/kit/notices';
import { allNumbers, isAnyMissing, isYes, num } from '#/tools/kit/read';
import { bandOf, line, lineIf } from '#/tools/kit/result';
import type { ClinicalTool } from '#/tools/types';

const LOW = { word: '低危', level: 'ok' } as const;
const MODERATE = { word: '中危', level: 'info' } as const;
const HIGH = { word: '高危', level: 'warn' } as const;
/**
 * ckdKdigo compares a risk with this object by identity, so the map has to hold the constant
 * itself, not an equal copy.
 */
const VERY_HIGH = { word: '极高危', level: 'high' } as const;

/**
 * The keys have to match the stage values of CKD_STAGES and ALBUMINURIA_STAGES, because ckdKdigo
 * indexes the map with them directly and has no fallback.
 */
const HEAT_MAP = {
  G1: { A1: LOW, A2: MODERATE, A3: HIGH },
  G2: { A1: LOW, A2: MODERATE, A3: HIGH },
  G3a: { A1: MODERATE, A2: HIGH, A3: VERY_HIGH },
  G3b: { A1: HIGH, A2: VERY_HIGH, A3: VERY_HIGH },
  G4: { A1: VERY_HIGH, A2: VERY_HIGH, A3: VERY_HIGH },
  G5: { A1: VERY_HIGH, A2: VERY_HIGH, A3: VERY_HIGH },
};

/**
 * Exactly 300 mg/g is still A2, as "above" excludes its limit.
 */
const ALBUMINURIA_STAGES = [
  { above: 300, stage: 'A3', text: 'A3（>300 mg/g）' },
  { from: 30, stage: 'A2', text: 'A2（30–300 mg/g）' },
  { from: -Infinity, stage: 'A1', text: 'A1（<30 mg/g）' },
] as const;

const ckdKdigo: ClinicalTool = {
  key: 'ckd_kdigo',
  name: 'CKD 分期与转诊（KDIGO 危险分层）',
  short: 'CKD 分期分层',
  icon: '🫘',
  ...GUIDELINE_TOOL,
  desc: '按 eGFR 与尿白蛋白/肌酐比确定 CKD 的 G、A 分期，并按 KDIGO 热图给出危险分层。',
  inputs: [
    number('egfr', 'eGFR', { unit: 'mL/min/1.73m²', param: 'egfr', placeholder: '如 52' }),
    number('acr', '尿白蛋白/肌酐比 ACR（1 mg/mmol ≈ 8.84 mg/g）', { unit: 'mg/g', placeholder: '如 120' }),
  ],
  compute(v) {
    const egfr = num(v.egfr);
    const acr = num(v.acr);
    if (!allNumbers(egfr, acr)) return { error: '请填写 eGFR 与尿白蛋白/肌酐比(ACR)' };

    const filtration = bandOf(egfr, CKD_STAGES);
    const albuminuria = bandOf(acr, ALBUMINURIA_STAGES);
    // An eGFR of 59 with an ACR of 30 gives G3a and A2, and so HIGH.
    const risk = HEAT_MAP[filtration.stage][albuminuria.stage];
    // A3 counts as advanced even where the map says HIGH rather than VERY_HIGH, as it does for G1
    // and G2.
    const isAdvanced = albuminuria.stage === 'A3' || risk === VERY_HIGH;
    return {
      primary: { label: 'CKD 危险分层', value: risk.word, unit: '' },
      level: risk.level,
      lines: [
        line('分期', `${filtration.stage} ${albuminuria.stage}`),
        line('eGFR 分期', filtration.text),
        line('白蛋白尿分期', albuminuria.text),
        line('建议随访', NOTICE_THRESHOLDS_HIDDEN),
        line('处置', isAdvanced ? NOTICE_NO_DISPOSITION : NOTICE_THRESHOLDS_HIDDEN),
        line('依据', 'KDIGO CKD 评估与管理指南'),
      ],
      interpret: `${NOTICE_NO_DISPOSITION} 危险分层按 KDIGO 热图（eGFR 分期 × 白蛋白尿分期）：本例为${risk.word}。 诊断 CKD 需异常持续 ≥3 个月（单次异常应复查确认）；G1–G2 且 A1 者需有其他肾损伤标志（影像、病理、电解质异常）方可诊断 CKD。 最终处置须结合病因、进展速度与合并症个体化。 ${NOTICE_THRESHOLDS_HIDDEN}`,
    };
  },
  note: `依据 KDIGO CKD 评估与管理指南；用于分期与危险分层，${FOR_PHYSICIANS}`,
};

const HB_CEILING_HIDDEN = `Hb 目标上限已隐藏：与 KDIGO 2025（PMID 42735412，ESA 维持期 Hb <115 g/L）不一致。 ${NOTICE_GUIDELINE_OUTDATED('KDIGO 2025, PMID 42735412')}`;

/**
 * Either iron value may be missing, so the order of the checks decides what a single known value
 * can still tell.
 */
function ironAdvice(ferritin: number, tsat: number, isOnHaemodialysis: boolean): string {
  // Comes before the deficiency check, so that a ferritin of 600 with a TSAT of 10 isn't answered
  // with routine iron. Exactly 500 goes on to the next check.
  if (ferritin > 500) return '铁蛋白高于阈值【待更新】：一般不常规静脉补铁；如高剂量 ESA 仍贫血可个体化试用';
  // One low value is enough: ferritin 80 without a TSAT already means deficiency. A ferritin of
  // 150 is low on haemodialysis, where the limit is 200, but not otherwise, where it is 100.
  if (ferritin < (isOnHaemodialysis ? 200 : 100) || tsat < 20)
    return `存在铁缺乏（${isOnHaemodialysis ? '血透' : '非透析/腹透'}，阈值【待更新】）：先补铁（非透析可口服或静脉，透析多静脉；活动性感染/菌血症避免静脉铁）`;
  // Has to follow the checks above; placed earlier, it would hide a deficiency or an excess that
  // one known value already shows.
  if (!allNumbers(ferritin, tsat)) return '请评估铁蛋白(SF)与转铁蛋白饱和度(TSAT)，据此决定是否补铁';
  return '铁状态基本达标：维持 SF 与 TSAT 于目标区间，定期监测';
}

const ckdAnemia: ClinicalTool = {
  key: 'ckd_anemia',
  name: 'CKD 肾性贫血管理',
  short: '肾性贫血管理',
  icon: '🩸',
  ...GUIDELINE_TOOL,
  desc: '按 Hb 与铁状态（铁蛋白/TSAT）及透析方式，给出补铁与 ESA/HIF-PHI 方向。',
  inputs: [
    number('hb', '血红蛋白 Hb', { unit: 'g/L', param: 'hb', placeholder: '如 95' }),
    number('ferritin', '血清铁蛋白 SF', { unit: 'ng/mL', placeholder: '如 120', needed: true }),
    number('tsat', '转铁蛋白饱和度 TSAT', { unit: '%', placeholder: '如 18', needed: true }),
    select('dialysis', '透析方式', [
      ['nd', '非透析 / 腹膜透析'],
      ['hd', '血液透析'],
    ]),
  ],
  compute(v) {
    const hb = num(v.hb);
    // Hb alone is required, since ironAdvice copes with missing iron values.
    if (!allNumbers(hb)) return { error: '请填写血红蛋白 Hb' };
    // The limit itself needs no treatment: 99 gives 'warn', 100 gives 'info' and the notice about
    // the Hb ceiling instead of the drug advice.
    const needsTreatment = hb < 100;
    return {
      primary: { label: '处置', value: needsTreatment ? '启动纠正贫血治疗' : 'Hb ≥100 g/L', unit: '' },
      level: needsTreatment ? 'warn' : 'info',
      lines: [
        line('铁状态与补铁', ironAdvice(num(v.ferritin), num(v.tsat), v.dialysis === 'hd')),
        line(
          'ESA/HIF-PHI',
          needsTreatment
            ? '纠正铁缺乏与可逆因素（炎症、出血、营养不良）并排除其他贫血原因后，启动红细胞生成刺激剂（ESA，一线）或 HIF-PHI（罗沙司他）；活动性肿瘤、肿瘤史或卒中史者慎用或不用'
            : HB_CEILING_HIDDEN,
        ),
        line('靶目标', '避免 Hb 过快上升（幅度【待更新】）'),
        line('监测', '起始或调整治疗期间至少每月复查血常规与铁指标（SF、TSAT），稳定后每 3 个月一次'),
        line('依据', '中国肾性贫血诊治临床实践指南2021 / KDIGO 2012（待按 KDIGO 2025 更新）'),
      ],
      interpret: `肾性贫血先纠正铁缺乏与可逆因素，再用 ESA（一线）或 HIF-PHI（罗沙司他）。 补铁阈值待更新。 ${NOTICE_DIRECTION_REFERENCE} ${HB_CEILING_HIDDEN} ${NOTICE_DOSING_PAIR}`,
    };
  },
  note: `依据《中国肾性贫血诊治临床实践指南2021》与 KDIGO 2012（待按 KDIGO 2025 更新）；用于补铁与 ESA/HIF-PHI 方向，${FOR_PHYSICIANS}`,
};

/**
 * Each text ends with a semicolon because dkd puts it directly before the rest of the glucose
 * line.
 */
const METFORMIN_BY_EGFR = [
  { from: 45, text: '二甲双胍 eGFR≥30 可作一线；' },
  { from: 30, text: 'eGFR 30–44：二甲双胍减半（≤1000 mg/日），不新起始；' },
  { from: -Infinity, text: 'eGFR<30 停二甲双胍；' },
];

/**
 * Keeps an unanswered question apart from a "no", which isYes alone would merge.
 */
function albuminuriaText(answer: string | undefined): string {
  if (isAnyMissing(answer)) return '白蛋白尿未填';
  return isYes(answer) ? '有白蛋白尿' : '无白蛋白尿';
}

const dkd: ClinicalTool = {
  key: 'dkd',
  name: '糖尿病肾病（DKD）综合管理',
  short: '糖尿病肾病管理',
  icon: '🫘',
  ...GUIDELINE_TOOL,
  desc: '按 eGFR 与白蛋白尿，给出 RAAS、SGLT2i、非奈利酮、降糖与血压的多支柱管理方向。',
  doses: 'ACEI、ARB、他汀',
  inputs: [
    number('egfr', 'eGFR', { unit: 'mL/min/1.73m²', param: 'egfr', placeholder: '如 45' }),
    select('albuminuria', '白蛋白尿（UACR≥30 mg/g）', PRESENT_ABSENT),
  ],
  compute(v) {
    const egfr = num(v.egfr);
    if (!allNumbers(egfr)) return { error: '请填写 eGFR' };
    // Also false for a missing answer, so the RAAS line checks for that separately and then asks
    // for a UACR first.
    const hasAlbuminuria = isYes(v.albuminuria);
    const metformin = bandOf(egfr, METFORMIN_BY_EGFR).text;
    // A low eGFR outweighs albuminuria in the level: 29 is 'high' with or without it, while 30 is
    // 'warn' with it and 'info' without. The drug limits are independent of this: at 22 with
    // albuminuria, the card offers an SGLT2 inhibitor (from 20) but no finerenone (from 25).
    return {
      primary: {
        label: 'DKD 综合管理',
        value: `eGFR ${egfr}、${albuminuriaText(v.albuminuria)}`,
        unit: '',
      },
      level: egfr < 30 ? 'high' : hasAlbuminuria ? 'warn' : 'info',
      lines: [
        line(
          'RAAS 抑制剂',
          hasAlbuminuria
            ? 'ACEI 或 ARB 用至最大耐受剂量（合并高血压与白蛋白尿者一线）；起始/调整后监测肌酐与血钾'
            : `${isAnyMissing(v.albuminuria) ? '先查 UACR；' : ''}合并高血压者可选 ACEI/ARB；无白蛋白尿、无高血压者不必为肾脏保护强行使用`,
        ),
        line(
          'SGLT2 抑制剂',
          egfr >= 20
            ? '2 型糖尿病肾病且 eGFR≥20（1 型不用）：加用 SGLT2 抑制剂（达格列净或恩格列净），其心肾保护独立于降糖，可持续用至透析或移植；起始后 eGFR 一过性下降属预期反应'
            : 'eGFR<20：一般不新起始 SGLT2i（已用者可按说明续用至透析/移植）',
        ),
        ...lineIf(
          hasAlbuminuria && egfr >= 25,
          '非奈利酮',
          '2 型糖尿病、eGFR≥25、UACR≥30 且血钾正常，在最大耐受剂量 ACEI/ARB（± SGLT2i）下仍有残余白蛋白尿或风险：加用非甾体 MRA 非奈利酮以获心肾获益；监测血钾',
        ),
        line('降糖', `${metformin}用二甲双胍+SGLT2i 仍未达标或需心血管获益/减重者，二线 GLP-1 RA；HbA1c 个体化`),
        line('血压/调脂/生活方式', '血压目标<130/80 mmHg；所有 DKD 用他汀；限盐、控重、戒烟、运动'),
        line('监测', '定期监测 eGFR、尿白蛋白/肌酐比（UACR）、血钾'),
        line('依据', 'KDIGO 糖尿病合并 CKD 临床实践指南(2022) / ADA'),
      ],
      interpret: `DKD 需多支柱管理：有白蛋白尿与高血压者 ACEI/ARB 用至最大耐受剂量；2 型糖尿病且 eGFR≥20 用 SGLT2 抑制剂；eGFR≥25、有白蛋白尿、RAS 抑制剂（± SGLT2i）治疗下仍有残余风险且血钾正常者加非奈利酮；eGFR≥30 以二甲双胍为一线（30–44 减半，不新起始），必要时二线用 GLP-1 RA；所有患者用他汀，血压 <130/80，并改善生活方式；监测 eGFR、UACR 与血钾。${NOTICE_DIRECTION_REFERENCE} ${NOTICE_REGIMENS_UNVERIFIED}`,
    };
  },
  note: `依据《KDIGO 糖尿病合并 CKD 指南2022》与 ADA；用于 DKD 多支柱管理方向，${FOR_PHYSICIANS}`,
};

export const CHRONIC_KIDNEY_DISEASE_CARE: readonly ClinicalTool[] = [ckdKdigo, ckdAnemia, dkd];
