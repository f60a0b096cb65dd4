import { useEffect, useRef, useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { Button, Field, Notice, Sheet, SwitchRow, Txt } from '#/core/controls';
import { api } from '#/core/server/api';
import type { Post } from '#/core/server/records';
import { useAction } from '#/core/state/useAction';
import { scrubForConfirmation } from '#/core/text/scrubForConfirmation';
import { quotedPostOf } from './post';
import { publish } from './postChanges';
import { Quote } from './Quote';

const BLANK = { comment: '', anonymous: false };

type RepostSheetProps = { target: Post | null; onClose: () => void };

/** The form for a repost, open while `target` is set. A typed comment stays until it is sent, or until a sign-out. */
export const RepostSheet = (props: RepostSheetProps) => <Repost key={useAuth().account} {...props} />;

function Repost({ target, onClose }: RepostSheetProps) {
  const [draft, setDraft] = useState(BLANK);
  const [notice, setNotice] = useState('');
  const quoted = target && quotedPostOf(target);
  /** The id of the post for which this form was last opened. It may change while a repost is being sent. */
  const lastTargetId = useRef(target?.id);
  useEffect(() => {
    if (target) lastTargetId.current = target.id;
  }, [target]);

  const { run, busy, error } = useAction(
    async (id: number) => {
      const { comment, anonymous } = draft;
      const scrubbed = scrubForConfirmation('转发', scrub => ({ ...draft, comment: scrub(comment) }));
      setNotice(scrubbed?.notice ?? '');
      if (scrubbed) return setDraft(scrubbed.masked);
      await publish(() => api.repost(id, comment.trim(), anonymous));
      // During the request, the doctor may have opened the sheet for another post. The choices for that post stay.
      const isSamePost = lastTargetId.current === target?.id;
      setDraft(now => (now.comment === comment ? { comment: '', anonymous: now.anonymous && !isSamePost } : now));
      if (isSamePost) onClose();
    },
    { fallback: '转发失败' },
  );

  if (!quoted) return null;
  return (
    <Sheet
      title="引用转发"
      onClose={onClose}
      outcome={
        error ? (
          <Txt kind="detail" color="danger">
            {error}
          </Txt>
        ) : null
      }
      actions={
        <>
          <Button grow kind="ghost" label="取消" onPress={onClose} />
          <Button grow label="转发" loading={busy} onPress={() => run(quoted.id)} />
        </>
      }
    >
      <Field
        multiline
        placeholder="说点你的看法……（可留空，直接转发）"
        value={draft.comment}
        onChangeText={comment => setDraft(before => ({ ...before, comment }))}
      />
      {notice ? <Notice tone="warn">{notice}</Notice> : null}
      <Quote post={quoted} length={120} lines={3} />
      <SwitchRow
        label="匿名转发"
        checked={draft.anonymous}
        onChange={anonymous => setDraft(before => ({ ...before, anonymous }))}
      />
    </Sheet>
  );
}
