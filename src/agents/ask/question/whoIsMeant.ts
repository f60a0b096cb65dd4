import { ADULT_AGE, CHILD_BELOW_YEARS, type Person } from '#/bedside/critical/person';
import { remembered } from '#/core/state/remembered';
import { nameInAlias } from '#/core/text/knownName';
import { inFigures, withDigits } from '#/core/text/numerals';
import { either, literal } from '#/core/text/patterns';
import { CALLED_PERSON, HONORIFICS, mentionOf } from '#/core/text/personName';
import { ageForLimits, yearsOf } from '#/workbench/patients/age';
import { inCare, type WardPatient } from '#/workbench/patients/patient';
import { CHILDBEARING, type Description, type Span } from './description';

/**
 * Whom a question surely speaks of: a bed, a place or a name; an age, a sex, a weight or weeks in plain forms; a few words
 * for somebody else. What errs stands above the question box, where a tap corrects it: it needs no pattern of its own.
 */
export type Who = Description & {
  /** Whoever was asked about before, this is the next one. */
  begins?: boolean;
};

/** Somebody, and no thing: "下一位" and "急诊来个车祸的", but not "下个月", "下位椎体" or "来个电话". */
const ONE = '(?:一?个|一位)(?!月|疗程|小时|问题|[药抗方办]|电话)';
const NEXT = new RegExp(
  either(`(?:下|另外?|再问|[来收送转]了?|刚到)${ONE}`, '新(?:病人|患者|[来收]的)', '(?:换|还有)一?个(?:病人|患者)'),
);
const KIN = '(?:[爸妈哥弟姐妹]|父亲|母亲|丈夫|妻子|老[公婆伴]|爱人|儿子|女儿|孙[子女]|奶奶|外[公婆])';
/** By its first two characters one and the same person: 急诊来个, 急诊那个. */
const SOMEBODY = either(
  '上一位|隔壁|邻床|旁边[床那]|会诊(?:一?个|:)',
  `(?:我|同事|朋友|邻居)家?的?(?:自己|孩子|同事|朋友|侄|外甥|${KIN})`,
  // "家长问我家宝宝能吃吗" and "被邻居小孩推倒" are about the patient.
  '(?:(?<![一-龥:])我家?的?|(?<![和跟与被过])(?:同事|朋友|邻居|亲戚)家?的?)[大二小]?(?:宝|娃|孩)',
  `(?:急诊|门诊|外院|抢救|留观|观察室|监护|待产|产房|病房|楼[上下]|[ei]?icu)[^,。]{0,3}${ONE}`,
);
/** "心衰那个" */
const ILL = `[一-龥]{1,3}[炎癌瘤衰梗塞血毒喘病](?=那${ONE})`;

const AREA = '(?:\\d+病区|[一-龥]{1,2}科|急诊|抢救?室?|留观?室?|监护室?|产|新|加|\\+|[a-z]*[ci]cu)';
const UNCOUNTED = '(?![\\d.±~-]|\\s*(?:[个次管支片粒单分小天周月年岁升毫]|(?:[mcu]?[glm]|kg|iu|h)(?![a-z])))';
const BEDS = [
  // "15 床低钾", but not "血压 80/50 床头抬高" or "5床旁超声".
  `${AREA}?[\\s-]*(?:\\d+(?:-\\d+)?|[一二三四五六七八九十]+)(?:(?:\\s*号)?床|\\s+床(?!头))(?![旁边位])`,
  `(?<![保残滞])(?:急诊|抢救?室?|留观?室?|[a-z]*[ci]cu)[\\s-]*\\d+号?${UNCOUNTED}`,
  '\\d+号(?=的?(?:病人|患者))',
];
/** "孕3 产2", "经产2胎" and "最新2版" call none. */
const NO_BED = '(?<![a-z\\d./-]|[孕流]\\s?\\d[\\s,]*|[经顺宫最])';
/** Behind a bed or a name: that mother's child. */
const CHILD = `${either(
  '(?<=床)-\\d',
  '[之长次大小二]+[子女宝双]',
  '[大小二]?(?:宝宝|孩子|娃|女儿|儿子|新生儿|婴儿?|bb)',
  '[甲乙](?![硝亢减流肝状功胎强泼氨钴巯酰胺型])',
)}+`;
/** The child that is spoken of is still a part of her, or at her breast. */
const HERS = /胎[心动位]|脐带|乳[头房腺]|[哺喂][乳奶]|估重|入盆/;
/** She herself may be asked about. Else the months of a 胎儿 are an age: "宝宝3个月，喂奶后吐". */
const NURSING = /哺乳期|乳腺炎|乳头/;

