/*
 * Shows one post with its replies and a bar for writing a new one. loadThread supplies the data
 * and useLoad holds it; likes, changes announced elsewhere and reloaded replies are written back
 * through its update function. Thread owns the draft and the ref of the input, so that the action
 * bar, a reply row and the reply bar all lead to the same field. A successful send loads the whole
 * thread again, a failed one just the replies.
 */
import { type ReactNode, useRef } from 'react';
import type { TextInputInstance } from 'react-native';
import { useAuth } from '#/core/auth/AuthProvider';
import { Card, ErrorState, List, Loading, Screen, SectionHeader, Txt } from '#/core/controls';
import { useRouteParams } from '#/core/navigation/routeParams';
import type { Post, PostReply } from '#/core/server/records';
import { useLoad } from '#/core/state/useLoad';
import { ActionBar } from '#/square/posts/ActionBar';
import { AnchorChip } from '#/square/posts/AnchorChip';
import { Byline, RepostLine } from '#/square/posts/Byline';
import { MediaGrid } from '#/square/posts/media/MediaGrid';
import { openPost } from '#/square/posts/PostCard';
import { authorRole, quotedPostOf, splitPostBody, timeAndViews } from '#/square/posts/post';
import { postChanged } from '#/square/posts/postChanges';
import { Quote } from '#/square/posts/Quote';
import { RepostSheet } from '#/square/posts/RepostSheet';
import { requireLogin, usePostActions } from '#/square/posts/usePostActions';
import { loadReplies, loadThread } from './loadThread';
import { ReplyBar } from './ReplyBar';
import { ReplyRow } from './ReplyRow';
import { useReplyDraft } from './useReplyDraft';

/**
 * The slug is also the key of Thread, so another post starts with fresh state instead of the
 * previous post's draft.
 */
export function PostDetail() {
  const { slug = '' } = useRouteParams<'slug'>();
  return (
    <Screen title="帖子">
      <Thread key={slug} slug={slug} />
    </Screen>
  );
}

function Thread({ slug }: { slug: string }) {
  const { doctor } = useAuth();
  const { data, error, reload, update } = useLoad(slug, () => loadThread(slug));
  // usePostActions changes lists, so the single post is wrapped in a list and taken out again. If
  // the change returns an empty list, the old post stays.
  const { like, repost, repostTarget, closeRepost } = usePostActions(
    change => update(thread => ({ ...thread, post: change([thread.post])[0] ?? thread.post })),
    reload,
  );
  /** Loads the replies again. If that fails, the old replies stay on the screen. */
  async function reloadReplies(postId: number) {
    update(thread => ({ ...thread, outdated: true }));
    const replies = await loadReplies(postId);
    // The outdated flag set above stays on after a failure, and with it the header that offers a
    // retry instead of a count.
    if (!replies) return;
    update(thread => ({ ...thread, replies, outdated: false }));
    // Tells other lists the new count; this screen listens too and updates its own post.
    postChanged.notify({ id: postId, reply_count: replies.length });
  }

  // The draft belongs to this component, and not to the reply bar, so that it survives a failed reload.
  const draft = useReplyDraft(slug, data?.hidesReader ?? true, reload, reloadReplies);
  const input = useRef<TextInputInstance>(null);

  // These returns must come after all hooks, because React needs the same hooks in the same order
  // on each render.
  if (error) return <ErrorState message={error} onRetry={reload} />;
  if (!data) return <Loading />;
  const { post, replies, outdated } = data;

  function startAnswerTo(reply: PostReply) {
    if (!requireLogin(doctor)) return;
    // Passes just the target, so text that is already typed is kept.
    draft.change({ target: reply });
    input.current?.focus();
  }

  // Replies that are null make an empty list here, and the header tells that case apart from a
  // post without replies.
  return (
    <>
      <List
        items={replies ?? []}
        keyOf={reply => reply.id}
        gap={16}
        renderItem={reply => <ReplyRow reply={reply} onAnswer={() => startAnswerTo(reply)} />}
        header={
          <>
            <WholePost post={post}>
              <ActionBar
                post={post}
                onReply={() => input.current?.focus()}
                onRepost={() => repost(post)}
                onLike={() => like(post)}
              />
            </WholePost>
            {replies && !outdated ? (
              <SectionHeader title={replies.length > 0 ? `${replies.length} 条回复` : '还没有回复'} />
            ) : (
              <SectionHeader title="回复没能加载出来" action="重试" onAction={reload} />
            )}
          </>
        }
      />
      <ReplyBar postId={post.id} draft={draft} input={input} />
      <RepostSheet target={repostTarget} onClose={closeRepost} />
    </>
  );
}

function WholePost({ post, children }: { post: Post; children: ReactNode }) {
  const { text, attachments } = splitPostBody(post);
  // For a plain post quotedPostOf returns the post itself, which would then quote itself. A repost
  // whose original is deleted keeps its repost line but shows no quote.
  const quoted = post.repost_of ? quotedPostOf(post) : undefined;
  return (
    <Card gap={10}>
      {post.repost_of ? <RepostLine text={`${post.author_name} 转发`} /> : null}
      <Byline author={post} about={authorRole(post) || '认证医生'} size={46} />
      <AnchorChip post={post} />
      {post.title ? <Txt kind="heading">{post.title}</Txt> : null}
      {text ? <Txt selectable>{text}</Txt> : null}
      <MediaGrid items={attachments} />
      {quoted ? <Quote post={quoted} length={220} lines={5} onPress={() => openPost(quoted)} /> : null}
      <Txt kind="caption">{timeAndViews(post)}</Txt>
      {children}
    </Card>
  );
}
