/*
 * Joins the role descriptions of six department groups into one read-only list.
 */
import { ANESTHESIA_AND_PSYCHIATRY } from '#/core/agents/registry/roles/anesthesiaAndPsychiatry';
import { COMMUNITY_AND_RESEARCH } from '#/core/agents/registry/roles/communityAndResearch';
import { DIAGNOSTICS_AND_SUPPORT } from '#/core/agents/registry/roles/diagnosticsAndSupport';
import { HEAD_AND_SKIN } from '#/core/agents/registry/roles/headAndSkin';
import { INTERNAL_MEDICINE } from '#/core/agents/registry/roles/internalMedicine';
import { SURGERY } from '#/core/agents/registry/roles/surgery';
import type { RoleSpec } from './types';

/**
 * The spreads keep the order inside each group, so moving a line moves its whole group in the
 * list. Nothing here checks for an id that occurs in two groups.
 */
export const ROLE_SPECS: readonly RoleSpec[] = [
  ...INTERNAL_MEDICINE,
  ...SURGERY,
  ...ANESTHESIA_AND_PSYCHIATRY,
  ...HEAD_AND_SKIN,
  ...DIAGNOSTICS_AND_SUPPORT,
  ...COMMUNITY_AND_RESEARCH,
];
