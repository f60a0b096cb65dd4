import { firstChars } from './firstChars';

/** The start of a text, ended between clauses: a cut inside one could turn "100 mg" into "10". */
export function firstClauses(text: string, length: number): string {
  if (text.length <= length) return text;
  return `${firstChars(text, length).replace(/[。；，？！][^。；，？！]*$/, '')}…`;
}
