import { blankOut, pattern } from '#/qc/rules/wording';

/** "5mm左右" and "左右径" name no side, and a midline is pushed away from the side of its lesion. */
const NO_SIDE = /左右|(?<=(?:中线|纵隔|气管|垂体柄|鼻中隔)[^。；]{0,10})[左右](?=[侧方]?(?:轻度|明显|稍|略)?[偏移])/g;

/** The same text, with what names no side of the body blanked. */
export const sidedText = (text: string) => text.replace(NO_SIDE, blankOut);

const words = (list: string) => list.split(/\s+/);

/** What there is on both sides, each once: a new organ stands with those that reports write in the same way. */
const PAIRED = {
  /** "左肺" or "左侧肺" */
  either: words('肺 肾 附件 卵巢 睾丸 腮腺 肩 肘 腕 髋 膝 踝'),
  /** "左眼"; one character, which other words have, too (手术, 不足): never compared. */
  short: words('乳 眼 耳 手 足'),
  /** "左侧基底节" */
  full: words('胸腔 甲状腺 腋窝 附睾 颈动脉 椎动脉 额叶 顶叶 颞叶 枕叶 基底节 丘脑 小脑半球 股骨'),
  /** As `full`, but below another organ's title the side is open: "左眼：眼睑肿胀。上颌窦见积液". */
  apart: words(
    `肾上腺 乳腺 颌下腺 精囊 输尿管 肺门 腹股沟 眼眶 中耳 乳突 上颌窦 额窦 筛窦 蝶窦 侧脑室 大脑半球 锁骨下动脉 股动脉 腘动脉`,
  ),
  /** As `full`, but never compared: "左肺胸膜下结节" is no lesion of the pleura. */
  loose: words('胸膜 腋下 岛叶 放射冠 半卵圆 颈内动脉 颈外动脉 颈总动脉'),
};

const anyOf = (...names: (readonly string[])[]) => `(?!手术)(?:${names.flat().join('|')})`;

/** What may be called by its side alone. */
export const SIDED_ORGAN = anyOf(PAIRED.either, PAIRED.short);
/** What has the side of the title above it. */
export const TITLED_ORGAN = anyOf(PAIRED.either, PAIRED.short, PAIRED.full, PAIRED.loose);
/** Whose sides are compared by name. */
export const COMPARED_ORGANS = [...PAIRED.either, ...PAIRED.full, ...PAIRED.apart];

const BOTH = pattern()`(?:[两双]|左右)(?:侧|${SIDED_ORGAN})`;

/** "双肾：右肾见囊肿" speaks of the right one. */
const PAIRED_TITLE = /^[^，。；:：]*[:：](?=[^，。；]*[左右][^，。；]*见)/;

export function sidesOf(text: string) {
  const named: string[] = sidedText(text).match(/[左右]/g) ?? [];
  const [left, right] = [named.includes('左'), named.includes('右')];
  return {
    left,
    right,
    both: (left && right) || BOTH.test(text.replace(PAIRED_TITLE, '')),
    first: named[0],
  };
}
