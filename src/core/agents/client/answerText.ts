import { CITED_NUMBERS } from '#/core/markdown/citation';
import { QUOTE_MARK } from '#/core/markdown/lineForms';
import { LINK_ADDRESS } from '#/core/markdown/link';
import { withSuperscripts } from '#/core/text/withSuperscripts';

const BLOCK_TAGS = 'br|p|div|ul|ol|li|table|thead|tbody|tr|td|th|h[1-6]|hr|blockquote|details|summary';
const INLINE_TAGS = 'a|b|i|u|s|em|strong|span|font|mark|small|code|sub|sup|img';
const ATTRIBUTES = `(?:\\s+[\\w:-]+=(?:"[^"]*"|'[^']*'|[^\\s"'<>]+))*\\s*`;

/** Only a known name makes a tag: "<LoD 可排除，>" is two comparisons. */
const tags = (names: string) => new RegExp(`</?(?:${names})${ATTRIBUTES}/?>`, 'gi');

const SUPERSCRIPT = new RegExp(`<sup${ATTRIBUTES}>([^<]*)</sup>`, 'gi');

/** Each rule takes one kind of Markdown out of a text; their order counts. */
const PLAIN: readonly (readonly [RegExp, string])[] = [
  [/```[\s\S]*?```/g, ' '],
  [new RegExp(`!\\[[^[\\]]*\\]\\((?:${LINK_ADDRESS})?\\)`, 'g'), ''],
  [new RegExp(`\\[([^[\\]]*)\\]\\((?:${LINK_ADDRESS})?\\)`, 'g'), '$1'],
  [/`([^`]*)`/g, '$1'],
  [/^ {0,3}#{1,6}\s+/gm, ''],
  [new RegExp(`^ {0,3}${QUOTE_MARK}`, 'gm'), ''],
  [/^[ \t]*(?:[-*+]|\d+[.)])\s+/gm, ''],
  // The line between a table's head and its body.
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

/** Markdown as one line of plain text. */
export function mdToPlain(text: string | null | undefined): string {
  const marked = (text ?? '').replace(SUPERSCRIPT, (_tag, exponent: string) => withSuperscripts(exponent.trim()));
  return PLAIN.reduce((plain, [find, put]) => plain.replace(find, put), marked).trim();
}

/** An answer that is still coming, or was stopped, may end within a bold passage, whose stars would show. */
export function withBoldClosed(text: string): string {
  const lastLine = text.slice(text.lastIndexOf('\n') + 1);
  const [unclosed, words] = /\*\*([^*]*)\*?$/.exec(lastLine) ?? [];
  if (!unclosed || lastLine.split('**').length % 2 === 1) return text;
  return text.slice(0, -unclosed.length) + (words ? `**${words}**` : '');
}

const CITATION = new RegExp(`\\[(${CITED_NUMBERS})\\]`, 'g');
/** A wider range is no citation of everything in it. */
const MAX_SPAN = 12;

/** The source numbers from 1 to `count` that an answer cites, as in "[2]" or "[1,3-5]"; ascending. */
export function citedNumbers(text: string, count: number): number[] {
  const cited = new Set<number>();
  for (const [, inside = ''] of text.matchAll(CITATION)) {
    for (const item of inside.split(/[,，、]/)) {
      const [first = 0, second = 0] = item.split(/[-–~]/).map(Number);
      const last = second >= first && second - first < MAX_SPAN ? second : first;
      for (let number = first; number <= last; number++) cited.add(number);
    }
  }
  return [...cited].filter(number => number >= 1 && number <= count).sort((a, b) => a - b);
}

const MARK = new RegExp(`[ \\t]*\\[(${CITED_NUMBERS})\\](?!\\()`, 'g');

/** There the number names the source that the line tells of. */
const LINE_START = /(?:^|\n)•?$/;

const MEASURED = /(?:[A-Za-z⁺率值度]|血[钾钠钙镁磷糖压氧]|目标|范围)$/;
const UNIT = /^\s*(?:[A-Za-zµμ%‰℃°]|[天日周月年岁分次])/;

/** "目标 INR [2, 3]" and "血钾 [4, 5] mmol/L" name a range, however many sources there are. */
const isRange = (before: string, mark: string, behind: string) =>
  /^\s+\[\d+\D+\d+\]$/.test(mark) && (MEASURED.test(before) || UNIT.test(behind));

/** Takes out the marks that cite an answer's sources, `count` in number. Other figures in square brackets stay. */
export const withoutCitations = (text: string, count: number): string =>
  text.replace(MARK, (mark: string, inside: string, at: number) => {
    const before = text.slice(0, at);
    const cites = inside.split(/\D+/).every(number => Number(number) >= 1 && Number(number) <= count);
    const stays = !cites || LINE_START.test(before) || isRange(before, mark, text.slice(at + mark.length));
    return stays ? mark : '';
  });
