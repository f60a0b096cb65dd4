import { normalizeProfile } from '#/agents/profile/agentProfile';
import { profileStore } from '#/agents/profile/profileStore';
import type { AgentProfile } from '#/agents/registry';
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
  const { profile, save } = profileStore(agent);
  if (await profile.load()) await save(withChoice(profile.get()));
  // Waits for the stored profile, so that defaults replace neither it nor the one in the account.
  else profile.change(withChoice);
}
