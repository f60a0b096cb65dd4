/*
 * Loads one page of topics or comments for moderation and turns both into the same row shape. The
 * tab in the filter selects the reader and the row builder. Each row carries ready-made actions
 * that fit its current state, with its kind and id already bound, so the screen can run them
 * without knowing what the row is.
 */
import type { ConsoleAction } from '#/console/kit/action';
import { pageCount, requireNoError } from '#/console/kit/replies';
import { timeText } from '#/console/kit/texts';
import { adminApi } from '#/core/server/adminApi';
import { asFlag, asNumber, asText, listOf, maybeTextOrNumber, recordOf } from '#/core/state/json';
import { firstChars } from '#/core/text/firstChars';
import { joinWithDots } from '#/core/text/joinTexts';
import { encodeUrlPart } from '#/core/text/wellFormed';

const PATH = '/api/admin/square';

export type SquareFilter = { tab: 'topics' | 'comments'; status: string; page: number };

/** A topic or a comment. A topic can share its id with a comment, so `actions`, such as "hide", also send the kind. */
export type ModeratedRow = {
  /**
   * Kind and id together, such as "topic 7" and "comment 7", so that equal ids do not collide.
   */
  key: string;
  /** Absent for a comment. */
  title?: string;
  text: string;
  facts: string;
  /**
   * The state as display text. The actions are chosen from the raw fields, not from this.
   */
  state: string;
  actions: ConsoleAction[];
};

/**
 * The fields that both kinds share. `authorName` relies on them to accept either.
 */
const BASE_FIELDS = { id: maybeTextOrNumber, is_anon: asFlag, author_name: asText, created_at: asText, status: asText };

const readTopic = recordOf(
  {
    ...BASE_FIELDS,
    title: asText,
    excerpt: asText,
    author_phone: asText,
    reply_count: asNumber,
    like_count: asNumber,
    locked: asFlag,
  },
  ['id'],
);

const readComment = recordOf({ ...BASE_FIELDS, content: asText, post_title: asText, post_slug: asText }, ['id']);

type SquareTopicRow = NonNullable<ReturnType<typeof readTopic>>;
type SquareCommentRow = NonNullable<ReturnType<typeof readComment>>;

const STATUS_LABELS = new Map([
  ['hidden', '已屏蔽'],
  ['published', '公开'],
]);

/**
 * The keys are sent to the server as the action names, so renaming one changes the request.
 */
const ACTION_BUTTONS = {
  hide: { label: '屏蔽', kind: 'soft' },
  unhide: { label: '取消屏蔽', kind: 'soft' },
  lock: { label: '挂起', kind: 'ghost' },
  unlock: { label: '取消挂起', kind: 'ghost' },
  delete: { label: '删除', kind: 'danger' },
} as const;

/** Returns a function that creates actions for one topic or comment. The user must confirm the `message`, if any. */
const actionCreator =
  (type: 'topic' | 'comment', id: string | number) =>
  (action: keyof typeof ACTION_BUTTONS, message?: string): ConsoleAction => ({
    ...ACTION_BUTTONS[action],
    confirm: message ? { message } : undefined,
    send: () => adminApi.patch(PATH, { type, id, action }).then(requireNoError),
  });

/**
 * Anonymity comes first: the name stays hidden even if the reply contains it.
 */
const authorName = (row: SquareTopicRow | SquareCommentRow) => (row.is_anon ? '匿名医生' : row.author_name || '—');

/**
 * Hiding and locking are independent, so a topic that is both shows both states and offers to undo
 * each. Undoing needs no confirmation. A topic without a title borrows the first 40 characters of
 * its excerpt.
 */
function topicRow(topic: SquareTopicRow): ModeratedRow {
  const { id, excerpt, status, locked } = topic;
  const createAction = actionCreator('topic', id);
  const counts = `回复 ${topic.reply_count} · 赞 ${topic.like_count}`;
  return {
    key: `topic ${id}`,
    title: topic.title || firstChars(excerpt, 40) || '无标题',
    text: excerpt,
    facts: joinWithDots(`#${id}`, authorName(topic), topic.author_phone, counts, timeText(topic.created_at)),
    state: joinWithDots(STATUS_LABELS.get(status) ?? status, locked && '已挂起'),
    actions: [
      status === 'hidden' ? createAction('unhide') : createAction('hide', '屏蔽后前台不再展示。'),
      locked ? createAction('unlock') : createAction('lock', '挂起后不能再留言。'),
      createAction('delete', '将软删除话题和留言。'),
    ],
  };
}

/**
 * Any status other than "hidden" counts as public here, whereas a topic shows an unknown status
 * unchanged. The row gets no `title`, which changes how its card is laid out.
 */
function commentRow(comment: SquareCommentRow): ModeratedRow {
  const { id, content, post_title, post_slug, created_at } = comment;
  const createAction = actionCreator('comment', id);
  const isHidden = comment.status === 'hidden';
  return {
    key: `comment ${id}`,
    text: content,
    facts: joinWithDots(`留言 #${id}`, post_title || post_slug, authorName(comment), timeText(created_at)),
    state: isHidden ? '已屏蔽' : '公开',
    actions: [
      isHidden ? createAction('unhide') : createAction('hide', '确定屏蔽这条留言？'),
      createAction('delete', '确定删除这条留言？'),
    ],
  };
}

/**
 * If the reply's limit reads as 0, a page size of 30 is used, so `pageCount` does not receive
 * zero.
 */
export async function loadModeration({ tab, status, page }: SquareFilter, text: string) {
  // The search text is typed freely, so it is encoded: a plain "&" in it would begin a new
  // parameter.
  const query = `tab=${tab}&page=${page}&q=${encodeUrlPart(text)}&status=${status}`;
  const { items, total, limit } = requireNoError(await adminApi.get(`${PATH}?${query}`));
  return {
    rows: tab === 'topics' ? listOf(readTopic)(items).map(topicRow) : listOf(readComment)(items).map(commentRow),
    total: asNumber(total),
    pages: pageCount(asNumber(total), asNumber(limit) || 30),
  };
}
