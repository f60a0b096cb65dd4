import { countWordsToDigits } from '#/core/text/numerals';
import { either } from '#/core/text/patterns';
import { TIME_BEFORE_PATIENT, WORD_BEFORE_PATIENT } from '#/core/text/personName';
import { NOT_A_COUNT_PATTERN } from './numberPatterns';

// Reads the names of beds. Large wards have several beds with the same number: "东3床" and "西3床", "3楼5床" and "4楼5床".
// All texts must come from `normalizeQuestion`.

const NUMBER = '(?:\\d{1,4}|[一二三四五六七八九十]{1,4})';

/** Part of a hospital. Its name may stand before the number of a bed: "3楼5床", "8A-15床", "东3床", "抢救室2床". */
const AREA = either(
  `${NUMBER}[号#]?(?:病?[区房室]|[楼层组])的?`,
  '(?<![a-z\\d])\\d{0,2}[a-z](?=-?\\d|[区座楼组])(?:[区座楼组]的?)?',
  '[东西南北左右](?:(?:院?区|[院楼侧边])的?)?|[红黄绿]区的?',
  // 我科, 我们科 and 本科 (our department) and 转科 (came from another department) are excluded. No department begins with the
  // end of a word such as 今天 (today): "今天骨科3床".
  '(?![天日晨早午晚上夜里才刚在给我们和了去到说问下看])[一-龥]{1,2}(?<![我们本转])科',
  '(?:心脏?|神经?|普|胸|肾)[内外]科?',
  // Single characters are only read at the start of a clause, because 孕妇 (pregnant woman) and 院内 (in hospital) are no areas.
  '(?<![一-龥])[内外妇儿]',
  '(?:隔离|走廊|重症|普通|特需|日间|vip)(?:病?[区房室])?',
  // "观察3床" may also mean "observe bed 3".
  '手术室|(?:透析|观察)(?:室|(?!\\s*\\d+床))',
  // 加 and + mean an extra bed: 36+1 is the first extra bed beside bed 36. "尿蛋白++ 3床" (protein in the urine) is excluded.
  '急诊|抢救?室?|留观?室?|监护室?|待?产房?|新|加床?|\\d{0,3}\\+(?=\\d)|[a-z]{0,3}[ci]cu',
);
const AREAS = `(?:${AREA}[\\s-]{0,3}){0,2}`;

/** Excludes 床旁 (at the bedside) and 床位 (number of beds). */
const BED_WORD = '(?:\\s*号)?床(?![旁边位])';

/** Patterns that find beds in a question, also those of people without a patient record. */
export const BEDS = [
  // A number with 床 (bed): "15 床 K 2.1". "15 床头" (head of the bed) is excluded.
  `${AREAS}${NUMBER}(?:-\\d{1,3})?[a-z]?(?:${BED_WORD}|\\s{1,3}床(?![头旁边位]))`,
  // A hospital area and a number: "急诊3号胸痛" (emergency room, number 3, chest pain).
  `(?<![保残滞])(?:急诊|抢救?室?|留观?室?|加床|vip|[东西南北]区|[a-z]{0,3}[ci]cu)[\\s-]{0,3}\\d{1,3}号?${NOT_A_COUNT_PATTERN}`,
  // Other areas need 号 (number): "产房2号" (labour room, number 2).
  '(?:产房|手术室|透析室?|观察室?|特需|日间)[\\s-]{0,3}\\d{1,3}号',
  // A number with 病人 or 患者 (patient): "15号病人" (patient number 15).
  '\\d{1,3}号(?=的?(?:病人|患者))',
];

/**
 * Characters that doctors may leave out of a bed's name: 抢救室2床 is also called 抢2, and 东区3床 is also called 东3. The dash
 * stands last, because patterns put these characters in square brackets.
 */
const OPTIONAL_CHARACTERS = '床号#室科病区房院救观护诊-';
/** Before 床 (bed), doctors may also write blanks, 边 (side) and 的: "8B 15床", "东边的3床". */
const OPTIONAL_BEFORE_BED = `边的\\s${OPTIONAL_CHARACTERS}`;

const wordsOf = (text: string): readonly string[] =>
  text.replace(new RegExp(`[${OPTIONAL_BEFORE_BED}]`, 'g'), ' ').match(/\d+|[a-z]+|[一-龥]/g) ?? [];

/** "神内二区6床" has the number 6, and its area is 神, 内 and 2. */
export type Bed = { readonly area: readonly string[]; readonly number: string };

/** Returns the same bed for all ways to write it. */
export function readBed(text: string): Bed | undefined {
  const inDigits = countWordsToDigits(text).replace('+', '加').replace('待产', '待');
  const [, start = '', number, letter = ''] = /^(.*?)0*(\d+)\s*号?床?([a-z]?)\D*$/.exec(inDigits) ?? [];
  return number ? { area: wordsOf(start + letter), number } : undefined;
}

/** Writes a bed always in the same way, however the doctor wrote it. */
export const bedKey = ({ area, number }: Bed): string => [...area, number].join(' ');

const isExtraBed = ({ area }: Bed) => area.includes('加');

/**
 * True if a doctor may call the bed `own` by the name `named`. Its area may be shortened: "二区6床" and "6床" for 神内二区6床. But
 * "2床" is never the extra bed 加2, and "西2床" is not the bed that is simply called 2.
 */
export const mayBeBed = (named: Bed, own: Bed): boolean =>
  named.number === own.number &&
  isExtraBed(named) === isExtraBed(own) &&
  named.area.every(word => own.area.includes(word));

