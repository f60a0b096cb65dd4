import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EMPTY_SAFETY } from '#/bedside/safety/safetyRecord';
import { getAgent } from '#/core/agents/registry/registry';
import { saveUnsavedDocuments } from '#/core/state/liveDocument';
import { HOUR } from '#/core/time/durations';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { deskFold, type Watched } from './deskFold';
import { createDesk } from './deskStore';

const presence = vi.hoisted(() => ({ tell: (_presence: string): unknown => undefined }));
vi.mock('#/platform/foreground', () => ({
  foreground: {
    subscribe(listener: typeof presence.tell) {
      presence.tell = listener;
      return () => {};
    },
  },
}));

const BODY = { enabled: true, version: '3', agent: 'neuro', fields: [{ key: 'af', type: 'check' }] };
const NIHSS = { reported: { name: 'NIHSS', value: 12 } };

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms);
const stored = (key: string) => JSON.parse(memory.texts.get(key) ?? 'null');

let close: (() => void) | undefined;
/** Forgetting it is a new start of the app. */
let running: ReturnType<typeof createDesk> | undefined;

async function opened(agentId = 'neuro') {
  close?.();
  running ??= createDesk({ agent: getAgent(agentId)! });
  close = running.open();
  await pass(0);
  return { get: running.get, ...running.actions };
}

async function restarted(failing: typeof memory.failing = 'none') {
  await pass(0);
  running = undefined;
  memory.failing = failing;
  return opened();
}

