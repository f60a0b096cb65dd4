/*
 * Converts between HbA1c and mean glucose: two tools estimate glucose from HbA1c, and the third
 * estimates an HbA1c-like percentage from a CGM mean. Each compute parses its input, refuses a
 * glucose that is not positive, then builds the result. Only the first grades its input, through
 * A1C_BANDS; the other two report at 'info'.
 */
import { number, select } from '#/tools/kit/fields';
import { NOTICE_REFERENCE_ONLY, ONLY_CLINICIANS_NOT_JUDGEMENT } from '#/tools/kit/notices';
import { num } from '#/tools/kit/read';
import { bandOf, line } from '#/tools/kit/result';
import { fixed, round } from '#/tools/kit/round';
import type { ClinicalTool } from '#/tools/types';

/**
 * Thresholds are inclusive and run from high to low: 6.5 is already 'high', 6.49 still 'warn'. The
 * last entry catches everything below 5.7.
 */
const A1C_BANDS = [
  { from: 6.5, level: 'high', text: '糖尿病范围(≥6.5%，需复查确认)' },
  { from: 5.7, level: 'warn', text: '糖尿病前期范围(5.7–6.4%)' },
  { from: -Infinity, level: 'ok', text: '正常范围' },
] as const;

const glucoseA1c: ClinicalTool = {
  key: 'glucose_a1c',
  name: '血糖与糖化(A1c)诊断',
  short: '血糖A1c',
  icon: '🍬',
  group: '检验解读',
  desc: '输入 HbA1c 估算平均血糖(eAG)并分级;附糖尿病/糖尿病前期诊断标准(ADA)。',
  inputs: [number('a1c', 'HbA1c', { unit: '%', param: 'a1c', placeholder: '如 7.0' })],
  compute(v) {
    const a1c = num(v.a1c);
    const mgdl = round(28.7 * a1c - 46.7);
    // Uses its own mmol/L equation instead of dividing mgdl, so 7% gives 11.13 − 2.59 = 8.54,
    // shown as 8.5, where eag shows 8.6.
    const mmol = round(1.59 * a1c - 2.59, 1);
    // Written as a negated test so that NaN from a blank or non-numeric entry fails too. An HbA1c
    // of 1 gives 28.7 − 46.7 = −18 and is refused.
    if (!(mgdl > 0 && mmol > 0)) return { error: '请填写 HbA1c(%)' };

    const { level, text } = bandOf(a1c, A1C_BANDS);

    return {
      primary: { label: '估算平均血糖 eAG', value: `${mgdl} mg/dL（${mmol} mmol/L）`, unit: '' },
      level,
      lines: [
        line('A1c 分级', text),
        line('诊断糖尿病(任一)', 'A1c≥6.5%；FPG≥126 mg/dL(7.0);OGTT 2h≥200(11.1);随机≥200(11.1)+典型症状'),
        line('糖尿病前期', 'A1c 5.7–6.4%；IFG 100–125 mg/dL(5.6–6.9);IGT 2h 140–199(7.8–11.0)'),
        line('确诊要求', '无明确高血糖症状时,需两次异常(同次双指标或同指标复查)'),
      ],
      interpret: `eAG(mg/dL)=28.7×A1c−46.7。诊断须用经 NGSP 标准化的实验室方法，床旁（POC）A1c 不用于诊断。贫血、溶血、近期输血、红细胞寿命改变、血红蛋白变异、妊娠与 CKD 会使 A1c 失真，此时以血糖或 OGTT 为准。妊娠期糖尿病另有诊断标准。${NOTICE_REFERENCE_ONLY}`,
    };
  },
  note: 'A1c→eAG 估算与分级 + 糖尿病/前期诊断标准(ADA);POC A1c 不诊断、贫血等影响 A1c,需复查确认,供执业医师参考。',
};

