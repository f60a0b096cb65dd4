/** Empties a box whose text has been sent; what was typed into it meanwhile stays. */
export const clearIfUnchanged = (sent: string) => (text: string) => (text === sent ? '' : text);
