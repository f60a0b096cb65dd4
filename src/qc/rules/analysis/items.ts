import { affirmedMatches, isDenied } from '#/qc/rules/denial';
import { blankOut, pieces } from '#/qc/rules/wording';
import { createSideReader, isTitle } from './inheritedSides';
import { showsHealthyNodes } from './lymphNodes';
import { organOf } from './organOf';
import { sidesOf } from './sidesOf';
import { CONTINUATION, DISEASE_SIGNS, LARGEST, SIGN_WORDS } from './vocabulary';

/** One finding. If only the title above says "left" or "right", `text` repeats it. `si` is the sentence's number. */
export type FindingItem = { si: number; organ: string | null; text: string; signs: string[]; abnormal: boolean };

/** One conclusion with its position in the text. `compare` is a clause that compares it with earlier films. */
export type ImpressionItem = { text: string; organ: string | null; start: number; end: number; compare?: string };

/** Beginnings of a clause that explains the conclusion before it: "考虑纤维腺瘤" (probably a fibroadenoma). */
const HEDGE = /^(?:结合.{2,8})?(?:考虑|提示|符合|拟诊|倾向|多为|可能)/;
/** Beginnings of a clause that only adds a comparison, an advice or a category to the conclusion before it. */
const ADDED_REMARK =
  /^(?:较前|与前|对比|复查|前片|建议|请结合|结合临床|结合病史|必要时|已(?:电话|通知|告知|[于按])|【?危急值|SUV|[^，]*概率|[A-Z]+-?RADS)/;
