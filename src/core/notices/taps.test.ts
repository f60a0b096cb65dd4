/*
 * Checks that a tap is recognised as old both within one run, from memory, and after a restart,
 * from storage.
 */
import { expect, test, vi } from 'vitest';

test('a tap on a notification is handled once, even if the system reports it again after a restart', async () => {
  const tap = { id: 'a', data: {} };
  const { memory } = await import('#/platform/testing/storage');
  const first = await import('./taps');
  // The second call gets false because the first notes the id before it waits for storage.
  expect(await Promise.all([first.isNewTap(tap), first.isNewTap(tap)])).toEqual([true, false]);

  vi.resetModules();
  const restarted = await import('./taps');
  (await import('#/platform/testing/storage')).memory.texts = memory.texts;
  expect(await restarted.isNewTap(tap)).toBe(false);
  expect(await restarted.isNewTap({ id: 'b', data: {} })).toBe(true);
});
