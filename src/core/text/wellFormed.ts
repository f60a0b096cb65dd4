const SURROGATES = /[\ud800-\udbff][\udc00-\udfff]|[\ud800-\udfff]/g;

/**
 * The text with U+FFFD for each half of a character, as a cut or a careless sender leaves it. Encoding such a half for
 * an address throws, and an uncaught error ends the app.
 */
export const wellFormed = (text: string): string =>
  text.replace(SURROGATES, found => (found.length === 2 ? found : '\ufffd'));

/** Any text as a segment or a query value of an address. */
// biome-ignore lint/style/noRestrictedGlobals: its one use
export const encodeUrlPart = (text: string | number): string => encodeURIComponent(wellFormed(String(text)));
