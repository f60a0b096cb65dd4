import type { Attachment } from '#/core/server/records';
import type { Account } from '../types';

export type Author = Pick<Account, 'id' | 'name' | 'title' | 'department' | 'phone' | 'avatar_url'>;

/** What posts and replies share. The author is kept of anonymous ones too, for the staff alone to see. */
export type Writing = {
  id: number;
  author: Author;
  anon: boolean;
  text: string;
  /** In milliseconds. */
  at: number;
  status: 'published' | 'hidden' | 'deleted';
};

export type StoredPost = Writing & {
  slug: string;
  title: string;
  attachments: Attachment[];
  anchor: { type: string; key: string; title: string };
  quoted?: StoredPost;
  /** Stays in sight, but takes no more replies. */
  locked: boolean;
  /** The ids of the accounts that like it. */
  likes: Set<number>;
  views: number;
};

export type StoredReply = Writing & { post: StoredPost; parent?: StoredReply };
