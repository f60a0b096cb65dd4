import { lobeOfSegment, matches, otherSide } from '#/qc/rules/wording';
import { type ExpertIssue, issue } from './issue';

/** Names of a liver lobe. `maxLength` limits the text after the name that may describe the lobe. */
const LIVER_LOBES = [
  { lobe: /肝([左右])[外内]?叶/g, maxLength: 24, name: (side: string) => `肝${side}叶` },
  { lobe: /([左右])肝叶?/g, maxLength: 16, name: (side: string) => `${side}肝`, notAboutLobe: /肝管|管内|门静脉/ },
];

const CHECK_LIVER_SEGMENT = '核对左右叶或肝段（左叶 S2–S4，右叶 S5–S8，尾状叶 S1 不按左右叶）';

const VERTEBRA_RULES: readonly (readonly [RegExp, ExpertIssue['severity'], string])[] = [
  [/[颈C]\s*8\s*椎/g, 'high', '颈椎只有 C1–C7（C8 是神经根，不是椎体）'],
  [/(?:胸\s*(?:1[3-9]|[2-9]\d)|T\s*1[3-9])\s*椎/g, 'high', '胸椎只有 T1–T12'],
  [/[骶S]\s*[6-9]\s*椎/g, 'high', '骶椎只有 S1–S5'],
  [/[腰L]\s*[6-9]\s*椎/g, 'medium', '腰椎常规为 L1–L5；若为移行椎，请在报告中注明'],
];

/** Returns segments such as S3 that lie in the opposite lobe. 第3类 (category 3) and 第2次 (the second time) are excluded. */
function segmentsOfOtherLobe(text: string, side: string): number[] {
  return matches(text, /(?:(?<![A-Za-z])S|第(?!\s*\d类))\s*([1-8])(?!\d|肝门|[肋次])/g)
    .map(([, segment]) => Number(segment))
    .filter(segment => lobeOfSegment(segment) === otherSide(side));
}

/** Returns the beginning of a text that is about this side's liver lobe, up to a full stop or the next lobe's name. */
function descriptionOfLobe(text: string, side: string): string {
  const nextLobe = `${otherSide(side)}|肝${side}|${side}肝(?!管)`;
  return text.split(new RegExp(`[。；\\n]|${nextLobe}`))[0]!;
}

export function liverSegmentIssues(text: string): ExpertIssue[] {
  return LIVER_LOBES.flatMap(({ lobe, maxLength, name, notAboutLobe }) =>
    matches(text, lobe).flatMap(({ 0: lobeWords, 1: side = '', index }) => {
      const end = index + lobeWords.length;
      const description = lobeWords + descriptionOfLobe(text.slice(end, end + maxLength), side);
      if (notAboutLobe?.test(description)) return [];
      return segmentsOfOtherLobe(description, side).map(segment => {
        const problem = `S${segment} 属于肝${otherSide(side)}叶，与「${name(side)}」不符`;
        return issue('site', 'high', description.slice(0, 24), problem, CHECK_LIVER_SEGMENT);
      });
    }),
  );
}

export function vertebraIssues(text: string): ExpertIssue[] {
  return VERTEBRA_RULES.flatMap(([vertebra, severity, problem]) =>
    matches(text, vertebra).map(([quote]) => issue('site', severity, quote, problem, '核对椎序')),
  );
}
