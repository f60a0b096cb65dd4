import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { router } from '#/core/navigation/router';
import type { Doctor, Post } from '#/core/server/records';
import { quotedPostOf } from './post';
import { changePost, postChanged, published, type SetPosts, toggleLike } from './postChanges';

/** True for a signed-in doctor; everyone else is taken to the sign-in. */
export function requireLogin(doctor: Doctor | null): boolean {
  if (!doctor) router.push('/login');
  return Boolean(doctor);
}

/** Likes and reposts for a screen that shows posts. Its list is reloaded whenever the doctor has signed in or published. */
export function usePostActions(setPosts: SetPosts, reload: () => unknown) {
  const { doctor } = useAuth();
  const [repostTarget, setRepostTarget] = useState<Post | null>(null);

  const onChanged = useEffectEvent((fields: Pick<Post, 'id'>) => changePost(setPosts, fields.id, () => fields));
  const onPublished = useEffectEvent(() => void reload());
  useEffect(() => postChanged.add(fields => onChanged(fields)), []);
  useEffect(() => published.add(() => onPublished()), []);

  // The hearts are those of whoever loaded the posts, and a tap on a wrongly empty one would take a like back.
  const reader = doctor && (doctor.phone ?? '');
  const lastReader = useRef(reader);
  const onSignedIn = useEffectEvent(() => {
    setPosts(posts => posts.map(post => ({ ...post, liked: false })));
    void reload();
  });
  useEffect(() => {
    if (reader !== null && reader !== lastReader.current) onSignedIn();
    lastReader.current = reader;
  }, [reader]);

  return {
    like: (post: Post) => {
      if (requireLogin(doctor)) void toggleLike(post.id, setPosts, reload);
    },
    repost: (post: Post) => {
      if (requireLogin(doctor) && quotedPostOf(post)) setRepostTarget(post);
    },
    repostTarget,
    closeRepost: () => setRepostTarget(null),
  };
}
