import { withoutWhitespace } from '#/qc/rules/wording';

export type OcrFix = { from: string; to: string };

type Confusion = readonly [wrong: RegExp, right: string];

/** Characters that are always wrong, whether the text recognition misread them or the doctor mistyped them. */
export const WRONG_CHARACTERS: readonly Confusion[] = [
  // 官 is a typo for 宫 (womb). Excluded are words in which 官 is right (器官, organ) or a typo for 管 (输尿管, ureter).
  [/(?<!器|五|输尿|气|胆|胆总|椎|血)官(?=[腔颈体底角内])/g, '宫'],
  [/[迁寺于千汗]曲(?=[让郊元兀冗亢宛完]长)/g, '迂曲'],
  [/迁曲/g, '迂曲'],
  [/迂曲[让郊元兀亢宛完]长/g, '迂曲冗长'],
  [/[元兀亢]长/g, '冗长'],
  [/前[颁领顷]位/g, '前倾位'],
  [/后[颁领顷]位/g, '后倾位'],
  [/信[生性](?=[均正异未])/g, '信号'],
  [/[璧辟]光滑/g, '壁光滑'],
  [/阴道[台璧辟]/g, '阴道壁'],
  [/(?<!丰)富颈/g, '宫颈'],
  [/(?<!丰)富腔/g, '宫腔'],
  [/信和号/g, '信号'],
  [/信亏/g, '信号'],
  // 未见 (not seen) is often misread as 末见 or 米见. "呼气末见" (seen at the end of a breath) and "5厘米见" (cm) are excluded.
  [/(?<![呼吸]气|舒张期?|收缩期?|排尿)末见/g, '未见'],
  [/(?<![厘毫])米见/g, '未见'],
  [/淋巴洁/g, '淋巴结'],
  [/腹股洵/g, '腹股沟'],
  [/盒腔/g, '盆腔'],
  [/积夜/g, '积液'],
];

/** Known misreadings of the text recognition, in the order in which they are corrected. "$1" is the pattern's group. */
const CONFUSIONS: readonly Confusion[] = [
  [/(T[12])W(?![A-Za-z])/g, '$1WI'],
  [/\bDW(?=[\u4e00-\u9fa5])/g, 'DWI'],
  ...WRONG_CHARACTERS,
  [/迂曲长(?!T[12]|径)/g, '迂曲冗长'],
  [/(\d)\s*[cC]\s*[mM]\b/g, '$1cm'],
  [/(\d)\s*[mM]\s*[mM]\b/g, '$1mm'],
];

/** Corrects misread words. `fixes` lists the corrections for the doctor, apart from removed spaces: "2 mm" → "2mm". */
export function fixConfusions(input: string): { text: string; fixes: OcrFix[] } {
  const fixes: OcrFix[] = [];
  let text = input;
  for (const [wrong, right] of CONFUSIONS) {
    text = text.replace(wrong, (from, group) => {
      const to = right.replace('$1', group);
      const differsOnlyInSpaces = withoutWhitespace(to) === withoutWhitespace(from);
      if (!differsOnlyInSpaces) fixes.push({ from, to });
      return to;
    });
  }
  return { text, fixes };
}
