import { affirmedMatches, affirms } from '#/qc/rules/denial';
import { otherSide } from '#/qc/rules/wording';
import { affirmedText, type FindingItem, type ImpressionItem, textOnAllLesions } from './items';
import { sidesOf } from './sidesOf';
import { EXCLUSIVE_PLACES, GRAVE_SIGN, MASS_DIAGNOSIS, MASS_WORDS, NODULE_WORDS, TUMOUR_WORD } from './vocabulary';

/** A category from 2 to 6: "BI-RADS 4a类". */
const SUSPICIOUS_CATEGORY = /RADS[^\d，。；]{0,6}[2-6]/;

/** True if a finding describes a mass. Lymph nodes that have fused into a 团块 (lump) are no mass. */
export function isMass({ text }: FindingItem): boolean {
  const lymphNodesAt = affirmedMatches(text, /淋巴结/g)[0]?.index ?? Infinity;
  return affirmedMatches(text, MASS_WORDS).some(({ index }) => index < lymphNodesAt);
}

/** True if the report's conclusions must mention this finding. */
export const isMajorFinding = (item: FindingItem) =>
  isMass(item) || affirms(item.text, NODULE_WORDS) || item.signs.some(sign => GRAVE_SIGN.test(sign));

export function affirmsTumour(conclusion: string): boolean {
  const affirmed = affirmedText(conclusion);
  return TUMOUR_WORD.test(affirmed) || SUSPICIOUS_CATEGORY.test(affirmed);
}

/** The hilum of the lung counts as lung. */
const organGroup = ({ organ }: FindingItem | ImpressionItem) => (organ === '肺门' ? '肺' : organ);

export const areInSameOrgan = (conclusion: ImpressionItem, item: FindingItem) =>
  organGroup(conclusion) === organGroup(item);

/** The second part of a conclusion: 伴中叶不张 in "右肺病变伴中叶不张" (a lesion with a collapsed lobe). */
const SECOND_FINDING = /[以伴并（(].*/;

function namesOtherPlace(conclusion: string, mass: string): boolean {
  const [concluded, seen] = [sidesOf(conclusion), sidesOf(mass)];
  const hasOneSideEach = concluded.first && seen.first && !concluded.both && !seen.both;
  if (hasOneSideEach && concluded.first !== seen.first) return true;
  return EXCLUSIVE_PLACES.some(places => {
    const concludedPlaces = places.filter(place => place.test(conclusion));
    const massPlaces = places.filter(place => place.test(mass));
    if (concludedPlaces.length === 0 || massPlaces.length === 0) return false;
    return !concludedPlaces.some(place => massPlaces.includes(place));
  });
}

/** True if a conclusion names only places away from the mass. A place that only follows 伴 (with) isn't enough. */
const liesElsewhere = (conclusion: string, mass: string) =>
  namesOtherPlace(conclusion, mass) && namesOtherPlace(conclusion.replace(SECOND_FINDING, ''), mass);

/** True if a conclusion names metastases (转移), but no present tumour. "恶性肿瘤病史" is a tumour in the history. */
const namesOnlyMetastases = (text: string) =>
  text.includes('转移') && !/癌|肿块|占位|HCC|(?:恶性肿瘤|MT|Ca)(?!病?史)/.test(text);

function reportsMass(conclusion: ImpressionItem, mass: FindingItem): boolean {
  const text = affirmedText(conclusion.text);
  const isSameOrgan = areInSameOrgan(conclusion, mass);
  // If a conclusion mentions only metastases in lymph nodes or another organ, it doesn't mention the mass itself.
  if (namesOnlyMetastases(text)) return isSameOrgan && !text.includes('淋巴结');
  if (!isSameOrgan && conclusion.organ && mass.organ) return false;
  if (TUMOUR_WORD.test(text)) return true;
  const isInLung = [conclusion, mass].some(item => organGroup(item) === '肺');
  const isNoduleOutsideLung = !isInLung && text.includes('结节');
  // A vague word, such as 病变 (lesion), may mean this mass, but not if the conclusion names another place.
  const mayMeanMass = isNoduleOutsideLung || SUSPICIOUS_CATEGORY.test(text) || MASS_DIAGNOSIS.test(text);
  return mayMeanMass && !liesElsewhere(textOnAllLesions(conclusion.text), mass.text);
}

/** Returns the masses that a conclusion reports. If it names the side of a mass, masses elsewhere don't count. */
export function massesReported(conclusion: ImpressionItem, masses: readonly FindingItem[]): FindingItem[] {
  const reported = masses.filter(mass => reportsMass(conclusion, mass));
  const { first: side, both } = sidesOf(textOnAllLesions(conclusion.text));
  const namesSideOfMass = side && !both && reported.some(({ text }) => sidesOf(text).first === side);
  if (!namesSideOfMass) return reported;
  return reported.filter(({ text }) => sidesOf(text).both || sidesOf(text).first !== otherSide(side));
}
