import { rulesOf } from './allergyEntry';
import { ALLERGY_RULES } from './allergyRules';
import { NAME_ENDS } from './weightDoses/drugNames';

// Every drug of a text becomes one character, so that few patterns have to know names: from \uE000 on where a rule has it,
// else from \uF000 on. A 过敏 that tells of an allergy becomes a ‡.

const NAMES = ALLERGY_RULES.flatMap(({ mentions, typedAs, shortNames }) =>
  [mentions, typedAs, shortNames].flatMap(pattern => pattern?.source ?? []),
);
const OF_RULE = new RegExp(`(?:${NAMES.join('|')})(?:钠?(?:克拉维酸钾?|(?:他唑|舒)巴坦钠?))?`, 'g');
const ENDS = NAME_ENDS.split(' ').filter(end => /[一-龥]/.test(end));
/** They are known by their ends. Before them stand "既往", "对", "肺炎" and the like. */
const OTHER = new RegExp(
  `(?:对(?=乙酰)|(?![对有或药无往曾认说子妇过敏用服滴注射输打和及与后时者予给史炎病症染岁床亲母诉述])[一-龥]){0,5}(?:${ENDS.join('|')}|妥因|杉醇|曲南|嘌醇|糖酐|疫苗|抗毒素|TAT|乳胶|酒精|铂)(?<!肾上腺素|结核菌素|[药类量便了下多])`,
  'g',
);

/** "皮试阳性", "皮试（+）" */
const TESTED = /(?:皮试|过敏试验)[^\s,;。、阴假-]{0,4}(?:阳性|\(\+\)?)/g;
/** "其母孕期青霉素过敏", but not "姐姐提供病史 青霉素过敏" or "母亲诉患儿青霉素过敏". */
const RELATIVE =
  /(?:父|母(?!乳)|[爸妈哥弟姐妹]|爷爷|奶奶|外[公婆]|姥[姥爷]|丈夫|妻子|老[公婆伴]|爱人|配偶|家族)亲?\s?(?:(?![诉述说陪他她患孩宝])[^\s,;。、/(])*?/;
/** "否认食物、青霉素过敏史", "无青霉素、头孢过敏史" and "会不会过敏", but not "无基础病 青霉素过敏". */
const DENIED = new RegExp(
  `(?:否认\\s*(?:(?!过敏)[^\\s,;。])*?|(?:[不无未没抗]|没有|是否|预防)(?:[对有诉会是]|(?:明[确显]|已知|发现|食物|药物|其他)[及和、]?)*|${RELATIVE.source})(?:[\uE000-\uF8FF][^,;。]*?)?过敏`,
  'g',
);
/** Neither "过敏性鼻炎", "过敏原检查" nor "青霉素过敏史不详". */
const SAID = /过敏(?!性(?!休克|反应|皮[炎疹])|原(?!:)|试验|史?:?(?:\(?阴性|不详|\(-)|史?:(?:无|否认)|[吗么])/g;

/** "过敏史：青霉素，头孢" goes on behind the comma, "过敏史：青霉素，头孢能用吗" doesn't. */
const LISTED = /[,;](?=\s*[\uE000-\uF8FF](?!\s?\d)[^,;。能可吗治量‡]*(?:[,;。]|$))/g;
/** Also before "（青霉素过敏）" and " 过敏史：青霉素". */
const CLAUSE = /[,;。!?]|\((?=[^()]*‡)|\s(?=[^\s\uE000-\uF8FF]*‡(?:(?:史|药物|原)?:|史\s[\uE000-\uF8FF]))/;
/** In one word with the allergy, or in a list before it. Over a blank it may be a drug that is given. */
const BEFORE =
  /[\uE000-\uF8FF](?=[^\s、/]*\s?‡|类?(?:药物?)?[、/+)]\S*\s?‡)|[\uE000-\uEFFF](?=类?(?:药物?)?\s(?:[\uE000-\uEFFF]类?\s)*\S*\s?‡)/g;
/** "过敏史：青霉素" and "过敏性休克（青霉素）" */
const BEHIND = /‡(?:(?:史|药物|原)?:|史\s|[^\s:]*\()(.*)/;

function namedIn(clause: string): readonly string[] {
  if (!clause.includes('‡')) return [];
  return clause.match(BEFORE) ?? BEHIND.exec(clause)?.[1]?.match(/[\uE000-\uF8FF]/g) ?? [];
}

/** The allergies that a question or a diagnosis tells: labels of `ALLERGY_RULES` where one fits, else the drug's own name. */
export function toldAllergies(text: string): string[] {
  if (!/过敏|皮试/.test(text)) return [];
  const drugs = new Map<string, string>();
  const markedFrom = (first: number) => (drug: string) => {
    const mark = String.fromCharCode(first + drugs.size);
    drugs.set(mark, drug);
    return mark;
  };
  const marked = text
    .normalize('NFKC')
    .replace(/\n/g, '。')
    .replace(TESTED, '过敏')
    .replace(OF_RULE, markedFrom(0xe000))
    .replace(OTHER, markedFrom(0xf000))
    .replace(DENIED, '否认')
    .replace(SAID, '‡')
    .replace(/\([^()\uE000-\uF8FF‡]*\)/g, '')
    .replace(/\s*([、/])\s*/g, '$1')
    .replace(LISTED, '、');
  const allergies = marked
    .split(CLAUSE)
    .flatMap(namedIn)
    .flatMap(mark => {
      const drug = drugs.get(mark)!;
      const groups = rulesOf(drug).map(({ allergy }) => allergy);
      return groups.length > 0 ? groups : drug;
    });
  return [...new Set(allergies)];
}
