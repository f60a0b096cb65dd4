import { useEffect, useMemo, useState } from 'react';
import { loadedRegistry, loadRegistry } from '#/tools/catalogue/loadRegistry';

/** The tool of a key as one lasting object: null for a foreign key, undefined until the calculators are there. */
export function useClinicalTool(key: string) {
  const [registry, setRegistry] = useState(loadedRegistry);
  const [failed, setFailed] = useState(false);

  function load() {
    setFailed(false);
    loadRegistry().then(setRegistry, () => setFailed(true));
  }

  useEffect(load, []);

  // A look-up translates English forms into a new object each time, and a form's effects follow the object.
  const tool = useMemo(() => registry?.getClinicalTool(key), [registry, key]);
  return { tool, failed, retry: load };
}
