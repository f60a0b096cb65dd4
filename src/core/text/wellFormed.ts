/** A surrogate pair (an emoji, for example), or a surrogate without its partner. */
const SURROGATES = /[\ud800-\udbff][\udc00-\udfff]|[\ud800-\udfff]/g;

/** Replaces lone surrogates, which a cut text may end in. `encodeURIComponent` would throw, and the app would end. */
export const wellFormed = (text: string): string =>
  text.replace(SURROGATES, found => (found.length === 2 ? found : '\ufffd'));

/** Encodes any text for use in an address, as a part of the path or as a query value. */
// biome-ignore lint/style/noRestrictedGlobals: its one use
export const encodeUrlPart = (text: string | number): string => encodeURIComponent(wellFormed(String(text)));
