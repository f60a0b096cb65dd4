import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { getAgent } from '#/core/agents/registry/registry';
import { saveUnsavedDocuments } from '#/core/state/liveDocument';
import { HOUR } from '#/core/time/durations';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { createDeskFold, type FoldConditions } from './deskFold';
import { createDesk } from './deskStore';

/**
 * `vi.mock` is moved above the other statements, so its factory can use this variable only because
 * `vi.hoisted` moves it up as well.
 */
const presence = vi.hoisted(() => ({ tell: (_presence: string): unknown => undefined }));
vi.mock('#/platform/foreground', () => ({
  foreground: {
    // Keeps just the latest listener. A test calls `presence.tell('active')` to act as the phone
    // bringing the app to the foreground.
    subscribe(listener: typeof presence.tell) {
      presence.tell = listener;
      return () => {};
    },
  },
}));

const BODY = { enabled: true, version: '3', agent: 'neuro', fields: [{ key: 'af', type: 'check' }] };
const NIHSS = { reported: { name: 'NIHSS', value: 12 } };

/**
 * Advances the clock and also lets promises settle. `waitMs(0)` thus finishes pending reads and
 * writes without any time passing.
 */
const waitMs = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const stored = (key: string) => JSON.parse(memory.texts.get(key) ?? 'null');

let close: (() => void) | undefined;
/** The store of the running app. Undefined after a restart. */
let running: ReturnType<typeof createDesk> | undefined;

/**
 * Closes the earlier screen first, so the store has no open screen, resets itself and loads again.
 * `agentId` matters only if no store is running, because an existing one is used again.
 */
async function openDesk(agentId = 'neuro') {
  close?.();
  running ??= createDesk({ agent: getAgent(agentId)! });
  close = running.open();
  await waitMs(0);
  return { get: running.get, ...running.actions };
}

/**
 * The wait lets pending writes reach the storage before the store is dropped. `close` still
 * belongs to the old store, and `openDesk` calls it before opening the new one. `failing` is set
 * in between, so it affects what the new store reads.
 */
async function restartApp(failing: typeof memory.failing = 'none') {
  await waitMs(0);
  running = undefined;
  memory.failing = failing;
  return openDesk();
}

/**
 * The setters aren't awaited. Each shows its change before its first wait, so `get()` is filled at
 * once, but the storage is filled only after a `waitMs(0)`.
 */
async function openFilledDesk() {
  const desk = await openDesk();
  desk.setValues({ ...desk.get().values, age: '70' });
  desk.setOnset('14:30');
  desk.setSafety({ ...EMPTY_SAFETY, weight: '60' });
  return desk;
}

const FILLED = { values: { age: '70' }, onset: '14:30', safety: { weight: '60' } };
const EMPTY = { values: { age: '' }, onset: '', safety: { weight: '' } };

beforeEach(() => {
  vi.useFakeTimers();
  memory.clear();
  network.reset();
  network.answer = () => ({ body: BODY });
});

// The screen closes while the fake clock is still installed, because closing clears an expiry
// timer that was set on that clock.
afterEach(() => {
  close?.();
  close = undefined;
  running = undefined;
  vi.useRealTimers();
});

