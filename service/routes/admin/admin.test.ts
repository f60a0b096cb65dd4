import { beforeAll, expect, test } from 'vitest';
import { createRouter } from '../../router';
import { FEATURES } from '..';

const route = createRouter(FEATURES);

async function signedIn(phone: string, password: string) {
  const body = JSON.stringify({ phone, password });
  const login = await route(new Request('http://127.0.0.1/api/doctor/login', { method: 'POST', body }));
  const headers = { cookie: login?.headers.get('set-cookie') ?? '' };
  return async (call: string, json?: unknown) => {
    const [method, path] = call.split(' ');
    const reply = (await route(
      new Request(`http://127.0.0.1${path}`, { method, headers, body: JSON.stringify(json) }),
    ))!;
    return { status: reply.status, ...(await reply.json().catch(() => null)) };
  };
}

let staff: Awaited<ReturnType<typeof signedIn>>;
let doctor: typeof staff;
beforeAll(async () => {
  staff = await signedIn('13800000002', 'demo-staff');
  doctor = await signedIn('13800000001', 'demo-doctor');
});

test('every administration route refuses all but the staff', async () => {
  // This doctor has no password yet, which must not let an empty one in.
  const nobody = await signedIn('13800000101', '');
  const calls = FEATURES.flatMap(Object.keys).filter(call => call.includes(' /api/admin/'));
  expect(calls.length).toBeGreaterThan(15);
  for (const call of calls) {
    expect([call, (await nobody(call)).status, (await doctor(call)).status]).toEqual([call, 401, 403]);
  }
});

test('a crawled article is public only while it is approved and not deleted, and a push can be revoked', async () => {
  const { id, title } = (await staff('GET /api/admin/agent-kb?op=list&status=pending&agent=imaging')).items[0];
  const act = (action: string, fields?: object) => staff('POST /api/admin/agent-kb', { action, ids: [id], ...fields });
  const seen = async () => (await doctor(`GET /api/agent/imaging/knowledge/${id}`)).status === 200;
  const notified = async () => (await doctor('GET /api/app/notices')).items[0].title === title;

  expect(await seen()).toBe(false);
  expect(await act('push', { channels: ['app'] })).toMatchObject({ ok: false });
  await act('approve');
  await act('push', { channels: ['app'] });
  expect([await seen(), await notified()]).toEqual([true, true]);
  await act('revokePush', { pushId: (await staff('GET /api/admin/agent-kb?op=pushes')).items[0].id });
  expect(await act('purge', { confirm: 'PURGE' })).toMatchObject({ ok: false });
  await act('delete');
  expect([await seen(), await notified()]).toEqual([false, false]);
  await act('restore');
  expect(await seen()).toBe(true);
});

test('a muted doctor cannot post', async () => {
  await staff('PATCH /api/admin/users', { kind: 'doctor', id: 1, muted: 1 });
  expect(await doctor('POST /api/posts', { contentMd: '你好' })).toMatchObject({ status: 403 });
});
