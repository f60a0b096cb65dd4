/** Errors that a fault in the code throws. Their messages mean nothing to a doctor. */
const CODE_ERRORS = [TypeError, RangeError, ReferenceError, SyntaxError, URIError];

/** Returns the message to show for a failure: the error's own one if a doctor can understand it, else the fallback. */
export function failureText(failure: unknown, fallback: string): string {
  const hasMessageForDoctor = failure instanceof Error && !CODE_ERRORS.some(kind => failure instanceof kind);
  return (hasMessageForDoctor && failure.message) || fallback;
}
