import { CLASSES, type DrugClass, NO_DRUGS, OTHER_DRUGS } from './register';

/** A place in a text that names a drug or a class of drugs. */
export type NamedDrug = {
  /** The name as the text writes it, without the salt and the dosage form: 利多卡因 in 盐酸利多卡因注射液. */
  word: string;
  start: number;
  end: number;
  /**
   * The drug's main name in the app's register of drugs, or the name of a drug class. A product that combines several
   * drugs has one name for each of them.
   */
  drugs: readonly string[];
  classes: readonly DrugClass[];
};

type Entry = { drugs: string[]; classes: DrugClass[]; kind: 'sure' | 'unsure' | 'ending' | 'none' };

/** Replaces other spellings by the usual one. The text keeps its length, so that all positions stay the same. */
const normalizeSpelling = (text: string) =>
  text
    .replace(/[！-～]/g, wide => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replace(/[a-z]+/g, letters => letters.toUpperCase())
    .replace(/\s/g, ' ')
    .replaceAll('噁', '恶')
    .replaceAll('䓬', '卓');

const LATIN = '[A-ZβⅡ\\d]';
/** Places between Chinese and Latin letters, because texts may have a space there: "异维 A 酸". */
const CHINESE_LATIN_BORDERS = new RegExp(`(?<=[一-龥])(?=${LATIN})|(?<=${LATIN})(?=[一-龥])`, 'g');

const MAX_BEFORE_ENDING = 4;
/**
 * Matches the part of a drug's name before a known ending: 德拉 in 服用德拉沙星. Characters of other words are excluded, such
 * as 用 in 服用 (take) and 炎 in 肺炎 (pneumonia).
 */
const NAME_BEFORE_ENDING = new RegExp(
  `(?:(?![予用加改换给选可免和或及与如对为按服停禁忌应勿者等后时过类药同合联并补不荐有无没往曾说妇母亲史炎病症痛诉虑疑吃打输滴点她他人子儿床次前出在的受示脉议注射始型期持续贯性量日线])[一-龥]){0,${MAX_BEFORE_ENDING}}$`,
);

/** The drug names in a form that is fast to search. Made when the first text is read. */
let register: { entries: Map<string, Entry>; lengthsByFirstLetter: Map<string, number[]> } | undefined;

function readRegister() {
  const entries = new Map<string, Entry>();
  function add(word: string, kind: Entry['kind'], drugs: readonly string[], classes: readonly DrugClass[]) {
    const spelling = normalizeSpelling(word);
    for (const key of new Set([spelling, spelling.replace(CHINESE_LATIN_BORDERS, ' ')])) {
      const previous = entries.get(key);
      entries.set(key, {
        kind: previous?.kind === 'sure' ? 'sure' : kind,
        drugs: [...new Set([...(previous?.drugs ?? []), ...drugs])],
        classes: [...new Set([...(previous?.classes ?? []), ...classes])],
      });
    }
  }
  function addLine(line: string, classes: readonly DrugClass[] = []) {
    for (const names of line.split(' ').map(drug => drug.split('='))) {
      const firstName = names[0]!.replace(/^[?…]/, '');
      for (const name of names) {
        if (name.startsWith('…')) add(name.slice(1), 'ending', [], classes);
        else if (name.startsWith('?')) add(name.slice(1), 'unsure', [firstName], classes);
        else add(name, 'sure', [firstName], classes);
      }
    }
  }
  for (const [classes, line] of Object.entries(CLASSES)) addLine(line, classes.split(' ') as DrugClass[]);
  for (const line of Object.values(OTHER_DRUGS)) addLine(line);
  for (const word of NO_DRUGS.split(' ')) add(word, 'none', [], []);

  const lengthsByFirstLetter = new Map<string, number[]>();
  for (const word of [...entries.keys()].sort((a, b) => b.length - a.length)) {
    const lengths = lengthsByFirstLetter.get(word[0]!) ?? [];
    if (!lengths.includes(word.length)) lengthsByFirstLetter.set(word[0]!, [...lengths, word.length]);
  }
  return { entries, lengthsByFirstLetter };
}

const DOSAGE_FORM = '(?:[缓控]释|肠溶|分散|咀嚼|泡腾|软)?(?:片|胶囊|颗粒|注射液|针剂?|口服液|混悬液|糖浆|滴剂|栓剂?)';
/** Matches the border between two cells of a table, and the next column's name: "药物：乐松 | 剂量：60 mg". */
const NEXT_CELL = ' ?\\| ?(?:[^|:\\d]{1,20}:)?';
/**
 * Matches a dose after a name, as in "乐松片 60 mg". The dose shows that a name with several meanings is a drug: TMP may
 * be a pressure, but "TMP 15 mg/kg" is a drug.
 */
const DOSE = new RegExp(`^(?:${DOSAGE_FORM})?(?:${NEXT_CELL})? ?\\d[\\d.–~-]*\\s?m?g`, 'i');
/** The dose must be within this number of characters after the name. */
const MAX_DOSE_DISTANCE = 40;

/** False if the name is only part of a longer word or number: ATP in "ATPase", 维生素B1 in 维生素B12. */
const isWholeWord = (text: string, start: number, end: number) =>
  !/[A-Z]{2}|\d{2}/.test(text.slice(Math.max(0, start - 1), start + 1)) &&
  !/[A-Z]{2}|\d{2}/.test(text.slice(end - 1, end + 1));

/**
 * Returns the drugs that a text names. If several names begin at the same place, the longest one counts. Names with
 * another common meaning, such as 安定 (also "stable"), count only before a dose. With `acceptsUnclearNames` they always
 * count, for example in a list of allergies.
 */
export function drugsIn(text: string, acceptsUnclearNames = false): NamedDrug[] {
  register ??= readRegister();
  const { entries, lengthsByFirstLetter } = register;
  const normalized = normalizeSpelling(text);
  const found: NamedDrug[] = [];
  let lastEnd = 0;

  /** Finds the whole name of a drug if the app's register of drugs has only the ending of the name: 德拉沙星 for …沙星. */
  function drugWithEnding(
    at: number,
    end: number,
    classes: readonly DrugClass[],
  ): { start: number; drug: string } | undefined {
    const endingLength = end - at;
    const textBefore = text.slice(Math.max(lastEnd, at - MAX_BEFORE_ENDING), at);
    const start = at - NAME_BEFORE_ENDING.exec(textBefore)![0].length;
    const minLengthBefore = endingLength === 1 ? 2 : 1;
    if (at - start >= minLengthBefore) return { start, drug: text.slice(start, end) };
    // The ending of drug names can stand alone and mean their class: "沙星过敏" (allergic to floxacins). If the app's
    // register of drugs has no class for the ending, 类 (class) or 过敏 (allergic) must follow.
    const isSeparateWord = endingLength > 1 && (at === 0 || at > lastEnd);
    const isClass = isSeparateWord && (classes.length > 0 || /^(?:类|过敏)/.test(text.slice(end, end + 2)));
    return isClass ? { start: at, drug: classes.at(-1) ?? text.slice(at, end) } : undefined;
  }

  /** Adds the drug whose name is at this place, if there is one. Returns the end of the name. */
  function addDrugAt(at: number): number | undefined {
    for (const length of lengthsByFirstLetter.get(normalized.charAt(at)) ?? []) {
      const end = at + length;
      const entry = end <= normalized.length ? entries.get(normalized.slice(at, end)) : undefined;
      if (!entry || !isWholeWord(normalized, at, end)) continue;
      const { kind, classes } = entry;
      if (kind === 'none') return end;
      const hasDose = () => DOSE.test(normalized.slice(end, end + MAX_DOSE_DISTANCE));
      if (kind === 'unsure' && !acceptsUnclearNames && !hasDose()) continue;
      const completed = kind === 'ending' ? drugWithEnding(at, end, classes) : undefined;
      if (kind === 'ending' && !completed) continue;
      const start = completed?.start ?? at;
      const word = text.slice(start, end).replace(/\s/g, ' ');
      found.push({ word, start, end, drugs: completed ? [completed.drug] : entry.drugs, classes });
      return end;
    }
    return undefined;
  }

  for (let at = 0; at < text.length; ) {
    const end = addDrugAt(at);
    if (end) lastEnd = end;
    at = end ?? at + 1;
  }
  return found;
}

export function replaceDrugs(text: string, write: (drug: NamedDrug) => string, acceptsUnclearNames = false): string {
  let result = '';
  let copiedUntil = 0;
  for (const drug of drugsIn(text, acceptsUnclearNames)) {
    result += text.slice(copiedUntil, drug.start) + write(drug);
    copiedUntil = drug.end;
  }
  return result + text.slice(copiedUntil);
}
