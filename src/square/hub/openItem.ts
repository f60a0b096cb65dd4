import { router } from 'expo-router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import type { HubPick } from './hubRequests';

/** `title` shows until the item has come. */
export function openItem(id: number | string, title: string, agent?: string) {
  router.push({ pathname: '/kb/[id]', params: { id: String(id), title, ...(agent && { agent }) } });
}

/** A pick is a knowledge item, or any other page of the site. */
export function openPick({ path, title, agent }: HubPick) {
  const id = Number(path.split('/').at(-1));
  if (id) openItem(id, title, agent);
  else router.push(viewerRoute(path, title));
}
