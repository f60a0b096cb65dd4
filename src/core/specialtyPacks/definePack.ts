import type { SpecialtyPack } from './types';

type Given = 'id' | 'group' | 'name' | 'title' | 'icon' | 'blurb';

/** A pack for patients, served by the agent of the same id, with empty lists: unless the given part says otherwise. */
export const definePack = (pack: Pick<SpecialtyPack, Given> & Partial<SpecialtyPack>): SpecialtyPack => ({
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
