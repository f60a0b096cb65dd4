import { before, pieces } from '#/qc/rules/wording';
import { type ExpertIssue, issue } from './issue';
import { affirmed, sentences } from './reading';

const CRITICAL_PHRASES: readonly (readonly [phrase: string, key: string])[] = [
  ['张力性气胸', '气胸'],
  ['气胸', '气胸'],
  ['主动脉夹层', '主动脉夹层'],
  ['动脉夹层', '动脉夹层'],
  ['肺动脉栓塞', '肺栓塞'],
  ['肺栓塞', '肺栓塞'],
  ['膈下游离气体', '游离气体'],
  ['游离气体', '游离气体'],
  ['蛛网膜下腔出血', '颅内出血'],
  ['硬膜下血肿', '颅内血肿'],
  ['硬膜外血肿', '颅内血肿'],
  ['脑出血', '颅内出血'],
  ['颅内出血', '颅内出血'],
  ['脊髓压迫', '脊髓压迫'],
  ['消化道穿孔', '消化道穿孔'],
  ['活动性出血', '活动性出血'],
];

const LONGEST_FIRST = [...CRITICAL_PHRASES].sort(([a], [b]) => b.length - a.length);

type CriticalMention = { key: string; phrase: string; sent: string };

/** The critical findings that a text states; the 气胸 within 张力性气胸 is no second one. */
export function criticalHits(text: string): CriticalMention[] {
  return sentences(text).flatMap(sent => {
    const taken: [start: number, end: number][] = [];
    return LONGEST_FIRST.flatMap(([phrase, key]) =>
      affirmed(sent, new RegExp(phrase, 'g')).flatMap(({ index }) => {
        const end = index + phrase.length;
        if (before(sent, index, 6).includes('鉴别') || taken.some(([from, to]) => index < to && from < end)) return [];
        taken.push([index, end]);
        return { key, phrase, sent };
      }),
    );
  });
}

/** A critical finding belongs into the impression, and first. */
export function criticalIssues(findings: string, impression: string): ExpertIssue[] {
  if (!impression) return [];
  const items = pieces(impression, /\n|(?<=[。；;])/);
  const missing = new Set<string>();
  let misplaced = false;

  return criticalHits(findings).flatMap(({ key, phrase, sent }) => {
    if (missing.has(key)) return [];
    const place = items.findIndex(item => affirmed(item, new RegExp(`${key}|${phrase}`, 'g')).length > 0);
    if (place < 0) {
      missing.add(key);
      return issue(
        'mismatch',
        'high',
        sent.slice(0, 40),
        `危急征象未写入结论：所见写「${sent.slice(0, 36)}」，结论未提及${key}`,
        '写入结论并放在第一条，按本科室危急值流程通知临床。本站不代写诊断',
      );
    }
    if (place === 0 || misplaced) return [];
    misplaced = true;
    return issue(
      'missing',
      'medium',
      items[place]!.slice(0, 40),
      `危急征象未置顶：${key}写在结论第 ${place + 1} 条`,
      '把危急征象放在结论第一条，并通知临床',
    );
  });
}
