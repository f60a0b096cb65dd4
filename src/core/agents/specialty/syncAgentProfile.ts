import { profileStore } from '#/core/agents/profile/profileStore';
import { agentOfChoice, type SpecialtyChoice } from './choice';

/** Copies the choice into the doctor's profile for the specialty's agent. Empty fields of the choice change nothing. */
export async function syncAgentProfile(choice: SpecialtyChoice): Promise<void> {
  const agent = agentOfChoice(choice);
  if (!agent) return;
  const { profile, load, saveOnPhone, save } = profileStore(agent);
  // If the stored profile can't be read, only defaults are left, and these must not be saved over it.
  if (!(await profile.load())) return;
  const { dept, subs, title } = choice;
  const changes = { ...(dept && { dept }), ...(subs.length > 0 && { subs }), ...(title && { title }) };
  const hasAccount = await saveOnPhone(changes);
  // Loads the account's profile before anything is sent, because on a new phone it holds more than the phone's.
  await load();
  // If the doctor has signed in on the web site, the phone knows no account, and `load` has undone the changes.
  if (!hasAccount) await save(changes);
}
