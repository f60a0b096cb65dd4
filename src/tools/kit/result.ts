import type { CalcSuccess, ResultLevel, ResultLine } from '#/tools/types';
import { denoise } from './round';

export function line(k: string, v: string | number): ResultLine {
  return { k, v };
}

/** A line that comes and goes, to be spread into the lines. */
export function lineIf(shown: unknown, k: string, v: string | number): ResultLine[] {
  return shown ? [line(k, v)] : [];
}

/** A line that outweighs the headline, and so goes wherever the result is told. */
export function caution(text: string, k = '注意'): ResultLine {
  return { k, v: text, warn: true };
}

/** One that comes and goes with the finding, to be spread into the lines. */
export function cautionIf(holds: unknown, text: string, k?: string): ResultLine[] {
  return holds ? [caution(text, k)] : [];
}

/** A line that is always there, and outweighs the headline when `holds`. */
export function lineOrCaution(holds: boolean, k: string, v: string): ResultLine {
  return holds ? caution(v, k) : line(k, v);
}

/** What a band advises. It goes when a caution raises the band's level, since it no longer holds. */
export function adviceLine(k: string, v: string): ResultLine {
  return { k, v, advice: true };
}

/** A text that the doctor copies into a report: copying the result gives it alone. */
export function reportLine(k: string, v: string): ResultLine {
  return { k, v, report: true };
}

/** A finding as an English result states it. */
export function yesOrNo(present: boolean): string {
  return present ? 'Yes' : 'No';
}

const CONCERN: readonly ResultLevel[] = ['low', 'ok', 'info', 'warn', 'high'];

/** The most urgent of the levels. */
export function worstLevel(first: ResultLevel, ...others: readonly ResultLevel[]): ResultLevel {
  return others.reduce((worst, level) => (CONCERN.indexOf(level) > CONCERN.indexOf(worst) ? level : worst), first);
}

/** A finding that outweighs the sum or the verdict: `when` it holds, the result is at least `level`, else amber. */
export type Caution = { when: boolean; text: string; level?: 'warn' | 'high' };

/** The result with the cautions that hold as its first lines. No level is lowered. */
export function withCautions(result: CalcSuccess, ...cautions: readonly Caution[]): CalcSuccess {
  const holding = cautions.filter(({ when }) => when);
  const level = worstLevel(result.level, ...holding.map(({ level = 'warn' }) => level));
  const lines = level === result.level ? result.lines : result.lines.filter(({ advice }) => !advice);
  return { ...result, level, lines: [...cautions.flatMap(({ when, text }) => cautionIf(when, text)), ...lines] };
}

/** The cautions that ask for more than the level does: over an amber band, an amber one says nothing new. */
export function cautionsAbove(level: ResultLevel, ...cautions: readonly Caution[]): Caution[] {
  return cautions.filter(caution => worstLevel(level, caution.level ?? 'warn') !== level);
}

/** Where a band begins: at `from`, or just above `isAbove`. */
export type BandStart = { from: number; above?: undefined } | { above: number; from?: undefined };

/** A band with its level and its words. */
export type Band = BandStart & { level: ResultLevel; text: string };

/**
 * The highest band that the value reaches, else the lowest; the bands may stand in any order. A value that is no
 * number has no band, least of all the reassuring one: the compute must have refused it before.
 */
export function bandOf<const B extends BandStart>(computed: number, bands: readonly B[]): B {
  if (Number.isNaN(computed)) throw new Error('no band for a value that is no number');
  const value = denoise(computed);
  const highestFirst = [...bands].sort(
    (a, b) => (b.from ?? b.above) - (a.from ?? a.above) || (a.above === undefined ? 1 : -1),
  );
  const reached = highestFirst.find(({ from, above }) => (from === undefined ? value > above : value >= from));
  const band = reached ?? highestFirst.at(-1);
  if (!band) throw new Error('no bands');
  return band;
}

/**
 * The points of the first row [from, below, points] that holds the value, else 0. Open ends are infinite, and an
 * inclusive upper limit is written as a bound raised by 0.0001.
 */
export function rng(
  computed: number,
  rows: readonly (readonly [from: number, below: number, points: number])[],
): number {
  const value = denoise(computed);
  return rows.find(([from, below]) => from <= value && value < below)?.[2] ?? 0;
}

/** A card that asks for values, where an error has no room to say how they are measured. */
export function inputPrompt(request: string, hint: string, interpret: string): CalcSuccess {
  return {
    primary: { label: '输入', value: request, unit: '' },
    level: 'info',
    lines: [line('提示', hint)],
    interpret,
  };
}
