import type { Href } from 'expo-router';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';

const APP_ROUTES = { '/patient/': '/patient/[id]', '/case/': '/case/[id]', '/project/': '/project/[id]' } as const;

function routeOf(path: string, title?: string): Href {
  for (const [prefix, pathname] of Object.entries(APP_ROUTES)) {
    if (path.startsWith(prefix)) return { pathname, params: { id: path.slice(prefix.length) } };
  }
  return viewerRoute(path, title || '知识推送');
}

/** Opens the patient, page or list that a notice or a tapped notification points to. */
export function openNotice({ path, title }: { path?: string; title?: string }) {
  if (!path || path === '/notices') router.navigate('/notices');
  else router.push(routeOf(path, title));
}
