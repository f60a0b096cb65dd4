import { createHash } from 'node:crypto';
import { json } from '../replies';
import type { Routes } from '../types';

/** Stands for the Android package. The app can download and check it, but not install it. */
const PACKAGE = Buffer.alloc(2 * 1024 * 1024, 'Nornwick');

export const releaseRoutes: Routes = {
  'GET /api/app/release': (_request, { url }) =>
    json({
      version: '1.9.87',
      versionCode: 10987,
      runtimeVersion: '2',
      // The app downloads packages only over https.
      url: `https://${url.host}/api/app/package`,
      md5: createHash('md5').update(PACKAGE).digest('hex'),
      size: PACKAGE.length,
      notes: ['演示版本：用来查看升级提示、下载与校验'],
      minVersionCode: 0,
      publishedAt: '2026-01-05T02:00:00Z',
    }),

  'GET /api/app/package': () =>
    new Response(PACKAGE, {
      headers: { 'Content-Type': 'application/vnd.android.package-archive', 'Content-Length': String(PACKAGE.length) },
    }),
};
