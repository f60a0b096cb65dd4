import type { PatientValues } from '#/core/agents/client/records';
import type { Times } from '#/core/values/times';
import { meanPressure } from '#/workbench/patients/patientParams';
import { olderPressureHalf } from '#/workbench/patients/valueTimes';

type Params = PatientValues['params'];

/** A person's values from one source, such as the patient record, with the times at which they were typed. */
export type TimedParams = { params: Params; at?: Times };

const PRESSURES = ['sbp', 'dbp'];

/** Systolic and diastolic pressure are one measurement, so both must come from the same source. */
const measuredTogetherWith = (param: string) => (PRESSURES.includes(param) ? PRESSURES : [param]);

const typedAt = ({ at = {} }: TimedParams, param: string) =>
  Math.max(...measuredTogetherWith(param).map(key => at[key] ?? 0));

/** Returns the source in which a param was typed last. If the times are equal, the last source in the list wins. */
function newestSource(sources: readonly TimedParams[], param: string): TimedParams | undefined {
  const sourcesWithParam = sources.filter(({ params }) =>
    measuredTogetherWith(param).some(key => params[key] !== undefined),
  );
  // If a creatinine has no time, the highest one is used, because that is safest for doses.
  const mustUseWorstCreatinine = param === 'cr' && sourcesWithParam.some(source => !typedAt(source, param));
  const priority = (source: TimedParams) =>
    mustUseWorstCreatinine ? Number(source.params.cr) : typedAt(source, param);
  return sourcesWithParam.reduce<TimedParams | undefined>(
    (best, source) => (best && priority(best) > priority(source) ? best : source),
    undefined,
  );
}

/** A typed mean pressure is used until a newer blood pressure is typed. From then on, the mean is calculated. */
function recalculateStaleMeanPressure(sources: readonly TimedParams[], params: Params, typingTimes: Times): Params {
  const [meanSource, pressureSource] = [newestSource(sources, 'map'), newestSource(sources, 'sbp')];
  const isTypedMeanCurrent =
    meanSource && (!pressureSource || typedAt(meanSource, 'map') >= typedAt(pressureSource, 'sbp'));
  if (isTypedMeanCurrent) return params;

  const { map: _staleMean, ...paramsWithoutMean } = params;
  const areFromTwoMeasurements = olderPressureHalf(typingTimes) !== undefined;
  if (areFromTwoMeasurements) return paramsWithoutMean;
  const calculatedMean = meanPressure({ sbp: Number(params.sbp), dbp: Number(params.dbp) });
  return calculatedMean === undefined ? paramsWithoutMean : { ...paramsWithoutMean, map: calculatedMean };
}

/** Joins one person's values from several sources. Each value comes from the source in which it was typed last. */
export function newestValues<Name extends string>(sources: Readonly<Record<Name, TimedParams>>) {
  const allSources: TimedParams[] = Object.values(sources);
  const isNewestIn = (source: TimedParams, param: string) => newestSource(allSources, param) === source;
  const params = Object.fromEntries(
    allSources.flatMap(source => Object.entries(source.params).filter(([param]) => isNewestIn(source, param))),
  );
  const typingTime = (param: string) => newestSource(allSources, param)?.at?.[param];
  const typingTimes = Object.fromEntries(Object.keys(params).map(param => [param, typingTime(param)]));
  return {
    params: recalculateStaleMeanPressure(allSources, params, typingTimes),
    at: typingTimes,
    /** Returns the params of this source for which another source has a newer value. */
    outdatedIn(name: Name): string[] {
      const source = sources[name];
      return Object.keys(source.params).filter(param => !isNewestIn(source, param));
    },
  };
}