/** In half width and small letters, with numbers in digits. */
function plain(typed: string): string {
  const text = withDigits(typed.normalize('NFKC').toLowerCase());
  return HERS.test(text) ? text.replace(/宝宝|孩子|娃/g, NURSING.test(text) ? '胎' : '胎儿') : text;
}

const BED = new RegExp(`(${AREA})?[\\s-]*0*(\\d+(?:-\\d+)?)`);

/** 抢2 of 抢救室2床, 加3 of +3床. */
function bedOf(text: string): string | undefined {
  const [, area = '', number] = BED.exec(inFigures(text).replace('+', '加')) ?? [];
  return number && (/^[一-龥]/.test(area) ? area.charAt(0) : area) + number;
}

const ITS_CHILD = new RegExp(`${CHILD}$`);

/** What a record is called. */
function labelOf(patient: WardPatient) {
  const { id, dx, sex } = patient;
  const alias = plain(patient.alias);
  const child = ITS_CHILD.exec(alias)?.[0] ?? '';
  const name = nameInAlias(patient.alias) ?? alias.slice(0, alias.length - child.length).replace(/.*[\d床]/, '');
  const age = ageForLimits(patient) ?? (child ? 0 : ADULT_AGE);
  return { id, dx, sex, age, alias, bed: bedOf(alias), name, child };
}
type Label = ReturnType<typeof labelOf>;

const TITLE = new RegExp(`^[老小](?=.)|(?<=.)(?:[头的]|${either(...HONORIFICS, '老师')})$`, 'g');

/** 老马, 马大爷 and 德福 may be 马德福. */
function isNamed({ name }: Label, said: string): boolean {
  const [own, called] = [name, said].map(one => one.replace(TITLE, '')) as [string, string];
  return own.startsWith(called) || own.endsWith(called);
}

const idsOf = (labels: readonly Label[]) => labels.map(({ id }) => id).join('|');

const isGrownUp = ({ age }: Label) => age >= CHILD_BELOW_YEARS;

/** The ids of all who may be meant, or else what is nobody's on the ward. */
function meantBy(labels: readonly Label[], bed = '', name = '', child = ''): string {
  const inBed = labels.filter(label => label.bed === bed);
  // "2床" is 抢2床, too, where no other bed has that number.
  const lying = inBed.length > 0 ? inBed : labels.filter(label => label.bed?.replace(/^[^\d加]+/, '') === bed);
  const called = (bed ? lying : labels).filter(label => !name || (bed && !label.name) || isNamed(label, name));
  const [mark] = /[大小长次甲乙\d]/.exec(child) ?? [''];
  const [grownUp, children] = [called.filter(isGrownUp), called.filter(label => !isGrownUp(label))];
  // That of a man or an old woman is a relative, who is there or asks.
  const isHers = child && !grownUp.every(({ sex, age }) => sex === 'M' || age >= CHILDBEARING[1]);
  const own = children.filter(label => label.child.includes(mark));
  const meant = isHers || grownUp.length === 0 ? own : grownUp;
  return idsOf(meant) || (idsOf(grownUp) || bed || name.replace(TITLE, '')) + (child && '-');
}

/** A ward's values change all night, and its beds and names seldom. */
let latest = { source: '', pattern: /(?:)/g };

