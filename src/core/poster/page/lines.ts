import type { InlineRun } from '#/core/markdown/inlineRuns';
import { COLORS } from './colors';

export type TextStyle = { size: number; color: string; line: number; bold?: boolean };

/** A stretch of a line that is drawn at once. */
export type Segment = { text: string; size: number; weight: number; color: string; code: boolean };

export type Line = readonly Segment[];

/** The width of a text in a font size and weight. */
export type Measure = (text: string, size: number, weight: number) => number;

type Token = Segment & { width: number };

/** None of these starts a line. */
const CLOSING = new Set('，。、；：！？）」』》〉】”,.;:!?)]%…—');
/** None of these ends a line. */
const OPENING = new Set('（「『《〈【〔“‘([<>≥≤≈±＜＞');

// A word holds a whole dose such as "0.05–0.1μg/kg/min" or "10⁹/L". Any other character stands alone, with the
// accents, variation selectors and joined emoji that belong to it.
const WORD_START = 'A-Za-z0-9µ\\u00c0-\\u024f\\u0370-\\u03ff';
const WORD = `[${WORD_START}](?:[${WORD_START}.,:;%/+\\-_'’()*‐‑–−~～·°℃²³¹⁰-₉]|\\p{M})*`;
const CHARACTER = '\\P{M}(?:[\\p{M}\\u{1f3fb}-\\u{1f3ff}]|\\u200d\\P{M})*|\\p{M}+';
const TOKEN = new RegExp(`${WORD}|\\s+|${CHARACTER}`, 'gu');
const WORD_WITH_UNIT = new RegExp(`${WORD}(?:(?<=\\d)\\s${WORD})?`, 'gu');

function styled(run: InlineRun, style: TextStyle): Omit<Segment, 'text'> {
  const cited = run.kind === 'citation';
  const accent = cited || run.kind === 'link' ? COLORS.primary : null;
  return {
    size: cited ? Math.round(style.size * 0.85) : style.size,
    weight: style.bold || cited || run.kind === 'bold' ? 700 : 400,
    color: accent ?? (run.kind === 'bold' && !style.bold ? COLORS.ink : style.color),
    code: run.kind === 'code',
  };
}

/** The tokens at the end of a full line that move down with the one that doesn't fit on it. */
function followers(line: readonly Token[], { text }: Token): readonly Token[] {
  const fromEnd = (count: number) => line[line.length - count]?.text ?? '';
  let count = 0;
  if (CLOSING.has(text)) {
    do count++;
    while (count < 3 && CLOSING.has(fromEnd(count)));
  }
  // A number stays with its unit.
  if (fromEnd(count + 1) === ' ' && /\d$/.test(fromEnd(count + 2))) count += 2;
  while (OPENING.has(fromEnd(count + 1))) count++;
  return count && count < line.length ? line.slice(-count) : [];
}

const widthOf = (tokens: readonly Token[]) => tokens.reduce((sum, { width }) => sum + width, 0);

/** Joins neighbours of one look. */
function joined(tokens: readonly Token[]): Line {
  const line: Segment[] = [];
  for (const { width: _, ...segment } of tokens) {
    const last = line[line.length - 1];
    const alike =
      last &&
      last.size === segment.size &&
      last.weight === segment.weight &&
      last.color === segment.color &&
      last.code === segment.code;
    if (alike) last.text += segment.text;
    else line.push(segment);
  }
  return line;
}

/** The width of the widest word or number with its unit, which a shorter line would have to break. */
export const widestWord = (text: string, size: number, weight: number, measure: Measure) =>
  Math.max(0, ...Array.from(text.matchAll(WORD_WITH_UNIT), ([word]) => measure(word, size, weight)));

/** Breaks a text into lines of a width. Even an empty text has one line. */
export function breakLines(runs: readonly InlineRun[], style: TextStyle, width: number, measure: Measure): Line[] {
  const lines: Line[] = [];
  let line: Token[] = [];

  const dropBlank = () => {
    if (line[line.length - 1]?.text === ' ') line.pop();
  };

  const close = (next: Token[] = []) => {
    dropBlank();
    lines.push(joined(line));
    line = next;
  };

  const add = (token: Token) => {
    const blank = token.text === ' ';
    if (!line.length) {
      if (!blank) line.push(token);
      return;
    }
    // Whether a blank fits shows with what follows it.
    if (blank || widthOf(line) + token.width <= width) {
      line.push(token);
      return;
    }
    const closing = CLOSING.has(token.text);
    if (closing) dropBlank();
    const moved = followers(line, token);
    if (moved.length && widthOf(moved) + token.width <= width) {
      line = line.slice(0, -moved.length);
      close([...moved, token]);
    }
    // A mark behind a word that fills the line hangs over the edge, too.
    else if (closing) line.push(token);
    else close([token]);
  };

  for (const run of runs) {
    const look = styled(run, style);
    const tokenOf = (text: string): Token => ({ ...look, text, width: measure(text, look.size, look.weight) });
    run.text.split('\n').forEach((part, index) => {
      if (index) close();
      for (const [match] of part.matchAll(TOKEN)) {
        const token = tokenOf(/^\s/.test(match) ? ' ' : match);
        if (token.width <= width) add(token);
        else {
          if (line.length) close();
          for (const character of match) add(tokenOf(character));
        }
      }
    });
  }
  if (line.length || !lines.length) close();
  return lines;
}
