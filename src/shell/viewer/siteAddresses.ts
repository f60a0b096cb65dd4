import { SLUG_AGENT } from '#/core/agents/registry/registry';
import { isOnSite, parseAddress, SITE_HOSTS } from '#/core/site/addresses';

/** The names of the agents in the site's addresses. */
export const AGENT_SLUGS: readonly string[] = [...SLUG_AGENT.keys()];

const AGENT_HOME = new RegExp(`^/zhinengti/(${AGENT_SLUGS.join('|')})/?$`);

export function isAgentHome(address: string): boolean {
  const url = parseAddress(address);
  return url !== null && isOnSite(url) && AGENT_HOME.test(url.pathname);
}

/** True for the site's administration pages, also on a subdomain. */
export function isAdminConsole(address: string): boolean {
  const url = parseAddress(address);
  const domain = SITE_HOSTS.at(-1);
  if (!url || !domain) return false;
  return (url.host === domain || url.host.endsWith(`.${domain}`)) && /^\/admin(\/|$)/.test(url.pathname);
}

/** True if the viewer may show this path or address: only pages of the site. */
export function isViewable(target: string): boolean {
  return !/^https?:/i.test(target) || isOnSite(parseAddress(target)) || isAdminConsole(target);
}
