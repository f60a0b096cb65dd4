import { useState } from 'react';
import { api } from '#/core/server/api';
import type { PostReply } from '#/core/server/records';
import { useAction } from '#/core/state/useAction';
import { scrubForConfirmation } from '#/core/text/scrubInSight';
import { useFailedDraft } from '#/square/posts/useUnsent';

export type ReplyDraft = ReturnType<typeof useReplyDraft>;

/** `target` is the reply that it answers; `anonymous` is undefined until something was typed or chosen. */
type Draft = { text: string; anonymous?: boolean; target: PostReply | null };

const BLANK: Draft = { text: '', target: null };
const FAILED = '回复失败';

const hasWords = ({ text }: Draft) => text.trim() !== '';

/**
 * The reply being written: without a name from the start where one would tell who wrote the post. After a failure
 * `reloadReplies` shows whether it has arrived all the same.
 */
export function useReplyDraft(
  slug: string,
  hidesReader: boolean,
  reload: () => Promise<void>,
  reloadReplies: (postId: number) => Promise<void>,
) {
  const { draft, setDraft, send } = useFailedDraft(`reply ${slug}`, BLANK, hasWords);
  const [notice, setNotice] = useState('');
  const { anonymous = hidesReader } = draft;

  const { run, busy, error } = useAction(
    async (postId: number) => {
      const { text, target } = draft;
      const hidden = scrubForConfirmation('回复', scrub => ({ ...draft, text: scrub(text) }));
      setNotice(hidden?.notice ?? '');
      if (hidden) return setDraft(hidden.masked);
      const reply = { content: text.trim(), isAnon: anonymous, parentId: target?.id ?? null };
      try {
        await send(() => api.reply(postId, reply), FAILED);
      } catch (error) {
        // Not awaited: a service that hangs would keep the doctor from hearing of the failure as long again.
        void reloadReplies(postId);
        throw error;
      }
      // What was typed or chosen while the reply was on its way belongs to the next.
      setDraft(held => ({
        ...held,
        text: held.text.startsWith(text) ? held.text.slice(text.length) : held.text,
        target: held.target === target ? null : held.target,
      }));
      await reload();
    },
    { fallback: FAILED },
  );

  /** From the first word on the switch stays as the doctor sees it. */
  const change = (fields: Partial<Draft>) => setDraft(held => ({ anonymous, ...held, ...fields }));
  return { ...draft, anonymous, change, send: run, sending: busy, notice, error };
}
