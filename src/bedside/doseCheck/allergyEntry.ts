import { drugsIn, type NamedDrug } from '#/content/drugs/drugsIn';
import { ALLERGY_RULES, type AllergyRule } from './allergyRules';
import { isOneOf } from './mentions';

/** 无水乙醇, 无环鸟苷 and 无味红霉素 only begin like a denial. */
const DENIAL =
  /^否认|^(?:既往)?(?:无|没有|未)(?!水|环|味).*过敏|(?:阴性|-|不过敏)$|[（(](?:(?:皮试)?(?:阴性|-)|已排除)[）)]?$/;
/** "否认食物过敏但青霉素过敏" and "青霉素过敏/头孢皮试阴性" deny one allergy and state another. */
const EXCEPTION = /但|(?<!排)除|阳性|(?:过敏(?!试验|皮试|原)|休克|皮疹).+阴性/;
/** Behind 阳性, 过敏 or 皮疹 another drug begins. */
const DENIED_PART = /[^/+＋和及与但（(阳敏疹]*阴性/g;

/** What an allergy did: 全身皮疹 beside 青霉素. */
export const REACTIONS = '疹|休克|水肿|哮喘|皮炎|瘙痒|反应|困难|下降|恶心|呕吐|胸闷';
/** 没有, 暂无, 不详, 待查, 食物, 2015年, 3天, 腹泻, but not 84消毒液 */
const NO_ALLERGEN = new RegExp(
  `^(?:[无没未不否待暂]|(?:\\d+.{0,2}|药物|食物|其他|多种)$)|${REACTIONS}|腹泻|发[热烧]|红斑|[腹头]痛|头晕|心[慌悸]|气[促喘]|出血|损害|不详|可疑|严重|轻[度微]`,
);

/** The field is split at commas, so a bracket may have lost one of its ends. */
const BRACKETS = /[（(][^）)]*[）)]?|[）)]/g;
const BETWEEN_NAMES = /[/+＋和及与]/;
const BEFORE_NAME = /^(?:对|有|曾|既往|自[诉述]|[服使应]用|口服|注射用?|(?:药物)?过敏史?[：:])+/;
const BEHIND_NAME = /-?(?:类|药物|过敏|皮试|致|引起|后|[：:。]|(?<=.{3})(?:片|胶囊|注射液)).*/;

/** A drug or a class, or a word that the register doesn't know: 海鲜. */
export type Allergen = { word: string; known?: NamedDrug };

/** What an entry tells an allergy to, whether it was chosen or typed, as "对青霉素过敏" or "阿莫西林（皮疹）". */
export function allergensIn(entry: string): Allergen[] {
  if (DENIAL.test(entry) && !EXCEPTION.test(entry)) return [];
  const told = entry.replace(DENIED_PART, '');
  const others = told
    .replace(BRACKETS, '')
    .split(BETWEEN_NAMES)
    .filter(part => drugsIn(part, true).length === 0)
    .map(part => part.replace(BEFORE_NAME, '').replace(BEHIND_NAME, '').trim())
    .filter(word => word.length >= 2 && !NO_ALLERGEN.test(word));
  return [...drugsIn(told, true).map(known => ({ word: known.word, known })), ...others.map(word => ({ word }))];
}

/** The rules that an allergy falls under. */
export function rulesOf(entry: string): AllergyRule[] {
  const allergens = allergensIn(entry);
  return ALLERGY_RULES.filter(({ drugs }) => allergens.some(({ known }) => known && isOneOf(known, drugs)));
}

export const hasRule = (known: NamedDrug): boolean => ALLERGY_RULES.some(({ drugs }) => isOneOf(known, drugs));

/** 青霉素 and 头孢 are classes that a rule speaks of; 阿莫西林 is a drug, 阿咖酚散 more than 阿司匹林, and 他汀 a class without one. */
export const isRuleClass = ({ known }: Allergen): boolean =>
  known?.drugs.every(name => known.classes.some(of => of === name)) === true && hasRule(known);

/** Whether a drug is what the allergy is to: 卡马西平 for 得理多, 艾司奥美拉唑 for 奥美拉唑 and back, any statin for 他汀. */
export function isAllergyTo({ known }: Allergen, drug: NamedDrug): boolean {
  if (!known) return false;
  // 红霉素 has a rule, which knows its kin: 柔红霉素 is none.
  const isKind = (name: string) =>
    !hasRule(known) &&
    known.drugs.some(allergen => name.endsWith(allergen) || name === allergen.replace(/^(?:艾司|[左右])/, ''));
  return isOneOf(drug, known.drugs) || drug.drugs.some(isKind);
}
