import type { ResultLine } from '#/tools/types';

export function line(k: string, v: string | number): ResultLine {
  return { k, v };
}

/** The first band, from the highest down, whose lower bound the value reaches. */
export function bandOf<B extends { from: number }>(value: number, bands: readonly B[]): B {
  const band = bands.find(({ from }) => value >= from) ?? bands.at(-1);
  if (!band) throw new Error('no bands');
  return band;
}
