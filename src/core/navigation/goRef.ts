import { type Href, router } from 'expo-router';

const AGENT = 'agent:';

function routeOf(kind: string, key: string, title?: string): Href | null {
  if (key.startsWith(AGENT)) return { pathname: '/agent/[id]', params: { id: key.slice(AGENT.length) } };
  const params = title ? { key, title } : { key };
  switch (kind) {
    case 'tool':
    case 'guideline':
      return { pathname: '/tool/[key]', params };
    case 'pathway':
      return { pathname: '/pathway/[key]', params };
    case 'scene':
      return { pathname: '/scene/[key]', params };
    case 'pack':
      return { pathname: '/pack/[id]', params: { id: key } };
    case 'labs':
      return { pathname: '/web', params: { path: key } };
    default:
      return null;
  }
}

/** Opens the screen of a content reference. The key isn't looked up: a screen shows the site's page for a foreign one. */
export function goRef(kind: string, key: string, title?: string) {
  const route = routeOf(kind, key, title);
  if (route) router.push(route);
}
