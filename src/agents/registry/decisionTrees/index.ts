import type { SpecialtyPaths } from '../types';
import { cardio } from './cardio';
import { endo } from './endo';
import { neuro } from './neuro';
import { obgyn } from './obgyn';
import { peds } from './peds';
import { resp } from './resp';

export const SPEC_PATHS: readonly SpecialtyPaths[] = [cardio, resp, endo, obgyn, peds, neuro];

/** The decision trees and tab labels of a specialty agent. */
export function pathsOf(id: string): SpecialtyPaths | undefined {
  return SPEC_PATHS.find(paths => paths.id === id);
}
