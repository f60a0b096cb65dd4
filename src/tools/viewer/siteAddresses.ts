import { SLUG_AGENT } from '#/agents/registry/registry';
import { SITE } from '#/core/site/addresses';

export function parseAddress(address: string): URL | null {
  try {
    return new URL(address);
  } catch {
    return null;
  }
}

const site = parseAddress(SITE);

/** The site answers under its host name with and without a leading "www.". */
export const SITE_HOSTS: readonly string[] = site ? [site.host, site.host.replace(/^www\./, '')] : [];

export const AGENT_WORDS: readonly string[] = [...SLUG_AGENT.keys()];

const AGENT_HOME = new RegExp(`^/zhinengti/(${AGENT_WORDS.join('|')})/?$`);

export function isWebAddress({ protocol }: URL): boolean {
  return protocol === 'https:' || protocol === 'http:';
}

export function isOnSite(url: URL | null): boolean {
  return url !== null && isWebAddress(url) && SITE_HOSTS.includes(url.host);
}

/** On the site, and as secure as the site itself: plain http only where the whole site has nothing else. */
export function isSecurelyOnSite(url: URL): boolean {
  return isOnSite(url) && (url.protocol === 'https:' || url.protocol === site?.protocol);
}

export function isAgentHome(address: string): boolean {
  const url = parseAddress(address);
  return url !== null && isOnSite(url) && AGENT_HOME.test(url.pathname);
}

/** Whether an address is one of the site's administration pages, which may have subdomains of their own. */
export function isAdminConsole(address: string): boolean {
  const url = parseAddress(address);
  const domain = SITE_HOSTS.at(-1);
  if (!url || !domain) return false;
  return (url.host === domain || url.host.endsWith(`.${domain}`)) && /^\/admin(\/|$)/.test(url.pathname);
}
