import { blankOut, pattern } from '#/qc/rules/wording';

/** "5mm左右" and "左右径" name no side, and a midline is pushed away from the side of its lesion. */
const NO_SIDE = /左右|(?<=(?:中线|纵隔|气管|垂体柄|鼻中隔)[^。；]{0,10})[左右](?=[侧方]?(?:轻度|明显|稍|略)?[偏移])/g;

/** The same text, with what names no side of the body blanked. */
export const sidedText = (text: string) => text.replace(NO_SIDE, blankOut);

/** What may be called by its side alone: "左肺", "双肾". */
export const SIDED_ORGAN = '(?:肺|肾|乳|附件|卵巢|睾丸|腮腺|眼|耳|肩|肘|腕|手(?!术)|髋|膝|踝|足)';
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
