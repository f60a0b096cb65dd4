import { useEffect } from 'react';
import { router } from '#/core/navigation/router';
import { viewerRoute } from '#/core/navigation/viewerRoute';
import { Loading } from './Loading';

/** Replaces this screen by a page of the web site. For content that the phone doesn't have. */
export function WebFallback({ path, title }: { path: string; title: string }) {
  useEffect(() => router.replace(viewerRoute(path, title)), [path, title]);
  return <Loading label="正在打开网页版…" />;
}
