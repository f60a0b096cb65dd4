import { useEffect, useSyncExternalStore } from 'react';
import { archive, loadArchive } from './archive';

/** Gives a screen the archived answers, also after each change. `list` is undefined until the archive has been read. */
export function useArchive() {
  const list = useSyncExternalStore(archive.subscribe, archive.get);
  useEffect(() => void loadArchive(), []);
  return { list, reload: loadArchive };
}