const COMPARISON = /较前|与前|前片|对比/;
const LIST_NUMBER = /^\d+[.、．](?!\d+\s*[cm]m)\s*/i;
/** Words about a change. After 未见 (not seen), they don't deny the lesion: "未见明显变化" means that it is still there. */
const CHANGE = /变化|进展|好转|吸收/;
const ENDS_IN_NORMAL = /(?<!于)(?:正常|通畅|良好)(?:[（(]|$)/;
const NO_RELAPSE = /(?:未见|无)[^，,。；;]{0,8}复发/;

/** Blood flow in a lesion that was already described, which is no new finding: "结节内见血流信号". */
const FLOW_IN_LESION = /(?:结节|肿块|团块|包块|占位|斑块|病灶)[内周][^，。；]*血流/g;

export const signsIn = (text: string) =>
  affirmedMatches(text.replace(FLOW_IN_LESION, ''), SIGN_WORDS).map(([sign]) => sign);

/** Removes the findings that a conclusion denies, and those from before an operation. */
export function affirmedText(text: string): string {
  // After radiation or chemotherapy, a tumour counts as past only if the text says that it has not come back.
  const past = NO_RELAPSE.test(text) ? /^.*(?:术|[放化]疗)后(?:改变)?/ : /^.*术后(?:改变)?/;
  return text
    .split(/[，,。；;]/)
    .map(clause => clause.replace(/(?:未见|无(?!回声|法)).*/, '').replace(past, ''))
    .join('，');
}

export function affirmsSomething(text: string): boolean {
  const affirmsDiagnosis = DISEASE_SIGNS.some(({ diagnosis }) => {
    const position = text.search(diagnosis);
    return position >= 0 && !isDenied(text, position);
  });
  return affirmsDiagnosis || signsIn(text).length > 0;
}

/** True if a clause or a conclusion only says that something is normal or absent: "左肺未见异常，请结合临床". */
export function onlyDenies(text: string): boolean {
  const firstClause = text.split('，')[0]!;
  const endsInDenial = isDenied(firstClause, firstClause.length) && !CHANGE.test(firstClause);
  return (ENDS_IN_NORMAL.test(firstClause) || endsInDenial) && !affirmsSomething(text);
}

/** Blanks out clauses such as "左肺未见异常" (left lung normal), because their side is not the side of a lesion. */
export const blankOutDenials = (text: string) =>
  text.replace(/[^，,。；\n]+/g, clause => (onlyDenies(clause) ? blankOut(clause) : clause));

/** Removes the clauses that only say which lesion is the largest. */
export const withoutLargestLesion = (text: string) =>
  text
    .split('，')
    .filter((clause, index) => index === 0 || !LARGEST.test(clause))
    .join('，');

/** Removes "右肾较大" (larger on the right) after "双肾结石" (both kidneys). Keeps it after "左肾结石" (left): another stone. */
export function textOnAllLesions(text: string): string {
  const remaining = withoutLargestLesion(text);
  const largestIsOnOtherSide = sidesOf(remaining).first && sidesOf(text).both;
  return largestIsOnOtherSide ? text : remaining;
}

/** A clause that names only a lobe is about the organ of the clause before it: "右叶见一结节" (nodule in the right lobe). */
const LOBE_ALONE = /^(?:左叶|右叶|峡部|双侧叶|双叶|两叶)/;

/** True if a clause has no organ of its own, or only describes the lesion before it: "较大者约8mm" (the larger one). */
const belongsTo = (item: FindingItem, clause: string, organ: string | null) =>
  !organ || LARGEST.test(clause) || (item.abnormal && CONTINUATION.test(clause));

export function parseFindings(text = ''): FindingItem[] {
  const items: FindingItem[] = [];
  const inheritedSideOf = createSideReader();
  pieces(text, /[。；\n]/).forEach((sentence, sentenceIndex, sentences) => {
    const isAboutHealthyNodes = showsHealthyNodes(sentences, sentenceIndex);
    pieces(sentence, /[，,]/).forEach((clause, clauseIndex) => {
      const opensSentence = clauseIndex === 0;
      const clauseWithSide = inheritedSideOf(clause, opensSentence) + clause;
      const organ = organOf(clauseWithSide);
      const signs = isAboutHealthyNodes ? [] : signsIn(clause);
      const lastItem = items.at(-1);
      if (lastItem && !opensSentence && belongsTo(lastItem, clause, organ)) {
        lastItem.text += `，${clause}`;
        lastItem.signs.push(...signs);
        lastItem.abnormal = lastItem.signs.length > 0;
        lastItem.organ ??= organ;
        return;
      }
      const organOfLobe = LOBE_ALONE.test(clause) && lastItem ? lastItem.organ : null;
      const abnormal = signs.length > 0;
      items.push({ si: sentenceIndex, organ: organ ?? organOfLobe, text: clauseWithSide, signs, abnormal });
    });
  });
  return items;
}

const SIDED_PLACE = /[左右].*[叶极段区限盏肺肾乳腔脑颈脉支处侧]$/;

/** True if a clause only gives the place of the lesion before it: "右肺上叶" (right upper lobe) after "实性结节" (nodule). */
function isPlaceOf({ text, organ: lesionOrgan }: ImpressionItem, clause: string, organ: string | null): boolean {
  if (LARGEST.test(clause)) return true;
  const { first: side, both } = sidesOf(text);
  const lacksSide = !side && !both;
  return SIDED_PLACE.test(clause) && lacksSide && (!lesionOrgan || lesionOrgan === organ);
}

/** Says where the last diagnosis before a clause stands: on a line above, on the clause's own line, or nowhere. */
type Previous = 'none' | 'line above' | 'same line';
function startsConclusion(clause: string, opensLine: boolean, organ: string | null, previous: Previous): boolean {
  if (HEDGE.test(clause)) return previous === 'none' || (previous === 'line above' && organ !== null);
  // A remark counts as a diagnosis only if the conclusions begin with it: a category such as "BI-RADS 1类", or a
  // comparison of films such as "对比前片右肺结节增大" (nodule has grown).
  if (ADDED_REMARK.test(clause)) {
    const isCategory = /RADS/.test(clause);
    return previous === 'none' && (isCategory || (organ !== null && affirmsSomething(clause)));
  }
  if (opensLine || organ) return true;
  const isUncertain = /[？?]$|可能/.test(clause);
  return !isUncertain && DISEASE_SIGNS.some(({ diagnosis }) => diagnosis.test(clause));
}

export function parseImpression(text = ''): ImpressionItem[] {
  const items: ImpressionItem[] = [];
  const inheritedSideOf = createSideReader();
  let end = 0;
  for (const line of pieces(text, /[\n。]/)) {
    const lastAbove = items.at(-1);
    pieces(line.replace(LIST_NUMBER, ''), /[，；;]/).forEach((clause, index) => {
      const opensLine = index === 0;
      const sidedClause = inheritedSideOf(clause, opensLine) + clause;
      const organ = organOf(sidedClause);
      const last = items.at(-1);
      const start = text.indexOf(clause, end);
      end = start + clause.length;
      if (opensLine && isTitle(clause) && !affirmsSomething(clause)) return;

      let previous: Previous = 'none';
      if (last) previous = last === lastAbove ? 'line above' : 'same line';
      if (!opensLine && last && isPlaceOf(last, clause, organ)) {
        last.text += `，${clause}`;
        last.end = end;
        last.organ ??= organ;
      } else if (startsConclusion(clause, opensLine, organ, previous)) {
        items.push({ text: sidedClause, organ, start, end });
      } else if (last) {
        last.text += `，${clause}`;
        last.end = end;
        if (COMPARISON.test(clause)) last.compare = clause;
      }
    });
  }
  return items;
}
