import { matches, pattern } from '#/qc/rules/wording';
import { type RuleMark, spanIn } from './marks';

/** How many vertebrae stand above the first of each region. */
const ABOVE: Readonly<Record<string, number>> = { C: 0, 颈: 0, T: 7, 胸: 7, L: 19, 腰: 19, S: 24, 骶: 24 };

/** "L4/5", "L5-S1", "腰3/4"; also "L3～S1", which stands for every disc between. */
const SPAN =
  /([CTL颈胸腰])\s*(\d{1,2})\s*[-/～~至]\s*([CTLS颈胸腰骶])?\s*(\d{1,2})(?![.\d]|\s*(?:[cm]m|WI|[N期]|.{0,2}信号))/g;

const spans = (text: string) =>
  matches(text, SPAN).map(({ 0: quote, 1: region, 2: upper, 3: lowerRegion = region, 4: lower, index }) => ({
    quote,
    index,
    unnamed: pattern()`(?<!\d)${upper!}\s*[-/]\s*[TLS胸腰骶]?\s*${lower!}(?!\d|\s*[cm]m)`,
    from: ABOVE[region!]! + Number(upper),
    to: ABOVE[lowerRegion!]! + Number(lower),
  }));

/** "C3/4-C6/7" is one span. */
function joined(text: string) {
  const all = spans(text);
  return all.map((span, at) => {
    const next = all[at + 1];
    const between = next && text.slice(span.index + span.quote.length, next.index);
    return between && /^\s*[-~～—至到]\s*$/.test(between) ? { ...span, to: next.to } : span;
  });
}

/** A disc of the impression that the findings, which name others, don't mention. */
export function discLevels(findings: string, impression: string): RuleMark[] {
  const seen = joined(findings);
  if (seen.length === 0) return [];
  return (
    spans(impression)
      .filter(({ from, to }) => to === from + 1 && !seen.some(span => span.from <= from && to <= span.to))
      // "L3/4、4/5、5/S1" names the region once.
      .filter(({ unnamed }) => !unnamed.test(findings))
      .map(({ quote, index }) => ({
        ...spanIn('impression', impression, index, quote.length),
        level: 'high',
        text: `诊断写「${quote}」，所见没有描述这一节段`,
        suggestion: '核对椎间盘节段',
      }))
  );
}
