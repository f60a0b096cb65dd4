import { escapeRegExp } from '#/core/text/patterns';
import { allTools } from '#/tools/catalogue/toolMeta';

/** `at` is where the text first names the tool. */
export type RelatedTool = { key: string; title: string; at: number };

type Matcher = { key: string; title: string; label: string; squeezed: string; pattern?: RegExp };

const NOT_VERBATIM = 1_000_000_000;

/** The only abbreviations under four letters that are not common words of a clinical text. */
const SHORT_LABELS = 'GCS QTc mRS BMI GBS ANC ISS VIS CFS BPS 4AT 4Ts P/F ROX CCI MME NRI PNI'.split(' ');

const SMALL_DIGITS = '₀₁₂₃₄₅₆₇₈₉⁰¹²³⁴⁵⁶⁷⁸⁹';

const normalized = (text: string) =>
  text
    .replace(/[₀-₉⁰¹²³⁴-⁹]/g, digit => String(SMALL_DIGITS.indexOf(digit) % 10))
    .replace(/[\u2010-\u2014]/g, '-')
    .replace(/\s+/g, ' ');

const squeeze = (text: string) => text.replaceAll(' ', '').toLowerCase();
const isLatin = (label: string) => /[a-z]/i.test(label);

function isTelling(label: string): boolean {
  if (!isLatin(label)) return label.length >= 4;
  return label.replace(/[^a-z\d]/gi, '').length >= 4 || SHORT_LABELS.includes(label);
}

let matchers: Matcher[] | undefined;

function buildMatchers(): Matcher[] {
  const byLabel = new Map<string, Matcher>();
  for (const { key, short } of allTools()) {
    const label = normalized(short.trim());
    if (isTelling(label) && !byLabel.has(label))
      byLabel.set(label, { key, title: short, label, squeezed: squeeze(label) });
  }
  return [...byLabel.values()];
}

/** A Latin label counts as a whole word only, with or without its blanks. */
function isNamed(matcher: Matcher, text: string): boolean {
  const { label } = matcher;
  if (!isLatin(label)) return text.includes(label);
  const name = escapeRegExp(label).replaceAll(' ', '\\s*');
  matcher.pattern ??= new RegExp(`(?:^|[^A-Za-z0-9])${name}(?![A-Za-z0-9])`, label.length >= 4 ? 'i' : '');
  return matcher.pattern.test(text);
}

/** The catalogue's tools whose short names occur in a text, in the order of their first mention. */
export function relatedTools(
  text: string | null | undefined,
  exclude: readonly string[] = [],
  limit = 6,
): RelatedTool[] {
  if (!text) return [];
  matchers ??= buildMatchers();
  const searched = normalized(text);
  // A plain search comes first: it spares compiling nine hundred patterns.
  const squeezed = squeeze(searched);
  const lowered = searched.toLowerCase();
  return matchers
    .filter(
      matcher => squeezed.includes(matcher.squeezed) && !exclude.includes(matcher.key) && isNamed(matcher, searched),
    )
    .map(({ key, title, label }) => {
      const at = lowered.indexOf(label.toLowerCase());
      return { key, title, at: at < 0 ? NOT_VERBATIM : at };
    })
    .sort((a, b) => a.at - b.at)
    .slice(0, limit);
}
