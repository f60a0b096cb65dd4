import { affirmed, isDenied } from '#/qc/rules/denial';
import { blankOut, pieces } from '#/qc/rules/wording';
import { createSideReader, isTitle } from './inheritedSides';
import { showsHealthyNodes } from './lymphNodes';
import { organOf } from './organOf';
import { sidesOf } from './sidesOf';
import { CONTINUATION, DISEASE_SIGNS, LARGEST, SIGN_WORDS } from './vocabulary';

/** What the findings say about one thing, with the side that a title or the part before gives it; `si` is the number of its sentence. */
export type FindingItem = { si: number; organ: string | null; text: string; signs: string[]; abnormal: boolean };

/** One conclusion and where it stands in the impression; `compare` is its clause about earlier films. */
export type ImpressionItem = { text: string; organ: string | null; start: number; end: number; compare?: string };

const HEDGE = /^(?:结合.{2,8})?(?:考虑|提示|符合|拟诊|倾向|多为|可能)/;
const LEAD_IN =
  /^(?:较前|与前|对比|复查|前片|建议|请结合|结合临床|结合病史|必要时|已(?:电话|通知|告知|[于按])|【?危急值|SUV|[^，]*概率|[A-Z]+-?RADS)/;
const COMPARISON = /较前|与前|前片|对比/;
const LIST_NUMBER = /^\d+[.、．](?!\d+\s*[cm]m)\s*/i;
/** "未见明显变化" denies nothing: the lesion is still there. */
const UNCHANGED = /变化|进展|好转|吸收/;
const HEALTHY = /(?<!于)(?:正常|通畅|良好)(?:[（(]|$)/;
const NO_RELAPSE = /(?:未见|无)[^，,。；;]{0,8}复发/;

/** "结节内见血流信号" goes on about a lesion that has been described. */
const KNOWN_LESION = /(?:结节|肿块|团块|包块|占位|斑块|病灶)[内周][^，。；]*血流/g;

export const signsIn = (text: string) => affirmed(text.replace(KNOWN_LESION, ''), SIGN_WORDS).map(([sign]) => sign);

/**
 * What a conclusion says is there now: without what it denies, and without what has been operated on.
 * Radiation and chemotherapy may leave a tumour in place, unless it is said not to have come back.
 */
export function affirmedText(text: string): string {
  const past = NO_RELAPSE.test(text) ? /^.*(?:术|[放化]疗)后(?:改变)?/ : /^.*术后(?:改变)?/;
  return text
    .split(/[，,。；;]/)
    .map(clause => clause.replace(/(?:未见|无(?!回声|法)).*/, '').replace(past, ''))
    .join('，');
}

export function affirmsSomething(text: string): boolean {
  const diagnosed = DISEASE_SIGNS.some(({ diagnosis }) => {
    const at = text.search(diagnosis);
    return at >= 0 && !isDenied(text, at);
  });
  return diagnosed || signsIn(text).length > 0;
}

/** Whether a clause or a conclusion says only that something is absent: "左肺未见异常，请结合临床". */
export function onlyDenies(text: string): boolean {
  const first = text.split('，')[0]!;
  const denies = HEALTHY.test(first) || (isDenied(first, first.length) && !UNCHANGED.test(first));
  return denies && !affirmsSomething(text);
}

/** "左肺未见异常" puts no lesion on the left. */
export const withoutDenials = (text: string) =>
  text.replace(/[^，,。；\n]+/g, clause => (onlyDenies(clause) ? blankOut(clause) : clause));

export const withoutLargest = (text: string) =>
  text
    .split('，')
    .filter((clause, at) => at === 0 || !LARGEST.test(clause))
    .join('，');

/** Where the largest of several lesions lies doesn't say which are meant, but "左肾结石，右肾较大结石" names two. */
export function lesionsMeant(text: string): string {
  const several = withoutLargest(text);
  return sidesOf(several).first && sidesOf(text).both ? text : several;
}

/** "右叶见一结节" after the thyroid's size speaks of the thyroid. */
const OWN_LOBE = /^(?:左叶|右叶|峡部|双侧叶|双叶|两叶)/;

export function parseFindings(text = ''): FindingItem[] {
  const items: FindingItem[] = [];
  const sideFor = createSideReader();
  pieces(text, /[。；\n]/).forEach((sentence, si, sentences) => {
    const healthy = showsHealthyNodes(sentences, si);
    pieces(sentence, /[，,]/).forEach((clause, place) => {
      const last = items.at(-1);
      const placed = sideFor(clause, place === 0) + clause;
      const organ = organOf(placed);
      const signs = healthy ? [] : signsIn(clause);
      if (last?.si === si && (!organ || LARGEST.test(clause) || (last.abnormal && CONTINUATION.test(clause)))) {
        last.text += `，${clause}`;
        last.signs.push(...signs);
        last.abnormal = last.signs.length > 0;
        last.organ ??= organ;
      } else {
        const described = organ ?? (OWN_LOBE.test(clause) ? (last?.organ ?? null) : null);
        items.push({ si, organ: described, text: placed, signs, abnormal: signs.length > 0 });
      }
    });
  });
  return items;
}

const SIDED_PLACE = /[左右].*[叶极段区限盏肺肾乳腔脑颈脉支处侧]$/;

/** "右肺上叶" behind "实性结节，" says where the nodule lies, and "较大者位于右肺上叶" which of several is meant. */
function placesEarlier(clause: string, organ: string | null, { text, organ: earlier }: ImpressionItem): boolean {
  if (LARGEST.test(clause)) return true;
  const { first, both } = sidesOf(text);
  return SIDED_PLACE.test(clause) && !first && !both && (!earlier || earlier === organ);
}

/** `earlier`: whether a conclusion stands before the clause, and whether its own line has begun one. */
function startsConclusion(clause: string, place: number, organ: string | null, earlier: 'none' | 'above' | 'in line') {
  if (HEDGE.test(clause)) return earlier === 'none' || (earlier === 'above' && organ !== null);
  // "对比前片右肺结节增大" has nothing to lead up to but itself.
  if (LEAD_IN.test(clause)) return earlier === 'none' && organ !== null && affirmsSomething(clause);
  if (place === 0 || organ) return true;
  return !/[？?]$|可能/.test(clause) && DISEASE_SIGNS.some(({ diagnosis }) => diagnosis.test(clause));
}

export function parseImpression(text = ''): ImpressionItem[] {
  const items: ImpressionItem[] = [];
  const sideFor = createSideReader();
  let end = 0;
  for (const line of pieces(text, /[\n。]/)) {
    const above = items.at(-1);
    pieces(line.replace(LIST_NUMBER, ''), /[，；;]/).forEach((clause, place) => {
      const placed = sideFor(clause, place === 0) + clause;
      const organ = organOf(placed);
      const last = items.at(-1);
      const start = text.indexOf(clause, end);
      end = start + clause.length;
      if (place === 0 && isTitle(clause) && !affirmsSomething(clause)) return;
      if (place > 0 && last && placesEarlier(clause, organ, last)) {
        last.text += `，${clause}`;
        last.end = end;
        last.organ ??= organ;
      } else if (startsConclusion(clause, place, organ, last ? (last === above ? 'above' : 'in line') : 'none')) {
        items.push({ text: placed, organ, start, end });
      } else if (last) {
        last.text += `，${clause}`;
        last.end = end;
        if (COMPARISON.test(clause)) last.compare = clause;
      }
    });
  }
  return items;
}
