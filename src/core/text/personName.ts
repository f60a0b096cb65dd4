/**
 * Patterns that separate a person's name from other words. A word's place decides how much it must look like a name:
 * - Below the title 姓名 (name), almost any word counts (`LISTED_NAME`).
 * - After 患者 (patient) or directly after "12床", a name has no character like 痛 (pain) (`NAME`, `NAME_AFTER_BED`).
 * - At the start of a clause, words about a person must also follow: "马丽，血压 180/110" (`OPENING_NAME`).
 * - Where drugs and places are as frequent as names, all characters must be common in names: "12床，王建国"
 *   (`TYPICAL_NAME`).
 *
 * The patterns are source text. They capture nothing, unless their comment says so.
 */

import {
  ALWAYS_CLINICAL,
  AMBIGUOUS_NAMES,
  COMPLAINTS,
  DIAGNOSIS_STARTS,
  DOUBLE_SURNAMES,
  DRUGS_LIKE_NAMES,
  GIVEN_NAME_CHARACTERS,
  GIVEN_NAME_STARTS,
  MOSTLY_CLINICAL,
  NAME_ONLY_CHARACTERS,
  NAMES_WITHIN_WORDS,
  NEVER_NAMES,
  OFTEN_CLINICAL,
  PREDICATES,
  RARE_NAMES,
  SURE_WORD_STARTS,
  SURNAMELESS_NAME_CHARACTERS,
  SURNAMES,
  WEAK_PREDICATES,
  WORD_STARTS,
  WORDS_AFTER_SURNAMES,
} from './nameWords';
import { anyWord, BLANK, COLON, either, IDEOGRAPH, label } from './patterns';

/** Prepositions. A word that ends with one of them is no name: 常见于 (common in) in "患者常见于男性". */
const PREPOSITIONS = '于在为';

/** Words after an age that make it a limit or a time: 以上 (over) in "患者包括 65 岁以上者". */
const AFTER_AN_AGE = ['以上', '以下', '以后', '以前', '及以', '时'];

const PATIENT_LABELS = ['患者', '病人', '受检者', '受试者'];

export const HONORIFICS = ['先生', '女士', '小姐', '阿姨', '大爷', '大妈', '奶奶', '爷爷', '老人', '师傅', '同志'];

export const SURNAME = either(...DOUBLE_SURNAMES, `[${SURNAMES}]`);

/** Names that begin like a herb: "麦冬梅", "杜仲林". "杜仲叶" is excluded, because it is the herb's leaf. */
const NAME_LIKE_HERB = `(?:麦冬|杜仲)(?![叶平水和])[${GIVEN_NAME_CHARACTERS}]`;

/** Matches a dose or a number of packages, such as " 20 mg" and "2片". */
const DOSE = `${BLANK}*\\d[\\d.]*${BLANK}*(?:[mμµu]?g|m[lL]|I?U|[粒片丸袋支滴喷包瓶])`;

/**
 * One of `DRUGS_LIKE_NAMES`, if the text after it shows that it means the drug: "罗红过敏" (allergy), "艾素 75 mg".
 * 罗红 is a patient in "罗红能用头孢吗" (may this patient get cephalosporins?) and in "罗红过敏性紫癜" (a disease).
 */
const DRUG_LIKE_NAME = `${either(...DRUGS_LIKE_NAMES)}(?:过敏(?!性)|能用吗|${DOSE})`;

/** Stands before the pattern of a name, and excludes known words that only look like names. */
export const NOT_A_WORD = `(?:(?=${NAME_LIKE_HERB})|(?!${either(anyWord(NEVER_NAMES), DRUG_LIKE_NAME)}))`;

export const SEX = '(?:[青中老]年)?[男女]性?';
const AGE = `\\d{1,3}(?:\\.\\d)?\\s*岁(?!${either(...AFTER_AN_AGE)})`;
/** An age in days or months. It is read as an age only beside a sex, because it may also be a length of time. */
const INFANT_AGE = '\\d{1,2}\\s*(?:个?月龄?|天)';
const GAP = '[\\s，,、（(/|]*';

