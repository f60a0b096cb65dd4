/** A piece of a text, and by which row of the table it was cut. */
export type Token<Kind extends string> = { kind: Kind; text: string; at: number };

const DIGITS = '0123456789';
const LETTERS = 'abcdefghijklmnopqrstuvwxyz';
/** A word begins with a character, a digit, or one of a class without ranges but a-z. */
const BEGINNING = /^\^?(?:([^\\[(.^$?*+{|])|\\([^a-zA-Z\d]|d)|\[((?:\\d|a-z|[^-\]\\^])+)\])(?![?*]|\{0)/;

/** At which characters a word is tried; '' where it begins with a choice or a condition, and is tried everywhere. */
function beginningsOf(source: string): Iterable<string> {
  const [, plain, escaped, members] = BEGINNING.exec(source) ?? [];
  const one = plain ?? (escaped === 'd' ? DIGITS : escaped);
  return one ?? members?.replace('\\d', DIGITS).replace('a-z', LETTERS) ?? [''];
}

const LAST_LETTER = /(?<!\\)[a-z]$/;

/** No Latin word ends within another: "k" is none in "ku", but one in "k2.9". */
const whole = (source: string) => (LAST_LETTER.test(source) ? `${source}(?![a-z])` : source);

/** The longest plain words first, then the patterns as they stand. */
function wordsOf(row: string): string[] {
  const words = row.split(/\s+/).filter(Boolean);
  const isPattern = (word: string) => /[\\[(.?*+]/.test(word);
  const plain = words.filter(word => !isPattern(word)).sort((a, b) => b.length - a.length);
  return [...plain, ...words.filter(isPattern)];
}

/**
 * Cuts a text by a table with a row of words for each kind of thing. At each place the first row that fits counts, and in
 * it the longest word. The words are parted by blanks; each may be a pattern's source without captures ("\\s" is a blank).
 * What fits no row is left out.
 */
export function createTokenizer<Kind extends string>(
  table: Readonly<Record<Kind, string>>,
): (text: string) => readonly Token<Kind>[] {
  const words = (Object.keys(table) as Kind[]).flatMap(kind => wordsOf(table[kind]).map(source => ({ kind, source })));
  /** The places in the table of the words that are tried at a character. */
  const places = new Map<string, number[]>();
  words.forEach(({ source }, place) => {
    for (const character of beginningsOf(source)) places.set(character, [...(places.get(character) ?? []), place]);
  });

  /** One pattern for each character that begins a word, made when it is first met, and one for all others. */
  const patterns = new Map<string, { kinds: readonly Kind[]; pattern: RegExp }>();
  function patternFor(character: string) {
    const key = places.has(character) ? character : '';
    const known = patterns.get(key);
    if (known) return known;
    const tried = ['', character].flatMap(beginning => places.get(beginning) ?? []).sort((a, b) => a - b);
    const list = tried.map(place => words[place]!);
    const kinds = [...new Set(list.map(({ kind }) => kind))];
    const sourcesOf = (kind: Kind) => list.filter(word => word.kind === kind).map(({ source }) => whole(source));
    const pattern = new RegExp(kinds.map(kind => `(${sourcesOf(kind).join('|')})`).join('|') || '(?!)', 'y');
    const made = { kinds, pattern };
    patterns.set(key, made);
    return made;
  }

  return text => {
    const tokens: Token<Kind>[] = [];
    for (let at = 0; at < text.length; ) {
      const { kinds, pattern } = patternFor(text.charAt(at));
      pattern.lastIndex = at;
      const match = pattern.exec(text);
      if (match?.[0]) {
        const kind = kinds[match.findIndex((group, index) => index > 0 && group !== undefined) - 1];
        if (kind) tokens.push({ kind, text: match[0], at });
      }
      at += match?.[0].length || 1;
    }
    return tokens;
  };
}
