import { normalizeProfile } from '#/agents/profile/agentProfile';
import { profileStore } from '#/agents/profile/profileStore';
import type { AgentProfile } from '#/agents/registry/types';
import { agentOfChoice, type SpecialtyChoice } from './choice';

/** Copies the choice into the doctor's profile for the specialty's agent; what was left empty replaces nothing. */
export async function syncAgentProfile(choice: SpecialtyChoice): Promise<void> {
  const agent = agentOfChoice(choice);
  if (!agent) return;
  const withChoice = (profile: AgentProfile) =>
    normalizeProfile(agent, {
      ...profile,
      dept: choice.dept || profile.dept,
      subs: choice.subs.length > 0 ? choice.subs : profile.subs,
      title: choice.title || profile.title,
    });
  const { profile, load, save } = profileStore(agent);
  await profile.change(withChoice);
  // On a new phone the account's profile is the fuller one: it is read before the choice goes up with the whole profile.
  await load();
  // Without the stored profile there are only defaults, which must replace nothing.
  if (await profile.load()) await save(withChoice(profile.get()));
}
