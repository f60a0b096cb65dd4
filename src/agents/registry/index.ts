export { pathsOf, SPEC_PATHS } from '#/agents/registry/decisionTrees';
export { SUBSPECIALTIES } from '#/agents/registry/emergencyTaxonomy';
export { IMAGING } from '#/agents/registry/imagingAgent';
export {
  AGENTS,
  ALL_AGENTS,
  canSubmit,
  canSubmitQa,
  getAgent,
  itemWebPath,
  kindLabel,
  ROLE_AGENTS,
  roleTerms,
  SLUG_AGENT,
  subLabel,
  subsForDept,
} from '#/agents/registry/registry';
export { ROLE_SPECS } from '#/agents/registry/roles';
export { SPECIALTIES, SPECIALTY_PARAM } from '#/agents/registry/specialties';
export type { AgentDef, AgentProfile, AgentTaxonomy, Choice, KbSort } from '#/agents/registry/types';
export { KB_SORTS, QC_TYPE_LABEL, SOURCE_TYPES } from '#/agents/registry/vocabulary';
