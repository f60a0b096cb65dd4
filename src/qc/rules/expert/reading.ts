import { backTo, blankOut, matches, NUM, pattern, pieces } from '#/qc/rules/wording';

export const LENGTH_UNIT = '(?:mm|cm|毫米|厘米)';
export const LENGTH = pattern('i')`${NUM}\s*${LENGTH_UNIT}`;

/** These hold a negation's character and yet state a finding. */
const NEG_EXEMPT =
  /无回声|无强化|无增强|未强化|未增强|无声影|无血流|无包膜|无名|无肺纹理|未闭|(?:不能?|未能?|无法|难以?|待|需)(?:完全)?(?:除外|排除)/g;
/** Mostly 不 describes (不张, 不全, 大小不等, 不典型); it denies only with a few verbs. */
const NEGATION = /未|无|没有|排除|不(?:[伴见是似像]|考虑|支持|符合|存在|提示|合并)/;

export const sentences = (text: string) => pieces(text, /[。；;\n]/);

/** A denial holds for its own clause: "骨皮质未见中断，右侧气胸" reports a pneumothorax. */
export const negated = (sentence: string, at: number) =>
  NEGATION.test(backTo(sentence, at, /[，,但]/).replace(NEG_EXEMPT, blankOut));

/** The occurrences in a sentence that are not denied. */
export const affirmed = (sentence: string, words: RegExp) =>
  matches(sentence, words).filter(({ index }) => !negated(sentence, index));