const BED_IN_ALIAS = new RegExp(
  `^${either(
    // All words up to 床 (bed): "2型糖尿病5床", "3床A". The A in "3床A型夹层" (a dissection of type A) is excluded.
    `.*?${NUMBER}[a-z]?\\s*号?床(?:[a-d](?![a-z超型]))?`,
    // The first number after known areas: 12 in "12张建国67岁", "抢2马德福". An age is excluded.
    `${AREAS}\\d+(?:-\\d+|[a-z](?![a-z]))?(?!\\d|个?月|岁)`,
    // A number at the end: "温箱3" (incubator 3).
    '\\D*\\d+号?$',
  )}`,
);

/** Returns the words for the bed in a patient's short name, or an empty text. */
export const bedNameIn = (alias: string): string => BED_IN_ALIAS.exec(alias)?.[0] ?? '';

/** Joins the words of a bed's name. Two numbers must not become one: bed 3 in area 1 is not bed 13. */
const bedNamePattern = (bedName: string, charactersBetweenWords: string) =>
  wordsOf(bedName).join(`[${charactersBetweenWords}]*(?<!\\d\\s*(?=\\d))`);

/** Returns a pattern that matches nothing if there are no names. */
const anyOf = (names: readonly string[]) => (names.length > 0 ? either(...new Set(names)) : '(?!)');

/**
 * Excludes words that only look like a bed: "孕3 产2" (2 births), "最新12版" (newest edition). If a ward has the beds B7, B12, C3,
 * D3 and T4, these words are also excluded: "Child B7" (a score), "维生素B12" (a vitamin), "补体C3" (a protein), "术后D3" (the third
 * day), "T4偏低" (a low hormone) and "T4椎体" (a vertebra).
 */
const NO_OTHER_WORD_BEFORE =
  '(?<![a-z\\d./-]|[孕流]\\s?\\d[\\s,]{0,3}|[经顺宫活流最素糖严体维酸血术功能级椎]|(?:child|pugh)\\s)(?!(?<=[后疗药]\\s?)d\\d)';
const NO_OTHER_WORD_AFTER = `${NOT_A_COUNT_PATTERN}(?!c(?![a-z])|\\s*(?:椎|平面|缺乏|偏[低高]|[低高](?![一-龥])))`;

const AREAS_AND_NUMBER = new RegExp(`^${AREAS}\\d+$`);

/** True if a ward patient's bed is only recognised with the word 床 (bed) after it, because it may mean something else. */
function needsBedWord(bedName: string): boolean {
  // The doctor writes this bed without 床.
  if (!bedName.includes('床')) return false;
  // 加 also means "more": "加2瓶" (two more bottles).
  const hasWordExtra = /[加+]/.test(bedName);
  // "房颤3床" is named after an illness (atrial fibrillation). A single character, as in 监3床, is the short name of an area.
  // Only 男 (male) and 女 (female) need the word 床, because "男45" is an age.
  const isArea = /^[^男女]\d+床/.test(bedName) || AREAS_AND_NUMBER.test(bedName.replace(/\s*号?床.*/, ''));
  return hasWordExtra || !isArea;
}

/**
 * Returns patterns that find the beds of the ward patients, whatever their areas are called: "走廊2床" (in the corridor). Most
 * beds with an area are found even without the word 床 (bed), such as maternity bed 8 in "产8发热".
 */
export function wardBeds(bedNames: readonly string[]): string[] {
  const withArea = bedNames.filter(bedName => wordsOf(bedName).length > 1);
  const withBedWord = withArea.map(bedName => bedNamePattern(bedName, OPTIONAL_BEFORE_BED));
  const short = withArea
    .filter(bedName => !needsBedWord(bedName))
    .map(bedName => bedNamePattern(bedName, OPTIONAL_CHARACTERS));
  // If one bed is called 新5, a newborn without a record may lie in a bed called 新8. "新2种药" (2 new drugs) is excluded.
  if (bedNames.some(bedName => /^新\d/.test(bedName))) short.push('新\\d\\d?(?![种版])');
  // Patients may simply be called 12, and a long number such as 1203床 is often written without 床. Such a number is a bed only
  // at the start of a clause or after words such as 和 (and) and 看下 (look at). Elsewhere it may be a value or a grade. Excluded
  // are 120 (the ambulance) and rows of values: "肌酐 88，102，110" (creatinine).
  const onlyNumbers = bedNames.flatMap(bedName => /^\d+(?=[号#]?$)|^(?!120床)\d{3,}(?=床)/.exec(bedName) ?? []);
  const clauseStart = '(?<![^,。;?!、和\\n]|\\d[,、](?=\\d{3}))';
  // "今天15发热" (today, patient 15 has a fever). "昨天12，今天15", "昨天12今天15" and "昨天15左右" (about 15) are values.
  const timeBefore = `(?<=${clauseStart}${TIME_BEFORE_PATIENT}{1,2}\\s?)(?=\\d+\\s?(?!左右|${TIME_BEFORE_PATIENT}{1,2}\\s?\\d)[一-龥a-z])`;
  return [
    anyOf(withBedWord) + BED_WORD,
    NO_OTHER_WORD_BEFORE + anyOf(short) + either(BED_WORD, NO_OTHER_WORD_AFTER),
    `${either(clauseStart, `(?<=${WORD_BEFORE_PATIENT}\\s?)`, timeBefore)}${anyOf(onlyNumbers)}${NOT_A_COUNT_PATTERN}(?!${BED_WORD}|[级型期楼区种日了]|代头)`,
  ];
}
