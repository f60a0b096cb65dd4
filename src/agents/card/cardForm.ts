import type { ValueSources } from '#/agents/ask/context/contextInputs';
import { resolveSubjectFacts } from '#/agents/ask/context/resolveSubjectFacts';
import type { ToolRun } from '#/core/agents/client/records';
import { type BedsideCard, isMgdl, mmolToMgdl } from '#/core/agents/profile/bedsideCard';
import type { AgentDef } from '#/core/agents/registry/types';
import { FLAGS, PARAMS, type Param } from './parameters';

/** Returns the fields for a patient's values: those in `vitals` or, without this list, all values and findings. */
export function bedsideCardFields({ vitals, extraVitals = [] }: AgentDef) {
  const offersAllFields = !vitals;
  const params: Param[] = [
    ...PARAMS.filter(({ key }) => offersAllFields || vitals.includes(key)),
    ...extraVitals.map(extra => ({ ...extra, group: '专科指标' })),
  ];
  const groupTitles = [...new Set(params.map(({ group }) => group))];
  return {
    params,
    groups: groupTitles.map(title => ({ title, params: params.filter(({ group }) => group === title) })),
    flags: offersAllFields ? FLAGS : [],
  };
}

/** Fills in the values that the service has recognised in a pasted note, if the bedside tab has fields for them. */
export function withRecognised(
  card: BedsideCard,
  { params: recognisedValues = {}, flags: recognisedFindings = [] }: ToolRun,
  agent: AgentDef,
  glucoseUnit?: string,
): BedsideCard {
  const { params: valueFields, flags: findingFields } = bedsideCardFields(agent);
  const hasValueField = (key: string) => valueFields.some(field => field.key === key);
  const hasFindingField = (key: string) => findingFields.some(field => field.key === key);

  // If the note has both pressures, the service has calculated the mean pressure (`map`) from them. It is left out,
  // because it would be wrong after the doctor corrects one of them. Only an older mean pressure on the card is replaced.
  const { map: _meanPressure, ...valuesWithoutMeanPressure } = recognisedValues;
  const followsFromOtherPressures = 'sbp' in recognisedValues && 'dbp' in recognisedValues;
  const hasOlderMeanPressure = 'map' in card.params;
  const isMeanPressureNeeded = !followsFromOtherPressures || hasOlderMeanPressure;
  const newValues = isMeanPressureNeeded ? recognisedValues : valuesWithoutMeanPressure;

  const textInField = (key: string, value: number | string) =>
    String(key === 'glu' && isMgdl(glucoseUnit) ? mmolToMgdl(Number(value)) : value);
  const newTexts = Object.entries(newValues)
    .filter(([key]) => hasValueField(key))
    .map(([key, value]) => [key, textInField(key, value)]);
  return {
    params: { ...card.params, ...Object.fromEntries(newTexts) },
    flags: [...new Set([...card.flags, ...recognisedFindings.filter(hasFindingField)])],
  };
}

/** Returns the age of the person whose values are in the bedside tab, even if no age was typed there. */
export function ageForScores(agent: AgentDef, sources: ValueSources): number | string | undefined {
  const { params, contradictsRecord } = resolveSubjectFacts(agent, { ...sources, attach: true });
  // If the typed age or sex differs from the patient record, the values are about another person.
  return contradictsRecord ? ageForScores(agent, { ...sources, wardPatient: null }) : params.age;
}
