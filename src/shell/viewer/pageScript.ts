import { POSTER_JS } from '#/core/poster/posterScript';
import { SITE_HOSTS } from '#/core/site/addresses';
import { scriptJson } from '#/core/text/scriptJson';
import adminSession from '#/generated/adminSession';
import viewerBridge from '#/generated/viewerBridge';
import { AGENT_SLUGS, isAdminConsole, isAgentHome } from './siteAddresses';
import type { SitePageSettings } from './viewerBridge.page';

/** Returns the script that the app's web viewer runs in every page. `address` is the first page in the viewer. */
export function pageScript(address: string): string {
  const settings: SitePageSettings = { hosts: SITE_HOSTS, agents: AGENT_SLUGS, agentHome: isAgentHome(address) };
  return [
    isAdminConsole(address) ? adminSession : '',
    `window.__qvView = ${scriptJson(settings)};`,
    viewerBridge,
    POSTER_JS,
    'true;',
  ].join('\n');
}
