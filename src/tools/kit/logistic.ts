/** The probability, from 0 to 1, that a regression's logit stands for. */
export function logistic(logit: number): number {
  return 1 / (1 + Math.exp(-logit));
}
