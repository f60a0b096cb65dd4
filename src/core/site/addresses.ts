import { encodeUrlPart } from '#/core/text/wellFormed';

/**
 * The address of the service. The setting `EXPO_PUBLIC_SITE` names it when the app is built. Without the setting, the
 * app in a browser uses its own address, and a phone has no service: every request fails as if there were no network.
 */
export const SITE = (process.env.EXPO_PUBLIC_SITE || globalThis.location?.origin || '').replace(/\/+$/, '');

/** The address before the path of every request to the service. */
export const API_BASE = SITE;

/** The site's host name, as shown in texts. If no site is set, the app's name. */
export const SITE_HOST = /^https?:\/\/([^/:]+)/i.exec(SITE)?.[1] ?? 'Nornwick';

export const APP_VERSION = '1.9.86';

export function siteUrl(path: string): string {
  if (/^https?:\/\//i.test(path)) return path;
  return `${SITE}${path.startsWith('/') ? '' : '/'}${path}`;
}

export function mediaUrl(key?: string | null, fallback?: string | null): string {
  return key ? `${API_BASE}/api/square/media?key=${encodeUrlPart(key)}` : (fallback ?? '');
}

export function parseAddress(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

const site = parseAddress(SITE);

export const SITE_HOSTS: readonly string[] = site ? [site.host, site.host.replace(/^www\./, '')] : [];

function isWebAddress({ protocol }: URL): boolean {
  return protocol === 'https:' || protocol === 'http:';
}

export function isOnSite(url: URL | null): boolean {
  return url !== null && isWebAddress(url) && SITE_HOSTS.includes(url.host);
}

/** True for an address on the site with https. Plain http is allowed only if the site itself uses it. */
export function isSecurelyOnSite(url: URL): boolean {
  return isOnSite(url) && (url.protocol === 'https:' || url.protocol === site?.protocol);
}
