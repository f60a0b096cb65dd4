import { agentApi } from '#/agents/client/agentApi';
import type { AgentDef, AgentProfile } from '#/agents/registry/types';
import { firstAccount, storedAccount } from '#/core/auth/session';
import { hasOldSubs } from '#/core/specialtyPacks/subspecialtyRenames';
import { asRecord } from '#/core/state/json';
import { liveDocument } from '#/core/state/liveDocument';
import { liveValue } from '#/core/state/liveValue';
import { onePer } from '#/core/state/onePer';
import { storage } from '#/platform/storage';
import { countSubs, keepClearedChoices, normalizeProfile, profileKey } from './agentProfile';
import { convertCards, isMgdl } from './bedsideCard';

/** `loaded` turns true once the service has answered or failed. */
export type Account = { loaded: boolean; loggedIn: boolean; name: string };

const subsOf = (raw: unknown): unknown => asRecord(raw).subs;

export function createProfileStore(agent: AgentDef) {
  const service = agentApi(agent);
  const account = liveValue<Account>({ loaded: false, loggedIn: false, name: '' });

  /**
   * What the phone knows of the profile in its doctor's account: nothing before it was read there once, and that it
   * lacks something from a save until the service has said that it holds it.
   */
  const accountKey = `${profileKey(agent)}.account`;
  const accountHolds = () => storage.get(accountKey).catch(() => null);
  const noteAccount = (state: 'all' | 'less') => storage.set(accountKey, state).catch(() => {});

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
  let savesUnderWay = 0;

  /** Shows the phone's profile, then the one of the signed-in doctor's account; of several readings the newest counts. */
  function load(): Promise<void> {
    newest = read(++loads);
    return newest;
  }

  async function read(turn: number): Promise<void> {
    const savesBefore = saves;
    const saving = savesUnderWay > 0;
    if (await profile.load()) {
      cardsInMgdl ??= isMgdl(agent.defaults.glucoseUnit);
      keepCardsInUnit();
    }
    const reply = await service.profile().catch(() => null);
    if (turn !== loads) return newest;
    account.set({ loaded: true, loggedIn: Boolean(reply?.loggedIn), name: reply?.doctorName || '' });
    // The service may have answered before it heard of a save.
    if (saving || saves !== savesBefore) return;
    // A role's profile is in no account: cleared, it would be lost to its owner.
    if (!agent.role) await startOwnProfile();
    if (!reply?.loggedIn) return;
    if ((await accountHolds()) === 'less') {
      await save(profile.get());
      return;
    }
    await merge(reply.profile);
    await noteAccount('all');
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
      await replace(agent.defaults);
      await storage.remove(accountKey).catch(() => {});
    }
    await storage.set(key, doctor).catch(() => {});
  }

  async function merge(incoming: unknown) {
    const local = profile.get();
    if (!incoming) {
      if (local.dept) upload(local);
      return;
    }
    let merged = keepClearedChoices(agent, local, normalizeProfile(agent, incoming));
    const carriesSubs = hadOldSubs && merged.subs.length === 0 && local.subs.length > 0;
    if (carriesSubs) merged = { ...merged, subs: local.subs };
    if (carriesSubs || hasOldSubs(agent.id, subsOf(incoming))) upload(merged);
    await replace(merged);
  }

  /** What the cards' unit was may be known only after the change, which waits for the stored profile. */
  async function replace(next: AgentProfile) {
    await profile.change(() => next);
    keepCardsInUnit();
  }

  function upload(value: AgentProfile) {
    service.saveProfile(value).catch(() => {});
  }

  /** Resolves to whether the doctor's account holds the profile now; the phone does in any case. */
  async function save(next: AgentProfile, resetLearned = false): Promise<boolean> {
    const turn = ++saves;
    const saved = normalizeProfile(agent, next);
    savesUnderWay++;
    try {
      const owes = !agent.role && (await storedAccount()) !== null;
      if (owes) await startOwnProfile();
      await replace(saved);
      // What a phone holds before it has read the account is little but defaults, which must replace nothing there.
      if (owes && !(await accountHolds())) return false;
      if (owes) await noteAccount('less');
      const reply = await service.saveProfile(saved, resetLearned);
      if (owes && reply.persisted && turn === saves) await noteAccount('all');
      if (reply.persisted && reply.profile && turn === saves) {
        await replace(keepClearedChoices(agent, saved, normalizeProfile(agent, reply.profile)));
      }
      return Boolean(reply.persisted);
    } catch {
      return false;
    } finally {
      savesUnderWay--;
    }
  }

  return {
    profile,
    account,
    load,
    save,
    /** Counts what the doctor asked about. A role agent's host answers with subspecialties of its own, too. */
    learn(subs: readonly string[] | null | undefined) {
      if (subs?.length) void profile.change(value => normalizeProfile(agent, countSubs(value, subs)));
    },
  };
}

/** The doctor's profile for the agent, one for all screens that show it. */
export const profileStore = onePer(createProfileStore, agent => agent.id);

/** Whether the phone holds the profile that is shown; it tries once more when it doesn't. */
export const isProfileStored = (agent: AgentDef) => profileStore(agent).profile.change(same => same);
