import type { ResultLine } from '#/tools/types';

export function line(k: string, v: string | number): ResultLine {
  return { k, v };
}

/** Where a band begins: at `from`, or just above `above`. */
export type BandStart = { from: number; above?: undefined } | { above: number; from?: undefined };

/** The highest band that the value reaches, else the lowest; the bands may stand in any order. */
export function bandOf<B extends BandStart>(value: number, bands: readonly B[]): B {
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
export function rng(value: number, rows: readonly (readonly [from: number, below: number, points: number])[]): number {
  return rows.find(([from, below]) => from <= value && value < below)?.[2] ?? 0;
}

/** Ends the interpretation of a tool whose unverified thresholds and advice are not shown. */
export const WITHHELD_ADVICE =
  '【待更新】本页部分与现行指南不一致或未经核实的阈值、分级与处理建议已暂时隐藏，待按指南原文核对后更新。';