/** 因 (because of) after a name: "王建国因胸闷入院". It is excluded in the words 原因 (cause) and 因素 (factor). */
const REASON_WORD = '(?<!原)主?因(?![素子])';

/** The end of a name. "〔" begins "〔已隐去〕" (hidden), which the app puts in place of a phone number. */
const NAME_END = `(?=[\\s，,。；;、（(/／|〔\\d]|${REASON_WORD}|[男女]性?(?!${IDEOGRAPH})|$)`;

const characterExcept = (characters: string) => `(?:(?![${characters}])${IDEOGRAPH})`;
const fullName = (givenNameCharacter: string, end: string) =>
  `${NOT_A_WORD}${SURNAME}${givenNameCharacter}{1,2}?${end}`;

/**
 * Returns a pattern for a person's name before `end`. Excludes words with a character like 痛 (pain), and surnames that
 * usually begin another word, such as 应 (should).
 */
function nonClinicalName(end: string): string {
  const notRareName = `(?!${anyWord(RARE_NAMES)}${end})`;
  return `${notRareName}(?![${WORD_STARTS}])${fullName(characterExcept(OFTEN_CLINICAL + ALWAYS_CLINICAL), end)}`;
}

const followedBy = (...words: string[]) => `(?=${either(...words)})`;
const dottedName = (character: string) => `${character}{1,8}(?:·${character}{1,8}?){1,3}${NAME_END}`;

/** A name with dots between its parts, as in "阿依古丽·买买提". */
export const DOTTED_NAME = dottedName(characterExcept('某'));

/** A name with dots, "阿依古丽·买买提", that is recognised without a word such as 患者 (patient) before it. */
const PLAIN_DOTTED_NAME = dottedName(characterExcept(OFTEN_CLINICAL));

const ALLERGIC = '对(?=.{2,10}过敏)';
const KIN_OF = '之[子女妻夫父母]';

/** Things and relatives that a doctor asks about, after the patient's name: 的片子 (X-rays) in "王建国的片子". */
const BELONGINGS =
  '的(?=血|尿|肌酐|片子|化验|报告|病历|医嘱|检查单|检验|胸片|心电图|[BCM][超TR]|家属|[父母]亲|[儿女妻]子|女儿|丈夫)';

/** Words that follow a name directly in a question about a patient: "张建华能出院吗". */
const QUESTION_PREDICATES = [
  ...PREDICATES,
  ...'能(?![量力性级]) 可[以否] 要(?!点|素) 还[能要有在是] 怎么 现在 出院 产后 血(?![管栓肿块清]) 白细胞 尿 心电 片子 化验 又 咽痛 尿痛 腹泻 黄疸 皮疹 皮肤 水肿 便血 黑便 咯血 感染 肺炎 脑梗 心衰 喘'.split(
    ' ',
  ),
  BELONGINGS,
];

/** Words and marks that may end a patient's name after a bed number or after 患者 (patient): the "）" in "3床（孙志强）". */
const NOTE_PREDICATES = [
  ...QUESTION_PREDICATES,
  ...'反复 已经 是不是 还 [和与该](?=[一-龥]) 刚[才刚做出入从] 都要 陪同 代诉 需要 什么时候 家属 性别 有(?=.{2,10}史) [：:）)】-]'.split(
    ' ',
  ),
  ...[ALLERGIC, KIN_OF],
  ...HONORIFICS,
];

const ALL_PREDICATES = [...NOTE_PREDICATES, ...COMPLAINTS];

/** A name without a surname, such as "古丽娜尔". Its first characters are checked before the long list of words. */
const SURNAMELESS_NAME = `(?=[${SURNAMELESS_NAME_CHARACTERS}]{3})${NOT_A_WORD}[${SURNAMELESS_NAME_CHARACTERS}]{3,8}${NAME_END}`;

/** A word that may be a name. Patterns that use it also check the text after the word. */
const POSSIBLE_NAME = either(
  DOTTED_NAME,
  SURNAMELESS_NAME,
  `(?![${WORD_STARTS}]${IDEOGRAPH}?[${PREPOSITIONS}]${NAME_END})${fullName(characterExcept(ALWAYS_CLINICAL), NAME_END)}`,
);

