import { asFlag, asNumber, asText, fieldsOf } from '#/core/state/json';
import { files } from '#/platform/files';
import { blankMetadata } from './blankMetadata';
import type { Attachment } from './records';
import { ApiError, request } from './request';

/** A file that the doctor has picked. `file` is only there if the picker has already loaded the data. */
export type UploadAsset = { uri: string; mimeType?: string | null; fileName?: string | null; file?: Blob | null };

const readChunkReply = fieldsOf({
  uploadId: asText,
  done: asFlag,
  key: asText,
  url: asText,
  mime: asText,
  size: asNumber,
});

const CHUNK_BYTES = 4 * 1024 * 1024;
/** Long enough for one chunk at 15 kB/s. */
const CHUNK_TIMEOUT_MS = 300_000;
const MAX_BYTES = 80 * 1024 * 1024;

const VIDEO_EXTENSIONS = ['mp4', 'm4v', 'mov'];
const VIDEO_TYPES = ['video/mp4', 'video/quicktime'];
const TYPE_FOR_ALL_VIDEOS = 'video/mp4';
const INVALID_JPEG_TYPE = 'image/jpg';
const IMAGE_TYPES: Readonly<Record<string, string>> = { png: 'image/png', gif: 'image/gif', webp: 'image/webp' };

export function guessMime({ uri, mimeType, fileName }: UploadAsset): string {
  const reported = (mimeType ?? '').toLowerCase();
  const extension = ((fileName || uri).split('?')[0] ?? '').split('.').at(-1)?.toLowerCase() ?? '';
  const hasVideoExtension = VIDEO_EXTENSIONS.includes(extension);
  if (hasVideoExtension || VIDEO_TYPES.includes(reported)) return TYPE_FOR_ALL_VIDEOS;
  if (reported && reported !== INVALID_JPEG_TYPE) return reported;
  return IMAGE_TYPES[extension] ?? 'image/jpeg';
}

/** Returns a name such as "image.png", because the file's own name often contains the patient's name. */
const neutralName = (mime: string) => mime.replace('/', '.').replace('jpeg', 'jpg');

async function readBytes({ uri, file }: UploadAsset): Promise<Uint8Array<ArrayBuffer> | null> {
  return file ? new Uint8Array(await file.arrayBuffer()) : files.readBytes(uri);
}

/** Uploads one picked image or video in chunks. */
export async function uploadImage(asset: UploadAsset): Promise<Attachment> {
  const mime = guessMime(asset);
  const isVideo = mime.startsWith('video/');
  const kindText = isVideo ? '视频' : '图片';

  // The size is checked before the file is read, because a long film would not fit into the phone's memory.
  const size = asset.file?.size ?? (await files.size(asset.uri).catch(() => null)) ?? 0;
  if (size > MAX_BYTES) throw new ApiError(`${kindText}过大（上限 80MB）`, 413);
  const data = await readBytes(asset).catch(() => null);
  if (!data?.length) throw new ApiError(`读取${kindText}失败，请重新选择`, 0);
  // Blanks the metadata, which could identify the author of an anonymous post: everybody can open the file.
  blankMetadata(data);

  let uploadId = '';
  let finalReply: ReturnType<typeof readChunkReply> | undefined;
  for (let offset = 0; offset < data.length; offset += CHUNK_BYTES) {
    const reply = await request('/api/square/upload', {
      timeoutMs: CHUNK_TIMEOUT_MS,
      headers: {
        'Content-Type': 'application/octet-stream',
        'X-Upload-Id': uploadId,
        'X-Upload-Mime': mime,
        'X-Upload-Size': String(data.length),
        'X-Upload-Offset': String(offset),
      },
      body: data.subarray(offset, offset + CHUNK_BYTES),
    }).then(readChunkReply);
    uploadId = reply.uploadId || uploadId;
    if (reply.done && reply.key) finalReply = reply;
  }
  if (!finalReply) throw new ApiError(`${kindText}上传失败`, 0);
  return {
    key: finalReply.key,
    url: finalReply.url,
    mime: finalReply.mime || mime,
    name: neutralName(mime),
    size: finalReply.size || data.length,
  };
}
