import type { DeskForm } from '#/agents/deskForm/deskForm';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import type { Times } from '#/core/values/times';
import { type DeskState, emptyDesk, hasPatientData } from './deskModel';

/** Empties the entries that were typed before `since`. Without `at`, `savedAt` is the time of all entries. */
function withoutOldEntries<T extends object>(
  record: T & { readonly at?: Times; readonly savedAt?: number },
  empty: T,
  since: number,
  /** Keys that belong together, such as a number and its unit. If one value is new, both are kept. */
  relatedKeys: Readonly<Record<string, readonly string[]>> = {},
): T {
  const { at: typingTimes, savedAt = 0 } = record;
  const typedAt = (key: string) => (typingTimes ? typingTimes[key] : savedAt) ?? 0;
  const isNew = (key: string) => typedAt(key) >= since;
  const belongsToNewEntry = (key: string) => relatedKeys[key]?.some(isNew);
  const entryKeys = Object.keys(empty).filter(key => key !== 'savedAt');
  const oldKeys = entryKeys.filter(key => !isNew(key) && !belongsToNewEntry(key));
  const emptiedEntries = Object.fromEntries(oldKeys.map(key => [key, empty[key as keyof T]]));
  return { ...record, ...emptiedEntries };
}

/** Returns the keys that belong to each key, such as a number's unit. `state` belongs to all that it makes visible. */
function relatedKeysOf(deskForm: DeskForm | null, allKeys: readonly string[]): Record<string, readonly string[]> {
  const relatedKeys: Record<string, readonly string[]> = {};
  const fields = deskForm ? [...deskForm.common, ...deskForm.fields] : [];
  for (const { key, selKey: unitKey, textKey: furtherTextKey } of fields) {
    for (const relatedKey of [unitKey, furtherTextKey]) {
      if (!relatedKey) continue;
      relatedKeys[key] = [relatedKey];
      relatedKeys[relatedKey] = [key];
    }
  }
  const keysShownByState = allKeys.filter(key => key !== 'scores');
  return { ...relatedKeys, fetus: ['fhr'], state: keysShownByState };
}

/** Removes what was typed before `since` from a desk, because it is about another person. */
export function deskEntriesSince(desk: DeskState, since: number): DeskState {
  const { deskForm, values, onset, onsetAt = 0, safety } = desk;
  const empty = emptyDesk(deskForm);
  const newValues = withoutOldEntries(values, empty, since, relatedKeysOf(deskForm, Object.keys(empty)));
  const isOnsetNew = onsetAt >= since;
  return {
    ...desk,
    // Without new values, the scores are removed, too: they come from a late answer about the previous person.
    values: hasPatientData(deskForm, newValues) ? newValues : { ...newValues, scores: [] },
    ...(isOnsetNew ? { onset } : { onset: '', onsetAt: undefined }),
    safety: withoutOldEntries(safety, EMPTY_SAFETY, since),
  };
}
