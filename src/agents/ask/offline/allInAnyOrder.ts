/**
 * Matches a text that contains all of these signs, in any order. `matchingPathways` prefers longer matches, so this
 * match is limited to 8 characters, the length of a disease's name.
 */
export const allInAnyOrder = (...signs: readonly string[]): RegExp =>
  new RegExp(`^${signs.map(sign => `(?=.*(?:${sign}))`).join('')}.{0,8}`);
