/*
 * Answers questions about a desk's values for both kinds of pack, so that callers needn't tell
 * them apart: `isGenericPack` sends each call to the generic or the obstetric code. `now` reaches
 * only the obstetric checks. Sentences and parameters of an obstetric pack work out its issues
 * first, and the parameters leave out a blocked age or blood pressure.
 */
import type { PatientBlock } from '#/agents/client/records';
import { type Issues, isBlocked, numeric } from './checks';
import { type DeskValues, textAt } from './deskValues';
import { isGenericPack, type PatientFieldPack } from './fieldPack';
import { genericRemembers, genericVisible } from './genericDesk';
import { genericIssues } from './genericIssues';
import { genericParams } from './genericParams';
import { genericSentence } from './genericSentence';
import { obstetricVisible } from './obstetricDesk';
import { obstetricIssues } from './obstetricIssues';
import { obstetricSentence, plainSentence } from './obstetricSentence';
import { scoreSentence } from './templates';

/** What a desk's values come to under a pack of any dialect. */

export const visibleKeys = (pack: PatientFieldPack, values: DeskValues): string[] =>
  isGenericPack(pack) ? genericVisible(pack, values) : obstetricVisible(pack, values);

export const fieldIssues = (pack: PatientFieldPack, values: DeskValues, now = new Date()): Issues =>
  isGenericPack(pack) ? genericIssues(pack, values) : obstetricIssues(pack, values, now);

export const packRemembers = (pack: PatientFieldPack, values: DeskValues): boolean =>
  isGenericPack(pack) ? genericRemembers(pack, values) : Boolean(textAt(values, 'state') || textAt(values, 'age'));

export function packSentence(pack: PatientFieldPack, values: DeskValues, now = new Date()): string {
  if (isGenericPack(pack)) return genericSentence(pack, values);
  const tell = pack.sentence.preg ? obstetricSentence : plainSentence;
  // The scores are added here for obstetric packs only; a generic pack has returned above.
  return tell(pack, values, obstetricIssues(pack, values, now)) + scoreSentence(values.scores, pack.sentence);
}

export function packParams(pack: PatientFieldPack, values: DeskValues, now = new Date()): PatientBlock['params'] {
  if (isGenericPack(pack)) return genericParams(pack, values);
  const { sex, from = [] } = pack.params;
  const issues = obstetricIssues(pack, values, now);
  const isNumber = (key: string) => numeric(textAt(values, key));
  const withAge = from.includes('age') && !isBlocked(issues, 'age');
  // Both pressures hang on the systolic one and share the visibility and the issues of the field
  // `bp`. A pack therefore lists only `sbp` in `from` to get both.
  const withPressure =
    from.includes('sbp') &&
    obstetricVisible(pack, values).includes('bp') &&
    isNumber('sbp') &&
    !isBlocked(issues, 'bp');
  // The filter drops an age or a diastolic pressure that is no number. With `sbp` "120" and an
  // empty `dbp`, the result has only `sbp: 120`; with an empty `sbp` and `dbp` "80", it has
  // neither.
  const keys = [...(withAge ? ['age'] : []), ...(withPressure ? ['sbp', 'dbp'] : [])].filter(isNumber);
  return { ...(sex && { sex }), ...Object.fromEntries(keys.map(key => [key, Number(values[key])])) };
}
