import type { UnmatchedFinding } from '#/qc/rules/analysis/analyzeReport';
import { affirmedText, affirmsSomething } from '#/qc/rules/analysis/items';
import { affirmsTumour } from '#/qc/rules/analysis/masses';
import { sidesOf } from '#/qc/rules/analysis/sidesOf';
import { ORGANS } from '#/qc/rules/analysis/vocabulary';
import { affirmedMatches, affirms } from '#/qc/rules/denial';
import { otherSide, pieces, toMm } from '#/qc/rules/wording';
import { criticalHits } from './critical';
import { type ExpertIssue, issue } from './issue';
import { LENGTH, sentences } from './reading';

const POSITIVE_WORDS = /结节|肿块|占位|团块|囊肿|结石|骨折|出血|气胸|血栓|栓塞|积液|实变|肿大|夹层|游离气体|穿孔/g;
const SHADOW = /密度[^，。；]{0,4}[影灶区]|信号[影灶]|低回声|混合回声/g;
const BLANKET_NEGATIVE = /未见(?:明显|明确)?(?:异常|病变)|无(?:明显)?异常/;
/** Nobody signs these away, however small; an old or a doubtful one may be passed over. */
const SERIOUS = /实变|骨折|阶梯状/g;
const UNCERTAIN = /陈旧|可疑|可能|术后/;

/** What is denied in one word and may be described in others. */
const DENIED_SIGNS: readonly (readonly [denied: RegExp, signs: RegExp])[] = [
  [/骨折/, /骨折|骨质断裂|皮质(?:连续性)?(?:中断|不连续)|透亮线|断端/g],
  [/血栓|栓塞/, /血栓|栓塞|充盈缺损|不能(?:完全)?压[闭瘪]/g],
];

const FIX = '核对所见与结论。修改稿只标〔请核对〕，不代写诊断、分类和随访间隔';

/** Any positive word counts, since a denial ends with its clause: "未见积液，右肺见结节". */
const namesLesion = (sentence: string) => affirms(sentence, POSITIVE_WORDS);
const isSerious = (sentence: string) => affirms(sentence, SERIOUS) && !UNCERTAIN.test(sentence);
/** One that is left out is an issue of its own. */
const isCritical = (sentence: string) => criticalHits(sentence).length > 0;
/** A shadow or an echo is a lesion by its size alone. */
const isLarge = (finding: string) =>
  affirmedMatches(finding, SHADOW).some(({ index }) => {
    const [, value, unit] = LENGTH.exec(finding.slice(index)) ?? [];
    return value !== undefined && toMm(value, unit) >= 10;
  });
const isLesion = (finding: string) =>
  isLarge(finding) || isCritical(finding) || isSerious(finding) || (namesLesion(finding) && LENGTH.test(finding));
const diagnoses = (sentence: string) => affirmsTumour(sentence) || affirmsSomething(affirmedText(sentence));

const flip = (quote: string, lesion: string, denial: string, said = '结论写') =>
  issue(
    'mismatch',
    'high',
    quote,
    `否定反转：所见写「${lesion.slice(0, 36)}」，${said}「${denial.slice(0, 24)}」`,
    FIX,
  );

export function impressionAllNegative(impression: string): boolean {
  const all = sentences(impression);
  return all.length > 0 && all.every(sentence => /未见|无|^[^，,]*正常$/.test(sentence) && !diagnoses(sentence));
}

/** "未见骨折征象", where the findings describe a fracture and no conclusion reports it. */
function deniedSigns(findings: string, impression: string): ExpertIssue[] {
  const conclusions = sentences(impression);
  return DENIED_SIGNS.flatMap(([denied, signs]) => {
    const denial = conclusions.find(sentence => denied.test(sentence));
    if (!denial || conclusions.some(sentence => affirms(sentence, signs))) return [];
    const lesion = sentences(findings).find(
      sentence => affirms(sentence, signs) && !UNCERTAIN.test(sentence) && !isCritical(sentence),
    );
    return lesion ? flip(denial.slice(0, 40), lesion, denial) : [];
  });
}

const WHOLE = /^$|余|CT|MR|DR|超|平扫|片|[头胸腹]部/;

/** Whether what is called normal includes the lesion. "上腹部CT" and "余" name no organ, and include all. */
function isAbout(subject: string, lesion: string): boolean {
  const organs = ORGANS.filter(([, words]) => words.test(subject));
  const side = sidesOf(subject);
  const elsewhere = side.first && !side.both && sidesOf(lesion).first === otherSide(side.first);
  return !elsewhere && (organs.length === 0 ? WHOLE.test(subject) : organs.some(([, words]) => words.test(lesion)));
}

/** The impression calls normal what the findings describe as a lesion. */
function calledNormal(impression: string, unmatched: readonly UnmatchedFinding[]): ExpertIssue[] {
  const lesions = unmatched.flatMap(({ finding, level }) => (level !== 'low' && isLesion(finding) ? finding : []));
  if (!lesions[0]) return [];
  const conclusions = sentences(impression);

  if (impressionAllNegative(impression)) {
    const quote = conclusions.join('；').slice(0, 40);
    return [flip(quote, lesions[0], quote, '结论只写了阴性结论')];
  }

  const others = lesions.filter(finding => !isCritical(finding));
  return conclusions
    .flatMap(sentence => pieces(sentence, /[，,](?!未见|无)/))
    .flatMap(clause => {
      const at = clause.search(BLANKET_NEGATIVE);
      const lesion = at >= 0 && others.find(finding => isAbout(clause.slice(0, at), finding));
      return lesion ? flip(clause.slice(0, 40), lesion, clause) : [];
    })
    .slice(0, 3);
}

/** The impression denies what the findings describe. */
export function falseNegativeIssues(
  findings: string,
  impression: string,
  unmatched: readonly UnmatchedFinding[],
): ExpertIssue[] {
  const blanket = calledNormal(impression, unmatched);
  return blanket.length > 0 ? blanket : deniedSigns(findings, impression);
}
