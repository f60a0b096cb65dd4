/**
 * Tells a person's name from clinical wording. How much it must look like a name depends on where it stands:
 * - below "姓名" hardly at all (`LISTED_NAME`);
 * - behind "患者" or right behind "12床" it holds no clinical wording (`NAME`, `NAME_AFTER_BED`);
 * - where a clause begins, something is also said of somebody: "马丽，血压 180/110" (`OPENING_NAME`);
 * - where drugs and places stand as often, it is made of what names are made of: "12床，王建国" (`CLEAR_NAME`).
 *
 * The patterns are source text and capture nothing, unless they say so.
 */

import {
  ALWAYS_WORDS,
  BEGIN_NAMES,
  BEHIND_WORDS_TOO,
  COMPLAINTS,
  DIAGNOSIS_STARTS,
  DOUBLE_SURNAMES,
  DRUGS_LIKE_NAMES,
  FIRM_WORDING,
  GIVEN_NAMES,
  IN_WHOLE_NAMES,
  LIKE_NAMES,
  LIKELY_WORDING,
  NO_GIVEN_NAMES,
  NO_NAMES,
  ONLY_IN_NAMES,
  PREDICATES,
  RARE_NAMES,
  SURNAMES,
  WITHIN_WORDS,
  WORD_STARTS,
  WORDING,
} from './nameWords';
import { BLANK, COLON, either, IDEOGRAPH, label } from './patterns';

/** After a surname that begins words, these lead to the sex or the age: "患者常见于男性", "患者应在 50 岁". */
const PREPOSITIONS = '于在为';

/** After an age, these make it a limit or a time: "患者包括 65 岁以上者". */
const AFTER_AN_AGE = ['以上', '以下', '以后', '以前', '及以', '时'];

const PATIENT_LABELS = ['患者', '病人', '受检者', '受试者'];

export const HONORIFICS = ['先生', '女士', '小姐', '阿姨', '大爷', '大妈', '奶奶', '爷爷', '老人', '师傅', '同志'];

export const SURNAME = either(...DOUBLE_SURNAMES, `[${SURNAMES}]`);

/** Herbs, with which names begin, too: "麦冬梅", "杜仲林", but not "杜仲叶". */
const NAME_LIKE_HERB = `(?:麦冬|杜仲)(?![叶平水和])[${GIVEN_NAMES}]`;

/** Matches a dose or a number of packages, such as " 20 mg" and "2片". */
const DOSE = `${BLANK}*\\d[\\d.]*${BLANK}*(?:[mμµu]?g|m[lL]|I?U|[粒片丸袋支滴喷包瓶])`;

/**
 * A word that may be a drug or a name, with text after it that shows the drug: "罗红过敏", "艾素 75 mg". "罗红能用头孢吗" and
 * "罗红过敏性紫癜" are excluded, because they are about a patient.
 */
const DRUG_LIKE_NAME = `${either(...DRUGS_LIKE_NAMES)}(?:过敏(?!性)|能用吗|${DOSE})`;

/** Stands before a name: none of the words that only look like one begins there. */
export const NO_WORD = `(?:(?=${NAME_LIKE_HERB})|(?!${either(...NO_NAMES, DRUG_LIKE_NAME)}))`;

export const SEX = '(?:[青中老]年)?[男女]性?';
const AGE = `\\d{1,3}(?:\\.\\d)?\\s*岁(?!${either(...AFTER_AN_AGE)})`;
/** Without a sex beside it, this may be how long something lasts. */
const INFANT_AGE = '\\d{1,2}\\s*(?:个?月龄?|天)';
const BETWEEN = '[\\s，,、（(/|]*';

/** "王建国因胸闷入院", but not "任何原因" or "文化因素". */
const BECAUSE = '(?<!原)主?因(?![素子])';

