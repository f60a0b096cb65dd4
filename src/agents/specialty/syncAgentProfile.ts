import { profileStore } from '#/agents/profile/profileStore';
import { agentOfChoice, type SpecialtyChoice } from './choice';

/** Copies the choice into the doctor's profile for the specialty's agent; what was left empty replaces nothing. */
export async function syncAgentProfile(choice: SpecialtyChoice): Promise<void> {
  const agent = agentOfChoice(choice);
  if (!agent) return;
  const { profile, load, keep } = profileStore(agent);
  // Without the stored profile there are only defaults, which must replace nothing.
  if (!(await profile.load())) return;
  const { dept, subs, title } = choice;
  await keep({ ...(dept && { dept }), ...(subs.length > 0 && { subs }), ...(title && { title }) });
  // On a new phone the account's profile is the fuller one: the choice is laid on it before it goes up.
  await load();
}
