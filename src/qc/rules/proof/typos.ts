/*
 * Finds misspelt characters, doubled words or punctuation and non-standard terms by running a
 * table of patterns over one field. `scanTypos` turns the matches into ordered marks with a
 * correction, for display and fixing. `withTyposCorrected` uses the same marks to make a report
 * whose meaning can be judged, and whose positions still fit the text as it was written.
 */
import { WRONG_CHARACTERS } from '#/qc/rules/cleanup/confusions';
import type { Report, ReportField } from '#/qc/rules/report';
import { matches } from '#/qc/rules/wording';
import { overlaps, spanIn, type TypoMark } from './marks';

type TypoRule = readonly [wrong: RegExp, right: string, note?: string, kind?: TypoMark['kind']];

/** "$1" and "$2" are the pattern's groups. If two rules match the same characters, the earlier rule wins. */
const TYPO_RULES: readonly TypoRule[] = [
  [/纵膈/g, '纵隔', '纵隔用「隔」'],
  [/(?<![纵小间分]|鼻中)隔(?=[肌下顶面脚角疝]|胸膜)/g, '膈', '膈肌、膈下、肋膈角用「膈」'],
  [/(?<!阴道[^，。；]*)横隔(?!膜外)/g, '横膈', '横膈用「膈」'],
  [/(?<!骨)骼(?=血管|动脉|静脉|关节|[骨窝总内外嵴翼腰前后])/g, '髂', '髂骨、髂血管用「髂」'],
  [/膑(?=骨|韧带|股)/g, '髌', '髌骨用「髌」'],
  [/((?<!宫)颈|[胸腰骶]|[CTLS]\d{1,2})锥/g, '$1椎', '椎体用「椎」'],
  [/(?<!圆)锥(?=间[盘隙孔]|小关节|[管弓旁板])/g, '椎', '椎间盘、椎管用「椎」'],
  [/淋巴节/g, '淋巴结'],
  [/(?<![关环结])节结(?![构核肠])/g, '结节'],
  [/钙华/g, '钙化'],
  [/襄(?=[肿性状壁变实])/g, '囊'],
  [/(胆|精|心包|硬膜)襄/g, '$1囊'],
  [/硬模(?=[囊外下])/g, '硬膜'],
  [/膀光|旁胱/g, '膀胱'],
  [/腹股勾/g, '腹股沟'],
  [/(胰|甲状|乳|前列|腮|颌下|肾上)线(?![性状样])/g, '$1腺'],
  [/肾孟/g, '肾盂'],
  [/(输尿|支?气|胆总?|椎|血)官/g, '$1管'],
  [/心胞/g, '心包'],
  [/清[淅析](?!度)/g, '清晰'],
  [/扩涨/g, '扩张'],
  [/(生理)屈度|屈度(变直)/g, '$1曲度$2', '生理曲度用「曲」'],
  [/退形性(?![^，。；变]{0,9}[瘤癌])/g, '退行性'],
  [/兰尾/g, '阑尾'],
  [/均[习勾](?![a-z])/g, '均匀'],
  [/蜜度/g, '密度'],
  [/强花|墙化/g, '强化'],
  [/种大(?!小)/g, '肿大'],
  [/狭搾/g, '狭窄'],
  [/分页(?=[状征])/g, '分叶'],
  [/毛次/g, '毛刺'],
  [/脾藏/g, '脾脏'],
  [/卵[槽剿]/g, '卵巢'],
  [/渗处(?!理)/g, '渗出'],
  [/腔系(?![膜统])/g, '腔隙'],
  [/梳松/g, '疏松'],
  [/增组/g, '增粗'],
  [/怀死/g, '坏死'],
  [/不规[侧责]/g, '不规则'],
  [/清处/g, '清楚'],
  [/弥慢/g, '弥漫'],
  [/侵润/g, '浸润'],
  [/部份/g, '部分'],
  [/影象/g, '影像'],
  [/征像/g, '征象'],
  [/脱髓稍/g, '脱髓鞘'],
  [/骨隨/g, '骨髓'],
  ...WRONG_CHARACTERS,
  [/(未见|可见|[呈约及的])\1/g, '$1', '字词重复'],
  [/([，。、；])\1+/g, '$1', '标点重复'],
  [/，。|。，/g, '。', '标点重复'],
  [/粘(?=[膜液稠])/g, '黏', '规范用字为「黏膜」「黏液」（粘连仍用「粘」）', 'term'],
  [/毛玻璃/g, '磨玻璃', '规范术语为「磨玻璃」', 'term'],
  [/梗塞/g, '梗死', '规范术语为「梗死」', 'term'],
  [/(?<!胆囊[^，。；]*)腺肌症/g, '腺肌病', '规范名称为「子宫腺肌病」', 'term'],
];

export function scanTypos(field: ReportField, text: string): TypoMark[] {
  // A group that took no part in the match becomes empty text. "生理屈度" fills only the first group
  // of "$1曲度$2", so its fix is "生理曲度" and no "undefined" gets in.
  const marks = TYPO_RULES.flatMap(([wrong, right, note = '', kind = 'typo']) =>
    matches(text, wrong).map(match => ({
      ...spanIn(field, text, match.index, match[0].length),
      fix: right.replace(/\$(\d)/g, (_, group) => match[Number(group)] ?? ''),
      note,
      kind,
    })),
  ).sort((a, b) => a.start - b.start);
  // The sort is stable, so marks with the same start keep the order of the table. With different
  // starts, the mark that begins further left wins: in "胆襄壁" the match "胆襄" at 0 beats "襄" at 1.
  return marks.filter((mark, markIndex) => !marks.slice(0, markIndex).some(earlier => overlaps(earlier, mark)));
}

/** Corrects the typos whose correction is as long as the typo, so that each character keeps its position. */
function withRightCharacters(field: ReportField, text: string): string {
  // The marks don't overlap and their fixes keep the length, so positions found in the first text
  // stay valid through every replacement. "未见未见" with the fix "未见" would shift what follows, and
  // is left alone.
  return scanTypos(field, text)
    .filter(({ kind, wrong, fix }) => kind === 'typo' && fix.length === wrong.length)
    .reduce((corrected, { start, end, fix }) => corrected.slice(0, start) + fix + corrected.slice(end), text);
}

/** Corrects typos, so that the meaning is judged rightly: "末见气胸" stands for "未见气胸" (no pneumothorax). */
export const withTyposCorrected = ({ exam, findings, impression }: Report): Report => ({
  exam,
  findings: withRightCharacters('findings', findings),
  impression: withRightCharacters('impression', impression),
});
