import type { Person } from '#/bedside/critical/person';
import { withCriticalValues } from '#/bedside/critical/withCriticalValues';
import { patientPack } from '#/core/specialtyPacks/specialtyPacks';
import { remembered } from '#/core/state/remembered';
import { HOUR } from '#/core/time/durations';
import { PATIENT_FORMS } from '#/generated/catalogueSummaries';
import { loadedRegistry } from '#/tools/catalogue/loadRegistry';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { cautions, countValues, liveResult, shownLevel } from '#/tools/form/calculation';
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
  /** `normalizeQuestion` for one that was green when its values were new. */
  level: ReturnType<typeof shownLevel> | 'plain';
  /** When its values were saved, once that is a while ago. */
  time: string;
  /** The score belongs to the patient's specialty or problems. */
  related: boolean;
  assumed?: readonly string[];
  /** What outweighs the value. */
  cautions: readonly string[];
};

type Computed = Omit<AutoScore, 'time'> & { values: MeasurementTime };

type Candidate = { key: string; values: ToolValues; related: boolean; weight: number } & Partial<
  Omit<DerivedInputs, 'v'>
>;

/** A guideline's decision is for the doctor to walk through, and a derived score is never filled by keys. */
const MATCHED_FORMS = PATIENT_FORMS.filter(
  ({ key, needs }) => needs && !toolMeta(key)?.guideline && !DERIVED_TOOLS.includes(key),
);

const URGENCY = { high: 20, warn: 10, info: 0, ok: 0, plain: 0 };

function candidates(patient: WardPatient): Candidate[] {
  if (Object.keys(patientParams(patient)).length < 2) return [];
  const fill = createPatientFiller(patient);
  const related = new Set([
    ...relatedTools(problemText(patient), [], 20).map(tool => tool.key),
    ...patientPack(patient.specId).tools,
  ]);
  const derived = DERIVED_TOOLS.flatMap(key => {
    const inputs = derivedInputs(key, patient);
    const weight = related.has(key) ? 60 : 50;
    return inputs
      ? { key, values: inputs.v, related: true, weight, assumed: inputs.assumed, atLeast: inputs.atLeast }
      : [];
  });
  const matched = MATCHED_FORMS.flatMap(({ key, slots, needs }) => {
    const values = fill(slots);
    const weight = countValues(values);
    return weight >= 2 && needs?.every(input => input in values)
      ? { key, values, related: related.has(key), weight }
      : [];
  });
  return [...derived, ...matched].filter(({ key }) => isSuitableForPatient(key, patient));
}

function computed(
  { key, values, related, assumed, atLeast }: Candidate,
  person: Person,
  measured: ReturnType<typeof measurementTimeFinder>,
): Computed | null {
  const tool = loadedRegistry()?.getClinicalTool(key);
  // As the tool's own screen computes it, which is where a tap on the score leads.
  const result = tool && liveResult(tool, values);
  if (!tool || !result || result.error !== undefined || !result.primary) return null;
  const { label, value, unit } = result.primary;
  const score = {
    key,
    name: tool.short || tool.name,
    value: `${atLeast ? '≥' : ''}${value}`,
    unit,
    label,
    related,
    cautions: cautions(result),
    values: measured(key, values),
  };
  // Neither what rests on an assumption nor what holds a critical value reassures anybody.
  const reassures = !assumed?.length && withCriticalValues(tool, values, result, person).level === result.level;
  const level = shownLevel(result.level);
  return { ...score, level: level === 'ok' && !reassures ? 'info' : level, ...(assumed?.length && { assumed }) };
}

/** Every score that can be computed from a patient's record, the most telling first. */
const ranked = remembered((patient: WardPatient): Computed[] => {
  const [person, measured] = [patientPerson(patient), measurementTimeFinder(patient)];
  return candidates(patient)
    .flatMap(candidate => {
      const score = computed(candidate, person, measured);
      return score ? { score, rank: (score.related ? 100 : 0) + URGENCY[score.level] + candidate.weight } : [];
    })
    .sort((a, b) => b.rank - a.rank)
    .map(({ score }) => score);
}, HOUR / 4);

/** The first of them; none before `loadRegistry`. */
export function autoScores(patient: WardPatient | null | undefined, limit = 8): AutoScore[] {
  if (!patient || !loadedRegistry()) return [];
  return ranked(patient)
    .slice(0, limit)
    .map(({ values, ...score }) => ({
      ...score,
      time: staleTimeText(values),
      level: score.level === 'ok' && !isStillReassuring(values) ? 'plain' : score.level,
    }));
}
