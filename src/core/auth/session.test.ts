/*
 * Tests the session without any screen: api.me, api.login and api.logout are replaced by spies,
 * and storage is a double in memory. A second createSession on the same storage plays the part of
 * a restarted app. Most difficulties lie in timing, so several tests hold an answer back and
 * release it after a newer action. The session must then follow the doctor's latest action, not
 * the latest answer.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { api } from '#/core/server/api';
import type { Doctor } from '#/core/server/records';
import { ApiError, sessionRefused } from '#/core/server/request';
import { setPresence } from '#/platform/testing/foreground';
import { memory } from '#/platform/testing/storage';
import { createSession } from './session';

/**
 * The storage key of the remembered account, which the tests read directly.
 */
const ACCOUNT = 'qv.login.account';
/**
 * Status 0 means that no answer came from a server, in contrast to the 401 and 500 used below.
 */
const offline = new ApiError('网络不可用，请检查连接后重试', 0);
const wang = { name: '王医生', phone: '13800000001' };

const me = vi.spyOn(api, 'me');
const login = vi.spyOn(api, 'login');
const logout = vi.spyOn(api, 'logout');

// mockReset also drops answers left over from the last test. Storage must be empty, too, or a new
// session would find an old account or an unsent sign-out.
beforeEach(() => {
  memory.clear();
  me.mockReset().mockResolvedValue({ doctor: wang });
  login.mockReset().mockResolvedValue({ doctor: wang });
  logout.mockReset().mockResolvedValue(null);
});

/** Delays the next check of the sign-in until the returned function is called with the answer. */
function delayNextCheck() {
  // The Promise constructor runs its callback at once, so give already holds the real resolve
  // function when this helper returns.
  let give: (answer: { doctor: Doctor | null }) => void = () => {};
  me.mockReturnValueOnce(new Promise(resolve => (give = resolve)));
  return (answer: { doctor: Doctor | null }) => give(answer);
}