/** "〔" begins the mask of a number that stood right after the name. */
const END = `(?=[\\s，,。；;、（(/|〔\\d]|${BECAUSE}|[男女]性?(?!${IDEOGRAPH})|$)`;

const without = (characters: string) => `(?:(?![${characters}])${IDEOGRAPH})`;
const withSurname = (character: string, end = END) => `${NO_WORD}${SURNAME}${character}{1,2}?${end}`;
const likely = (end: string) => `(?![${WORD_STARTS}])${withSurname(without(LIKELY_WORDING + WORDING), end)}`;
const plain = (end: string) => `(?!${either(...RARE_NAMES)}${end})${likely(end)}`;
const followedBy = (...words: string[]) => `(?=${either(...words)})`;
const withDots = (character: string) => `${character}{1,8}(?:·${character}{1,8}?){1,3}${END}`;

/** "阿依古丽·买买提". */
export const DOTTED_NAME = withDots(without('某'));

/** The same where no word for a person stands before it. */
const PLAIN_DOTTED_NAME = withDots(without(LIKELY_WORDING));

const ALLERGIC = '对(?=.{2,10}过敏)';
const KIN_OF = '之[子女妻夫父母]';

/** What a doctor asks about as somebody's. */
const BELONGINGS =
  '的(?=血|尿|肌酐|片子|化验|报告|病历|医嘱|检查单|检验|胸片|心电图|[BCM][超TR]|家属|[父母]亲|[儿女妻]子|女儿|丈夫)';

/** What is asked of somebody right behind the name: "张建华能出院吗". */
const ASKED = [
  ...PREDICATES,
  ...'能(?![量力性级]) 可[以否] 要(?!点|素) 还[能要有在是] 怎么 现在 出院 产后 血(?![管栓肿块清]) 白细胞 尿 心电 片子 化验 又 咽痛 尿痛 腹泻 黄疸 皮疹 皮肤 水肿 便血 黑便 咯血 感染 肺炎 脑梗 心衰 喘'.split(
    ' ',
  ),
  BELONGINGS,
];

/** These, too, end a name behind a bed or a word for a person: "3床（孙志强）". */
const IN_NOTE = [
  ...ASKED,
  ...'反复 已经 是不是 还 [和与该](?=[一-龥]) 刚[才刚做出入从] 都要 陪同 代诉 需要 什么时候 家属 性别 有(?=.{2,10}史) [：:）)】-]'.split(
    ' ',
  ),
  ...[ALLERGIC, KIN_OF],
  ...HONORIFICS,
];

const SAID = [...IN_NOTE, ...COMPLAINTS];

const WHOLE_NAME = `${NO_WORD}[${IN_WHOLE_NAMES}]{3,8}${END}`;

/** A name only if what follows it says so. */
const POSSIBLE_NAME = either(
  DOTTED_NAME,
  WHOLE_NAME,
  `(?![${WORD_STARTS}]${IDEOGRAPH}?[${PREPOSITIONS}]${END})${withSurname(without(WORDING))}`,
);

const CONFIRMED_NAME = `${POSSIBLE_NAME}(?=${BETWEEN}${either(`${SEX}(?!${IDEOGRAPH})`, AGE)})`;

export const SEX_AND_AGE = either(
  SEX + BETWEEN + AGE,
  AGE,
  SEX + BETWEEN + INFANT_AGE,
  `${INFANT_AGE}${BETWEEN}${SEX}`,
  // "M 54", "M/54", "M 054Y", "54M", "31/F", "54y，F".
  '[MF][\\s，,/]*\\d{2,3}[yY]?(?![\\d.A-Za-z%])',
  '\\d{1,3}[yY][\\s，,/]*(?:[MF男女](?![A-Za-z])|(?=[\\s，,]))',
  '\\d{2,3}[\\s/]*[MF](?![A-Za-z\\d])',
  // "男，67，COPD", "男 67 COPD", "67，男".
  '[男女](?:[，,、/]\\s*|\\s+)\\d{1,3}(?=[，,、/]|\\s+(?![例名人个])|$)',
  `\\d{1,3}[，,、/]\\s*[男女](?!${IDEOGRAPH})`,
);