describe("an agent's form for patient values", () => {
  it.each([{ status: 304 }, { status: 500 }, { body: '<html>' }])(
    'the app keeps using the stored form for patient values if the server sends no new form: server reply %j',
    async reply => {
      await openDesk();
      network.answer = () => reply;
      expect((await openDesk()).get().deskForm?.agent).toBe('neuro');
      // The first reply had no ETag header, so the expected tag is made from the version '3' in
      // `BODY`.
      expect(network.requests[1]?.headers).toMatchObject({ 'If-None-Match': '"pf-3"' });
    },
  );

  // `shown` is an index into the pair of new and old fields below: 0 expects the new ones, 1 the
  // old ones.
  it.each([
    ['at once', '', 0],
    ['at the next opening, if the doctor is typing', '71', 1],
  ])("a new version of an agent's form for patient values replaces the old version: %s", async (_, age, shown) => {
    await openFilledDesk();
    const fields = [{ key: 'dm', type: 'check' }];
    network.answer = () => new Promise(resolve => setTimeout(resolve, 3000, { body: { ...BODY, fields } }));
    const desk = await restartApp();
    expect(desk.get()).toMatchObject({ ready: true, awaitsForm: false, deskForm: BODY, ...FILLED });
    // Typing replaces the store's values object. `load` compares this object before and after the
    // request, and leaves the form alone if it differs.
    if (age) desk.setValues({ ...desk.get().values, age });
    await waitMs(3000);
    expect(desk.get()).toMatchObject({
      deskForm: { fields: [fields, BODY.fields][shown] },
      values: { age: age || '70' },
    });
    // The new form was stored even when it wasn't shown. This restart shows it before its own
    // reply arrives, which again takes three seconds.
    expect((await restartApp()).get().deskForm).toMatchObject({ fields });
    await waitMs(3000);
  });

  it('the app uses the stored form for patient values if the server never answers', async () => {
    await openDesk();
    network.answer = () => new Promise(() => {});
    const desk = await restartApp();
    await waitMs(10_000);
    expect(desk.get().deskForm?.agent).toBe('neuro');
  });

  it("if an agent's form for patient values was switched off on the server, the form stays hidden even without a network", async () => {
    await openDesk();
    network.answer = () => ({ body: { enabled: false }, headers: { ETag: '"off"' } });
    await openDesk();
    // From here on the server no longer answers with `enabled: false`, so the hidden form must
    // come from what was stored with the tag '"off"'.
    network.reset();
    expect((await openDesk()).get()).toMatchObject({ ready: true, deskForm: null });
    expect(stored('qv-pack-neuro').etag).toBe('"off"');
  });

  it("if an agent's form for patient values takes over eight seconds to load, the app shows standard fields instead", async () => {
    memory.texts.set('qv-safety-neuro', JSON.stringify({ weight: '60', savedAt: Date.now() }));
    network.answer = () => new Promise(resolve => setTimeout(resolve, 9000, { body: BODY }));
    const desk = await openDesk();
    // The stored risks are shown while the form is still awaited, so a slow server doesn't hold
    // them back.
    expect(desk.get()).toMatchObject({ ready: true, awaitsForm: true, safety: { weight: '60' } });
    await waitMs(8000);
    expect(desk.get()).toMatchObject({ ready: true, awaitsForm: false, deskForm: null });
    await waitMs(1000);
    // The reply arrives at nine seconds, one second after the limit. It is stored for the next
    // opening, but the standard fields stay on the screen.
    expect([desk.get().deskForm, stored('qv-pack-neuro').body]).toEqual([null, BODY]);
  });

  it("the dental agent's form for patient values opens even if the phone's storage fails", async () => {
    memory.failing = 'all';
    expect([(await openDesk('dental')).get().ready, network.requests]).toEqual([true, []]);
  });
});

