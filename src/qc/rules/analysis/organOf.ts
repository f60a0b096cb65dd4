import { ORGANS } from './vocabulary';

/** Returns the organ that a text names first, or null. */
export function organOf(text: string): string | null {
  const named = ORGANS.flatMap(([name, words]) => {
    const match = words.exec(text);
    return match ? [{ name, at: match.index, length: match[0].length }] : [];
  });
  return named.sort((a, b) => a.at - b.at || b.length - a.length)[0]?.name ?? null;
}
