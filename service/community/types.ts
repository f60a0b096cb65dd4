import type { Attachment } from '#/core/server/records';
import type { Account } from '../types';

export type Author = Pick<Account, 'id' | 'name' | 'title' | 'department' | 'phone' | 'avatar_url'>;

/** The fields that posts and replies share. If `anon` is true, only the staff see the author. */
export type Writing = {
  id: number;
  author: Author;
  anon: boolean;
  text: string;
  /** In milliseconds since 1970. */
  at: number;
  status: 'published' | 'hidden' | 'deleted';
};

export type StoredPost = Writing & {
  slug: string;
  title: string;
  attachments: Attachment[];
  anchor: { type: string; key: string; title: string };
  quoted?: StoredPost;
  /** True if nobody can reply any more. The post stays visible. */
  locked: boolean;
  /** Ids of the accounts that like the post. */
  likes: Set<number>;
  views: number;
};

export type StoredReply = Writing & { post: StoredPost; parent?: StoredReply };
