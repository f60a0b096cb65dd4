/*
 * Gathers the specialties into one ordered list and derives from it a lookup of their extra
 * parameters, for example 'a1c' to HbA1c and %.
 */
import type { SpecialtySpec } from '../types';
import { cardio } from './cardio';
import { endo } from './endo';
import { neuro } from './neuro';
import { obgyn } from './obgyn';
import { peds } from './peds';
import { resp } from './resp';

/**
 * SPECIALTY_PARAM is built from this list at load time. If two specialties share a key, the later
 * one wins.
 */
export const SPECIALTIES: readonly SpecialtySpec[] = [cardio, resp, endo, obgyn, peds, neuro];

/** Label and unit of the bedside parameters that only specialties have. */
export const SPECIALTY_PARAM: ReadonlyMap<string, { label: string; unit: string }> = new Map(
  SPECIALTIES.flatMap(spec =>
    spec.extraVitals.map(({ key, label, unit }): [string, { label: string; unit: string }] => [key, { label, unit }]),
  ),
);
