import { profileStore } from '#/core/agents/profile/profileStore';
import { agentOfChoice, type SpecialtyChoice } from './choice';

/** Copies the choice into the doctor's profile for the specialty's agent. Empty fields of the choice change nothing. */
export async function syncAgentProfile(choice: SpecialtyChoice): Promise<void> {
  const agent = agentOfChoice(choice);
  if (!agent) return;
  const {
    profile: phoneProfile,
    saveOnPhoneAndQueue,
    load: loadAccountProfileAndApplyQueue,
    save: saveOnPhoneAndInAccount,
  } = profileStore(agent);
  // If the stored profile can't be read, the app has only defaults. They must not replace the stored profile.
  const isPhoneProfileReadable = await phoneProfile.load();
  if (!isPhoneProfileReadable) return;
  const { dept, subs, title } = choice;
  const changes = { ...(dept && { dept }), ...(subs.length > 0 && { subs }), ...(title && { title }) };
  const areChangesQueued = await saveOnPhoneAndQueue(changes);
  // The account's profile is loaded before anything is sent, because on a new phone the account knows more than the
  // phone. Queued changes are then applied to it and sent.
  await loadAccountProfileAndApplyQueue();
  // Without a stored account, the changes were not queued. But the doctor may be signed in through the web site. Then the
  // account's profile was loaded and has perhaps overwritten the changes, so they are saved again.
  const mayLoadHaveOverwrittenChanges = !areChangesQueued;
  if (mayLoadHaveOverwrittenChanges) await saveOnPhoneAndInAccount(changes);
}
