import { useEffect, useMemo, useState } from 'react';
import { loadedRegistry, loadRegistry } from '#/tools/catalogue/loadRegistry';

/** Returns the tool with this key: null if there is none, undefined while the calculators are loading. */
export function useClinicalTool(key: string) {
  const [registry, setRegistry] = useState(loadedRegistry);
  const [failed, setFailed] = useState(false);

  function load() {
    setFailed(false);
    loadRegistry().then(setRegistry, () => setFailed(true));
  }

  useEffect(load, []);

  // Looks the tool up only once, because a new object would run the form's effects again.
  const tool = useMemo(() => registry?.getClinicalTool(key), [registry, key]);
  return { tool, failed, retry: load };
}