async function withPatient() {
  const desk = await opened();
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

afterEach(() => {
  close?.();
  close = undefined;
  running = undefined;
  vi.useRealTimers();
});

describe('the desk form', () => {
  it.each([{ status: 304 }, { status: 500 }, { body: '<html>' }])(
    'is the cached one after the reply %j',
    async reply => {
      await opened();
      network.answer = () => reply;
      expect((await opened()).get().deskForm?.agent).toBe('neuro');
      expect(network.requests[1]?.headers).toMatchObject({ 'If-None-Match': '"pf-3"' });
    },
  );

  it.each([
    ['once it comes', '', 0],
    ['at the next opening where something is being typed', '71', 1],
  ])('is the stored one from the start, and the newer one %s', async (_, age, shown) => {
    await withPatient();
    const fields = [{ key: 'dm', type: 'check' }];
    network.answer = () => new Promise(resolve => setTimeout(resolve, 3000, { body: { ...BODY, fields } }));
    const desk = await restarted();
    expect(desk.get()).toMatchObject({ ready: true, awaitsForm: false, deskForm: BODY, ...FILLED });
    if (age) desk.setValues({ ...desk.get().values, age });
    await pass(3000);
    expect(desk.get()).toMatchObject({
      deskForm: { fields: [fields, BODY.fields][shown] },
      values: { age: age || '70' },
    });
    expect((await restarted()).get().deskForm).toMatchObject({ fields });
    await pass(3000);
  });

  it('is the stored one where the service is silent', async () => {
    await opened();
    network.answer = () => new Promise(() => {});
    const desk = await restarted();
    await pass(10_000);
    expect(desk.get().deskForm?.agent).toBe('neuro');
  });

  it('stays switched off without a network', async () => {
    await opened();
    network.answer = () => ({ body: { enabled: false }, headers: { ETag: '"off"' } });
    await opened();
    network.reset();
    expect((await opened()).get()).toMatchObject({ ready: true, deskForm: null });
    expect(stored('qv-pack-neuro').etag).toBe('"off"');
  });

  it('is given up after eight seconds where none is stored, and still kept when it comes', async () => {
    memory.texts.set('qv-safety-neuro', JSON.stringify({ weight: '60', savedAt: Date.now() }));
    network.answer = () => new Promise(resolve => setTimeout(resolve, 9000, { body: BODY }));
    const desk = await opened();
    expect(desk.get()).toMatchObject({ ready: true, awaitsForm: true, safety: { weight: '60' } });
    await pass(8000);
    expect(desk.get()).toMatchObject({ ready: true, awaitsForm: false, deskForm: null });
    await pass(1000);
    expect([desk.get().deskForm, stored('qv-pack-neuro').body]).toEqual([null, BODY]);
  });

  it('is not asked for by a role agent, whose desk opens even when storage fails', async () => {
    memory.failing = 'all';
    expect([(await opened('dental')).get().ready, network.requests]).toEqual([true, []]);
  });
});

describe('the patient', () => {
  it('is there again at the next opening, until the doctor changes patients', async () => {
    await withPatient();
    const desk = await restarted();
    expect(desk.get()).toMatchObject({ ...FILLED, onsetAt: Date.now() });
    expect(await desk.clear()).toBe(true);
    expect((await restarted()).get()).toMatchObject({ ...EMPTY, episodeStart: Date.now() });
  });

  it('stays cleared when the storage is full, which is told and made up for', async () => {
    const desk = await withPatient();
    await pass(0);
    memory.failing = 'writes';
    expect(await desk.clear()).toBe(false);
    expect((await opened()).get()).toMatchObject(EMPTY);
    memory.failing = 'none';
    await saveUnsavedDocuments();
    expect((await restarted()).get()).toMatchObject(EMPTY);
  });

  it.each([
    ['gets what was typed meanwhile', 0, { values: { age: '70', af: true }, safety: { weight: '60', cr: '90' } }],
    ['is not kept alive by it', 13, { values: { age: '', af: true }, safety: { weight: '', cr: '90' } }],
  ])('is not overwritten while it cannot be read, and %s', async (_, hours, expected) => {
    await withPatient();
    await pass(0);
    const before = new Map(memory.texts);
    vi.setSystemTime(Date.now() + hours * HOUR);
    const desk = await restarted('reads');
    expect(await desk.setValues({ ...desk.get().values, af: true })).toBe(false);
    expect(await desk.setSafety({ ...desk.get().safety, cr: '90' })).toBe(false);
    expect([desk.get().unread, memory.texts]).toEqual([true, before]);

    memory.failing = 'none';
    presence.tell('active');
    await pass(0);
    expect(desk.get()).toMatchObject({ ...expected, unread: false });
    expect((await restarted()).get()).toMatchObject(expected);
  });

  it.each([200, 404])('expires whole, twelve hours after the last change of anything (desk form: %i)', async status => {
    network.answer = () => ({ status, body: BODY });
    const desk = await withPatient();
    // As the line above the question does.
    const stop = running!.subscribe(() => desk.current());
    await pass(11 * HOUR);
    desk.setSafety(desk.get().safety);
    await pass(12 * HOUR - 1);
    expect(desk.get()).toMatchObject(FILLED);
    await pass(1);
    stop();
    expect(desk.get()).toMatchObject(EMPTY);
  });

  it('takes what is typed after the clock was put back an hour', async () => {
    await (await opened()).clear();
    vi.setSystemTime(Date.now() - HOUR);
    expect((await withPatient()).get()).toMatchObject(FILLED);
    expect((await restarted()).get()).toMatchObject(FILLED);
  });

  it('has values that no other patient gets, and times of what was typed, which scores leave alone', async () => {
    async function deskOf(pid?: string) {
      running = createDesk({ agent: getAgent('neuro')!, pid });
      return opened();
    }
    const desk = await deskOf('p1');
    const typedAt = Date.now();
    desk.setValues({ ...desk.get().values, age: '70' });
    desk.setOnset('14:30');
    await pass(HOUR);
    desk.expectScores()(NIHSS);
    for (const other of [undefined, 'p10']) expect((await deskOf(other)).get()).toMatchObject(EMPTY);
    expect((await deskOf('p1')).get()).toMatchObject({ values: { age: '70', at: { age: typedAt } }, onset: '14:30' });
  });

  it('keeps the values of the one before, and takes a new number’s unit along', async () => {
    const weeks = { key: 'babyAge', type: 'number+select', selKey: 'babyUnit', selDefault: '岁' };
    network.answer = () => ({ body: { ...BODY, fields: [weeks] } });
    const desk = await withPatient();
    desk.setValues({ ...desk.get().values, babyAge: '8', babyUnit: '月' });
    await pass(1);
    const next = Date.now();
    desk.setValues({ ...desk.get().values, babyAge: '5' });
    await desk.beginEpisode(next, 0);
    const shown = { values: { age: '', babyAge: '5', babyUnit: '月' }, onset: '', safety: { weight: '' } };
    expect((await restarted()).get()).toMatchObject({ ...shown, episodeStart: next, previousEpisodeStart: 0 });
    await running!.actions.setSafety({ ...running!.get().safety, cr: '90' });
    await running!.actions.beginEpisode(undefined);
    expect((await restarted()).get()).toMatchObject({ ...FILLED, safety: { weight: '60', cr: '90' } });
  });

  it.each<[string, (desk: Awaited<ReturnType<typeof opened>>) => unknown]>([
    ['before sending', desk => desk.current()],
    ['on return to the foreground', () => presence.tell('active')],
    ['at the next opening', () => opened()],
  ])('has expired %s when the phone slept through the timer', async (_, wake) => {
    const desk = await withPatient();
    vi.setSystemTime(Date.now() + 13 * HOUR);
    await wake(desk);
    expect(desk.get()).toMatchObject(EMPTY);
  });

  it('has twelve hours from its first reading when it was stored without a time', async () => {
    network.answer = () => ({ status: 404 });
    memory.texts.set('qv-shift-neuro', '{"age":"70"}');
    expect((await opened()).get().values.age).toBe('70');
    vi.setSystemTime(Date.now() + 13 * HOUR);
    expect((await restarted()).get().values.age).toBe('');
  });

  it("gets an answer's scores beside what was typed meanwhile, and never another patient's", async () => {
    const desk = await withPatient();
    const receive = desk.expectScores();
    desk.setValues({ ...desk.get().values, age: '71' });
    receive(NIHSS);
    await pass(0);
    expect(stored('qv-shift-neuro')).toMatchObject({ v: 3, dept: 'neuro', age: '71', scores: [{ value: 12 }] });

    desk.clear();
    desk.expectScores()(NIHSS);
    desk.setValues({ ...desk.get().values, age: '30' });
    receive(NIHSS);
    expect(desk.get().values.scores).toEqual([]);
  });
});

describe('the expanded desk', () => {
  async function expanded(gist: string) {
    memory.texts.set('qv_pfb_collapsed_neuro', '0');
    const fold = deskFold('neuro');
    const watch = (change: Partial<Watched>) => fold.watch({ gist, keyboardHold: false, entering: false, ...change });
    fold.open();
    watch({});
    await pass(5000);
    return { ...fold, watch };
  }

  it('folds 1.4 s after the last edit, once the summary has changed', async () => {
    const fold = await expanded('70岁');
    fold.watch({ gist: '71岁' });
    await pass(1000);
    fold.watch({ gist: '71岁' });
    await pass(1399);
    expect(fold.get().collapsed).toBe(false);
    await pass(1);
    expect([fold.get().collapsed, stored('qv_pfb_collapsed_neuro')]).toEqual([true, 1]);
  });

  it.each([{ keyboardHold: true }, { entering: true }, { gist: '' }])('waits while %j', async reason => {
    const fold = await expanded('');
    fold.watch({ gist: '7岁' });
    fold.watch({ gist: '7岁', ...reason });
    await pass(5000);
    expect(fold.get().collapsed).toBe(false);
    fold.watch({ gist: '7岁' });
    await pass(1400);
    expect(fold.get().collapsed).toBe(true);
  });

  it('stays open when the doctor opens it during the hold', async () => {
    const fold = await expanded('');
    fold.watch({ gist: '7岁', keyboardHold: true });
    fold.setCollapsed(false);
    expect(fold.get().heldOpen).toBe(true);
    fold.watch({ gist: '7岁' });
    await pass(5000);
    expect(fold.get()).toEqual({ collapsed: false, heldOpen: false });
  });
});
