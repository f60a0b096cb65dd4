import { requireReplyBody } from '#/console/kit/replies';
import { adminApi } from '#/core/server/adminApi';
import { failureText } from '#/core/state/failureText';
import { asFlag, asRecord, asText, fieldsOf, recordOf } from '#/core/state/json';
import { liveValue } from '#/core/state/liveValue';
import { sleep } from '#/core/time/sleep';
import { AGENT_PATH, postForAgent } from './specialty';

const QR_LIFE_MS = 300_000;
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

const TO_FALLBACK = {
  backend: 'wewe-rss',
  label: '改用备用 wewe-rss',
  question: '改用备用的 wewe-rss？它依赖作者的微信读书中转，中转不可用时无法登录。',
};
const TO_OWN = { backend: 'we-mp-rss', label: '改回自建桥', question: '改回自建的公众号 RSS 桥？' };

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
  /** Of the last login. */
  phase: '' | 'loading' | 'scan' | 'done' | 'failed';
  /** A data URL; empty when there is none. */
  qr: string;
  base: string;
  authCode: string;
  saving: boolean;
};

export function bridgeLine({ label, reachable, ready }: BridgeStatus): string {
  const state = !reachable ? '未连通' : ready ? '可连通' : '已连通，未就绪';
  return `${label || '公众号 RSS 桥'} · ${state}`;
}

export const otherBackend = ({ backend }: BridgeStatus) => (backend === TO_FALLBACK.backend ? TO_OWN : TO_FALLBACK);

/** The state of the bridge through which the service reads official accounts, and the logins that it needs. */
export function createArticleBridge(agent: string) {
  const state = liveValue<Panel>({ open: false, note: '', phase: '', qr: '', base: '', authCode: '', saving: false });
  const change = (part: Partial<Panel>) => state.set({ ...state.get(), ...part });
  const bridgeAfter = async (action: string, fields?: object) =>
    readBridge(requireReplyBody(await postForAgent(agent, action, fields)).bridge);
  let toggles = 0;
  /** Counts the logins: one that has been superseded ends at its next step and changes nothing. */
  let runs = 0;

  async function toggle() {
    const turn = ++toggles;
    change({ open: !state.get().open });
    if (!state.get().open) return;
    try {
      const bridge = await bridgeAfter('bridgeStatus');
      if (turn === toggles) change({ bridge, base: state.get().base || bridge?.base || '' });
    } catch (failure) {
      if (turn === toggles) change({ note: failureText(failure, '桥状态加载失败') });
    }
  }

  /** Gives the account's name once it is logged in; undefined when the run was superseded. */
  async function awaitScan(kind: LoginKind, isStale: () => boolean): Promise<string | undefined> {
    const { poll, qrPath, scan } = LOGINS[kind];
    const deadline = Date.now() + QR_LIFE_MS;
    let qr = '';
    while (Date.now() < deadline) {
      await sleep(qr ? POLL_MS.withQr : POLL_MS.beforeQr);
      if (isStale()) return;
      const { done, name, message, qrReady } = readPoll(requireReplyBody(await postForAgent(agent, poll)));
      if (isStale()) return;
      if (done) return name;
      if (message) throw new Error(message);
      if (!qrReady || qr) continue;
      qr = await adminApi.dataUrl(qrPath);
      if (isStale()) return;
      change({ qr, phase: 'scan', note: scan });
    }
    throw new Error(qr ? '二维码已过期，请重新获取' : '没拿到二维码，请稍后重试');
  }

  async function logIn(kind: LoginKind) {
    const run = ++runs;
    const isStale = () => run !== runs;
    change({ phase: 'loading', qr: '', note: LOGINS[kind].fetching });
    try {
      const { mode, scanUrl } = readStart(await postForAgent(agent, LOGINS[kind].start));
      if (isStale()) return;
      if (kind === 'bridge' && mode && mode !== 'image') {
        throw new Error(scanUrl ? `请用手机浏览器打开：${scanUrl}` : '这个登录方式要在电脑浏览器里完成');
      }
      const name = await awaitScan(kind, isStale);
      if (isStale()) return;
      change({ phase: 'done', qr: '', note: name ? `登录成功：${name}` : '登录成功' });
      const bridge = readBridge(asRecord(await postForAgent(agent, 'bridgeStatus').catch(() => null)).bridge);
      if (bridge && !isStale()) change({ bridge });
    } catch (failure) {
      if (!isStale()) change({ phase: 'failed', note: failureText(failure, '登录未完成') });
    }
  }

  async function switchTo(backend: string) {
    runs++;
    change({ qr: '', phase: '' });
    try {
      change({ bridge: await bridgeAfter('setBridgeBackend', { backend }), note: '已切换' });
    } catch (failure) {
      change({ note: failureText(failure, '切换失败') });
    }
  }

  async function save() {
    const { base, authCode } = state.get();
    change({ saving: true });
    try {
      const bridge = await bridgeAfter('saveBridge', { base: base.trim(), authCode: authCode.trim() });
      change({ bridge, saving: false, note: bridge?.reachable ? '桥地址已保存，当前可连通' : '已保存' });
    } catch (failure) {
      change({ saving: false, note: failureText(failure, '保存失败') });
    }
  }

  const type = (texts: Partial<Pick<Panel, 'base' | 'authCode'>>) => change(texts);

  return { state, toggle, logIn, switchTo, save, type };
}
