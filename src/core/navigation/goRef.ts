import type { Href } from 'expo-router';
import { isCatalogueKind, screenRoute } from '#/core/site/sitePaths';
import { router } from './router';

const AGENT_PREFIX = 'agent:';

function routeOf(kind: string, key: string, title?: string): Href | null {
  if (key.startsWith(AGENT_PREFIX)) return screenRoute('agent', key.slice(AGENT_PREFIX.length));
  if (kind === 'guideline') return routeOf('tool', key, title);
  if (isCatalogueKind(kind)) return screenRoute(kind, key, title ? { title } : {});
  if (kind === 'pack') return screenRoute(kind, key);
  return kind === 'labs' ? { pathname: '/web', params: { path: key } } : null;
}

/** Opens the screen for a piece of content, or the web site's page if the phone doesn't have the content. */
export function goRef(kind: string, key: string, title?: string) {
  const route = routeOf(kind, key, title);
  if (route) router.push(route);
}
