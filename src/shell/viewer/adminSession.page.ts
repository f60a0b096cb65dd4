/**
 * Lets the site's administration pages run on the app's cookie session. They take a stored token for being signed in
 * and send it along, so a marker stands in for it, which never leaves the page.
 */
const MARKER = 'app-cookie-session';
const TOKEN = 'admin_token';
const HEADER = 'x-admin-token';
const FALLBACK = 'qv_admin_fallback';

const page = window as Window & { __qvAdmin?: boolean };

function storeMarker() {
  try {
    if (sessionStorage.getItem(TOKEN) === null) sessionStorage.setItem(TOKEN, MARKER);
  } catch {
    // The page then shows its own sign-in.
  }
}

function withSession(input: RequestInfo | URL, init?: RequestInit): RequestInit | undefined {
  try {
    const request = input instanceof Request ? input : undefined;
    const headers = new Headers(init?.headers ?? request?.headers);
    if (headers.get(HEADER) === MARKER) headers.delete(HEADER);
    const own = request?.credentials === 'omit' ? 'omit' : 'include';
    return { ...init, headers, credentials: init?.credentials ?? own };
  } catch {
    return init;
  }
}

/** The service doesn't know the session: once, the page starts anew, and from then on its own sign-in takes over. */
function afterRefusal(address: string) {
  try {
    if (!address.includes('/api/admin/')) return;
    if (sessionStorage.getItem(TOKEN) !== MARKER || sessionStorage.getItem(FALLBACK) !== null) return;
    sessionStorage.removeItem(TOKEN);
    sessionStorage.setItem(FALLBACK, '1');
    location.reload();
  } catch {
    // Without storage there is no marker either.
  }
}

if (!page.__qvAdmin) {
  page.__qvAdmin = true;
  storeMarker();
  const send = window.fetch.bind(window);
  window.fetch = async (input, init) => {
    const reply = await send(input, withSession(input, init));
    if (reply.status === 401) afterRefusal(input instanceof Request ? input.url : String(input));
    return reply;
  };
}
