import { memoizeByObject } from '#/core/state/memoize';
import type { ArchiveRecord } from './archiveRecord';

/** Words that say nothing about the topic of a question. */
const STOP_WORDS: ReadonlySet<string> = new Set(
  '怎么 如何 什么 哪些 是否 可以 需要 应该 患者 病人 一下 这个 那个 多少 还是 以及 或者 目前 现在 请问 处理 治疗 方案 建议'.split(
    ' ',
  ),
);

const MAX_FRAGMENTS = 24;
const MAX_UNCUT_LENGTH = 6;
const PART_LENGTH = 4;
const MIN_SHARED_WORDS = 3;
const MIN_SIMILARITY = 0.3;
const MAX_SIMILAR_RECORDS = 10;

const IGNORED_CHARACTER = '[\\s·\\-–—_()（）/]';

/** The text in lower case, without spaces, hyphens, brackets and slashes: "ACE-I" becomes "acei". */
export const normalize = (text: string) => text.toLowerCase().replace(new RegExp(`${IGNORED_CHARACTER}+`, 'g'), '');

/** With this pattern, "acei" also finds "ace-i" in the stored answers. To normalize each answer would be slow. */
function termPattern(term: string): RegExp {
  const characters = [...term].map(character => character.replace(/[$*+.?[\\\]^{|}]/, '\\$&'));
  return new RegExp(characters.join(`${IGNORED_CHARACTER}*`));
}

/** Returns a record's texts in lower case. They are kept in memory, because changing the case is slow on Android. */
const lowerCaseTexts = memoizeByObject(({ q, a, sources }: ArchiveRecord) => ({
  question: q.toLowerCase(),
  answer: a.toLowerCase(),
  titles: (sources ?? []).map(({ title }) => title.toLowerCase()).join(''),
}));

/** 3 points for a term in the question, 1 point for a term in the answer or its sources. 0 if any term is missing. */
function searchScore(record: ArchiveRecord, terms: readonly RegExp[]): number {
  const { question, answer, titles } = lowerCaseTexts(record);
  let score = 0;
  for (const term of terms) {
    if (term.test(question)) score += 3;
    else if (term.test(answer) || term.test(titles)) score += 1;
    else return 0;
  }
  return score;
}

type ScoredRecord = { record: ArchiveRecord; score: number };
const bestThenNewest = (a: ScoredRecord, b: ScoredRecord) => b.score - a.score || b.record.at - a.record.at;

/** Finds the records that contain every term of the query, best first. A query without terms finds all records. */
export function searchArchive(records: readonly ArchiveRecord[], query: string, agentId = ''): ArchiveRecord[] {
  const terms = query
    .split(/[\s,，。；;、？?！!]+/)
    .map(normalize)
    .filter(Boolean)
    .map(termPattern);
  const ofAgent = records.filter(record => !agentId || record.agentId === agentId);
  if (terms.length === 0) return ofAgent;
  return ofAgent
    .map(record => ({ record, score: searchScore(record, terms) }))
    .filter(({ score }) => score > 0)
    .sort(bestThenNewest)
    .map(({ record }) => record);
}

/** A text's Latin words and pairs of Chinese characters, without stop words: "房颤抗凝" gives "房颤", "颤抗" and "抗凝". */
export function bigrams(text: string): Set<string> {
  const normal = normalize(text);
  const found = new Set<string>();
  for (const [characters] of normal.matchAll(/[\u4e00-\u9fa5]{2,}/g)) {
    for (let start = 0; start + 2 <= characters.length; start++) {
      const pair = characters.slice(start, start + 2);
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

/** Finds the records whose question has many words in common with `question`, best first. */
export function similarRecords(records: readonly ArchiveRecord[], question: string): ArchiveRecord[] {
  const words = bigrams(question);
  if (words.size < 2) return [];
  return records
    .map(record => {
      const recordWords = bigrams(record.q);
      const shared = overlap(words, recordWords);
      return { record, shared, score: (2 * shared) / (words.size + recordWords.size) };
    })
    .filter(({ shared, score }) => shared >= MIN_SHARED_WORDS && score >= MIN_SIMILARITY)
    .sort(bestThenNewest)
    .slice(0, MAX_SIMILAR_RECORDS)
    .map(({ record }) => record);
}

/** `fragments` cuts a question at punctuation and at short words such as 的 (of) and 和 (and). */
const PIECE_END = /[,，。；;、？?！!：:「」“”"'【】[\]]+|[的了吗呢吧和与及在是有要用给对把被从为]/;

/** Cuts a question into short pieces that a search can look for. */
export function fragments(question: string): string[] {
  const pieces = normalize(question)
    .replace(/[\d.%]+/g, ' ')
    .split(PIECE_END)
    .map(piece => piece.trim())
    .filter(piece => piece.length >= 2 && !STOP_WORDS.has(piece));
  return [...new Set(pieces.flatMap(cutLongPiece))].slice(0, MAX_FRAGMENTS);
}

/** Cuts a long search text into parts of four characters. They overlap, so that most words are whole in one part. */
function cutLongPiece(piece: string): string[] {
  if (piece.length <= MAX_UNCUT_LENGTH) return [piece];
  const count = Math.floor((piece.length - PART_LENGTH) / 2) + 1;
  return Array.from({ length: count }, (_, n) => piece.slice(2 * n, 2 * n + PART_LENGTH));
}