/** A possible name with a sex or an age after it: "高达，男". */
const CONFIRMED_NAME = `${POSSIBLE_NAME}(?=${GAP}${either(`${SEX}(?!${IDEOGRAPH})`, AGE)})`;

export const SEX_AND_AGE = either(
  SEX + GAP + AGE,
  AGE,
  SEX + GAP + INFANT_AGE,
  `${INFANT_AGE}${GAP}${SEX}`,
  // A sex and an age in short: "M 54", "M/54", "M 054Y", "54M", "31/F", "54y，F".
  '[MF][\\s，,/]*\\d{2,3}[yY]?(?![\\d.A-Za-z%])',
  '\\d{1,3}[yY][\\s，,/]*(?:[MF男女](?![A-Za-z])|(?=[\\s，,]))',
  '\\d{2,3}[\\s/]*[MF](?![A-Za-z\\d])',
  // The character 男 (male) or 女 (female) and an age without 岁 (years): "男，67，COPD", "男 67 COPD", "67，男".
  '[男女](?:[，,、/]\\s*|\\s+)\\d{1,3}(?=[，,、/]|\\s+(?![例名人个])|$)',
  `\\d{1,3}[，,、/]\\s*[男女](?!${IDEOGRAPH})`,
);

/** A word that is read as a name only if an age follows: "李月娥", "曾志伟". "左膝" (left knee) is excluded. */
const NAME_BY_AGE = `(?![${SURE_WORD_STARTS}])${NOT_A_WORD}${either(
  `${SURNAME}${characterExcept(MOSTLY_CLINICAL + ALWAYS_CLINICAL)}{2}`,
  `(?!(?=[${WORD_STARTS}])[${DIAGNOSIS_STARTS}])${SURNAME}${characterExcept(OFTEN_CLINICAL + ALWAYS_CLINICAL)}`,
)}${NAME_END}`;

/** A name with an age after it: "李秀兰，女，67岁". */
const NAME_WITH_AGE = `${either(PLAIN_DOTTED_NAME, NAME_BY_AGE, SURNAMELESS_NAME)}(?=${GAP}${SEX_AND_AGE})`;

/**
 * The start of a clause, or a word that may come before a name: 看 (look at) in "看王建国的片子", 晨 (morning). First, it
 * rejects blanks, digits and marks, because no name begins with them.
 */
const BEFORE_NAME = `(?=${IDEOGRAPH})(?<![A-Za-z]|${IDEOGRAPH}(?<![看问给把跟让晨早午晚日天])|\\d\\s*(?=周))`;

/** A name at the start of a clause, with words about a person after it: "张伟的化验单", "马丽，血压 180/110". */
export const OPENING_NAME = `${BEFORE_NAME}${either(
  NAME_WITH_AGE,
  nonClinicalName(followedBy(ALLERGIC, KIN_OF, BELONGINGS, ...HONORIFICS, `[\\s，,]?${either(...PREDICATES)}`)),
)}`;

/** Times that may come before a patient in a question: 今天 (today) in "今天老张发热". */
export const TIME_BEFORE_PATIENT = either(
  ...'今天 今日 今早 今晨 今晚 昨天 昨日 昨晚 昨夜 前天 早上 早晨 凌晨 上午 中午 下午 晚上 半夜 夜里 刚才 刚 现在'.split(
    ' ',
  ),
);

/** Other words before a patient: 说 (says) in "护士说老张发热", 请问 (may I ask), 看下 (look at). */
export const WORD_BEFORE_PATIENT = '(?:[说问看]|[看问一]下)';

/** Excludes characters within a longer word. A name may follow 床 and 号 (bed), 给 (give), 帮 (help) and the words above. */
const NOT_WITHIN_WORD = `(?<!${IDEOGRAPH}(?<!${either('[床号给帮]', WORD_BEFORE_PATIENT, TIME_BEFORE_PATIENT)}))`;

/** A quick first check. It rejects most questions before the long lists of words are tried. */
const MAY_BE_PERSON = `(?=[老小${SURNAMES}${DOUBLE_SURNAMES.join('')}])${NOT_WITHIN_WORD}(?<!\\d\\s?)(?=${IDEOGRAPH}{1,4}${either(...HONORIFICS, '老师', ...QUESTION_PREDICATES)})`;

