import { cautionLineIf, worstLevel } from '#/tools/kit/result';
import type { CalcSuccess, ResultLine } from '#/tools/types';

/** The patient's numbers that choose a row in a table of doses. On dialysis CrCl and eGFR are 0. */
export type DoseNumbers = Partial<Record<'CrCl' | 'eGFR', number>> & {
  /** The reason why the table's rows by CrCl don't fit this patient. */
  clearanceCaveat?: string;
};

const ROW_RANGE = /(?<quantity>CrCl|e?GFR)\D*?(?:(?<sign>[<>≤≥])(?<limit>[\d.]+)|(?<lowest>[\d.]+)–(?<highest>[\d.]+))/;
const CLEARANCE_ON_DIALYSIS = 0;

/** Dose table rows with these words also fit dialysis. Other doses may be too low, because dialysis removes drugs. */
const MENTIONS_DIALYSIS_OR_BAN = /透析|禁用|不推荐|避免/;

/** True if the value lies in a range that `ROW_RANGE` has found, such as "<15" or "15–30". */
function isInRange(value: number, { sign, limit, lowest, highest }: Readonly<Record<string, string>>): boolean {
  if (sign === '<') return value < Number(limit);
  if (sign === '≤') return value <= Number(limit);
  if (sign === '>') return value > Number(limit);
  if (sign === '≥') return value >= Number(limit);
  return value >= Number(lowest) && value <= Number(highest);
}

/** Returns the row's name with the patient's number, if the row applies to the patient: "CrCl 15–30（本患者 CrCl 27）". */
function nameIfPatientsRow({ k: name, v }: ResultLine, { CrCl, eGFR }: DoseNumbers): string | undefined {
  const { quantity = '', ...range } = ROW_RANGE.exec(name)?.groups ?? {};
  const patientsValue = { CrCl, eGFR, GFR: eGFR }[quantity];
  if (patientsValue === undefined || !isInRange(patientsValue, range)) return undefined;
  if (patientsValue !== CLEARANCE_ON_DIALYSIS) return `${name}（本患者 ${quantity} ${patientsValue}）`;
  return MENTIONS_DIALYSIS_OR_BAN.test(`${name}${v}`) ? `${name}（本患者透析）` : undefined;
}

const isTableRow = ({ general }: ResultLine): boolean => general === true;

export const isReferenceTable = ({ lines }: CalcSuccess): boolean => lines.some(isTableRow);

/** Marks the rows of a reference table that apply to the patient. Warns if the patient's kidneys fit no row. */
export function highlightPatientRows(result: CalcSuccess, numbers: DoseNumbers): CalcSuccess {
  const lines = result.lines.map(row => {
    const name = isTableRow(row) && nameIfPatientsRow(row, numbers);
    return name ? { ...row, k: name, warn: true as const } : row;
  });
  const hasPatientRow = lines.some(({ warn }) => warn);
  const { CrCl, clearanceCaveat } = numbers;
  const isOnDialysis = CrCl === CLEARANCE_ON_DIALYSIS;
  const isKidneyTable = lines.some(row => isTableRow(row) && /(?:CrCl|GFR).*\d/.test(row.k));
  const warnings = [
    ...cautionLineIf(
      isKidneyTable && isOnDialysis && !hasPatientRow,
      '不能按 CrCl 选剂量，请按透析方式（血液透析或 CRRT）另查',
      '本患者透析',
    ),
    ...cautionLineIf(
      lines.some(({ warn, v }) => warn && isOnDialysis && /血液透析/.test(`${v}`)),
      '标出的剂量用于血液透析，CRRT 请另查',
      '本患者透析',
    ),
    ...cautionLineIf(
      isKidneyTable && clearanceCaveat && !hasPatientRow,
      `${clearanceCaveat}，不要按算出的 CrCl 选剂量`,
      '本患者',
    ),
  ];
  const level = warnings.length > 0 ? worstLevel(result.level, 'warn') : result.level;
  return { ...result, level, lines: [...warnings, ...lines] };
}
