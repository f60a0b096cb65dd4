import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { http } from './http';

let site = '';
const server = createServer((request, response) => {
  if (request.url === '/silent') return;
  response.write('第一段');
  if (request.url === '/slow') setTimeout(() => response.end('，第二段'), 120);
});

beforeAll(async () => {
  await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
  site = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.closeAllConnections();
  server.close();
});

it('gives up waiting for a response head', async () => {
  const reply = http.fetch(`${site}/silent`, { timeout: { ms: 40, until: 'head' } });
  await expect(reply).rejects.toMatchObject({ name: 'TimeoutError' });
});

it('lets a body take its time once the head is there', async () => {
  const reply = await http.fetch(`${site}/slow`, { timeout: { ms: 80, until: 'head' } });
  expect(await reply.text()).toBe('第一段，第二段');
});

it('gives up on a body that does not end in time', async () => {
  const reply = await http.fetch(`${site}/stuck`, { timeout: { ms: 80, until: 'body' } });
  await expect(reply.text()).rejects.toMatchObject({ name: 'TimeoutError' });
});

it("tells the caller's abort from a time-out", async () => {
  const controller = new AbortController();
  const reply = http.fetch(`${site}/silent`, { signal: controller.signal, timeout: { ms: 1000, until: 'body' } });
  controller.abort();
  await expect(reply).rejects.toMatchObject({ name: 'AbortError' });
});
