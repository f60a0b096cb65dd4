import { useState } from 'react';
import { api } from '#/core/server/api';
import { ApiError } from '#/core/server/request';
import { failureText } from '#/core/state/failureText';
import { useAction } from '#/core/state/useAction';
import { useLoad } from '#/core/state/useLoad';
import { scrubForConfirmation } from '#/core/text/scrubInSight';
import type { PickOptions } from '#/platform/mediaPicker.types';
import type { PostAnchor } from '#/square/posts/anchors';
import { publish } from '#/square/posts/postChanges';
import { useFailedDraft } from '#/square/posts/useUnsent';
import { type Draft, type DraftMedium, hasContent, newPost, pickMedia, uploadEach } from './draft';

export type Composer = ReturnType<typeof useComposer>;

/** A post being written, its uploads and its sending. No failure touches what was typed or picked. */
export function useComposer(
  place: string,
  start: Pick<Draft, 'category' | 'body'>,
  onPublished: (slug: string) => void,
) {
  const blank: Draft = { ...start, title: '', anonymous: false, media: [] };
  const { draft, setDraft, send } = useFailedDraft(`post ${place}`, blank, hasContent);
  const [uploading, setUploading] = useState(false);
  const [failure, setFailure] = useState<{ text: string; signedOut: boolean } | null>(null);
  const [notice, setNotice] = useState('');
  const uploads = useLoad('uploads', () => api.uploadStatus().catch(() => ({ enabled: false })));

  const failedAs = (fallback: string) => (error: unknown) =>
    setFailure({ text: failureText(error, fallback), signedOut: error instanceof ApiError && error.status === 401 });

  async function addMedia(kind: PickOptions['kind']) {
    const picked = await pickMedia(kind, draft.media);
    if (picked.length === 0) return;
    setUploading(true);
    setFailure(null);
    const append = (medium: DraftMedium) => setDraft(held => ({ ...held, media: [...held.media, medium] }));
    await uploadEach(picked, append).finally(() => setUploading(false));
  }

  async function submit(anchor: PostAnchor) {
    setFailure(null);
    const hidden = scrubForConfirmation('发布', scrub => ({
      ...draft,
      title: scrub(draft.title),
      body: scrub(draft.body),
    }));
    setNotice(hidden?.notice ?? '');
    if (hidden) return setDraft(hidden.masked);
    const { slug } = await send(() => publish(() => api.createPost(newPost(draft, anchor))), '发布失败');
    setDraft(blank);
    onPublished(slug);
  }

  const adding = useAction((kind: PickOptions['kind']) => addMedia(kind).catch(failedAs('上传失败')));
  const sending = useAction((anchor: PostAnchor) => submit(anchor).catch(failedAs('发布失败')));

  return {
    draft,
    change: (fields: Partial<Draft>) => setDraft(held => ({ ...held, ...fields })),
    /** Whether the service takes uploads; undefined until it has said so. */
    uploadsOpen: uploads.data?.enabled,
    uploading,
    addMedia: adding.run,
    canSend: hasContent(draft) && !uploading && !sending.busy,
    sending: sending.busy,
    submit: sending.run,
    notice,
    failure,
    clearFailure: () => setFailure(null),
  };
}
