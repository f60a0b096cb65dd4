/** Does the work once for all callers. A failure is forgotten, so that the next caller tries again. */
export function once<Args extends unknown[], T>(work: (...args: Args) => Promise<T>): (...args: Args) => Promise<T> {
  let outcome: Promise<T> | undefined;
  return (...args) => {
    outcome ??= work(...args).catch(failure => {
      outcome = undefined;
      throw failure;
    });
    return outcome;
  };
}
