import { ALLERGY_RULES, type AllergyRule } from './allergyRules';

/** 无水乙醇, 无环鸟苷 and 无花果 only begin like a denial. */
const DENIAL = /^否认|^(?:既往)?无(?!水|环|花果).*过敏|阴性$|[（(](?:皮试)?阴性[）)]?$/;
/** "否认食物过敏但青霉素过敏" and "青霉素过敏/头孢皮试阴性" deny one allergy and state another. */
const EXCEPTION = /但|除|阳性|(?:过敏(?!试验|皮试|原)|休克|皮疹).+阴性/;

/** The field is split at commas, so a bracket may have lost one of its ends. */
const BRACKETS = /[（(][^）)]*[）)]?|[）)]/g;
const BETWEEN_NAMES = /[/+＋和及与]/;
const BEFORE_NAME =
  /^(?:对(?!乙酰氨基酚|比剂)|有(?!机)|曾|既往|自[诉述]|[服使应]用|口服|注射用?|(?:药物)?过敏史?[：:])+/;
const BEHIND_NAME = /-?(?:类|药物|过敏|皮试|致|引起|后(?!叶)|皮疹|[：:。]|(?<=.{3})(?<!甲状腺)(?:片|胶囊|注射液)).*/;

const isDenial = (entry: string) => DENIAL.test(entry) && !EXCEPTION.test(entry);

const bareName = (words: string) => words.replace(BEFORE_NAME, '').replace(BEHIND_NAME, '').trim();

const namesIn = (entry: string) => entry.replace(BRACKETS, '').split(BETWEEN_NAMES).map(bareName);

/** The rules that an allergy falls under, whether it was chosen or typed, as "对青霉素过敏" or "阿莫西林（皮疹）". */
export function rulesOf(entry: string): AllergyRule[] {
  if (isDenial(entry)) return [];
  const spellings = [entry, ...namesIn(entry)];
  return ALLERGY_RULES.filter(({ mentions, typedAs }) =>
    spellings.some(spelling => mentions.test(spelling) || typedAs?.test(spelling)),
  );
}

/** The names in an allergy that are searched for as they stand. A rule's own name and a short one are left to the rule. */
export function literalNamesOf(entry: string): string[] {
  const isRuleName = (name: string) =>
    ALLERGY_RULES.some(({ allergy, typedAs }) => [bareName(allergy), typedAs?.exec(name)?.[0]].includes(name));
  if (isDenial(entry) || isRuleName(bareName(entry))) return [];
  return namesIn(entry).filter(name => name.length >= 2 && !isRuleName(name));
}
