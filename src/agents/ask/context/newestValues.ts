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

/** Returns the source with the highest number. If several have the same, the last one in the list wins. */
const sourceWithHighest = (sources: readonly TimedParams[], numberOf: (source: TimedParams) => number) =>
  sources.reduce<TimedParams | undefined>(
    (best, source) => (best && numberOf(best) > numberOf(source) ? best : source),
    undefined,
  );

/** Returns the source with a patient's newest value. If a creatinine has no time, the highest creatinine counts. */
function newestOrSafestSource(sources: readonly TimedParams[], param: string): TimedParams | undefined {
  const sourcesWithParam = sources.filter(({ params }) =>
    measuredTogetherWith(param).some(key => params[key] !== undefined),
  );
  const isNewestUnknown = sourcesWithParam.some(source => !typedAt(source, param));
  const highestIsSafestForDoses = param === 'cr';
  if (isNewestUnknown && highestIsSafestForDoses)
    return sourceWithHighest(sourcesWithParam, ({ params }) => Number(params.cr));
  return sourceWithHighest(sourcesWithParam, source => typedAt(source, param));
}

/** A typed mean pressure is used until a newer blood pressure is typed. From then on, the mean is calculated. */
function recalculateStaleMeanPressure(sources: readonly TimedParams[], params: Params, typingTimes: Times): Params {
  const [meanSource, pressureSource] = [newestOrSafestSource(sources, 'map'), newestOrSafestSource(sources, 'sbp')];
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
  const isNewestIn = (source: TimedParams, param: string) => newestOrSafestSource(allSources, param) === source;
  const params = Object.fromEntries(
    allSources.flatMap(source => Object.entries(source.params).filter(([param]) => isNewestIn(source, param))),
  );
  const typingTime = (param: string) => newestOrSafestSource(allSources, param)?.at?.[param];
  const typingTimes = Object.fromEntries(Object.keys(params).map(param => [param, typingTime(param)]));
  return {
    params: recalculateStaleMeanPressure(allSources, params, typingTimes),
    at: typingTimes,
    /** Lists the values in this source for which another source has a newer value. */
    outdatedIn(name: Name): string[] {
      const source = sources[name];
      return Object.keys(source.params).filter(param => !isNewestIn(source, param));
    },
  };
}