const wardOf = remembered((patients: readonly WardPatient[]) => {
  const labels = patients.filter(inCare).map(labelOf);
  const names = labels.flatMap(({ name }) => [name, name.slice(1)]).filter(name => name.length > 1);
  const name = either(...names.map(mentionOf), CALLED_PERSON);
  // 产8 is 产8床, too. "加1瓶" is more often a drug.
  const beds = labels.flatMap(({ alias }) => /^[^床]*\d(?![^床]*床)|^(?!加)[一-龥]+\d+(?=床)/.exec(alias) ?? []);
  // Where one bed is called 新5, a newborn without a record may lie in 新8.
  const called = [...beds.map(literal), ...(beds.some(one => /^新\d/.test(one)) ? ['新\\d\\d?(?![种版])'] : [])];
  const bed = either(...called.map(one => `${NO_BED}${one}${UNCOUNTED}`), ...BEDS);
  const calls = `(${bed})[\\s,(]*(${name})?[\\s)的家]*(${CHILD})?|(${name})[\\s)的家]*(${CHILD})?`;
  const source = `${calls}|(${ILL})|${SOMEBODY}`;
  if (latest.source !== source) latest = { source, pattern: new RegExp(source, 'gi') };
  return { labels, pattern: latest.pattern };
});

function calledIn(text: string, ward: readonly WardPatient[]): string[] {
  const { labels, pattern } = wardOf(ward);
  const called: string[] = [];
  text.replace(pattern, (words, bed, name, child, alone, itsChild, illness) => {
    const isCalled = bed ?? alone;
    const ill = illness && idsOf(labels.filter(({ dx }) => dx.includes(illness)));
    called.push(
      isCalled ? meantBy(labels, bed && bedOf(bed), name ?? alone, child ?? itsChild) : ill || words.slice(0, 2),
    );
    return '';
  });
  return called;
}

/** What is said of these is no patient's own: "老伴 78 岁". */
const OF_KIN = new RegExp(`${KIN}[^,。;?]*`, 'g');
/** Limits and earlier years are nobody's age. */
const AGED = '(?<![\\d.]|[<>≤≥~\\-于过满足到往]\\s?)';
const TODAY = '(?!\\d+个?月|\\s*(?:及?以|时|[前后起者内份]|疗程|来|没))';
/** A small figure right behind them that measures nothing makes them a date or a period: "12月28日", "3个月2盒". */
const MONTHS = `\\d+\\s*个?[多半]?月${TODAY}(?!(?:[12]?\\d|3[01])(?![\\d.]|\\s*(?:kg|公斤|千克|斤|度|°|天)))`;
const AGES = new RegExp(
  either(
    `${AGED}\\d+(?:\\.\\d+)?[多来余]?\\s*(?:岁半?|y(?:o|rs?)?(?![a-z]))(?:\\d+个?月)?${TODAY}`,
    // A baby's, and no "咳嗽 3 个月", "3个月反复咳嗽" or "孩子1个月瘦了3斤".
    `(?<=[男女儿个宝娃婴弟妹]\\s?)${MONTHS}|(?<=^|孩子?\\s?)${MONTHS}(?!反复|瘦)`,
    '\\d+\\s*(?:个?月|天)(?=[大龄]|的?(?:宝宝|婴|娃|[男女患]))',
    '(?<=(?:出生|生后)第?|日龄:?\\s?)\\d+\\s?(?:天|小时)(?![及或]?以|[内后])',
    // "男 45 胸痛", "M/45" and "82男"
    `(?<=(?:[男女]性?|年龄)[\\s,/:]*)\\d{1,3}${UNCOUNTED}|(?<=^[mf][\\s,/]*)\\d\\d${UNCOUNTED}`,
    '^\\d\\d(?=[\\s,/]*(?:[男女]|[mf](?![a-z])))',
  ),
  'g',
);
const WEIGHT =
  /(?:^|[,;。]\s*|[岁男女人]\s*)(\d+(?:\.\d+)?)\s*(kg|公斤|千克|斤)(?![以/])|(?<![想准整生瘦时])体重[是为约:\s]*(\d\d?(?:\.\d+)?(?!\s*(?:[\d.个天周月%/~多降-]|m?[lg](?![a-z]))))\s*(斤)?/g;
const WEEKS =
  /(?:孕|妊娠|停经)\s*(\d+)(?:\s*\+\s*\d)?\s*([周天])(?![^,]{0,4}[生产剖])|^(\d\d)\s*(?:\+\s*\d)?\s*周(?=[\s,孕])/g;

/**
 * "成人患者" and "成人高钾血症怎么处理" are about a grown-up; "成人剂量怎么换算" and "成人退烧药能给他吃吗" go on about the
 * child.
 */
