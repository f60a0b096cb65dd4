import { cautionLineIf, worstLevel } from '#/tools/kit/result';
import type { CalcSuccess, ResultLine } from '#/tools/types';

/** The patient's numbers that choose a row in a table of doses. On dialysis CrCl and eGFR are 0. */
export type DoseNumbers = Partial<Record<'CrCl' | 'eGFR' | 'INR', number>> & {
  /** The reason why the kidney function can't be estimated for this patient. */
  clearanceCaveat?: string;
};

const ROW_RANGE = /(CrCl|e?GFR|INR)\D*?(?:([<>≤≥])([\d.]+)|([\d.]+)–([\d.]+))/;
const FOR_ANY_INR = '不论 INR';

/** Words in rows that are right on dialysis, too. Other rows may give too little, because dialysis removes drugs. */
const HOLDS_ON_DIALYSIS = /透析|禁用|不推荐|避免/;

/** Returns the row's name with the patient's number, if the row applies to the patient: "CrCl 15–30（本患者 CrCl 27）". */
function nameIfPatientsRow({ k: name, v }: ResultLine, { CrCl, eGFR, INR }: DoseNumbers): string | undefined {
  if (name.includes(FOR_ANY_INR)) return INR === undefined ? undefined : name;
  const [, quantity = '', sign, bound, from, to] = ROW_RANGE.exec(name) ?? [];
  const value = { CrCl, eGFR, GFR: eGFR, INR }[quantity];
  const isOnDialysis = value === 0;
  if (value === undefined || (isOnDialysis && !HOLDS_ON_DIALYSIS.test(`${name}${v}`))) return undefined;
  const limit = Number(bound);
  const comparisons = { '<': value < limit, '>': value > limit, '≤': value <= limit, '≥': value >= limit };
  const isBetween = value >= Number(from) && value <= Number(to);
  const isInRange = comparisons[sign as keyof typeof comparisons] ?? isBetween;
  return isInRange ? `${name}（本患者${isOnDialysis ? '透析' : ` ${quantity} ${value}`}）` : undefined;
}

/** Marks the rows of a reference table that apply to the patient. Warns if the patient's kidneys fit no row. */
export function highlightPatientRows(result: CalcSuccess, numbers: DoseNumbers): CalcSuccess {
  const lines = result.lines.map(row => {
    const name = row.general && nameIfPatientsRow(row, numbers);
    return name ? { ...row, k: name, warn: true as const } : row;
  });
  const hasPatientRow = lines.some(({ warn }) => warn);
  const { CrCl, clearanceCaveat } = numbers;
  const isOnDialysis = CrCl === 0;
  const isKidneyTable = lines.some(row => row.general && /(?:CrCl|GFR).*\d/.test(row.k));
  const warnings = [
    ...cautionLineIf(
      isKidneyTable && isOnDialysis && !hasPatientRow,
      '不能按 CrCl 选剂量，请按透析方式（血液透析或 CRRT）另查',
      '本患者透析',
    ),
    ...cautionLineIf(isKidneyTable && clearanceCaveat, `${clearanceCaveat}，不要按算出的 CrCl 选剂量`, '本患者'),
  ];
  const level = warnings.length > 0 ? worstLevel(result.level, 'warn') : result.level;
  return { ...result, level, lines: [...warnings, ...lines] };
}
