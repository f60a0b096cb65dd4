/*
 * Runs `createProfileStore` against a storage and a network that live in memory, and checks how
 * the phone's profile and the account's profile are merged, sent and kept apart. Tests put texts
 * into the storage, choose what the service answers, then call `load`, `save` or `learn` and
 * compare the shown profile, the stored text and the bodies that were sent. A second
 * `createProfileStore` call for the same agent acts like a new opening of the app: it starts from
 * the defaults and knows only what the storage holds. Glucose conversion and `learn` go on in the
 * background, so their stored results are awaited with `vi.waitFor`.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import type { AgentDef } from '#/core/agents/registry/types';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { profileKey } from './agentProfile';
import { cardStore } from './bedsideCard';
import { createProfileStore } from './profileStore';

const emergency = getAgent('emergency')!;

beforeEach(() => {
  memory.clear();
  network.reset();
});

/**
 * Writes the profile as it is, without `normalizeProfile`, so a test can store a partial profile
 * or old codes.
 */
const store = (agent: AgentDef, profile: object) => memory.texts.set(profileKey(agent), JSON.stringify(profile));
const stored = (agent: AgentDef) => JSON.parse(memory.texts.get(profileKey(agent)) ?? 'null');
/**
 * Requests without a body, such as those that load a profile, are left out. So the length of this
 * list is the number of saves that were tried, including failed ones.
 */
const sent = () => network.requests.flatMap(({ body }) => (body ? [JSON.parse(body as string)] : []));

/** Lets the service answer with a signed-in doctor, his profile, and `saved` for each save. */
const signedIn = (profile: unknown, saved: object = { persisted: true }) => {
  network.answer = ({ method }) => ({
    body: method === 'GET' ? { loggedIn: true, profile, doctorName: '林知远' } : saved,
  });
};

