import { backTo, blankOut, matches, NUM, pattern, pieces } from '#/qc/rules/wording';

export const LENGTH_UNIT = '(?:mm|cm|毫米|厘米)';
export const LENGTH = pattern('i')`${NUM}\s*${LENGTH_UNIT}`;

/** These hold a negation's character and yet state a finding. */
const NEG_EXEMPT =
  /无回声|无强化|无增强|未强化|未增强|不强化|无声影|无血流|无包膜|不均匀|不规则|不清|不光整|不能?除外|不能?排除|不连续|不张|结节状|结节样/g;
const NEGATION = /未|无|不|没有|排除/;

export const sentences = (text: string) => pieces(text, /[。；;\n]/);

/** A denial holds for its own clause: "骨皮质未见中断，右侧气胸" reports a pneumothorax. */
export const negated = (sentence: string, at: number) =>
  NEGATION.test(backTo(sentence, at, /[，,]/).replace(NEG_EXEMPT, blankOut));

/** The occurrences in a sentence that are not denied. */
export const affirmed = (sentence: string, words: RegExp) =>
  matches(sentence, words).filter(({ index }) => !negated(sentence, index));
