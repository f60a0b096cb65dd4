import { profileStore } from '#/core/agents/profile/profileStore';
import { agentOfChoice, type SpecialtyChoice } from './choice';

/** Copies the choice into the doctor's profile for the specialty's agent. Empty fields of the choice change nothing. */
export async function syncAgentProfile(choice: SpecialtyChoice): Promise<void> {
  const agent = agentOfChoice(choice);
  if (!agent) return;
  const { profile: phoneProfile, load: loadAccountProfile, saveAndQueue, save } = profileStore(agent);
  // If the stored profile can't be read, the app has only defaults. They must not replace the stored profile.
  const isPhoneProfileReadable = await phoneProfile.load();
  if (!isPhoneProfileReadable) return;
  const { dept, subs, title } = choice;
  const changes = { ...(dept && { dept }), ...(subs.length > 0 && { subs }), ...(title && { title }) };
  const wereChangesQueued = await saveAndQueue(changes);
  // First loads the account's profile, because on a new phone the account knows more than the phone.
  await loadAccountProfile();
  // If no account is stored on the phone, the changes were not queued. The profile that was just loaded may then have
  // overwritten them, because the doctor may be signed in through the web site. So they are saved again.
  const mayLoadHaveUndoneChanges = !wereChangesQueued;
  if (mayLoadHaveUndoneChanges) await save(changes);
}
