import { createContentStore } from '../contentStore';
import { isApproved, itemsOf } from '../knowledge/knowledgeBase';
import { failure, json } from '../replies';
import type { Handler, Routes } from '../types';

const store = createContentStore();

/** The service is its own mirror below this path. */
const MIRROR = '/mirror';

/** The library as it is now. Counts of views and shares are left out: each would make a new version. */
function published() {
  const items = itemsOf('imaging')
    .filter(isApproved)
    .map(({ id, title, summary, keyPoints, kind, sourceType, sourceName, url, content }) => [
      id,
      { id, title, summary, keyPoints, kind, sourceType, sourceName, url, content },
    ]);
  return store.publish(Object.fromEntries(items), Date.now());
}

const file: Handler = (_request, { params, url }) => {
  if (params.name === 'manifest.json') {
    return json({ ...published().manifest, mirrors: [url.origin + MIRROR] }, 200, { 'Cache-Control': 'no-cache' });
  }
  const blob = store.blobs.get(params.name!);
  return blob ? new Response(blob, { headers: { 'Content-Type': 'application/json' } }) : failure(404, '没有这份内容');
};

export const contentStoreRoutes: Routes = {
  'GET /cas/:name': file,
  [`GET ${MIRROR}/cas/:name`]: file,
  'GET /api/cas/resolve': (_request, { url }) => {
    const hash = published().entries[url.searchParams.get('name') ?? '']?.[0];
    return hash ? json({ hash }, 200, { 'Cache-Control': 'no-store' }) : failure(404, '没有这个名字');
  },
};
