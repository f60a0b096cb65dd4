/** Starter questions by subspecialty, and the `fallback` for a doctor without a subspecialty. */
export type ChipPool = { pools: ReadonlyMap<string, readonly string[]>; fallback: readonly string[] };

const FALLBACK_SIZE = 30;

type WrittenPool<Sub extends string> = {
  pools: Readonly<Record<Sub, readonly string[]>>;
  /** The subspecialties whose questions go into the `fallback`. By default, all subspecialties. */
  common?: readonly NoInfer<Sub>[];
  /** Questions about the whole specialty. */
  general?: readonly string[];
};

/**
 * Returns the starter questions of a specialty. A doctor without a subspecialty gets the `fallback`: the first
 * questions of each common subspecialty, and then the general questions.
 */
export function chipPool<Sub extends string>({ pools, common, general = [] }: WrittenPool<Sub>): ChipPool {
  const lists: (readonly string[])[] = common?.map(sub => pools[sub]) ?? Object.values(pools);
  const places = Array.from({ length: FALLBACK_SIZE }, (_, place) => place);
  const takenInTurnFromLists = places.flatMap(place => lists.flatMap(list => list[place] ?? []));
  return {
    pools: new Map(Object.entries(pools)),
    fallback: [...takenInTurnFromLists.slice(0, FALLBACK_SIZE - general.length), ...general],
  };
}
