/*
 * Holds the community's posts and replies in memory and fills them with the samples while the
 * module loads. New entries are added at the end, and their ids follow from the length of the
 * list, so removing an entry would lead to duplicate ids. Replies to all posts share one list and
 * point to their post.
 */
import { MINUTE } from '#/core/time/durations';
import { COLLEAGUES, SEEDS, type Seed } from './seeds';
import type { StoredPost, StoredReply, Writing } from './types';

/** Oldest first. No post is ever removed: the staff only change `status` and `locked`. */
export const posts: StoredPost[] = [];
export const replies: StoredReply[] = [];

export const isPublic = ({ status }: Writing) => status === 'published';

export const repliesOf = (post: StoredPost) => replies.filter(reply => reply.post === post && isPublic(reply));

type Draft = Pick<Writing, 'author' | 'anon' | 'text'>;

export function addPost(draft: Draft & Pick<StoredPost, 'anchor'> & Partial<StoredPost>): StoredPost {
  const id = posts.length + 1;
  // The draft comes last and overrides the defaults, even with an undefined value. That is why
  // `addSeed` passes `slug` only if there is one.
  const post: StoredPost = {
    id,
    slug: `p${id}`,
    title: '',
    attachments: [],
    at: Date.now(),
    status: 'published',
    locked: false,
    likes: new Set(),
    views: 0,
    ...draft,
  };
  posts.push(post);
  return post;
}

export function addReply(draft: Draft & Pick<StoredReply, 'post'> & Partial<StoredReply>): StoredReply {
  const reply: StoredReply = { id: replies.length + 1, at: Date.now(), status: 'published', ...draft };
  replies.push(reply);
  return reply;
}

function addSeed({ by: author, anchor: [type, key, title], media = [], slug, ...seed }: Seed, position: number) {
  // The gaps grow with age: position 0 is 40 minutes old, position 1 is 160, and position 9 is
  // 4000, almost three days.
  const minutesAgo = (position + 1) ** 2 * 40;
  // Varied but repeatable numbers: position 0 gets 4 likes and 212 views, position 1 gets 3 likes
  // and 349 views.
  const sampleLikeCount = (position * 5 + 4) % 6;
  const sampleViewCount = 12 + ((position * 137 + 200) % 420);
  const post = addPost({
    ...(slug && { slug }),
    author,
    anon: seed.anon ?? false,
    title: seed.title ?? '',
    text: [seed.text, ...media.map(medium => `{{att:${medium.key}}}`)].join('\n'),
    attachments: media,
    anchor: { type, key, title },
    at: Date.now() - minutesAgo * MINUTE,
    status: seed.status ?? 'published',
    locked: seed.locked ?? false,
    likes: new Set(COLLEAGUES.slice(0, sampleLikeCount).map(({ id }) => id)),
    views: sampleViewCount,
  });
  // `replyTo` counts within the post, but `replies` holds those of all posts, so the count starts
  // here. Only earlier replies can be answered, because later ones are not in the list yet.
  const firstReply = replies.length;
  for (const [index, { by, text, replyTo, anon = false, hidden }] of (seed.replies ?? []).entries()) {
    const parent = replyTo === undefined ? undefined : replies[firstReply + replyTo];
    // Six minutes apart. The newest post is 40 minutes old, so its replies stay in the past up to
    // the sixth.
    const at = post.at + (index + 1) * 6 * MINUTE;
    addReply({ post, parent, author: by, anon, text, at, status: hidden ? 'hidden' : 'published' });
  }
  return post;
}

/**
 * Reversed so that `posts` begins with the oldest; each seed keeps its original position, which
 * sets its age.
 */
const seededPosts = [...SEEDS.entries()].reverse().map(([position, seed]) => ({ seed, post: addSeed(seed, position) }));
// Runs after all posts exist, so a post can quote an older or a newer one. Without `quotedSlug`
// nothing is found, since every post has a slug.
for (const { seed, post } of seededPosts) post.quoted = posts.find(({ slug }) => slug === seed.quotedSlug);
