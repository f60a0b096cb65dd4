import { matches, pattern } from '#/qc/rules/wording';
import { type RuleMark, spanIn } from './marks';

/** The number of vertebrae above each region of the spine, so that T1 is vertebra 8. */
const VERTEBRAE_ABOVE: Readonly<Record<string, number>> = { C: 0, 颈: 0, T: 7, 胸: 7, L: 19, 腰: 19, S: 24, 骶: 24 };

const vertebraNumber = (region: string, numberInRegion: string) => VERTEBRAE_ABOVE[region]! + Number(numberInRegion);

/** A disc between two vertebrae, "L4/5", "L5-S1" or "L5S1", or a range of discs, "L3～S1". */
const DISC_OR_RANGE =
  /([CTL颈胸腰])\s*(\d{1,2})\s*(?:[-/～~至]|(?=[S骶]))\s*([CTLS颈胸腰骶])?\s*(\d{1,2})(?![.\d]|\s*(?:[cm]m|WI|[N期]|.{0,2}信号))/g;

const discsIn = (text: string) =>
  matches(text, DISC_OR_RANGE).map(({ 0: quote, 1: region, 2: upper, 3: lowerRegion = region, 4: lower, index }) => ({
    quote,
    index,
    numbers: { upper: upper!, lower: lower! },
    upperVertebra: vertebraNumber(region!, upper!),
    lowerVertebra: vertebraNumber(lowerRegion!, lower!),
  }));

type Disc = ReturnType<typeof discsIn>[number];

/** True if a text names a disc only by its numbers: "4/5" in "L3/4、4/5". A size, such as "4-5mm", is excluded. */
const namesDiscWithoutRegion = (text: string, { numbers: { upper, lower } }: Disc) =>
  pattern()`(?<!\d)${upper}\s*[-/]\s*[TLS胸腰骶]?\s*${lower}(?!\d|\s*[cm]m)`.test(text);

/** Like `discsIn`, but two discs may also be the ends of a range: "C3/4-C6/7". */
function discRangesIn(text: string) {
  const discs = discsIn(text);
  return discs.map((disc, discIndex) => {
    const next = discs[discIndex + 1];
    const textBetween = next && text.slice(disc.index + disc.quote.length, next.index);
    const isRange = textBetween && /^\s*[-~～—至到]\s*$/.test(textBetween);
    return isRange ? { ...disc, lowerVertebra: next.lowerVertebra } : disc;
  });
}

/** Marks the discs of the conclusions that are missing in the findings, if the findings name other discs. */
export function discLevels(findings: string, impression: string): RuleMark[] {
  const describedRanges = discRangesIn(findings);
  if (describedRanges.length === 0) return [];
  const isSingleDisc = ({ upperVertebra, lowerVertebra }: Disc) => lowerVertebra === upperVertebra + 1;
  const isInDescribedRange = ({ upperVertebra, lowerVertebra }: Disc) =>
    describedRanges.some(range => range.upperVertebra <= upperVertebra && lowerVertebra <= range.lowerVertebra);
  const isDescribed = (disc: Disc) => isInDescribedRange(disc) || namesDiscWithoutRegion(findings, disc);
  return discsIn(impression)
    .filter(disc => isSingleDisc(disc) && !isDescribed(disc))
    .map(({ quote, index }) => ({
      ...spanIn('impression', impression, index, quote.length),
      level: 'high',
      text: `诊断写「${quote}」，所见没有描述这一节段`,
      suggestion: '核对椎间盘节段',
    }));
}
