import { CHILD_BELOW_YEARS } from '#/bedside/critical/person';
import { either } from '#/core/text/patterns';
import { parseAge } from '#/workbench/patients/age';
import { type AgeRange, CHILDBEARING_AGES, type Description } from './description';
import { normalizeQuestion } from './normalizeQuestion';
import { NOT_A_COUNT_PATTERN } from './numberPatterns';
import { DOCTORS_FAMILY_PATTERN, RELATIVE_PATTERN } from './relatives';

/** Any age of an adult. It begins half a year above the limit for children, so that the two ranges never overlap. */
const ADULT: AgeRange = [CHILD_BELOW_YEARS + 0.5, 120];

/**
 * Matches a relative and the words about this person, up to the next comma: "妻子 78 岁" (his wife is 78). Group 1 holds a
 * relative of the doctor. Such a relative is the patient: "我女儿 5 岁" (my daughter is 5).
 */
const ABOUT_RELATIVE = new RegExp(
  `(${DOCTORS_FAMILY_PATTERN})|(?:^(?:怀孕|早孕|妊娠期)[^\\d,。;?]*)?(?:${RELATIVE_PATTERN}|家[里中]老人)[^,。;?]*`,
  'g',
);

/** Excludes an age after a word for a limit: "年龄大于75岁" (older than 75). */
const NO_LIMIT_BEFORE = '(?<![\\d.]|[<>≤≥~\\-于过满足到往]\\s?)';
/** Excludes an age that is a limit (以上, and older), a time in the past (时, at that age) or a treatment time (疗程). */
const NO_LIMIT_OR_TIME_AFTER = '(?!\\d+个?月|\\s*(?:及?以|时|[内前后起者内份]|疗程|来|没))';
/**
 * An age in months. It is excluded if another small number follows, because it then belongs to a date or an amount:
 * "12月28日" (28 December), "3个月2盒" (2 boxes for 3 months). But a weight or a temperature may follow.
 */
const MONTHS = `\\d{1,2}\\s*个?[多半]?月${NO_LIMIT_OR_TIME_AFTER}(?!(?:[12]?\\d|3[01])(?![\\d.]|\\s*(?:kg|公斤|千克|斤|度|°|天)))`;

const AGES = new RegExp(
  either(
    // An age in years: "1岁半" (one and a half), "45y", "80多岁" (over 80).
    `${NO_LIMIT_BEFORE}\\d+(?:\\.\\d+)?[多来余]?\\s*(?:岁半?|y(?:o|rs?)?(?![a-z]))(?:\\d+个?月)?${NO_LIMIT_OR_TIME_AFTER}`,
    // Months after the sex or a word for a child: "女8个月" (girl, 8 months).
    `(?<=[男女儿个宝娃婴弟妹]\\s?)${MONTHS}`,
    // Months at the beginning or after 孩子 (child): "8个月发烧". "3个月反复咳嗽" (coughing for 3 months) is excluded.
    `(?<=^|孩子?\\s?|儿科叫会诊\\s)${MONTHS}(?!反复|瘦)`,
    // Months or days before 大 (old) or a word for a child: "3个月大" (3 months old).
    '\\d{1,3}\\s*(?:个?月|天)(?=[大龄]|的?(?:宝宝|婴|娃|[男女患]))',
    // Days after 日龄 or 年龄 (age): "日龄3天" (3 days old). "日龄7天以内" (up to 7 days) is excluded, because it is a limit.
    '(?<=[日年]龄:?\\s?)\\d+\\s?(?:天|小时)(?![及或]?以|[内后])',
    // An age without a unit, next to the sex: "男45", "M/45", "82男". "男 14 个月" (14 months) and "男12床" (a bed) are excluded.
    `(?<=(?:[男女]性?|年龄)[\\s,/:]{0,4})\\d{1,3}${NOT_A_COUNT_PATTERN}(?!\\s*号?床)`,
    `(?<=^[mf][\\s,/]{0,4})\\d\\d${NOT_A_COUNT_PATTERN}`,
    '^\\d\\d(?=[\\s,/]*(?:[男女]|[mf](?![a-z])))',
  ),
  'g',
);

/**
 * The words 生后 or 出生后 (since birth). 发生后 (after it happened) and 医生后 (after the doctor) are excluded, because they only
 * contain the characters 生后. "母乳喂养至生后6个月" (breast-fed until month 6) is excluded, because it gives a limit.
 */
