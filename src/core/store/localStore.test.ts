/*
 * Runs the store's operations and compares two views of the result: the state in use, from `now`,
 * and the JSON in the storage, from `stored`. A change shows in `now` at once but reaches the
 * storage later, so the tests let `pendingWrites` pass before they expect it in `stored`.
 */
import { beforeEach, expect, test } from 'vitest';
import { memory } from '#/platform/testing/storage';
import { createLocalStore } from './localStore';
import { DEFAULT_PREFS, DEFAULT_STATE } from './storeState';

const KEY = 'qv.app.state.v1';
const stored = () => JSON.parse(memory.texts.get(KEY) ?? 'null');
/**
 * A timer callback runs after the promise steps that are already queued, so a write that needs
 * only such steps is finished by then.
 */
const pendingWrites = () => new Promise(resolve => setTimeout(resolve));

async function start(text?: string) {
  if (text !== undefined) memory.texts.set(KEY, text);
  const store = createLocalStore();
  await store.load();
  await pendingWrites();
  return { ...store.operations, now: () => store.document.get() };
}

beforeEach(() => memory.clear());

test('the app stores no settings on the phone until the doctor changes one', async () => {
  const { setPrefs, now } = await start();
  expect(now()).toEqual(DEFAULT_STATE);
  // With nothing stored, the state is still the `DEFAULT_STATE` object itself, and `load` writes
  // back only a state that is another object.
  expect(memory.texts.has(KEY)).toBe(false);
  setPrefs({ acceptedDisclaimer: true });
  await pendingWrites();
  expect(stored()).toEqual({ ...DEFAULT_STATE, prefs: { ...DEFAULT_PREFS, acceptedDisclaimer: true } });
});

test('data from another version of the app are kept, and missing settings get their defaults', async () => {
  const favorite = { kind: 'tool', key: 'egfr', title: 'eGFR', at: 1 };
  const record = { prefs: { theme: 'dark', later: 1 }, favorites: [favorite], recents: 'none', added: [2] };
  const { now } = await start(JSON.stringify(record));
  const expected = {
    ...DEFAULT_STATE,
    prefs: { ...DEFAULT_PREFS, theme: 'dark', later: 1 },
    favorites: [favorite],
    added: [2],
  };
  expect(now()).toEqual(expected);
  // No operation was called here. `load` itself applies a copy of the state, and that stores the
  // completed record.
  expect(stored()).toEqual(expected);
});

test.each(['{"prefs":', 'null', '[]'])(
  'damaged settings are not overwritten until the doctor changes something: %s',
  async text => {
    const { now, clearRecents } = await start(text);
    expect(now()).toEqual(DEFAULT_STATE);
    expect(memory.texts.get(KEY)).toBe(text);
    // Clearing an empty list leaves the content equal to the defaults but still counts as a
    // change, so it replaces the damaged text.
    clearRecents();
    await pendingWrites();
    expect(stored()).toEqual(DEFAULT_STATE);
  },
);

test("if the saved settings can't be read for a moment, changing one setting does not delete the others", async () => {
  const record = { ...DEFAULT_STATE, prefs: { ...DEFAULT_PREFS, specialty: 'imaging' } };
  memory.failing = 'reads';
  const { now, setPrefs, addHandoff } = await start(JSON.stringify(record));
  setPrefs({ acceptedDisclaimer: true });
  await pendingWrites();
  // Storing now would replace a record that could not be read, so the change stays in memory. The
  // next change stores it together with the recovered `specialty`.
  expect(stored()).toEqual(record);

  memory.failing = 'none';
  addHandoff('12', '复查血钾');
  await pendingWrites();
  expect(now().prefs).toMatchObject({ specialty: 'imaging', acceptedDisclaimer: true });
  expect(now().handoff).toHaveLength(1);
  expect(stored()).toEqual(now());
});

test('removing a calculator from the favourites does not remove a decision pathway with the same id', async () => {
  const { now, toggleFavorite } = await start();
  const tool = { kind: 'tool', key: 'a', title: '甲' };
  toggleFavorite(tool);
  toggleFavorite({ ...tool, kind: 'pathway' });
  expect(now().favorites.map(ref => ref.kind)).toEqual(['pathway', 'tool']);
  toggleFavorite(tool);
  expect(now().favorites.map(ref => ref.kind)).toEqual(['pathway']);
});

test('the app remembers the last 200 calculated results and the last 30 calculators that were opened', async () => {
  const { now, pushRecent, addHistory } = await start();
  for (let n = 0; n < 31; n++) pushRecent({ kind: 'tool', key: `${n}`, title: `${n}` });
  // Item 0 has already dropped out of the 31. Opening 5 again moves it to the front with its new
  // title; keeping its old entry too would have pushed out 1.
  pushRecent({ kind: 'tool', key: '5', title: '新名' });
  expect(now().recents).toHaveLength(30);
  expect(now().recents[0]).toMatchObject({ key: '5', title: '新名' });
  expect(now().recents.at(-1)?.key).toBe('1');

  for (let n = 0; n < 201; n++) addHistory({ toolKey: 'egfr', toolName: 'eGFR', summary: `${n}`, emr: '' });
  expect(now().history).toHaveLength(200);
  expect(now().history.at(-1)?.summary).toBe('1');
  // Many entries can be added within one millisecond, so their time alone would not tell them
  // apart.
  expect(new Set(now().history.map(entry => entry.id)).size).toBe(200);
});

test('clearing the finished handoff notes keeps the unfinished ones', async () => {
  const { now, addHandoff, toggleHandoff, clearHandoffDone } = await start();
  for (const bed of ['1', ' 2 ', '3', '4']) addHandoff(bed, ' 注意尿量 ');
  // Each toggle builds a new list, so the loop still runs over the list as it was at the start.
  for (const item of now().handoff) if (['1', '3'].includes(item.bed)) toggleHandoff(item.id);
  clearHandoffDone();
  expect(now().handoff.map(({ bed, text }) => [bed, text])).toEqual([
    ['2', '注意尿量'],
    ['4', '注意尿量'],
  ]);
});
