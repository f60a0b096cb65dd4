import { drugsIn, type NamedDrug, replaceDrugs } from '#/content/drugs/drugsIn';
import { withoutAllergyDenials } from './allergyDenials';
import { allergyRulesFor, hasAllergyRule, REACTIONS } from './allergyEntry';
import { allergyLines } from './allergyLines';
import { WITH_AMBIGUOUS_NAMES } from './mentions';

// This file finds the allergies in a text. It puts the drugs in ‹›, and removes 过敏 (allergy) wherever no allergy is
// stated. The drugs that then stand beside 过敏 are the allergens.

/** Replaces 阳性 (positive) after a skin test by 过敏 (allergy): "青霉素皮试阳性" becomes "青霉素皮试过敏". */
function positiveTestsToAllergies(text: string): string {
  const withSingleTests = text.replace(/(皮试[^,;。阴假]{0,30}?)阳性/g, '$1过敏');
  // Excludes texts about 药敏, a test that shows which drugs harm the bacteria.
  const mayListSkinTests = /皮试|过敏原/.test(text) && !text.includes('药敏');
  if (!mayListSkinTests) return withSingleTests;
  return withSingleTests.replace(/(›类?)(?:阳性|\+(?=[),;。、]|$))/g, '$1过敏');
}

/** Endings of the names of drugs that treat allergies: 氯雷他定 (loratadine), 地塞米松 (dexamethasone). */
const ALLERGY_DRUG_ENDING = '他定|利嗪|那敏|替芬|斯汀|拉明|丙嗪|司特|奈德|[米尼]松|地米|尼龙|利啶|酸钙|维生素C';
/**
 * The bracket between a drug and 过敏 (allergy): "青霉素（过敏）". "头孢曲松（过敏者禁用）" is excluded, because it is only advice. Drugs
 * that treat allergies are excluded, too.
 */
const BRACKET_BEFORE_ALLERGY = new RegExp(
  `(?<=(?<!${ALLERGY_DRUG_ENDING})›[^\\s,;。()]{0,3})\\s?\\([^(),;。‹]{0,8}(?=过敏(?:史|反应|性(?:休克|反应|皮))?[\\s,;!?)])`,
  'g',
);

/**
 * The place where the text changes from allergies to another field: "过敏：青霉素 用药：头孢" (medication). Parts of the allergy
 * field are excluded: "过敏史：有 药物：青霉素" (drug).
 */
const NEXT_FIELD = new RegExp(
  '(?=(?:[用服]药|服用|治疗|方案|医嘱|处方|处理|诊断|(?<!敏)史):)|' +
    '(?<=[\\s|])(?<!:有?\\s)(?=(?!(?:药[物品](?:名称)?|食物|种类|具体|名称|反应|表现|其他):|[一-龥]*过敏)[一-龥]{2,8}:)',
  'g',
);
/** The place where a list of allergies ends and the present treatment begins: "过敏史：青霉素 目前用头孢" (now takes). */
const PRESENT_TREATMENT = /(?<=\s)(?<!:有?\s)(?=目前|现|正在|长期|拟|予|能)/g;

/** A drug that the patient takes: "肺炎，口服头孢", "长期服阿司匹林". An earlier treatment is excluded: "既往，用青霉素" (formerly). */
const TAKEN_DRUG = '(?:[^往前候][\\s,;]|长期|正在?|现|目前|已)口?[服用吃予给][^\\s,;。]*';
/**
 * The comma or blank between a drug that the patient takes and an allergy: "服阿司匹林，磺胺过敏". "用青霉素，头孢都过敏" is excluded,
 * because 都 (both) means that the patient is allergic to both drugs.
 */
const GAP_AFTER_TAKEN_DRUG = new RegExp(
  `(?=[\\s,])(?<=${TAKEN_DRUG})[\\s,]+(?=‹[^;。都均全也后现起发致]{0,40}过敏)`,
  'g',
);

/** Items in a list of allergies that are no drugs: 海鲜 (seafood), 花粉 (pollen), or a reaction such as 皮疹 (rash). */
const OTHER_ALLERGEN = '海鲜|虾|蟹|芒果|花粉|尘螨|牛奶|鸡蛋|花生|[^,;。‹治抗无未]{0,8}(?:皮疹|休克|喉头水肿)';
/** A reaction (皮疹, rash) a few characters after its drug: "头孢2010年皮疹". Farther away, the word may be an illness. */
const REACTION = `[^,;。‹治抗控无未]{0,8}(?:${REACTIONS})`;
/** Characters after a drug that is no allergen, because it is given (治疗, 静滴), asked about (吗) or denied (无, …). */
const NO_ALLERGEN_CHARACTERS = '治感炎控降滴服用量耐吗无不…';
/** Text after a drug in a list of allergies: "类药物" (its class), "：皮疹" (a reaction) or "、磺胺" (the next drug). */
const AFTER_ALLERGEN = `(?:类|等|药物?|抗生素|钠|缓释|肠溶|片|胶囊|注射液)*(?:${REACTION}|[、和及][^,;。\\d抗${NO_ALLERGEN_CHARACTERS}]*)?`;
/** An item in a list of allergies: "2. 头孢", "芒果" (mango). */
const LIST_ITEM = `(?:\\d[.、)]\\s*|-\\s*|药物:?\\s*)?(?:‹[^›]*›${AFTER_ALLERGEN}|${OTHER_ALLERGEN})`;
/** Further items in a list of allergies: "，芒果；头孢". A question ("，头孢能用吗") or a treatment ("；肝素抗凝") ends the list. */
const FURTHER_ITEMS = `(?:[,;]\\s*${LIST_ITEM}|,\\s*‹[^›]*›[^,;。\\d${NO_ALLERGEN_CHARACTERS}]*)\\s*(?=[,;。]|$)`;

