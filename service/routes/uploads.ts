/*
 * Receives images and videos in slices, and serves the stored ones. The first request has no id
 * and opens an upload. Each later one sends the returned id, and as its offset the number of bytes
 * sent so far. Once the announced size is reached, the slices are joined and stored. Until then
 * they are held in memory, in `openUploads`.
 */
import { randomUUID } from 'node:crypto';
import { media, storeMedium } from '../community/media';
import { failure, json, mediaReply } from '../replies';
import type { Routes } from '../types';

const MAX_BYTES = 80 * 1024 * 1024;

/** The accepted types of files. Others, such as HTML, are refused: their scripts would run as part of the site. */
const EXTENSIONS = new Map([
  ['image/jpeg', 'jpg'],
  ['image/png', 'png'],
  ['image/gif', 'gif'],
  ['image/webp', 'webp'],
  ['video/mp4', 'mp4'],
  ['video/webm', 'webm'],
]);

type Upload = { owner: number; slices: Buffer[]; received: number };

const openUploads = new Map<string, Upload>();

export const uploadRoutes: Routes = {
  'GET /api/square/upload-status': () => json({ enabled: true }),

  'POST /api/square/upload': async (request, { account }) => {
    const slice = Buffer.from(await request.arrayBuffer());
    const header = (name: string) => request.headers.get(`x-upload-${name}`) ?? '';
    // A missing header counts as empty text, and `Number('')` is 0, so the first slice may leave
    // out its offset.
    const [mime, size] = [header('mime'), Number(header('size'))];
    if (!account) return failure(401, '请先登录');
    if (!EXTENSIONS.has(mime)) return failure(415, '不支持这种文件格式');
    // The negated comparison also refuses a size that isn't a number: NaN makes `size > MAX_BYTES`
    // false as well.
    if (!(size <= MAX_BYTES)) return failure(413, '文件过大（上限 80MB）');

    const uploadId = header('id') || randomUUID();
    const upload = header('id') ? openUploads.get(uploadId) : { owner: account.id, slices: [], received: 0 };
    // An unknown id gives no upload and fails here too. The offset keeps the slices in order: a
    // slice sent twice no longer fits, and is refused rather than added again.
    if (upload?.owner !== account.id || upload.received !== Number(header('offset'))) {
      return failure(409, '上传已中断，请重新选择');
    }
    upload.slices.push(slice);
    upload.received += slice.length;
    openUploads.set(uploadId, upload);
    // The size isn't kept in the upload, so every slice must announce it again.
    if (upload.received < size) return json({ uploadId });

    openUploads.delete(uploadId);
    if (upload.received > size) return failure(400, '文件大小不符，请重新选择');
    const key = `square/${uploadId}.${EXTENSIONS.get(mime)}`;
    return json({ uploadId, done: true, ...storeMedium(key, mime, Buffer.concat(upload.slices)) });
  },

  'GET /api/square/media': (request, { url }) => {
    const medium = media.get(url.searchParams.get('key') ?? '');
    return medium ? mediaReply(request, medium) : failure(404, '文件不存在');
  },
};
