import { useEffect, useSyncExternalStore } from 'react';
import { archive, loadArchive } from './archive';

/** Gives a screen the archived answers and their changes. `list` is undefined until they have been read. */
export function useArchive() {
  const list = useSyncExternalStore(archive.subscribe, archive.get);
  useEffect(() => void loadArchive(), []);
  return { list, reload: loadArchive };
}
