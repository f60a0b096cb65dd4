import { useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { Button, Field, Notice, Sheet, SwitchRow, Txt } from '#/core/controls';
import { api } from '#/core/server/api';
import type { Post } from '#/core/server/records';
import { useAction } from '#/core/state/useAction';
import { scrubInSight } from '#/core/text/scrubInSight';
import { quotable } from './post';
import { publish } from './postChanges';
import { Quote } from './Quote';

type RepostSheetProps = { target: Post | null; onClose: () => void };

/** Open while it has a target. What was typed outlasts a closing; a sent repost clears it, and a sign-out. */
export const RepostSheet = (props: RepostSheetProps) => <Repost key={useAuth().account} {...props} />;

function Repost({ target, onClose }: RepostSheetProps) {
  const [comment, setComment] = useState('');
  const [anonymous, setAnonymous] = useState(false);
  const [notice, setNotice] = useState('');
  const quoted = target && quotable(target);

  const { run, busy, error } = useAction(
    async (id: number) => {
      const hidden = scrubInSight('转发', scrub => scrub(comment));
      setNotice(hidden?.notice ?? '');
      if (hidden) return setComment(hidden.masked);
      await publish(() => api.repost(id, comment.trim(), anonymous));
      setComment('');
      setAnonymous(false);
      onClose();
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
      <Field multiline placeholder="说点你的看法……（可留空，直接转发）" value={comment} onChangeText={setComment} />
      {notice ? <Notice tone="warn">{notice}</Notice> : null}
      <Quote post={quoted} length={120} lines={3} />
      <SwitchRow label="匿名转发" checked={anonymous} onChange={setAnonymous} />
    </Sheet>
  );
}