/** A person whom a question mentions: "李大爷", "张建军血钾 2.1", "老张胸痛". In "老解小便", 老 means "again and again". */
export const PERSON_IN_QUESTION = either(
  `${NOT_WITHIN_WORD}老(?![师高毛房白]|解[大小稀黑]|管子|关节|全身|左[侧边手脚腿])${SURNAME}头?`,
  `${MAY_BE_PERSON}${either(
    `${NOT_A_WORD}${SURNAME}${followedBy(...HONORIFICS, '老师')}`,
    `小(?![高于时])${SURNAME}${followedBy(...QUESTION_PREDICATES)}`,
    nonClinicalName(followedBy(...QUESTION_PREDICATES)),
  )}`,
);

/** A patient's name directly after the number of a bed: "12床王建国". */
export const NAME_AFTER_BED = either(
  NAME_WITH_AGE,
  PLAIN_DOTTED_NAME,
  nonClinicalName(NAME_END),
  nonClinicalName(followedBy(...ALL_PREDICATES)),
);

const GIVEN_NAME_CHARACTER = `[${GIVEN_NAME_CHARACTERS}]`;

/** A surname that seldom begins another word. 白 (white) is excluded, because it begins 白蛋白 (albumin). */
const SURNAME_THAT_STARTS_NO_WORD = `(?![${WORD_STARTS}])${SURNAME}`;

/** A surname that may also begin another word, such as 白 (white). 左 (left) is excluded: it is nearly always a word. */
const NEARLY_ANY_SURNAME = `(?![${SURE_WORD_STARTS}])${SURNAME}`;

/** Excludes drugs, cities and other words that look like a name, such as 江苏 (a province). */
const exceptWordsLikeNames = (end: string) => `(?!${anyWord([...RARE_NAMES, ...AMBIGUOUS_NAMES])}${end})${NOT_A_WORD}`;

/**
 * Returns a pattern for a name before `patternAfterName`. Its characters must be common in names. Use it where drugs and
 * cities are as frequent as names: it matches in "12床，王建国", but not in "12床，蒙脱石" (a drug) or "男，56岁，江苏" (a
 * province).
 */
function typicalName(patternAfterName: string): string {
  const shortName = SURNAME_THAT_STARTS_NO_WORD + GIVEN_NAME_CHARACTER;
  const longerName = NEARLY_ANY_SURNAME + GIVEN_NAME_CHARACTER + GIVEN_NAME_CHARACTER;
  // Rejects most texts before the long lists of words are tried.
  const quickFirstCheck = `(?=${SURNAME})`;
  const nameWithSurname = quickFirstCheck + exceptWordsLikeNames(patternAfterName) + either(shortName, longerName);
  return either(nameWithSurname, PLAIN_DOTTED_NAME, SURNAMELESS_NAME) + patternAfterName;
}

/** A word with a dose after it is no person's name, but a drug: "5岁，申安 20 mg". */
const NOT_BEFORE_DOSE = `(?!${DOSE})`;

/** Excludes a name of three characters that is the start of a phrase: "曾有高" in "曾有高血压" (had hypertension). */
const NOT_AFTER_WORD_START = `(?<![${WORD_STARTS}]..)`;

/** A name somewhere after a bed, a sex or an age: "12床，王建国", "56岁男性王建国". */
export const TYPICAL_NAME = typicalName(
  either(NAME_END + NOT_BEFORE_DOSE, NOT_AFTER_WORD_START + followedBy(...ALL_PREDICATES, ...WEAK_PREDICATES)),
);

/** Returns a pattern for a name before `next`, such as a bed: "王建国 12床". Its characters must be common in names. */
export const typicalNameBefore = (next: string) => BEFORE_NAME + typicalName(`(?=${next})`);

/** A name before a complaint, at the start of a clause: 王建国 in "王建国黑便怎么处理" (what to do about his black stools). */
export const TYPICAL_OPENING_NAME = typicalNameBefore(
  NOT_AFTER_WORD_START + either(...QUESTION_PREDICATES, ...COMPLAINTS, ...WEAK_PREDICATES),
);

