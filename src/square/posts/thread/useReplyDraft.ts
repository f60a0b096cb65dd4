import { useState } from 'react';
import { api } from '#/core/server/api';
import type { PostReply } from '#/core/server/records';
import { useAction } from '#/core/state/useAction';
import { scrubForConfirmation } from '#/core/text/scrubForConfirmation';
import { useFailedDraft } from '#/square/posts/useFailedDraft';

export type ReplyDraft = ReturnType<typeof useReplyDraft>;

/** `target` is the reply that the doctor answers. `anonymous` is undefined until the doctor changes the draft. */
type Draft = { text: string; anonymous?: boolean; target: PostReply | null };

const BLANK: Draft = { text: '', target: null };
const FAILURE_TEXT = '回复失败';

const hasText = ({ text }: Draft) => text.trim() !== '';

/**
 * The reply that the doctor is writing. `hidesReader` is true if this doctor may be the post's anonymous author: the
 * reply is then anonymous by default. After a failure, `reloadReplies` shows whether the reply has arrived.
 */
export function useReplyDraft(
  slug: string,
  hidesReader: boolean,
  reload: () => Promise<void>,
  reloadReplies: (postId: number) => Promise<void>,
) {
  const { draft, setDraft, send } = useFailedDraft(`reply ${slug}`, BLANK, hasText);
  const [notice, setNotice] = useState('');
  const { anonymous = hidesReader } = draft;

  const { run, busy, error } = useAction(
    async (postId: number) => {
      const { text, target } = draft;
      const scrubbed = scrubForConfirmation('回复', scrub => ({ ...draft, text: scrub(text) }));
      setNotice(scrubbed?.notice ?? '');
      if (scrubbed) return setDraft(scrubbed.masked);
      const reply = { content: text.trim(), isAnon: anonymous, parentId: target?.id ?? null };
      try {
        await send(() => api.reply(postId, reply), FAILURE_TEXT);
      } catch (error) {
        // Doesn't wait for the replies, because a slow service would delay the error message.
        void reloadReplies(postId);
        throw error;
      }
      // Keeps what the doctor has typed or chosen during the request, because it belongs to the next reply.
      setDraft(now => ({
        ...now,
        text: now.text.startsWith(text) ? now.text.slice(text.length) : now.text,
        target: now.target === target ? null : now.target,
      }));
      await reload();
    },
    { fallback: FAILURE_TEXT },
  );

  /** Also stores `anonymous`, because its default may change if the post is loaded again while the doctor writes. */
  const change = (fields: Partial<Draft>) => setDraft(before => ({ anonymous, ...before, ...fields }));
  return { ...draft, anonymous, change, send: run, sending: busy, notice, error };
}
