/** Suggested questions by subspecialty, and the `fallback` for a doctor without a subspecialty. */
export type ChipPool = { pools: ReadonlyMap<string, readonly string[]>; fallback: readonly string[] };

const FALLBACK_SIZE = 30;

type WrittenPool<Sub extends string> = {
  pools: Readonly<Record<Sub, readonly string[]>>;
  /** The subspecialties whose questions are suggested to doctors who haven't chosen one. By default, all of them. */
  common?: readonly NoInfer<Sub>[];
  /** Questions about the whole specialty. */
  general?: readonly string[];
};

/** Returns a specialty's suggested questions. `fallback` mixes those of the subspecialties in `common`. */
export function chipPool<Sub extends string>({ pools, common, general = [] }: WrittenPool<Sub>): ChipPool {
  const lists: (readonly string[])[] = common?.map(sub => pools[sub]) ?? Object.values(pools);
  const places = Array.from({ length: FALLBACK_SIZE }, (_, place) => place);
  const takenInTurnFromLists = places.flatMap(place => lists.flatMap(list => list[place] ?? []));
  return {
    pools: new Map(Object.entries(pools)),
    fallback: [...takenInTurnFromLists.slice(0, FALLBACK_SIZE - general.length), ...general],
  };
}
