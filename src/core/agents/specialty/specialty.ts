import { getAgent, subLabel } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import type { SpecialtyPack } from '#/core/specialtyPacks/types';
import type { Prefs } from '#/core/store/storeState';

export type Specialty = {
  /** The form, the scores and the wording for the chosen specialty, or the general ones if none is chosen. */
  pack: SpecialtyPack;
  agent: AgentDef | undefined;
  subs: readonly string[];
  subNames: readonly string[];
  deptName: string;
  chosen: boolean;
};

/** Looks up the doctor's specialty, which the preferences hold as ids. */
export function specialtyOf(prefs: Pick<Prefs, 'specialty' | 'specDept' | 'specSubs'>): Specialty {
  const pack = getPack(prefs.specialty);
  const agent = getAgent(pack.agentId);
  return {
    pack,
    agent,
    subs: prefs.specSubs,
    subNames: prefs.specSubs.map(key => (agent ? subLabel(agent, key) : key)),
    deptName: agent?.tax.depts.find(dept => dept.key === prefs.specDept)?.label ?? '',
    chosen: prefs.specialty !== '' && prefs.specialty !== 'general',
  };
}
