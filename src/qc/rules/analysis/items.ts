import { backTo, matches, pieces } from '#/qc/rules/wording';
import { CONTINUATION, DISEASE_SIGNS, NEGATION, ORGANS, SIGN_WORDS } from './vocabulary';

/** What the findings say about one thing; `si` is the number of its sentence. */
export type FindingItem = { si: number; organ: string | null; text: string; signs: string[]; abnormal: boolean };

/** One conclusion; `compare` is its clause about earlier films. */
export type ImpressionItem = { text: string; organ: string | null; compare?: string };

const HEDGE = /^(?:考虑|提示|符合|拟诊|倾向|多为|可能)/;
const LEAD_IN = /^(?:较前|与前|对比|复查|前片|建议|请结合|结合临床|必要时)/;
const COMPARISON = /较前|与前|前片|对比/;
const LIST_NUMBER = /^\d+[.、．](?!\d+\s*[cm]m)\s*/;
/** "未见明显变化" denies nothing: the lesion is still there. */
const DENIAL = /(?:未见|未发现|未探及|未显示|无明显|无异常)(?!.*(?:变化|进展|好转|吸收))/;

/** The organ that is named first. */
export function organOf(text: string): string | null {
  const named = ORGANS.flatMap(([name, words]) => {
    const match = words.exec(text);
    return match ? [{ name, at: match.index, length: match[0].length }] : [];
  });
  return named.sort((a, b) => a.at - b.at || b.length - a.length)[0]?.name ?? null;
}

const isDenied = (text: string, at: number) => NEGATION.test(backTo(text, at, /[，。；]/).replaceAll('无回声', ''));

export function signsIn(text: string): string[] {
  return matches(text, SIGN_WORDS)
    .filter(sign => !isDenied(text, sign.index))
    .map(sign => sign[0]);
}

function statesSomething(text: string): boolean {
  const diagnosed = DISEASE_SIGNS.some(({ diagnosis }) => {
    const at = text.search(diagnosis);
    return at >= 0 && !isDenied(text, at);
  });
  return diagnosed || signsIn(text).length > 0;
}

/** Whether a clause or a conclusion says only that something is absent: "左肺未见异常，请结合临床". */
export const onlyDenies = (text: string) => DENIAL.test(text.split('，')[0]!) && !statesSomething(text);

export function parseFindings(text = ''): FindingItem[] {
  const items: FindingItem[] = [];
  pieces(text, /[。；\n]/).forEach((sentence, si) => {
    for (const clause of pieces(sentence, /[，,]/)) {
      const organ = organOf(clause);
      const signs = signsIn(clause);
      const last = items.at(-1);
      if (last?.si === si && (!organ || (last.abnormal && CONTINUATION.test(clause)))) {
        last.text += `，${clause}`;
        last.signs.push(...signs);
        last.abnormal = last.signs.length > 0;
      } else {
        items.push({ si, organ, text: clause, signs, abnormal: signs.length > 0 });
      }
    }
  });
  return items;
}

function startsConclusion(clause: string, place: number, organ: string | null): boolean {
  if (LEAD_IN.test(clause) || HEDGE.test(clause)) return false;
  if (place === 0 || organ) return true;
  return !/[？?]$|可能/.test(clause) && DISEASE_SIGNS.some(({ diagnosis }) => diagnosis.test(clause));
}

export function parseImpression(text = ''): ImpressionItem[] {
  const items: ImpressionItem[] = [];
  for (const line of pieces(text, /[\n。]/)) {
    pieces(line.replace(LIST_NUMBER, ''), /[，；;]/).forEach((clause, place) => {
      const organ = organOf(clause);
      const last = items.at(-1);
      if (startsConclusion(clause, place, organ)) {
        items.push({ text: clause, organ });
      } else if (last) {
        last.text += `，${clause}`;
        if (COMPARISON.test(clause)) last.compare = clause;
      }
    });
  }
  return items;
}
