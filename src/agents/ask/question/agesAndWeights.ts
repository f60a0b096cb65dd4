import { CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { either } from '#/core/text/patterns';
import { parseAge } from '#/workbench/patients/age';
import { type AgeRange, CHILDBEARING, type Description } from './description';
import { NOT_A_COUNT_PATTERN } from './figures';
import { normalizeQuestion } from './normalizeQuestion';
import { DOCTORS_FAMILY_PATTERN, RELATIVE_PATTERN } from './relatives';

/** Above any child whose age isn't known. */
const GROWN_UP: AgeRange = [CHILD_BELOW_YEARS + 0.5, 120];

/** Words about a patient's relatives: "妻子 78 岁", "妊娠期糖尿病母亲的孩子". The doctor's own, "我女儿 5 岁", are in group 1. */
const OF_KIN = new RegExp(
  `(${DOCTORS_FAMILY_PATTERN})|(?:^(?:怀孕|早孕|妊娠期)[^\\d,。;?]*)?(?:${RELATIVE_PATTERN}|家[里中]老人)[^,。;?]*`,
  'g',
);

/** Limits and earlier years are nobody's age: "年龄大于75岁", "他60岁时心梗过". */
const AGED = '(?<![\\d.]|[<>≤≥~\\-于过满足到往]\\s?)';
const TODAY = '(?!\\d+个?月|\\s*(?:及?以|时|[内前后起者内份]|疗程|来|没))';
/** A small figure right behind them that measures nothing makes them a date or a period: "12月28日", "3个月2盒". */
const MONTHS = `\\d{1,2}\\s*个?[多半]?月${TODAY}(?!(?:[12]?\\d|3[01])(?![\\d.]|\\s*(?:kg|公斤|千克|斤|度|°|天)))`;

const AGES = new RegExp(
  either(
    // "1岁半", "45y", "80多岁"
    `${AGED}\\d+(?:\\.\\d+)?[多来余]?\\s*(?:岁半?|y(?:o|rs?)?(?![a-z]))(?:\\d+个?月)?${TODAY}`,
    // A baby's months: "女8个月便血", "8个月发烧", but not "咳嗽 3 个月", "3个月反复咳嗽" or "孩子1个月瘦了3斤".
    `(?<=[男女儿个宝娃婴弟妹]\\s?)${MONTHS}`,
    `(?<=^|孩子?\\s?|儿科叫会诊\\s)${MONTHS}(?!反复|瘦)`,
    // "3个月大"
    '\\d{1,3}\\s*(?:个?月|天)(?=[大龄]|的?(?:宝宝|婴|娃|[男女患]))',
    // "日龄3天" and "年龄：18天", but not "日龄7天以内".
    '(?<=[日年]龄:?\\s?)\\d+\\s?(?:天|小时)(?![及或]?以|[内后])',
    // "M/45", "M45" and "82男" need no unit, but "男 14 个月" has one.
    `(?<=(?:[男女]性?|年龄)[\\s,/:]{0,4})\\d{1,3}${NOT_A_COUNT_PATTERN}`,
    `(?<=^[mf][\\s,/]{0,4})\\d\\d${NOT_A_COUNT_PATTERN}`,
    '^\\d\\d(?=[\\s,/]*(?:[男女]|[mf](?![a-z])))',
  ),
  'g',
);

/** "生后", "出生后第" and "剖宫产生后", but not in "发生后", "花生后", "医生后", "抗体产生后" or "母乳喂养至生后6个月" */
const SINCE_BIRTH = '(?<![至到])(?:出生后?|(?<![出发花医]|[^早宫顺]产)生后)[第满已经才约近\\s]{0,3}';
/** Only told of an older child: "生后2周诊断先心病" and "生后3天有过黄疸，现在肺炎", but not "生后2天有窒息史，抽搐". */
const HISTORY =
  '[^,;。]{0,12}(?:诊断|确诊|查出|(?:[曾过术院会]|接种|添加|断奶|早产)[^;。]{0,20}(?:(?<![出发])现|[这此本]次))';

/** A newborn's, if no more is known: "生后半个月，鼻塞", "生后24小时内黄疸" */
const NEWBORN = `${SINCE_BIRTH}(?:\\d+[多余]?\\s?(?:[天日周dh]|小时|分钟)|半个?[月天])(?!${HISTORY})`;

/** "生后 3 天，发热" is told on that day, but "生后3天内" and "生后3天出现黄疸" may be told later. */
const AGE_SINCE_BIRTH = new RegExp(
  `(?<=${SINCE_BIRTH})(?:\\d+\\s?(?:[天日周]|小时)|${MONTHS})(?!\\s?(?:[以内前后起]|[出发]现|开始)|${HISTORY})`,
  'g',
);

/** "男，18天，发热" and "18天，男，发热", but not "老年男，3天" or "顺产一女 3 天" */
const DAYS_BESIDE_SEX = new RegExp(
  either(
    `(?<=(?:^|[\\s,;。:]|患儿)[男女][孩婴]?[\\s,/、]{0,2})(?:\\d{1,2}\\s?[天周]|${MONTHS})(?=[\\s,/、]|$)`,
    '^\\d{1,2}\\s?[天周](?=[\\s,]{1,2}[男女](?:[\\s,孩婴]|$))',
  ),
);

/** For how long an age holds that is told so, in years. */
function lasting(word: string, from: number): number {
  if (/[多来余]\s*岁/.test(word)) return 9;
  if (Number.isInteger(from)) return 0.99;
  return /[天日周时]/.test(word) ? 1 / 52 : 1 / 12;
}

function ageOf(word: string): AgeRange[] {
  const from = parseAge(/[岁月周天日时]/.test(word) ? word.replace(/[来余]/, '多') : `${/\d+/.exec(word)}岁`);
  return from === undefined ? [] : [[from, from + lasting(word, from)]];
}

const agesBy = (pattern: RegExp, text: string): AgeRange[] => (text.match(pattern) ?? []).flatMap(ageOf);

/** Also those of kin. "2岁，生后3天有窒息史" tells one age, but "母亲30岁，生后3天" two. */
export function agesIn(question: string): AgeRange[] {
  const text = normalizeQuestion(question);
  const ages = agesBy(AGES, text);
  return ages.some(([from]) => from < CHILD_BELOW_YEARS) ? ages : [...ages, ...agesBy(AGE_SINCE_BIRTH, text)];
}

/**
 * Up to nine days with a sore throat (咽), a cough (咳) or a rash (疹) are the length of an illness: "男，5天，发热咽痛".
 * "女，5天，咳嗽，吃奶差" is excluded, because a child who is fed milk (奶) may be a newborn.
 */
const isIllForDays = (text: string): boolean =>
  /^\d\s?天/.test(DAYS_BESIDE_SEX.exec(text)?.[0] ?? '') && /[咽咳疹]/.test(text) && !/[婴奶]/.test(text);

/** "男，18天，发热" tells a newborn's age or, where the word for a child is missing, for how long a grown-up has been ill. */
function daysBesideSex(text: string): AgeRange[] {
  const days = agesBy(DAYS_BESIDE_SEX, text);
  return days.length === 0 || /[婴孩儿宝娃]/.test(text) ? days : [GROWN_UP, ...days];
}

const NO_PERIOD_OR_DOSE = '(?!\\s*(?:[\\d.个天周月%/~多降-]|m?[lg](?![a-z])))';
const WEIGHT = new RegExp(
  [
    // "90斤，依诺肝素", "5岁18kg"
    '(?:^|[,;。]\\s*|[岁男女人]\\s*)(\\d+(?:\\.\\d+)?)\\s*(kg|公斤|千克|斤)(?![以/])',
    // "体重 48 kg", but not "理想体重 55 kg", "出生体重 3.2 kg" or "体重涨了 10 斤".
    `(?<![想准整生瘦时])体重[是为约:\\s]*(\\d\\d?(?:\\.\\d+)?${NO_PERIOD_OR_DOSE})\\s*(斤)?`,
  ].join('|'),
  'g',
);

const weightsIn = (text: string): number[] =>
  Array.from(text.matchAll(WEIGHT), ([, kg, unit, told, jin]) => Number(kg ?? told) / ((unit ?? jin) === '斤' ? 2 : 1));

/** "孕39周剖的" is over. */
const WEEKS =
  /(?:孕|妊娠|停经)\s*(\d+)(?:\s*\+\s*\d)?\s*([周天])(?![^,]{0,4}[生产剖])|^(\d\d)\s*(?:\+\s*\d)?\s*周(?=[\s,孕])/g;

/** "孕34周，产后要换药吗" may be asked before the birth, and "孕39周，产后头痛" behind it. */
const weeksIn = (text: string): number[] => [
  ...(/产后|剖宫产术后/.test(text) ? [0] : []),
  ...Array.from(text.matchAll(WEEKS), ([, count, unit, alone]) => Number(count ?? alone) / (unit === '天' ? 7 : 1)),
];

/** "女，29岁", "83岁男" and "中年男性", but not "男性乳房发育". */
const ofSex = (sex: string) => `(?:^|[^一-龥]|年轻?|患者)${sex}(?:性(?!激素|乳)|[的孩童婴宝]|[^一-龥]|$)|岁的?${sex}`;

/** "中年男性", "青年人，气胸" and "BP 80/45，成人患者", but not "青年人也会得吗" or "成年男性的剂量". */
const DESCRIBED_GROWN_UP = `(?:^|[\\s,。;]|患者|病人|[一换][名位个]?)[为系]?${either(
  '(?:[青中壮成]{1,2}年|年轻|育龄|高龄|成人)(?:[男女](?:性|(?!性))|妇女|患者|病人)',
  '(?:[青中]年|年轻)人',
)}(?![也都的和能]|会得|[多常]见|可以|剂量|用[量的]|正常值)`;

/**
 * At its start "成人，胸痛" and "成人高钾血症怎么处理" are about a grown-up; "成人剂量怎么换算", "成人退烧药能给他吃吗" and
 * "成人，孩子都能吃吗" go on about the child.
 */
const BEGINS_WITH_GROWN_UP = `^(?!.*(?:孩子|儿童|小孩))(?:一[名位个]?)?成年?人${either(
  '[\\s,。;:呢](?!\\s*\\d)',
  '[^,。药片量用了]{1,9}(?:怎么[处治]|[炎癌瘤衰梗塞毒喘病症克停厥](?:怎么|[,。;]))',
)}`;

/**
 * A clause that begins with a child: "小儿惊厥，安定推多少". "小儿麻痹后遗症" and "儿童期哮喘" are excluded, because adults have them,
 * too. "儿童布洛芬能给他吃吗" is excluded, because 他 is the patient.
 */
const BEGINS_WITH_CHILD = '(?:^|[\\s,;。:])(?:儿童(?!期|时|医院|.*给[他她])|小儿(?!子|媳|科|麻痹))';

/** Words for a child that has been born: "怀孕36周生的". 先兆早产 (threatened preterm labour) is excluded. */
const BORN_CHILD = '宝宝|孩子|娃|(?<!胎)儿|(?<!先兆)早产|出生|[生剖][的后]';

/**
 * A question about a pregnant or nursing woman: "怀孕能吃布洛芬吗". "怀孕时血糖高，宝宝要查吗" is excluded, because it is about
 * the child. In a plain question, 胎 stands for the baby of a nursing woman.
 */
const ABOUT_MOTHER = `^(?!.*(?:${BORN_CHILD}))(?:怀孕(?!的?时)|早孕|妊娠期|哺乳期(?!.*胎))`;

/** Words for people of an age, a sex or both. */
const PEOPLE = (
  [
    // "胎儿刚出生，出血 800 ml" is about the mother.
    [`新生儿(?!科)|早产儿|足月儿|(?<![儿子])刚出生(?!时)|日龄|${NEWBORN}`, [0, 0.25]],
    // "哺乳期，宝宝2个月" is about no older child. As wide as hers, the baby's span leaves open which of the two is meant.
    ['胎\\s?\\d+个?月', CHILDBEARING],
    ['胎\\s?\\d+个?月', [-42, 1]],
    ['婴儿', [0, 3]],
    ['宝宝|幼儿|娃', [0, 10]],
    [`${BEGINS_WITH_CHILD}|^孩子|患儿|小孩|小朋友|[男女][孩童婴宝]`, [0, 18]],
    ['小伙|学生|[高初]中生', [6, 45]],
    [`${DESCRIBED_GROWN_UP}|${BEGINS_WITH_GROWN_UP}`, GROWN_UP],
    // "误服老人的降压药" is rather a child's.
    ['(?<![服吃食]了?)(?:老[人年太头]|大[爷妈])', [55, 120]],
    [
      `${ABOUT_MOTHER}|[孕产]妇|产后|剖宫产术后|停经|(?:孕|妊娠)\\s*\\d+\\+?\\d?\\s*周(?![^,]{0,4}[生产剖])`,
      CHILDBEARING,
      'F',
    ],
    [`${ofSex('女')}|\\df(?![a-z])|月经|痛经|卵巢|妇女|姑娘|女士|阿姨|老太`, undefined, 'F'],
    [`${ofSex('男')}|\\dm(?![a-z])|前列腺(?!素)|先生|大爷|老头`, undefined, 'M'],
  ] satisfies [string, AgeRange?, ('F' | 'M')?][]
).map(([words, age, sex]) => ({ words: new RegExp(words), age, sex }));

/** What a plain question says of its patient. Beside an age "宝宝" says nothing more. */
export function describeFromText(text: string): Description {
  const own = text.replace(OF_KIN, '$1 ');
  const people = PEOPLE.filter(({ words }) => words.test(own));
  const ages = agesIn(own);
  const told = ages.length > 0 || isIllForDays(own) ? ages : daysBesideSex(own);
  return {
    age: told.length > 0 ? told : people.flatMap(({ age }) => (age ? [age] : [])),
    sex: people.flatMap(({ sex }) => sex ?? []),
    weight: weightsIn(own),
    weeks: weeksIn(own),
  };
}