describe('loading an agent profile', () => {
  it("the profile in the doctor's account replaces the one on the phone", async () => {
    store(emergency, { dept: 'ed', title: '', equipment: '旧' });
    signedIn({ ...emergency.defaults, dept: 'icu' });
    const { profile, account, load } = createProfileStore(emergency);
    // Before `load`, the store has not read the phone, so it shows the agent's own defaults
    // object.
    expect(profile.get()).toBe(emergency.defaults);
    await load();
    expect(account.get()).toEqual({ loaded: true, loggedIn: true, name: '林知远' });
    // `title` stays empty because the phone has it as a cleared choice, which `keepClearedChoices`
    // keeps. The equipment "旧" is no such choice, so the account's value replaces it.
    expect(profile.get()).toEqual({ ...emergency.defaults, dept: 'icu', title: '' });
    expect(stored(emergency)).toEqual(profile.get());
    expect(sent()).toEqual([]);
  });

  it("old subspecialty codes in the doctor's stored profile are replaced by the new codes", async () => {
    store(emergency, { subs: ['sepsis', 'resus', 'icu'] });
    signedIn(emergency.defaults);
    const { profile, load } = createProfileStore(emergency);
    await load();
    // "sepsis" and "resus" both become "resus_shock", which is listed once. The account has no
    // subspecialties, so the phone's renamed ones are taken over and sent there.
    expect(profile.get().subs).toEqual(['resus_shock', 'icu']);
    expect(sent()).toMatchObject([{ profile: { subs: ['resus_shock', 'icu'] }, resetLearned: false }]);
  });

  it.each([
    ['ed', 1],
    ['', 0],
  ])(
    `the app sends a new doctor's profile to the server only after the doctor has chosen a department: department "%s"`,
    async (dept, times) => {
      store(emergency, { dept });
      signedIn(null);
      await createProfileStore(emergency).load();
      // The account is empty in both cases. With "ed", `load` itself calls `save({})`. With an
      // empty department and no waiting changes, it sends nothing.
      expect(sent()).toHaveLength(times);
    },
  );

  it("on a shared phone, one doctor's profile is never shown to the next doctor or sent to his account", async () => {
    store(emergency, { dept: 'ed' });
    const signInAs = (account: string) => memory.texts.set('qv.login.account', account);
    signedIn(null);
    signInAs('13800000001');
    await createProfileStore(emergency).load();
    expect(sent()).toMatchObject([{ profile: { dept: 'ed' } }]);
    signInAs('13800000002');
    const { profile, account, load, save } = createProfileStore(emergency);
    await load();
    expect(profile.get()).toEqual(emergency.defaults);
    expect(sent()).toHaveLength(1);

    // The first doctor has signed in again, on a slow connection. The second doctor's profile must not be shown.
    await save({ equipment: '乙' });
    signInAs('13800000001');
    const answers: ((answer: { body: unknown }) => void)[] = [];
    network.answer = () => new Promise(resolve => answers.push(resolve));
    const loading = load();
    // `load` asks the service only after it has reset the last doctor's profile. So once the
    // request is there, the next line can check that nothing of that doctor is left on the screen.
    await vi.waitFor(() => expect(answers).toHaveLength(1));
    expect([profile.get(), account.get().name]).toEqual([emergency.defaults, '']);
    // Now the second doctor has signed in again. The late answer for the first doctor must not be shown.
    signInAs('13800000002');
    answers[0]!({ body: { loggedIn: true, profile: { equipment: '甲' } } });
    // The second request shows that `load` noticed the other account when the first answer came,
    // dropped that answer and started again.
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    answers[1]!({ body: { loggedIn: true, profile: null } });
    // The first promise also waits for the restarted load, so the profile is final here.
    await loading;
    expect(profile.get()).toEqual(emergency.defaults);
  });

  it('on a shared phone, a doctor never sees a profile that may belong to another doctor', async () => {
    store(emergency, { dept: 'ed' });
    // No owner is noted for this profile yet, so the first account on the phone counts as the
    // owner. It differs from the present account, and the profile is reset although the service
    // fails.
    memory.texts.set('qv.login.first', '13800000001').set('qv.login.account', '13800000002');
    network.answer = () => ({ status: 500 });
    const { profile, load } = createProfileStore(emergency);
    await load();
    expect(profile.get()).toEqual(emergency.defaults);
    expect(sent()).toEqual([]);
  });

  it("the doctor's profile stays on the phone if the server fails or the doctor is not signed in", async () => {
    store(emergency, { dept: 'ed' });
    const { profile, account, load } = createProfileStore(emergency);
    await load();
    expect(profile.get().dept).toBe('ed');
    // `loaded` is true even without a usable answer, so a screen that waits for it does not wait
    // forever.
    expect(account.get()).toEqual({ loaded: true, loggedIn: false, name: '' });
  });

  it("a newly saved profile is not replaced by an older one that arrives from the doctor's account", async () => {
    let answer = (_: { body: unknown }) => {};
    network.answer = ({ method }) =>
      method === 'GET' ? new Promise(resolve => (answer = resolve)) : { body: { persisted: true } };
    const { profile, account, load, save } = createProfileStore(emergency);
    const loading = load();
    // The load must have sent its request before the save starts. Only then is the reply older
    // than the saved profile.
    await vi.waitFor(() => expect(network.requests).toHaveLength(1));
    await save({ dept: 'icu' });
    answer({ body: { loggedIn: true, profile: { dept: 'ed' } } });
    await loading;
    // No account is stored on the phone here, so `save` sends at once and the running load treats
    // its reply as outdated. It skips the profile in the reply, but still takes over the sign-in
    // state.
    expect(profile.get().dept).toBe('icu');
    expect(account.get().loggedIn).toBe(true);
  });
});

