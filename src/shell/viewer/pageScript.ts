import { POSTER_JS } from '#/core/poster/posterScript';
import { SITE_HOSTS } from '#/core/site/addresses';
import { scriptJson } from '#/core/text/scriptJson';
import adminSession from '#/generated/adminSession';
import viewerBridge from '#/generated/viewerBridge';
import { AGENT_WORDS, isAdminConsole, isAgentHome } from './siteAddresses';

export type SitePageSettings = {
  hosts: readonly string[];
  agents: readonly string[];
  /** An agent's home page keeps its tab strip. */
  agentHome: boolean;
};

/** The text that a viewer opened on this address runs in every page. */
export function pageScript(address: string): string {
  const settings: SitePageSettings = { hosts: SITE_HOSTS, agents: AGENT_WORDS, agentHome: isAgentHome(address) };
  return [
    isAdminConsole(address) ? adminSession : '',
    `window.__qvView = ${scriptJson(settings)};`,
    viewerBridge,
    POSTER_JS,
    'true;',
  ].join('\n');
}
