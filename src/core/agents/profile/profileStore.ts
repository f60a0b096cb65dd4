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
import { convertCards, isMgdl } from './bedsideCard';

/** `loaded` turns true once the service has answered or failed. */
export type Account = { loaded: boolean; loggedIn: boolean; name: string };

const NOBODY: Account = { loaded: false, loggedIn: false, name: '' };

const subsOf = (raw: unknown): unknown => asRecord(raw).subs;

export function createProfileStore(agent: AgentDef) {
  const service = agentApi(agent);
  const account = liveValue(NOBODY);

  /** What the phone knows of the profile in its doctor's account: nothing before it was read there once, "all" since then. */
  const accountKey = `${profileKey(agent)}.account`;
  const accountHolds = () => storage.get(accountKey).catch(() => null);
  const noteAccount = () => storage.set(accountKey, 'all').catch(() => {});

  /** What was changed here and the account isn't known to hold. */
  const owed = liveDocument<Partial<AgentProfile>>({ key: `${profileKey(agent)}.owed`, initial: {}, read: asRecord });

  let hadOldSubs = false;
  /** Whether the bedside cards hold their glucose in mg/dL; unknown until the stored profile is. */
  let cardsInMgdl: boolean | undefined;

  const profile = liveDocument<AgentProfile>({
    key: profileKey(agent),
    initial: agent.defaults,
    read(raw) {
      const stored = normalizeProfile(agent, raw);
      hadOldSubs = hasOldSubs(agent.id, subsOf(raw));
      cardsInMgdl ??= isMgdl(stored.glucoseUnit);
      return stored;
    },
  });

  /** A value typed in one unit must not be read in the other, so the cards change their unit with the profile. */
  function keepCardsInUnit() {
    const inMgdl = isMgdl(profile.get().glucoseUnit);
    if (cardsInMgdl === undefined || cardsInMgdl === inMgdl) return;
    cardsInMgdl = inMgdl;
    void convertCards(agent.id, inMgdl);
  }
  profile.subscribe(keepCardsInUnit);

  let newest: Promise<void>;
  let loads = 0;
  let saves = 0;
  /** How many profiles were sent up, and how many of them were answered or lost. */
  let sent = 0;
  let settled = 0;

  /** Shows the phone's profile, then the one of the signed-in doctor's account; of several readings the newest counts. */
  function load(): Promise<void> {
    newest = read(++loads);
    return newest;
  }

  async function read(turn: number): Promise<void> {
    const settledBefore = settled;
    if (await profile.load()) {
      cardsInMgdl ??= isMgdl(agent.defaults.glucoseUnit);
      keepCardsInUnit();
    }
    await owed.load();
    // A role's profile is in no account: cleared, it would be lost to its owner.
    if (!agent.role) await startOwnProfile();
    const doctor = await storedAccount();
    const reply = await service.profile().catch(() => null);
    const isTheirs = (await storedAccount()) === doctor;
    if (turn !== loads) return newest;
    if (!isTheirs) return load();
    account.set({ loaded: true, loggedIn: Boolean(reply?.loggedIn), name: reply?.doctorName || '' });
    if (!reply?.loggedIn) return;
    // The service may have answered before it heard of a save.
    if (sent !== settledBefore) return;
    await merge(reply.profile);
  }

  /** Notes whose profile the phone holds: on a shared phone the last doctor's must not reach the next one's account. */
  async function startOwnProfile() {
    const key = `${profileKey(agent)}.owner`;
    const [noted, first, doctor] = await Promise.all([
      storage.get(key).catch(() => null),
      firstAccount(),
      storedAccount(),
    ]);
    if (!doctor || noted === doctor) return;
    const owner = noted || first;
    if (owner && owner !== doctor) {
      // The answer to a save that is still under way is the last doctor's, too.
      saves++;
      account.set(NOBODY);
      await Promise.all([
        replace(() => agent.defaults),
        owed.change(() => ({})),
        storage.remove(accountKey).catch(() => {}),
      ]);
    }
    await storage.set(key, doctor).catch(() => {});
  }

  /** Lays the account's profile over the phone's, apart from what the account lacks, which then goes up. */
  async function merge(incoming: unknown) {
    const local = profile.get();
    const held = incoming ? keepClearedChoices(agent, local, normalizeProfile(agent, incoming)) : local;
    const carriesSubs = hadOldSubs && held.subs.length === 0 && local.subs.length > 0;
    const merged = withChanges(agent, carriesSubs ? { ...held, subs: local.subs } : held, owed.get());
    if (incoming) await replace(() => merged);
    await noteAccount();
    const lacks = incoming ? carriesSubs || hasOldSubs(agent.id, subsOf(incoming)) : local.dept !== '';
    if (lacks || Object.keys(owed.get()).length > 0) await save({});
  }

  /** What the cards' unit was may be known only after the change, which waits for the stored profile. */
  async function replace(change: Change<AgentProfile>) {
    await profile.change(change);
    keepCardsInUnit();
  }

  /** Changes the phone's profile, and notes what an account then lacks. Resolves to whether the doctor has one. */
  async function keep(changes: Partial<AgentProfile>): Promise<boolean> {
    const hasAccount = !agent.role && (await storedAccount()) !== null;
    if (hasAccount) await startOwnProfile();
    saves++;
    await Promise.all([
      hasAccount && owed.change(before => ({ ...before, ...changes })),
      replace(value => withChanges(agent, value, changes)),
    ]);
    return hasAccount;
  }

  /**
   * What was learned is among the changes only to be cleared. Resolves to whether the doctor's account holds the profile
   * now; the phone does in any case.
   */
  async function save(changes: Partial<AgentProfile>): Promise<boolean> {
    const hasAccount = await keep(changes);
    // What a phone holds before it has read the account is little but defaults, which must replace nothing there.
    if (hasAccount && !(await accountHolds())) return false;
    const turn = saves;
    const value = profile.get();
    sent++;
    const reply = await service.saveProfile(value, 'learned' in { ...owed.get(), ...changes }).catch(() => null);
    settled++;
    if (!reply?.persisted) return false;
    if (turn === saves) {
      const held = reply.profile ? keepClearedChoices(agent, value, normalizeProfile(agent, reply.profile)) : null;
      // All at once: what is changed while one of them is being written must not be undone by the next.
      await Promise.all([held && replace(() => held), owed.change(() => ({})), noteAccount()]);
    }
    return true;
  }

  return {
    profile,
    account,
    load,
    keep,
    save,
    /** Counts what the doctor asked about. A role agent's host answers with subspecialties of its own, too. */
    learn(subs: readonly string[] | null | undefined) {
      if (subs?.length) void profile.change(value => normalizeProfile(agent, countSubs(value, subs)));
    },
  };
}

/** The doctor's profile for the agent, one for all screens that show it. */
export const profileStore = createOncePer(createProfileStore, agent => agent.id);

/** Whether the phone holds the profile that is shown; it tries once more when it doesn't. */
export const isProfileStored = (agent: AgentDef) => profileStore(agent).profile.change(same => same);
