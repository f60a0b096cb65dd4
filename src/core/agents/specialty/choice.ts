import { getAgent, subsForDept } from '#/core/agents/registry/registry';
import type { AgentDef, AgentTaxonomy } from '#/core/agents/registry/types';
import { getPack } from '#/core/specialtyPacks/specialtyPacks';
import { withToggledEntry } from '#/core/values/withToggledEntry';

/** The doctor's specialty, department, subspecialties and seniority. A field is empty if nothing is chosen. */
export type SpecialtyChoice = { specialty: string; dept: string; subs: readonly string[]; title: string };

export type Step = 'spec' | 'dept' | 'subs' | 'title';

export const NO_CHOICE: SpecialtyChoice = { specialty: '', dept: '', subs: [], title: '' };

/** The agent of the chosen specialty. Undefined if the doctor chose none, or "其他 / 暂不细分" (other). */
export function agentOfChoice({ specialty }: SpecialtyChoice): AgentDef | undefined {
  return specialty && specialty !== 'general' ? getAgent(getPack(specialty).agentId) : undefined;
}

export function stepsOf(choice: SpecialtyChoice): readonly Step[] {
  const agent = agentOfChoice(choice);
  if (!agent) return ['spec'];
  return agent.tax.depts.length > 1 ? ['spec', 'dept', 'subs', 'title'] : ['spec', 'subs', 'title'];
}

export function offeredSubs(choice: SpecialtyChoice): AgentTaxonomy['subs'] {
  const agent = agentOfChoice(choice);
  return agent ? subsForDept(agent, choice.dept) : [];
}

export function pickSpecialty(choice: SpecialtyChoice, specialty: string): SpecialtyChoice {
  return specialty === choice.specialty ? choice : { ...NO_CHOICE, specialty };
}

export function toggleSub(choice: SpecialtyChoice, key: string): SpecialtyChoice {
  return { ...choice, subs: withToggledEntry(choice.subs, key) };
}

/** Removes the subspecialties that the chosen department doesn't offer. */
export function finalChoice(choice: SpecialtyChoice): SpecialtyChoice {
  const offered = offeredSubs(choice).map(sub => sub.key);
  return { ...choice, subs: choice.subs.filter(sub => offered.includes(sub)) };
}
