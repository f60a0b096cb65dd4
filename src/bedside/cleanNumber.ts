/** What a number box keeps of a text: minus signs, and digits and points up to the budget. */
export function cleanNumber(text: string, budget: number, decimal: boolean): string {
  let kept = 0;
  return text
    .replace(/[\uFF0D\u2212]/g, '-')
    .replace(decimal ? /[^\d.-]/g : /[^\d-]/g, '')
    .replace(/[\d.]/g, character => (kept++ < budget ? character : ''));
}

/** The same for a value that is never negative. */
export const cleanUnsigned = (text: string, budget: number) => text.replace(/[^\d.]/g, '').slice(0, budget);
