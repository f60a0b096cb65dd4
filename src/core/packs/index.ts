export { getPack, PACKS, patientPack, SPEC_GROUP_ORDER, SPEC_GROUPS, SPEC_ORDER } from './specialtyPacks';
export { flagsLine, hasFlag, specLine, specNumber } from './specialtyValues';
export { hasOldSubs, migrateCounts, migrateSubs } from './subspecialtyRenames';
export type * from './types';
