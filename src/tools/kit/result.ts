import type { ResultLine } from '#/tools/types';

export function line(k: string, v: string | number): ResultLine {
  return { k, v };
}

/** The highest band whose lower bound the value reaches, else the lowest; the bands may stand in any order. */
export function bandOf<B extends { from: number }>(value: number, bands: readonly B[]): B {
  const descending = [...bands].sort((a, b) => b.from - a.from);
  const band = descending.find(({ from }) => value >= from) ?? descending.at(-1);
  if (!band) throw new Error('no bands');
  return band;
}
