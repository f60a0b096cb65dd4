/*
 * Helps to judge an acute kidney injury from laboratory values, by two excretion fractions, two
 * KDIGO stagings and the ratio of BUN to creatinine. Each compute method turns the answers into
 * numbers, returns an error if it can't work with them, and picks a level from a table of bands.
 * The two stagings share kdigoCreatinineStage, its limits, the levels and the ordering of result
 * lines, so a change there affects both. They differ in their demands: kdigoAki needs creatinine
 * and urine answers, while akiKdigo accepts a single finding. Creatinine is in µmol/L except in
 * bunCrRatio, which takes mg/dL.
 */
import { GUIDELINE_TOOL, number, numberedAnswers, select, yesNo } from '#/tools/kit/fields';
import { FOR_PHYSICIANS, FOR_PHYSICIANS_NOT_JUDGEMENT, NOTICE_DIRECTION_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { chosen, entireNumber, isAnyMissing, isYes, lookUp, num, pointsOf } from '#/tools/kit/read';
import { bandOf, cautionLineIf, line, lineIf } from '#/tools/kit/result';
import { denoise, fixed, round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLine } from '#/tools/types';

/**
 * The bands run from the highest limit down. "above" excludes its limit and "from" includes it, so
 * exactly 2 reads as 1–2%; -Infinity catches the rest.
 */
const FENA_BANDS = [
  { above: 2, level: 'warn', text: '>2%：倾向肾性(如ATN)' },
  { from: 1, level: 'warn', text: '1–2%：中间，需结合临床' },
  { from: -Infinity, level: 'info', text: '<1%：倾向肾前性' },
] as const;

const fena: ClinicalTool = {
  key: 'fena',
  name: 'FENa 钠排泄分数',
  short: 'FENa',
  icon: '💧',
  group: '指南决策',
  guideline: true,
  desc: '鉴别急性肾损伤的肾前性与肾性（FENa%）。',
  inputs: [
    number('una', '尿钠 UNa', { unit: 'mmol/L' }),
    number('sna', '血钠 SNa', { unit: 'mmol/L' }),
    number('ucr', '尿肌酐 UCr', { unit: 'μmol/L' }),
    number('scr', '血肌酐 SCr', { unit: 'μmol/L', param: 'cr' }),
  ],
  compute(v) {
    const una = num(v.una);
    const sna = num(v.sna);
    const ucr = num(v.ucr);
    const scr = num(v.scr);
    // The negated test also refuses NaN, since comparisons with NaN are false, and it keeps zero
    // out of the divisor.
    if (!(una > 0 && sna > 0 && ucr > 0 && scr > 0)) return { error: '请填写尿钠、血钠、尿肌酐、血肌酐' };

    // The units cancel out as long as both sodium values share one unit and both creatinine values
    // another. For UNa 20, SCr 200, SNa 140 and UCr 10000 this is 4000 / 1400000 × 100, shown as
    // 0.29.
    const excreted = ((una * scr) / (sna * ucr)) * 100;
    const { level, text } = bandOf(excreted, FENA_BANDS);

    return {
      primary: { label: 'FENa', value: round(excreted, 2), unit: '%' },
      level,
      lines: [line('提示', text)],
      interpret:
        'FENa = (UNa×SCr)/(SNa×UCr)×100。<1% 多见于肾前性氮质血症，>2% 多见于急性肾小管坏死等肾性损伤。使用利尿剂、慢性肾病、造影剂肾病等会影响结果；用利尿剂者宜改用尿素排泄分数(FEUrea)。',
    };
  },
  note: '供执业医师参考；利尿剂等情况下结果可能不可靠。',
};

const FEUREA_BANDS = [
  { above: 50, level: 'warn', text: '>50%：倾向肾性' },
  { from: 35, level: 'warn', text: '35–50%：中间' },
  { from: -Infinity, level: 'info', text: '<35%：倾向肾前性' },
] as const;

const feurea: ClinicalTool = {
  key: 'feurea',
  name: 'FEUrea 尿素排泄分数',
  short: 'FEUrea',
  icon: '💧',
  group: '肾功能与给药',
  desc: '鉴别肾前性与肾性 AKI，尤其适用于已用利尿剂者（FENa 不可靠时）。',
  inputs: [
    number('uurea', '尿尿素', { unit: 'mmol/L' }),
    number('surea', '血尿素', { unit: 'mmol/L' }),
    number('ucr', '尿肌酐 UCr', { unit: 'μmol/L' }),
    number('scr', '血肌酐 SCr', { unit: 'μmol/L', param: 'cr' }),
  ],
  compute(v) {
    const uurea = num(v.uurea);
    const surea = num(v.surea);
    const ucr = num(v.ucr);
    const scr = num(v.scr);
    if (!(uurea > 0 && surea > 0 && ucr > 0 && scr > 0)) return { error: '请填写尿/血尿素与尿/血肌酐' };

    // Same form as FENa with urea in place of sodium: 300 × 100 / (10 × 10000) × 100 = 30.
    const excreted = ((uurea * scr) / (surea * ucr)) * 100;
    const { level, text } = bandOf(excreted, FEUREA_BANDS);

    return {
      primary: { label: 'FEUrea', value: round(excreted, 1), unit: '%' },
      level,
      lines: [line('提示', text)],
      interpret:
        'FEUrea = (尿尿素×血肌酐)/(血尿素×尿肌酐)×100。<35% 多见于肾前性，>50% 多见于肾性。由于尿素受利尿剂影响小，在使用利尿剂的患者中比 FENa 更可靠。',
    };
  },
  note: '供执业医师参考；需结合临床与尿沉渣。',
};

/** Limits of the KDIGO stages in µmol/L. The guideline gives them as 0.3 mg/dL and 4 mg/dL. */
const ACUTE_RISE = 26.5;
/**
 * At 88.4 µmol/L per mg/dL, 4 mg/dL is 353.6 and 0.3 mg/dL is 26.52, kept here as 26.5. A value
 * that equals a limit counts as having reached it.
 */
const STAGE_3_FROM = 353.6;

/** Returns the KDIGO stage of an acute kidney injury, from 0 (none) to 3, by two creatinine values in µmol/L. */
function kdigoCreatinineStage(current: number, baseline: number): number {
  // Binary fractions can fall just short of a limit: 128.2 - 101.7 gives 26.499999999999986, which
  // has to count as 26.5. Callers must make sure that the baseline is above 0.
  const ratio = denoise(current / baseline);
  // Without a rise, even a creatinine above the limit of stage 3 is no acute injury, but a chronic disease.
  if (ratio < 1.5 && denoise(current - baseline) < ACUTE_RISE) return 0;
  // Reached only after an acute rise, so the absolute limit may decide: 360 over 300 is just 1.2
  // times the baseline, but with a rise of 60 it is stage 3.
  if (ratio >= 3 || current >= STAGE_3_FROM) return 3;
  // Stage 1 covers a ratio from 1.5 to below 2 as well as a smaller ratio with a sufficient rise,
  // such as 106.5 over 80.
  return ratio >= 2 ? 2 : 1;
}

const AKI_LEVELS = [
  { from: 3, level: 'high' },
  { from: 2, level: 'warn' },
  { from: 1, level: 'info' },
  { from: 0, level: 'ok' },
] as const;

/**
 * The position of an answer is its stage, from 0 for the first to 3 for the last, so reordering
 * the list changes the results.
 */
const URINE_STAGE = select(
  'uo',
  '尿量标准(取最重)',
  numberedAnswers(['无明显少尿', '<0.5 mL/kg/h 持续 6–12h', '<0.5 mL/kg/h 持续 ≥12h', '<0.3 mL/kg/h ≥24h 或无尿 ≥12h']),
);

/** Puts the line that decides the stage first, because the patient's timeline shows only the first line. */
function decidingLineFirst(creatinine: ResultLine, urine: ResultLine, isUrineDecisive: boolean): ResultLine[] {
  // On a tie the callers pass false, which leaves creatinine first.
  return isUrineDecisive ? [urine, creatinine] : [creatinine, urine];
}

const kdigoAki: ClinicalTool = {
  key: 'kdigo_aki',
  name: 'KDIGO 急性肾损伤分期',
  short: 'KDIGO AKI',
  icon: '🫘',
  group: '肾功能与给药',
  desc: '按血肌酐变化与尿量对急性肾损伤(AKI)进行 KDIGO 分期。',
  inputs: [
    number('cur', '当前血肌酐', { unit: 'μmol/L', placeholder: '如 180' }),
    number('base', '基线血肌酐', { unit: 'μmol/L', placeholder: '如 80' }),
    URINE_STAGE,
    yesNo('rrt', '已开始肾脏替代治疗(透析)', { optional: true }),
  ],
  compute(v) {
    const current = num(v.cur);
    const baseline = num(v.base);
    // A current value of 0 is accepted, but the baseline is a divisor and has to be positive. The
    // urine answer is required even if creatinine alone would settle the stage.
    if (!(current >= 0 && baseline > 0 && chosen(URINE_STAGE, v))) return { error: '请填写当前/基线肌酐与尿量标准' };

    const byCreatinine = kdigoCreatinineStage(current, baseline);
    const byUrine = pointsOf(URINE_STAGE, v);
    // The most severe criterion wins, and dialysis counts as stage 3 whatever the values are.
    const stage = Math.max(byCreatinine, byUrine, isYes(v.rrt) ? 3 : 0);
    const { level } = bandOf(stage, AKI_LEVELS);

    // The caution explains a value such as 400 over a baseline of 400, which exceeds the limit of
    // stage 3 but counts as 0 for lack of a rise.
    return {
      primary: { label: 'AKI 分期', value: stage === 0 ? '未达 AKI' : `${stage} 期`, unit: '' },
      level,
      lines: [
        ...decidingLineFirst(
          line('肌酐比值', `${round(current / baseline, 2)}（计 ${byCreatinine} 期）`),
          line('尿量计', `${byUrine} 期`),
          byUrine > byCreatinine,
        ),
        ...cautionLineIf(
          current >= STAGE_3_FROM && byCreatinine === 0,
          '肌酐 ≥353.6 μmol/L 但较基线无急性升高，不按肌酐计 3 期；请核实基线，并按慢性肾脏病评估',
        ),
      ],
      interpret:
        '取肌酐与尿量标准中较重者；已透析直接计 3 期。AKI 诊断阈值：48h 内 Scr 升高 ≥26.5 μmol/L，或 7 天内 ≥1.5×基线。需明确基线、排除标本/容量等干扰，并动态复查。',
    };
  },
  note: '供执业医师参考；需明确基线肌酐并动态复查。',
};

/**
 * The answer "none" has no entry, so it yields no urine finding and can't make up for missing
 * creatinine values.
 */
const URINE_STAGES: Record<string, { stage: number; text: string }> = {
  s1: { stage: 1, text: '<0.5 mL/kg/h ×6–12h' },
  s2: { stage: 2, text: '<0.5 mL/kg/h ×≥12h' },
  s3: { stage: 3, text: '<0.3 mL/kg/h ×≥24h 或无尿≥12h' },
};

/** Returns the KDIGO stage of an acute kidney injury by two creatinine values in µmol/L, with an explanation. */
function creatinineFinding(current: number, baseline: number): { stage: number; text: string } {
  const stage = kdigoCreatinineStage(current, baseline);
  const ratio = denoise(current / baseline);
  const rise = denoise(current - baseline);
  // The rise can be negative here: 400 after 500 is reported as -100.
  if (stage === 0) return { stage, text: `SCr 未达 AKI 阈值（${fixed(ratio, 2)}×基线，升高 ${round(rise)} μmol/L）` };

  const times = `SCr ${fixed(ratio, 1)}×基线`;
  // A nonzero stage at this level is 3. The note is needed because the ratio alone may look too
  // low for it, as with 360 over 200, which is 1.8 times.
  if (current >= STAGE_3_FROM) return { stage, text: `${times}（且≥353.6 μmol/L）` };
  // 127 over 100 is only 1.3 times the baseline, so the text adds the rise of 27 that made it
  // stage 1. For 60 over 40 the rise is 20 and the ratio suffices.
  return { stage, text: stage === 1 && rise >= ACUTE_RISE ? `${times}（升高 ${round(rise)} μmol/L≥26.5）` : times };
}

const akiKdigo: ClinicalTool = {
  key: 'aki_kdigo',
  name: '急性肾损伤 AKI 分期（KDIGO）',
  short: 'AKI 分期',
  icon: '🧫',
  ...GUIDELINE_TOOL,
  desc: '按 KDIGO 标准，用基线/当前肌酐、尿量与是否 RRT 判定 AKI 分期并给处置原则。',
  inputs: [
    number('scr_base', '基线肌酐', { unit: 'μmol/L', placeholder: '如 70', needed: true }),
    number('scr_now', '当前肌酐', { unit: 'μmol/L', placeholder: '如 140', needed: true }),
    select('uo_cat', '尿量情况', [
      ['none', '正常/未评估'],
      ['s1', '<0.5 mL/kg/h 持续 6–12h'],
      ['s2', '<0.5 mL/kg/h 持续 ≥12h'],
      ['s3', '<0.3 mL/kg/h ≥24h 或无尿≥12h'],
    ]),
    yesNo('rrt', '已启动肾脏替代治疗（RRT）'),
  ],
  compute(v) {
    const baseline = num(v.scr_base);
    const current = num(v.scr_now);
    // Undefined means that creatinine can't be judged. A finding with stage 0 is different,
    // because it counts as a valid input in the check below.
    const creatinine = baseline > 0 && current > 0 ? creatinineFinding(current, baseline) : undefined;
    const urine = lookUp(URINE_STAGES, v.uo_cat);
    const isDialysed = isYes(v.rrt);
    if (!creatinine && !urine && !isDialysed) return { error: '请填写基线与当前肌酐（μmol/L），或选择尿量/RRT' };

    // An absent finding counts as 0, so the other one decides.
    const stage = isDialysed ? 3 : Math.max(creatinine?.stage ?? 0, urine?.stage ?? 0);
    // Dialysis is noted in the creatinine line, so that line stays first for dialysed patients
    // even if the urine stage is higher.
    return {
      primary: { label: '分期', value: stage === 0 ? '未达 AKI 标准' : `AKI ${stage} 期`, unit: '' },
      level: bandOf(stage, AKI_LEVELS).level,
      lines: [
        ...decidingLineFirst(
          line(
            '肌酐判定',
            `${creatinine?.text ?? '肌酐数据不全，按尿量/RRT 判定'}${isDialysed ? '；已启动 RRT→3 期' : ''}`,
          ),
          line('尿量判定', urine ? `${urine.text}→${urine.stage} 期` : '未评估/正常'),
          !isDialysed && (urine?.stage ?? 0) > (creatinine?.stage ?? 0),
        ),
        line('取较高者', stage === 0 ? '两项均未达标准' : `终分期取肌酐与尿量较高者 = ${stage} 期`),
        ...lineIf(
          stage > 0,
          '处置原则',
          '停用肾毒性药物与造影剂，优化容量与血流动力学，查找并纠正肾前性、肾性或肾后性病因，监测肌酐与尿量，调整经肾清除药物的剂量；出现危及生命的容量超负荷、高钾血症、酸中毒或尿毒症时启动 RRT',
        ),
        line('依据', 'KDIGO 急性肾损伤临床实践指南2012'),
      ],
      interpret: `符合任一项即为 AKI：48 h 内肌酐升高 ≥26.5 μmol/L；7 天内升至基线的 ≥1.5 倍；尿量 <0.5 mL/kg/h 持续 6 h。分期取肌酐与尿量标准中较高者：1 期为 1.5–1.9 倍或升高 ≥26.5 μmol/L，或尿量 <0.5 mL/kg/h 持续 6–12 h；2 期为 2.0–2.9 倍，或尿量 <0.5 mL/kg/h ≥12 h；3 期为 ≥3 倍、急性升至 ≥353.6 μmol/L 或已启动 RRT，或尿量 <0.3 mL/kg/h ≥24 h、无尿 ≥12 h。使用利尿剂或肝硬化腹水时尿量标准不可靠。${NOTICE_DIRECTION_NOT_JUDGEMENT}`,
    };
  },
  note: `依据《KDIGO 急性肾损伤临床实践指南2012》；用于 AKI 分期与处置方向，${FOR_PHYSICIANS}`,
};

const bunCrRatio: ClinicalTool = {
  key: 'bun_cr_ratio',
  name: 'BUN/肌酐比值',
  short: 'BUN/Cr',
  icon: '🧪',
  group: '重症医学科',
  desc: '常规单位 BUN/肌酐比值，辅助肾前性 vs 肾实质性氮质血症情境判断。',
  inputs: [
    number('bun', 'BUN (mg/dL)', { placeholder: '如 20（尿素 mmol/L × 2.8）' }),
    number('cr', 'Serum creatinine (mg/dL)'),
  ],
  compute(v) {
    if (isAnyMissing(v.bun, v.cr)) return { error: '请输入 BUN 与肌酐。' };
    const bun = entireNumber(v.bun);
    const creatinine = entireNumber(v.cr);
    // Zero passes the check for missing fields but is refused here, with a message of its own.
    if (!(bun > 0 && creatinine > 0)) return { error: '请输入有效的阳性化验值。' };

    // Rounded before banding, so that the number shown and its text agree: 20.04 appears as 20 and
    // isn't reported as above 20.
    const ratio = round(denoise(bun / creatinine), 1);
    const { level, text } = bandOf(ratio, [
      {
        above: 20,
        level: 'warn',
        text: 'Elevated ratio — often prerenal / GI bleed / hypercatabolic context (not specific)',
      },
      { from: 10, level: 'ok', text: 'Intermediate ratio — nonspecific' },
      {
        from: -Infinity,
        level: 'info',
        text: 'Low ratio — consider low protein intake, intrinsic renal disease, or SI units mismatch',
      },
    ]);

    return {
      primary: { label: 'BUN/Cr', value: String(ratio), unit: '' },
      level,
      lines: [
        line('Cue', text),
        line('Classic teaching', '>20 prerenal-leaning; <10 intrinsic-leaning (many exceptions)'),
      ],
      interpret:
        '该比值仅是床旁教学性的辅助指标。请确认所填为 BUN（不是以 mmol/L 计的尿素）与肌酐，且单位均为 mg/dL（BUN = 尿素 mmol/L × 2.8，肌酐 = µmol/L ÷ 88.4）。应结合 FeNa 或 FeUrea、容量状态与临床情境；消化道出血本身即可使 BUN 升高。',
    };
  },
  note: `Classic nephrology bedside ratio teaching. ${FOR_PHYSICIANS_NOT_JUDGEMENT}`,
};

export const ACUTE_KIDNEY_INJURY: readonly ClinicalTool[] = [fena, feurea, kdigoAki, akiKdigo, bunCrRatio];