describe("profile changes that the doctor's account does not have yet", () => {
  const signInAs = (account: string) => memory.texts.set('qv.login.account', account);
  // The answer to a load stays the same whatever was saved before. So "旧" in a later check means
  // that the profile came from the account and no waiting change was put over it.
  const answerSaves = (answer: object) => {
    network.answer = ({ method }) =>
      method === 'GET' ? { body: { loggedIn: true, profile: { equipment: '旧', title: 'senior' } } } : answer;
  };

  it.each([
    ['the connection failed', { status: 502 }],
    ['the session had ended', { body: { persisted: false } }],
  ])("profile changes that did not reach the doctor's account are sent again later: %s", async (_, answer) => {
    signInAs('13800000001');
    answerSaves(answer);
    const { load, save } = createProfileStore(emergency);
    await load();
    expect(await save({ equipment: '无导管室' })).toBe(false);
    // The save fails again at the next opening, and succeeds at the one after that.
    await createProfileStore(emergency).load();
    answerSaves({ body: { persisted: true } });
    await createProfileStore(emergency).load();
    expect(sent()).toHaveLength(3);
    expect(sent().at(-1)).toMatchObject({ profile: { equipment: '无导管室', title: 'senior' } });
    const after = createProfileStore(emergency);
    await after.load();
    // The third save succeeded and emptied the waiting changes. This load therefore sends nothing,
    // and shows the account's "旧" again.
    expect([sent().length, after.profile.get().equipment]).toEqual([3, '旧']);
  });

  it("the default profile of a new phone does not overwrite the profile in the doctor's account", async () => {
    signInAs('13800000001');
    const { load, save } = createProfileStore(emergency);
    // The service gives no signed-in answer yet, so the phone does not note that it has read the
    // account's profile. That is why the save below sends nothing and returns false.
    await load();
    answerSaves({ body: { persisted: true } });
    expect(await save({ dept: 'icu' })).toBe(false);
    expect(sent()).toEqual([]);
    const next = createProfileStore(emergency);
    await next.load();
    const both = { dept: 'icu', equipment: '旧', title: 'senior' };
    // The waiting department is put over the account's profile, and the result is sent. The
    // phone's default equipment and title are not part of the waiting changes, so they don't
    // replace the account's.
    expect([next.profile.get(), ...sent()]).toMatchObject([both, { profile: both, resetLearned: false }]);
  });

  it("a change to the doctor's profile is not lost if the profile is still loading", async () => {
    signInAs('13800000001');
    let answer = () => {};
    network.answer = ({ method }) =>
      method === 'GET'
        ? new Promise(resolve => (answer = () => resolve({ body: { loggedIn: true, profile: { equipment: '旧' } } })))
        : { body: { persisted: true } };
    const { load, save } = createProfileStore(emergency);
    const loading = load();
    await vi.waitFor(() => expect(network.requests).toHaveLength(1));
    await save({ dept: 'icu' });
    answer();
    await loading;
    // The early save only queued the department, because the account's profile had not been read.
    // As nothing was sent, the reply does not count as outdated, and the load merges it with the
    // queued change.
    expect(sent()).toMatchObject([{ profile: { dept: 'icu', equipment: '旧' } }]);
  });

  it('after the doctor has deleted the topics that an agent remembers, they do not come back from the server', async () => {
    signInAs('13800000001');
    const learned = { icu: 3 };
    network.answer = ({ method }) =>
      method === 'GET' ? { body: { loggedIn: true, profile: { learned } } } : { status: 502 };
    const { load, save } = createProfileStore(emergency);
    await load();
    await save({ learned: {} });
    const next = createProfileStore(emergency);
    await next.load();
    expect(next.profile.get().learned).toEqual({});
    // The second request still has `resetLearned`, because the queued changes contain the key
    // `learned`. The key decides, even though its value is empty.
    expect(sent()).toMatchObject([{ resetLearned: true }, { profile: { learned: {} }, resetLearned: true }]);
  });

  it("on a shared phone, one doctor's unsent profile changes are deleted when the next doctor signs in", async () => {
    signInAs('13800000001');
    answerSaves({ status: 502 });
    const { profile, load, save } = createProfileStore(emergency);
    await load();
    await save({ equipment: '无导管室' });
    const before = sent().length;
    signInAs('13800000002');
    // The second doctor's own profile is not loaded yet.
    await save({});
    await load();
    expect([sent().length, profile.get().equipment]).toEqual([before, '旧']);
  });
});

