import { useSpecialty } from '#/core/agents/specialty/useSpecialty';

const NONE: readonly string[] = [];

/** Returns the doctor's sub-specialties. Empty if `specId` isn't the doctor's own specialty. */
export function useOwnSubs(specId: string): readonly string[] {
  const { pack, subs } = useSpecialty();
  return pack.id === specId ? subs : NONE;
}
