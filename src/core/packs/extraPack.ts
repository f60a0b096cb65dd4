import type { SpecialtyPack } from './types';

type Given = 'id' | 'group' | 'name' | 'title' | 'icon' | 'blurb';

/** A pack served by the agent of the same id; lists left out are empty, the mode is "patients" unless given. */
export const extraPack = (
  pack: Pick<SpecialtyPack, Given> & Partial<Omit<SpecialtyPack, Given | 'agentId'>>,
): SpecialtyPack => ({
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
