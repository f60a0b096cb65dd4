/**
 * Matches a text with all of these signs in any order. The match has only 8 characters, like the name of a disease,
 * because `matchingPathways` prefers pathways with a longer match.
 */
export const allInAnyOrder = (...signs: readonly string[]): RegExp =>
  new RegExp(`^${signs.map(sign => `(?=.*(?:${sign}))`).join('')}.{0,8}`);