/** A name in a table, below the title 姓名 (name). */
export const LISTED_NAME = either(
  `${NOT_A_WORD}${SURNAME}${characterExcept(MOSTLY_CLINICAL + ALWAYS_CLINICAL)}{1,3}`,
  DOTTED_NAME,
  SURNAMELESS_NAME,
);

/** A name whose surname also begins other words: "应建国" is a name, but "应建立" (should set up) is none. */
const nameWithWordStart = (end: string) =>
  `(?!${anyWord(RARE_NAMES)}${end})${NOT_A_WORD}[${WORD_STARTS}](?!${either(...WORDS_AFTER_SURNAMES)})${either(
    `(?=[${GIVEN_NAME_STARTS}${NAME_ONLY_CHARACTERS}]|.[${NAME_ONLY_CHARACTERS}])(?:(?![${OFTEN_CLINICAL}])${GIVEN_NAME_CHARACTER}){2}`,
    `[${NAME_ONLY_CHARACTERS}]`,
  )}${end}`;

/** A name after a word for a person: "患者王建国". */
export const NAME = either(
  DOTTED_NAME,
  nonClinicalName(NAME_END),
  nonClinicalName(followedBy(...ALL_PREDICATES)),
  nameWithWordStart(either(NAME_END + NOT_BEFORE_DOSE, followedBy(...ALL_PREDICATES))),
  typicalName(NOT_AFTER_WORD_START + followedBy(...WEAK_PREDICATES)),
  CONFIRMED_NAME,
);

export const PATIENT = label(PATIENT_LABELS);
const NEXT_FIELD = `\\s+${IDEOGRAPH}{2,4}[:：]`;

/** The end of a name in a form: a closing mark, or the next label without a blank before it: "患者：王建国性别：男". */
const FIELD_END = followedBy('[】\\]”」*.]', '(?:性别|年龄|科室)[:：]');

/** The label before the name must be 患者 (patient) alone. After "老年患者：" (old patients), advice follows, not a name. */
const AFTER_SHORT_LABEL = `(?<=(?<!${IDEOGRAPH})${PATIENT}${COLON})`;

const FIELD_NAME = either(
  NAME,
  nonClinicalName(FIELD_END),
  `${POSSIBLE_NAME}(?=${NEXT_FIELD})`,
  // Forms put a blank into a name of two characters: "王　芳".
  `${SURNAME_THAT_STARTS_NO_WORD}${BLANK}+${characterExcept(OFTEN_CLINICAL + ALWAYS_CLINICAL)}(?!${IDEOGRAPH})`,
);

/** A name after the label 患者 (patient) and its colon. */
export const NAME_IN_PATIENT_FIELD = either(CONFIRMED_NAME, `(?=${IDEOGRAPH})${AFTER_SHORT_LABEL}${FIELD_NAME}`);

/** The label 患者 (patient) with a name after its colon. The pattern captures the label. */
export const PATIENT_FIELD = `(${PATIENT})${COLON}${NAME_IN_PATIENT_FIELD}`;

/**
 * Matches if words about a person follow. Only then, the app hides a patient's name that is also an ordinary word: 高原
 * (highland) in "高原能出院吗" (can 高原 go home?), but not in "高原肺水肿" (a disease).
 */
const BEFORE_PREDICATE = followedBy(...NOTE_PREDICATES, `(?!${IDEOGRAPH})`);

/** Names of two characters that can also be a word or a part of one: 高强 in 高强度 (high intensity). */
const WORD_OR_NAME = new Set([...RARE_NAMES, ...NAMES_WITHIN_WORDS, ...NEVER_NAMES].map(word => word.slice(0, 2)));

/** Returns a pattern that finds a known name, but not the same characters in a word: 于明 in "终于明确" (clear at last). */
export function namePattern(name: string): string {
  if (name.length > 2) return name;
  if (WORD_OR_NAME.has(name)) return BEFORE_NAME + name + BEFORE_PREDICATE;
  return WORD_STARTS.includes(name[0]!) ? BEFORE_NAME + name : name;
}
