/**
 * Matches a text that contains all of these signs, in any order. The match is at most 8 characters long, like the name
 * of a disease, because `matchingPathways` ranks longer matches higher.
 */
export const allInAnyOrder = (...signs: readonly string[]): RegExp =>
  new RegExp(`^${signs.map(sign => `(?=.*(?:${sign}))`).join('')}.{0,8}`);
