import { escapeRegExp } from '#/core/text/patterns';
import { allTools } from '#/tools/catalogue/toolMeta';

/** A calculator that a text mentions. `at` is the position of the first mention. */
export type RelatedTool = { key: string; title: string; at: number };

type ToolMatcher = { key: string; title: string; label: string; compactLabel: string; pattern?: RegExp };

/** Puts a tool last if the text writes its name with more or fewer spaces, because its position is then unknown. */
const AFTER_ALL_OTHERS = 1_000_000_000;

/** Short names that always mean a calculator. Other names under four letters have several meanings. */
const SHORT_LABELS = 'GCS QTc mRS BMI ANC ISS VIS CFS BPS 4AT 4Ts P/F ROX CCI MME NRI PNI'.split(' ');

const SUB_AND_SUPERSCRIPTS = '₀₁₂₃₄₅₆₇₈₉⁰¹²³⁴⁵⁶⁷⁸⁹';

const normalizeText = (text: string) =>
  text
    .replace(/[₀-₉⁰¹²³⁴-⁹]/g, digit => String(SUB_AND_SUPERSCRIPTS.indexOf(digit) % 10))
    .replace(/[\u2010-\u2014]/g, '-')
    .replace(/\s+/g, ' ');

const withoutSpaces = (text: string) => text.replaceAll(' ', '').toLowerCase();
const isLatin = (label: string) => /[a-z]/i.test(label);

function isDistinctive(label: string): boolean {
  if (!isLatin(label)) return label.length >= 4;
  return label.replace(/[^a-z\d]/gi, '').length >= 4 || SHORT_LABELS.includes(label);
}

let matchers: ToolMatcher[] | undefined;

function buildMatchers(): ToolMatcher[] {
  const byLabel = new Map<string, ToolMatcher>();
  for (const { key, short } of allTools()) {
    const label = normalizeText(short.trim());
    if (isDistinctive(label) && !byLabel.has(label))
      byLabel.set(label, { key, title: short, label, compactLabel: withoutSpaces(label) });
  }
  return [...byLabel.values()];
}

/** True if the text mentions the tool. A name in Latin letters must be a whole word, with or without its spaces. */
function textMentions(matcher: ToolMatcher, text: string): boolean {
  const { label } = matcher;
  if (!isLatin(label)) return text.includes(label);
  const name = escapeRegExp(label).replaceAll(' ', '\\s*');
  matcher.pattern ??= new RegExp(`(?:^|[^A-Za-z0-9])${name}(?![A-Za-z0-9])`, label.length >= 4 ? 'i' : '');
  return matcher.pattern.test(text);
}

/** Returns the calculators whose short names a text mentions, in the order of their first mention. */
export function relatedTools(
  text: string | null | undefined,
  exclude: readonly string[] = [],
  limit = 6,
): RelatedTool[] {
  if (!text) return [];
  matchers ??= buildMatchers();
  const normalizedText = normalizeText(text);
  // A plain search comes first, because compiling a pattern for each of nine hundred names would be slow.
  const compactText = withoutSpaces(normalizedText);
  const lowerCaseText = normalizedText.toLowerCase();
  return matchers
    .filter(
      matcher =>
        compactText.includes(matcher.compactLabel) &&
        !exclude.includes(matcher.key) &&
        textMentions(matcher, normalizedText),
    )
    .map(({ key, title, label }) => {
      const at = lowerCaseText.indexOf(label.toLowerCase());
      return { key, title, at: at < 0 ? AFTER_ALL_OTHERS : at };
    })
    .sort((a, b) => a.at - b.at)
    .slice(0, limit);
}
