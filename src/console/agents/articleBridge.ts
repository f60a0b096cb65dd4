import { requireReplyBody } from '#/console/kit/replies';
import { adminApi } from '#/core/server/adminApi';
import { failureText } from '#/core/state/failureText';
import { asFlag, asText, fieldsOf, recordOf } from '#/core/state/json';
import { liveValue } from '#/core/state/liveValue';
import { sleep } from '#/core/time/sleep';
import { AGENT_PATH, postForAgent } from './specialty';

const QR_LIFETIME_MS = 300_000;
const POLL_MS = { beforeQr: 1200, withQr: 2500 };

const LOGINS = {
  bridge: {
    start: 'bridgeLogin',
    poll: 'bridgeLoginWait',
    qrPath: `${AGENT_PATH}/bridge/qr`,
    fetching: '正在获取登录二维码…',
    scan: '用微信扫码登录公众号桥。',
  },
  weread: {
    start: 'wereadLogin',
    poll: 'wereadLoginWait',
    qrPath: `${AGENT_PATH}/bridge/qr?kind=weread`,
    fetching: '正在获取微信读书登录二维码…',
    scan: '用个人微信扫码，并在手机上确认登录微信读书。约 5 分钟内有效。',
  },
};

type LoginKind = keyof typeof LOGINS;

const USE_FALLBACK = {
  backend: 'wewe-rss',
  label: '改用备用 wewe-rss',
  question: '改用备用的 wewe-rss？它依赖作者的微信读书中转，中转不可用时无法登录。',
};
const USE_OWN = { backend: 'we-mp-rss', label: '改回自建桥', question: '改回自建的公众号 RSS 桥？' };

const readBridge = recordOf({
  base: asText,
  label: asText,
  reachable: asFlag,
  ready: asFlag,
  backend: asText,
  backendFromEnv: asFlag,
});
const readStart = fieldsOf({ mode: asText, scanUrl: asText });
const readPoll = fieldsOf({ done: asFlag, name: asText, message: asText, qrReady: asFlag });

type BridgeStatus = NonNullable<ReturnType<typeof readBridge>>;

type Panel = {
  open: boolean;
  bridge?: BridgeStatus;
  note: string;
  /** How far the last login has come. */
  phase: '' | 'loading' | 'scan' | 'done' | 'failed';
  /** The QR code as a data URL, or an empty text. */
  qr: string;
  base: string;
  authCode: string;
  saving: boolean;
};

export function bridgeStatusText({ label, reachable, ready }: BridgeStatus): string {
  const reachableText = ready ? '可连通' : '已连通，未就绪';
  return `${label || '公众号 RSS 桥'} · ${reachable ? reachableText : '未连通'}`;
}

export const otherBackend = ({ backend }: BridgeStatus) => (backend === USE_FALLBACK.backend ? USE_OWN : USE_FALLBACK);

/** Controls the "bridge": a program that fetches the articles of public accounts (公众号) in a chat app. */
export function createArticleBridge(agent: string) {
  const state = liveValue<Panel>({ open: false, note: '', phase: '', qr: '', base: '', authCode: '', saving: false });
  const updateState = (changes: Partial<Panel>) => state.set({ ...state.get(), ...changes });
  /** Sends an action to the program that fetches the articles (the "bridge"). Returns the program's new state. */
  const postToBridge = async (action: string, fields?: object) =>
    readBridge(requireReplyBody(await postForAgent(agent, action, fields)).bridge);
  /** Counts how often the panel was opened or closed. A reply to an earlier opening is ignored. */
  let latestToggle = 0;
  /** The number of the latest login. An earlier login stops at its next step and changes nothing. */
  let latestLogin = 0;

  async function toggle() {
    const thisToggle = ++latestToggle;
    updateState({ open: !state.get().open });
    if (!state.get().open) return;
    try {
      const bridge = await postToBridge('bridgeStatus');
      if (thisToggle === latestToggle) updateState({ bridge, base: state.get().base || bridge?.base || '' });
    } catch (failure) {
      if (thisToggle === latestToggle) updateState({ note: failureText(failure, '桥状态加载失败') });
    }
  }

  /** Waits until the QR code is scanned, and returns the account's name. Undefined if a newer login has started. */
  async function awaitScan(kind: LoginKind, isSuperseded: () => boolean): Promise<string | undefined> {
    const { poll, qrPath, scan } = LOGINS[kind];
    const deadline = Date.now() + QR_LIFETIME_MS;
    let qr = '';
    while (Date.now() < deadline) {
      await sleep(qr ? POLL_MS.withQr : POLL_MS.beforeQr);
      if (isSuperseded()) return;
      const { done, name, message, qrReady } = readPoll(requireReplyBody(await postForAgent(agent, poll)));
      if (isSuperseded()) return;
      if (done) return name;
      if (message) throw new Error(message);
      if (!qrReady || qr) continue;
      qr = await adminApi.dataUrl(qrPath);
      if (isSuperseded()) return;
      updateState({ qr, phase: 'scan', note: scan });
    }
    throw new Error(qr ? '二维码已过期，请重新获取' : '没拿到二维码，请稍后重试');
  }

  async function logIn(kind: LoginKind) {
    const thisLogin = ++latestLogin;
    const isSuperseded = () => thisLogin !== latestLogin;
    updateState({ phase: 'loading', qr: '', note: LOGINS[kind].fetching });
    try {
      const { mode, scanUrl } = readStart(await postForAgent(agent, LOGINS[kind].start));
      if (isSuperseded()) return;
      if (kind === 'bridge' && mode && mode !== 'image') {
        throw new Error(scanUrl ? `请用手机浏览器打开：${scanUrl}` : '这个登录方式要在电脑浏览器里完成');
      }
      const name = await awaitScan(kind, isSuperseded);
      if (isSuperseded()) return;
      updateState({ phase: 'done', qr: '', note: name ? `登录成功：${name}` : '登录成功' });
      const bridge = await postToBridge('bridgeStatus').catch(() => undefined);
      if (bridge && !isSuperseded()) updateState({ bridge });
    } catch (failure) {
      if (!isSuperseded()) updateState({ phase: 'failed', note: failureText(failure, '登录未完成') });
    }
  }

  async function switchTo(backend: string) {
    // Stops a running login, because it belongs to the former backend.
    latestLogin++;
    updateState({ qr: '', phase: '' });
    try {
      updateState({ bridge: await postToBridge('setBridgeBackend', { backend }), note: '已切换' });
    } catch (failure) {
      updateState({ note: failureText(failure, '切换失败') });
    }
  }

  async function save() {
    const { base, authCode } = state.get();
    updateState({ saving: true });
    try {
      const bridge = await postToBridge('saveBridge', { base: base.trim(), authCode: authCode.trim() });
      updateState({ bridge, saving: false, note: bridge?.reachable ? '桥地址已保存，当前可连通' : '已保存' });
    } catch (failure) {
      updateState({ saving: false, note: failureText(failure, '保存失败') });
    }
  }

  const changeTexts = (texts: Partial<Pick<Panel, 'base' | 'authCode'>>) => updateState(texts);

  return { state, toggle, logIn, switchTo, save, changeTexts };
}
