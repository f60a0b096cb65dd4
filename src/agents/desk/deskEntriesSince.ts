import type { DeskForm } from '#/agents/deskForm/deskForm';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import type { Times } from '#/core/values/times';
import { type DeskState, emptyDesk, hasPatientData } from './deskModel';

/** The record with what was typed from a moment on; for what has no time of its own, that of the whole counts. */
function typedSince<T extends object>(
  record: T & { readonly at?: Times; readonly savedAt?: number },
  empty: T,
  since: number,
  /** Each key's fellows, without which it means something else. */
  fellows: Readonly<Record<string, readonly string[]>> = {},
): T {
  const { at, savedAt = 0 } = record;
  const isNew = (key: string) => ((at ? at[key] : savedAt) ?? 0) >= since;
  const older = Object.keys(empty).filter(key => ![key, ...(fellows[key] ?? [])].some(isNew));
  return {
    ...record,
    ...Object.fromEntries(older.filter(key => key !== 'savedAt').map(key => [key, empty[key as keyof T]])),
  };
}

/** A number's unit, a choice's further text and the state that opens a form's fields go with what was typed under them. */
function fellowsIn(deskForm: DeskForm | null, keys: readonly string[]): Record<string, readonly string[]> {
  const pairs = (deskForm ? [...deskForm.common, ...deskForm.fields] : []).flatMap(({ key, selKey, textKey }) =>
    [selKey, textKey].flatMap(fellow => (fellow ? [[key, fellow] as const] : [])),
  );
  return {
    ...Object.fromEntries(pairs.flatMap(([key, fellow]) => [[key, [fellow]] as const, [fellow, [key]] as const])),
    fetus: ['fhr'],
    state: keys.filter(key => key !== 'scores'),
  };
}

/** The desk as if what was typed before a moment belonged to somebody else. */
export function deskEntriesSince(desk: DeskState, since: number): DeskState {
  const { deskForm, values, onset, onsetAt = 0, safety } = desk;
  const empty = emptyDesk(deskForm);
  const typed = typedSince(values, empty, since, fellowsIn(deskForm, Object.keys(empty)));
  return {
    ...desk,
    // Scores come with the answer, after its question, and are still his.
    values: hasPatientData(deskForm, typed) ? typed : { ...typed, scores: [] },
    ...(onsetAt >= since ? { onset } : { onset: '', onsetAt: undefined }),
    safety: typedSince(safety, EMPTY_SAFETY, since),
  };
}