const SINCE_BIRTH = '(?<![至到])(?:出生后?|(?<![出发花医]|[^早宫顺]产)生后)[第满已经才约近\\s]{0,3}';
/**
 * Words after a time since birth which show that the child is older now: "生后2周诊断先心病" (heart defect diagnosed at 2
 * weeks). Some words show this only together with 现在 (now): "生后3天有过黄疸，现在肺炎" (had jaundice at 3 days, now pneumonia).
 */
const PAST_EVENT =
  '[^,;。]{0,12}(?:诊断|确诊|查出|(?:[曾过术院会]|接种|添加|断奶|早产)[^;。]{0,20}(?:(?<![出发])现|[这此本]次))';

/** A time since birth: "生后24小时内黄疸" (jaundice within 24 hours). If no age is given, the patient counts as a newborn. */
const TIME_SINCE_BIRTH = `${SINCE_BIRTH}(?:\\d+[多余]?\\s?(?:[天日周dh]|小时|分钟)|半个?[月天])(?!${PAST_EVENT})`;

/**
 * A time since birth that is the child's present age: "生后 3 天，发热" (3 days after birth, fever). "生后3天内" (within 3 days)
 * and "生后3天出现黄疸" (jaundice since day 3) are excluded, because the child may be older now.
 */
const AGE_SINCE_BIRTH = new RegExp(
  `(?<=${SINCE_BIRTH})(?:\\d+\\s?(?:[天日周]|小时)|${MONTHS})(?!\\s?(?:[以内前后起]|[出发]现|开始)|${PAST_EVENT})`,
  'g',
);

/**
 * An age in days, weeks or months next to the sex: "男，18天，发热" (male, 18 days, fever). "老年男，3天" (old man, 3 days) is
 * excluded, because these are the days of his illness.
 */
const TIME_BESIDE_SEX = new RegExp(
  either(
    `(?<=(?:^|[\\s,;。:]|患儿)[男女][孩婴]?[\\s,/、]{0,2})(?:\\d{1,2}\\s?[天周]|${MONTHS})(?=[\\s,/、]|$)`,
    '^\\d{1,2}\\s?[天周](?=[\\s,]{1,2}[男女](?:[\\s,孩婴]|$))',
  ),
);

/** Returns how many years older than the stated age a person may be: 9 for "80多岁" (over 80), and almost 1 for "3岁". */
function possibleExtraYears(ageText: string, years: number): number {
  if (/[多来余]\s*岁/.test(ageText)) return 9;
  if (Number.isInteger(years)) return 0.99;
  const oneWeek = 1 / 52;
  const oneMonth = 1 / 12;
  return /[天日周时]/.test(ageText) ? oneWeek : oneMonth;
}

/** Returns the ages that a text like "3个月" may mean, or none. A number without a Chinese unit is in years. */
function readAge(ageText: string): AgeRange[] {
  const hasUnit = /[岁月周天日时]/.test(ageText);
  const years = parseAge(hasUnit ? ageText.replace(/[来余]/, '多') : `${/\d+/.exec(ageText)}岁`);
  return years === undefined ? [] : [[years, years + possibleExtraYears(ageText, years)]];
}

const readAges = (pattern: RegExp, text: string): AgeRange[] => (text.match(pattern) ?? []).flatMap(readAge);

/**
 * Returns all ages in a question, also those of relatives. A time since birth is ignored if a child's age is given:
 * "2岁，生后3天有窒息史" (2 years, asphyxia 3 days after birth). It is not ignored after an adult's age: "母亲30岁，生后3天" (mother).
 */
export function agesIn(question: string): AgeRange[] {
  const text = normalizeQuestion(question);
  const ages = readAges(AGES, text);
  const hasChildsAge = ages.some(([from]) => from < CHILD_BELOW_YEARS);
  return hasChildsAge ? ages : [...ages, ...readAges(AGE_SINCE_BIRTH, text)];
}

/**
 * True if "3天" (3 days) next to the sex is the length of an illness and not an age. This is so if the question mentions
 * a sore throat (咽), a cough (咳) or a rash (疹), but no milk (奶), because then the patient may be a newborn.
 */
const hasIllnessDurationBesideSex = (text: string): boolean =>
  /^\d\s?天/.test(TIME_BESIDE_SEX.exec(text)?.[0] ?? '') && /[咽咳疹]/.test(text) && !/[婴奶]/.test(text);

/**
 * Returns the ages that "男，18天，发热" (male, 18 days, fever) may mean. Without a word for a child, the 18 days may be the
 * length of an adult's illness, so the range of all adult ages is returned, too.
 */
