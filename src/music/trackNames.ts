export const DEFAULT_ARTIST = 'Nornwick';

/** Of a title and of an artist's name, in UTF-16 units. */
export const NAME_LENGTH = 80;

/** The title as typed, on one line; without one, the file's name less its extension. */
export function musicTitleFrom(title: string, filename: string): string {
  // biome-ignore lint/suspicious/noControlCharactersInRegex: they are what is taken out
  const typed = title.replace(/[\u0000-\u001f\s]+/g, ' ').trim();
  return (typed || filename.trim().replace(/\.[^.]+$/, '')).slice(0, NAME_LENGTH);
}
