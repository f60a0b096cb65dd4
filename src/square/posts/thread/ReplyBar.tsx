/*
 * Draws the form for a reply and keeps no state of its own: typing, the switch and the cancelled
 * target go to draft.change, and the button calls draft.send, whose progress and errors come back
 * through the draft.
 */
import type { RefObject } from 'react';
import { StyleSheet, type TextInputInstance } from 'react-native';
import { useAuth } from '#/core/auth/AuthProvider';
import { Button, Column, Field, GUTTER, IconButton, Line, Notice, SwitchRow, Txt } from '#/core/controls';
import { useTheme } from '#/core/theme/theme';
import { requireLogin } from '#/square/posts/usePostActions';
import type { ReplyDraft } from './useReplyDraft';

type ReplyBarProps = { postId: number; draft: ReplyDraft; input: RefObject<TextInputInstance | null> };

export function ReplyBar({ postId, draft, input }: ReplyBarProps) {
  const { doctor } = useAuth();
  const { card, line } = useTheme();
  // A notice appears when sending was held back because the text had to be masked. The field then
  // holds the masked text, and the doctor has to press the button again to send it.
  const { text, target, sending, notice, error } = draft;
  // Without a login, focusing the field opens the login page and drops the focus again. Text made
  // of spaces keeps the button disabled.
  return (
    <Column gap={4} style={[styles.bar, { backgroundColor: card, borderTopColor: line }]}>
      {target ? (
        <Line>
          <Txt kind="label" color="primary" lines={1} grow>{`回复 @${target.author_name}`}</Txt>
          <IconButton
            name="close"
            label="取消回复"
            size={18}
            color="sub"
            onPress={() => draft.change({ target: null })}
          />
        </Line>
      ) : null}
      {notice ? <Notice tone="warn">{notice}</Notice> : null}
      {error ? (
        <Txt kind="detail" color="danger">
          {error}
        </Txt>
      ) : null}
      <Line gap={10}>
        <Field
          grow
          multiline
          ref={input}
          style={styles.input}
          placeholder={doctor ? '发表你的回复' : '登录后参与讨论'}
          value={text}
          onChangeText={text => draft.change({ text })}
          onFocus={() => requireLogin(doctor) || input.current?.blur()}
        />
        <Button
          small
          label={sending ? '发送中' : '回复'}
          disabled={sending || !text.trim()}
          onPress={() => requireLogin(doctor) && draft.send(postId)}
        />
      </Line>
      {doctor ? (
        <Line style={styles.anonymous}>
          <SwitchRow
            compact
            label="匿名回复"
            checked={draft.anonymous}
            onChange={anonymous => draft.change({ anonymous })}
          />
        </Line>
      ) : null}
    </Column>
  );
}

/**
 * The switch row's margins of -4 and -10 cancel the column's gap of 4 and the bar's bottom padding
 * of 10.
 */
const styles = StyleSheet.create({
  bar: { paddingHorizontal: GUTTER, paddingVertical: 10, borderTopWidth: StyleSheet.hairlineWidth },
  input: { minHeight: 44, maxHeight: 120 },
  anonymous: { marginTop: -4, marginBottom: -10 },
});
