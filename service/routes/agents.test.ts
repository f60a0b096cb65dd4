import { expect, it, vi } from 'vitest';
import { createRouter } from '../router';
import { agentRoutes } from './agents';
import { dailyRoutes } from './daily';

const route = createRouter([agentRoutes, dailyRoutes]);

const send = async (path: string, body?: unknown, headers?: Record<string, string>) =>
  (await route(
    new Request(`http://127.0.0.1${path}`, {
      headers,
      ...(body === undefined ? {} : { method: 'POST', body: JSON.stringify(body) }),
    }),
  ))!;
const read = async (path: string, body?: unknown) => (await send(path, body)).json();

async function ask(q: string, continueFrom?: string) {
  const reply = await send('/api/agent/emergency/ask', { q, continueFrom });
  const events: { type: string; text: string }[] = (await reply.text())
    .trim()
    .split('\n')
    .map(line => JSON.parse(line));
  const text = events.filter(({ type }) => type === 'delta').map(event => event.text);
  return { events, pieces: text.length, text: text.join('') };
}

it('answers from its knowledge, piece by piece, with the scores of the given values', async () => {
  const { events, pieces, text } = await ask('感染性休克，HR 120，BP 80/50，RR 28，补液后血压还是低，怎么办？');
  expect(events[0]).toMatchObject({ type: 'meta', sources: [{ title: expect.stringContaining('感染性休克') }] });
  expect(pieces).toBeGreaterThan(10);
  expect(text).toContain('休克指数：**1.5**');
});

it('stops in the middle when asked to, and goes on from there', async () => {
  const whole = await ask('高钾血症怎么处理？');
  const broken = await ask('高钾血症怎么处理？演示报错');
  expect(broken.events.at(-1)).toMatchObject({ type: 'error', resumable: true });
  const rest = await ask('高钾血症怎么处理？演示报错', broken.text);
  expect(broken.text + rest.text).toBe(whole.text);
  await expect(ask('高钾血症怎么处理？演示断线')).rejects.toThrow();
  expect((await send('/api/agent/emergency/ask', { q: '演示未上线' })).status).toBe(404);
  expect((await send('/api/agent/nephro/ask', { q: '透析' })).status).toBe(404);
});

it('takes a link in the background and knows it the next time', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  const link = { url: 'https://example.com/a', note: '升压药滴定' };
  const { jobId } = await read('/api/agent/cardio/submit', link);
  const status = () => read(`/api/agent/cardio/submit?jobId=${jobId}`);
  expect(await status()).toMatchObject({ status: 'running' });
  vi.advanceTimersByTime(10_000);
  const { id } = await status();
  expect(await status()).toMatchObject({ status: 'done', id });
  expect(await read('/api/agent/cardio/submit', link)).toMatchObject({ id, duplicate: true });
  expect(await read('/api/agent/cardio/search?q=滴定')).toMatchObject({ total: 1, items: [{ id, status: 'pending' }] });
  vi.useRealTimers();
});

it("sends a desk's fields once", async () => {
  const path = '/api/agent/obgyn/patient-fields';
  const etag = (await send(path)).headers.get('etag')!;
  expect((await send(path, undefined, { 'If-None-Match': etag })).status).toBe(304);
});

it('has a note for today, or none for a specialty that it knows nothing of', async () => {
  const note = await read('/api/v1/daily-knowledge?specialty=cardio&agent=cardio&subspecialty=hf');
  expect(note).toMatchObject({ status: 'ready', specialty: '心内科', subspecialty: '心力衰竭与心肌病' });
  expect(await read('/api/v1/daily-knowledge?specialty=dental&agent=dental')).toEqual({ status: 'empty' });
});
