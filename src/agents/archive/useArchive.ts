import { useEffect, useSyncExternalStore } from 'react';
import { archive, loadArchive } from './archive';

/** `list` is undefined until the archive has been read, then follows every change. */
export function useArchive() {
  const list = useSyncExternalStore(archive.subscribe, archive.get);
  useEffect(() => void loadArchive(), []);
  return { list, reload: loadArchive };
}
