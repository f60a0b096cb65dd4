import { affirmed } from '#/qc/rules/denial';
import { otherSide } from '#/qc/rules/wording';
import { affirmedText, type FindingItem, type ImpressionItem, lesionsMeant } from './items';
import { sidesOf } from './sidesOf';
import { GRAVE_SIGN, MASS_DIAGNOSIS, MASS_WORDS, NODULE_WORDS, PLACES_APART, TUMOUR_WORD } from './vocabulary';

/** Lymph nodes that have fused into a 团块 are still lymph nodes. */
export function isMass({ text }: FindingItem): boolean {
  const nodes = affirmed(text, /淋巴结/g)[0]?.index ?? Infinity;
  return affirmed(text, MASS_WORDS).some(({ index }) => index < nodes);
}

/** A finding that no impression may pass over. */
export const isMajorFinding = (item: FindingItem) =>
  isMass(item) || affirmed(item.text, NODULE_WORDS).length > 0 || item.signs.some(sign => GRAVE_SIGN.test(sign));

export const affirmsTumour = (conclusion: string) => TUMOUR_WORD.test(affirmedText(conclusion));

const organFor = ({ organ }: FindingItem | ImpressionItem) => (organ === '肺门' ? '肺' : organ);

export const areInSameOrgan = (conclusion: ImpressionItem, item: FindingItem) =>
  organFor(conclusion) === organFor(item);

/** What is added to a lesion and may lie elsewhere: "双肺病变以下叶为著", "右肺病变伴中叶不张", "多发结节（右叶 3 类）". */
const ADDITION = /[以伴并（(].*/;

function namesOther(conclusion: string, mass: string): boolean {
  const [said, seen] = [sidesOf(conclusion), sidesOf(mass)];
  if (said.first && seen.first && !said.both && !seen.both && said.first !== seen.first) return true;
  return PLACES_APART.some(places => {
    const [named, own] = [conclusion, mass].map(text => places.filter(place => place.test(text)));
    return named!.length > 0 && own!.length > 0 && !named!.some(place => own!.includes(place));
  });
}

/** Whether a conclusion, with its addition and without, names another side or another place than the mass has. */
const liesElsewhere = (conclusion: string, mass: string) =>
  [conclusion, conclusion.replace(ADDITION, '')].every(text => namesOther(text, mass));

function speaksOf(conclusion: ImpressionItem, mass: FindingItem): boolean {
  const said = affirmedText(conclusion.text);
  const sameOrgan = areInSameOrgan(conclusion, mass);
  // Its metastases don't report the tumour itself, nor does "结合恶性肿瘤病史，考虑纵隔淋巴结转移".
  if (said.includes('转移') && !/癌|肿块|占位|HCC|(?:恶性肿瘤|MT|Ca)(?!病?史)/.test(said))
    return sameOrgan && !said.includes('淋巴结');
  if (!sameOrgan && conclusion.organ && mass.organ) return false;
  const inLung = [conclusion, mass].some(item => organFor(item) === '肺');
  // A category rates nodules, too.
  if (TUMOUR_WORD.test(said.replaceAll('RADS', ''))) return true;
  const maybeMass = TUMOUR_WORD.test(said) || MASS_DIAGNOSIS.test(said) || (!inLung && said.includes('结节'));
  return maybeMass && !liesElsewhere(lesionsMeant(conclusion.text), mass.text);
}

/** The masses that a conclusion reports. Of one on each side, a conclusion about one side reports only its own. */
export function massesReported(conclusion: ImpressionItem, masses: readonly FindingItem[]): FindingItem[] {
  const meant = masses.filter(mass => speaksOf(conclusion, mass));
  const { first, both } = sidesOf(lesionsMeant(conclusion.text));
  if (!first || both || !meant.some(({ text }) => sidesOf(text).first === first)) return meant;
  return meant.filter(({ text }) => sidesOf(text).both || sidesOf(text).first !== otherSide(first));
}
