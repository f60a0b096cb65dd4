import { drugsIn, type NamedDrug } from '#/content/drugs/drugsIn';
import { ALLERGY_RULES, type AllergyRule } from './allergyRules';
import { belongsToAny, WITH_AMBIGUOUS_NAMES } from './mentions';

/** An entry that denies an allergy. Drugs that begin with 无 (no) are excluded: 无水乙醇, 无环鸟苷, 无味红霉素. */
const DENIAL =
  /^否认|^(?:既往)?(?:无|没有|未)(?!水|环|味).*过敏|(?:阴性|-|不过敏)$|[（(](?:(?:皮试)?(?:阴性|-)|已排除)[）)]?$/;
/** Words that add an allergy to a denial: 但 (but) in "否认食物过敏但青霉素过敏". */
const EXCEPTION = /但|(?<!排)除|阳性|(?:过敏(?!试验|皮试|原)|休克|皮疹).+阴性/;
/** Drugs with a negative skin test (阴性): "头孢皮试阴性" in "青霉素过敏头孢皮试阴性" (allergic only to 青霉素). */
const DENIED_PARTS = /[^/+＋和及与但（(阳敏疹]*阴性/g;

/** Allergic reactions, as they stand beside a drug: "青霉素，全身皮疹". */
export const REACTIONS = '疹|休克|水肿|哮喘|皮炎|瘙痒|反应|困难|下降|恶心|呕吐|胸闷';
/** Words that name no allergen: a denial (暂无), a date (2015年), a reaction (腹泻), or a general word (食物). */
const NOT_AN_ALLERGEN = new RegExp(
  `^(?:[无没未不否待暂]|(?:\\d+.{0,2}|药物|食物|其他|多种)$)|${REACTIONS}|腹泻|发[热烧]|红斑|[腹头]痛|头晕|心[慌悸]|气[促喘]|出血|损害|不详|可疑|严重|轻[度微]`,
);

/** Remarks in brackets. One of the two brackets may be missing, because the entries were split at commas. */
const REMARKS_IN_BRACKETS = /[（(][^）)]*[）)]?|[）)]/g;
const NAME_SEPARATOR = /[/+＋和及与]/;
const WORDS_BEFORE_NAME = /^(?:对|有|曾|既往|自[诉述]|[服使应]用|口服|注射用?|(?:药物)?过敏史?[：:])+/;
const WORDS_AFTER_NAME = /-?(?:类|药物|过敏|皮试|致|引起|后|[：:。]|(?<=.{3})(?:片|胶囊|注射液)).*/;

/** Something that the patient is allergic to. `drug` is missing if the word is no known drug: 海鲜 (seafood). */
export type Allergen = { word: string; drug?: NamedDrug };

/** Returns the allergens in one entry for allergies: 青霉素 in "对青霉素过敏", 阿莫西林 in "阿莫西林（皮疹）" (rash). */
export function allergensIn(entry: string): Allergen[] {
  if (DENIAL.test(entry) && !EXCEPTION.test(entry)) return [];
  const stated = entry.replace(DENIED_PARTS, '');
  const otherWords = stated
    .replace(REMARKS_IN_BRACKETS, '')
    .split(NAME_SEPARATOR)
    .filter(part => drugsIn(part, WITH_AMBIGUOUS_NAMES).length === 0)
    .map(part => part.replace(WORDS_BEFORE_NAME, '').replace(WORDS_AFTER_NAME, '').trim())
    .filter(word => word.length >= 2 && !NOT_AN_ALLERGEN.test(word));
  const drugs = drugsIn(stated, WITH_AMBIGUOUS_NAMES);
  return [...drugs.map(drug => ({ word: drug.word, drug })), ...otherWords.map(word => ({ word }))];
}

export function allergyRulesFor(entry: string): AllergyRule[] {
  const allergens = allergensIn(entry);
  return ALLERGY_RULES.filter(({ drugs }) => allergens.some(({ drug }) => drug && belongsToAny(drug, drugs)));
}

export const hasAllergyRule = (drug: NamedDrug): boolean =>
  ALLERGY_RULES.some(({ drugs }) => belongsToAny(drug, drugs));

/** True if the allergen is a whole class of drugs with an allergy rule, such as 青霉素 (penicillins). */
export function isClassWithRule({ drug }: Allergen): boolean {
  if (!drug) return false;
  const isClass = drug.drugs.every(name => drug.classes.some(drugClass => drugClass === name));
  return isClass && hasAllergyRule(drug);
}

const VARIANT_PREFIX = /^(?:艾司|[左右])/;
/** True if one drug is a variant of the other: 艾司奥美拉唑 (esomeprazole) and 奥美拉唑 (omeprazole). */
const isVariant = (name: string, allergen: string) =>
  name.endsWith(allergen) || name === allergen.replace(VARIANT_PREFIX, '');

/** True if the allergen is this drug under any of its names, the drug's class, or a variant of the drug. */
export function isAllergyTo({ drug: allergen }: Allergen, drug: NamedDrug): boolean {
  if (!allergen) return false;
  if (belongsToAny(drug, allergen.drugs)) return true;
  // If a rule lists the related drugs, names aren't compared: 柔红霉素 only sounds like 红霉素 (erythromycin).
  const doesRuleListAllRelatedDrugs = hasAllergyRule(allergen);
  if (doesRuleListAllRelatedDrugs) return false;
  return drug.drugs.some(name => allergen.drugs.some(allergenName => isVariant(name, allergenName)));
}
