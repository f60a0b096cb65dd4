/** Returns a value as JSON for a page's script. "<" is escaped, because "</script>" in a text would end the script. */
export function scriptJson(value: unknown): string {
  return JSON.stringify(value).replace(/</g, '\\u003c');
}
