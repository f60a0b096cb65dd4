import { useState } from 'react';
import { api } from '#/core/server/api';
import { ApiError } from '#/core/server/request';
import { failureText } from '#/core/state/failureText';
import { useAction } from '#/core/state/useAction';
import { useLoad } from '#/core/state/useLoad';
import { scrubForConfirmation } from '#/core/text/scrubForConfirmation';
import type { PickOptions } from '#/platform/mediaPicker.types';
import type { PostAnchor } from '#/square/posts/anchors';
import { publish } from '#/square/posts/postChanges';
import { useFailedDraft } from '#/square/posts/useFailedDraft';
import { type Draft, type DraftMedium, hasContent, newPost, pickMedia, uploadEach } from './draft';

export type Composer = ReturnType<typeof useComposer>;

/** If the service answers with an error, it takes no uploads. If the network is missing, the doctor must see this. */
function closedUnlessOffline(failure: unknown) {
  const isOffline = failure instanceof ApiError && failure.status === 0;
  if (isOffline) throw failure;
  return { enabled: false };
}

/** Manages the post that the doctor is writing, its uploads and its sending. The draft stays after any failure. */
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
  const uploadStatus = useLoad('uploads', () => api.uploadStatus().catch(closedUnlessOffline));

  const showFailure = (fallback: string) => (error: unknown) =>
    setFailure({ text: failureText(error, fallback), signedOut: error instanceof ApiError && error.status === 401 });

  async function addMedia(kind: PickOptions['kind']) {
    const picked = await pickMedia(kind, draft.media);
    if (picked.length === 0) return;
    setUploading(true);
    setFailure(null);
    const append = (medium: DraftMedium) => setDraft(before => ({ ...before, media: [...before.media, medium] }));
    await uploadEach(picked, append).finally(() => setUploading(false));
  }

  async function submit(anchor: PostAnchor) {
    setFailure(null);
    const scrubbed = scrubForConfirmation('发布', scrub => ({
      ...draft,
      title: scrub(draft.title),
      body: scrub(draft.body),
    }));
    setNotice(scrubbed?.notice ?? '');
    if (scrubbed) return setDraft(scrubbed.masked);
    const { slug } = await send(() => publish(() => api.createPost(newPost(draft, anchor))), '发布失败');
    setDraft(blank);
    onPublished(slug);
  }

  const adding = useAction((kind: PickOptions['kind']) => addMedia(kind).catch(showFailure('上传失败')));
  const sending = useAction((anchor: PostAnchor) => submit(anchor).catch(showFailure('发布失败')));

  return {
    draft,
    change: (fields: Partial<Draft>) => setDraft(before => ({ ...before, ...fields })),
    /** True if the service accepts uploads. Undefined until the service has answered. */
    uploadsOpen: uploadStatus.data?.enabled,
    /** Says that the network is missing, if the service couldn't be asked whether it accepts uploads. */
    offlineText: uploadStatus.error,
    askAboutUploads: uploadStatus.reload,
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
