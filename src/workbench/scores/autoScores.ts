import type { Person } from '#/bedside/critical/person';
import { withCriticalValues } from '#/bedside/critical/withCriticalValues';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { memoizeByObject } from '#/core/state/memoize';
import { HOUR } from '#/core/time/durations';
import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { loadedRegistry } from '#/tools/catalogue/loadRegistry';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { cautionTexts, countValues, liveResult, shownLevel } from '#/tools/form/calculation';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { patientParams } from '#/workbench/patients/patientParams';
import { patientPerson } from '#/workbench/patients/patientSafety';
import { problemText } from '#/workbench/patients/patientTexts';
import { DERIVED_TOOLS, type DerivedInputs, derivedInputs } from './derivedInputs';
import { isStillReassuring, type MeasurementTime, measurementTimeFinder, staleTimeText } from './measurementTime';
import { createPatientFiller } from './patientFiller';
import { relatedTools } from './relatedTools';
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
  /** True if the score fits the patient's specialty or problems. A handoff contains it even if it isn't alarming. */
  related: boolean;
  /** The assumptions behind this score, in words for the doctor. */
  assumed?: readonly string[];
  /** Warnings that matter more than the score itself. */
  cautions: readonly string[];
};

type TimedScore = Omit<AutoScore, 'time'> & { measuredAt: MeasurementTime };

type ScoreCandidate = { key: string; values: ToolValues; related: boolean; rank: number } & Partial<
  Omit<DerivedInputs, 'v'>
>;

/** The tools that the app fills from the record. Guideline tools are excluded: the doctor must answer each step. */
const FORMS_FILLED_BY_SLOTS = PATIENT_FORMS.flatMap(({ key, slots, requiredIfCalculable: requiredInputs }) =>
  requiredInputs && !toolMeta(key)?.guideline && !DERIVED_TOOLS.includes(key) ? { key, slots, requiredInputs } : [],
);
/** The scores that have their own rules for reading the record. `afib_anticoag` is a treatment plan, not a score. */
const DERIVED_SCORES = DERIVED_TOOLS.filter(key => key !== 'afib_anticoag');

const EXTRA_RANK_BY_LEVEL = { high: 20, warn: 10, info: 0, ok: 0, plain: 0 };

/** High ranks come first. A score with its own rules for reading the record gets 150, any other 1 per filled input. */
const RANK_OF_DERIVED_SCORE = 150;
const EXTRA_RANK_OF_RELATED_DERIVED_SCORE = 10;
const EXTRA_RANK_OF_RELATED_CALCULATOR = 100;

function scoreCandidates(patient: WardPatient): ScoreCandidate[] {
  if (Object.keys(patientParams(patient)).length < 2) return [];
  const fill = createPatientFiller(patient);
  const relatedKeys = new Set([
    ...relatedTools(problemText(patient), [], 20).map(tool => tool.key),
    ...patientPack(patient.specId).tools,
  ]);
  const derivedScores = DERIVED_SCORES.flatMap(key => {
    const inputsIfScoreFits = derivedInputs(key, patient);
    if (!inputsIfScoreFits) return [];
    const { v: values, assumed, isMinimum } = inputsIfScoreFits;
    const rank = RANK_OF_DERIVED_SCORE + (relatedKeys.has(key) ? EXTRA_RANK_OF_RELATED_DERIVED_SCORE : 0);
    return { key, values, related: true, rank, assumed, isMinimum };
  });
  const filledForms = FORMS_FILLED_BY_SLOTS.flatMap(({ key, slots, requiredInputs }) => {
    const values = fill(slots);
    const filledInputs = countValues(values);
    const canBeCalculated = filledInputs >= 2 && requiredInputs.every(input => input in values);
    const isRelated = relatedKeys.has(key);
    const rank = filledInputs + (isRelated ? EXTRA_RANK_OF_RELATED_CALCULATOR : 0);
    return canBeCalculated ? { key, values, related: isRelated, rank } : [];
  });
  return [...derivedScores, ...filledForms].filter(({ key }) => isSuitableForPatient(key, patient));
}

/** Returns the colour of a score. Never 'ok' (green) if the score has an assumed answer or a critical value. */
function levelOfScore(tool: ClinicalTool, result: CalcSuccess, { values, assumed }: ScoreCandidate, person: Person) {
  const level = shownLevel(result.level);
  if (level !== 'ok') return level;
  const levelWithCriticalValues = shownLevel(withCriticalValues(tool, values, result, person).level);
  return assumed?.length || levelWithCriticalValues !== 'ok' ? 'info' : 'ok';
}

function computeScore(
  candidate: ScoreCandidate,
  person: Person,
  findMeasurementTime: ReturnType<typeof measurementTimeFinder>,
): TimedScore | null {
  const { key, values, related, assumed, isMinimum } = candidate;
  const tool = loadedRegistry()?.getClinicalTool(key);
  // Calculates like the tool's own screen, because a tap on the score opens that screen.
  const result = tool && liveResult(tool, values);
  if (!tool || !result || result.error !== undefined || !result.primary) return null;
  const { label, value, unit } = result.primary;
  return {
    key,
    name: tool.short || tool.name,
    value: `${isMinimum ? '≥' : ''}${value}`,
    unit,
    label,
    related,
    cautions: cautionTexts(result),
    measuredAt: findMeasurementTime(key, values),
    level: levelOfScore(tool, result, candidate, person),
    ...(assumed?.length && { assumed }),
  };
}

/** Calculates all scores that the patient's record allows, the most important first. */
const rankedScores = memoizeByObject((patient: WardPatient): TimedScore[] => {
  const [person, findMeasurementTime] = [patientPerson(patient), measurementTimeFinder(patient)];
  return scoreCandidates(patient)
    .flatMap(candidate => {
      const score = computeScore(candidate, person, findMeasurementTime);
      return score ? { score, rank: candidate.rank + EXTRA_RANK_BY_LEVEL[score.level] } : [];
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
