const ASCII_PUNCT_RULES: readonly (readonly [RegExp, string])[] = [
  [/\s*（/g, ' ('],
  [/）/g, ')'],
  [/，\s*/g, ', '],
  [/、\s*/g, ', '],
  [/。\s*/g, '. '],
  [/：\s*/g, ': '],
  [/；\s*/g, '; '],
];

function converted(value: unknown): unknown {
  if (typeof value === 'string')
    return ASCII_PUNCT_RULES.reduce((text, [mark, ascii]) => text.replace(mark, ascii), value).trimEnd();
  if (Array.isArray(value)) return value.map(converted);
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, converted(member)]));
}

/** A copy with ASCII punctuation at every depth, so that a compute can frame both languages in one template. */
export function asciiPunct<T>(value: T): T {
  return converted(value) as T;
}
