import type { Attachment, NewPost } from '#/core/server/records';
import { uploadImage } from '#/core/server/uploadImage';
import { mediaPicker } from '#/platform/mediaPicker';
import type { PickedMedia, PickOptions } from '#/platform/mediaPicker.types';
import type { PostAnchor } from '#/square/posts/anchors';
import { isVideo } from '#/square/posts/postText';

export const COMPOSE_CATEGORIES = [
  { key: 'share', label: '病例·影像·文献' },
  { key: 'research', label: '科研方法' },
  { key: 'tool', label: '工具' },
  { key: 'guideline', label: '指南' },
  { key: 'pathway', label: '路径' },
  { key: 'scene', label: '场景' },
  { key: 'vent', label: '吐槽' },
];

export const MAX_MEDIA = 9;

/** `preview` is the address of the picked file on the phone. */
export type DraftMedium = Attachment & { preview: string };

export type Draft = {
  category: string;
  title: string;
  body: string;
  anonymous: boolean;
  media: readonly DraftMedium[];
};

export const hasContent = ({ body, media }: Draft) => body.trim() !== '' || media.length > 0;

export function newPost({ title, body, anonymous, media }: Draft, anchor: PostAnchor): NewPost {
  const markers = media.map(({ key }) => `{{att:${key}}}`).join('\n');
  return {
    ...(title.trim() && { title: title.trim() }),
    contentMd: [body.trim(), markers].filter(Boolean).join('\n\n'),
    isAnon: anonymous,
    ...(media.length > 0 && { attachments: media.map(({ preview: _, ...attachment }) => attachment) }),
    ...anchor,
  };
}

/** Lets the doctor pick as many files as the post still has room for. Resolves to an empty list if they cancel. */
export async function pickMedia(kind: PickOptions['kind'], attached: readonly Attachment[]): Promise<PickedMedia[]> {
  const room = MAX_MEDIA - attached.length;
  if (room <= 0) return [];
  if (kind === 'images') return mediaPicker.pick({ source: 'library', kind, limit: room, quality: 0.85 });
  if (attached.some(isVideo)) throw new Error('一条帖子先发一个视频');
  if (!(await mediaPicker.requestPermission('library'))) throw new Error('需要相册权限才能选择视频');
  return mediaPicker.pick({ source: 'library', kind });
}

/** Uploads the files one after the other. Rejects at the first failure, and the remaining files aren't uploaded. */
export async function uploadEach(picked: readonly PickedMedia[], onUploaded: (medium: DraftMedium) => void) {
  for (const file of picked) onUploaded({ ...(await uploadImage(file)), preview: file.uri });
}