function agesBesideSex(text: string): AgeRange[] {
  const ages = readAges(TIME_BESIDE_SEX, text);
  const isSurelyChild = /[婴孩儿宝娃]/.test(text);
  return ages.length === 0 || isSurelyChild ? ages : [ADULT, ...ages];
}

const NO_PERIOD_OR_DOSE = '(?!\\s*(?:[\\d.个天周月%/~多降-]|m?[lg](?![a-z])))';
const WEIGHT = new RegExp(
  [
    // A weight at the beginning of a clause, or right after an age or the sex: "90斤，依诺肝素" (45 kg), "5岁18kg".
    '(?:^|[,;。]\\s*|[岁男女人]\\s*)(\\d+(?:\\.\\d+)?)\\s*(kg|公斤|千克|斤)(?![以/])',
    // A weight after 体重 (weight): "体重 48 kg". 理想体重 (ideal weight) and 出生体重 (birth weight) are excluded.
    `(?<![想准整生瘦时])体重[是为约:\\s]*(\\d\\d?(?:\\.\\d+)?${NO_PERIOD_OR_DOSE})\\s*(斤)?`,
  ].join('|'),
  'g',
);

/** Returns weights in kg. One 斤 is half a kilogram. */
const weightsIn = (text: string): number[] =>
  Array.from(text.matchAll(WEIGHT), ([, bareWeight, bareUnit, labelledWeight, labelledUnit]) => {
    const isInJin = (bareUnit ?? labelledUnit) === '斤';
    return Number(bareWeight ?? labelledWeight) / (isInJin ? 2 : 1);
  });

/**
 * Weeks or days of a present pregnancy. "孕39周剖的" (a caesarean at 39 weeks) is excluded, because that pregnancy is over.
 */
const PREGNANCY_LENGTH =
  /(?:孕|妊娠|停经)\s*(\d+)(?:\s*\+\s*\d)?\s*([周天])(?![^,]{0,4}[生产剖])|^(\d\d)\s*(?:\+\s*\d)?\s*周(?=[\s,孕])/g;

/**
 * Returns the possible weeks of pregnancy. The word 产后 (after the birth) adds a 0, because the birth may be over:
 * "孕39周，产后头痛" (39 weeks, headache after the birth). It may also be still to come: "孕34周，产后要换药吗" (another drug then?).
 */
function pregnancyWeeksIn(text: string): number[] {
  const weeks = Array.from(text.matchAll(PREGNANCY_LENGTH), ([, count, unit, weeksAtStart]) =>
    unit === '天' ? Number(count) / 7 : Number(count ?? weeksAtStart),
  );
  return /产后|剖宫产术后/.test(text) ? [0, ...weeks] : weeks;
}

/** Matches the patient's sex: "女，29岁" (female, 29). The disease "男性乳房发育" (breast growth in men) is excluded. */
const sexPattern = (sex: string) =>
  `(?:^|[^一-龥]|年轻?|患者)${sex}(?:性(?!激素|乳)|[的孩童婴宝]|[^一-龥]|$)|岁的?${sex}`;

/**
 * Words that describe the patient as an adult: "中年男性" (middle-aged man), "BP 80/45，成人患者" (adult patient). "青年人也会得吗" (do
 * young people get it, too?) is excluded, because it is about adults in general.
 */
const ADULT_PATIENT = `(?:^|[\\s,。;]|患者|病人|[一换][名位个]?)[为系]?${either(
  '(?:[青中壮成]{1,2}年|年轻|育龄|高龄|成人)(?:[男女](?:性|(?!性))|妇女|患者|病人)',
  '(?:[青中]年|年轻)人',
)}(?![也都的和能]|会得|[多常]见|可以|剂量|用[量的]|正常值)`;

/**
 * A question that begins with 成人 (adult) and an illness is about an adult: "成人，胸痛" (chest pain). "成人退烧药能给他吃吗" (may he
 * take adults' medicine?) is excluded, because it may be about a child.
 */
const BEGINS_WITH_ADULT = `^(?!.*(?:孩子|儿童|小孩))(?:一[名位个]?)?成年?人${either(
  '[\\s,。;:呢](?!\\s*\\d)',
  '[^,。药片量用了]{1,9}(?:怎么[处治]|[炎癌瘤衰梗塞毒喘病症克停厥](?:怎么|[,。;]))',
)}`;

