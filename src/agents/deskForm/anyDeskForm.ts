/*
 * Sends each question about a filled-in form to the code for its kind, so callers needn't know
 * which kind they hold. Generic forms are handled entirely by their own functions. The others
 * share the obstetric checks, whose issues decide what is written in the sentence and which
 * numbers are passed on as parameters.
 */
import type { PatientValues } from '#/core/agents/client/records';
import { type Issues, isBlocked, isNumeric } from './checks';
import { type DeskForm, isGenericForm, isObstetricForm } from './deskForm';
import { type DeskValues, textAt } from './deskValues';
import { genericRemembers, genericVisible } from './genericDesk';
import { genericIssues } from './genericIssues';
import { genericParams } from './genericParams';
import { genericSentence } from './genericSentence';
import { obstetricVisible } from './obstetricDesk';
import { obstetricIssues } from './obstetricIssues';
import { obstetricSentence, plainSentence } from './obstetricSentence';
import { scoreSentence } from './templates';

/** Functions for the values that the doctor types about a patient. They work with every kind of form. */

export const visibleKeys = (deskForm: DeskForm, values: DeskValues): string[] =>
  isGenericForm(deskForm) ? genericVisible(deskForm, values) : obstetricVisible(deskForm, values);

/**
 * `now` matters only for forms that are not generic, because genericIssues doesn't take it.
 */
export const fieldIssues = (deskForm: DeskForm, values: DeskValues, now = new Date()): Issues =>
  isGenericForm(deskForm) ? genericIssues(deskForm, values) : obstetricIssues(deskForm, values, now);

export const formHasPatientData = (deskForm: DeskForm, values: DeskValues): boolean =>
  isGenericForm(deskForm)
    ? genericRemembers(deskForm, values)
    : Boolean(textAt(values, 'state') || textAt(values, 'age'));

export function formSentence(deskForm: DeskForm, values: DeskValues, now = new Date()): string {
  if (isGenericForm(deskForm)) return genericSentence(deskForm, values);
  // A form that is neither generic nor obstetric still goes through obstetricIssues below, but
  // gets the plain sentence.
  const writeSentence = isObstetricForm(deskForm) ? obstetricSentence : plainSentence;
  const issues = obstetricIssues(deskForm, values, now);
  return writeSentence(deskForm, values, issues) + scoreSentence(values.scores, deskForm.sentence);
}

export function formParams(deskForm: DeskForm, values: DeskValues, now = new Date()): PatientValues['params'] {
  if (isGenericForm(deskForm)) return genericParams(deskForm, values);
  const { sex, from: requestedKeys = [] } = deskForm.params;
  const issues = obstetricIssues(deskForm, values, now);
  const hasNumber = (key: string) => isNumeric(textAt(values, key));
  const isAgeSent = requestedKeys.includes('age') && !isBlocked(issues, 'age');
  const isPressureVisible = obstetricVisible(deskForm, values).includes('bp');
  const isPressurePossible = hasNumber('sbp') && !isBlocked(issues, 'bp');
  const isPressureSent = requestedKeys.includes('sbp') && isPressureVisible && isPressurePossible;
  // The diastolic pressure depends on the systolic one: both are sent only if the form requests
  // `sbp`, shows the pressure field, and has a numeric systolic value that isn't blocked.
  const sentKeys = [...(isAgeSent ? ['age'] : []), ...(isPressureSent ? ['sbp', 'dbp'] : [])];
  // Filtering again drops a blank diastolic value, which Number would turn into 0: "120" and ""
  // give only `sbp: 120`.
  const numbers = sentKeys.filter(hasNumber).map(key => [key, Number(values[key])]);
  // The sex comes from the form's definition, not from what was typed.
  return { ...(sex && { sex }), ...Object.fromEntries(numbers) };
}
