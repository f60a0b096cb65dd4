/*
 * Draws one reply with its author, age, text and attachments; a tap on the link is handed to
 * onAnswer, and the row keeps no state.
 */
import { Column, Line, TextLink, Txt } from '#/core/controls';
import type { PostReply } from '#/core/server/records';
import { timeAgo } from '#/core/time/time';
import { AuthorAvatar } from '#/square/posts/Byline';
import { MediaGrid } from '#/square/posts/media/MediaGrid';
import { authorRole } from '#/square/posts/post';
import { parseAttachments, splitBody } from '#/square/posts/postText';

export function ReplyRow({ reply, onAnswer }: { reply: PostReply; onAnswer: () => void }) {
  // Without the default, a missing excerpt would be printed as the word undefined.
  const { author_name, parent_author, parent_excerpt = '' } = reply;
  // A reply that consists of attachments alone leaves the text empty, and its line is then left
  // out.
  const { text, attachments } = splitBody(reply.content, parseAttachments(reply.attachments_json));
  // The name's line may shrink and is cut, so a long name doesn't push the time out of the row.
  return (
    <Line gap={10} style={{ alignItems: 'flex-start' }}>
      <AuthorAvatar author={reply} size={34} />
      <Column grow gap={3}>
        <Line gap={4}>
          <Txt kind="caption" lines={1} style={{ flexShrink: 1 }}>
            <Txt kind="label" weight="700" color="ink">
              {author_name}
            </Txt>
            {` ${authorRole(reply)}`}
          </Txt>
          <Txt kind="caption">{`· ${timeAgo(reply.created_at)}`}</Txt>
        </Line>
        {parent_author ? <Txt kind="caption" lines={1}>{`回复 @${parent_author}：${parent_excerpt}`}</Txt> : null}
        {text ? <Txt selectable>{text}</Txt> : null}
        <MediaGrid compact items={attachments} />
        <Line>
          <TextLink label="回复" onPress={onAnswer} />
        </Line>
      </Column>
    </Line>
  );
}
