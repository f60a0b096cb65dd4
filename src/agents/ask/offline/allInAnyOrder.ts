/** Matches a text that holds all of these, in any order. What it matches is as long as a disease's name. */
export const allInAnyOrder = (...signs: readonly string[]): RegExp =>
  new RegExp(`^${signs.map(sign => `(?=.*(?:${sign}))`).join('')}.{0,8}`);
