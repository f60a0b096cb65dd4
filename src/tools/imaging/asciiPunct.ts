const ASCII_PUNCT_RULES: readonly (readonly [RegExp, string])[] = [
  [/\s*（/g, ' ('],
  [/）/g, ')'],
  [/，\s*/g, ', '],
  [/、\s*/g, ', '],
  [/。\s*/g, '. '],
  [/：\s*/g, ': '],
  [/；\s*/g, '; '],
];

function withAsciiPunctuation(value: unknown): unknown {
  if (typeof value === 'string')
    return ASCII_PUNCT_RULES.reduce((text, [mark, ascii]) => text.replace(mark, ascii), value).trimEnd();
  if (Array.isArray(value)) return value.map(withAsciiPunctuation);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, withAsciiPunctuation(field)]));
}

/** Returns a copy with English punctuation. The templates have Chinese punctuation, also for English texts. */
export function asciiPunct<T>(value: T): T {
  return withAsciiPunctuation(value) as T;
}
