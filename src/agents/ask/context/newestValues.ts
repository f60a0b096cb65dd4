import type { PatientValues } from '#/core/agents/client/records';
import type { Times } from '#/core/values/times';
import { meanPressure } from '#/workbench/patients/patientParams';
import { olderPressureHalf } from '#/workbench/patients/valueTimes';

type Params = PatientValues['params'];

/** One of the places where values of the same person stand, with the times at which they were typed. */
export type TimedParams = { params: Params; at?: Times };

const PRESSURES = ['sbp', 'dbp'];

/** The two pressures are measured as one. */
const measuredWith = (param: string) => (PRESSURES.includes(param) ? PRESSURES : [param]);

const timeOf = ({ at = {} }: TimedParams, param: string) => Math.max(...measuredWith(param).map(key => at[key] ?? 0));

/** The place where a parameter was typed last. */
function newestPlace(places: readonly TimedParams[], param: string): TimedParams | undefined {
  const holding = places.filter(({ params }) => measuredWith(param).some(key => params[key] !== undefined));
  // Where nothing tells which creatinine is the newer, doses are held against the worse.
  const byLevel = param === 'cr' && holding.some(place => !timeOf(place, param));
  const rank = (place: TimedParams) => (byLevel ? Number(place.params.cr) : timeOf(place, param));
  return holding.reduce<TimedParams | undefined>(
    (best, place) => (best && rank(best) > rank(place) ? best : place),
    undefined,
  );
}

/** A mean pressure counts as typed only while no newer pressure lies over it. */
function meanOf(places: readonly TimedParams[], joined: Params, at: Times): Params {
  const [typed, measured] = [newestPlace(places, 'map'), newestPlace(places, 'sbp')];
  if (typed && (!measured || timeOf(typed, 'map') >= timeOf(measured, 'sbp'))) return joined;
  const { map: _older, ...others } = joined;
  const map = olderPressureHalf(at) ? undefined : meanPressure({ sbp: Number(joined.sbp), dbp: Number(joined.dbp) });
  return map === undefined ? others : { ...others, map };
}

/** One person's parameters out of all places, and by place those that stand elsewhere with a newer value. */
export function newestValues<Name extends string>(places: Readonly<Record<Name, TimedParams>>) {
  const all: TimedParams[] = Object.values(places);
  const split = (place: TimedParams) => {
    const entries = Object.entries(place.params);
    const counts = ([param]: [string, unknown]) => newestPlace(all, param) === place;
    return { kept: entries.filter(counts), outdated: entries.filter(entry => !counts(entry)).map(([param]) => param) };
  };
  const params = Object.fromEntries(all.flatMap(place => split(place).kept));
  const at = Object.fromEntries(Object.keys(params).map(param => [param, newestPlace(all, param)?.at?.[param]]));
  return {
    params: meanOf(all, params, at),
    at,
    outdated: (name: Name) => split(places[name]).outdated,
  };
}
