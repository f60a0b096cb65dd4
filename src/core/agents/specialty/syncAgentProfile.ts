import { profileStore } from '#/core/agents/profile/profileStore';
import { agentOfChoice, type SpecialtyChoice } from './choice';

/** Copies the choice into the doctor's profile for the specialty's agent. Empty fields of the choice change nothing. */
export async function syncAgentProfile(choice: SpecialtyChoice): Promise<void> {
  const agent = agentOfChoice(choice);
  if (!agent) return;
  const { profile, load, saveOnPhone, save } = profileStore(agent);
  // If the stored profile can't be read, the app has only defaults. They must not replace the stored profile.
  if (!(await profile.load())) return;
  const { dept, subs, title } = choice;
  const changes = { ...(dept && { dept }), ...(subs.length > 0 && { subs }), ...(title && { title }) };
  const hasAccount = await saveOnPhone(changes);
  // First loads the account's profile, because on a new phone the account knows more than the phone.
  await load();
  // A doctor who has signed in on the web site has an account that the phone doesn't know. In this case, `load` has
  // replaced the changes by the account's profile, so the changes are made again.
  const mayHaveLostChanges = !hasAccount;
  if (mayHaveLostChanges) await save(changes);
}
