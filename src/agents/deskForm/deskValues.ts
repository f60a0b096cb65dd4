import { decimal } from '#/bedside/numbers/decimal';
import { asRecord, asText, maybeText, maybeTextOrNumber } from '#/core/state/json';
import { HOUR } from '#/core/time/durations';
import type { Times } from '#/core/values/times';

/** A medical score that the agent's tools have computed from the patient's values. */
export type DeskScore = {
  name: string;
  value: number | string;
  unit: string;
  /** Assumed values of the score, such as "GCS 15". Not sent, because they were not measured. */
  assumed?: string;
};

/** The texts, ticks and choices that the doctor has entered into an agent's patient form, by the keys of its fields. */
export type DeskValues = {
  readonly [key: string]: unknown;
  scores: readonly DeskScore[];
  /** The version of the form in which the values were typed. The standard form has none. */
  v?: number;
  /** The agent or department whose form the doctor has filled in. Other forms don't use the values. */
  dept?: string;
  /** The time at which the doctor last typed a value or the service last computed scores from the values. */
  savedAt?: number;
  /** When each value was typed, by its key. */
  at?: Times;
};

/** The trimmed text under a key. Empty if nothing is filled in. */
export const textAt = (values: DeskValues, key: string | undefined) => (key ? asText(values[key]).trim() : '');

export function listAt(values: DeskValues, key: string | undefined): string[] {
  const list = key && values[key];
  return Array.isArray(list) ? list.map(asText) : [];
}

/** Writes "36.50" as "36.5". A text that is no number stays as it was typed. */
export const withoutTrailingZeros = (typed: string) => (Number.isNaN(decimal(typed)) ? typed : String(decimal(typed)));

export const numberTextAt = (values: DeskValues, key: string | undefined) => withoutTrailingZeros(textAt(values, key));

/** An unreadable score gets no name and no value, so that `hasNameAndValue` excludes it. */
export function readScores(json: unknown): DeskScore[] {
  if (!Array.isArray(json)) return [];
  return json.map(entry => {
    const { name, value, unit, assumed } = asRecord(entry);
    return {
      name: asText(name),
      value: maybeTextOrNumber(value) ?? '',
      unit: asText(unit),
      assumed: maybeText(assumed),
    };
  });
}

export const hasNameAndValue = ({ name, value }: DeskScore) => name !== '' && value !== '';

export const scoreText = ({ name, value, unit, assumed }: DeskScore) =>
  `${name} ${value}${unit && ` ${unit}`}${assumed ? `（假设：${assumed}）` : ''}`;

/** True if the values were saved more than `hours` ago, or if they have no time. */
export const isExpired = (savedAt: number, hours: number, now: number) => !(savedAt && now - savedAt <= hours * HOUR);
