/** Hashes the text and the seed in the way of FNV-1a. Never returns 0. */
export function mixSeed(seed: number, text: string): number {
  let value = seed;
  for (let at = 0; at < text.length; at++) value = Math.imul(value ^ text.charCodeAt(at), 16777619);
  return value >>> 0 || 1;
}
