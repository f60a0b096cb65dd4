import { expect, test } from 'vitest';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { isUnitOf } from '#/tools/form/numericText';
import { unitOf } from '#/tools/form/unitLimits';
import type { ToolInput } from '#/tools/types';
import { PARAM_UNITS, type ParamKey } from './params';

const ANOTHER_VALUE =
  /基线|目标|尿(?!素)|粪|空腹|母|气道|理想|预测|既往|前次|上次|最高|最低|baseline|target|urin|stool|fasting|maternal|airway|ideal|predicted/i;

function faultOf(input: ToolInput, param: ParamKey, hasUnitSelect: boolean): string | undefined {
  const { key, label, type } = input;
  const unit = unitOf(input);
  if (ANOTHER_VALUE.test(label)) return 'asks for another value';
  if (key in PARAM_UNITS && key !== param) return `has the key of another value than ${param}`;
  if ((type === 'select') !== (param === 'sex')) return `can't take the ${param}`;
  const isChosen = param === 'cr' && !unit && hasUnitSelect;
  return isChosen || isUnitOf(unit, PARAM_UNITS[param]) ? undefined : `is in "${unit}", not "${PARAM_UNITS[param]}"`;
}

test("a patient's value fills only a field that asks for just that, in the app's unit", () => {
  const faults = [...CLINICAL_TOOLS.values()].flatMap(({ key: tool, inputs }) => {
    const hasUnitSelect = inputs.some(({ key }) => key === 'scrUnit');
    return inputs.flatMap(input => {
      const fault = input.param && faultOf(input, input.param, hasUnitSelect);
      return fault ? `${tool}: ${input.key} "${input.label}" ${fault}` : [];
    });
  });
  expect(faults).toEqual([]);
});
