import { blankOut, matches, textSinceLast } from './wording';

/** Words that contain 未, 无 or 不 (not) but describe a finding: 无回声 (anechoic), 未闭 (patent). */
const NEGATIVE_WORDED_FINDINGS =
  /无回声|无(?:明显)?强化|无增强|未强化|未增强|无(?:声影|血流|包膜)(?!(?:信号)?[及和或])|无壁|无名|无肺纹理|无脑(?=畸形|儿|回)|无功能(?!异常|障碍)|无心[搏跳]|未(?:闭|分化|成熟|降(?!低)|破裂|愈合|骨化)|(?:不能?|未能?|无法|难以?|待|需)(?:完全)?(?:除外|排除)/g;
/** Words that deny a finding. 不 (not) denies only before a few verbs or right before the finding: 不扩张 (not dilated). */
const NEGATION = /未|无|没有|排除|不(?:[伴见是似像]|考虑|支持|符合|存在|提示|合并|$)/;

/** True if the word at `position` is denied in its own clause. A denial doesn't reach beyond the next comma. */
export const isDenied = (text: string, position: number) =>
  NEGATION.test(textSinceLast(text, position, /[，,。；;\n但]/).replace(NEGATIVE_WORDED_FINDINGS, blankOut));

/** Returns the matches that the text doesn't deny. `words` needs the flag "g". */
export const affirmedMatches = (text: string, words: RegExp) =>
  matches(text, words).filter(({ index }) => !isDenied(text, index));

/** True if the text contains one of the `words` at least once without a denial. */
export const affirms = (text: string, words: RegExp) => affirmedMatches(text, words).length > 0;
