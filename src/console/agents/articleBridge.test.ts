/*
 * Tests the login, the change of server and the settings panel of the article bridge against a
 * fake network and a fake clock. Each test moves the clock by exact amounts, then compares the
 * list of sent actions and the panel's state.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { network } from '#/platform/testing/http';
import { createArticleBridge } from './articleBridge';

beforeEach(() => {
  network.reset();
  // The fake clock also drives `Date.now()`, so the five-minute lifetime of the QR code passes
  // without real waiting.
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

/** Creates a bridge whose service gives one reply for each action. Loading the QR code counts as the action "qr". */
function bridgeWith(replies: Record<string, unknown>) {
  const actions: string[] = [];
  network.answer = ({ body }) => {
    const action = body ? JSON.parse(String(body)).action : 'qr';
    actions.push(action);
    // The reply is looked up when the request arrives, so a test can change `replies` midway. An
    // action without an entry gets an undefined body.
    return { body: replies[action] };
  };
  const bridge = createArticleBridge('imaging');
  return { ...bridge, actions, now: bridge.state.get };
}

test('the staff console shows a QR code until an administrator has logged in to the server that imports articles', async () => {
  const replies: Record<string, unknown> = {
    bridgeLoginWait: { qrReady: true },
    bridgeStatus: { bridge: { ready: 1 } },
  };
  const { logIn, actions, now } = bridgeWith(replies);
  void logIn('bridge');
  // The first poll comes after 1200 ms and finds the QR code. The next is due 2500 ms later, so
  // this stops 1 ms before it.
  await vi.advanceTimersByTimeAsync(1200 + 2499);
  expect(actions).toEqual(['bridgeLogin', 'bridgeLoginWait', 'qr']);
  await vi.advanceTimersByTimeAsync(1);
  expect(actions.slice(3)).toEqual(['bridgeLoginWait']);
  expect(now()).toMatchObject({ phase: 'scan', qr: expect.stringMatching(/^data:/) });

  replies.bridgeLoginWait = { done: true, name: '编辑部' };
  await vi.advanceTimersByTimeAsync(2500);
  expect(now()).toMatchObject({ phase: 'done', qr: '', note: '登录成功：编辑部', bridge: { ready: true } });
});

test.each([
  [{ bridgeLogin: { mode: 'page', scanUrl: 'https://a.test' } }, '请用手机浏览器打开：https://a.test'],
  [{ bridgeLoginWait: {} }, '没拿到二维码，请稍后重试'],
  [{ bridgeLoginWait: { qrReady: true } }, '二维码已过期，请重新获取'],
  [{ bridgeLoginWait: { message: '账号受限' } }, '账号受限'],
  [{}, '登录未完成'],
])(
  'if the login to the server that imports articles fails, the staff console shows the reason: %j',
  async (replies, note) => {
    const { logIn, now } = bridgeWith(replies);
    void logIn('bridge');
    // Polling gives up at 300 000 ms, but the last wait can begin just before that and take
    // another 2500 ms. 303 000 covers both.
    await vi.advanceTimersByTimeAsync(303_000);
    expect(now()).toMatchObject({ phase: 'failed', note });
  },
);

test('if an administrator chooses another server during a login, the app cancels the login to the old server', async () => {
  const { logIn, switchTo, actions, now } = bridgeWith({ wereadLoginWait: { qrReady: true }, setBridgeBackend: {} });
  void logIn('bridge');
  // At 1000 ms the first login is still in its 1200 ms wait, so it is superseded before its first
  // poll. That is why `bridgeLoginWait` is missing from the expected actions.
  await vi.advanceTimersByTimeAsync(1000);
  void logIn('weread');
  await vi.advanceTimersByTimeAsync(1200);
  await switchTo('wewe-rss');
  // Longer than the life of a QR code, so a poll that had survived the switch would show up in the
  // actions.
  await vi.advanceTimersByTimeAsync(400_000);
  expect(actions).toEqual(['bridgeLogin', 'wereadLogin', 'wereadLoginWait', 'qr', 'setBridgeBackend']);
  expect(now()).toMatchObject({ phase: '', qr: '', note: '已切换' });
});

test('the settings for importing articles show the stored server address until an administrator types a new address', async () => {
  const { toggle, changeTexts, now } = bridgeWith({ bridgeStatus: { bridge: { base: 'https://stored' } } });
  // Opens and closes the panel before the reply arrives. The reply belongs to an outdated toggle,
  // so `base` stays empty.
  await Promise.all([toggle(), toggle()]);
  expect(now().base).toBe('');
  await toggle();
  expect(now().base).toBe('https://stored');
  changeTexts({ base: 'https://typed' });
  await toggle();
  await toggle();
  expect(now().base).toBe('https://typed');
});
