import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { setHomeMode } from '#/core/navigation/homeMode';

/** Handles the address "/orbisca": opens the feed in the Square tab. */
export function OrbiscaAlias() {
  const router = useRouter();
  useEffect(() => {
    setHomeMode('orbisca');
    if (router.canGoBack()) router.back();
    else router.dismissTo('/square');
  }, [router]);
  return null;
}
