/** Returns a function that does the work once and gives all callers the same result. After a failure it tries again. */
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
