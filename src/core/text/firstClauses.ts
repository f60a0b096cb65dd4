import { firstChars } from './firstChars';

/** Shortens a text at the end of a clause, because a cut inside a clause could turn "100 mg" into "10". */
export function firstClauses(text: string, length: number): string {
  if (text.length <= length) return text;
  return `${firstChars(text, length).replace(/[。；，？！][^。；，？！]*$/, '')}…`;
}
