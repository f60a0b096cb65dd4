import { useState } from 'react';
import { api } from '#/core/server/api';
import type { PostReply } from '#/core/server/records';
import { useAction } from '#/core/state/useAction';
import { scrubInSight } from '#/core/text/scrubInSight';
import { useUnsent } from '#/square/posts/useUnsent';

export type ReplyDraft = ReturnType<typeof useReplyDraft>;

const FAILED = '回复失败';

const hasWords = (text: string) => text.trim() !== '';

/** The reply being written; `target` is the reply that it answers. */
export function useReplyDraft(slug: string, reload: () => Promise<void>) {
  const { draft: text, setDraft: setText, send } = useUnsent<string>(`reply ${slug}`, '', hasWords);
  const [anonymous, setAnonymous] = useState(false);
  const [target, setTarget] = useState<PostReply | null>(null);
  const [notice, setNotice] = useState('');

  const { run, busy, error } = useAction(
    async (postId: number) => {
      const hidden = scrubInSight('回复', scrub => scrub(text));
      setNotice(hidden?.notice ?? '');
      if (hidden) return setText(hidden.masked);
      const reply = { content: text.trim(), isAnon: anonymous, parentId: target?.id ?? null };
      await send(() => api.reply(postId, reply), FAILED);
      // What was typed while the reply was on its way has not been sent.
      setText(typed => (typed.startsWith(text) ? typed.slice(text.length) : typed));
      setTarget(null);
      await reload();
    },
    { fallback: FAILED },
  );

  return { text, setText, anonymous, setAnonymous, target, setTarget, send: run, sending: busy, notice, error };
}
