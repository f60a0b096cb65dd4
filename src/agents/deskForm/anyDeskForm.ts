import type { PatientValues } from '#/core/agents/client/records';
import { type Issues, isBlocked, numeric } from './checks';
import { type DeskForm, isGenericForm } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { genericRemembers, genericVisible } from './genericDesk';
import { genericIssues } from './genericIssues';
import { genericParams } from './genericParams';
import { genericSentence } from './genericSentence';
import { obstetricVisible } from './obstetricDesk';
import { obstetricIssues } from './obstetricIssues';
import { obstetricSentence, plainSentence } from './obstetricSentence';
import { scoreSentence } from './templates';

/** What a desk's values come to under a desk form of any dialect. */

export const visibleKeys = (deskForm: DeskForm, values: DeskValues): string[] =>
  isGenericForm(deskForm) ? genericVisible(deskForm, values) : obstetricVisible(deskForm, values);

export const fieldIssues = (deskForm: DeskForm, values: DeskValues, now = new Date()): Issues =>
  isGenericForm(deskForm) ? genericIssues(deskForm, values) : obstetricIssues(deskForm, values, now);

export const formHasPatientData = (deskForm: DeskForm, values: DeskValues): boolean =>
  isGenericForm(deskForm)
    ? genericRemembers(deskForm, values)
    : Boolean(textAt(values, 'state') || textAt(values, 'age'));

export function formSentence(deskForm: DeskForm, values: DeskValues, now = new Date()): string {
  if (isGenericForm(deskForm)) return genericSentence(deskForm, values);
  const tell = deskForm.sentence.preg ? obstetricSentence : plainSentence;
  return (
    tell(deskForm, values, obstetricIssues(deskForm, values, now)) + scoreSentence(values.scores, deskForm.sentence)
  );
}

export function formParams(deskForm: DeskForm, values: DeskValues, now = new Date()): PatientValues['params'] {
  if (isGenericForm(deskForm)) return genericParams(deskForm, values);
  const { sex, from = [] } = deskForm.params;
  const issues = obstetricIssues(deskForm, values, now);
  const isNumber = (key: string) => numeric(textAt(values, key));
  const withAge = from.includes('age') && !isBlocked(issues, 'age');
  const withPressure =
    from.includes('sbp') &&
    obstetricVisible(deskForm, values).includes('bp') &&
    isNumber('sbp') &&
    !isBlocked(issues, 'bp');
  const keys = [...(withAge ? ['age'] : []), ...(withPressure ? ['sbp', 'dbp'] : [])].filter(isNumber);
  return { ...(sex && { sex }), ...Object.fromEntries(keys.map(key => [key, Number(values[key])])) };
}
