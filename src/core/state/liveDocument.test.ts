/*
 * Runs live documents against a storage in memory whose reads or writes can be made to fail. Each
 * test creates its own document, but the set of unsaved documents is shared by the whole module,
 * so a document left unsaved would be stored again by a later test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { storage } from '#/platform/storage';
import { setPresence } from '#/platform/testing/foreground';
import { memory } from '#/platform/testing/storage';
import { liveDocument, saveUnsavedDocuments } from './liveDocument';

const key = 'qv.beds';
/**
 * Returns null for a JSON null and throws for an object, which has no `map`. Both count as damaged
 * data.
 */
const beds = () =>
  liveDocument<number[]>({ key, initial: [], read: json => (json === null ? null : (json as number[]).map(Number)) });
const admit = (bed: number) => (before: number[]) => [...before, bed];

beforeEach(() => memory.clear());

test('if the doctor enters something before the stored data are loaded, both are kept', async () => {
  memory.texts.set(key, '[1]');
  const document = beds();
  const saved = [document.change(admit(2)), document.change(admit(3))];
  // The changes show at once on the empty initial list. After the read they run again on [1],
  // which gives [1,2,3].
  expect([document.isReady(), document.get()]).toEqual([false, [2, 3]]);
  expect(await Promise.all(saved)).toEqual([true, true]);
  expect([document.isReady(), memory.texts.get(key)]).toEqual([true, '[1,2,3]']);
});

test('loading stored data again does not redraw the screen if the data are unchanged', async () => {
  const document = beds();
  await document.change(admit(1));
  const shown = document.get();
  await document.load();
  // `toBe` compares identity: the load parses a new array with the same content, and the old one
  // must stay.
  expect(document.get()).toBe(shown);
});

test('stored data that could not be read are never overwritten', async () => {
  memory.texts.set(key, '[1]');
  const document = beds();
  memory.failing = 'reads';
  expect([await document.load(), document.isReady()]).toEqual([false, true]);
  // The change tries the read again. As that fails too, nothing is written, and the change waits
  // for the next attempt.
  expect(await document.change(admit(2))).toBe(false);
  expect(memory.texts.get(key)).toBe('[1]');

  memory.failing = 'none';
  expect(await document.change(admit(3))).toBe(true);
  expect(memory.texts.get(key)).toBe('[1,2,3]');
});

test("if the phone's storage fails, the doctor's changes are kept and stored later", async () => {
  memory.texts.set(key, '[1]');
  const document = beds();
  await document.load();
  memory.failing = 'writes';
  expect(await document.change(admit(2))).toBe(false);
  // The stored text is still [1], and this load must not replace the newer value with it.
  await document.load();
  expect(document.get()).toEqual([1, 2]);

  memory.failing = 'none';
  await saveUnsavedDocuments();
  expect(memory.texts.get(key)).toBe('[1,2]');
});

test('to keep typing fast, a very long patient list is stored only when the doctor stops typing or leaves the app', async () => {
  // As JSON, this list has 588,891 characters, well above the length from which writes are
  // delayed.
  const ward = Array.from({ length: 100_000 }, (_, bed) => bed);
  memory.texts.set(key, JSON.stringify(ward));
  const document = beds();
  await document.load();
  const write = vi.spyOn(storage, 'set');
  const typed = [document.change(admit(1)), document.change(admit(2))];
  expect([document.get().length, write.mock.calls.length]).toEqual([100_002, 0]);
  // Both changes wait for the same delayed write.
  expect([await Promise.all(typed), write.mock.calls.length]).toEqual([[true, true], 1]);

  const last = document.change(admit(3));
  setPresence('background');
  // Writes at once, although the pause after the third change is still running.
  await saveUnsavedDocuments();
  expect(memory.texts.get(key)).toMatch(/,1,2,3]$/);
  // Fake timers stand still, like the timers of an app in the background.
  vi.useFakeTimers();
  expect(await document.change(admit(4))).toBe(true);
  vi.useRealTimers();
  expect(memory.texts.get(key)).toMatch(/,1,2,3,4]$/);
  // The delayed write finds everything stored and doesn't write again, so the count stays at 3.
  expect([await last, write.mock.calls.length]).toEqual([true, 3]);
  setPresence('active');
});

// The texts fail in three ways: the first can't be parsed, the second is read as null, and the
// third makes the reader throw.
test.each(['[1,', 'null', '{"revivingThrows":1}'])(
  'damaged stored data are copied before they are overwritten: %s',
  async text => {
    memory.texts.set(key, text);
    const document = beds();
    memory.failing = 'writes';
    // The copy can't be written either, so the damaged text must stay where it is.
    expect(await document.change(admit(2))).toBe(false);
    memory.failing = 'none';
    expect(await document.change(admit(3))).toBe(true);
    expect(Object.fromEntries(memory.texts)).toEqual({ [key]: '[2,3]', 'qv.damaged.qv.beds': text });
  },
);
