export { getPack, PACKS, patientPack, SPEC_GROUP_ORDER, SPEC_GROUPS, SPEC_ORDER } from './specialtyPacks';
export { flagsLine, hasFlag, specLine, specNumber } from './specialtyValues';
export { hasOldSubs, migrateCounts, migrateSub, migrateSubs, SUB_RENAME } from './subspecialtyRenames';
export type * from './types';
