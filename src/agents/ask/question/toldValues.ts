import type { PatientBlock } from '#/agents/client/records';
import { criticalHits } from '#/bedside/critical/criticalHits';
import { toldAllergies } from '#/bedside/doseCheck/toldAllergies';
import type { Param } from './paramNames';
import { isNewer, RANK, type Telling, tellingsIn } from './readings';
import { inUsualSpelling } from './spelling';

type Params = PatientBlock['params'];

export type Told = {
  /** Plainly told present values of the person asked about. */
  params: Params;
  /** Told in several values, or in another unit: neither they nor older ones enter a dose or score. Holds the keys. */
  unclear: readonly string[];
  /** Of the unclear ones the value that would alert, for the critical check alone. */
  alerting: Params;
  /** The creatinine from which it has risen or fallen. */
  crBefore?: number;
  /** Labels of `ALLERGY_GROUPS` where one fits, else the drug's own name. */
  allergies: readonly string[];
};

/** The one that alerts, or else the highest, for limits that depend on the person. */
const alertingOf = (param: Param, values: readonly number[]): number =>
  values.find(value => criticalHits({ [param]: value }).some(({ level }) => level === 'critical')) ??
  Math.max(...values);

/** What is computed from a value or read off with it: where it is told, the value of before would speak against it. */
const DERIVED: readonly (readonly [Param, readonly Param[]])[] = [
  ['cr', ['egfr', 'crcl']],
  ['qt', ['qtc']],
  ['dbp', ['sbp']],
];

/** Of several tellings of one value the surest and newest counts, unless there are two. */
function chosen(tellings: readonly Telling[]): number | undefined {
  const highest = Math.max(...tellings.map(({ rank }) => rank));
  const surest = tellings.filter(({ rank }) => rank === highest);
  if (highest === RANK.unsure) return undefined;
  if (highest === RANK.now) return surest.at(-1)!.value;
  const isNewest = (one: Telling) => surest.every(({ value, told }) => value === one.value || isNewer(one.told, told));
  return surest.find(isNewest)?.value;
}

/**
 * What a question tells of the values and allergies of the person whom it is about. "复查 2.9" goes on from what the
 * questions `before` it told of the same one.
 */
export function toldIn(question: string, before: readonly string[] = []): Told {
  const text = inUsualSpelling(question);
  const tellings = tellingsIn(text, tellingsIn(before.map(inUsualSpelling).join('。')));
  const params: Record<string, number> = {};
  const alerting: Record<string, number> = {};
  const unclear: string[] = [];
  const present = tellings.filter(({ rank }) => rank > RANK.earlier);
  for (const param of new Set(present.map(telling => telling.param))) {
    const all = present.filter(telling => telling.param === param);
    const value = chosen(all);
    if (value !== undefined) {
      params[param] = value;
      continue;
    }
    unclear.push(param);
    const values = all.flatMap(telling => telling.value ?? []);
    if (values.length > 0) alerting[param] = alertingOf(param, values);
  }
  if (params.lvef !== undefined) params.ef = params.lvef;
  for (const [param, derived] of DERIVED) {
    const isOvertaken = derived.some(key => key in params || unclear.includes(key)) && params[param] === undefined;
    if (isOvertaken && !unclear.includes(param)) unclear.push(param);
  }
  const { cr } = params;
  const others = tellings.flatMap(({ param, value = [] }) => (param === 'cr' && value !== cr ? value : []));
  const crBefore = cr !== undefined && others.length > 0 ? Math.min(...others) : undefined;
  return { params, unclear, alerting, crBefore, allergies: toldAllergies(question) };
}
