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

const LATIN = '[A-ZβⅡ\\d]';
/** "异维 A 酸" */
const SCRIPT_CHANGES = new RegExp(`(?<=[一-龥])(?=${LATIN})|(?<=${LATIN})(?=[一-龥])`, 'g');

/** What a name that only its end tells has before it: nothing of "患者服用" or "肺炎". */
const MOST_BEFORE = 4;
const BEFORE_ENDING = new RegExp(
  `(?:(?![予用加改换给选可免和或及与如对为按服停禁忌应勿者等后时过类药同合联并补不荐有无没往曾说妇母亲史炎病症痛诉虑疑吃打输滴点她他人子儿床次前出在的受示脉议注射始型期持续贯性量日线])[一-龥]){0,${MOST_BEFORE}}$`,
);

/** Made for the first text. */
let register: { entries: Map<string, Entry>; lengths: Map<string, number[]> } | undefined;

function read() {
  const entries = new Map<string, Entry>();
  function add(word: string, kind: Entry['kind'], drugs: readonly string[], classes: readonly DrugClass[]) {
    const spelling = folded(word);
    for (const key of new Set([spelling, spelling.replace(SCRIPT_CHANGES, ' ')])) {
      const known = entries.get(key);
      entries.set(key, {
        kind: known?.kind === 'sure' ? 'sure' : kind,
        drugs: [...new Set([...(known?.drugs ?? []), ...drugs])],
        classes: [...new Set([...(known?.classes ?? []), ...classes])],
      });
    }
  }
  function addLine(line: string, classes: readonly DrugClass[] = []) {
    for (const names of line.split(' ').map(drug => drug.split('='))) {
      const drug = names[0]!.replace(/^[?…]/, '');
      for (const name of names) {
        if (name.startsWith('…')) add(name.slice(1), 'ending', [], classes);
        else if (name.startsWith('?')) add(name.slice(1), 'unsure', [drug], classes);
        else add(name, 'sure', [drug], classes);
      }
    }
  }
  for (const [classes, line] of Object.entries(CLASSES)) addLine(line, classes.split(' ') as DrugClass[]);
  for (const line of Object.values(OTHER_DRUGS)) addLine(line);
  for (const word of NO_DRUGS.split(' ')) add(word, 'none', [], []);

  const lengths = new Map<string, number[]>();
  for (const word of [...entries.keys()].sort((a, b) => b.length - a.length)) {
    const known = lengths.get(word[0]!) ?? [];
    if (!known.includes(word.length)) lengths.set(word[0]!, [...known, word.length]);
  }
  return { entries, lengths };
}

const FORM = '(?:[缓控]释|肠溶|分散|咀嚼|泡腾|软)?(?:片|胶囊|颗粒|注射液|针剂?|口服液|混悬液|糖浆|滴剂|栓剂?)';
/** A column's name may stand before its cell: "药物：乐松 | 剂量：60 mg". */
const NEXT_CELL = ' ?\\| ?(?:[^|:\\d]{1,20}:)?';
/** TMP is also a filter's pressure, but "TMP 15 mg/kg" is a drug, and so is 乐松 in "乐松片 60 mg". */
const DOSE = new RegExp(`^(?:${FORM})?(?:${NEXT_CELL})? ?\\d[\\d.–~-]*\\s?m?g`, 'i');
/** So far behind a name its dose is looked for. */
const REACH = 40;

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
  /** Where the latest word ended. */
  let free = 0;

  /** How a name begins and what it names, where only its end is known. */
  function withEnding(
    at: number,
    end: number,
    classes: readonly DrugClass[],
  ): [start: number, drug: string] | undefined {
    const before = BEFORE_ENDING.exec(text.slice(Math.max(free, at - MOST_BEFORE), at))![0].length;
    if (before >= (end - at === 1 ? 2 : 1)) return [at - before, text.slice(at - before, end)];
    // "沙星过敏" and "拉唑类" name a class, but neither 格雷 in 格雷夫斯 nor 匹林 in 头孢匹林.
    const isClass =
      end - at > 1 && (at === 0 || at > free) && (classes.length > 0 || /^(?:类|过敏)/.test(text.slice(end, end + 2)));
    return isClass ? [at, classes.at(-1) ?? text.slice(at, end)] : undefined;
  }

  function endAt(at: number): number | undefined {
    for (const length of lengths.get(plain.charAt(at)) ?? []) {
      const end = at + length;
      const entry = end <= plain.length ? entries.get(plain.slice(at, end)) : undefined;
      if (!entry || !isWhole(plain, at, end)) continue;
      const { kind, classes } = entry;
      if (kind === 'none') return end;
      if (kind === 'unsure' && !isTold && !DOSE.test(plain.slice(end, end + REACH))) continue;
      const ending = kind === 'ending' ? withEnding(at, end, classes) : undefined;
      if (kind === 'ending' && !ending) continue;
      const start = ending?.[0] ?? at;
      const word = text.slice(start, end).replace(/\s/g, ' ');
      found.push({ word, start, end, drugs: ending ? [ending[1]] : entry.drugs, classes });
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
