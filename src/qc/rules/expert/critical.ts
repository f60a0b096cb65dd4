import { OUTSIDE_SKULL } from '#/qc/rules/analysis/vocabulary';
import { affirmedMatches, affirms } from '#/qc/rules/denial';
import { pieces, textBefore } from '#/qc/rules/wording';
import { type ExpertIssue, issue } from './issue';
import { sentences } from './reading';

/** A word a few characters after its place, in one clause. The match is the word alone: a denial may stand between. */
const inPlace = (place: string, words: string) => `(?<=(?:${place})[^，,。；]{0,8})(?:${words})`;

const BLOOD = '出血|积血|血肿';
/** "右肺下叶后基底段动脉内见…充盈缺损", "右肺动脉增宽，其内见充盈缺损": the vessel may stand far before. */
const LUNG_ARTERY = '(?:肺|[上中下]叶)[^，。；]*动脉[^，。；]*(?:，[其腔管][^，。；]*)?';
const LUNG_EMBOLISM = '(?<=(?:肺|[上中下]叶)[^，。；]*)(?:栓塞|血栓)|(?<![A-Z])PT?E(?![A-Z])';
/** "颅脑外伤伴头皮血肿" reports no bleeding in the brain. */
const BRAIN_BLEEDING = inPlace('脑|基底节|[额顶颞枕岛]叶', `(?<!(?:${OUTSIDE_SKULL}|膜[下外]).{0,2})(?:出血|血肿)`);

/** `alsoAs`: the other words in which an impression may report it. */
const CRITICAL_PHRASES: readonly (readonly [phrase: string, key: string, alsoAs?: string])[] = [
  ['张力性气胸', '气胸'],
  ['气胸', '气胸'],
  [inPlace('胸腔', '气体|积气|无肺纹理'), '气胸', '积气|脓胸|疝|术后'],
  ['主动脉夹层', '主动脉夹层', '夹层'],
  ['动脉夹层', '动脉夹层', '夹层'],
  ['肺动脉栓塞', '肺栓塞', LUNG_EMBOLISM],
  [`(?<=${LUNG_ARTERY})充盈缺损`, '肺栓塞', `${LUNG_EMBOLISM}|${inPlace('肺', '[癌瘤]栓')}`],
  ['内膜片', '主动脉夹层', '夹层'],
  [
    '内板下[^，。；]{0,6}(?:新月|梭|双凸)形[^，。；]{0,4}(?:[高等]|混[杂合])密度',
    '颅内血肿',
    `${inPlace('硬膜[下外]|颅内|脑外', BLOOD)}|脑膜瘤`,
  ],
  ['肺栓塞', '肺栓塞', LUNG_EMBOLISM],
  ['膈下游离气体', '游离气体', '气腹|穿孔'],
  ['游离气体', '游离气体', '气腹|穿孔'],
  ['蛛网膜下腔出血', '颅内出血', inPlace('蛛网膜下腔', '出血|积血')],
  [inPlace('池|脑沟', '高密度影'), '颅内出血', `${inPlace('蛛网膜下腔', '出血|积血')}|SAH|瘤|钙化`],
  ['硬膜下血肿', '颅内血肿', inPlace('硬膜下', BLOOD)],
  ['硬膜外血肿', '颅内血肿', inPlace('硬膜外', BLOOD)],
  ['脑出血', '颅内出血', BRAIN_BLEEDING],
  ['颅内出血', '颅内出血', `${BRAIN_BLEEDING}|${inPlace('蛛网膜下腔|硬膜[下外]', BLOOD)}`],
  ['脊髓压迫', '脊髓压迫', `${inPlace('脊髓', '受压')}|压迫脊髓`],
  ['消化道穿孔', '消化道穿孔', '穿孔'],
  ['活动性出血', '活动性出血'],
];

const NOT_GONE = '(?!已(?:完全)?吸收|已消失)';

const LONGEST_FIRST = [...CRITICAL_PHRASES].sort(([a], [b]) => b.length - a.length);

type CriticalMention = { key: string; reportedAs: RegExp; sent: string };

/** The critical findings that a text states; the 气胸 within 张力性气胸 is no second one. */
export function criticalHits(text: string): CriticalMention[] {
  return sentences(text).flatMap(sent => {
    const taken: [start: number, end: number][] = [];
    return LONGEST_FIRST.flatMap(([phrase, key, alsoAs = phrase]) =>
      affirmedMatches(sent, new RegExp(phrase + NOT_GONE, 'g')).flatMap(({ 0: found, index }) => {
        const end = index + found.length;
        if (textBefore(sent, index, 6).includes('鉴别') || taken.some(([from, to]) => index < to && from < end))
          return [];
        taken.push([index, end]);
        return { key, reportedAs: new RegExp(`${key}|${phrase}|${alsoAs}`, 'g'), sent };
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

  return criticalHits(findings).flatMap(({ key, reportedAs, sent }) => {
    if (missing.has(key)) return [];
    const place = items.findIndex(item => affirms(item, reportedAs));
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
