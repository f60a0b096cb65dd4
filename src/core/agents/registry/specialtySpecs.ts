import { cardio } from '#/core/agents/registry/specialties/cardio';
import { endo } from '#/core/agents/registry/specialties/endo';
import { neuro } from '#/core/agents/registry/specialties/neuro';
import { obgyn } from '#/core/agents/registry/specialties/obgyn';
import { peds } from '#/core/agents/registry/specialties/peds';
import { resp } from '#/core/agents/registry/specialties/resp';
import type { SpecialtySpec } from './types';

export const SPECIALTIES: readonly SpecialtySpec[] = [cardio, resp, endo, obgyn, peds, neuro];

/** Labels and units of the bedside values that only specialty agents have, by the value's key. */
export const SPECIALTY_PARAM: ReadonlyMap<string, { label: string; unit: string }> = new Map(
  SPECIALTIES.flatMap(spec =>
    spec.extraVitals.map(({ key, label, unit }): [string, { label: string; unit: string }] => [key, { label, unit }]),
  ),
);
