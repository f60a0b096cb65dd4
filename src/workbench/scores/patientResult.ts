import type { Person } from '#/bedside/critical/person';
import { withCriticalValues } from '#/bedside/critical/withCriticalValues';
import { cautionIf, withCautions } from '#/tools/kit/result';
import { shownLevel } from '#/tools/screen/calculation';
import type { CalcSuccess, ClinicalTool, ToolValues } from '#/tools/types';
import type { WardPatient } from '#/workbench/patients/patient';
import { doseNumbers } from './doseNumbers';
import { type Measured, olderTime, stillReassures } from './measured';
import { withOwnRows } from './ownRows';
import { kidneyCaveat } from './suitability';

/** A tool's result as it holds for this patient. Yesterday's values say so wherever it is told. */
export function patientResult(
  tool: Pick<ClinicalTool, 'key' | 'inputs'>,
  values: ToolValues,
  computed: CalcSuccess,
  patient: WardPatient,
  person: Person,
  time: Measured,
): CalcSuccess {
  const outweighed = withCriticalValues(tool, values, computed, person);
  const isTable = outweighed.lines.some(({ general }) => general);
  const asksClearance = tool.inputs.some(({ key }) => key === 'crcl');
  const misleads = asksClearance ? kidneyCaveat('crcl', person) : '';
  const result = isTable
    ? withOwnRows(outweighed, doseNumbers(patient, person))
    : withCautions(outweighed, { when: misleads !== '', text: misleads });
  const older = olderTime(time);
  const calm = shownLevel(result.level) === 'ok' && !stillReassures(time);
  return {
    ...result,
    level: calm ? 'info' : result.level,
    lines: [...cautionIf(older, older, '数值最早测于'), ...result.lines],
  };
}
