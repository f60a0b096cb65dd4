export { pathsOf, SPEC_PATHS } from './decisionTrees';
export { SUBSPECIALTIES } from './emergencyTaxonomy';
export { IMAGING } from './imagingAgent';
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
} from './registry';
export { ROLE_SPECS } from './roles';
export { SPECIALTIES, SPECIALTY_PARAM } from './specialties';
export type {
  AgentCase,
  AgentCopy,
  AgentDef,
  AgentFeature,
  AgentProfile,
  AgentRole,
  AgentTab,
  AgentTabKey,
  AgentTaxonomy,
  Choice,
  EmergencySubspecialty,
  ExtraChoice,
  ExtraVital,
  IconName,
  KbSort,
  RoleGroup,
  RoleSpec,
  SpecialtyPaths,
  SpecialtySpec,
  SpecTree,
  SpecTreeLayer,
} from './types';
export { KB_SORTS, QC_TYPE_LABEL, SOURCE_TYPES } from './vocabulary';
