import { useEffect, useMemo, useState } from 'react';

type Registry = typeof import('#/tools/catalogue/registry');

let loaded: Registry | undefined;

/** Loads all calculators, once. */
export async function loadRegistry(): Promise<Registry> {
  loaded ??= await import('#/tools/catalogue/registry');
  return loaded;
}

/** The tool of a key as one lasting object: null for a foreign key, undefined until the calculators are there. */
export function useClinicalTool(key: string) {
  const [registry, setRegistry] = useState(loaded);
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
