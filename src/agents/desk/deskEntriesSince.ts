import type { DeskForm } from '#/agents/deskForm/deskForm';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import type { Times } from '#/core/values/times';
import { type DeskState, emptyDesk, hasPatientData } from './deskModel';

/** Empties the values that were typed before `since`. Old records only have `savedAt`, the time of the last change. */
function withoutOldEntries<T extends object>(
  record: T & { readonly at?: Times; readonly savedAt?: number },
  empty: T,
  since: number,
  /** An old value stays if one of the values listed under its key is new. Example: a new number needs its old unit. */
  keptWith: Readonly<Record<string, readonly string[]>> = {},
): T {
  const { at: typingTimes, savedAt: lastChange = 0 } = record;
  const typedAt = (key: string) => (typingTimes ? typingTimes[key] : lastChange) ?? 0;
  const isNew = (key: string) => typedAt(key) >= since;
  const isKeptWithNewValue = (key: string) => keptWith[key]?.some(isNew);
  const valueKeys = Object.keys(empty).filter(key => key !== 'savedAt');
  const outdatedKeys = valueKeys.filter(key => !isNew(key) && !isKeptWithNewValue(key));
  const emptiedValues = Object.fromEntries(outdatedKeys.map(key => [key, empty[key as keyof T]]));
  return { ...record, ...emptiedValues };
}

/**
 * Says which values must be kept together: `{ unit: ['number'] }` means that the unit is kept with the number. `state`
 * (pregnant or not) is kept with any value, because `state` decides which fields are visible.
 */
function findValuesToKeepTogether(
  deskForm: DeskForm | null,
  allKeys: readonly string[],
): Record<string, readonly string[]> {
  const fields = deskForm ? [...deskForm.common, ...deskForm.fields] : [];
  const keptWith: Record<string, readonly string[]> = {};
  for (const { key, selKey: unitKey, textKey: explanationKey } of fields) {
    const keysOfField = [key, unitKey, explanationKey].filter(name => name !== undefined);
    for (const keyOfField of keysOfField) keptWith[keyOfField] = keysOfField;
  }
  const fieldsShownByState = allKeys.filter(key => key !== 'scores');
  const fieldsShownByFetusCount = ['fhr'];
  return { ...keptWith, fetus: fieldsShownByFetusCount, state: fieldsShownByState };
}

/** Removes what was typed before `since`, because it is about another person. */
export function deskEntriesSince(desk: DeskState, since: number): DeskState {
  const { deskForm, values, onset, onsetAt: onsetTypedAt = 0, safety } = desk;
  const emptyValues = emptyDesk(deskForm);
  const keptTogether = findValuesToKeepTogether(deskForm, Object.keys(emptyValues));
  const newValues = withoutOldEntries(values, emptyValues, since, keptTogether);
  // Scores are calculated from typed values. If nothing was typed about this person, the scores are the previous
  // person's: a late answer has stored them.
  const areScoresOfPreviousPerson = !hasPatientData(deskForm, newValues);
  const scoresOfThisPerson = areScoresOfPreviousPerson ? [] : newValues.scores;
  const isOnsetNew = onsetTypedAt >= since;
  return {
    ...desk,
    values: { ...newValues, scores: scoresOfThisPerson },
    ...(isOnsetNew ? { onset } : { onset: '', onsetAt: undefined }),
    safety: withoutOldEntries(safety, EMPTY_SAFETY, since),
  };
}
