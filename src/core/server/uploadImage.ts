import { asFlag, asNumber, asText, fieldsOf } from '#/core/state/json';
import { files } from '#/platform/files';
import { blankMetadata } from './blankMetadata';
import type { Attachment } from './records';
import { ApiError, request } from './request';

/** A picked file; the media picker gives `file` when the data is already in memory. */
export type UploadAsset = { uri: string; mimeType?: string | null; fileName?: string | null; file?: Blob | null };

const readChunkReply = fieldsOf({
  uploadId: asText,
  done: asFlag,
  key: asText,
  url: asText,
  mime: asText,
  size: asNumber,
});

const CHUNK = 4 * 1024 * 1024;
/** Enough for a chunk at 15 kB/s. */
const CHUNK_TIMEOUT_MS = 300_000;
const LIMIT = 80 * 1024 * 1024;

const VIDEO_EXTENSIONS = ['mp4', 'm4v', 'mov'];
const VIDEO_TYPES = ['video/mp4', 'video/quicktime'];
const IMAGE_TYPES: Readonly<Record<string, string>> = { png: 'image/png', gif: 'image/gif', webp: 'image/webp' };

export function guessMime({ uri, mimeType, fileName }: UploadAsset): string {
  const reported = (mimeType ?? '').toLowerCase();
  const extension = ((fileName || uri).split('?')[0] ?? '').split('.').at(-1)?.toLowerCase() ?? '';
  const filmed = VIDEO_EXTENSIONS.includes(extension);
  if (filmed || VIDEO_TYPES.includes(reported)) return 'video/mp4';
  if (reported && reported !== 'image/jpg') return reported;
  return IMAGE_TYPES[extension] ?? 'image/jpeg';
}

/** "image.png": a file's own name often holds the patient's. */
const neutralName = (mime: string) => mime.replace('/', '.').replace('jpeg', 'jpg');

async function read({ uri, file }: UploadAsset): Promise<Uint8Array<ArrayBuffer> | null> {
  return file ? new Uint8Array(await file.arrayBuffer()) : files.readBytes(uri);
}

/** Uploads one picked image or video in pieces. */
export async function uploadImage(asset: UploadAsset): Promise<Attachment> {
  const mime = guessMime(asset);
  const video = mime.startsWith('video/');
  const kind = video ? '视频' : '图片';

  // Asked before reading: a long film would not fit into the phone's memory.
  const size = asset.file?.size ?? (await files.size(asset.uri).catch(() => null)) ?? 0;
  if (size > LIMIT) throw new ApiError(`${kind}过大（上限 80MB）`, 413);
  const data = await read(asset).catch(() => null);
  if (!data?.length) throw new ApiError(`读取${kind}失败，请重新选择`, 0);
  // Everybody can open the file, also that of an anonymous post.
  blankMetadata(data);

  let uploadId = '';
  let stored: ReturnType<typeof readChunkReply> | undefined;
  for (let offset = 0; offset < data.length; offset += CHUNK) {
    const reply = await request('/api/square/upload', {
      timeoutMs: CHUNK_TIMEOUT_MS,
      headers: {
        'Content-Type': 'application/octet-stream',
        'X-Upload-Id': uploadId,
        'X-Upload-Mime': mime,
        'X-Upload-Size': String(data.length),
        'X-Upload-Offset': String(offset),
      },
      body: data.subarray(offset, offset + CHUNK),
    }).then(readChunkReply);
    uploadId = reply.uploadId || uploadId;
    if (reply.done && reply.key) stored = reply;
  }
  if (!stored) throw new ApiError(`${kind}上传失败`, 0);
  return {
    key: stored.key,
    url: stored.url,
    mime: stored.mime || mime,
    name: neutralName(mime),
    size: stored.size || data.length,
  };
}
