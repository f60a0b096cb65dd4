// Stores the built app in the browser for use without a network. The build adds the constants FILES and VERSION.
const CACHE = `app-${VERSION}`;
/** Pages of the site that the app's first screen opens in a new tab. */
const SITE_PAGES = ['/disclaimer', '/privacy'];

self.addEventListener('install', event => {
  event.waitUntil(caches.open(CACHE).then(cache => cache.addAll(FILES)));
});

self.addEventListener('activate', event => {
  const others = names => names.filter(name => name.startsWith('app-') && name !== CACHE);
  event.waitUntil(
    caches
      .keys()
      .then(names => Promise.all(others(names).map(name => caches.delete(name))))
      .then(() => self.clients.claim()),
  );
});

self.addEventListener('fetch', event => {
  const { request } = event;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== 'GET' || origin !== self.location.origin) return;
  if (request.mode === 'navigate') {
    // Frames show pages of the site, which aren't stored here.
    if (request.destination === 'document' && !SITE_PAGES.includes(pathname)) {
      event.respondWith(fetch('/index.html').catch(() => caches.match('/index.html')));
    }
  } else if (FILES.includes(pathname)) {
    event.respondWith(caches.match(request, { ignoreSearch: true }).then(kept => kept ?? fetch(request)));
  }
});
