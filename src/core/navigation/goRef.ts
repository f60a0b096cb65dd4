import type { Href } from 'expo-router';
import { isCatalogueKind, screenRoute } from '#/core/site/sitePaths';
import { router } from './router';

const AGENT = 'agent:';

function routeOf(kind: string, key: string, title?: string): Href | null {
  if (key.startsWith(AGENT)) return screenRoute('agent', key.slice(AGENT.length));
  if (kind === 'guideline') return routeOf('tool', key, title);
  if (isCatalogueKind(kind)) return screenRoute(kind, key, title ? { title } : {});
  if (kind === 'pack') return screenRoute(kind, key);
  return kind === 'labs' ? { pathname: '/web', params: { path: key } } : null;
}

/** Opens the screen of a content reference. The key isn't looked up: a screen shows the site's page for a foreign one. */
export function goRef(kind: string, key: string, title?: string) {
  const route = routeOf(kind, key, title);
  if (route) router.push(route);
}
