const DAYS = 7;
const WEEKS_AND_DAYS = /^(\d{1,2}(?:\.\d+)?)\s*(?:[周w]\s*[+＋]?|[+＋])\s*(?:([0-6])\s*[天d]?)?\s*[周w]?$/i;

/** "36+5", "36周5天", "36w5d" or "36+5 周" in weeks; anything else is undefined, a plain number too. */
export function weeksAndDaysIn(text: string): number | undefined {
  const [, weeks, days = '0'] = WEEKS_AND_DAYS.exec(text.trim()) ?? [];
  return weeks === undefined ? undefined : Number((Number(weeks) + Number(days) / DAYS).toFixed(4));
}

/** "36+5" for whole days after the week, else the number. */
export function weeksText(weeks: number): string {
  const days = Math.round(weeks * DAYS);
  return Number.isInteger(weeks) || Math.abs(weeks * DAYS - days) > 0.01
    ? String(weeks)
    : `${Math.floor(days / DAYS)}+${days % DAYS}`;
}

/** Whether a field asks for a gestational age, which is written in weeks and days. */
export const asksGestation = ({ label, unit }: { label: string; unit?: string }): boolean =>
  unit === '周' && /胎龄|孕周/.test(label);
