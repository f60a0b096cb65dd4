/** What the engine throws at a fault of the code: its words would tell a doctor nothing. */
const ENGINE_ERRORS = [TypeError, RangeError, ReferenceError, SyntaxError, URIError];

/** What to show of a failure: its own message, else the fallback. */
export function failureText(failure: unknown, fallback: string): string {
  const worded = failure instanceof Error && !ENGINE_ERRORS.some(kind => failure instanceof kind);
  return (worded && failure.message) || fallback;
}
