import { expect, test } from 'vitest';
import { either } from '#/core/text/patterns';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { isUnitOf } from '#/tools/form/numericText';
import { unitOf } from '#/tools/form/unitLimits';
import type { ToolInput } from '#/tools/types';
import { PARAM_UNITS, type ParamKey } from './params';

/** What isn't the patient's own present value. */
const ANOTHER_VALUE = new RegExp(
  either(
    '基线|目标|理想|预测|既往|前次|上次|最高|最低|出生|空腹|给药|尿(?!素)|粪|母|气道|总 PEEP',
    'baseline|target|ideal|predicted|fasting|urin|stool|maternal|airway|total PEEP|post-',
  ),
  'i',
);

function faultOf(input: ToolInput, param: ParamKey, hasUnitSelect: boolean): string | undefined {
  const { key, label, type, options = [] } = input;
  const unit = unitOf(input);
  if (ANOTHER_VALUE.test(label)) return 'asks for another value';
  if (key in PARAM_UNITS && key !== param) return `has the key of another value than ${param}`;
  const asksSex = ['M', 'F'].every(code => options.some(({ v }) => v.toUpperCase() === code));
  if (param === 'sex' ? !asksSex : type !== 'number') return `can't take the ${param}`;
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
