import { CITED_NUMBERS } from './citation';
import { LINK_ADDRESS } from './link';

export type InlineRun =
  | { kind: 'plain' | 'bold' | 'code'; text: string }
  | { kind: 'link'; text: string; target: string }
  /** `first` is the first source number in the citation. */
  | { kind: 'citation'; text: string; first: number };

const LINK = `\\[([^[\\]]+)\\]\\((${LINK_ADDRESS})\\)`;

// Links come before citations in the pattern, so that "[1](…)" is a link.
const MARKUP = new RegExp(`\\*\\*([^*]+)\\*\\*|${LINK}|\`([^\`]+)\``);
const CITATION = new RegExp(`\\[(${CITED_NUMBERS})\\]`);

/** Matches `<br>` with the blanks around it. Starts only at the first blank, because starting at each would be slow. */
const LINE_BREAK = /(?:(?<![ \t])[ \t]+)?<br\s*\/?>[ \t]*/gi;

const WITHOUT_CITATIONS = new RegExp(MARKUP, 'g');
const WITH_CITATIONS = new RegExp(`${MARKUP.source}|${CITATION.source}`, 'g');

// The pattern's groups have no names, because the phone's JavaScript engine doesn't support them in `matchAll`.
function runFromMatch([wholeMatch, bold, link, target, code, citedNumbers]: RegExpExecArray): InlineRun {
  if (bold !== undefined) return { kind: 'bold', text: bold };
  if (link !== undefined) return { kind: 'link', text: link, target: target! };
  if (code !== undefined) return { kind: 'code', text: code };
  return { kind: 'citation', text: wholeMatch, first: Number.parseInt(citedNumbers!, 10) };
}

/** Splits a Markdown text into plain and marked parts (bold, code, links). Ignores marks inside a marked part. */
export function inlineRuns(source: string, citations: boolean): InlineRun[] {
  const text = source.replace(LINE_BREAK, '\n');
  const runs: InlineRun[] = [];
  let lastEnd = 0;
  for (const match of text.matchAll(citations ? WITH_CITATIONS : WITHOUT_CITATIONS)) {
    if (match.index > lastEnd) runs.push({ kind: 'plain', text: text.slice(lastEnd, match.index) });
    runs.push(runFromMatch(match));
    lastEnd = match.index + match[0].length;
  }
  if (lastEnd < text.length) runs.push({ kind: 'plain', text: text.slice(lastEnd) });
  return runs;
}

/** Removes the Markdown marks of bold text, code and links, and keeps the words. */
export const withoutMarks = (text: string) =>
  inlineRuns(text, false)
    .map(run => run.text)
    .join('');
