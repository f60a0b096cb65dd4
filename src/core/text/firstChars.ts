/** The start of a text, without half a character at its end: that could not become part of an address. */
export const firstChars = (text: string, length: number): string =>
  text.slice(0, length).replace(/[\ud800-\udbff]$/, '');
