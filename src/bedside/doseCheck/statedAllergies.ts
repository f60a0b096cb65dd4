import { drugsIn, type NamedDrug, withDrugs } from '#/content/drugs/drugsIn';
import { withoutAllergyDenials } from './allergyDenials';
import { hasRule, REACTIONS, rulesOf } from './allergyEntry';
import { allergyLines } from './allergyLines';

// Drugs are put in ‹›, and 过敏 is taken out where it tells of no allergy. What is left names those that stand with it.

/** "青霉素皮试阳性" and, each with its own sign, "皮试：头孢阴性，青霉素阳性", but not "药敏：头孢曲松阳性" */
function withPositives(text: string): string {
  const tested = text.replace(/(皮试[^,;。阴假]{0,30}?)阳性/g, '$1过敏');
  return !/皮试|过敏原/.test(text) || text.includes('药敏')
    ? tested
    : tested.replace(/(›类?)(?:阳性|\+(?=[),;。、]|$))/g, '$1过敏');
}

/** How the drugs against allergies are called. */
const TREATS_ALLERGY = '他定|利嗪|那敏|替芬|斯汀|拉明|丙嗪|司特|奈德|[米尼]松|地米|尼龙|利啶|酸钙|维生素C';
/** "青霉素（过敏）" and "青霉素（皮疹、过敏）", but not "头孢曲松（过敏者禁用）" or "氯雷他定（过敏）" */
const IN_BRACKETS = new RegExp(
  `(?<=(?<!${TREATS_ALLERGY})›[^\\s,;。()]{0,3})\\s?\\([^(),;。‹]{0,8}(?=过敏(?:史|反应|性(?:休克|反应|皮))?[\\s,;!?)])`,
  'g',
);

/** Another field: "过敏：青霉素；用药：头孢" and, behind a blank, any but a part of this one, as in "过敏史：有 药物：青霉素" */
const NEXT_FIELD = new RegExp(
  '(?=(?:[用服]药|服用|治疗|方案|医嘱|处方|处理|诊断|(?<!敏)史):)|' +
    '(?<=[\\s|])(?<!:有?\\s)(?=(?!(?:药[物品](?:名称)?|食物|种类|具体|名称|反应|表现|其他):|[一-龥]*过敏)[一-龥]{2,8}:)',
  'g',
);
/** What is given now: "过敏史：青霉素 目前用头孢", but not "过敏史：有 长期用青霉素后皮疹" */
const GIVEN_NOW = /(?<=\s)(?<!:有?\s)(?=目前|现|正在|长期|拟|予|能)/g;

/** "肺炎，口服头孢", "长期服阿司匹林", but not "既往，用青霉素" or, where nothing stands before it, "吃青霉素" */
const GIVEN = '(?:[^往前候][\\s,;]|长期|正在?|现|目前|已)口?[服用吃予给][^\\s,;。]*';
/** The gap in "冠心病，服阿司匹林，磺胺过敏". An allergy to both may be meant by "用青霉素，头孢都过敏". */
const BEHIND_GIVEN = new RegExp(`(?=[\\s,])(?<=${GIVEN})[\\s,]+(?=‹[^;。都均全也后现起发致]{0,40}过敏)`, 'g');

