import { decimal } from '#/bedside/numbers/decimal';
import { asRecord, asText, maybeText, maybeTextOrNumber } from '#/core/state/json';
import { HOUR } from '#/core/time/durations';
import type { Times } from '#/core/values/times';

/** A score that the agent's tools have computed for the desk's patient. */
export type DeskScore = {
  name: string;
  value: number | string;
  unit: string;
  /** What it takes for granted, like "GCS 15"; in a question that would be read as a value. */
  assumed?: string;
};

/** One agent's desk: texts as typed, ticks and lists of chosen labels, under the keys that its desk form names. */
export type DeskValues = {
  readonly [key: string]: unknown;
  scores: readonly DeskScore[];
  /** The version and the form that the values were typed in; none without a form. */
  v?: number;
  dept?: string;
  /** The time of the last change; an answer's scores are one too. */
  savedAt?: number;
  at?: Times;
};

/** The trimmed text under a key; empty when nothing is filled in. */
export const textAt = (values: DeskValues, key: string | undefined) => (key ? asText(values[key]).trim() : '');

export function listAt(values: DeskValues, key: string | undefined): string[] {
  const list = key && values[key];
  return Array.isArray(list) ? list.map(asText) : [];
}

/** "36.50" is written "36.5"; what is no number stays as it was typed. */
export const withoutTrailingZeros = (typed: string) => (Number.isNaN(decimal(typed)) ? typed : String(decimal(typed)));

export const numberTextAt = (values: DeskValues, key: string | undefined) => withoutTrailingZeros(textAt(values, key));

/** An unreadable score keeps its place, without name and value. */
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

export const isScore = ({ name, value }: DeskScore) => name !== '' && value !== '';

export const scoreText = ({ name, value, unit, assumed }: DeskScore) =>
  `${name} ${value}${unit && ` ${unit}`}${assumed ? `（假设：${assumed}）` : ''}`;

/** A desk without a time counts as expired. */
export const isExpired = (savedAt: number, hours: number, now: number) => !(savedAt && now - savedAt <= hours * HOUR);
