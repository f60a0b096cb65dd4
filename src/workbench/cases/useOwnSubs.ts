import { useSpecialty } from '#/core/agents/specialty/useSpecialty';

const NONE: readonly string[] = [];

/** The doctor's sub-specialties, when the cases at hand are of the doctor's own specialty. */
export function useOwnSubs(specId: string): readonly string[] {
  const { pack, subs } = useSpecialty();
  return pack.id === specId ? subs : NONE;
}
