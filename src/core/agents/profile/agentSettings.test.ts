/*
 * Checks that the settings of an agent survive storing and fall back to defaults if nothing usable
 * can be read.
 */
import { afterEach, expect, it } from 'vitest';
import { getAgent } from '#/core/agents/registry/registry';
import { memory } from '#/platform/testing/storage';
import { loadAttach, loadKbSort, saveAttach } from './agentSettings';

const agent = getAgent('cardio')!;

afterEach(() => memory.clear());

it('the values typed at the bedside are sent with a question until the doctor switches this off', async () => {
  expect(await loadAttach(agent)).toBe(true);
  await saveAttach(agent, false);
  expect(await loadAttach(agent)).toBe(false);
  for (const [stored, read] of [
    ['hot', 'hot'],
    ['rel', 'new'],
  ]) {
    memory.texts.set('qv.agent.cardio.kbsort.v1', stored!);
    expect(await loadKbSort(agent)).toBe(read);
  }
  // A failed read counts as nothing stored, so the defaults apply although `0` is still stored for
  // the switch.
  memory.failing = 'all';
  expect([await loadAttach(agent), await loadKbSort(agent)]).toEqual([true, 'new']);
});
