import type { SpecialtyPack } from './types';

type RequiredField = 'id' | 'group' | 'name' | 'title' | 'icon' | 'blurb';

/** Makes a specialty pack: the form, the scores and the wording for one specialty. Missing lists are empty. */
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
