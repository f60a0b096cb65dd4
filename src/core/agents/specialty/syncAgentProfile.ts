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
  // If the phone knows no account, `saveAndQueue` doesn't queue the changes. The doctor may still be signed in through
  // the web site. The profile loaded from there has then overwritten the changes, so they are saved again.
  const mayLoadHaveUndoneChanges = !wereChangesQueued;
  if (mayLoadHaveUndoneChanges) await save(changes);
}