describe('saving an agent profile', () => {
  it("a profile counts as saved only if the doctor's account has stored it", async () => {
    const { save } = createProfileStore(emergency);
    // Without an account on the phone, `save` does not wait for the account's profile to be read.
    // It sends the profile, but the service does not confirm it.
    expect(await save({ dept: 'ed' })).toBe(false);
    expect(stored(emergency)).toMatchObject({ dept: 'ed' });
    signedIn(null, { persisted: true, profile: { dept: 'icu', title: 'attending' } });
    expect(await save({ title: '', learned: {} })).toBe(true);
    // The department comes from the profile in the service's reply. The title "attending" in the
    // same reply does not replace the one that the doctor has just cleared.
    expect(stored(emergency)).toMatchObject({ dept: 'icu', title: '' });
    expect(sent().at(-1)).toMatchObject({ resetLearned: true });
  });

  it("when the app adds a topic to the doctor's profile, the department in the profile is not lost", async () => {
    store(emergency, { dept: 'ed' });
    createProfileStore(emergency).learn(['icu']);
    await vi.waitFor(() => expect(stored(emergency)).toMatchObject({ dept: 'ed', learned: { icu: 1 } }));

    const late = createProfileStore(emergency);
    memory.failing = 'reads';
    await late.load();
    late.learn(['icu']);
    late.learn([]);
    // Lets the work that has begun run while reads still fail. Otherwise it might read the storage
    // after `failing` is set back.
    await new Promise(resolve => setTimeout(resolve));
    memory.failing = 'none';
    late.learn(['tox']);
    // "icu" was 1 in the storage and was counted once more while reads failed, which makes 2. The
    // empty list counted nothing.
    await vi.waitFor(() => expect(stored(emergency)).toMatchObject({ dept: 'ed', learned: { icu: 2, tox: 1 } }));
  });
});

it('an agent remembers which topics the doctor asks about, but only topics of its own specialty', () => {
  const { profile, learn } = createProfileStore(getAgent('gi')!);
  learn(['resus_shock', 'ibd']);
  // `learn` returns no promise, but the shown profile has the new count at once.
  expect(profile.get().learned).toEqual({ ibd: 1 });
});

describe("the glucose values in an agent's form", () => {
  // Must match the key that `cardStore` builds for an agent's id, or the store would not find
  // these values.
  const cardKey = (agent: AgentDef) => `qv.agent.${agent.id}.card.v1`;
  const glucose = (agent: AgentDef) => JSON.parse(memory.texts.get(cardKey(agent))!).params.glu;
  const storeCard = (agent: AgentDef, glu: string) =>
    memory.texts.set(cardKey(agent), JSON.stringify({ params: { hr: '90', glu }, flags: [] }));

  it("if the doctor chooses another glucose unit, all glucose values already typed into the agent's form are converted", async () => {
    const agent = getAgent('endo')!;
    store(agent, { glucoseUnit: 'mgdl' });
    storeCard(agent, '100');
    const wardKey = 'qv.agent.endo@p1.card.v1';
    memory.texts.set(wardKey, JSON.stringify({ params: { glu: '180' }, flags: [] }));
    const { save } = createProfileStore(agent);
    await save({ glucoseUnit: 'mmol' });
    // 100 / 18 is 5.56, rounded to one decimal: 5.6.
    await vi.waitFor(() => expect(glucose(agent)).toBe('5.6'));
    expect(cardStore(agent.id).get().params).toEqual({ hr: '90', glu: '5.6' });
    await vi.waitFor(() => expect(JSON.parse(memory.texts.get(wardKey)!).params.glu).toBe('10'));
    // An empty unit counts as mmol/L, like the unit before it, so nothing is converted here.
    await save({ glucoseUnit: '' });
    await save({ glucoseUnit: 'mgdl' });
    // 5.6 × 18 is 100.8, rounded to 101. Converting there and back does not restore the typed 100.
    await vi.waitFor(() => expect(glucose(agent)).toBe('101'));
  });

  it("after the doctor has changed the glucose unit on another device, this phone converts the glucose value in the agent's form", async () => {
    const agent = getAgent('peds')!;
    store(agent, { glucoseUnit: 'mgdl' });
    storeCard(agent, '180');
    const { load } = createProfileStore(agent);
    await load();
    // The first load only learns that the stored values are in mg/dL. Reading that unit is not a
    // change, so 180 stays.
    expect(glucose(agent)).toBe('180');
    signedIn({ glucoseUnit: 'mmol' });
    await load();
    await vi.waitFor(() => expect(glucose(agent)).toBe('10'));
  });
});
