import type { ToolInput } from '#/tools/types';

type UnitLimit = {
  /** What a label calls the quantity, in Chinese or English. */
  name: RegExp;
  /** The units in which the limit holds. */
  units: readonly string[];
  refuses: (value: number) => boolean;
  /** From the unit that was probably meant. */
  conversion: string;
};

const above = (limit: number) => (value: number) => value > limit;
const below = (limit: number) => (value: number) => value < limit;

const G_DL = ['g/dL'];
const MG_DL = ['mg/dL'];

/**
 * Mainland reports come in SI units, and many formulas ask for others. Each limit lies where the other unit is far
 * more likely than a real value. The first row that fits a field is its own.
 */
const UNIT_LIMITS: readonly UnitLimit[] = [
  {
    name: /D-二聚体|D-dimer/i,
    units: ['µg/L', 'ng/mL'],
    refuses: value => value > 0 && value < 50,
    conversion: 'mg/L × 1000',
  },
  { name: /血红蛋白|ha?emoglobin|\bHb\b/i, units: G_DL, refuses: above(25), conversion: 'g/L ÷ 10' },
  { name: /白蛋白|albumin/i, units: G_DL, refuses: above(10), conversion: 'g/L ÷ 10' },
  { name: /尿肌酐|urine creatinine/i, units: MG_DL, refuses: above(1000), conversion: 'µmol/L ÷ 88.4' },
  { name: /肌酐|creatinine/i, units: MG_DL, refuses: above(20), conversion: 'µmol/L ÷ 88.4' },
  { name: /胆红素|bilirubin/i, units: MG_DL, refuses: above(70), conversion: 'µmol/L ÷ 17.1' },
  { name: /^HDL/i, units: MG_DL, refuses: below(4), conversion: 'mmol/L × 38.67' },
  { name: /^总?胆固醇|^(?:total )?cholesterol/i, units: MG_DL, refuses: below(25), conversion: 'mmol/L × 38.67' },
  { name: /甘油三酯|triglyceride/i, units: MG_DL, refuses: below(15), conversion: 'mmol/L × 88.57' },
  { name: /血糖|(?<!urine )glucose/i, units: MG_DL, refuses: below(30), conversion: 'mmol/L × 18' },
  { name: /血钙|(?<!urine )calcium/i, units: MG_DL, refuses: below(4), conversion: 'mmol/L × 4' },
  { name: /\bHct\b|ha?ematocrit|压积|比容/i, units: ['%'], refuses: below(1), conversion: '小数 × 100' },
  { name: /\bQT/, units: ['ms'], refuses: below(100), conversion: '秒 × 1000' },
  { name: /体重|weight/i, units: ['kg'], refuses: above(500), conversion: '克 ÷ 1000' },
  { name: /身高|height/i, units: ['cm'], refuses: below(3), conversion: '米 × 100' },
];

/** Some fields carry their unit in the label alone, as "D-二聚体（ng/mL FEU；…）". */
const UNIT_IN_LABEL = /[(（]([^()（）；]+)/;

function unitOf({ unit, label }: ToolInput): string {
  return unit ?? UNIT_IN_LABEL.exec(label)?.[1] ?? '';
}

/** The limit of a number field. One that takes either unit, or a rate, names a unit that no row has. */
export function unitLimitOf(input: ToolInput): UnitLimit | undefined {
  if (input.type !== 'number' || input.ratioOnly) return undefined;
  const unit = unitOf(input).replace(/ FEU$/, '');
  return UNIT_LIMITS.find(({ name, units }) => units.includes(unit) && name.test(input.label));
}

/** Asks to check the unit of a value that looks like one in another. It may still be real, so nothing is converted. */
export function unitFault(input: ToolInput, value: number): string | undefined {
  const limit = unitLimitOf(input);
  if (!limit?.refuses(value)) return undefined;
  const name = input.label.replace(/\s*[(（].*/, '');
  return `请确认「${name}」的单位：此处按 ${unitOf(input)} 计算，所填 ${value} 像是其他单位的数值（换算：${limit.conversion}）。`;
}
