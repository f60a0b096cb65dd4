import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useAuth } from '#/core/auth/AuthProvider';
import { router } from '#/core/navigation/router';
import type { Doctor, Post } from '#/core/server/records';
import { quotedPostOf } from './post';
import { changePost, postChanged, published, type SetPosts, toggleLike } from './postChanges';

export function requireLogin(doctor: Doctor | null): boolean {
  if (!doctor) router.push('/login');
  return Boolean(doctor);
}

/** Handles likes and reposts on a screen with posts. Reloads the posts after the doctor signs in or publishes one. */
export function usePostActions(setPosts: SetPosts, reload: () => unknown) {
  const { doctor } = useAuth();
  const [repostTarget, setRepostTarget] = useState<Post | null>(null);

  const onChanged = useEffectEvent((fields: Pick<Post, 'id'>) => changePost(setPosts, fields.id, () => fields));
  const onPublished = useEffectEvent(() => void reload());
  useEffect(() => postChanged.add(fields => onChanged(fields)), []);
  useEffect(() => published.add(() => onPublished()), []);

  // Loads the posts again after a sign-in, because the old posts don't show this doctor's likes.
  const readerPhone = doctor && (doctor.phone ?? '');
  const lastReaderPhone = useRef(readerPhone);
  const onSignedIn = useEffectEvent(() => {
    setPosts(posts => posts.map(post => ({ ...post, liked: false })));
    void reload();
  });
  useEffect(() => {
    const hasReaderChanged = readerPhone !== lastReaderPhone.current;
    if (readerPhone !== null && hasReaderChanged) onSignedIn();
    lastReaderPhone.current = readerPhone;
  }, [readerPhone]);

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
