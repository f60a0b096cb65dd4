import { OUTSIDE_SKULL } from '#/qc/rules/analysis/vocabulary';
import { affirmedMatches, affirms } from '#/qc/rules/denial';
import { overlaps } from '#/qc/rules/proof/marks';
import { pieces, sentences, textBefore } from '#/qc/rules/wording';
import { type ExpertIssue, issue } from './issue';

/** Matches only `words`, after a `place`: 积气 (air) after 胸腔 (chest). `affirms` then excludes "胸腔未见积气" (no air). */
const afterPlace = (place: string, words: string) => `(?<=(?:${place})[^，,。；]{0,8})(?:${words})`;

const BLOOD = '出血|积血|血肿';
/** Words before 充盈缺损 (filling defect) that place it in a lung artery: "右肺动脉增宽，其内见" (artery is wide, and inside). */
const WITHIN_LUNG_ARTERY = '(?:肺|[上中下]叶)[^，。；]*动脉[^，。；]*(?:，[其腔管][^，。；]*)?';
const LUNG_EMBOLISM = '(?<=(?:肺|[上中下]叶)[^，。；]*)(?:栓塞|血栓)|(?<![A-Z])PT?E(?![A-Z])';
/** Bleeding in the brain. A haematoma of the scalp (头皮血肿) is excluded. */
const BRAIN_BLEEDING = afterPlace('脑|基底节|[额顶颞枕岛]叶', `(?<!(?:${OUTSIDE_SKULL}|膜[下外]).{0,2})(?:出血|血肿)`);

/** Phrases for critical findings. `otherNames` matches other words with which a conclusion may report the finding. */
const CRITICAL_PHRASES: readonly (readonly [phrase: string, finding: string, otherNames?: string])[] = [
  ['张力性气胸', '气胸'],
  ['气胸', '气胸'],
  [afterPlace('胸腔', '气体|积气|无肺纹理'), '气胸', '积气|脓胸|疝|术后'],
  ['主动脉夹层', '主动脉夹层', '夹层'],
  ['动脉夹层', '动脉夹层', '夹层'],
  ['肺动脉栓塞', '肺栓塞', LUNG_EMBOLISM],
  [`(?<=${WITHIN_LUNG_ARTERY})充盈缺损`, '肺栓塞', `${LUNG_EMBOLISM}|${afterPlace('肺', '[癌瘤]栓')}`],
  ['内膜片', '主动脉夹层', '夹层'],
  [
    '内板下[^，。；]{0,6}(?:新月|梭|双凸)形[^，。；]{0,4}(?:[高等]|混[杂合])密度',
    '颅内血肿',
    `${afterPlace('硬膜[下外]|颅内|脑外', BLOOD)}|脑膜瘤`,
  ],
  ['肺栓塞', '肺栓塞', LUNG_EMBOLISM],
  ['膈下游离气体', '游离气体', '气腹|穿孔'],
  ['游离气体', '游离气体', '气腹|穿孔|腹腔[^，。；胃肠]{0,4}积气'],
  ['蛛网膜下腔出血', '颅内出血', afterPlace('蛛网膜下腔', '出血|积血')],
  [
    afterPlace('池|脑沟', '高密度影'),
    '颅内出血',
    `${afterPlace('蛛网膜下腔', '出血|积血')}|SAH|瘤|钙化|动脉(?:高密度|致密)征`,
  ],
  ['硬膜下血肿', '颅内血肿', afterPlace('硬膜下', BLOOD)],
  ['硬膜外血肿', '颅内血肿', afterPlace('硬膜外', BLOOD)],
  ['脑出血', '颅内出血', BRAIN_BLEEDING],
  ['颅内出血', '颅内出血', `${BRAIN_BLEEDING}|${afterPlace('蛛网膜下腔|硬膜[下外]', BLOOD)}`],
  ['脊髓压迫', '脊髓压迫', `${afterPlace('脊髓', '受压')}|压迫脊髓`],
  ['消化道穿孔', '消化道穿孔', '穿孔'],
  ['活动性出血', '活动性出血'],
];

const UNLESS_RESOLVED = '(?!已(?:完全)?吸收|已消失)';

const LONGEST_PHRASES_FIRST = [...CRITICAL_PHRASES].sort(([a], [b]) => b.length - a.length);

/** A critical finding and its sentence. `allNames` matches all words with which a conclusion may report the finding. */
type CriticalMention = { finding: string; allNames: RegExp; sentence: string };

/** Returns the critical findings that a text affirms. 气胸 (pneumothorax) within 张力性气胸 is no second finding. */
export function criticalHits(text: string): CriticalMention[] {
  return sentences(text).flatMap(sentence => {
    const foundSpans: { start: number; end: number }[] = [];
    return LONGEST_PHRASES_FIRST.flatMap(([phrase, finding, otherNames = finding]) =>
      affirmedMatches(sentence, new RegExp(phrase + UNLESS_RESOLVED, 'g')).flatMap(({ 0: words, index: start }) => {
        const span = { start, end: start + words.length };
        const isWithinLongerPhrase = foundSpans.some(longerSpan => overlaps(span, longerSpan));
        const isOnlyDifferential = textBefore(sentence, start, 6).includes('鉴别');
        if (isWithinLongerPhrase || isOnlyDifferential) return [];
        foundSpans.push(span);
        return { finding, allNames: new RegExp(`${finding}|${phrase}|${otherNames}`, 'g'), sentence };
      }),
    );
  });
}

function omissionIssue({ finding, sentence }: CriticalMention): ExpertIssue {
  const problem = `危急征象未写入结论：所见写「${sentence.slice(0, 36)}」，结论未提及${finding}`;
  const fix = '写入结论并放在第一条，按本科室危急值流程通知临床。本站不代写诊断';
  return issue('mismatch', 'high', sentence.slice(0, 40), problem, fix);
}

function orderIssue({ finding }: CriticalMention, conclusion: string, position: number): ExpertIssue {
  const problem = `危急征象未置顶：${finding}写在结论第 ${position} 条`;
  return issue('missing', 'medium', conclusion.slice(0, 40), problem, '把危急征象放在结论第一条，并通知临床');
}

/** Checks that the conclusions report each critical finding, and that only critical findings stand above it. */
export function criticalIssues(findings: string, impression: string): ExpertIssue[] {
  if (!impression) return [];
  const conclusions = pieces(impression, /\n|(?<=[。；;])/);
  const omittedFindings = new Set<string>();
  let hasOrderIssue = false;

  return criticalHits(findings).flatMap(mention => {
    if (omittedFindings.has(mention.finding)) return [];
    const reportedAt = conclusions.findIndex(conclusion => affirms(conclusion, mention.allNames));
    if (reportedAt < 0) {
      omittedFindings.add(mention.finding);
      return omissionIssue(mention);
    }
    const conclusionsAbove = conclusions.slice(0, reportedAt);
    const isOnTop = conclusionsAbove.every(conclusion => criticalHits(conclusion).length > 0);
    if (isOnTop || hasOrderIssue) return [];
    hasOrderIssue = true;
    return orderIssue(mention, conclusions[reportedAt]!, reportedAt + 1);
  });
}
