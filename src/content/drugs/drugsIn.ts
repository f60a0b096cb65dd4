import { CLASSES, type DrugClass, NO_DRUGS, OTHER_DRUGS } from './register';

/** A drug or a class where a text names it. */
export type NamedDrug = {
  /** As the text has it, without a salt or a form: 利多卡因 of 盐酸利多卡因注射液. */
  word: string;
  start: number;
  end: number;
  /** By their first names in the register: two for a compound, the class's own name for a class. */
  drugs: readonly string[];
  classes: readonly DrugClass[];
};

type Entry = { drugs: string[]; classes: DrugClass[]; kind: 'sure' | 'unsure' | 'ending' | 'none' };

/** One spelling for several, as long as before. */
const folded = (text: string) =>
  text
    .replace(/[！-～]/g, wide => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replace(/[a-z]+/g, letters => letters.toUpperCase())
    .replace(/\s/g, ' ')
    .replaceAll('噁', '恶')
    .replaceAll('䓬', '卓');

const LATIN = '[A-ZⅡ\\d]';
/** "异维 A 酸" */
const SCRIPT_CHANGES = new RegExp(`(?<=[一-龥])(?=${LATIN})|(?<=${LATIN})(?=[一-龥])`, 'g');

/** How far a name that only its end tells may reach to the left: not into "患者服用" or "肺炎". */
const BEFORE_ENDING =
  /(?:(?![予用加改换给选可免和或及与如对为按服停禁忌应勿者等后时过类药同合联并补不荐有无没往曾说妇母亲史炎病症痛诉虑疑吃打输滴点她他人子儿床次前出在的受示脉])[一-龥]){0,4}$/;

/** Made for the first text. */
let register: { entries: Map<string, Entry>; lengths: Map<string, number[]> } | undefined;

function read() {
  const entries = new Map<string, Entry>();
  function add(word: string, kind: Entry['kind'], drug: string[], classes: readonly DrugClass[]) {
    const spelling = folded(word);
    for (const key of new Set([spelling, spelling.replace(SCRIPT_CHANGES, ' ')])) {
      const known = entries.get(key);
      entries.set(key, {
        kind: known?.kind === 'sure' ? 'sure' : kind,
        drugs: [...new Set([...(known?.drugs ?? []), ...drug])],
        classes: [...new Set([...(known?.classes ?? []), ...classes])],
      });
    }
  }
  for (const [label, line] of [...Object.entries(CLASSES), ...Object.entries(OTHER_DRUGS)]) {
    const classes = label in CLASSES ? (label.split(' ') as DrugClass[]) : [];
    for (const drug of line.split(' ')) {
      const names = drug.split('=');
      for (const name of names) {
        const bare = name.replace(/^[?…]/, '');
        if (name.startsWith('…')) add(bare, 'ending', [], classes);
        else add(bare, name.startsWith('?') ? 'unsure' : 'sure', [names[0]!.replace('?', '')], classes);
      }
    }
  }
  for (const word of NO_DRUGS.split(' ')) add(word, 'none', [], []);

  const lengths = new Map<string, number[]>();
  for (const word of entries.keys()) {
    const known = lengths.get(word[0]!) ?? [];
    if (!known.includes(word.length))
      lengths.set(
        word[0]!,
        [...known, word.length].sort((a, b) => b - a),
      );
  }
  return { entries, lengths };
}

/** TMP is also a filter's pressure, but "TMP 15 mg/kg" is a drug. */
const DOSE = /^\s?\d[\d.–~-]*\s?m?g/i;

/** ATP is no drug in "ATPase", nor is 维生素B1 one in 维生素B12. */
const isWhole = (text: string, start: number, end: number) =>
  !/[A-Z]{2}|\d{2}/.test(text.slice(Math.max(0, start - 1), start + 1)) &&
  !/[A-Z]{2}|\d{2}/.test(text.slice(end - 1, end + 1));

/**
 * The drugs that a text names, at each place by the longest name. Those whose names also mean something else (安定) count
 * with a dose, or with `isTold`, as where a text tells an allergy.
 */
export function drugsIn(text: string, isTold = false): NamedDrug[] {
  register ??= read();
  const { entries, lengths } = register;
  const plain = folded(text);
  const found: NamedDrug[] = [];
  let free = 0;

  function endAt(at: number): number | undefined {
    for (const length of lengths.get(plain.charAt(at)) ?? []) {
      const end = at + length;
      const entry = end <= plain.length ? entries.get(plain.slice(at, end)) : undefined;
      if (!entry || !isWhole(plain, at, end)) continue;
      if (entry.kind === 'unsure' && !isTold && !DOSE.test(plain.slice(end, end + 12))) continue;
      if (entry.kind === 'none') return end;
      const before = entry.kind === 'ending' ? BEFORE_ENDING.exec(text.slice(free, at))![0].length : 0;
      const isClass = before === 0 && (entry.classes.length > 0 || text[end] === '类');
      // "沙星过敏" and "拉唑类" name a class, but neither 格雷 nor 唑 anything, nor 匹林 in 头孢匹林.
      if (entry.kind === 'ending' && (isClass ? free === at && at > 0 : before < (length === 1 ? 2 : 1))) continue;
      const word = text.slice(at - before, end).replace(/\s/g, ' ');
      const drugs = entry.kind !== 'ending' ? entry.drugs : [isClass ? (entry.classes.at(-1) ?? word) : word];
      found.push({ word, start: at - before, end, drugs, classes: entry.classes });
      return end;
    }
    return undefined;
  }

  for (let at = 0; at < text.length; ) {
    const end = endAt(at);
    if (end) free = end;
    at = end ?? at + 1;
  }
  return found;
}

/** The text with something else for each drug that it names. */
export function withDrugs(text: string, write: (drug: NamedDrug) => string, isTold = false): string {
  let written = '';
  let at = 0;
  for (const drug of drugsIn(text, isTold)) {
    written += text.slice(at, drug.start) + write(drug);
    at = drug.end;
  }
  return written + text.slice(at);
}
