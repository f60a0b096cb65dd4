import { cautionIf, worstLevel } from '#/tools/kit/result';
import type { CalcSuccess, ResultLine } from '#/tools/types';

/** What tables of doses are divided by. On dialysis the kidneys count as 0. */
export type DoseNumbers = Partial<Record<'CrCl' | 'eGFR' | 'INR', number>> & {
  /** Why no clearance can be estimated for this patient. */
  misleads?: string;
};

const RANGE = /(CrCl|e?GFR|INR)\D*?(?:([<>≤≥])([\d.]+)|([\d.]+)–([\d.]+))/;
const WHATEVER_THE_INR = '不论 INR';

/** A dialysis clears drugs too, a continuous one so well that the dose for the lowest CrCl would be far too small. */
const ALSO_ON_DIALYSIS = /透析|禁用|不推荐|避免/;

/** The row's name with the number that falls into its range; undefined for another patient's row. */
function ownName({ k: name, v }: ResultLine, { CrCl, eGFR, INR }: DoseNumbers): string | undefined {
  if (name.includes(WHATEVER_THE_INR)) return INR === undefined ? undefined : name;
  const [, by = '', sign, bound, from, to] = RANGE.exec(name) ?? [];
  const value = { CrCl, eGFR, GFR: eGFR, INR }[by];
  if (value === undefined || (value === 0 && !ALSO_ON_DIALYSIS.test(`${name}${v}`))) return undefined;
  const limit = Number(bound);
  const holds =
    { '<': value < limit, '>': value > limit, '≤': value <= limit, '≥': value >= limit }[sign ?? ''] ??
    (value >= Number(from) && value <= Number(to));
  return holds ? `${name}（本患者${value === 0 ? '透析' : ` ${by} ${value}`}）` : undefined;
}

/** In a table to look up, the patient's own rows outweigh the headline, which speaks of everybody. */
export function highlightPatientRows(result: CalcSuccess, numbers: DoseNumbers): CalcSuccess {
  const lines = result.lines.map(row => {
    const name = row.general && ownName(row, numbers);
    return name ? { ...row, k: name, warn: true as const } : row;
  });
  const byKidneys = lines.some(row => row.general && /(?:CrCl|GFR).*\d/.test(row.k));
  const elsewhere = [
    ...cautionIf(
      byKidneys && numbers.CrCl === 0 && !lines.some(({ warn }) => warn),
      '不适用按 CrCl 的剂量，请按透析方式（血液透析或 CRRT）另查',
      '本患者透析',
    ),
    ...cautionIf(byKidneys && numbers.misleads, `${numbers.misleads}，勿按算出的 CrCl 选剂量`, '本患者'),
  ];
  const level = elsewhere.length > 0 ? worstLevel(result.level, 'warn') : result.level;
  return { ...result, level, lines: [...elsewhere, ...lines] };
}
