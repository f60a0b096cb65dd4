import { NAME_ENDS } from '#/bedside/doseCheck/weightDoses/drugNames';
import { cutBy } from '#/core/text/tokens';
import { rulesOf } from './allergyEntry';
import { ALLERGY_RULES } from './allergyRules';
import { either, NAME_LETTER } from './drugs';
import { GENERIC_NAMES } from './genericNames';

// Drugs are put in ‹›, and 过敏 is taken out where it tells of no allergy. What is left names those that stand with it.

const OF_RULE = new RegExp(
  either(...ALLERGY_RULES.flatMap(({ mentions, typedAs }) => (typedAs ? [mentions, typedAs] : mentions))),
  'g',
);

/** Made for the first text that tells an allergy: few diagnoses of a ward do, and its first screen reads them all. */
let cut: ReturnType<typeof cutBy<'marked' | 'drug' | 'other'>> | undefined;

/** Puts the drugs in ‹› that the list names and no rule has marked. */
function withNames(text: string): string {
  cut ??= cutBy({ marked: '‹[^›]*›', drug: GENERIC_NAMES, other: '[^]' });
  return cut(text)
    .map(({ kind, text: piece }) => (kind === 'drug' ? `‹${piece}›` : piece))
    .join('');
}

/** Known by its end. Before it stand "既往", "考虑", "肺炎", "他" and the like, but 倍他司汀 and 他汀 are names. */
const OTHER_DRUG = new RegExp(
  `(?!他(?!汀))(?:(?![有无没往曾说妇母亲史炎病症痛诉虑疑吃打输滴点她人子儿床次前])${NAME_LETTER}){0,5}` +
    `(?:${NAME_ENDS.replaceAll(' ', '|')}|妥因|杉醇|曲南|嘌醇|糖酐|疫苗|抗毒素|TAT|乳胶|酒精|铂|泰能|万古)` +
    '(?<!肾上腺素|结核菌素|他唑|巴坦|克拉维酸钾?|[药类]|吃[了多])(?![^‹]*›)',
  'g',
);

