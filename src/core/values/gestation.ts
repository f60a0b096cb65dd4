const DAYS_PER_WEEK = 7;
const WEEKS_AND_DAYS = /^(\d{1,2}(?:\.\d+)?)\s*(?:[周w]\s*[+＋]?|[+＋])\s*(?:([0-6])\s*[天d]?)?\s*[周w]?$/i;

/** Reads weeks and days ("36+5", "36周5天", "36w5d") as weeks. Returns undefined for other texts and plain numbers. */
export function weeksAndDaysIn(text: string): number | undefined {
  const [, weeks, days = '0'] = WEEKS_AND_DAYS.exec(text.trim()) ?? [];
  return weeks === undefined ? undefined : Number((Number(weeks) + Number(days) / DAYS_PER_WEEK).toFixed(4));
}

/** Writes weeks as "36+5" if they are a whole number of days. Otherwise returns the plain number. */
export function weeksText(weeks: number): string {
  const days = Math.round(weeks * DAYS_PER_WEEK);
  const hasPartOfDay = Math.abs(weeks * DAYS_PER_WEEK - days) > 0.01;
  if (Number.isInteger(weeks) || hasPartOfDay) return String(weeks);
  return `${Math.floor(days / DAYS_PER_WEEK)}+${days % DAYS_PER_WEEK}`;
}

/** True if a field asks for a gestational age. Doctors write it in weeks and days. */
export const asksGestation = ({ label, unit }: { label: string; unit?: string }): boolean =>
  unit === '周' && /胎龄|孕周/.test(label);
