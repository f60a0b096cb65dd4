import { CITED_NUMBERS } from '#/core/markdown/citation';
import { QUOTE_MARK } from '#/core/markdown/lineForms';
import { LINK_ADDRESS } from '#/core/markdown/link';
import { withSuperscripts } from '#/core/text/withSuperscripts';

const BLOCK_TAGS = 'br|p|div|ul|ol|li|table|thead|tbody|tr|td|th|h[1-6]|hr|blockquote|details|summary';
const INLINE_TAGS = 'a|b|i|u|s|em|strong|span|font|mark|small|code|sub|sup|img';
const ATTRIBUTES = `(?:\\s+[\\w:-]+=(?:"[^"]*"|'[^']*'|[^\\s"'<>]+))*\\s*`;

/** Matches HTML tags, but only with these names: "<LoD 可排除，>" has two comparison signs and must stay. */
const tags = (names: string) => new RegExp(`</?(?:${names})${ATTRIBUTES}/?>`, 'gi');

const SUPERSCRIPT = new RegExp(`<sup${ATTRIBUTES}>([^<]*)</sup>`, 'gi');

/** Replacements that turn Markdown into plain text, one kind of markup each. Their order matters. */
const MARKDOWN_REMOVALS: readonly (readonly [RegExp, string])[] = [
  [/```[\s\S]*?```/g, ' '],
  [new RegExp(`!\\[[^[\\]]*\\]\\((?:${LINK_ADDRESS})?\\)`, 'g'), ''],
  [new RegExp(`\\[([^[\\]]*)\\]\\((?:${LINK_ADDRESS})?\\)`, 'g'), '$1'],
  [/`([^`]*)`/g, '$1'],
  [/^ {0,3}#{1,6}\s+/gm, ''],
  [new RegExp(`^ {0,3}${QUOTE_MARK}`, 'gm'), ''],
  [/^[ \t]*(?:[-*+]|\d+[.)])\s+/gm, ''],
  // The line of dashes below a table's column heads.
  [/^[ \t]*[|:-][|:\- \t]*$/gm, ''],
  [/\|/g, ' '],
  [/\*\*(.+?)\*\*/g, '$1'],
  [/__(.+?)__/g, '$1'],
  [/(?<![A-Za-z0-9_*])([*_])(?!\s)([^*_\n]+)(?<!\s)\1(?![A-Za-z0-9_*])/g, '$2'],
  [/~~(.+?)~~/g, '$1'],
  [tags(BLOCK_TAGS), ' '],
  [tags(INLINE_TAGS), ''],
  [/\s{2,}|[\r\n]/g, ' '],
];

/** Turns Markdown into one line of plain text. */
export function mdToPlain(text: string | null | undefined): string {
  const markdown = (text ?? '').replace(SUPERSCRIPT, (_tag, exponent: string) => withSuperscripts(exponent.trim()));
  return MARKDOWN_REMOVALS.reduce(
    (plain, [markup, replacement]) => plain.replace(markup, replacement),
    markdown,
  ).trim();
}

/** Closes a bold passage at the end of an unfinished answer. Otherwise the doctor would see "**" for a moment. */
export function withBoldClosed(text: string): string {
  const lastLine = text.slice(text.lastIndexOf('\n') + 1);
  const isBoldOpen = lastLine.split('**').length % 2 === 0;
  const [openBold, words] = /\*\*([^*]*)\*?$/.exec(lastLine) ?? [];
  if (!isBoldOpen || !openBold) return text;
  return text.slice(0, -openBold.length) + (words ? `**${words}**` : '');
}

const CITATION = new RegExp(`\\[(${CITED_NUMBERS})\\]`, 'g');
/** In a longer range, such as "[1-20]", only the first number is used, because no answer cites so many sources. */
const MAX_RANGE_LENGTH = 12;

/** Returns the numbers of the sources that an answer cites, as in "[2]" or "[1,3-5]", in ascending order. */
export function citedNumbers(text: string, sourceCount: number): number[] {
  const cited = new Set<number>();
  for (const [, numbers = ''] of text.matchAll(CITATION)) {
    for (const item of numbers.split(/[,，、]/)) {
      const [first = 0, second = 0] = item.split(/[-–~]/).map(Number);
      const last = second >= first && second - first < MAX_RANGE_LENGTH ? second : first;
      for (let number = first; number <= last; number++) cited.add(number);
    }
  }
  return [...cited].filter(number => number >= 1 && number <= sourceCount).sort((a, b) => a - b);
}

const CITATION_WITH_SPACE = new RegExp(`[ \\t]*\\[(${CITED_NUMBERS})\\](?!\\()`, 'g');

/**
 * Matches the text before a citation, such as "[2]", that starts a line. This citation is kept when the others are
 * removed, because the line describes the cited source.
 */
const LINE_START = /(?:^|\n)•?$/;

const ENDS_WITH_MEASURE = /(?:[A-Za-z⁺率值度]|血[钾钠钙镁磷糖压氧]|目标|范围)$/;
const STARTS_WITH_UNIT = /^\s*(?:[A-Za-zµμ%‰℃°]|[天日周月年岁分次])/;

/** True for a range of values, such as "目标 INR [2, 3]" (target) or "血钾 [4, 5] mmol/L" (potassium). */
const isRangeOfValues = (before: string, bracket: string, after: string) =>
  /^\s+\[\d+\D+\d+\]$/.test(bracket) && (ENDS_WITH_MEASURE.test(before) || STARTS_WITH_UNIT.test(after));

/** Removes the citations of an answer's sources. Other numbers in square brackets stay. */
export const withoutCitations = (text: string, sourceCount: number): string =>
  text.replace(CITATION_WITH_SPACE, (bracket: string, numbers: string, position: number) => {
    const before = text.slice(0, position);
    const citesSources = numbers.split(/\D+/).every(number => Number(number) >= 1 && Number(number) <= sourceCount);
    const startsSourceDescription = LINE_START.test(before);
    const isRange = isRangeOfValues(before, bracket, text.slice(position + bracket.length));
    return !citesSources || startsSourceDescription || isRange ? bracket : '';
  });