const eag: ClinicalTool = {
  key: 'eag',
  name: 'HbA1c 估算平均血糖（eAG）',
  short: 'eAG',
  icon: '🍬',
  group: '内分泌与代谢',
  desc: '由糖化血红蛋白估算近 2–3 个月的平均血糖（ADAG 公式）。',
  inputs: [number('a1c', '糖化血红蛋白 HbA1c', { unit: '%', param: 'a1c', placeholder: '如 7.0' })],
  compute(v) {
    const a1c = num(v.a1c);
    // Stays unrounded until display: 7% gives 154.2, and 154.2 / 18 = 8.57 shows as 8.6 mmol/L.
    const mgdl = 28.7 * a1c - 46.7;
    if (!(mgdl > 0)) return { error: '请填写 HbA1c（%）' };

    return {
      primary: { label: '估算平均血糖 eAG', value: round(mgdl / 18, 1), unit: 'mmol/L' },
      level: 'info',
      lines: [line('约合', `${round(mgdl)} mg/dL`)],
      interpret:
        'ADAG 公式：eAG(mg/dL) = 28.7×HbA1c − 46.7，再换算 mmol/L（÷18）。反映近 2–3 个月平均血糖。贫血、血红蛋白变异体、近期输血、妊娠等会影响 HbA1c 与 eAG 的对应关系。',
    };
  },
  note: '供执业医师参考；多种情况会影响 HbA1c 准确性。',
};

const CGM_MGDL_PER_MMOL = 18.0182;

const gmi: ClinicalTool = {
  key: 'gmi',
  name: '血糖管理指标（GMI）',
  short: 'GMI',
  icon: '🍬',
  category: '内分泌',
  desc: 'GMI(%) = 3.31 + 0.02392×平均血糖(mg/dL) — CGM 衍生的类 A1C 估算。',
  inputs: [
    select('unit', 'Mean glucose units', [
      ['mg', 'mg/dL'],
      ['mmol', 'mmol/L'],
    ]),
    number('mean_g', 'Mean glucose (CGM)', { unit: 'mg/dL or mmol/L', placeholder: 'e.g. 154' }),
  ],
  compute(v) {
    // Anything but 'mmol' counts as mg/dL. The range check and the GMI percentage below both need
    // mg/dL.
    const mgdl = num(v.mean_g) * (v.unit === 'mmol' ? CGM_MGDL_PER_MMOL : 1);
    if (!(mgdl > 0)) return { error: '请填写 CGM 平均血糖' };
    // Catches a wrong unit choice: 8.5 left as mg/dL is below 40, while 8.5 mmol/L becomes 153 and
    // passes.
    if (!(mgdl >= 40 && mgdl <= 400))
      return { error: '平均血糖超出 CGM 合理范围（40–400 mg/dL，即 2.2–22.2 mmol/L），请核对数值与单位' };

    // The IFCC equation takes mmol/L: 154 mg/dL is 8.55, and 12.71 + 4.70587 × 8.55 rounds to 53
    // mmol/mol.
    const mmol = mgdl / CGM_MGDL_PER_MMOL;

    return {
      primary: { label: 'GMI', value: fixed(3.31 + 0.02392 * mgdl, 1), unit: '%' },
      level: 'info',
      lines: [
        line('所用平均血糖', `${fixed(mgdl, 0)} mg/dL (${fixed(mmol, 1)} mmol/L)`),
        line('GMI（IFCC）', `${fixed(12.71 + 4.70587 * mmol, 0)} mmol/mol`),
      ],
      interpret:
        'GMI（%）= 3.31 + 0.02392 × 平均血糖（mg/dL）；GMI（mmol/mol）= 12.71 + 4.70587 × 平均血糖（mmol/L）（Bergenstal 等，2018）。GMI 不等同于实验室 HbA1c，两者的差异本身即有临床信息。请结合目标范围内时间（TIR）与低血糖指标解读；CGM 数据不足时不适用。',
    };
  },
  note: `Published GMI equation from mean CGM glucose. ${ONLY_CLINICIANS_NOT_JUDGEMENT}`,
};

export const GLYCATED_HAEMOGLOBIN: readonly ClinicalTool[] = [glucoseA1c, eag, gmi];