const GROWN_UP = either(
  '(?:^|[\\s,。;]|患者|病人|一[名位个]?)为?(?:[青中成]年[男女]|中年人)',
  `^(?:一[名位个]?)?成年?人${either(
    '患者|病人|[男女]',
    '[\\s,。;](?!\\s*\\d)',
    '[^,。药片量用了]{1,9}(?:怎么[处治]|[炎癌瘤衰梗塞毒喘病症克停厥]怎么)',
  )}`,
);
/** "女，28 岁", "45 岁男", "男童" and "中年女性", but no "男科" or "女性激素". */
const ofSex = (sex: string) => `(?:^|[^一-龥]|年|患者)${sex}(?:性(?!激素|乳)|[的孩童婴宝]|[^一-龥]|$)|岁的?${sex}`;
const PEOPLE = (
  [
    ['新生儿(?!科)|早产儿|足月儿|日龄|(?:出生|生后)\\d+[天小]', [0, 0.25]],
    // "哺乳期，宝宝2个月" is about no older child. As wide as hers, the baby's span leaves open which of the two is meant.
    ['胎\\s?\\d+个?月', CHILDBEARING],
    ['胎\\s?\\d+个?月', [-42, 1]],
    ['婴儿', [0, 3]],
    ['宝宝|幼儿|娃', [0, 10]],
    ['^孩子|患儿|小孩|小朋友|[男女][孩童婴宝]', [0, 18]],
    ['小伙|学生|[高初]中生', [6, 45]],
    // Older than whoever a question before may have called 孩子.
    [GROWN_UP, [ADULT_AGE + 1, 120]],
    ['老[人年太头]|大[爷妈]', [55, 120]],
    ['[孕产]妇|产后|剖宫产术后|停经|(?:孕|妊娠)\\s*\\d+\\+?\\d?\\s*周(?![^,]{0,4}[生产剖])', CHILDBEARING, 'F'],
    [`${ofSex('女')}|\\df(?![a-z])|月经|痛经|卵巢|妇女|姑娘|女士|阿姨|老太`, undefined, 'F'],
    [`${ofSex('男')}|\\dm(?![a-z])|前列腺(?!素)|先生|大爷|老头`, undefined, 'M'],
  ] satisfies [string, Span?, ('F' | 'M')?][]
).map(([words, age, sex]) => ({ words: new RegExp(words), age, sex }));

function ageOf(word: string): Span[] {
  const from = yearsOf(/[岁月天时]/.test(word) ? word.replace(/[来余]/, '多') : `${/\d+/.exec(word)}岁`);
  if (from === undefined) return [];
  return [[from, from + (/[多来余]\s*岁/.test(word) ? 9 : Number.isInteger(from) ? 0.99 : 1 / 12)]];
}

/** Also those of kin. */
export const agesIn = (text: string): Span[] => (plain(text).match(AGES) ?? []).flatMap(ageOf);

const NOBODY: readonly WardPatient[] = [];

export function whoIn(question: string, ward = NOBODY): Who {
  const text = plain(question);
  const own = text.replace(OF_KIN, ' ');
  const people = PEOPLE.filter(({ words }) => words.test(own));
  const ages = agesIn(own);
  return {
    called: calledIn(text, ward),
    begins: NEXT.test(text),
    age: ages.length > 0 ? ages : people.flatMap(({ age }) => (age ? [age] : [])),
    sex: people.flatMap(({ sex }) => sex ?? []),
    weight: [...own.matchAll(WEIGHT)].map(
      ([, kg, unit, told, jin]) => Number(kg ?? told) / ((unit ?? jin) === '斤' ? 2 : 1),
    ),
    weeks: /产后|剖宫产术后/.test(own)
      ? [0]
      : [...own.matchAll(WEEKS)].map(([, count, unit, alone]) => Number(count ?? alone) / (unit === '天' ? 7 : 1)),
  };
}

/** By the age that the question names, else by the patient's; where there is neither, any child will do. */
export function isAboutChild(question: string, { age }: Person): boolean {
  const said = whoIn(question).age ?? [];
  const named = said.filter(([from, to]) => to - from <= 1);
  if (named.length === 0 && age !== undefined) return age < CHILD_BELOW_YEARS;
  const spans = named.length > 0 ? named : said;
  return spans.length > 0
    ? spans.every(([from, to]) => from < CHILD_BELOW_YEARS && to <= ADULT_AGE)
    : question.includes('孩子');
}
