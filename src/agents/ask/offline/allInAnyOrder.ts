/**
 * Matches a text that contains all of these signs, in any order. The match has up to 8 characters, like the name of a
 * disease, because a longer match ranks higher.
 */
export const allInAnyOrder = (...signs: readonly string[]): RegExp =>
  new RegExp(`^${signs.map(sign => `(?=.*(?:${sign}))`).join('')}.{0,8}`);
