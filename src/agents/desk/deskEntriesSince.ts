import type { DeskForm } from '#/agents/deskForm/deskForm';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import type { Times } from '#/core/values/times';
import { type DeskState, emptyDesk, hasPatientData } from './deskModel';

/** Empties what was typed before `since`. If the entries' times (`at`) are missing, `savedAt` counts for all. */
function withoutOldEntries<T extends object>(
  record: T & { readonly at?: Times; readonly savedAt?: number },
  empty: T,
  since: number,
  /** Keys that belong together, such as those of a number and its unit. If one of them is new, the other stays, too. */
  companions: Readonly<Record<string, readonly string[]>> = {},
): T {
  const { at, savedAt = 0 } = record;
  const timeOf = (key: string) => (at ? at[key] : savedAt) ?? 0;
  const isNew = (key: string) => timeOf(key) >= since;
  const hasNewCompanion = (key: string) => companions[key]?.some(isNew);
  const oldKeys = Object.keys(empty).filter(key => key !== 'savedAt' && !isNew(key) && !hasNewCompanion(key));
  return { ...record, ...Object.fromEntries(oldKeys.map(key => [key, empty[key as keyof T]])) };
}

/**
 * The entries that belong together: a number and its unit, a choice and its further text. The state belongs to all entries,
 * because it decides which fields are visible.
 */
function companionsByKey(deskForm: DeskForm | null, keys: readonly string[]): Record<string, readonly string[]> {
  const companions: Record<string, readonly string[]> = {};
  for (const { key, selKey, textKey } of deskForm ? [...deskForm.common, ...deskForm.fields] : []) {
    for (const companion of [selKey, textKey]) {
      if (!companion) continue;
      companions[key] = [companion];
      companions[companion] = [key];
    }
  }
  return { ...companions, fetus: ['fhr'], state: keys.filter(key => key !== 'scores') };
}

/** The desk without what was typed before `since`, which is about another person. */
export function deskEntriesSince(desk: DeskState, since: number): DeskState {
  const { deskForm, values, onset, onsetAt = 0, safety } = desk;
  const empty = emptyDesk(deskForm);
  const newValues = withoutOldEntries(values, empty, since, companionsByKey(deskForm, Object.keys(empty)));
  const isOnsetNew = onsetAt >= since;
  return {
    ...desk,
    // Without new values, the scores are the previous person's: an answer may come after a change of the person.
    values: hasPatientData(deskForm, newValues) ? newValues : { ...newValues, scores: [] },
    ...(isOnsetNew ? { onset } : { onset: '', onsetAt: undefined }),
    safety: withoutOldEntries(safety, EMPTY_SAFETY, since),
  };
}
