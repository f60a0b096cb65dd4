/**
 * A word or mark that `createTokenizer` has found in a text. `kind` is the key of its row in the table of words, and
 * `at` is its position in the text.
 */
export type Token<Kind extends string> = { kind: Kind; text: string; at: number };

const DIGITS = '0123456789';
const LETTERS = 'abcdefghijklmnopqrstuvwxyz';
/** Finds the first character that a regular expression matches: a plain one, "\\d", or a class such as "[a-z天]". */
const PATTERN_START = /^\^?(?:([^\\[(.^$?*+{|])|\\([^a-zA-Z\d]|d)|\[((?:\\d|a-z|[^-\]\\^])+)\])(?![?*]|\{0)/;

/** Returns the characters with which a match of this regular expression can begin, or [''] if that can't be told. */
function firstCharactersOf(source: string): Iterable<string> {
  const [, plain, escaped, classMembers] = PATTERN_START.exec(source) ?? [];
  if (plain) return plain;
  if (escaped) return escaped === 'd' ? DIGITS : escaped;
  return classMembers?.replace('\\d', DIGITS).replace('a-z', LETTERS) ?? [''];
}

const LAST_LETTER = /(?<!\\)[a-z]$/;

/** Keeps a Latin word from matching the start of a longer one: "k" matches in "k2.9", but not in "ku". */
const withWordEnd = (source: string) => (LAST_LETTER.test(source) ? `${source}(?![a-z])` : source);

/** Returns the words of a row: first the plain ones, the longest at the front, then the patterns in their order. */
function sortedWords(row: string): string[] {
  const words = row.split(/\s+/).filter(Boolean);
  const isPattern = (word: string) => /[\\[(.?*+]/.test(word);
  const plainWords = words.filter(word => !isPattern(word)).sort((a, b) => b.length - a.length);
  return [...plainWords, ...words.filter(isPattern)];
}

/**
 * Returns a function that cuts a text into tokens. The table has one row of words for each kind of token, separated by
 * blanks. If several rows match at a place, the first of them is used, with its longest word. Text that matches no row
 * is left out. A word may also be a regular expression without captures. In it, "\\s" stands for a blank.
 */
export function createTokenizer<Kind extends string>(
  table: Readonly<Record<Kind, string>>,
): (text: string) => readonly Token<Kind>[] {
  const rows = Object.keys(table) as Kind[];
  const words = rows.flatMap(kind => sortedWords(table[kind]).map(source => ({ kind, source })));
  const wordIndexesByFirstCharacter = new Map<string, number[]>();
  words.forEach(({ source }, index) => {
    for (const character of firstCharactersOf(source)) {
      const indexes = wordIndexesByFirstCharacter.get(character) ?? [];
      wordIndexesByFirstCharacter.set(character, [...indexes, index]);
    }
  });

  /**
   * Returns the table's words that may match at this character, in the order of the table. A word can be a regular
   * expression: if its first character can't be told, it is always included.
   */
  function wordsFrom(character: string) {
    const indexes = ['', character].flatMap(first => wordIndexesByFirstCharacter.get(first) ?? []);
    return indexes.sort((a, b) => a - b).map(index => words[index]!);
  }

  /**
   * For each first character of the words in `table`, one regular expression for all words that may begin with it. Made
   * when first needed. All other characters share one, for the words that may begin with any character.
   */
  const matchers = new Map<string, { kinds: readonly Kind[]; pattern: RegExp }>();
  function matcherFor(character: string) {
    const key = wordIndexesByFirstCharacter.has(character) ? character : '';
    const existing = matchers.get(key);
    if (existing) return existing;
    const candidates = wordsFrom(character);
    const candidateKinds = [...new Set(candidates.map(({ kind }) => kind))];
    // The pattern has one group for each kind, so that the number of the matching group shows the kind.
    const groups = candidateKinds.map(kind => {
      const sources = candidates.filter(word => word.kind === kind).map(({ source }) => withWordEnd(source));
      return `(${sources.join('|')})`;
    });
    const matchesNothing = '(?!)';
    const matcher = { kinds: candidateKinds, pattern: new RegExp(groups.join('|') || matchesNothing, 'y') };
    matchers.set(key, matcher);
    return matcher;
  }

  return text => {
    const tokens: Token<Kind>[] = [];
    let at = 0;
    while (at < text.length) {
      const { kinds, pattern } = matcherFor(text.charAt(at));
      pattern.lastIndex = at;
      const match = pattern.exec(text);
      if (!match?.[0]) {
        at++;
        continue;
      }
      const matchedGroup = match.findIndex((group, index) => index > 0 && group !== undefined);
      tokens.push({ kind: kinds[matchedGroup - 1]!, text: match[0], at });
      at += match[0].length;
    }
    return tokens;
  };
}
