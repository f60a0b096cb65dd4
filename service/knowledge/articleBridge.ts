/**
 * Sample data for the administration screens of a program that collects articles from 公众号 (news accounts in a chat
 * app). The demonstration service has no such program.
 */
export const demoBridge = { base: 'https://bridge.example.com', backend: 'we-mp-rss', loggedIn: false };

export const weread = { required: true, configured: false, name: '' };

export const demoBridgeStatus = () => ({
  base: demoBridge.base,
  backend: demoBridge.backend,
  backendFromEnv: false,
  label: demoBridge.backend === 'wewe-rss' ? '备用桥' : '自建桥',
  reachable: demoBridge.base !== '',
  ready: demoBridge.loggedIn,
});

/**
 * The app asks repeatedly whether the QR code was scanned. The demonstration's code can't be scanned, so the fourth
 * answer is yes.
 */
const SCANNED_AT_POLL = 4;
let polls = 0;

export function startLogin() {
  polls = 0;
  return { mode: 'image' };
}

export function pollLogin(kind: 'bridge' | 'weread') {
  if (++polls < SCANNED_AT_POLL) return { qrReady: true };
  const name = '演示账号';
  if (kind === 'bridge') demoBridge.loggedIn = true;
  else Object.assign(weread, { configured: true, name });
  return { done: true, name };
}

const corner = (x: number, y: number) =>
  `<rect x="${x}" y="${y}" width="36" height="36" fill="none" stroke="#000" stroke-width="6"/><rect x="${x + 9}" y="${y + 9}" width="18" height="18"/>`;

export const QR_PICTURE = `<svg xmlns="http://www.w3.org/2000/svg" width="168" height="168" viewBox="0 0 168 168">
${corner(14, 14)}${corner(118, 14)}${corner(14, 118)}
<text x="84" y="90" text-anchor="middle" font-family="sans-serif" font-size="16">演示，无需扫码</text></svg>`;
