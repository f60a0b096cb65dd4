import type { SpecialtyPack } from './types';

type RequiredField = 'id' | 'group' | 'name' | 'title' | 'icon' | 'blurb';

/** Fills in the defaults of a pack: it is for patients, its agent has the same id, and its lists are empty. */
export const definePack = (pack: Pick<SpecialtyPack, RequiredField> & Partial<SpecialtyPack>): SpecialtyPack => ({
  agentId: pack.id,
  mode: 'patients',
  dxOptions: [],
  fields: [],
  flags: [],
  vitalsFirst: [],
  tools: [],
  tasks: [],
  focus: [],
  ...pack,
});
