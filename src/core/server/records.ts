/*
 * Describes the data that the app exchanges with the service, and turns unknown JSON into these
 * types. Incoming records such as posts, replies and search results pass through readers, which
 * give undefined for a value that does not fit. Outgoing data needs only a type, because the app
 * builds it itself. Field tables shared by the readers make sure that an author is read in the
 * same way in a post, in its quoted original and in a reply.
 */
import {
  asNumber,
  asText,
  maybeFlag,
  maybeNumber,
  maybeText,
  maybeTextOrNumber,
  type Reader,
  recordOf,
} from '#/core/state/json';

export type Doctor = {
  name?: string;
  phone?: string;
  title?: string;
  department?: string;
  hospital?: string;
  avatar_url?: string;
};

/** An uploaded picture or video. The text of a post refers to it by its key. */
export type Attachment = { key: string; url: string; mime: string; name: string; size: number };

export type Post = {
  id: number;
  slug: string;
  title?: string;
  content_md: string;
  /** A list of `Attachment`, or the same list as JSON text. */
  attachments_json?: unknown;
  author_name: string;
  author_avatar?: string;
  author_title?: string;
  author_department?: string;
  /**
   * May be a number or text. In JavaScript the text "0" counts as true, so a plain truth test is
   * not enough for it.
   */
  is_anon?: number | string;
  created_at: string;
  last_reply_at?: string;
  anchor_type?: string;
  anchor_key?: string;
  anchor_title?: string;
  repost_of?: number | null;
  original?: QuotedPost | null;
  reply_count?: number;
  repost_count?: number;
  like_count?: number;
  liked?: boolean;
  views?: number;
};

/**
 * The post that a repost refers to. It has no `original` of its own, so quoting goes only one
 * level deep.
 */
export type QuotedPost = {
  id: number;
  slug: string;
  deleted?: boolean;
  author_name: string;
  author_avatar?: string;
  author_title?: string;
  is_anon?: number | string;
  title?: string;
  content_md: string;
};

export type PostReply = {
  id: number;
  author_name: string;
  author_avatar?: string;
  author_title?: string;
  author_department?: string;
  is_anon?: number | string;
  created_at: string;
  parent_author?: string;
  parent_excerpt?: string;
  content: string;
  attachments_json?: unknown;
};

/**
 * The filter for a list of posts. The type "all" and an offset of 0 have the same effect as
 * leaving the field out.
 */
export type PostFilter = {
  mine?: boolean;
  type?: string;
  anchorType?: string;
  anchorKey?: string;
  offset?: number;
  limit?: number;
};

/**
 * A post on its way to the service. The names here are in camel case, unlike those in `Post`: the
 * text is sent as `contentMd` but read as `content_md`.
 */
export type NewPost = {
  title?: string;
  contentMd: string;
  isAnon: boolean;
  attachments?: Attachment[];
  anchorType?: string;
  anchorKey?: string;
  anchorTitle?: string;
};

/**
 * `parentId` can be null but not left out, so the caller must decide whether the reply answers
 * another reply.
 */
export type NewReply = { content: string; isAnon: boolean; parentId: number | null };

export type SearchResult = { href: string; title: string; excerpt?: string; department?: string };

export const readDoctor: Reader<Doctor | undefined> = recordOf({
  name: maybeText,
  phone: maybeText,
  title: maybeText,
  department: maybeText,
  hospital: maybeText,
  avatar_url: maybeText,
});

/**
 * Used for posts, quoted posts and replies, so a change here affects all three. The department is
 * not included, because `QuotedPost` does not have it.
 */
const AUTHOR_FIELDS = {
  author_name: asText,
  author_avatar: maybeText,
  author_title: maybeText,
  // The service may write 1 or `true`. An anonymous author must stay anonymous in both cases.
  is_anon: (value: unknown) => (value === true ? 1 : maybeTextOrNumber(value)),
};

/**
 * The fields that a post and its quoted original have in common. Each adds its own kind of `id`.
 */
const POST_TEXT_FIELDS = { ...AUTHOR_FIELDS, slug: asText, title: maybeText, content_md: asText };

/**
 * `id` is read with `maybeNumber` and named in the list at the end, so that a missing number is
 * not replaced by an invented one. `Post` can therefore declare it as a plain number.
 */
export const readPost: Reader<Post | undefined> = recordOf(
  {
    ...POST_TEXT_FIELDS,
    id: maybeNumber,
    author_department: maybeText,
    created_at: asText,
    last_reply_at: maybeText,
    anchor_type: maybeText,
    anchor_key: maybeText,
    anchor_title: maybeText,
    repost_of: maybeNumber,
    original: recordOf({ ...POST_TEXT_FIELDS, id: asNumber, deleted: maybeFlag }),
    reply_count: maybeNumber,
    repost_count: maybeNumber,
    like_count: maybeNumber,
    liked: maybeFlag,
    views: maybeNumber,
  },
  ['id'],
);

export const readPostReply: Reader<PostReply | undefined> = recordOf(
  {
    ...AUTHOR_FIELDS,
    id: maybeNumber,
    author_department: maybeText,
    created_at: asText,
    parent_author: maybeText,
    parent_excerpt: maybeText,
    content: asText,
  },
  ['id'],
);

export const readSearchResult: Reader<SearchResult | undefined> = recordOf(
  { href: asText, title: asText, excerpt: maybeText, department: maybeText },
  ['href', 'title'],
);