/** "青霉素皮试（+）" and, each with its own sign, "皮试：头孢（-），青霉素（+）" */
const POSITIVE =
  /(?=[阳(+])(?<=皮试(?:[^,;。阴假-]*|(?:(?!药敏)[^。]){0,60}›类?\(?))(?:阳性|\(\+(?=[+),;\s])|\+(?=[),;。]|$))/g;
/** "头孢皮试阴性", "青霉素过敏（否认）", but not "青霉素过敏（否认食物过敏）" */
const DENIED_BEHIND = /‹[^›]*›类?(?:皮试|过敏史?)?(?:[:(]{1,2}\s?)?(?:-|阴性|否认?|无)\)*(?=[\s,;。、]|$)/g;
/** "其母孕期青霉素过敏", but not "母亲诉患儿青霉素过敏" */
const RELATIVE = '(?:[父母爸妈哥弟姐妹]|丈夫|妻子|老[公婆])[^\\s,;。、/(‹›诉述说患孩宝]*';
/** "否认食物、青霉素过敏史" and "无青霉素、头孢过敏史", but not "否认高血压 青霉素过敏" or "无尿、青霉素过敏" */
const DENIED = new RegExp(
  `(?:否认\\s*[^\\s,;。‹敏]*|(?:[不无未没抗]|是否|预防|交叉)(?:[对有]|(?:明确|食物|药物)[及和、]?)*|${RELATIVE})(?:‹[^,;。]*?)?过敏`,
  'g',
);
/** Where 过敏 tells of no allergy. */
const TELLS_NONE = new RegExp(
  [
    // "过敏性鼻炎", "会过敏吗"
    /过敏(?:性(?!休克|反应|皮)|试验|吗)/,
    // "青霉素过敏史不详", "过敏史：未诉", "过敏史无", but not "青霉素过敏（无皮疹）"
    /过敏史?:?(?:阴性|不详|\(-)|过敏史?:(?:暂?无|否认|未|没有|不明)|过敏史?(?:[:(]?(?:无|否认)|[:(][-/])(?=[,;。)]|$)/,
    // "青霉素、食物过敏均否认", but not "青霉素过敏、其余均否认"
    /过敏[^\s,;。:(其余]{0,20}[均都](?:否认|无(?![一-龥]))/,
    // "炉甘石对过敏有用吗"
    /(?<!绝)[对治防]过敏/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'g',
);

/** "青霉素（过敏）" and "青霉素（过敏，皮疹）", but not "头孢曲松（过敏者禁用）" */
const IN_BRACKETS =
  /(?<=(?<!他定|利嗪|那敏|替芬|斯汀|[米尼]松)›[^\s,;。()]{0,3})\s?\((?=(?:既往|曾|有|严重|用后|可疑|皮试)*过敏(?:史|反应|性(?:休克|反应|皮))?[\s,;)])/g;

/** Another field, or what is given now: "过敏：青霉素 用药：头孢", "过敏史：青霉素 目前用头孢". "过敏史：有 药物：青霉素" goes on. */
const NEXT_FIELD =
  /(?<=[\s:])(?=(?!(?:药[物品]|食物|具体|名称|反应|表现|其他):|[一-龥]*过敏)[一-龥]{2,8}:|目前|现|正在|长期|拟|予)/g;

/**
 * Behind a drug that is being given: "冠心病，服阿司匹林，磺胺过敏". An allergy to both may be meant by "用青霉素，头孢都过敏"
 * and "既往，用青霉素，头孢过敏", and where nothing stands before the drugs: "吃青霉素，头孢过敏怎么办".
 */
const BEHIND_GIVEN =
  /(?<=[^往前候][\s,;](?:长期|正在?|口)*[服用吃予给](?!过)[^\s,;。]*)[\s,]+(?=‹[^;。敏都均全也就会有后现起发致]*过敏)/g;

/** A list goes on behind a comma: "过敏史：青霉素，芒果，头孢", but not "过敏史：青霉素，头孢能用吗" */
const NEXT_IN_LIST = /,\s*(?:‹[^›]*›[^,;。吗用治量\d]*|海鲜|虾|蟹|芒果|花粉|尘螨|牛奶|鸡蛋|花生)/.source;
/** Behind a semicolon another sentence may begin: "过敏史：青霉素；头孢", but not "过敏史：青霉素；头孢曲松抗感染" */
const NEXT_IN_LINES = /;\s*(?:\d[.、)]\s*|-\s*|药物:?\s*)?‹[^›]*›(?:类|等|皮疹|休克|\s)*/.source;
const GOES_ON = `(?:${NEXT_IN_LIST}|${NEXT_IN_LINES})(?=[,;。]|$)`;
/** "青霉素、头孢过敏", else "过敏史：青霉素" or "过敏性休克（青霉素）" */
const ALLERGY = new RegExp(
  `((?:[^\\s,;。!?(]*[^\\s,;。!?(、])?)过敏(?=(?:史(?!:)|[^\\s,;。:(]*[:(])([^,;。]+(?:${GOES_ON})*)|)`,
  'g',
);

const drugsIn = (words = '') => words.match(/(?<=‹)[^›]*/g);

const HEADING = /(?:过敏(?:史|药物|原|情况)?|皮试(?:结果)?)[】*\s]*:[】*\s]*$|^[^一-龥]*(?:药物)?过敏史[^一-龥]*$/;
/** What stands below an empty heading: "阿司匹林 100 mg", "用头孢曲松", but not "用青霉素后皮疹" */
const OF_TREATMENT =
  /\d\s*(?:m?g|m?l|[片粒支])|[吗?]|治疗|抗感染|退热|^(?:口?服|静滴|[用予给])(?!.*(?:后|出现|致|引起))/i;

/** The few lines of a long talk that tell of one. A heading that ends its line goes on in the next. */
function tellingLines(text: string): string[] {
  const telling: string[] = [];
  let joint = '';
  for (const line of text.split(/\n\s*/)) {
    if (/过敏|皮试/.test(line)) {
      joint = HEADING.test(line) ? ':' : '';
      telling.push(joint ? line.replace(/[】*:\s]*$/, '') : line);
    } else if (joint && !OF_TREATMENT.test(line)) {
      telling.push(telling.pop() + joint + line);
      joint = ';';
    } else joint = '';
  }
  return telling;
}

/** The allergies that a question or a diagnosis tells: labels of `ALLERGY_RULES` where one fits, else the drug's own name. */
export function toldAllergies(text: string): string[] {
  if (!/过敏|皮试/.test(text)) return [];
  const ofRules = tellingLines(text.normalize('NFKC'))
    .join('。')
    .replace(OF_RULE, '‹$&›')
    .replace(/([阴阳]性)›/g, '›$1')
    .replace(BEHIND_GIVEN, ';')
    // "青霉素 头孢过敏" is a list, "地高辛 青霉素过敏" isn't.
    .replace(/›类?(?:[\s、/]+|,\s*(?=[^;。]*过敏))‹/g, '›、‹');
  const marked = withNames(ofRules)
    .replace(OTHER_DRUG, '‹$&›')
    .replace(POSITIVE, '过敏')
    .replace(DENIED_BEHIND, '…')
    .replace(DENIED, '')
    .replace(TELLS_NONE, '')
    .replace(IN_BRACKETS, '')
    .replace(NEXT_FIELD, ';')
    .replace(/\([^()‹敏]*\)/g, '')
    .replace(/›[\s:]+(?=过敏(?!史?:))/g, '›');
  const drugs = [...marked.matchAll(ALLERGY)].flatMap(([, before, behind]) => drugsIn(before) ?? drugsIn(behind) ?? []);
  const allergies = drugs.flatMap(drug => {
    const groups = rulesOf(drug).map(({ allergy }) => allergy);
    return groups.length > 0 ? groups : drug;
  });
  return [...new Set(allergies)];
}
