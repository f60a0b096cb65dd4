type Registry = typeof import('./registry');

let loaded: Registry | undefined;

/**
 * Loads the calculators. Screens must not import the registry directly: in the browser, all calculators are one large
 * file, and a direct import would delay the first screen.
 */
export async function loadRegistry(): Promise<Registry> {
  loaded ??= await import('./registry');
  return loaded;
}

/** Returns the registry, or undefined if `loadRegistry` has not finished. */
export const loadedRegistry = (): Registry | undefined => loaded;
