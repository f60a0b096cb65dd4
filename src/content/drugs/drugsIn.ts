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

/** ATP is no drug in "ATPase", nor is 维生素B1 one in 维生素B12. */
const isWhole = (text: string, start: number, end: number) =>
  !/[A-Z]{2}|\d{2}/.test(text.slice(Math.max(0, start - 1), start + 1)) &&
  !/[A-Z]{2}|\d{2}/.test(text.slice(end - 1, end + 1));

/**
 * The drugs that a text names, at each place by the longest name. With `isTold`, as where a text tells an allergy, also those
 * whose names mean something else elsewhere (安定).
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
      if (!entry || (entry.kind === 'unsure' && !isTold) || !isWhole(plain, at, end)) continue;
      if (entry.kind === 'none') return end;
      const before = entry.kind === 'ending' ? BEFORE_ENDING.exec(text.slice(free, at))![0].length : 0;
      // "沙星类" names the class, but 格雷 and 唑 alone name nothing.
      if (entry.kind === 'ending' && before < (length === 1 ? 2 : entry.classes.length > 0 ? 0 : 1)) continue;
      const word = text.slice(at - before, end);
      const drugs = entry.kind !== 'ending' ? entry.drugs : [before > 0 ? word : entry.classes.at(-1)!];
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
