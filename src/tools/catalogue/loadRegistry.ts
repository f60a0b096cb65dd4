type Registry = typeof import('./registry');

let loaded: Registry | undefined;

/**
 * The app's only way to the calculators. In the browser they are one large file of code, which a plain import of the
 * registry from any screen would put in front of the first screen.
 */
export async function loadRegistry(): Promise<Registry> {
  loaded ??= await import('./registry');
  return loaded;
}

/** Undefined until `loadRegistry` has brought it. */
export const loadedRegistry = (): Registry | undefined => loaded;
