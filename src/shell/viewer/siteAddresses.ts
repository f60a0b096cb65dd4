import { SLUG_AGENT } from '#/core/agents/registry/registry';
import { isOnSite, parseAddress, SITE_HOSTS } from '#/core/site/addresses';

export const AGENT_WORDS: readonly string[] = [...SLUG_AGENT.keys()];

const AGENT_HOME = new RegExp(`^/zhinengti/(${AGENT_WORDS.join('|')})/?$`);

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

/** Whether the viewer shows a path or an address: the site's own pages, and no others. */
export function isViewable(target: string): boolean {
  return !/^https?:/i.test(target) || isOnSite(parseAddress(target)) || isAdminConsole(target);
}
