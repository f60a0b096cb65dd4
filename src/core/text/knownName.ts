/** A name that is known from a patient's alias can be hidden wherever it stands, which the scrubber can't do. */

import { either, IDEOGRAPH } from './patterns';
import { SURNAME } from './personName';
import { PHI_MASK } from './scrubber';

/** What stands beside a name in an alias. */
const PLACES = /急诊|抢救|留观|门诊|监护|病房|病区|患者|病人|患儿|[床号室]/g;

/** An alias may be a diagnosis that begins like a surname: "12床房颤", "高血压", "宫外孕". */
const WORDING =
  '颤血压病症疸炎癌瘤热痛咳喘烧衰梗塞疡疹肿伤折孕产术危钾钠钙糖脂龄毒染尿障缩肝肾肺脑胃肠胆骨胸腹颈男女岁块斑渗坠旧菌霉药酸膏乱滋癣肢件神细休处围葡';

/** These begin a diagnosis more often than a name ("左乳肿块", "房扑", "车祸"): only three characters by themselves count. */
const RARELY_SURNAME = '[左包房白关单全麻焦宫窦阳应查车农安严华]';

const DOTTED = `${IDEOGRAPH}+(?:·${IDEOGRAPH}+)+`;
const DIAGNOSIS = `(?=${IDEOGRAPH}{2})${IDEOGRAPH}*[${WORDING}]`;
const GIVEN = `(?:(?![${WORDING}])${IDEOGRAPH})`;
const END = `[男女]|(?!${IDEOGRAPH})`;
const WITH_SURNAME = either(
  `(?!${RARELY_SURNAME})${SURNAME}${GIVEN}{1,2}(?=${END}|${DIAGNOSIS})`,
  `${RARELY_SURNAME}${GIVEN}{2}(?=${END})`,
);
const NAME = new RegExp(`(?<!${IDEOGRAPH})(?:${WITH_SURNAME}|${DOTTED})`);

/** "王建国" of "12床王建国"; nothing of a mere bed or code. */
export const nameInAlias = (alias: string): string | undefined => NAME.exec(alias.replace(PLACES, ' '))?.[0];

export const withoutName = (text: string, name: string | undefined): string =>
  name ? text.replaceAll(name, PHI_MASK) : text;
