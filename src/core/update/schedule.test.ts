/*
 * Drives the update schedule through one session in which leaving the app must not restart it
 * until the last step. The fake update state says that an update is waiting, so the steps differ
 * just in what holds the restart back. They share the fake clock and the storage, so their order
 * matters.
 */
import { expect, test, vi } from 'vitest';
import { liveDocument } from '#/core/state/liveDocument';
import { restartHold } from '#/platform/restartHold';
import { setPresence } from '#/platform/testing/foreground';
import { memory } from '#/platform/testing/storage';
import { applyOta } from './appUpdate';
import { startUpdateChecks } from './schedule';

vi.mock('./appUpdate', () => ({
  updateState: { get: () => ({ otaPending: true }), set() {} },
  applyOta: vi.fn(),
  checkNativeRelease: async () => {},
}));

async function restartsWhenAppIsLeft(afterMs: number) {
  vi.mocked(applyOta).mockClear();
  await vi.advanceTimersByTimeAsync(afterMs);
  setPresence('background');
  // Lets the pending save settle, because the restart waits for its result.
  await vi.advanceTimersByTimeAsync(0);
  return vi.mocked(applyOta).mock.calls.length > 0;
}

test('an update does not restart the app while the camera is open or data are unsaved', async () => {
  vi.useFakeTimers();
  startUpdateChecks();

  const closeCamera = restartHold.begin();
  expect(await restartsWhenAppIsLeft(60_000)).toBe(false);
  closeCamera();

  await restartHold.during(Promise.resolve('the share sheet answers before it shows'));
  // The hold outlasts its promise: 500 ms later it still blocks the restart.
  expect(await restartsWhenAppIsLeft(500)).toBe(false);

  memory.failing = 'writes';
  await liveDocument({ key: 'qv.note', initial: '', read: String }).change(() => '复查血钾');
  expect(await restartsWhenAppIsLeft(60_000)).toBe(false);

  memory.failing = 'none';
  expect(await restartsWhenAppIsLeft(0)).toBe(true);
  expect(memory.texts.get('qv.note')).toBe('"复查血钾"');
});