/** The drugs before 过敏 (allergy): "青霉素、头孢过敏". */
const DRUGS_BEFORE = '(?<=^|[\\s,;。!?(]|、(?=过敏))((?:[^\\s,;。!?(]*[^\\s,;。!?(、])?)';
/** The drugs after 过敏 (allergy): "过敏史：青霉素" (allergies: penicillin), "过敏性休克（青霉素）" (allergic shock). */
const DRUGS_AFTER = `(?:史|[^\\s,;。:(]{0,12}[:(])([^,;。]{0,200}(?:${FURTHER_ITEMS})*)`;
const ALLERGY_WORD_WITH_DRUGS = new RegExp(`${DRUGS_BEFORE}过敏(?=${DRUGS_AFTER}|)`, 'g');

const markedDrugsIn = (words = '') => words.match(/(?<=‹)[^›]*/g);

/** The gap between two drugs of a list: "‹青霉素› ‹头孢›". A comma is a gap only if 过敏 (allergy) follows in the sentence. */
const GAP_BETWEEN_COMMON_ALLERGENS = /›类?(?:[\s、/]+|,\s*(?=[^;。]{0,60}(?<![不未无])过敏))‹/g;

/**
 * Puts each drug in ‹›, and joins the drugs of a list: "青霉素 头孢过敏" becomes "‹青霉素›、‹头孢›过敏". Only drugs with an allergy
 * rule are joined: in "地高辛 青霉素过敏", 地高辛 (digoxin) is just a drug that the patient takes.
 */
function markDrugs(text: string): string {
  const mark = (drug: NamedDrug) => {
    // "维生素 B1" loses its blank, because a blank separates an allergy from other words.
    const name = drug.word.replaceAll(' ', '');
    const isCommonAllergen = hasAllergyRule(drug);
    return isCommonAllergen ? `‹${name}›` : `«${name}»`;
  };
  const withMarks = replaceDrugs(text, mark, WITH_AMBIGUOUS_NAMES);
  const withSeparateTreatments = withMarks.replace(GAP_AFTER_TAKEN_DRUG, ';');
  const withListsOfCommonAllergens = withSeparateTreatments.replace(GAP_BETWEEN_COMMON_ALLERGENS, '›、‹');
  // «» only kept these drugs out of lists of allergies. Later patterns look for drugs in ‹›, so all drugs get ‹› now.
  return withListsOfCommonAllergens.replaceAll('«', '‹').replaceAll('»', '›');
}

/** Puts a semicolon between an allergy and other facts about the patient, and removes remarks in brackets. */
const separateAllergies = (text: string): string =>
  text
    .replace(BRACKET_BEFORE_ALLERGY, '')
    .replace(NEXT_FIELD, ';')
    .replace(PRESENT_TREATMENT, ';')
    .replace(/\([^()‹敏]*\)/g, '')
    .replace(/›[\s:-]+(?=(?:皮试)?过敏(?!(?:史|药物|原|情况)?:))/g, '›');

/** Returns the ingredients of a compound drug, because each may be the allergen. Any other drug stays as it is. */
function ingredientsOf(drug: string): readonly string[] {
  const ingredients = drugsIn(drug, WITH_AMBIGUOUS_NAMES).flatMap(({ drugs }) => drugs);
  return ingredients.length > 1 ? ingredients : [drug];
}

/** Returns the allergies that a text states: the labels of `ALLERGY_RULES`, or the drug's name if no rule fits. */
export function statedAllergies(text: string): string[] {
  const lines = allergyLines(text);
  if (lines.length === 0) return [];
  const withMarkedDrugs = markDrugs(lines.join('。'));
  const withTestsAsAllergies = positiveTestsToAllergies(withMarkedDrugs);
  const onlyRealAllergies = separateAllergies(withoutAllergyDenials(withTestsAsAllergies));
  const drugs = [...onlyRealAllergies.matchAll(ALLERGY_WORD_WITH_DRUGS)].flatMap(
    ([, beforeAllergyWord, afterAllergyWord]) =>
      markedDrugsIn(beforeAllergyWord) ?? markedDrugsIn(afterAllergyWord) ?? [],
  );
  const allergies = drugs.flatMap(ingredientsOf).flatMap(drug => {
    const labelsOfRules = allergyRulesFor(drug).map(({ allergy }) => allergy);
    return labelsOfRules.length > 0 ? labelsOfRules : drug;
  });
  return [...new Set(allergies)];
}
