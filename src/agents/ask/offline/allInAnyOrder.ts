/** Matches a text with all of these signs in any order. The match is short, because longer matches rank higher. */
export const allInAnyOrder = (...signs: readonly string[]): RegExp =>
  new RegExp(`^${signs.map(sign => `(?=.*(?:${sign}))`).join('')}.{0,8}`);