/** A sex and an age make a name of what may be a word without them: "李月娥", "曾志伟", "于婷", but not "左膝". */
const NAME_BY_AGE = `(?![${ALWAYS_WORDS}])${NO_WORD}${either(
  `${SURNAME}${without(FIRM_WORDING + WORDING)}{2}`,
  `(?!(?=[${WORD_STARTS}])[${DIAGNOSIS_STARTS}])${SURNAME}${without(LIKELY_WORDING + WORDING)}`,
)}${END}`;

/** "李秀兰，女，67岁". */
const NAME_WITH_AGE = `${either(PLAIN_DOTTED_NAME, NAME_BY_AGE, WHOLE_NAME)}(?=${BETWEEN}${SEX_AND_AGE})`;

/** The edge of a text or a clause, or a word as in "看王建国的片子" and "今晨张力诉胸痛". */
const BEFORE_NAME = `(?<![A-Za-z]|${IDEOGRAPH}(?<![看问给把跟让晨早午晚日天])|\\d\\s*(?=周))`;

/** A name that begins a sentence, also in "李秀兰阿姨", "张伟的化验单", "马丽，血压 180/110" and "吴芳 Na 112". */
export const OPENING_NAME = `${BEFORE_NAME}${either(
  NAME_WITH_AGE,
  plain(followedBy(ALLERGIC, KIN_OF, BELONGINGS, ...HONORIFICS, `[\\s，,]?${either(...PREDICATES)}`)),
)}`;

/** Most questions are done with here, before the long lists of words are tried. */
const MAY_BE_CALLED = `(?=[老小${SURNAMES}${DOUBLE_SURNAMES.join('')}])(?<!${IDEOGRAPH}(?<![床号看]|看一?下)|\\d\\s?)(?=${IDEOGRAPH}{1,4}${either(...HONORIFICS, '老师', ...ASKED)})`;

/** Who is called so in a question: "李大爷", "张建军血钾 2.1", "老张胸痛". */
export const CALLED_PERSON = either(
  `(?<!${IDEOGRAPH}(?<![床号]))老(?![师高毛房白])${SURNAME}头?`,
  `${MAY_BE_CALLED}${either(
    `${NO_WORD}${SURNAME}${followedBy(...HONORIFICS, '老师')}`,
    `小(?![高于时])${SURNAME}${followedBy(...ASKED)}`,
    plain(followedBy(...ASKED)),
  )}`,
);

/** What counts as a name after a bed. */
export const NAME_AFTER_BED = either(NAME_WITH_AGE, PLAIN_DOTTED_NAME, plain(END), plain(followedBy(...SAID)));

const GIVEN = `[${GIVEN_NAMES}]`;

/**
 * Where drugs, diseases and places stand as often as names, a name is made of what names are made of: "12床，王建国" has
 * one, "12床，蒙脱石" and "男，56岁，江苏" have none.
 */
function clear(end: string): string {
  const word = either(...RARE_NAMES, ...LIKE_NAMES) + end;
  const name = either(`(?![${WORD_STARTS}])${SURNAME}${GIVEN}`, SURNAME + GIVEN + GIVEN);
  // Most texts are done with at their first two characters, before the long lists of words are tried.
  const clearName = `(?=${SURNAME}${GIVEN})(?![${ALWAYS_WORDS}]|${word})${NO_WORD}${name}`;
  return either(clearName, PLAIN_DOTTED_NAME, WHOLE_NAME) + end;
}

/** What a dose follows is a drug: "5岁，申安 20 mg". */
const NO_DOSE = `(?!${DOSE})`;

/** Without a mark behind them, some are rather words: "曾有高血压", "常凌晨胸痛". */
const NO_WORD_START = `(?<![${WORD_STARTS}]..)`;

