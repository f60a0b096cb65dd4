/*
 * Checks the staff's rules from outside, by passing whole requests to a router with all features.
 * Two accounts sign in once before the tests, and each gets a function that sends calls with its
 * own cookie. The data lives on between the tests, so a new test must allow for what the earlier
 * ones left behind.
 */
import { beforeAll, expect, test } from 'vitest';
import { createRouter } from '../../router';
import { FEATURES } from '..';

const route = createRouter(FEATURES);

async function signIn(phone: string, password: string) {
  const body = JSON.stringify({ phone, password });
  const login = await route(new Request('http://127.0.0.1/api/doctor/login', { method: 'POST', body }));
  // A refused login sets no cookie, so the returned function then sends its calls without a
  // session.
  const headers = { cookie: login?.headers.get('set-cookie') ?? '' };
  return async (call: string, json?: unknown) => {
    const [method, path] = call.split(' ');
    const reply = (await route(
      new Request(`http://127.0.0.1${path}`, { method, headers, body: JSON.stringify(json) }),
    ))!;
    return { status: reply.status, ...(await reply.json().catch(() => null)) };
  };
}

let staff: Awaited<ReturnType<typeof signIn>>;
let doctor: typeof staff;
beforeAll(async () => {
  staff = await signIn('13800000002', 'demo-staff');
  doctor = await signIn('13800000001', 'demo-doctor');
});

test('only the staff can use the staff console', async () => {
  // This doctor has no password yet, so the service must refuse an empty password.
  const withoutPassword = await signIn('13800000101', '');
  const calls = FEATURES.flatMap(Object.keys).filter(call => call.includes(' /api/admin/'));
  // Keeps the loop below from passing without checking anything if the filter finds too few
  // routes.
  expect(calls.length).toBeGreaterThan(15);
  for (const call of calls) {
    // The call is in both arrays so that a failure names the route. 401 means not signed in, 403
    // means signed in but not staff.
    expect([call, (await withoutPassword(call)).status, (await doctor(call)).status]).toEqual([call, 401, 403]);
  }
});

test('doctors see an article from the web only while it is approved and not deleted', async () => {
  const { id, title } = (await staff('GET /api/admin/agent-kb?op=list&status=pending&agent=imaging')).items[0];
  const act = (action: string, fields?: object) => staff('POST /api/admin/agent-kb', { action, ids: [id], ...fields });
  const isPublic = async () => (await doctor(`GET /api/agent/imaging/knowledge/${id}`)).status === 200;
  const isNewestNotice = async () => (await doctor('GET /api/app/notices')).items[0].title === title;

  expect(await isPublic()).toBe(false);
  // The article is still pending here, so the push must be refused.
  expect(await act('push', { channels: ['app'] })).toMatchObject({ ok: false });
  await act('approve');
  await act('push', { channels: ['app'] });
  expect([await isPublic(), await isNewestNotice()]).toEqual([true, true]);
  await act('revokePush', { pushId: (await staff('GET /api/admin/agent-kb?op=pushes')).items[0].id });
  // The confirmation is right, but the article is not in the bin until the `delete` below.
  expect(await act('purge', { confirm: 'PURGE' })).toMatchObject({ ok: false });
  await act('delete');
  expect([await isPublic(), await isNewestNotice()]).toEqual([false, false]);
  await act('restore');
  expect(await isPublic()).toBe(true);
});

test('a muted doctor cannot post', async () => {
  // The doctor stays muted afterwards, so a later test in which this doctor posts would also get
  // 403.
  await staff('PATCH /api/admin/users', { kind: 'doctor', id: 1, muted: 1 });
  expect(await doctor('POST /api/posts', { contentMd: '你好' })).toMatchObject({ status: 403 });
});
