/** A whole character of two halves (an emoji, for example), or a half without its partner. */
const SURROGATES = /[\ud800-\udbff][\udc00-\udfff]|[\ud800-\udfff]/g;

/**
 * Replaces each half of a character with U+FFFD. A cut text may end in such a half. Encoding it for an address throws,
 * and an uncaught error ends the app.
 */
export const wellFormed = (text: string): string =>
  text.replace(SURROGATES, found => (found.length === 2 ? found : '\ufffd'));

/** Encodes any text for use in an address, as a part of the path or as a query value. */
// biome-ignore lint/style/noRestrictedGlobals: its one use
export const encodeUrlPart = (text: string | number): string => encodeURIComponent(wellFormed(String(text)));
