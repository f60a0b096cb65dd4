import { describeAgeAndSex } from '#/agents/ask/context/subjectFacts';
import { contradicts } from '#/agents/ask/question/description';
import type { PatientValues, ToolRun } from '#/core/agents/client/records';
import { isMgdl, mmolToMgdl } from '#/core/agents/profile/bedsideCard';
import { SPECIALTY_PARAM } from '#/core/agents/registry/specialtySpecs';
import { weeksText } from '#/core/values/gestation';
import { FLAGS, PARAM_BY_KEY } from './parameters';

function valueText(key: string, value: number | string, unit: string | undefined, glucoseUnit?: string): string {
  if (key === 'sex') return value === 'M' ? '男' : '女';
  if (key === 'glu' && isMgdl(glucoseUnit)) return `${mmolToMgdl(Number(value))} mg/dL`;
  const text = key === 'ga' ? weeksText(Number(value)) : String(value);
  return unit ? `${text} ${unit}` : text;
}

/** The values that the service has recognised, as texts. `isAddedByAi` marks those that only its AI model found. */
export function recognisedParams({ params = {}, llmAdded = [] }: ToolRun, glucoseUnit?: string) {
  return Object.entries(params).flatMap(([key, value]) => {
    const param = PARAM_BY_KEY.get(key) ?? SPECIALTY_PARAM.get(key);
    if (!param) return [];
    const isAddedByAi = llmAdded.includes(key);
    return {
      key,
      isAddedByAi,
      text: `${param.label} ${valueText(key, value, param.unit, glucoseUnit)}${isAddedByAi ? ' · AI 补充' : ''}`,
    };
  });
}

export const flagDefinitionsOf = ({ flags = [] }: ToolRun) =>
  [...new Set(flags)].flatMap(key => FLAGS.find(flag => flag.key === key) ?? []);

/** True if the pasted note gives another age or sex than one of `sources`: values that were typed or stored before. */
export const noteDescribesOtherPerson = (
  { params = {} }: ToolRun,
  sources: readonly PatientValues['params'][],
): boolean => sources.some(source => contradicts(describeAgeAndSex(params), describeAgeAndSex(source)));
