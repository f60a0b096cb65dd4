export const DEFAULT_ARTIST = 'Nornwick';

/** The maximum length of a title and of an artist's name. */
export const NAME_LENGTH = 80;

/** Returns the typed title on one line. If it is empty, returns the file's name without its extension. */
export function musicTitleFrom(title: string, filename: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: the pattern removes control characters
  const typedTitle = title.replace(/[\u0000-\u001f\s]+/g, ' ').trim();
  return (typedTitle || filename.trim().replace(/\.[^.]+$/, '')).slice(0, NAME_LENGTH);
}
