import { agentApi } from '#/core/agents/client/agentApi';
import type { AgentDef, AgentProfile } from '#/core/agents/registry/types';
import { firstAccount, storedAccount } from '#/core/auth/session';
import { hasOldSubs } from '#/core/specialtyPacks/subspecialtyRenames';
import { createOncePer } from '#/core/state/createOncePer';
import { asRecord } from '#/core/state/json';
import { type Change, liveDocument } from '#/core/state/liveDocument';
import { liveValue } from '#/core/state/liveValue';
import { storage } from '#/platform/storage';
import { countSubs, keepClearedChoices, normalizeProfile, profileKey, withChanges } from './agentProfile';
import { convertGlucoseOfCards, isMgdl } from './bedsideCard';

/** The account that the service reports. `loaded` becomes true once the service has answered or failed. */
export type Account = { loaded: boolean; loggedIn: boolean; name: string };

const NOT_LOADED: Account = { loaded: false, loggedIn: false, name: '' };

const rawSubsOf = (raw: unknown): unknown => asRecord(raw).subs;

export function createProfileStore(agent: AgentDef) {
  const service = agentApi(agent);
  const account = liveValue(NOT_LOADED);

  /** Any text under this key means that the phone has read the profile in the doctor's account. */
  const accountReadKey = `${profileKey(agent)}.account`;
  const wasAccountRead = () => storage.get(accountReadKey).catch(() => null);
  const noteAccountRead = () => storage.set(accountReadKey, 'all').catch(() => {});

  /** Changes made on this phone that the account may not have yet. */
  const unsyncedChanges = liveDocument<Partial<AgentProfile>>({
    key: `${profileKey(agent)}.owed`,
    initial: {},
    read: asRecord,
  });
  const hasUnsyncedChanges = () => Object.keys(unsyncedChanges.get()).length > 0;

  let hadOldSubs = false;
  /** True if the glucose values stored for patients are in mg/dL. Undefined until the stored profile is read. */
  let cardsInMgdl: boolean | undefined;

  const profile = liveDocument<AgentProfile>({
    key: profileKey(agent),
    initial: agent.defaults,
    read(raw) {
      const stored = normalizeProfile(agent, raw);
      hadOldSubs = hasOldSubs(agent.id, rawSubsOf(raw));
      cardsInMgdl ??= isMgdl(stored.glucoseUnit);
      return stored;
    },
  });

  /** If the profile's glucose unit has changed, converts the patients' glucose, which is stored without a unit. */
  function convertCardsToProfileUnit() {
    const inMgdl = isMgdl(profile.get().glucoseUnit);
    if (cardsInMgdl === undefined || cardsInMgdl === inMgdl) return;
    cardsInMgdl = inMgdl;
    void convertGlucoseOfCards(agent.id, inMgdl);
  }
  profile.subscribe(convertCardsToProfileUnit);

  let latestLoad: Promise<void>;
  let loadCount = 0;
  let saveCount = 0;
  /** How many profiles were sent to the service, and how many of these requests have ended. */
  let sentSaves = 0;
  let settledSaves = 0;

  /** Shows the profile stored on the phone, then the one in the doctor's account. A new call replaces a running one. */
  function load(): Promise<void> {
    latestLoad = loadBothProfiles(++loadCount);
    return latestLoad;
  }

  async function loadBothProfiles(loadNumber: number): Promise<void> {
    const savesSettledBefore = settledSaves;
    if (await profile.load()) {
      cardsInMgdl ??= isMgdl(agent.defaults.glucoseUnit);
      convertCardsToProfileUnit();
    }
    await unsyncedChanges.load();
    // An agent with a `role` needs no reset: its profile stays on the phone and can't reach another doctor's account.
    if (!agent.role) await resetIfDoctorChanged();
    const doctor = await storedAccount();
    const reply = await service.profile().catch(() => null);
    const isSameDoctor = (await storedAccount()) === doctor;
    if (loadNumber !== loadCount) return latestLoad;
    if (!isSameDoctor) return load();
    account.set({ loaded: true, loggedIn: Boolean(reply?.loggedIn), name: reply?.doctorName || '' });
    // If a profile was saved while the request was running, the reply may be older than that profile.
    const isReplyOutdated = sentSaves !== savesSettledBefore;
    if (reply?.loggedIn && !isReplyOutdated) await mergeAccountProfile(reply.profile);
  }

  /** On a shared phone, resets the last doctor's profile, because it must not reach the next doctor's account. */
  async function resetIfDoctorChanged() {
    const ownerKey = `${profileKey(agent)}.owner`;
    const [notedOwner, firstDoctor, doctor] = await Promise.all([
      storage.get(ownerKey).catch(() => null),
      firstAccount(),
      storedAccount(),
    ]);
    if (!doctor || notedOwner === doctor) return;
    const owner = notedOwner || firstDoctor;
    if (owner && owner !== doctor) {
      // From now on, replies to unfinished saves count as outdated, because they contain the last doctor's profile.
      saveCount++;
      account.set(NOT_LOADED);
      await Promise.all([
        changeProfile(() => agent.defaults),
        unsyncedChanges.change(() => ({})),
        storage.remove(accountReadKey).catch(() => {}),
      ]);
    }
    await storage.set(ownerKey, doctor).catch(() => {});
  }

  /** Takes over the account's profile, keeps changes that the account doesn't have yet, and sends them there. */
  async function mergeAccountProfile(received: unknown) {
    const phoneProfile = profile.get();
    if (!received) {
      await noteAccountRead();
      // An empty account gets the phone's profile if the doctor has chosen a department or made another change.
      if (phoneProfile.dept !== '' || hasUnsyncedChanges()) await save({});
      return;
    }
    const accountProfile = keepClearedChoices(agent, phoneProfile, normalizeProfile(agent, received));
    const lacksMigratedSubs = hadOldSubs && accountProfile.subs.length === 0 && phoneProfile.subs.length > 0;
    const withSubs = lacksMigratedSubs ? { ...accountProfile, subs: phoneProfile.subs } : accountProfile;
    const merged = withChanges(agent, withSubs, unsyncedChanges.get());
    await changeProfile(() => merged);
    await noteAccountRead();
    const hasOldKeys = hasOldSubs(agent.id, rawSubsOf(received));
    if (lacksMigratedSubs || hasOldKeys || hasUnsyncedChanges()) await save({});
  }

  /**
   * Changes the profile, and then converts the patients' stored glucose if its unit has changed. The profile must
   * change first, because `profile.change` may still have to read the old unit from the phone.
   */
  async function changeProfile(change: Change<AgentProfile>) {
    await profile.change(change);
    convertCardsToProfileUnit();
  }

  /** Changes the profile on the phone. Resolves to true if the changes also wait to be sent to the doctor's account. */
  async function saveOnPhoneAndQueue(changes: Partial<AgentProfile>): Promise<boolean> {
    const hasAccount = !agent.role && (await storedAccount()) !== null;
    if (hasAccount) await resetIfDoctorChanged();
    saveCount++;
    await Promise.all([
      hasAccount && unsyncedChanges.change(before => ({ ...before, ...changes })),
      changeProfile(value => withChanges(agent, value, changes)),
    ]);
    return hasAccount;
  }

  /**
   * Changes the profile on the phone and sends it to the doctor's account. Resolves to true if the account has the
   * changed profile now. `learned`, the number of questions about each subspecialty, can only be cleared here.
   */
  async function save(changes: Partial<AgentProfile>): Promise<boolean> {
    const hasAccount = await saveOnPhoneAndQueue(changes);
    // Until the phone has read the account's profile, it may have only defaults. They must not replace that profile.
    if (hasAccount && !(await wasAccountRead())) return false;
    const saveNumber = saveCount;
    const sentProfile = profile.get();
    sentSaves++;
    const clearsLearned = 'learned' in { ...unsyncedChanges.get(), ...changes };
    const reply = await service.saveProfile(sentProfile, clearsLearned).catch(() => null);
    settledSaves++;
    if (!reply?.persisted) return false;
    const isOutdated = saveNumber !== saveCount;
    if (isOutdated) return true;
    const savedProfile = reply.profile
      ? keepClearedChoices(agent, sentProfile, normalizeProfile(agent, reply.profile))
      : null;
    // These three changes run at the same time. If one waited for another, a change that the doctor makes meanwhile
    // would be lost.
    await Promise.all([
      savedProfile && changeProfile(() => savedProfile),
      unsyncedChanges.change(() => ({})),
      noteAccountRead(),
    ]);
    return true;
  }

  return {
    profile,
    account,
    load,
    saveOnPhoneAndQueue,
    save,
    /** Counts the subspecialties that a question was about, and ignores those that the agent doesn't have. */
    learn(subs: readonly string[] | null | undefined) {
      if (subs?.length) void profile.change(value => normalizeProfile(agent, countSubs(value, subs)));
    },
  };
}

/** The doctor's profile for the agent. All screens share it. */
export const profileStore = createOncePer(createProfileStore, agent => agent.id);

/** If the shown profile isn't stored on the phone yet, tries again. Resolves to true if it is stored now. */
export const ensureProfileStored = (agent: AgentDef) => profileStore(agent).profile.change(same => same);
