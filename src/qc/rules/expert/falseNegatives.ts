import type { UnmatchedFinding } from '#/qc/rules/analysis/analyzeReport';
import { affirmedText, affirmsSomething } from '#/qc/rules/analysis/items';
import { affirmsTumour } from '#/qc/rules/analysis/masses';
import { sidesOf } from '#/qc/rules/analysis/sidesOf';
import { ORGANS } from '#/qc/rules/analysis/vocabulary';
import { affirmedMatches, affirms } from '#/qc/rules/denial';
import { LENGTH_WITH_UNIT, otherSide, pieces, sentences, toMm } from '#/qc/rules/wording';
import { criticalHits } from './critical';
import { type ExpertIssue, issue } from './issue';

const POSITIVE_WORDS = /结节|肿块|占位|团块|囊肿|结石|骨折|出血|气胸|血栓|栓塞|积液|实变|肿大|夹层|游离气体|穿孔/g;
const SHADOW_OR_ECHO = /密度[^，。；]{0,4}[影灶区]|信号[影灶]|低回声|混合回声/g;
/** A clause that calls a part of the body normal: "左肺未见异常" (nothing abnormal in the left lung). */
const CALLED_NORMAL = /^(?<part>.*?)(?:未见(?:明显|明确)?(?:异常|病变)|无(?:明显)?异常)/;
/** Findings that are serious at any size. */
const SERIOUS_WORDS = /实变|骨折|阶梯状/g;
const OLD_OR_UNCERTAIN = /陈旧|可疑|可能|术后/;

/** Diagnoses that a conclusion may deny, each with the words by which the findings may describe it. */
const DENIED_SIGNS: readonly (readonly [denied: RegExp, signs: RegExp])[] = [
  [/骨折/, /骨折|骨质断裂|皮质(?:连续性)?(?:中断|不连续)|透亮线|断端/g],
  [/血栓|栓塞/, /血栓|栓塞|充盈缺损|不能(?:完全)?压[闭瘪]/g],
];

const FIX = '核对所见与结论。修改稿只标〔请核对〕，不代写诊断、分类和随访间隔';

const isSerious = (finding: string) => affirms(finding, SERIOUS_WORDS) && !OLD_OR_UNCERTAIN.test(finding);
/** True if a finding is critical. `criticalIssues` reports it if conclusions omit it, so other checks may skip it. */
const isLeftToCriticalIssues = (finding: string) => criticalHits(finding).length > 0;
const isLargeShadow = (finding: string) =>
  affirmedMatches(finding, SHADOW_OR_ECHO).some(({ index }) => {
    const [, value, unit] = LENGTH_WITH_UNIT.exec(finding.slice(index)) ?? [];
    return value !== undefined && toMm(value, unit) >= 10;
  });
const isMeasuredLesion = (finding: string) => affirms(finding, POSITIVE_WORDS) && LENGTH_WITH_UNIT.test(finding);
const isLesion = (finding: string) =>
  isLargeShadow(finding) || isLeftToCriticalIssues(finding) || isSerious(finding) || isMeasuredLesion(finding);
const affirmsDiagnosis = (sentence: string) => affirmsTumour(sentence) || affirmsSomething(affirmedText(sentence));

type Contradiction = { quote: string; lesion: string; denial: string; denialLabel?: string };

function contradictionIssue({ quote, lesion, denial, denialLabel = '结论写' }: Contradiction): ExpertIssue {
  const problem = `否定反转：所见写「${lesion.slice(0, 36)}」，${denialLabel}「${denial.slice(0, 24)}」`;
  return issue('mismatch', 'high', quote, problem, FIX);
}

export function impressionAllNegative(impression: string): boolean {
  const conclusions = sentences(impression);
  const isNegative = (sentence: string) => /未见|无|^[^，,]*正常$/.test(sentence) && !affirmsDiagnosis(sentence);
  return conclusions.length > 0 && conclusions.every(isNegative);
}

/** Finds denials such as "未见骨折征象" (no fracture), if the findings describe a fracture and no conclusion reports it. */
function deniedSignIssues(findings: string, impression: string): ExpertIssue[] {
  const conclusions = sentences(impression);
  return DENIED_SIGNS.flatMap(([denied, signs]) => {
    const denial = conclusions.find(sentence => denied.test(sentence));
    const isReported = conclusions.some(sentence => affirms(sentence, signs));
    if (!denial || isReported) return [];
    const lesion = sentences(findings).find(
      sentence => affirms(sentence, signs) && !OLD_OR_UNCERTAIN.test(sentence) && !isLeftToCriticalIssues(sentence),
    );
    return lesion ? contradictionIssue({ quote: denial.slice(0, 40), lesion, denial }) : [];
  });
}

/** Words in a conclusion that mean the whole examination, or the rest (余) of the examination. */
const WHOLE_EXAMINATION = /^$|余|CT|MR|DR|超|平扫|片|[头胸腹]部/;

/** True if the lesion lies in the part that a conclusion calls normal: "左肺" (left lung), or all that "上腹部CT" shows. */
function includesLesion(normalPart: string, lesion: string): boolean {
  const side = sidesOf(normalPart);
  const isOnOtherSide = side.first && !side.both && sidesOf(lesion).first === otherSide(side.first);
  if (isOnOtherSide) return false;
  const organs = ORGANS.filter(([, words]) => words.test(normalPart));
  if (organs.length === 0) return WHOLE_EXAMINATION.test(normalPart);
  return organs.some(([, words]) => words.test(lesion));
}

/** Finds conclusions that call an organ normal although the findings describe a lesion in it. */
function falselyNormalIssues(impression: string, unmatched: readonly UnmatchedFinding[]): ExpertIssue[] {
  const lesions = unmatched.flatMap(({ finding, level }) => (level !== 'low' && isLesion(finding) ? finding : []));
  if (!lesions[0]) return [];
  const conclusions = sentences(impression);

  if (impressionAllNegative(impression)) {
    const quote = conclusions.join('；').slice(0, 40);
    return [contradictionIssue({ quote, lesion: lesions[0], denial: quote, denialLabel: '结论只写了阴性结论' })];
  }

  const uncriticalLesions = lesions.filter(finding => !isLeftToCriticalIssues(finding));
  const commaUnlessBeforeDenial = /[，,](?!未见|无)/;
  return conclusions
    .flatMap(sentence => pieces(sentence, commaUnlessBeforeDenial))
    .flatMap(clause => {
      const normalPart = CALLED_NORMAL.exec(clause)?.groups?.part;
      const lesion = uncriticalLesions.find(finding => normalPart !== undefined && includesLesion(normalPart, finding));
      return lesion ? contradictionIssue({ quote: clause.slice(0, 40), lesion, denial: clause }) : [];
    })
    .slice(0, 3);
}

/** Finds conclusions that deny what the findings describe. */
export function falseNegativeIssues(
  findings: string,
  impression: string,
  unmatched: readonly UnmatchedFinding[],
): ExpertIssue[] {
  const falselyNormal = falselyNormalIssues(impression, unmatched);
  return falselyNormal.length > 0 ? falselyNormal : deniedSignIssues(findings, impression);
}
