import { CITED_NUMBERS } from './citation';
import { LINK_ADDRESS } from './link';

export type InlineRun =
  | { kind: 'plain' | 'bold' | 'code'; text: string }
  | { kind: 'link'; text: string; target: string }
  /** `first` is the first source number that the citation names. */
  | { kind: 'citation'; text: string; first: number };

const LINK = `\\[([^[\\]]+)\\]\\((${LINK_ADDRESS})\\)`;

// The order of the alternatives makes "[1](…)" a link and never a citation.
const MARKUP = new RegExp(`\\*\\*([^*]+)\\*\\*|${LINK}|\`([^\`]+)\``);
const CITATION = new RegExp(`\\[(${CITED_NUMBERS})\\]`);

/** Cells of a table hold it, having no other way to a second line. Blanks are tried from the first one alone. */
const LINE_BREAK = /(?:(?<![ \t])[ \t]+)?<br\s*\/?>[ \t]*/gi;

const WITHOUT_CITATIONS = new RegExp(MARKUP, 'g');
const WITH_CITATIONS = new RegExp(`${MARKUP.source}|${CITATION.source}`, 'g');

// By position: the phone's engine gives the matches of `matchAll` no named groups.
function marked([token, bold, link, target, code, cited]: RegExpExecArray): InlineRun {
  if (bold !== undefined) return { kind: 'bold', text: bold };
  if (link !== undefined) return { kind: 'link', text: link, target: target! };
  if (code !== undefined) return { kind: 'code', text: code };
  return { kind: 'citation', text: token, first: Number.parseInt(cited!, 10) };
}

/** Splits a text at its marked parts, which are not searched again. */
export function inlineRuns(source: string, citations: boolean): InlineRun[] {
  const text = source.replace(LINE_BREAK, '\n');
  const runs: InlineRun[] = [];
  let end = 0;
  for (const match of text.matchAll(citations ? WITH_CITATIONS : WITHOUT_CITATIONS)) {
    if (match.index > end) runs.push({ kind: 'plain', text: text.slice(end, match.index) });
    runs.push(marked(match));
    end = match.index + match[0].length;
  }
  if (end < text.length) runs.push({ kind: 'plain', text: text.slice(end) });
  return runs;
}

/** The words alone, for a text that leaves the screen. */
export const withoutMarks = (text: string) =>
  inlineRuns(text, false)
    .map(run => run.text)
    .join('');
