/**
 * Lets the site's administration pages use the app's session cookie. These pages expect a stored token. This script
 * stores a placeholder for them, and removes the placeholder from every request.
 */
const PLACEHOLDER_TOKEN = 'app-cookie-session';
const TOKEN_KEY = 'admin_token';
const TOKEN_HEADER = 'x-admin-token';
const HAS_RELOADED_KEY = 'qv_admin_fallback';

const page = window as Window & { __qvAdmin?: boolean };

/**
 * Runs `work`, which uses the page's storage. Ignores the error if the browser forbids storage. The page then can't
 * store that the administrator has signed in to the app, and asks for another sign-in.
 */
function ifStorageIsAllowed(work: () => void) {
  try {
    work();
  } catch {}
}

/** Stores a placeholder for the token that the page expects after a sign-in. So the page doesn't ask for a sign-in. */
function storePlaceholderToken() {
  if (sessionStorage.getItem(TOKEN_KEY) === null) sessionStorage.setItem(TOKEN_KEY, PLACEHOLDER_TOKEN);
}

const isForAdministrators = (input: RequestInfo | URL) =>
  (input instanceof Request ? input.url : String(input)).includes('/api/admin/');

function withSessionCookie(input: RequestInfo | URL, init?: RequestInit): RequestInit | undefined {
  try {
    const request = input instanceof Request ? input : undefined;
    const headers = new Headers(init?.headers ?? request?.headers);
    if (headers.get(TOKEN_HEADER) === PLACEHOLDER_TOKEN) headers.delete(TOKEN_HEADER);
    const defaultCredentials = request?.credentials === 'omit' ? 'omit' : 'include';
    return { ...init, headers, credentials: init?.credentials ?? defaultCredentials };
  } catch {
    return init;
  }
}

/** Reloads the page once if the service refuses the session. After a second refusal, the page asks for a sign-in. */
function reloadOnceAfterRefusal() {
  const usesAppsSession = sessionStorage.getItem(TOKEN_KEY) === PLACEHOLDER_TOKEN;
  const hasReloaded = sessionStorage.getItem(HAS_RELOADED_KEY) !== null;
  if (!usesAppsSession || hasReloaded) return;
  sessionStorage.removeItem(TOKEN_KEY);
  sessionStorage.setItem(HAS_RELOADED_KEY, '1');
  location.reload();
}

if (!page.__qvAdmin) {
  page.__qvAdmin = true;
  ifStorageIsAllowed(storePlaceholderToken);
  const send = window.fetch.bind(window);
  window.fetch = async (input, init) => {
    const reply = await send(input, withSessionCookie(input, init));
    if (reply.status === 401 && isForAdministrators(input)) ifStorageIsAllowed(reloadOnceAfterRefusal);
    return reply;
  };
}
