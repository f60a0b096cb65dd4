import { profileStore } from '#/core/agents/profile/profileStore';
import { agentOfChoice, type SpecialtyChoice } from './choice';

/** Copies the choice into the doctor's profile for the specialty's agent; what was left empty replaces nothing. */
export async function syncAgentProfile(choice: SpecialtyChoice): Promise<void> {
  const agent = agentOfChoice(choice);
  if (!agent) return;
  const { profile, load, keep, save } = profileStore(agent);
  // Without the stored profile there are only defaults, which must replace nothing.
  if (!(await profile.load())) return;
  const { dept, subs, title } = choice;
  const changes = { ...(dept && { dept }), ...(subs.length > 0 && { subs }), ...(title && { title }) };
  const hasAccount = await keep(changes);
  // On a new phone the account's profile is the fuller one: the choice is laid on it before it goes up.
  await load();
  // Who signed in on a page of the site has no account on the phone, and got the account's profile as it was.
  if (!hasAccount) await save(changes);
}
