import { useEffect } from 'react';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { Loading } from './Loading';

/** Gives the screen's place to the site's page of a key that the phone does not hold; going back skips this screen. */
export function WebFallback({ path, title }: { path: string; title: string }) {
  useEffect(() => router.replace(viewerRoute(path, title)), [path, title]);
  return <Loading label="正在打开网页版…" />;
}
