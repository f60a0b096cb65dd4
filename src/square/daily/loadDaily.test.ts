/*
 * Checks how the daily note is requested, read, stored and found again, with a fake network, fake
 * storage and a fixed clock. `beforeEach` clears the storage and the network, but not the copy
 * that the loading module holds in its own memory. A test must therefore not assume that no note
 * was loaded before it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { beijingDate } from '#/core/time/time';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { DAILY_DISCLAIMER, dailyRequest, dailyRequestKey } from './dailyItem';
import { dailyById, loadDaily, peekDaily } from './loadDaily';

const KEY = 'qv:daily-knowledge:v3';
/**
 * The id is a number, the title has spaces, and the first spelling of the source id is empty.
 * `readItem` must return '7', '今日' and, from the second spelling, '12'.
 */
const note = { id: 7, status: 'ready', title: ' 今日 ', content: '正文', source_kb_id: '', sourceKbId: 12 };

beforeEach(() => {
  memory.clear();
  network.reset();
  // This is 23:00 on 31 January in Beijing, one hour before the date changes there.
  vi.useFakeTimers({ now: Date.parse('2025-01-31T15:00:00Z') });
});
afterEach(() => void vi.useRealTimers());

const answer = (body: unknown, status = 200) => {
  network.answer = () => ({ status, body });
};

it("the daily teaching note is chosen by the date in Beijing and the doctor's subspecialties", () => {
  expect(beijingDate(Date.parse('2025-01-31T16:00:00Z'))).toBe('2025-02-01');
  // Blank entries are dropped before the list is cut to three, so 'htn' still fits and 'prev' does
  // not.
  const request = dailyRequest('cardio', [' cad', '', 'hf', 'htn', 'prev']);
  expect(dailyRequestKey(request)).toBe('2025-01-31|cardio|cad,hf,htn|cardio');
});

describe('the daily teaching note', () => {
  it('the daily teaching note is loaded once and stored on the phone', async () => {
    answer(note);
    const request = dailyRequest('cardio', ['cad', 'hf']);
    // Both calls start before either has an answer. They must share one request and resolve to the
    // same object.
    const [item, same] = await Promise.all([loadDaily(request), loadDaily(request)]);
    expect(same).toBe(item);
    expect(network.requests.map(({ url }) => url)).toEqual([
      '/api/v1/daily-knowledge?specialty=cardio&agent=cardio&subspecialty=cad%2Chf',
    ]);
    expect(item).toMatchObject({
      id: '7',
      title: '今日',
      sourceKbId: '12',
      date: '2025-01-31',
      agentId: 'cardio',
      disclaimer: DAILY_DISCLAIMER,
    });
    expect(peekDaily(dailyRequestKey(request))).toBe(item);
    expect(JSON.parse(memory.texts.get(KEY)!)).toEqual({ key: dailyRequestKey(request), item });
  });

  it('the phone deletes its copy of the daily teaching note if the server no longer has the note', async () => {
    const request = dailyRequest('', []);
    answer(note);
    await loadDaily(request);
    // The same request is sent again although a note is already stored, so the new answer can
    // withdraw the old note.
    answer({ status: 'empty' });
    expect(await loadDaily(request)).toBeNull();
    expect(memory.texts.has(KEY)).toBe(false);
    answer(note);
    await loadDaily(request);
    answer('', 404);
    expect(await loadDaily(request)).toMatchObject({ id: 'daily_2025-01-31_hot_all', status: 'failed' });
    expect(memory.texts.has(KEY)).toBe(false);
    expect(peekDaily(dailyRequestKey(request))).toBeUndefined();
  });

  it.each([
    ['unknown status', { ...note, status: 'pending' }],
    ['no title and too little text', { status: 'ready', content: '字'.repeat(39) }],
    ['a list', [note]],
    ['a web page', '<html>'],
  ])("the daily teaching note counts as not loaded if the server's reply is unusable: %s", async (_, body) => {
    answer(body);
    expect(await loadDaily(dailyRequest('neuro', []))).toMatchObject({ status: 'failed' });
  });

  it('loading the daily teaching note fails after 100 seconds without a reply', async () => {
    network.answer = () => new Promise(() => {});
    // The promise is kept and awaited only after the clock has moved. Awaiting it here would hang,
    // because the fake time would stand still.
    const late = loadDaily(dailyRequest('peds', []));
    await vi.advanceTimersByTimeAsync(100_000);
    expect(await late).toMatchObject({ status: 'failed' });
  });
});

it('a stored daily teaching note can be opened on the same day, but not on the next day', async () => {
  const store = (date: string) =>
    memory.texts.set(KEY, JSON.stringify({ key: 'k', item: { id: 'stored', status: 'ready', date } }));
  store('2025-01-30');
  expect(await dailyById('stored')).toBeUndefined();
  expect(await dailyById('other')).toBeUndefined();
  store('2025-01-31');
  expect(await dailyById('stored')).toMatchObject({ id: 'stored' });
  // With the storage empty, the note can only come from the module's memory, which the previous
  // lookup has filled.
  memory.clear();
  expect(await dailyById('stored')).toMatchObject({ id: 'stored' });
});
