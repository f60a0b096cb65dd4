const MAX_LENGTH = 80;

/** Removes unsafe characters from a file name that comes from outside. Returns `fallback` if no name is left. */
export function safeFileName(name: string, fallback: string): string {
  const safe = name.replace(/[^A-Za-z0-9._-]/g, '').slice(0, MAX_LENGTH);
  return /[^.]/.test(safe) ? safe : fallback;
}
