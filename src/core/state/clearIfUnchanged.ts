/** Returns a function that clears an input box after its text was sent, but not if the text was changed since then. */
export const clearIfUnchanged = (sent: string) => (text: string) => (text === sent ? '' : text);
