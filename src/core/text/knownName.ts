import { CLINICAL_IN_ALIAS, DIAGNOSIS_STARTS } from './nameWords';
import { either, IDEOGRAPH } from './patterns';
import { NOT_A_WORD, namePattern, SURNAME } from './personName';
import { PHI_MASK } from './scrubber';

/**
 * Words for places and roles that may stand beside the name of a patient on the doctor's list: 急诊 (emergency) in
 * "急诊王建国".
 */
const PLACES_AND_ROLES = /急诊|抢救|留观|门诊|监护|病房|病区|患者|病人|患儿|[床号室]/g;

/** Which child of the mother it is: 长 (eldest), 二 (second). `countWordsToDigits` may have changed 二 to "2 ". */
const CHILD_ORDER = '(?:[之长次大小二]|2 )';
/** Words that say that the patient is the child of the named woman: 之女 (her daughter) in "王芳之女", 大宝 in "王芳大宝". */
const MOTHERS_CHILD = `\\s*[的家]*(?:${CHILD_ORDER}+[子女宝双](?![儿宫])|${CHILD_ORDER}*(?:女儿|儿子|宝宝|BB|[男女][孩宝婴]|孩子|小孩|婴儿|新生儿(?!科)|患儿|娃))`;

const DOTTED_NAME = `${IDEOGRAPH}+(?:·${IDEOGRAPH}+)+`;
/**
 * A diagnosis that directly follows a patient's name: 肺炎 (pneumonia) in "王建国肺炎". It has at least two characters, one of
 * them from `CLINICAL_IN_ALIAS`.
 */
const DIAGNOSIS = `(?=${IDEOGRAPH}{2})${IDEOGRAPH}*[${CLINICAL_IN_ALIAS}]`;
const GIVEN_NAME_CHARACTER = `(?:(?![${CLINICAL_IN_ALIAS}])${IDEOGRAPH})`;
const NAME_END = `[男女]|(?!${IDEOGRAPH})`;
const NAME_WITH_SURNAME = either(
  `${SURNAME}${GIVEN_NAME_CHARACTER}{1,2}?(?=${MOTHERS_CHILD})`,
  `(?![${DIAGNOSIS_STARTS}])${SURNAME}${GIVEN_NAME_CHARACTER}{1,2}(?=${NAME_END}|${DIAGNOSIS})`,
  `[${DIAGNOSIS_STARTS}]${GIVEN_NAME_CHARACTER}{2}(?=${NAME_END})`,
);
const NAME = new RegExp(`(?<!${IDEOGRAPH})(?:${NOT_A_WORD}${NAME_WITH_SURNAME}|${DOTTED_NAME})`);

/** Returns the real name in a patient's short name: "王建国" for "12床王建国". A bed, a code or a diagnosis is no name. */
export const nameInAlias = (alias: string): string | undefined => NAME.exec(alias.replace(PLACES_AND_ROLES, ' '))?.[0];

/** Masks each mention of the patient. Longer words that only contain the name's characters stay. */
export const withoutName = (text: string, name: string | undefined): string =>
  name ? text.replace(new RegExp(namePattern(name), 'g'), PHI_MASK) : text;
