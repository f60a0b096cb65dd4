import { DIAGNOSIS_STARTS, WORDING_IN_ALIAS } from './nameWords';
import { either, IDEOGRAPH } from './patterns';
import { NO_WORD, namePattern, SURNAME } from './personName';
import { PHI_MASK } from './scrubber';

/** What stands beside a name in an alias. */
const PLACES = /急诊|抢救|留观|门诊|监护|病房|病区|患者|病人|患儿|[床号室]/g;

/** In figures 二 is "2 ". */
const WHICH = '(?:[之长次大小二]|2 )';
/** Behind a bed or a name these make it that mother's child: "王芳之女", "13床大宝". */
const HER_CHILD = `\\s*[的家]*(?:${WHICH}+[子女宝双](?![儿宫])|${WHICH}*(?:女儿|儿子|宝宝|BB|[男女][孩宝婴]|孩子|小孩|婴儿|新生儿(?!科)|患儿|娃))`;

const DOTTED = `${IDEOGRAPH}+(?:·${IDEOGRAPH}+)+`;
const DIAGNOSIS = `(?=${IDEOGRAPH}{2})${IDEOGRAPH}*[${WORDING_IN_ALIAS}]`;
const GIVEN = `(?:(?![${WORDING_IN_ALIAS}])${IDEOGRAPH})`;
const END = `[男女]|(?!${IDEOGRAPH})`;
const WITH_SURNAME = either(
  `${SURNAME}${GIVEN}{1,2}?(?=${HER_CHILD})`,
  `(?![${DIAGNOSIS_STARTS}])${SURNAME}${GIVEN}{1,2}(?=${END}|${DIAGNOSIS})`,
  `[${DIAGNOSIS_STARTS}]${GIVEN}{2}(?=${END})`,
);
const NAME = new RegExp(`(?<!${IDEOGRAPH})(?:${NO_WORD}${WITH_SURNAME}|${DOTTED})`);

/** "王建国" of "12床王建国"; nothing of a mere bed, code or diagnosis. */
export const nameInAlias = (alias: string): string | undefined => NAME.exec(alias.replace(PLACES, ' '))?.[0];

export const withoutName = (text: string, name: string | undefined): string =>
  name ? text.replace(new RegExp(namePattern(name), 'g'), PHI_MASK) : text;
