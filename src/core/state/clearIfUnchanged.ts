/** Returns a function that clears an input box after its text was sent. If the text has changed since, it stays. */
export const clearIfUnchanged = (sent: string) => (text: string) => (text === sent ? '' : text);
