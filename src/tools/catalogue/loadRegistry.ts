type Registry = typeof import('./registry');

let loaded: Registry | undefined;

/**
 * Loads the module that finds a calculator by its key. Screens must not import this module directly: in the browser,
 * all calculators are one large file, and a direct import would delay the first screen.
 */
export async function loadRegistry(): Promise<Registry> {
  loaded ??= await import('./registry');
  return loaded;
}

/** Returns the module that finds a calculator by its key, or undefined if `loadRegistry` has not finished. */
export const loadedRegistry = (): Registry | undefined => loaded;
