/**
 * Joins the time and five random digits, both in base 36.
 */
export function newId(now = Date.now()): string {
  const random = Array.from({ length: 5 }, () => Math.floor(Math.random() * 36).toString(36));
  return now.toString(36) + random.join('');
}
