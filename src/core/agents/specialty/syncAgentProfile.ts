import { profileStore } from '#/core/agents/profile/profileStore';
import { agentOfChoice, type SpecialtyChoice } from './choice';

/** Copies the choice into the doctor's profile for the specialty's agent. Empty fields of the choice change nothing. */
export async function syncAgentProfile(choice: SpecialtyChoice): Promise<void> {
  const agent = agentOfChoice(choice);
  if (!agent) return;
  const { profile: phoneProfile, load: loadAccountProfile, saveOnPhone, save } = profileStore(agent);
  // If the stored profile can't be read, the app has only defaults. They must not replace the stored profile.
  const isPhoneProfileReadable = await phoneProfile.load();
  if (!isPhoneProfileReadable) return;
  const { dept, subs, title } = choice;
  const changes = { ...(dept && { dept }), ...(subs.length > 0 && { subs }), ...(title && { title }) };
  const doesLoadKeepChanges = await saveOnPhone(changes);
  // First loads the account's profile, because on a new phone the account knows more than the phone.
  await loadAccountProfile();
  // Loading the account's profile has replaced changes that weren't queued, so they are made again. That happens if the
  // doctor has signed in on the web site only, because the phone doesn't know this account.
  if (!doesLoadKeepChanges) await save(changes);
}
