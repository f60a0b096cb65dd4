/** Starter questions by subspecialty, and those for a doctor who has none. */
export type ChipPool = { pools: ReadonlyMap<string, readonly string[]>; fallback: readonly string[] };

const FALLBACK_SIZE = 30;

type WrittenPool<Sub extends string> = {
  pools: Readonly<Record<Sub, readonly string[]>>;
  /** The subspecialties that every doctor of the specialty meets; absent: all of them. */
  common?: readonly NoInfer<Sub>[];
  /** Questions of the specialty as a whole. */
  general?: readonly string[];
};

/** The fallback takes the first questions of the common subspecialties in turn, and then the general ones. */
export function chipPool<Sub extends string>({ pools, common, general = [] }: WrittenPool<Sub>): ChipPool {
  const lists: (readonly string[])[] = common?.map(sub => pools[sub]) ?? Object.values(pools);
  const inTurn = Array.from({ length: FALLBACK_SIZE }, (_, place) => lists.flatMap(list => list[place] ?? [])).flat();
  return {
    pools: new Map(Object.entries(pools)),
    fallback: [...inTurn.slice(0, FALLBACK_SIZE - general.length), ...general],
  };
}