/**
 * A clause that begins with 儿童 or 小儿 (child): "小儿惊厥" (child with a seizure). 小儿麻痹 (polio) is excluded, because adults
 * have it, too. "儿童布洛芬能给他吃吗" (may he take children's ibuprofen?) is excluded, because he may be an adult.
 */
const BEGINS_WITH_CHILD = '(?:^|[\\s,;。:])(?:儿童(?!期|时|医院|.*给[他她])|小儿(?!子|媳|科|麻痹))';

/** Words for a child that is already born: "怀孕36周生的" (born in week 36). 先兆早产 (threatened labour) is excluded. */
const BORN_CHILD = '宝宝|孩子|娃|(?<!胎)儿|(?<!先兆)早产|出生|[生剖][的后]';

/**
 * A question that begins with a pregnancy or with breast-feeding and is about the woman: "怀孕能吃布洛芬吗" (ibuprofen in
 * pregnancy?). A question that mentions her baby (宝宝 or 胎) is excluded: "怀孕时血糖高，宝宝要查吗" (must the baby be tested?).
 */
const ABOUT_MOTHER = `^(?!.*(?:${BORN_CHILD}))(?:怀孕(?!的?时)|早孕|妊娠期|哺乳期(?!.*胎))`;

/** Words that show to which group of people the patient belongs, with the ages and the sex of this group. */
const GROUPS = (
  [
    // "胎儿刚出生，出血 800 ml" (just born, bleeding of 800 ml) is excluded, because the patient is the mother.
    [`新生儿(?!科)|早产儿|足月儿|(?<![儿子])刚出生(?!时)|日龄|${TIME_SINCE_BIRTH}`, [0, 0.25]],
    // Here 胎 stands for a breast-fed baby. The patient may be the mother or the baby, who is up to 1 year old. The
    // baby's range begins at -42 to be as wide as the mother's, because the wider range would be ignored.
    ['胎\\s?\\d+个?月', CHILDBEARING_AGES],
    ['胎\\s?\\d+个?月', [-42, 1]],
    ['婴儿', [0, 3]],
    ['宝宝|幼儿|娃', [0, 10]],
    [`${BEGINS_WITH_CHILD}|^孩子|患儿|小孩|小朋友|[男女][孩童婴宝]`, [0, 18]],
    ['小伙|学生|[高初]中生', [6, 45]],
    [`${ADULT_PATIENT}|${BEGINS_WITH_ADULT}`, ADULT],
    // "误服老人的降压药" (took an old person's drug by mistake) is excluded, because the patient is probably a child.
    ['(?<![服吃食]了?)(?:老[人年太头]|大[爷妈])', [55, 120]],
    [
      `${ABOUT_MOTHER}|[孕产]妇|产后|剖宫产术后|停经|(?:孕|妊娠)\\s*\\d+\\+?\\d?\\s*周(?![^,]{0,4}[生产剖])`,
      CHILDBEARING_AGES,
      'F',
    ],
    [`${sexPattern('女')}|\\df(?![a-z])|月经|痛经|卵巢|妇女|姑娘|女士|阿姨|老太`, undefined, 'F'],
    [`${sexPattern('男')}|\\dm(?![a-z])|前列腺(?!素)|先生|大爷|老头`, undefined, 'M'],
  ] satisfies [string, AgeRange?, ('F' | 'M')?][]
).map(([words, age, sex]) => ({ words: new RegExp(words), age, sex }));

/** Removes words about the patient's relatives. 我妈 (my mother) stays, because the doctor's relative is the patient. */
const withoutPatientsRelatives = (text: string) => text.replace(ABOUT_RELATIVE, '$1 ');

/** Describes the patient by the words of a normalized question. 宝宝 (baby) is used only if the question has no age. */
export function describeFromText(text: string): Description {
  const aboutPatient = withoutPatientsRelatives(text);
  const groups = GROUPS.filter(({ words }) => words.test(aboutPatient));
  const clearAges = agesIn(aboutPatient);
  const mayHaveAgeBesideSex = clearAges.length === 0 && !hasIllnessDurationBesideSex(aboutPatient);
  const statedAges = mayHaveAgeBesideSex ? agesBesideSex(aboutPatient) : clearAges;
  return {
    age: statedAges.length > 0 ? statedAges : groups.flatMap(({ age }) => (age ? [age] : [])),
    sex: groups.flatMap(({ sex }) => sex ?? []),
    weight: weightsIn(aboutPatient),
    weeks: pregnancyWeeksIn(aboutPatient),
  };
}
