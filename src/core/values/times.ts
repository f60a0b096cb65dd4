import { maybe, maybeNumber, tableOf } from '#/core/state/json';

/** When each of several values was typed, by the values' keys. */
export type Times = Readonly<Record<string, number | undefined>>;

export const readTimes = maybe(tableOf(maybeNumber));

export type Values = Readonly<Record<string, unknown>>;

/** The members of `next` that an edit has changed. One that was `shown` empty may have been typed again as it was before. */
export const changedEntries = (before: Values, next: Values, shown = before): Values =>
  Object.fromEntries(Object.entries(next).filter(([key, value]) => value !== before[key] || value !== shown[key]));

/** The times after an edit: only what it has changed is as new as the edit, and an emptied value has no time. */
export const withEditTimes = (times: Times | undefined, changes: Values, now: number): Times => ({
  ...times,
  ...Object.fromEntries(Object.entries(changes).map(([key, value]) => [key, value ? now : undefined])),
});
