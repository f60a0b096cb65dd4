import type { CalcSuccess } from '#/tools/types';

/** What tables of doses are divided by. On dialysis the kidneys count as 0. */
export type DoseNumbers = Partial<Record<'CrCl' | 'eGFR' | 'INR', number>>;

const RANGE = /(CrCl|e?GFR|INR) ?\D*?(?:([<>≤≥]) ?([\d.]+)|([\d.]+)–([\d.]+))/;
const WHATEVER_THE_INR = '不论 INR';

/** The row's name with the number that falls into its range; undefined for another patient's row. */
function ownName(name: string, { CrCl, eGFR, INR }: DoseNumbers): string | undefined {
  if (name.includes(WHATEVER_THE_INR)) return INR === undefined ? undefined : name;
  const [, by = '', sign, bound, from, to] = RANGE.exec(name) ?? [];
  const value = { CrCl, eGFR, GFR: eGFR, INR }[by];
  if (value === undefined) return undefined;
  const limit = Number(bound);
  const holds =
    { '<': value < limit, '>': value > limit, '≤': value <= limit, '≥': value >= limit }[sign ?? ''] ??
    (value >= Number(from) && value <= Number(to));
  return holds ? `${name}（本患者${value === 0 ? '透析' : ` ${by} ${value}`}）` : undefined;
}

/** In a table to look up, the patient's own rows outweigh the headline, which speaks of everybody. */
export function withOwnRows(result: CalcSuccess, numbers: DoseNumbers): CalcSuccess {
  const lines = result.lines.map(row => {
    const name = row.general && ownName(row.k, numbers);
    return name ? { ...row, k: name, warn: true as const } : row;
  });
  return { ...result, lines };
}
