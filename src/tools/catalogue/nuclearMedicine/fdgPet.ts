import { number, select, YES_NO } from '#/tools/kit/fields';
import { NOT_NUCLEAR_MEDICINE_RULES } from '#/tools/kit/notices';
import { isYes, num } from '#/tools/kit/read';
import { type Band, bandOf, line, lineIf, withCautions } from '#/tools/kit/result';
import { denoise, round } from '#/tools/kit/round';
import type { CalcResult, CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';

function computeNmSuv(v: ToolValues): CalcResult {
  const concentration = num(v.concKBqMl);
  const injected = num(v.injMbq);
  const weight = num(v.weightKg);
  if (!(concentration > 0)) return { error: '请填写组织浓度（kBq/mL）' };
  if (!(injected > 0)) return { error: '请填写注射活度（MBq）' };
  if (!(weight > 0)) return { error: '请填写体重（kg）' };

  const suv = denoise(concentration / (injected / weight));

  return {
    primary: { label: 'SUV', value: round(suv, 3), unit: '' },
    level: suv >= 10 ? 'warn' : 'ok',
    lines: [
      line('公式', 'SUV = C / (A/W)'),
      line('衰变校正', isYes(v.decayCorrected) ? '已校正（按输入值直算）' : '未注明；若未校正结果可能偏低'),
      line('SUVlbm', '瘦体重 SUV 须以瘦体重（按已发表的某一 LBM 公式）作分母；本工具不计算 LBM。'),
    ],
    interpret:
      'SUV = C(kBq/mL) ÷ (A(MBq)/W(kg))，按密度约 1 g/mL 计时无量纲（g/mL）。组织浓度与注射活度须对应同一时刻，或已做衰变校正。SUVlbm 与 SUVbsa 不在本工具范围内。',
  };
}

const nmSuv: ClinicalTool = {
  key: 'nm_suv',
  name: 'PET SUV 简易计算',
  short: 'SUV',
  icon: '📡',
  group: '核医学',
  desc: 'SUV = 组织浓度 /（注射活度 / 体重），以 kBq/mL、MBq、kg 输入，假定密度为 1 g/mL；不含瘦体重公式。',
  inputs: [
    number('concKBqMl', '组织浓度', { unit: 'kBq/mL', placeholder: '5' }),
    number('injMbq', '注射活度', { unit: 'MBq', placeholder: '300（mCi × 37）' }),
    number('weightKg', '体重', { unit: 'kg', placeholder: '70' }),
    select('decayCorrected', '影像浓度是否已做衰变校正', YES_NO),
  ],
  compute: computeNmSuv,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

const GLUCOSE_MGDL_PER_MMOL = 18.0182;

const GLUCOSE_BANDS: readonly Band[] = [
  { above: 200, level: 'high', text: '常需改期' },
  { above: 150, level: 'warn', text: '可接受（看本院）' },
  { from: 70, level: 'ok', text: '理想' },
  { from: 0, level: 'warn', text: '偏低' },
];

function uptakeVerdict(minutes: number): string {
  if (minutes >= 50 && minutes <= 70) return '典型 60±10 min';
  return minutes >= 45 && minutes <= 75 ? '接近典型窗' : '超出常用窗';
}

function fastingVerdict(hours: number): string {
  if (hours < 4) return '偏短';
  if (hours <= 6) return '典型 4–6 h';
  return hours <= 12 ? '可接受偏长' : '很长，核对本院';
}

function computeNmPetGlucose(v: ToolValues): CalcResult {
  const glucose = num(v.glucoseMgDl) > 0 ? num(v.glucoseMgDl) : num(v.glucoseMmol) * GLUCOSE_MGDL_PER_MMOL;
  if (!(glucose > 0)) return { error: '请填写血糖（mg/dL 或 mmol/L）' };

  const mmol = round(glucose / GLUCOSE_MGDL_PER_MMOL, 2);
  const { level, text } = bandOf(glucose, GLUCOSE_BANDS);
  const uptake = num(v.uptakeMin);
  const fasting = num(v.fastingH);

  const result: CalcSuccess = {
    primary: { label: 'glucose band', value: text, unit: '' },
    level,
    lines: [
      line('glucose', `${round(glucose, 1)} mg/dL (${mmol} mmol/L)`),
      line('band', text),
      ...lineIf(uptake > 0, 'uptake', `${uptake} min → ${uptakeVerdict(uptake)}`),
      ...lineIf(fasting >= 0, 'fasting', `${fasting} h → ${fastingVerdict(fasting)}`),
      ...lineIf(isYes(v.diabetic), 'DM', 'yes — follow site diabetic FDG protocol'),
    ],
    interpret:
      '多数中心希望血糖 <150–200 mg/dL（<8.3–11.1 mmol/L），>200 mg/dL 常需改期；肿瘤 FDG 显像的摄取时间窗通常约 60±10 min；禁食 4–6 h。',
  };
  return withCautions(
    result,
    { when: mmol < 3, level: 'high', text: '低血糖：立即补葡萄糖' },
    { when: mmol >= 3 && glucose < 70, text: '低血糖，先处理' },
  );
}

const nmPetGlucose: ClinicalTool = {
  key: 'nm_pet_glucose',
  name: 'FDG PET 准备核对（血糖/摄取时间）',
  short: 'FDG准备核对',
  icon: '✅',
  group: '核医学',
  desc: 'FDG PET 检查前的准备核对：血糖阈值、摄取时间（约 60±10 min）与禁食时长。',
  inputs: [
    number('glucoseMgDl', '血糖', { unit: 'mg/dL', placeholder: '110', optional: true }),
    number('glucoseMmol', '血糖（可选 mmol/L）', { unit: 'mmol/L', optional: true }),
    number('uptakeMin', '摄取时间', { unit: 'min', placeholder: '60', optional: true }),
    number('fastingH', '禁食时长', { unit: 'h', placeholder: '6', optional: true }),
    select('diabetic', '糖尿病', YES_NO, { optional: true }),
  ],
  compute: computeNmPetGlucose,
  note: NOT_NUCLEAR_MEDICINE_RULES,
};

export const FDG_PET: readonly ClinicalTool[] = [nmSuv, nmPetGlucose];
