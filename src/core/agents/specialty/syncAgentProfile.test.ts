/*
 * Tests how a chosen specialty reaches the agent's profile on the phone and in the account.
 * Storage and network are in-memory doubles: the tests put a profile into one or both, run
 * syncAgentProfile, and then compare what is stored and what was sent. The main rule is that only
 * the chosen fields change and the others survive.
 */
import { expect, it } from 'vitest';
import { profileStore } from '#/core/agents/profile/profileStore';
import { getAgent } from '#/core/agents/registry/registry';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { NO_CHOICE } from './choice';
import { syncAgentProfile } from './syncAgentProfile';

/**
 * Gives null if nothing is stored under the agent's key.
 */
const stored = (agent: string) => JSON.parse(memory.texts.get(`qv.agent.${agent}.profile.v1`) ?? 'null');

it('the subspecialties that a cardiologist chooses are also saved in the settings of the cardiology agent', async () => {
  memory.texts.set(
    'qv.agent.cardio.profile.v1',
    JSON.stringify({ subs: ['cad'], title: 'senior', equipment: '导管室' }),
  );
  // The department and title are empty here, so the stored "senior" has to survive.
  await syncAgentProfile({ specialty: 'cardio', dept: '', subs: ['arrhythmia'], title: '' });
  expect(stored('cardio')).toMatchObject({ subs: ['arrhythmia'], title: 'senior', equipment: '导管室' });
});

// Each row holds the agent's id, the subspecialty in the account, the one picked now, and the
// account noted on the phone. The two rows cover queued changes and changes that have to be saved
// again after loading.
it.each([
  ['neuro', 'cvd', 'epilepsy', '13800000001'],
  // The doctor has signed in on a page of the site, so the phone has noted no account.
  ['cardio', 'cad', 'arrhythmia', null],
])(
  "choosing a specialty on a new phone keeps the other settings in the doctor's account: %s",
  async (id, held, picked, noted) => {
    memory.clear();
    network.reset();
    if (noted) memory.texts.set('qv.login.account', noted);
    const account = { subs: [held], title: 'senior', equipment: '24 小时取栓' };
    let reads = 0;
    // The first read starts a second load and is answered at once, while the second read waits 20
    // ms. The counter keeps later reads from starting further loads.
    network.answer = async ({ method }) => {
      if (method === 'POST') return { body: { persisted: true } };
      // The agent's screen opens at the same time and loads the profile, too. Its answer comes later.
      if (++reads === 1) void profileStore(getAgent(id)!).load();
      else await new Promise(resolve => setTimeout(resolve, 20));
      return { body: { loggedIn: true, profile: account } };
    };
    // "attending" is also the default, but here the doctor has chosen it.
    await syncAgentProfile({ specialty: id, dept: '', subs: [picked], title: 'attending' });
    const both = { ...account, subs: [picked], title: 'attending' };
    const sent = network.requests.flatMap(({ body }) => (body ? [JSON.parse(body as string)] : []));
    // The expected list has one entry, so exactly one request with a body may be sent, and it must
    // already contain the merged profile. Sending the phone's defaults first would fail here.
    expect(sent).toMatchObject([{ profile: both }]);
    expect(stored(id)).toMatchObject(both);
  },
);

// The emergency agent is the one to check, because the general pack points to it.
it('choosing the specialty "other" does not change the settings of any agent', async () => {
  await syncAgentProfile({ ...NO_CHOICE, specialty: 'general', title: 'senior' });
  expect(stored('emergency')).toBeNull();
});

it('choosing a specialty does not overwrite a stored profile that cannot be read', async () => {
  // Requests of earlier tests are still in the list, so the test compares its length instead of
  // expecting it to be empty.
  const before = network.requests.length;
  memory.texts.set('qv.agent.gi.profile.v1', JSON.stringify({ equipment: '急诊内镜' }));
  memory.failing = 'reads';
  await syncAgentProfile({ ...NO_CHOICE, specialty: 'gi', title: 'senior' });
  memory.failing = 'none';
  expect(stored('gi')).toEqual({ equipment: '急诊内镜' });
  expect(network.requests).toHaveLength(before);
});
