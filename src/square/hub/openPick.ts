import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { openItem } from '#/square/article/openItem';
import type { HubPick } from './hubRequests';

/** A pick is a knowledge item, or any other page of the site. */
export function openPick({ path, title, agent }: HubPick) {
  const id = Number(path.split('/').at(-1));
  if (id) openItem({ id, title }, agent);
  else router.push(viewerRoute(path, title));
}
