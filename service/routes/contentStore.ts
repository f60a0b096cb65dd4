import { createContentStore } from '../contentStore';
import { isApproved, itemsOf } from '../knowledge/knowledgeBase';
import { failure, json } from '../replies';
import type { Handler, Routes } from '../types';

const store = createContentStore();

/** The path of the mirror, from which the app loads the same files if the main path fails. */
const MIRROR = '/mirror';

/** Publishes the imaging agent's articles. Leaves out the number of views: each view would make a new version. */
function publishLibrary() {
  const itemsById = itemsOf('imaging')
    .filter(isApproved)
    .map(({ id, title, summary, keyPoints, kind, sourceType, sourceName, url, content }) => [
      id,
      { id, title, summary, keyPoints, kind, sourceType, sourceName, url, content },
    ]);
  return store.publish(Object.fromEntries(itemsById), Date.now());
}

const sendFile: Handler = (_request, { params, url }) => {
  if (params.name === 'manifest.json') {
    return json({ ...publishLibrary().manifest, mirrors: [url.origin + MIRROR] }, 200, { 'Cache-Control': 'no-cache' });
  }
  const blob = store.blobs.get(params.name!);
  return blob ? new Response(blob, { headers: { 'Content-Type': 'application/json' } }) : failure(404, '没有这份内容');
};

export const contentStoreRoutes: Routes = {
  'GET /cas/:name': sendFile,
  [`GET ${MIRROR}/cas/:name`]: sendFile,
  'GET /api/cas/resolve': (_request, { url }) => {
    const hash = publishLibrary().entries[url.searchParams.get('name') ?? '']?.[0];
    return hash ? json({ hash }, 200, { 'Cache-Control': 'no-store' }) : failure(404, '没有这个名字');
  },
};
