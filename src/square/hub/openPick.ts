import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { openItem } from '#/square/article/openItem';
import type { HubPick } from './hubRequests';

/** Opens a recommended article. If its path doesn't end with an article's id, opens the path as a page of the site. */
export function openPick({ path, title, agent }: HubPick) {
  const itemId = Number(path.split('/').at(-1));
  if (itemId) openItem({ id: itemId, title }, agent);
  else router.push(viewerRoute(path, title));
}
