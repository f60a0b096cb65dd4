/** Returns the first characters of a text. A half emoji at the end is removed, because an address cannot contain it. */
export const firstChars = (text: string, length: number): string =>
  text.slice(0, length).replace(/[\ud800-\udbff]$/, '');
