import { blankOut, matches, textSinceLast } from './wording';

/** These hold a negation's character and yet state a finding. */
const NO_DENIAL =
  /无回声|无(?:明显)?强化|无增强|未强化|未增强|无(?:声影|血流|包膜)(?!(?:信号)?[及和或])|无壁|无名|无肺纹理|无脑(?=畸形|儿|回)|无功能(?!异常|障碍)|无心[搏跳]|未(?:闭|分化|成熟|降(?!低)|破裂|愈合|骨化)|(?:不能?|未能?|无法|难以?|待|需)(?:完全)?(?:除外|排除)/g;
/** Mostly 不 describes (不张, 不全, 大小不等, 不典型); it denies with a few verbs, and what follows at once: "不扩张". */
const NEGATION = /未|无|没有|排除|不(?:[伴见是似像]|考虑|支持|符合|存在|提示|合并|$)/;

/** A denial holds for its own clause: "骨皮质未见中断，右侧气胸" reports a pneumothorax. */
export const isDenied = (text: string, at: number) =>
  NEGATION.test(textSinceLast(text, at, /[，,。；;\n但]/).replace(NO_DENIAL, blankOut));

/** The occurrences that are not denied. */
export const affirmed = (text: string, words: RegExp) =>
  matches(text, words).filter(({ index }) => !isDenied(text, index));