/** What stands in a list of allergies beside drugs. */
const NO_DRUGS = '海鲜|虾|蟹|芒果|花粉|尘螨|牛奶|鸡蛋|花生|[^,;。‹治抗无未]{0,8}(?:皮疹|休克|喉头水肿)';
/** Right behind a drug: "头孢2010年皮疹", "头孢：剥脱性皮炎". Alone, "支气管哮喘" is another illness. */
const REACTION = `[^,;。‹治抗控无未]{0,8}(?:${REACTIONS})`;
/** Behind a drug: it is being given, borne or asked for, as by 治疗, 抗感染, 控制, 静滴, 耐受, 可用吗, 无, or was denied (…). */
const NOT_LISTED = '治感炎控降滴服用量耐吗无不…';
/** "类药物", "曲松钠", "：皮疹" and "、磺胺" behind "头孢", but not "、左氧抗感染" */
const BEHIND_LISTED = `(?:类|等|药物?|抗生素|钠|缓释|肠溶|片|胶囊|注射液)*(?:${REACTION}|[、和及][^,;。\\d抗${NOT_LISTED}]*)?`;
/** "2. 头孢", "芒果" */
const LISTED = `(?:\\d[.、)]\\s*|-\\s*|药物:?\\s*)?(?:‹[^›]*›${BEHIND_LISTED}|${NO_DRUGS})`;
/**
 * A list goes on: "过敏史：青霉素，芒果；头孢", but not "过敏史：青霉素，头孢能用吗". Behind a semicolon another sentence may begin:
 * "过敏史：青霉素；肝素抗凝".
 */
const GOES_ON = `(?:[,;]\\s*${LISTED}|,\\s*‹[^›]*›[^,;。\\d${NOT_LISTED}]*)\\s*(?=[,;。]|$)`;

/** "青霉素、头孢" in front of 过敏 */
const BEFORE = '(?<=^|[\\s,;。!?(]|、(?=过敏))((?:[^\\s,;。!?(]*[^\\s,;。!?(、])?)';
/** "史：青霉素" or "性休克（青霉素" behind it */
const BEHIND = `(?:史|[^\\s,;。:(]{0,12}[:(])([^,;。]{0,200}(?:${GOES_ON})*)`;
const ALLERGY = new RegExp(`${BEFORE}过敏(?=${BEHIND}|)`, 'g');

const namesIn = (words = '') => words.match(/(?<=‹)[^›]*/g);

/** A blank parts what stands with 过敏 from the rest: 维生素 B1 has none in its marks. */
const nameOf = ({ word }: NamedDrug) => word.replaceAll(' ', '');

/** Marks the drugs, and says which of those that have a rule stand in one list. */
const withListedDrugs = (text: string): string =>
  withDrugs(text, drug => (hasRule(drug) ? `‹${nameOf(drug)}›` : `«${nameOf(drug)}»`), true)
    .replace(BEHIND_GIVEN, ';')
    // "青霉素 头孢过敏" is a list, "地高辛 青霉素过敏" isn't.
    .replace(/›类?(?:[\s、/]+|,\s*(?=[^;。]{0,60}(?<![不未无])过敏))‹/g, '›、‹')
    .replaceAll('«', '‹')
    .replaceAll('»', '›');

/** Leaves beside each 过敏 what belongs to it. */
const withoutOthers = (text: string): string =>
  text
    .replace(IN_BRACKETS, '')
    .replace(NEXT_FIELD, ';')
    .replace(GIVEN_NOW, ';')
    .replace(/\([^()‹敏]*\)/g, '')
    .replace(/›[\s:-]+(?=(?:皮试)?过敏(?!(?:史|药物|原|情况)?:))/g, '›');

/** 异丙安替比林 and 对乙酰氨基酚 for 散利痛, each of which has kin of its own */
function alsoOfCompound(drug: string): readonly string[] {
  const contained = drugsIn(drug, true).flatMap(({ drugs }) => drugs);
  return contained.length > 1 ? contained : [drug];
}

/** The allergies that a question or a diagnosis tells: labels of `ALLERGY_RULES` where one fits, else the drug's own name. */
export function statedAllergies(text: string): string[] {
  const lines = allergyLines(text);
  if (lines.length === 0) return [];
  const told = withoutOthers(withoutAllergyDenials(withPositives(withListedDrugs(lines.join('。')))));
  const drugs = [...told.matchAll(ALLERGY)].flatMap(([, before, behind]) => namesIn(before) ?? namesIn(behind) ?? []);
  const allergies = drugs.flatMap(alsoOfCompound).flatMap(drug => {
    const groups = rulesOf(drug).map(({ allergy }) => allergy);
    return groups.length > 0 ? groups : drug;
  });
  return [...new Set(allergies)];
}
