import type { InlineRun } from '#/core/markdown/inlineRuns';
import { COLORS } from './colors';

export type TextStyle = { size: number; color: string; line: number; bold?: boolean };

/** A part of a line in which all characters have the same style. */
export type Segment = { text: string; size: number; weight: number; color: string; code: boolean };

export type Line = readonly Segment[];

export type Measure = (text: string, size: number, weight: number) => number;

type Token = Segment & { width: number };

/** Marks that must not start a line. */
const CLOSING = new Set('，。、；：！？）」』》〉】”,.;:!?)]%…—');
/** Marks that must not end a line. */
const OPENING = new Set('（「『《〈【〔“‘([<>≥≤≈±＜＞');

// A line is broken only between tokens. A word may be a whole dose, such as "0.05–0.1μg/kg/min". Any other character is
// a token of its own, together with its accents or the parts of a joined emoji.
const WORD_START = 'A-Za-z0-9µ\\u00c0-\\u024f\\u0370-\\u03ff';
const WORD = `[${WORD_START}](?:[${WORD_START}.,:;%/+\\-_'’()*‐‑–−~～·°℃²³¹⁰-₉]|\\p{M})*`;
const CHARACTER = '\\P{M}(?:[\\p{M}\\u{1f3fb}-\\u{1f3ff}]|\\u200d\\P{M})*|\\p{M}+';
const TOKEN = new RegExp(`${WORD}|\\s+|${CHARACTER}`, 'gu');
const WORD_WITH_UNIT = new RegExp(`${WORD}(?:(?<=\\d)\\s${WORD})?`, 'gu');

function segmentStyle(run: InlineRun, style: TextStyle): Omit<Segment, 'text'> {
  const isBold = run.kind === 'bold';
  const isCitation = run.kind === 'citation';
  const isLinkOrCitation = isCitation || run.kind === 'link';
  const textColor = isBold && !style.bold ? COLORS.ink : style.color;
  return {
    size: isCitation ? Math.round(style.size * 0.85) : style.size,
    weight: style.bold || isCitation || isBold ? 700 : 400,
    color: isLinkOrCitation ? COLORS.primary : textColor,
    code: run.kind === 'code',
  };
}

const MAX_MOVED_WITH_MARK = 3;

/** Returns the tokens at the end of a full line that must move to the next line together with `token`. */
function tokensMovedDown(line: readonly Token[], token: Token): readonly Token[] {
  const texts = [...line, token].map(({ text }) => text);
  let firstOfNextLine = line.length;

  // A closing mark can't start a line, so the token before it moves down, too.
  const lowestIndex = Math.max(0, line.length - MAX_MOVED_WITH_MARK);
  while (firstOfNextLine > lowestIndex && CLOSING.has(texts[firstOfNextLine]!)) firstOfNextLine--;

  // A unit moves down together with the number and the blank before it: "5 mg".
  const isAfterNumberAndBlank = /\d $/.test(texts.slice(0, firstOfNextLine).join(''));
  const numberAndBlank = 2;
  if (isAfterNumberAndBlank) firstOfNextLine -= numberAndBlank;

  // An opening mark can't end a line, so it moves down, too.
  while (OPENING.has(texts[firstOfNextLine - 1] ?? '')) firstOfNextLine--;

  const wouldMoveWholeLine = firstOfNextLine === 0;
  return wouldMoveWholeLine ? [] : line.slice(firstOfNextLine);
}

const widthOf = (tokens: readonly Token[]) => tokens.reduce((sum, { width }) => sum + width, 0);

/** Joins neighbouring tokens that have the same text style. */
function joinSegments(tokens: readonly Token[]): Line {
  const line: Segment[] = [];
  for (const { width: _, ...segment } of tokens) {
    const last = line[line.length - 1];
    const looksLikeLast =
      last &&
      last.size === segment.size &&
      last.weight === segment.weight &&
      last.color === segment.color &&
      last.code === segment.code;
    if (looksLikeLast) last.text += segment.text;
    else line.push(segment);
  }
  return line;
}

/** The width of the widest word, or of a number with its unit. A narrower line would have to break it. */
export const widestWord = (text: string, size: number, weight: number, measure: Measure) =>
  Math.max(0, ...Array.from(text.matchAll(WORD_WITH_UNIT), ([word]) => measure(word, size, weight)));

/** Breaks a text into lines that aren't wider than `width`. An empty text has one line. */
export function breakLines(runs: readonly InlineRun[], style: TextStyle, width: number, measure: Measure): Line[] {
  const lines: Line[] = [];
  let line: Token[] = [];

  const removeLastBlank = () => {
    if (line[line.length - 1]?.text === ' ') line.pop();
  };

  const finishLine = (nextLine: Token[] = []) => {
    removeLastBlank();
    lines.push(joinSegments(line));
    line = nextLine;
  };

  const addToken = (token: Token) => {
    const isBlank = token.text === ' ';
    if (!line.length) {
      if (!isBlank) line.push(token);
      return;
    }
    // A blank is always added: if the next word doesn't fit, `finishLine` removes the blank again.
    if (isBlank || widthOf(line) + token.width <= width) {
      line.push(token);
      return;
    }
    const isClosingMark = CLOSING.has(token.text);
    if (isClosingMark) removeLastBlank();
    const moved = tokensMovedDown(line, token);
    if (moved.length && widthOf(moved) + token.width <= width) {
      line = line.slice(0, -moved.length);
      finishLine([...moved, token]);
    }
    // Lets a closing mark, such as a full stop, reach over the edge if the word before it fills the whole line.
    else if (isClosingMark) line.push(token);
    else finishLine([token]);
  };

  for (const run of runs) {
    const look = segmentStyle(run, style);
    const tokenOf = (text: string): Token => ({ ...look, text, width: measure(text, look.size, look.weight) });
    run.text.split('\n').forEach((part, index) => {
      if (index) finishLine();
      for (const [match] of part.matchAll(TOKEN)) {
        const token = tokenOf(/^\s/.test(match) ? ' ' : match);
        if (token.width <= width) addToken(token);
        else {
          // A word that is wider than a whole line may break anywhere.
          if (line.length) finishLine();
          for (const character of match) addToken(tokenOf(character));
        }
      }
    });
  }
  if (line.length || !lines.length) finishLine();
  return lines;
}
