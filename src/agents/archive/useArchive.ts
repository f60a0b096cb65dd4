import { useEffect, useSyncExternalStore } from 'react';
import { archive, loadArchive } from './archive';

/** Follows the archived answers for a screen. `list` is undefined until they have been read from storage. */
export function useArchive() {
  const list = useSyncExternalStore(archive.subscribe, archive.get);
  useEffect(() => void loadArchive(), []);
  return { list, reload: loadArchive };
}
