/** Returns a value as JSON for a page's script. It escapes "<", because a text with "</script>" would end the script. */
export function scriptJson(value: unknown): string {
  return JSON.stringify(value).replace(/</g, '\\u003c');
}
