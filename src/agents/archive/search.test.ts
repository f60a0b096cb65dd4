/*
 * Checks the full-text search of the archive and the helpers that cut text into pieces for finding
 * similar questions and calculators. Records are told apart by their time, which `found` extracts,
 * so an expected list shows both the matches and their order.
 */
import { describe, expect, it } from 'vitest';
import type { ArchiveRecord } from './archiveRecord';
import { bigrams, fragments, searchArchive, similarRecords } from './search';

const record = (at: number, q: string, a = '', title = '', agentId = 'cardio'): ArchiveRecord => ({
  id: `${agentId}:${at}`,
  agentId,
  agentName: '',
  turnId: at,
  at,
  q,
  a,
  sources: [{ id: 1, title, sourceName: '' }],
});
const found = (records: readonly ArchiveRecord[]) => records.map(({ at }) => at);

describe('the search in the answer archive', () => {
  // Record 1 has the term only in the title of a source, and it belongs to another agent.
  const records = [
    record(4, '房颤抗凝', '先算 CHA₂DS₂-VASc'),
    record(3, '心衰用 ACEI 还是 ARNI？', '看血压（MAP）'),
    record(2, '血压多少算高？', '用 ace - i'),
    record(1, '咳嗽', '', 'ACE-I 与咳嗽', 'resp'),
  ];

  // Case, hyphens and spaces inside a term don't matter: `ACE-I` also finds `ACEI` and `ace - i`.
  // A comma separates words, but the dot in `c.a` does not. Punctuation alone finds everything.
  it.each([
    ['ACE-I', [3, 2, 1]],
    ['acei 血压', [3, 2]],
    ['acei，房颤', []],
    ['（map）', [3]],
    ['c.a', []],
    [' ？！。', [4, 3, 2, 1]],
  ])('a search in the answer archive finds only answers that contain every typed word: "%s"', (query, expected) => {
    expect(found(searchArchive(records, query))).toEqual(expected);
  });

  it('the doctor can limit a search in the answer archive to one AI agent', () => {
    expect(found(searchArchive(records, 'acei', 'resp'))).toEqual([1]);
    expect(found(searchArchive(records, '', 'resp'))).toEqual([1]);
  });
});

it('to find similar questions, the app splits Chinese text into pairs of characters, but keeps words in Latin letters whole', () => {
  // 患者 and 怎么 are missing as filler, and `5mg` loses its number.
  expect([...bigrams('患者房颤，CHA2 DS2 怎么抗凝 5mg')]).toEqual(['者房', '房颤', '么抗', '抗凝', 'cha2ds2', 'mg']);
});

it('finds earlier questions that resemble the new question, the newest first', () => {
  const records = [record(1, '房颤抗凝用什么药'), record(2, '房颤抗凝用什么药'), record(3, '抗凝'), record(4, '')];
  // Records 1 and 2 have the same text, so time decides their order. Record 3 shares just 抗凝 and
  // is left out.
  expect(found(similarRecords(records, '房颤抗凝用哪种药'))).toEqual([2, 1]);
  expect(similarRecords(records, '怎么治疗')).toEqual([]);
});

it('the search for calculators ignores filler words such as 的', () => {
  expect(fragments('请问现在怎么治疗的呢？')).toEqual(['请问现', '怎么治疗']);
  expect(fragments('请问，治疗的方案吗')).toEqual([]);
  // Long text gives pieces of four characters that overlap by two; `58%` is dropped.
  expect(fragments('感染性休克补液三十毫 MAP 58%，乳酸')).toEqual([
    '感染性休',
    '性休克补',
    '克补液三',
    '液三十毫',
    '十毫ma',
    '乳酸',
  ]);
});
