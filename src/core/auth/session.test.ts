import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '#/core/server/api';
import type { Doctor } from '#/core/server/records';
import { ApiError, sessionRefused } from '#/core/server/request';
import { setPresence } from '#/platform/testing/foreground';
import { memory } from '#/platform/testing/storage';
import { createSession } from './session';

const ACCOUNT = 'qv.login.account';
const offline = new ApiError('网络不可用，请检查连接后重试', 0);
const wang = { name: '王医生', phone: '13800000001' };

const me = vi.spyOn(api, 'me');
const login = vi.spyOn(api, 'login');
const logout = vi.spyOn(api, 'logout');

beforeEach(() => {
  memory.clear();
  me.mockReset().mockResolvedValue({ doctor: wang });
  login.mockReset().mockResolvedValue({ doctor: wang });
  logout.mockReset().mockResolvedValue(null);
});

/** Holds the service's next answer back until the returned function gives it. */
function holdAnswer() {
  let give: (answer: { doctor: Doctor | null }) => void = () => {};
  me.mockReturnValueOnce(new Promise(resolve => (give = resolve)));
  return (answer: { doctor: Doctor | null }) => give(answer);
}

test('a failed check keeps the doctor, a refused one signs out', async () => {
  const session = createSession();
  me.mockRejectedValueOnce(offline);
  await session.refresh();
  expect(session.state.get()).toMatchObject({ doctor: null, checked: true });
  await session.refresh();
  me.mockRejectedValueOnce(new ApiError('请求失败（500）', 500));
  await session.refresh();
  expect(session.state.get().doctor).toEqual(wang);
  me.mockRejectedValueOnce(new ApiError('请先登录', 401));
  await session.refresh();
  expect(session.state.get().doctor).toBeNull();
});

test('a refusal while the app runs has the session looked up again, once', async () => {
  const session = createSession();
  const stop = session.start();
  await session.refresh();
  me.mockReset().mockImplementation(async () => {
    sessionRefused.tell();
    throw new ApiError('请先登录', 401);
  });
  sessionRefused.tell();
  await vi.waitFor(() => expect(session.state.get().doctor).toBeNull());
  expect(me).toHaveBeenCalledTimes(1);
  stop();
});

test('a doctor who is still signed in after a refusal stays the same to the screens', async () => {
  const session = createSession();
  await session.refresh();
  const { doctor } = session.state.get();
  me.mockResolvedValue({ doctor: { ...doctor! } });
  await session.refresh();
  expect(session.state.get().doctor).toBe(doctor);
});

test('the phone remembers the account that the service names, else the one typed', async () => {
  const session = createSession();
  await session.login('wang@example.com', ' p ');
  expect(login).toHaveBeenCalledWith('wang@example.com', ' p ');
  expect(memory.texts.get(ACCOUNT)).toBe(wang.phone);
  login.mockResolvedValue({});
  await session.login('wang@example.com', 'p');
  expect(session.state.get()).toMatchObject({ account: 'wang@example.com', accountReady: true, doctor: wang });
});

test('a sign-in holds when the check after it gets no answer', async () => {
  const session = createSession();
  me.mockRejectedValueOnce(offline);
  await session.login('a', 'b');
  expect(session.state.get().doctor).toEqual(wang);
});

test('a refused sign-in changes nothing', async () => {
  const session = createSession();
  login.mockRejectedValue(new ApiError('密码错误', 401));
  await expect(session.login('a', 'b')).rejects.toThrow('密码错误');
  expect(memory.texts.size).toBe(0);
  expect(session.state.get().account).toBeNull();
});

test('a sign-out without network holds on the phone and reaches the service at the next start', async () => {
  const session = createSession();
  await session.login('a', 'b');
  logout.mockRejectedValue(offline);
  const told = session.logout();
  expect(session.state.get()).toMatchObject({ doctor: null, account: null });
  await expect(told).rejects.toThrow(offline.message);
  expect(memory.texts.has(ACCOUNT)).toBe(false);

  // The service still knows the cookie: nobody is signed in as long as it has not heard of the sign-out.
  me.mockClear();
  const offlineStart = createSession();
  await offlineStart.refresh();
  expect(offlineStart.state.get()).toMatchObject({ doctor: null, checked: true });
  expect(me).not.toHaveBeenCalled();

  logout.mockReset().mockResolvedValue(null);
  await createSession().refresh();
  await createSession().refresh();
  expect(logout).toHaveBeenCalledTimes(1);
  expect(me).toHaveBeenCalledTimes(2);
});

/** Long enough for whatever the app does on coming back, which nothing tells. */
async function comeBack() {
  setPresence('active');
  await new Promise(resolve => setTimeout(resolve));
}

test('a sign-out without network reaches the service when the app comes back on screen, once', async () => {
  const session = createSession();
  const stop = session.start();
  logout.mockRejectedValue(offline);
  await session.logout().catch(() => {});
  await comeBack();
  logout.mockReset().mockResolvedValue(null);
  await comeBack();
  await comeBack();
  expect(logout).toHaveBeenCalledTimes(1);
  stop();
});

test('a new sign-in settles the sign-out that is still owed, and is not ended by it while under way', async () => {
  const session = createSession();
  const stop = session.start();
  logout.mockRejectedValueOnce(offline);
  await session.logout().catch(() => {});
  let accept = () => {};
  login.mockReturnValue(new Promise(resolve => (accept = () => resolve({ doctor: wang }))));
  const signedIn = session.login('a', 'b');
  // The doctor fetches the password from another app.
  await comeBack();
  accept();
  await signedIn;
  await comeBack();
  expect(session.state.get().doctor).toEqual(wang);
  expect(logout).toHaveBeenCalledTimes(1);
  stop();
});

test('a new sign-in waits for every sign-out that is under way', async () => {
  const session = createSession();
  const stop = session.start();
  const ends: (() => void)[] = [];
  logout.mockImplementation(() => new Promise(resolve => ends.push(() => resolve(null))));
  void session.logout();
  await comeBack();
  expect(ends).toHaveLength(2);
  const signedIn = session.login('a', 'b');
  ends[1]!();
  await comeBack();
  expect(login).not.toHaveBeenCalled();
  ends[0]!();
  await signedIn;
  expect(session.state.get().doctor).toEqual(wang);
  stop();
});

test('a late answer of an older check changes nothing', async () => {
  const session = createSession();
  const answerOlder = holdAnswer();
  const first = session.refresh();
  await session.login('a', 'b');
  answerOlder({ doctor: null });
  await first;
  expect(session.state.get().doctor).toEqual(wang);

  const answerRunning = holdAnswer();
  const check = session.refresh();
  await session.logout();
  answerRunning({ doctor: wang });
  await check;
  expect(session.state.get().doctor).toBeNull();
});
