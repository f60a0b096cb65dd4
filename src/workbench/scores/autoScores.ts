import type { Person } from '#/bedside/critical/person';
import { withCriticalValues } from '#/bedside/critical/withCriticalValues';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { memoizeByObject } from '#/core/state/memoize';
import { HOUR } from '#/core/time/durations';
import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { loadedRegistry } from '#/tools/catalogue/loadRegistry';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { cautionTexts, countValues, liveResult, shownLevel } from '#/tools/form/calculation';
import type { ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams } from '#/workbench/patients/patientParams';
import { patientPerson } from '#/workbench/patients/patientSafety';
import { problemText } from '#/workbench/patients/patientTexts';
import { relatedTools } from '#/workbench/scores/relatedTools';
import { DERIVED_TOOLS, type DerivedInputs, derivedInputs } from './derivedInputs';
import { isStillReassuring, type MeasurementTime, measurementTimeFinder, staleTimeText } from './measurementTime';
import { createPatientFiller } from './patientFiller';
import { isSuitableForPatient } from './suitability';

export type AutoScore = {
  key: string;
  name: string;
  value: string;
  unit: string;
  label: string;
  /** `plain` if the score would be green, but its values are no longer recent. */
  level: ReturnType<typeof shownLevel> | 'plain';
  /** The time at which the score's values were saved. Empty if the values are recent. */
  time: string;
  /** True if the score belongs to the patient's specialty or problems. */
  related: boolean;
  /** What the app had to assume for this score, in words for the doctor. */
  assumed?: readonly string[];
  /** Warnings that matter more than the score itself. */
  cautions: readonly string[];
};

type TimedScore = Omit<AutoScore, 'time'> & { measuredAt: MeasurementTime };

type ScoreCandidate = { key: string; values: ToolValues; related: boolean; rankWeight: number } & Partial<
  Omit<DerivedInputs, 'v'>
>;

/** The calculators that the app fills from the record. Guidelines are excluded: the doctor must answer each step. */
const FORMS_FILLED_BY_SLOTS = PATIENT_FORMS.filter(
  ({ key, needs }) => needs && !toolMeta(key)?.guideline && !DERIVED_TOOLS.includes(key),
);

const RANK_BY_LEVEL = { high: 20, warn: 10, info: 0, ok: 0, plain: 0 };

/** Ranks `DERIVED_TOOLS` first. Other calculators rank by the number of their filled inputs, which is lower. */
const DERIVED_SCORE_RANK = 50;
const EXTRA_RANK_IF_RELATED = 10;

function scoreCandidates(patient: WardPatient): ScoreCandidate[] {
  if (Object.keys(patientParams(patient)).length < 2) return [];
  const fill = createPatientFiller(patient);
  const relatedKeys = new Set([
    ...relatedTools(problemText(patient), [], 20).map(tool => tool.key),
    ...patientPack(patient.specId).tools,
  ]);
  const derivedScores = DERIVED_TOOLS.flatMap(key => {
    const inputs = derivedInputs(key, patient);
    if (!inputs) return [];
    const { v: values, assumed, isMinimum } = inputs;
    const rankWeight = DERIVED_SCORE_RANK + (relatedKeys.has(key) ? EXTRA_RANK_IF_RELATED : 0);
    return { key, values, related: true, rankWeight, assumed, isMinimum };
  });
  const filledForms = FORMS_FILLED_BY_SLOTS.flatMap(({ key, slots, needs }) => {
    const values = fill(slots);
    const filledInputs = countValues(values);
    const canBeCalculated = filledInputs >= 2 && needs?.every(input => input in values);
    return canBeCalculated ? { key, values, related: relatedKeys.has(key), rankWeight: filledInputs } : [];
  });
  return [...derivedScores, ...filledForms].filter(({ key }) => isSuitableForPatient(key, patient));
}

function computeScore(
  { key, values, related, assumed, isMinimum }: ScoreCandidate,
  person: Person,
  findMeasurementTime: ReturnType<typeof measurementTimeFinder>,
): TimedScore | null {
  const tool = loadedRegistry()?.getClinicalTool(key);
  // Calculates like the tool's own screen, because a tap on the score opens that screen.
  const result = tool && liveResult(tool, values);
  if (!tool || !result || result.error !== undefined || !result.primary) return null;
  const { label, value, unit } = result.primary;
  const score = {
    key,
    name: tool.short || tool.name,
    value: `${isMinimum ? '≥' : ''}${value}`,
    unit,
    label,
    related,
    cautions: cautionTexts(result),
    measuredAt: findMeasurementTime(key, values),
  };
  // A score is not shown in green if it depends on an assumption or contains a critical value.
  const hasCriticalValue = withCriticalValues(tool, values, result, person).level !== result.level;
  const level = shownLevel(result.level);
  const isFalselyReassuring = level === 'ok' && (Boolean(assumed?.length) || hasCriticalValue);
  return { ...score, level: isFalselyReassuring ? 'info' : level, ...(assumed?.length && { assumed }) };
}

/** Calculates all scores that the patient's record allows, the most important first. */
const rankedScores = memoizeByObject((patient: WardPatient): TimedScore[] => {
  const [person, findMeasurementTime] = [patientPerson(patient), measurementTimeFinder(patient)];
  return scoreCandidates(patient)
    .flatMap(candidate => {
      const score = computeScore(candidate, person, findMeasurementTime);
      return score
        ? { score, rank: (score.related ? 100 : 0) + RANK_BY_LEVEL[score.level] + candidate.rankWeight }
        : [];
    })
    .sort((a, b) => b.rank - a.rank)
    .map(({ score }) => score);
}, HOUR / 4);

/** Returns the patient's most important scores. Empty until `loadRegistry` has loaded the calculators. */
export function autoScores(patient: WardPatient | null | undefined, limit = 8): AutoScore[] {
  if (!patient || !loadedRegistry()) return [];
  return rankedScores(patient)
    .slice(0, limit)
    .map(({ measuredAt, ...score }) => ({
      ...score,
      time: staleTimeText(measuredAt),
      level: score.level === 'ok' && !isStillReassuring(measuredAt) ? 'plain' : score.level,
    }));
}
