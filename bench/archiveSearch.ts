import type { ArchiveRecord } from '#/agents/archive/archiveRecord';
import { searchArchive } from '#/agents/archive/search';
import { median } from './shared/median';

const RECORDS = 500;
const ANSWER_LENGTH = 2000;
const ROUNDS = 21;

const WORDS = [
  '感染性休克',
  '去甲肾上腺素',
  '乳酸',
  'MAP 65 mmHg',
  '液体复苏',
  'CT 平扫',
  '（每日 2 次）',
  '- 复查肌酐',
];

const mixedWord = (position: number, record: number) => WORDS[(position * 7 + record) % WORDS.length];

function fullArchive(round: number): ArchiveRecord[] {
  const records = Array.from({ length: RECORDS }, (_, index) => {
    let a = '';
    for (let position = index + round; a.length < ANSWER_LENGTH; position++) a += mixedWord(position, index);
    const sources = [{ id: index, title: `脓毒症指南 ${index}`, sourceName: '指南' }];
    return {
      id: `emergency:${index}`,
      agentId: 'emergency',
      agentName: '急诊重症',
      turnId: index,
      at: index,
      q: `第 ${index} 问`,
      a,
      sources,
    };
  });
  const storedText = JSON.stringify(records);
  return JSON.parse(storedText);
}

// Each round searches new records, so that nothing is left from an earlier search. No record contains "ACE-I", so the
// search must look through every text to its end.
const times = Array.from({ length: ROUNDS }, (_, round) => {
  const records = fullArchive(round);
  const start = performance.now();
  searchArchive(records, '乳酸 肌酐 ACE-I');
  return performance.now() - start;
});

console.log(`archive search over ${RECORDS} answers: ${median(times).toFixed(1)} ms (goal: under 16 ms)`);
