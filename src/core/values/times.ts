import { maybe, maybeNumber, tableOf } from '#/core/state/json';

/** The time when each value was typed, under the key of the value. */
export type Times = Readonly<Record<string, number | undefined>>;

export const readTimes = maybe(tableOf(maybeNumber));

export type Values = Readonly<Record<string, unknown>>;

/**
 * Returns the values that the doctor changed. If the screen hid an old value (it is missing in `shown`) and the doctor
 * typed the same value again, this is a change, too.
 */
export const changedEntries = (before: Values, next: Values, shown = before): Values =>
  Object.fromEntries(Object.entries(next).filter(([key, value]) => value !== before[key] || value !== shown[key]));

/** Gives the changed values the time `now`. A value that was deleted loses its time. */
export const withEditTimes = (times: Times | undefined, changes: Values, now: number): Times => ({
  ...times,
  ...Object.fromEntries(Object.entries(changes).map(([key, value]) => [key, value ? now : undefined])),
});
