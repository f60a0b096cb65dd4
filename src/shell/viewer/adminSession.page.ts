/**
 * Lets the site's administration pages use the app's session cookie. These pages expect a stored token. This script
 * stores a marker in place of the token, and removes the marker from every request.
 */
const MARKER = 'app-cookie-session';
const TOKEN_KEY = 'admin_token';
const TOKEN_HEADER = 'x-admin-token';
const FALLBACK_KEY = 'qv_admin_fallback';

const page = window as Window & { __qvAdmin?: boolean };

function storeMarker() {
  try {
    if (sessionStorage.getItem(TOKEN_KEY) === null) sessionStorage.setItem(TOKEN_KEY, MARKER);
  } catch {
    // If the page may not use storage, it shows its own sign-in.
  }
}

function withSessionCookie(input: RequestInfo | URL, init?: RequestInit): RequestInit | undefined {
  try {
    const request = input instanceof Request ? input : undefined;
    const headers = new Headers(init?.headers ?? request?.headers);
    if (headers.get(TOKEN_HEADER) === MARKER) headers.delete(TOKEN_HEADER);
    const defaultCredentials = request?.credentials === 'omit' ? 'omit' : 'include';
    return { ...init, headers, credentials: init?.credentials ?? defaultCredentials };
  } catch {
    return init;
  }
}

/** If the service refuses the session, reloads the page once without the marker, to show the page's own sign-in. */
function fallBackToSignIn(address: string) {
  try {
    if (!address.includes('/api/admin/')) return;
    const hasFallenBack = sessionStorage.getItem(FALLBACK_KEY) !== null;
    if (sessionStorage.getItem(TOKEN_KEY) !== MARKER || hasFallenBack) return;
    sessionStorage.removeItem(TOKEN_KEY);
    sessionStorage.setItem(FALLBACK_KEY, '1');
    location.reload();
  } catch {
    // If the page may not use storage, it already shows its own sign-in.
  }
}

if (!page.__qvAdmin) {
  page.__qvAdmin = true;
  storeMarker();
  const send = window.fetch.bind(window);
  window.fetch = async (input, init) => {
    const reply = await send(input, withSessionCookie(input, init));
    if (reply.status === 401) fallBackToSignIn(input instanceof Request ? input.url : String(input));
    return reply;
  };
}
