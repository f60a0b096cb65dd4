/** Makes an id: the time in base 36, followed by five random characters. */
export function newId(now = Date.now()): string {
  const random = Array.from({ length: 5 }, () => Math.floor(Math.random() * 36).toString(36));
  return now.toString(36) + random.join('');
}
