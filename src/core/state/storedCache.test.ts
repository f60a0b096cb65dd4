/*
 * Checks that the cache shares a running fetch, forgets it after a failure, and uses a stored
 * entry only within its age limit.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { memory } from '#/platform/testing/storage';
import { asRecord, asText } from './json';
import { storedCache } from './storedCache';

const MAX_AGE = 1000;
const newCache = () =>
  storedCache({ prefix: 'notes.', maxAge: MAX_AGE, read: json => ({ text: asText(asRecord(json).text) }) });

beforeEach(() => memory.clear());

test('two simultaneous calls for the same data send only one request', async () => {
  const cache = newCache();
  const fetchNote = vi.fn(async () => ({ text: 'new' }));
  fetchNote.mockRejectedValueOnce(new Error('offline'));
  const both = [cache.load('a', fetchNote), cache.load('a', fetchNote)];
  expect((await Promise.allSettled(both)).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  // The failed fetch was removed when it ended, so this call starts a second one instead of
  // getting the old rejection.
  expect(await cache.load('a', fetchNote)).toMatchObject({ text: 'new' });
  expect(fetchNote).toHaveBeenCalledTimes(2);
});

test.each([
  ['stored just now', 0, 'stored'],
  ['stored too long ago', -MAX_AGE, 'new'],
  ['stored with a time in the future', 60_000, 'new'],
])('stored data are used only while they are fresh: %s', async (_, later, text) => {
  // With `Date` frozen, the ages are exactly 0, 1000 and -60,000 ms. An entry exactly at the limit
  // is already too old, since 1000 < 1000 is false.
  vi.useFakeTimers({ now: 1_800_000_000_000, toFake: ['Date'] });
  memory.texts.set('notes.a', JSON.stringify({ text: 'stored', at: Date.now() + later }));
  expect(await newCache().load('a', async () => ({ text: 'new' }))).toMatchObject({ text });
  vi.useRealTimers();
});
