import { randomUUID } from 'node:crypto';
import { keepMedium, media } from '../community/media';
import { failure, json, ranged } from '../replies';
import type { Routes } from '../types';

const LIMIT = 80 * 1024 * 1024;

/** Nothing that a browser would run: the media are served from the site's own origin. */
const EXTENSIONS = new Map([
  ['image/jpeg', 'jpg'],
  ['image/png', 'png'],
  ['image/gif', 'gif'],
  ['image/webp', 'webp'],
  ['video/mp4', 'mp4'],
  ['video/webm', 'webm'],
]);

type Upload = { owner: number; slices: Buffer[]; received: number };

const underWay = new Map<string, Upload>();

/** The pictures and films of posts. */
export const uploadRoutes: Routes = {
  'GET /api/square/upload-status': () => json({ enabled: true }),

  'POST /api/square/upload': async (request, { account }) => {
    const slice = Buffer.from(await request.arrayBuffer());
    const header = (name: string) => request.headers.get(`x-upload-${name}`) ?? '';
    const [mime, size] = [header('mime'), Number(header('size'))];
    if (!account) return failure(401, '请先登录');
    if (!EXTENSIONS.has(mime)) return failure(415, '不支持这种文件格式');
    if (!(size <= LIMIT)) return failure(413, '文件过大（上限 80MB）');

    const uploadId = header('id') || randomUUID();
    const upload = header('id') ? underWay.get(uploadId) : { owner: account.id, slices: [], received: 0 };
    if (upload?.owner !== account.id || upload.received !== Number(header('offset'))) {
      return failure(409, '上传已中断，请重新选择');
    }
    upload.slices.push(slice);
    upload.received += slice.length;
    underWay.set(uploadId, upload);
    if (upload.received < size) return json({ uploadId });

    underWay.delete(uploadId);
    if (upload.received > size) return failure(400, '文件大小不符，请重新选择');
    const key = `square/${uploadId}.${EXTENSIONS.get(mime)}`;
    return json({ uploadId, done: true, ...keepMedium(key, mime, Buffer.concat(upload.slices)) });
  },

  'GET /api/square/media': (request, { url }) => {
    const medium = media.get(url.searchParams.get('key') ?? '');
    return medium ? ranged(request, medium) : failure(404, '文件不存在');
  },
};
