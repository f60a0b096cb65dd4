/*
 * Checks what loading and writing report when the storage holds a usable text, a damaged one or
 * none, and when it fails. Switching `memory.failing` between steps lets the storage fail and
 * recover while the same document object stays in use. This shows that a write after a failed load
 * reads first and does not replace what it finds.
 */
import { beforeEach, expect, it } from 'vitest';
import { memory } from '#/platform/testing/storage';
import { storedDocument } from './storedDocument';

type Note = { text: string };

const key = 'qv.note';
const note = (onRecovered?: (stored: Note) => void) =>
  storedDocument<Note>({
    key,
    read: json => (typeof json === 'object' && json !== null && 'text' in json ? (json as Note) : null),
    onRecovered,
  });

beforeEach(() => memory.clear());

it.each([
  ['found', '{"text":"a"}', { state: 'found', value: { text: 'a' } }],
  ['absent', null, { state: 'absent' }],
  ['damaged text', '{"text":', { state: 'damaged' }],
  ['damaged shape', 'null', { state: 'damaged' }],
])('tells what loading came to: %s', async (_, stored, expected) => {
  if (stored !== null) memory.texts.set(key, stored);
  expect(await note().load()).toEqual(expected);
});

it('keeps the stored document when it could not be read', async () => {
  memory.texts.set(key, '{"text":"kept"}');
  const recovered: Note[] = [];
  const document = note(stored => recovered.push(stored));
  memory.failing = 'reads';
  expect(await document.load()).toEqual({ state: 'failed' });
  expect(await document.write({ text: 'default' })).toBe(false);

  memory.failing = 'none';
  // Both writes wait for one shared read. It finds the stored text, so both are dropped and
  // `onRecovered` runs once, not twice.
  const writes = [document.write({ text: 'default 1' }), document.write({ text: 'default 2' })];
  expect(await Promise.all(writes)).toEqual([false, false]);
  expect(recovered).toEqual([{ text: 'kept' }]);
  expect(memory.texts.get(key)).toBe('{"text":"kept"}');

  // The successful read is remembered, so this write goes straight to the storage.
  expect(await document.write({ text: 'kept and changed' })).toBe(true);
  expect(memory.texts.get(key)).toBe('{"text":"kept and changed"}');
});

it('writes after a failed load once nothing turns out to be stored', async () => {
  const document = note();
  memory.failing = 'reads';
  await document.load();
  memory.failing = 'none';
  // The shared read finds nothing this time. Only the newest value is stored, and both calls
  // report that one write.
  const writes = [document.write({ text: '1' }), document.write({ text: '2' })];
  expect(await Promise.all(writes)).toEqual([true, true]);
  expect(memory.texts.get(key)).toBe('{"text":"2"}');
});

it('reports a write that failed', async () => {
  const document = note();
  // Without this load, the write would first read the storage. Now it is the failing write itself
  // that returns false.
  await document.load();
  memory.failing = 'writes';
  expect(await document.write({ text: 'lost' })).toBe(false);
});