// The four checks end in turn with no network, success, status 500 and status 401. Only the 401
// may remove the doctor; the first failure still sets checked, so that screens needn't wait for a
// network.
test('the doctor stays signed in until the server says that the sign-in is no longer valid', async () => {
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

test('after a refused request, the app asks the server only once whether the doctor is still signed in', async () => {
  const session = createSession();
  const stop = session.start();
  await session.refresh();
  // The check itself is refused and notifies again, which would lead to endless checks if the
  // session reacted to it. The reset also sets the call count to zero, so the refresh above is not
  // counted.
  me.mockReset().mockImplementation(async () => {
    sessionRefused.notify();
    throw new ApiError('请先登录', 401);
  });
  sessionRefused.notify();
  await vi.waitFor(() => expect(session.state.get().doctor).toBeNull());
  expect(me).toHaveBeenCalledTimes(1);
  stop();
});

test('checking the sign-in again does not reload the screens if the doctor is still the same', async () => {
  const session = createSession();
  await session.refresh();
  const { doctor } = session.state.get();
  // The answer has the same content but is a new object. The session must keep the old object, as
  // toBe demands, because a new one would redraw whatever depends on it.
  me.mockResolvedValue({ doctor: { ...doctor! } });
  await session.refresh();
  expect(session.state.get().doctor).toBe(doctor);
});

test("after a sign-in, the app remembers the doctor's phone number, or the typed account name if the server sends no number", async () => {
  const session = createSession();
  await session.login('wang@example.com', ' p ');
  expect(login).toHaveBeenCalledWith('wang@example.com', ' p ');
  expect(memory.texts.get(ACCOUNT)).toBe(wang.phone);
  // Without a doctor in the answer there is no phone number, so the typed name is what remains to
  // be stored.
  login.mockResolvedValue({});
  await session.login('wang@example.com', 'p');
  expect(session.state.get()).toMatchObject({ account: 'wang@example.com', accountReady: true, doctor: wang });
});

test("a sign-in succeeds even if the doctor's details cannot be loaded afterwards", async () => {
  const session = createSession();
  // The check after the sign-in fails, so the doctor can only come from the answer to the login
  // itself.
  me.mockRejectedValueOnce(offline);
  await session.login('a', 'b');
  expect(session.state.get().doctor).toEqual(wang);
});

test('if the server refuses a sign-in, the phone does not store the account', async () => {
  const session = createSession();
  login.mockRejectedValue(new ApiError('密码错误', 401));
  await expect(session.login('a', 'b')).rejects.toThrow('密码错误');
  expect(memory.texts.size).toBe(0);
  expect(session.state.get().account).toBeNull();
});

test('a sign-out without a network works at once, and is sent to the server at the next start of the app', async () => {
  const session = createSession();
  await session.login('a', 'b');
  logout.mockRejectedValue(offline);
  // Not awaited yet, because the next line checks that the doctor is gone before the server has
  // answered.
  const signOut = session.logout();
  expect(session.state.get()).toMatchObject({ doctor: null, account: null });
  await expect(signOut).rejects.toThrow(offline.message);
  expect(memory.texts.has(ACCOUNT)).toBe(false);

  // The service would still accept the old session, but the doctor has signed out on the phone.
  me.mockClear();
  // The new session shares only the storage with the old one, so the unsent sign-out must have
  // been noted there. While it can't be delivered, the server isn't even asked who is signed in.
  const offlineStart = createSession();
  await offlineStart.refresh();
  expect(offlineStart.state.get()).toMatchObject({ doctor: null, checked: true });
  expect(me).not.toHaveBeenCalled();

  logout.mockReset().mockResolvedValue(null);
  // The first start delivers the sign-out and then checks the sign-in. The second finds nothing
  // left to deliver and only checks, which gives one logout and two checks.
  await createSession().refresh();
  await createSession().refresh();
  expect(logout).toHaveBeenCalledTimes(1);
  expect(me).toHaveBeenCalledTimes(2);
});

/** Brings the app to the foreground, and waits until it has done its work there. */
async function returnToApp() {
  setPresence('active');
  // A timer runs after the promise callbacks that are already waiting, so work that needs no real
  // delay is done by then.
  await new Promise(resolve => setTimeout(resolve));
}

test('a sign-out without a network is sent to the server once, when the doctor returns to the app', async () => {
  const session = createSession();
  const stop = session.start();
  logout.mockRejectedValue(offline);
  await session.logout().catch(() => {});
  // This return tries again and fails, so the sign-out stays noted. Of the next two returns, the
  // first delivers it and the second has nothing to send.
  await returnToApp();
  logout.mockReset().mockResolvedValue(null);
  await returnToApp();
  await returnToApp();
  expect(logout).toHaveBeenCalledTimes(1);
  stop();
});

test('a doctor who signs in again stays signed in, even if the last sign-out did not reach the server', async () => {
  const session = createSession();
  const stop = session.start();
  logout.mockRejectedValueOnce(offline);
  await session.logout().catch(() => {});
  let accept = () => {};
  // Keeps the login open until accept is called, so that the return to the app falls into the
  // middle of it.
  login.mockReturnValue(new Promise(resolve => (accept = () => resolve({ doctor: wang }))));
  const signedIn = session.login('a', 'b');
  // The doctor has copied the password from another app, and returns during the sign-in.
  await returnToApp();
  accept();
  await signedIn;
  await returnToApp();
  expect(session.state.get().doctor).toEqual(wang);
  // The single call is the failed one from the start. If the old sign-out were sent again during
  // or after the login, it could end the new sign-in.
  expect(logout).toHaveBeenCalledTimes(1);
  stop();
});

test('a new sign-in waits until all running sign-outs have ended', async () => {
  const session = createSession();
  const stop = session.start();
  const ends: (() => void)[] = [];
  // Each sign-out stays open until its entry in ends is called. One comes from logout and the
  // other from the return to the app, which tries the noted sign-out again.
  logout.mockImplementation(() => new Promise(resolve => ends.push(() => resolve(null))));
  void session.logout();
  await returnToApp();
  expect(ends).toHaveLength(2);
  const signedIn = session.login('a', 'b');
  // The later sign-out ends first, so a login that waited only for the latest one would start too
  // early and fail the check below.
  ends[1]!();
  await returnToApp();
  expect(login).not.toHaveBeenCalled();
  ends[0]!();
  await signedIn;
  expect(session.state.get().doctor).toEqual(wang);
  stop();
});

test("a late answer from the server does not undo the doctor's newer sign-in or sign-out", async () => {
  const session = createSession();
  // The delayed answer goes to the refresh in the next line. The login overtakes it, so its null
  // describes an outdated state and must be ignored.
  const answerOlder = delayNextCheck();
  const first = session.refresh();
  await session.login('a', 'b');
  answerOlder({ doctor: null });
  await first;
  expect(session.state.get().doctor).toEqual(wang);

  // The same race the other way round: the check still reports a doctor, but the doctor has signed
  // out in the meantime.
  const answerRunning = delayNextCheck();
  const check = session.refresh();
  await session.logout();
  answerRunning({ doctor: wang });
  await check;
  expect(session.state.get().doctor).toBeNull();
});
