/*
 * Checks what the app reports when screens open, and the date of last use, `lv`, that goes along
 * once a day. The tests set the clock, report paths one after another, and read the recorded
 * requests and the stored date.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { network } from '#/platform/testing/http';
import { memory } from '#/platform/testing/storage';
import { reportVisit } from './visitBeacon';

vi.mock('expo-router', () => ({ usePathname: () => '/' }));

const LAST_VISIT = 'qv.visit.lv';
const bodies = () => network.requests.map(({ body }) => JSON.parse(body as string));

/**
 * Waits for one real timer after each path, so that the request and its answer are done before the
 * next report.
 */
async function visit(time: string, ...paths: string[]) {
  vi.setSystemTime(time);
  for (const path of paths) {
    reportVisit(path);
    await new Promise(resolve => setTimeout(resolve));
  }
}

// Each test uses a later day, because the module remembers its reports until the app closes.
beforeEach(() => {
  // Only `Date` is faked. With faked timers, the wait in `visit` would never end.
  vi.useFakeTimers({ toFake: ['Date'] });
  network.reset();
  network.answer = () => ({ body: {} });
  memory.clear();
});

// An immediate repeat is dropped, but `/` counts again after `/tools`. The same screen is still
// dropped after 29 seconds and reported after 31. `/website` must not be mistaken for `/web`.
test('the app tells the server which screens the doctor opens, except those of the staff console', async () => {
  await visit('2026-01-01T03:00Z', '/', '/tools', '/tools', '/', '/web', '/admin/users', '/website', '');
  await visit('2026-01-01T03:00:29Z', '/website');
  await visit('2026-01-01T03:00:31Z', '/website', `/tool/${'k'.repeat(200)}`);
  const paths = bodies().map(({ path }) => path);
  expect(paths.slice(0, -1)).toEqual(
    ['', '/tools', '', '/website', '/website'].map(path => `/app${path}?utm_source=app`),
  );
  expect(paths.at(-1)).toHaveLength(200);
});

// The day changes at 16:00 UTC, which is midnight at UTC+8, so 15:59 and 16:00 fall on different
// days.
test('once a day, the app tells the server when the doctor last used the app', async () => {
  memory.texts.set(LAST_VISIT, '2026-01-31');
  await visit('2026-02-01T15:59Z', '/a', '/b');
  expect(bodies().map(({ lv }) => lv)).toEqual(['2026-01-31', undefined]);
  expect(memory.texts.get(LAST_VISIT)).toBe('2026-02-01');

  network.answer = () => ({ status: 500, body: { lv: '2026-02-03' } });
  await visit('2026-02-01T16:00Z', '/c');
  expect(bodies().at(-1)).toMatchObject({ lv: '2026-02-01' });
  // The clock gives 2 February here, so the stored date comes from the answer, even with status
  // 500.
  expect(memory.texts.get(LAST_VISIT)).toBe('2026-02-03');

  await visit('2026-02-03T01:00Z', '/d');
  expect(bodies().at(-1)).not.toHaveProperty('lv');
});

test("if the server can't be reached, the date when the doctor last used the app is not lost", async () => {
  memory.texts.set(LAST_VISIT, 'yesterday');
  network.answer = () => {
    throw new TypeError('Network request failed');
  };
  await visit('2026-03-01T01:00Z', '/a');
  // The stored text isn't a date, so an empty one is sent.
  expect(bodies().at(-1)).toMatchObject({ lv: '' });
  await visit('2026-03-01T01:01Z', '/b');
  expect(bodies().at(-1)).not.toHaveProperty('lv');
  expect(memory.texts.get(LAST_VISIT)).toBe('yesterday');
});