/** What counts as a name wherever a bed, a sex or an age stands in front: "12床，王建国", "56岁男性王建国". */
export const CLEAR_NAME = clear(either(END + NO_DOSE, NO_WORD_START + followedBy(...SAID, ...BEHIND_WORDS_TOO)));

/** The same in front of what `next` finds: "王建国 12床". */
export const clearNameBefore = (next: string) => BEFORE_NAME + clear(`(?=${next})`);

/** And where a clause begins: "王建国黑便怎么处理". */
export const CLEAR_OPENING = clearNameBefore(NO_WORD_START + either(...ASKED, ...COMPLAINTS, ...BEHIND_WORDS_TOO));

/** What counts as a name alone below the title "姓名". */
export const LISTED_NAME = either(
  `${NO_WORD}${SURNAME}${without(FIRM_WORDING + WORDING)}{1,3}`,
  DOTTED_NAME,
  WHOLE_NAME,
);

/** "康建国", but nothing of "应建立" or "于凌晨": the given name shows that the surname begins no word. */
const telling = (end: string) =>
  `(?!${either(...RARE_NAMES)}${end})${NO_WORD}[${WORD_STARTS}](?!${either(...NO_GIVEN_NAMES)})${either(
    `(?=[${BEGIN_NAMES}${ONLY_IN_NAMES}]|.[${ONLY_IN_NAMES}])(?:(?![${LIKELY_WORDING}])${GIVEN}){2}`,
    `[${ONLY_IN_NAMES}]`,
  )}${end}`;

/** What counts as a name after a word for a person. */
export const NAME = either(
  DOTTED_NAME,
  plain(END),
  plain(followedBy(...SAID)),
  telling(either(END + NO_DOSE, followedBy(...SAID))),
  clear(NO_WORD_START + followedBy(...BEHIND_WORDS_TOO)),
  CONFIRMED_NAME,
);

const PATIENT = label(PATIENT_LABELS);
const NEXT_FIELD = `\\s+${IDEOGRAPH}{2,4}[:：]`;

/** A field also ends at a closing mark, or at the next one without a blank: "患者：王建国性别：男". */
const FIELD_END = followedBy('[】\\]”」*.]', '(?:性别|年龄|科室)[:：]');

/** Where the label ends a longer word, as in "老年患者：", advice follows far more often than a name. */
const AFTER_BARE_LABEL = `(?<=(?<!${IDEOGRAPH})${PATIENT}${COLON})`;

const FIELD_NAME = either(
  NAME,
  plain(FIELD_END),
  `${POSSIBLE_NAME}(?=${NEXT_FIELD})`,
  // A form sets two characters as wide as three: "王　芳".
  `(?![${WORD_STARTS}])${SURNAME}${BLANK}+${without(LIKELY_WORDING + WORDING)}(?!${IDEOGRAPH})`,
);

/** The label "患者" with a name after its colon; captures the label and the colon. */
export const PATIENT_FIELD = `(${PATIENT})(${COLON})${either(
  CONFIRMED_NAME,
  `(?=${IDEOGRAPH})${AFTER_BARE_LABEL}${FIELD_NAME}`,
)}`;

/** "高原能出院吗" calls a patient, "高原肺水肿" doesn't. */
const AFTER_A_CALL = followedBy(...IN_NOTE, `(?!${IDEOGRAPH})`);

const WORDS = new Set([...RARE_NAMES, ...WITHIN_WORDS, ...NO_NAMES].map(word => word.slice(0, 2)));

/** Finds somebody who is known by that name. One of two characters may also be a word, or part of one: "终于明确". */
export function namePattern(name: string): string {
  if (name.length > 2) return name;
  if (WORDS.has(name)) return BEFORE_NAME + name + AFTER_A_CALL;
  return WORD_STARTS.includes(name[0]!) ? BEFORE_NAME + name : name;
}
