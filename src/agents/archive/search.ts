import { remembered } from '#/core/state/remembered';
import type { ArchiveRecord } from './record';

/** Words that say nothing about what a question is about. */
const STOP_WORDS: ReadonlySet<string> = new Set(
  '怎么 如何 什么 哪些 是否 可以 需要 应该 患者 病人 一下 这个 那个 多少 还是 以及 或者 目前 现在 请问 处理 治疗 方案 建议'.split(
    ' ',
  ),
);

const MAX_FRAGMENTS = 24;
const SHORT_PIECE = 6;
const WINDOW = 4;
const MIN_SHARED = 3;
const MIN_SCORE = 0.3;
const MOST_ALIKE = 10;

const JOINTS = '[\\s·\\-–—_()（）/]';

/** Lower case without white space, joining marks, brackets and slashes: "ACE-I" and "acei" are one. */
export const normalize = (text: string) => text.toLowerCase().replace(new RegExp(`${JOINTS}+`, 'g'), '');

/** Finds a normalised term in a text that is only in lower case: to normalise whole answers would take too long. */
function termPattern(term: string): RegExp {
  const characters = [...term].map(character => character.replace(/[$*+.?[\\\]^{|}]/, '\\$&'));
  return new RegExp(characters.join(`${JOINTS}*`));
}

/** Lower case is found once for all keystrokes: Android takes long over it. */
const textsOf = remembered(({ q, a, sources }: ArchiveRecord) => ({
  question: q.toLowerCase(),
  answer: a.toLowerCase(),
  titles: (sources ?? []).map(({ title }) => title.toLowerCase()).join(''),
}));

/** 3 for each term in the question, 1 for one elsewhere; 0 when a term is missing. */
function scoreOf(record: ArchiveRecord, terms: readonly RegExp[]): number {
  const { question, answer, titles } = textsOf(record);
  let score = 0;
  for (const term of terms) {
    if (term.test(question)) score += 3;
    else if (term.test(answer) || term.test(titles)) score += 1;
    else return 0;
  }
  return score;
}

type Scored = { record: ArchiveRecord; score: number };
const bestFirst = (a: Scored, b: Scored) => b.score - a.score || b.record.at - a.record.at;

/** The records that hold every term of the query, best first; all of them, as they come, when it has no term. */
export function searchArchive(records: readonly ArchiveRecord[], query: string, agentId = ''): ArchiveRecord[] {
  const terms = query
    .split(/[\s,，。；;、？?！!]+/)
    .map(normalize)
    .filter(Boolean)
    .map(termPattern);
  const pool = records.filter(record => !agentId || record.agentId === agentId);
  if (terms.length === 0) return pool;
  return pool
    .map(record => ({ record, score: scoreOf(record, terms) }))
    .filter(({ score }) => score > 0)
    .sort(bestFirst)
    .map(({ record }) => record);
}

/** The pairs of neighbouring Chinese characters and the Latin words of a text, without stop words. */
export function bigrams(text: string): Set<string> {
  const normal = normalize(text);
  const found = new Set<string>();
  for (const [run] of normal.matchAll(/[\u4e00-\u9fa5]{2,}/g)) {
    for (let at = 0; at + 2 <= run.length; at++) {
      const pair = run.slice(at, at + 2);
      if (!STOP_WORDS.has(pair)) found.add(pair);
    }
  }
  for (const [word] of normal.matchAll(/[a-z][a-z0-9]+/g)) found.add(word);
  return found;
}

export function overlap(first: ReadonlySet<string>, second: ReadonlySet<string>): number {
  let shared = 0;
  for (const member of first) if (second.has(member)) shared++;
  return shared;
}

/** The records whose question resembles the given one in its words, best first. */
export function similarRecords(records: readonly ArchiveRecord[], question: string): ArchiveRecord[] {
  const asked = bigrams(question);
  if (asked.size < 2) return [];
  return records
    .map(record => {
      const other = bigrams(record.q);
      const shared = overlap(asked, other);
      return { record, shared, score: (2 * shared) / (asked.size + other.size) };
    })
    .filter(({ shared, score }) => shared >= MIN_SHARED && score >= MIN_SCORE)
    .sort(bestFirst)
    .slice(0, MOST_ALIKE)
    .map(({ record }) => record);
}

/** Short pieces of a question that a search can look for. */
export function fragments(question: string): string[] {
  const pieces = normalize(question)
    .replace(/[\d.%]+/g, ' ')
    .split(/[,，。；;、？?！!：:「」“”"'【】[\]]+|[的了吗呢吧和与及在是有要用给对把被从为]/)
    .map(piece => piece.trim())
    .filter(piece => piece.length >= 2 && !STOP_WORDS.has(piece));
  return [...new Set(pieces.flatMap(windows))].slice(0, MAX_FRAGMENTS);
}

/** A short piece whole; of a longer one its windows of four characters, two apart. */
function windows(piece: string): string[] {
  if (piece.length <= SHORT_PIECE) return [piece];
  const count = Math.floor((piece.length - WINDOW) / 2) + 1;
  return Array.from({ length: count }, (_, n) => piece.slice(2 * n, 2 * n + WINDOW));
}
