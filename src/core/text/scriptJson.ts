/** A value as part of a page script. The escape keeps a text such as "</script>" from ending the script early. */
export function scriptJson(value: unknown): string {
  return JSON.stringify(value).replace(/</g, '\\u003c');
}
