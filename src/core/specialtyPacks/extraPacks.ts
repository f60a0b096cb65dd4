import { ANESTHESIA_AND_PSYCHIATRY } from './anesthesiaAndPsychiatry';
import { COMMUNITY_AND_RESEARCH } from './communityAndResearch';
import { DIAGNOSTICS_AND_SUPPORT } from './diagnosticsAndSupport';
import { HEAD_AND_SKIN } from './headAndSkin';
import { INTERNAL_MEDICINE } from './internalMedicine';
import { SURGERY } from './surgery';
import type { SpecialtyPack } from './types';

/** The forms, scores and wording for each specialty for which another specialty's agent answers. */
export const EXTRA_PACKS: readonly SpecialtyPack[] = [
  ...INTERNAL_MEDICINE,
  ...SURGERY,
  ...ANESTHESIA_AND_PSYCHIATRY,
  ...HEAD_AND_SKIN,
  ...DIAGNOSTICS_AND_SUPPORT,
  ...COMMUNITY_AND_RESEARCH,
];