describe('the values typed for a patient', () => {
  it('the typed patient values are still there after a restart, until the doctor clears them', async () => {
    await openFilledDesk();
    const desk = await restartApp();
    expect(desk.get()).toMatchObject({ ...FILLED, onsetAt: Date.now() });
    expect(await desk.clear()).toBe(true);
    expect((await restartApp()).get()).toMatchObject({ ...EMPTY, episodeStart: Date.now() });
  });

  it('cleared patient values stay cleared, even if the phone’s storage was full', async () => {
    const desk = await openFilledDesk();
    await waitMs(0);
    memory.failing = 'writes';
    expect(await desk.clear()).toBe(false);
    // This is the same store without a restart. Reopening must not bring back the old values that
    // are still in the full storage.
    expect((await openDesk()).get()).toMatchObject(EMPTY);
    memory.failing = 'none';
    // Writes the cleared state that could not be stored before. The restart below depends on it,
    // because a new store sees only the storage.
    await saveUnsavedDocuments();
    expect((await restartApp()).get()).toMatchObject(EMPTY);
  });

  it.each([
    ['new values are added to them', 0, { values: { age: '70', af: true }, safety: { weight: '60', cr: '90' } }],
    ['new values replace expired ones', 13, { values: { age: '', af: true }, safety: { weight: '', cr: '90' } }],
  ])('stored patient values are not lost while the storage can’t be read: %s', async (_, hours, expected) => {
    await openFilledDesk();
    await waitMs(0);
    const before = new Map(memory.texts);
    // Moves the clock without firing timers. After 13 hours the stored values are past their
    // twelve hours, but nothing has removed them yet.
    vi.setSystemTime(Date.now() + hours * HOUR);
    const desk = await restartApp('reads');
    // The screen shows an empty age, because nothing could be read. Only `af` differs from the
    // shown values, so only `af` is stored later, and the empty age doesn't overwrite '70'.
    expect(await desk.setValues({ ...desk.get().values, af: true })).toBe(false);
    expect(await desk.setSafety({ ...desk.get().safety, cr: '90' })).toBe(false);
    expect([desk.get().hasReadingFailed, memory.texts]).toEqual([true, before]);

    memory.failing = 'none';
    // The return to the foreground makes the store read again, and the edits made in the meantime
    // are then combined with the stored values.
    presence.tell('active');
    await waitMs(0);
    expect(desk.get()).toMatchObject({ ...expected, hasReadingFailed: false });
    expect((await restartApp()).get()).toMatchObject(expected);
  });

  it.each([
    ["in an agent's own form", 200],
    ['in the standard form', 404],
  ])('all typed patient values expire twelve hours after the last change: %s', async (_, status) => {
    network.answer = () => ({ status, body: BODY });
    const desk = await openFilledDesk();
    // Reads the values after each change, as the line above the question box does.
    const unsubscribe = running!.subscribe(() => desk.current());
    await waitMs(11 * HOUR);
    // The record is unchanged, but setting it saves the values again at hour 11, so they expire at
    // hour 23. The onset would last 24 hours by itself. That it is empty at hour 23 shows that it
    // is cleared together with the values.
    desk.setSafety(desk.get().safety);
    await waitMs(12 * HOUR - 1);
    expect(desk.get()).toMatchObject(FILLED);
    await waitMs(1);
    unsubscribe();
    expect(desk.get()).toMatchObject(EMPTY);
  });

  it('patient values are kept if they are typed after the phone’s clock was set back', async () => {
    await (await openDesk()).clear();
    // The episode began at the clearing, which is now an hour in the future. Edits must get that
    // time instead of the present one, or they would be hidden as another person's.
    vi.setSystemTime(Date.now() - HOUR);
    expect((await openFilledDesk()).get()).toMatchObject(FILLED);
    expect((await restartApp()).get()).toMatchObject(FILLED);
  });

  it('values that were typed for one patient don’t appear for another patient', async () => {
    async function deskOf(pid?: string) {
      running = createDesk({ agent: getAgent('neuro')!, pid });
      return openDesk();
    }
    const desk = await deskOf('p1');
    const typedAt = Date.now();
    desk.setValues({ ...desk.get().values, age: '70' });
    desk.setOnset('14:30');
    await waitMs(HOUR);
    // Storing a score an hour later must not change the time of the age, which is still expected
    // to be `typedAt` below.
    desk.expectScores()(NIHSS);
    // 'p10' begins with 'p1', so this would also reveal keys that are matched only by their
    // beginning.
    for (const other of [undefined, 'p10']) expect((await deskOf(other)).get()).toMatchObject(EMPTY);
    expect((await deskOf('p1')).get()).toMatchObject({ values: { age: '70', at: { age: typedAt } }, onset: '14:30' });
  });

  it('the previous patient’s values come back when the doctor returns to this patient', async () => {
    const weeks = { key: 'babyAge', type: 'number+select', selKey: 'babyUnit', selDefault: '岁' };
    network.answer = () => ({ body: { ...BODY, fields: [weeks] } });
    const desk = await openFilledDesk();
    desk.setValues({ ...desk.get().values, babyAge: '8', babyUnit: '月' });
    // Entries typed exactly at `next` belong to the new person. Without this millisecond, the
    // earlier ones would have the same time and stay visible.
    await waitMs(1);
    const next = Date.now();
    desk.setValues({ ...desk.get().values, babyAge: '5' });
    await desk.beginEpisode(next, 0);
    // The unit '月' (months) was typed before `next`, but it stays with its number. With the
    // default '岁' (years), a baby of 5 months would become 5 years old.
    const shown = { values: { age: '', babyAge: '5', babyUnit: '月' }, onset: '', safety: { weight: '' } };
    expect((await restartApp()).get()).toMatchObject({ ...shown, episodeStart: next, previousEpisodeStart: 0 });
    // The shown weight is empty here, because it is hidden. Only `cr` counts as a change, so the
    // hidden weight '60' comes back below.
    await running!.actions.setSafety({ ...running!.get().safety, cr: '90' });
    await running!.actions.beginEpisode(undefined);
    expect((await restartApp()).get()).toMatchObject({ ...FILLED, safety: { weight: '60', cr: '90' } });
  });

  it.each<[string, (desk: Awaited<ReturnType<typeof openDesk>>) => unknown]>([
    ['before sending', desk => desk.current()],
    ['on return to the foreground', () => presence.tell('active')],
    ['at the next opening', () => openDesk()],
  ])('patient values that expired while the phone was asleep are removed: %s', async (_, wake) => {
    const desk = await openFilledDesk();
    // Like a sleeping phone, this passes 13 hours without firing the expiry timer, so only the
    // wake-up itself can remove the values.
    vi.setSystemTime(Date.now() + 13 * HOUR);
    await wake(desk);
    expect(desk.get()).toMatchObject(EMPTY);
  });

  it('patient values that were stored without a date expire twelve hours after the app loads them', async () => {
    network.answer = () => ({ status: 404 });
    memory.texts.set('qv-shift-neuro', '{"age":"70"}');
    expect((await openDesk()).get().values.age).toBe('70');
    vi.setSystemTime(Date.now() + 13 * HOUR);
    expect((await restartApp()).get().values.age).toBe('');
  });

  it("a medical score in an AI agent's answer is stored with the patient's values, unless the doctor has cleared the patient's values", async () => {
    const desk = await openFilledDesk();
    const receive = desk.expectScores();
    // Typing more about the same person doesn't begin a new episode, so the score is still
    // accepted.
    desk.setValues({ ...desk.get().values, age: '71' });
    receive(NIHSS);
    await waitMs(0);
    expect(stored('qv-shift-neuro')).toMatchObject({ v: 3, dept: 'neuro', age: '71', scores: [{ value: 12 }] });

    desk.clear();
    // Refused because no patient data is typed. The later `receive` is refused for another reason:
    // there is data again, but the episode has changed since the question.
    desk.expectScores()(NIHSS);
    desk.setValues({ ...desk.get().values, age: '30' });
    receive(NIHSS);
    expect(desk.get().values.scores).toEqual([]);
  });
});

