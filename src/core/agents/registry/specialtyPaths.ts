/*
 * Gathers the decision trees of the six specialties and finds them by agent id.
 */
import { cardio } from '#/core/agents/registry/decisionTrees/cardio';
import { endo } from '#/core/agents/registry/decisionTrees/endo';
import { neuro } from '#/core/agents/registry/decisionTrees/neuro';
import { obgyn } from '#/core/agents/registry/decisionTrees/obgyn';
import { peds } from '#/core/agents/registry/decisionTrees/peds';
import { resp } from '#/core/agents/registry/decisionTrees/resp';
import type { SpecialtyPaths } from './types';

/**
 * Lookup goes by id, so the order needn't match SPECIALTIES.
 */
export const SPEC_PATHS: readonly SpecialtyPaths[] = [cardio, resp, endo, obgyn, peds, neuro];

/** The decision trees of a specialty agent, and the names of its tabs. */
export function pathsOf(id: string): SpecialtyPaths | undefined {
  // Returns the shared object itself, or undefined for an id without trees, which callers must
  // handle.
  return SPEC_PATHS.find(paths => paths.id === id);
}
