/*
 * Checks that a choice of specialty reaches the stored profile of the matching agent and the
 * server, and that it overwrites nothing it shouldn't. Storage and network are in-memory doubles,
 * and each test looks at a different agent's profile.
 */
import { expect, it } from 'vitest';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { NO_CHOICE } from './choice';
import { syncAgentProfile } from './syncAgentProfile';

/**
 * Reads the raw stored text, past the profile store. A missing entry becomes null, so its absence
 * can be tested.
 */
const stored = (agent: string) => JSON.parse(memory.texts.get(`qv.agent.${agent}.profile.v1`) ?? 'null');

// The new subspecialty replaces the stored one and isn't added to it, while the empty title leaves
// "senior" in place.
it("copies the choice into the agent's profile and keeps what was left empty", async () => {
  memory.texts.set(
    'qv.agent.cardio.profile.v1',
    JSON.stringify({ subs: ['cad'], title: 'senior', equipment: '导管室' }),
  );
  await syncAgentProfile({ specialty: 'cardio', dept: '', subs: ['arrhythmia'], title: '' });
  expect(stored('cardio')).toMatchObject({ subs: ['arrhythmia'], title: 'senior', equipment: '导管室' });
  expect(network.requests).toHaveLength(1);
  expect(network.requests[0]).toMatchObject({
    method: 'POST',
    url: expect.stringMatching(/\/api\/agent\/cardio\/profile$/),
  });
});

it('touches no profile for the general pack', async () => {
  // The choice has a title that could be copied, so the missing profile isn't just due to an empty
  // choice.
  await syncAgentProfile({ ...NO_CHOICE, specialty: 'general', title: 'senior' });
  expect(stored('emergency')).toBeNull();
});

it('replaces nothing that it could not read', async () => {
  // Comparing with the count from before makes the check independent of requests that were
  // recorded earlier.
  const before = network.requests.length;
  memory.texts.set('qv.agent.gi.profile.v1', JSON.stringify({ equipment: '急诊内镜' }));
  // With reads failing, the profile can't be loaded, and the sync must end before it saves or
  // sends anything.
  memory.failing = 'reads';
  await syncAgentProfile({ ...NO_CHOICE, specialty: 'gi', title: 'senior' });
  memory.failing = 'none';
  expect(stored('gi')).toEqual({ equipment: '急诊内镜' });
  expect(network.requests).toHaveLength(before);
});
