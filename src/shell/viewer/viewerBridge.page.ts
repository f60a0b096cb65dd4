import { tellApp } from '#/platform/page/tellApp';

export type SitePageSettings = {
  hosts: readonly string[];
  agents: readonly string[];
  /** True on an agent's home page. Only there the page's row of tabs stays visible. */
  agentHome: boolean;
};

/** This script runs twice in every page, before and after the page loads. The flags prevent a second listener. */
type ViewedWindow = Window & {
  __qvView: SitePageSettings;
  __qvStyle?: boolean;
  __qvAsk?: boolean;
  __qvFileFix?: boolean;
};

const page = window as unknown as ViewedWindow;
const { hosts, agents, agentHome } = page.__qvView;

/** Hides the site's navigation and its box for questions, because the app has its own. */
const STYLE = `
.site-nav, nav.nav, .site-footer, footer, .install-prompt, .pwa-install, .nav-burger, .agd-ai${agentHome ? '' : ', .ag-tabs'} {
  display: none !important;
}
body { padding-top: 0 !important }
main, .page, .shell { padding-top: 8px !important; margin-top: 0 !important }`;

const KIND_LABEL = '.agd-b:not(.soft):not(.warn)';
const SUBSPECIALTY_LABELS = '.agd-b.soft';

function addStyle() {
  const parent = document.head ?? document.documentElement;
  if (!parent || page.__qvStyle) return;
  page.__qvStyle = true;
  const style = document.createElement('style');
  style.textContent = STYLE;
  parent.append(style);
}

function textOf(element: Element | null | undefined): string {
  return element?.textContent?.trim() ?? '';
}

/** If a link asks an agent a question, opens this agent in the app and sends the topic of the page, too. */
function askInApp(event: MouseEvent) {
  const link = (event.target as Element).closest?.('a[href]');
  if (!link) return;
  let url: URL;
  try {
    url = new URL(link.getAttribute('href')!, location.href);
  } catch {
    return;
  }
  const slug = /^\/zhinengti\/([^/]+)\/?$/.exec(url.pathname)?.[1];
  const q = url.searchParams.get('q');
  if (!slug || !agents.includes(slug) || !hosts.includes(url.host) || !q) return;

  event.preventDefault();
  event.stopImmediatePropagation();
  const meta = document.querySelector('.agd-meta');
  const message = {
    type: 'ask',
    slug,
    q,
    title: textOf(document.querySelector('h1')),
    kind: textOf(meta?.querySelector(KIND_LABEL)),
    subs: [...(meta?.querySelectorAll(SUBSPECIALTY_LABELS) ?? [])].map(textOf),
  };
  tellApp(message);
}

/** Makes a file field open the file chooser and not the camera, because the web view may not use the camera. */
function avoidCamera(event: MouseEvent) {
  const field = event.target as Element;
  if (field.matches?.('input[type=file]')) field.removeAttribute('capture');
}

if (document.documentElement) addStyle();
else new MutationObserver(addStyle).observe(document, { childList: true });

try {
  localStorage.setItem('qv_in_app', '1');
} catch {
  // The page works without storage, too.
}
// Listens only on pages of the site, because the app ignores messages from other pages.
if (page.ReactNativeWebView && hosts.includes(location.host) && !page.__qvAsk) {
  page.__qvAsk = true;
  document.addEventListener('click', askInApp, true);
}
if (!page.__qvFileFix) {
  page.__qvFileFix = true;
  document.addEventListener('click', avoidCamera, true);
}
