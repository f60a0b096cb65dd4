import { expect, test } from 'vitest';
import { either } from '#/core/text/patterns';
import { PARAM_UNITS, type ParamKey } from '#/core/values/params';
import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { isUnitOf } from '#/tools/form/numericText';
import { unitOf } from '#/tools/form/unitLimits';
import type { ToolInput } from '#/tools/types';

/** Words in a label which show that the field doesn't ask for the patient's own present value. */
const ANOTHER_VALUE = new RegExp(
  either(
    '基线|基础|初始|起始|入院|平时|孕前|既往|前次|上次|最高|最低|出生|目标|理想|预测|干体重|给药|空腹|母',
    '尿(?!素)|粪|腹水|脑脊液|静脉|气道|肛缘|总 PEEP',
    'baseline|initial|target|goal|ideal|predicted|fasting|maternal|pre-|post-',
    'urin|stool|venous|SvO|PA systolic|airway|total PEEP',
  ),
  'i',
);

function problemOf(input: ToolInput, param: ParamKey, inputs: readonly ToolInput[]): string | undefined {
  const { key, label, type, options = [] } = input;
  const unit = unitOf(input);
  if (ANOTHER_VALUE.test(label)) return 'asks for another value';
  if (inputs.some(other => other !== input && other.param === param)) return `gets the same ${param} as another field`;
  if (key in PARAM_UNITS && key !== param) return `has the key of another value than ${param}`;
  const hasBothSexes = ['M', 'F'].every(code => options.some(({ v }) => v.toUpperCase() === code));
  if (param === 'sex' ? !hasBothSexes : type !== 'number') return `can't take the ${param}`;
  const paramUnit = PARAM_UNITS[param];
  // A field may lack a unit if it is a score, or if the form has a question for the unit of the creatinine.
  const mayLackUnit = paramUnit === '分' || (param === 'cr' && inputs.some(other => other.key === 'scrUnit'));
  return (mayLackUnit && !unit) || isUnitOf(unit, paramUnit) ? undefined : `is in "${unit}", not "${paramUnit}"`;
}

test("the app fills a patient's value only into fields that ask for this value in the same unit", () => {
  const problems = [...CLINICAL_TOOLS.values()].flatMap(({ key: tool, inputs }) =>
    inputs.flatMap(input => {
      const problem = input.param && problemOf(input, input.param, inputs);
      return problem ? `${tool}: ${input.key} "${input.label}" ${problem}` : [];
    }),
  );
  expect(problems).toEqual([]);
});