describe("closing an agent's form for patient values", () => {
  // Starts with an open form, because '0' is stored as its state. The five seconds let any closing
  // caused by the first `watch` pass. The returned `watch` fills in the default conditions, so a
  // condition lasts only until the next call.
  async function expanded(stableSummary: string) {
    memory.texts.set('qv_pfb_collapsed_neuro', '0');
    const fold = createDeskFold('neuro');
    const watch = (change: Partial<FoldConditions>) =>
      fold.watch({ stableSummary, keyboardHold: false, entering: false, ...change });
    fold.open();
    watch({});
    await waitMs(5000);
    return { ...fold, watch };
  }

  it("an agent's form for patient values closes by itself 1.4 seconds after the last change", async () => {
    const fold = await expanded('70岁');
    fold.watch({ stableSummary: '71岁' });
    await waitMs(1000);
    // The same summary again still restarts the delay. The form closes at 1000 + 1400 = 2400 ms,
    // not at 1400 ms.
    fold.watch({ stableSummary: '71岁' });
    await waitMs(1399);
    expect(fold.get().collapsed).toBe(false);
    await waitMs(1);
    expect([fold.get().collapsed, stored('qv_pfb_collapsed_neuro')]).toEqual([true, 1]);
  });

  it.each([{ keyboardHold: true }, { entering: true }, { stableSummary: '' }])(
    "an agent's form for patient values doesn't close by itself while the doctor types, or while the form is empty: %j",
    async reason => {
      const fold = await expanded('');
      fold.watch({ stableSummary: '7岁' });
      fold.watch({ stableSummary: '7岁', ...reason });
      // Far longer than 1.4 seconds, so the closing is really held back. It starts anew, with the
      // full delay, when the reason is gone.
      await waitMs(5000);
      expect(fold.get().collapsed).toBe(false);
      fold.watch({ stableSummary: '7岁' });
      await waitMs(1400);
      expect(fold.get().collapsed).toBe(true);
    },
  );

  it("the doctor can open an agent's form for patient values while typing a question", async () => {
    const fold = await expanded('');
    fold.watch({ stableSummary: '7岁', keyboardHold: true });
    // Opening by hand also cancels the closing that the new summary would cause, so the form is
    // still open five seconds after typing ends.
    fold.setCollapsed(false);
    expect(fold.get().heldOpen).toBe(true);
    fold.watch({ stableSummary: '7岁' });
    await waitMs(5000);
    expect(fold.get()).toEqual({ collapsed: false, heldOpen: false });
  });
});
