import type { CalcSuccess, ResultLevel, ResultLine } from '#/tools/types';
import { denoise } from './round';

export function line(k: string, v: string | number): ResultLine {
  return { k, v };
}

/** Returns the line in an array, or an empty array if `condition` is false. Spread it into the result's lines. */
export function lineIf(condition: unknown, k: string, v: string | number): ResultLine[] {
  return condition ? [line(k, v)] : [];
}

/** Returns a warning that is more important than the result's main value. Even the shortest summary contains it. */
export function cautionLine(text: string, k = '注意'): ResultLine {
  return { k, v: text, warn: true };
}

/** Returns the warning in an array, or an empty array if `condition` is false. Spread it into the result's lines. */
export function cautionLineIf(condition: unknown, text: string, k?: string): ResultLine[] {
  return condition ? [cautionLine(text, k)] : [];
}

export function lineOrCaution(isCaution: boolean, k: string, v: string): ResultLine {
  return isCaution ? cautionLine(v, k) : line(k, v);
}

/**
 * Returns the line with the advice for a score. The line is removed if a caution makes the result more urgent than the
 * score does, because the advice would then be too mild.
 */
export function adviceLine(k: string, v: string): ResultLine {
  return { k, v, advice: true };
}

/** Returns a text for a report. If a result has such a line, copying the result copies only this text. */
export function reportLine(k: string, v: string): ResultLine {
  return { k, v, report: true };
}

export function yesOrNo(present: boolean): string {
  return present ? 'Yes' : 'No';
}

const LEVELS_BY_URGENCY: readonly ResultLevel[] = ['low', 'ok', 'info', 'warn', 'high'];

export function worstLevel(first: ResultLevel, ...others: readonly ResultLevel[]): ResultLevel {
  const urgency = (level: ResultLevel) => LEVELS_BY_URGENCY.indexOf(level);
  return others.reduce((worst, level) => (urgency(level) > urgency(worst) ? level : worst), first);
}

/**
 * A finding that is more important than the score. If `when` is true, the result gets `text` as a warning, and its
 * level rises to `level`, or to "warn" if `level` is missing.
 */
export type Caution = { when: boolean; text: string; level?: 'warn' | 'high' };

/**
 * Puts each caution whose `when` is true above the result's lines, and raises the result's level to the caution's
 * level. The level never falls.
 */
export function withCautions(result: CalcSuccess, ...cautions: readonly Caution[]): CalcSuccess {
  const trueCautions = cautions.filter(({ when }) => when);
  const level = worstLevel(result.level, ...trueCautions.map(({ level = 'warn' }) => level));
  const isRaised = level !== result.level;
  const lines = isRaised ? result.lines.filter(({ advice }) => !advice) : result.lines;
  return { ...result, level, lines: [...trueCautions.map(({ text }) => cautionLine(text)), ...lines] };
}

/** Returns only the cautions that would raise the level. */
export function cautionsAbove(level: ResultLevel, ...cautions: readonly Caution[]): Caution[] {
  return cautions.filter(caution => worstLevel(level, caution.level ?? 'warn') !== level);
}

/** The lower limit of a range. A value of exactly `from` is in the range, a value of exactly `above` is not. */
export type BandStart = { from: number; above?: undefined } | { above: number; from?: undefined };

export type Band = BandStart & { level: ResultLevel; text: string };

/**
 * Returns the highest range that the value reaches, or the lowest range if it reaches none. The ranges may stand in any
 * order. Throws an error for NaN, because a missing value must never get a reassuring result.
 */
export function bandOf<const B extends BandStart>(computed: number, bands: readonly B[]): B {
  if (Number.isNaN(computed)) throw new Error('no band for a value that is no number');
  const value = denoise(computed);
  const limitOf = ({ from, above }: BandStart) => from ?? above;
  // If two ranges have the same limit, the one with `above` is the higher one.
  const highestFirst = [...bands].sort((a, b) => {
    const aboveFirst = a.above === undefined ? 1 : -1;
    return limitOf(b) - limitOf(a) || aboveFirst;
  });
  const reached = highestFirst.find(({ from, above }) => (from === undefined ? value > above : value >= from));
  const band = reached ?? highestFirst.at(-1);
  if (!band) throw new Error('no bands');
  return band;
}

/**
 * Returns the points of the first row that contains the value, or 0. `below` itself is not in the row. To include a
 * limit, write it 0.0001 higher.
 */
export function rng(
  computed: number,
  rows: readonly (readonly [from: number, below: number, points: number])[],
): number {
  const value = denoise(computed);
  return rows.find(([from, below]) => from <= value && value < below)?.[2] ?? 0;
}

/**
 * Returns a result that asks for values and explains how to measure them, because an error text is too short for that.
 */
export function inputPrompt(request: string, hint: string, interpret: string): CalcSuccess {
  return {
    primary: { label: '输入', value: request, unit: '' },
    level: 'info',
    lines: [line('提示', hint)],
    interpret,
  };
}
