import { blankOut, pattern } from '#/qc/rules/wording';

/** A 左 (left) or 右 (right) that isn't the side of a lesion: "5mm左右" (about 5 mm), or the side of a shifted midline. */
const NOT_THE_LESIONS_SIDE =
  /左右|(?<=(?:中线|纵隔|气管|垂体柄|鼻中隔)[^。；]{0,10})[左右](?=[侧方]?(?:轻度|明显|稍|略)?[偏移])/g;

/** Blanks out each 左 (left) and 右 (right) that doesn't say where a lesion lies. */
export const blankOutNonLesionSides = (text: string) => text.replace(NOT_THE_LESIONS_SIDE, blankOut);

const words = (list: string) => list.split(/\s+/);

/** Organs that exist on both sides, grouped by the way in which reports write their side. */
const PAIRED_ORGANS = {
  /** Organs written with or without 侧 (side): "左侧肺" and "左肺" both mean the left lung. */
  withOrWithoutSideWord: words('肺 肾 附件 卵巢 睾丸 腮腺 肩 肘 腕 髋 膝 踝'),
  /** Organs of one character, which may also be part of another word: 手 (hand) is in 手术 (surgery). */
  oneCharacter: words('乳 眼 耳 手 足'),
  /** Organs written with 侧 (side): "左侧基底节". */
  withSideWord: words('胸腔 甲状腺 腋窝 附睾 颈动脉 椎动脉 额叶 顶叶 颞叶 枕叶 基底节 丘脑 小脑半球 股骨'),
  /** A title doesn't decide the side of these organs: below "左眼：" (left eye), 上颌窦 (a sinus) may be the right one. */
  outsideTitles: words(
    `肾上腺 乳腺 颌下腺 精囊 输尿管 肺门 腹股沟 眼眶 中耳 乳突 上颌窦 额窦 筛窦 蝶窦 侧脑室 大脑半球 锁骨下动脉 股动脉 腘动脉`,
  ),
  /** Names that may only say where a lesion lies, so left/right isn't checked: 胸膜下结节 (a nodule below the pleura). */
  notCompared: words('胸膜 腋下 岛叶 放射冠 半卵圆 颈内动脉 颈外动脉 颈总动脉'),
};

const anyOf = (...names: (readonly string[])[]) => `(?!手术)(?:${names.flat().join('|')})`;

const { withOrWithoutSideWord, oneCharacter, withSideWord, outsideTitles, notCompared } = PAIRED_ORGANS;

/** Organs that may follow 左 (left) or 右 (right) directly: "左肺". */
export const SIDED_ORGAN = anyOf(withOrWithoutSideWord, oneCharacter);
/** Organs for which a title above decides left or right: below "右肺：" (right lung), 胸膜 (pleura) means the right one. */
export const TITLED_ORGAN = anyOf(withOrWithoutSideWord, oneCharacter, withSideWord, notCompared);
/** Organs that must be on the same side in findings and conclusions. Omits 手 (hand), which is also in 手术 (surgery). */
export const COMPARED_ORGANS = [...withOrWithoutSideWord, ...withSideWord, ...outsideTitles];

const BOTH_SIDES = pattern()`(?:[两双]|左右)(?:侧|${SIDED_ORGAN})`;

/** A title about both sides before a text about one side: "双肾：右肾见囊肿" (both kidneys: the right one has a cyst). */
const TITLE_OF_BOTH_SIDES = /^[^，。；:：]*[:：](?=[^，。；]*[左右][^，。；]*见)/;

/** Returns the sides that a text names. `both` is also true for 双侧 (bilateral). `first` is the side named first. */
export function sidesOf(text: string) {
  const namedSides: string[] = blankOutNonLesionSides(text).match(/[左右]/g) ?? [];
  const [left, right] = [namedSides.includes('左'), namedSides.includes('右')];
  const textBelowTitle = text.replace(TITLE_OF_BOTH_SIDES, '');
  return { left, right, both: (left && right) || BOTH_SIDES.test(textBelowTitle), first: namedSides[0] };
}
