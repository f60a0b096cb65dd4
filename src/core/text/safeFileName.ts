const MAX_LENGTH = 80;

/** A name from a page or a reply, reduced to what is safe as a file name; `fallback` when that leaves no name. */
export function safeFileName(name: string, fallback: string): string {
  const safe = name.replace(/[^A-Za-z0-9._-]/g, '').slice(0, MAX_LENGTH);
  return /[^.]/.test(safe) ? safe : fallback;
}
