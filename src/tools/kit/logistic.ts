/** Returns the probability, from 0 to 1, for the logit that a regression gives. */
export function logistic(logit: number): number {
  return 1 / (1 + Math.exp(-logit));
}
