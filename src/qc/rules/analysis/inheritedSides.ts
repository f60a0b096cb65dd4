import { pattern } from '#/qc/rules/wording';
import { organOf } from './organOf';
import { SIDED_ORGAN, sidesOf, TITLED_ORGAN } from './sidesOf';

/** A title with its colon or brackets: "右肺：", "【左侧】". */
const TITLE = /^【?([^【】:：(（见]{1,12})(?:】\s*[:：]?|[:：])\s*/;
/** A title without a colon, which says left, right or both: "左侧" (left side), "左肺" (left lung). */
const BARE_TITLE = pattern()`^([左右双两](?:侧|侧?(?:${SIDED_ORGAN}[腺房区]?|叶|胸腔|颈部|[上下]肢|大脑半球)))$`;
const SIDED = pattern()`(?:甲状腺|肝)?[左右](?:侧?${SIDED_ORGAN}|[侧叶])`;

const titleOf = (line: string) => TITLE.exec(line) ?? BARE_TITLE.exec(line);

export const isBareTitle = (line: string) => BARE_TITLE.test(line);

/** True if a line is only a title that names an organ or a side. */
export function isTitle(line: string): boolean {
  const [whole, name = ''] = titleOf(line) ?? [];
  return whole === line && (organOf(name) !== null || /[左右双两]/.test(name));
}

/** A title or clause whose "left" or "right" also holds for the text after it. `words`: "右肺" (right lung). */
type SideSource = { words: string; organ: string | null; kind: 'title without text yet' | 'title' | 'clause' };

/** The beginning of a clause about a part of the organ just described, such as a lobe, or about its outlet (ureter). */
const PART =
  /^(?:[上中下][叶极]|[上中下][组部]?盏|[内外][上下]象限|舌段|[尖后前背]+段|[前后内外]*基底段|肾[盂盏窦]|集合系统|输尿管|腺体|[内外]侧|\d{1,2}(?:[-~～]\d{1,2})?点)/;
/** The beginning of a clause about an organ that exists on both sides. */
const PAIRED_ORGAN = pattern()`^${TITLED_ORGAN}`;
/** Organs that are described under another organ's title. The adrenal gland is not: it is described on its own. */
const COMPANIONS: Readonly<Record<string, readonly string[]>> = {
  肺: ['肺门', '胸膜'],
  胸膜: ['肺'],
  肾: ['输尿管'],
  乳腺: ['淋巴结'],
};

function givesSideTo(clause: string, source: SideSource): boolean {
  if (source.kind === 'title without text yet') return true;
  const organ = organOf(clause);
  const isOtherOrgan = source.organ && organ && organ !== source.organ && !COMPANIONS[source.organ]?.includes(organ);
  if (isOtherOrgan) return false;
  return PART.test(clause) || (source.kind === 'title' && PAIRED_ORGAN.test(clause));
}

function sideSourceIn(clause: string, title: string): SideSource | null {
  const titleNamesSide = SIDED.test(title);
  const text = titleNamesSide ? title : clause;
  const words = SIDED.exec(text)?.[0];
  if (!words || sidesOf(text).both) return null;
  const source = { words, organ: organOf(clause) };
  if (!titleNamesSide) return { ...source, kind: 'clause' };
  return { ...source, kind: isTitle(clause) ? 'title without text yet' : 'title' };
}

/** Says that a whole organ is normal. After that, "left" or "right" no longer holds: another organ follows. */
const WHOLLY_NORMAL = /未见(?:明显)?异常$/;

function hasOwnSideOrTitle(clause: string, title: string): boolean {
  const { first, both } = sidesOf(clause);
  return first !== undefined || both || organOf(title) !== null;
}

/** Returns the title or clause that gives "left" or "right" to the text after `clause`. So far, this was `source`. */
function sourceAfter(clause: string, title: string, source: SideSource | null): SideSource | null {
  if (WHOLLY_NORMAL.test(clause)) return null;
  if (hasOwnSideOrTitle(clause, title)) {
    const newSource = sideSourceIn(clause, title);
    // Text below a title such as "右肺：" (right lung) takes its side from the title, even if a clause repeats this side.
    const isBelowTitle = !title && source?.kind === 'title';
    const repeatsSideOfTitle = isBelowTitle && newSource && sidesOf(source.words).first === sidesOf(clause).first;
    return repeatsSideOfTitle ? source : newSource;
  }
  if (!source || !givesSideTo(clause, source)) return source;
  const kind = source.kind === 'clause' ? 'clause' : 'title';
  return { ...source, organ: source.organ ?? organOf(clause), kind };
}

function sideFrom(source: SideSource, clause: string): string {
  const organ = organOf(clause);
  const isSameOrgan = !organ || !source.organ || organ === source.organ;
  return isSameOrgan ? source.words : `${sidesOf(source.words).first}侧`;
}

/** If a clause names no side, the returned function takes it from the text above: "右肺" (right lung), or "". */
export function createSideReader() {
  let source: SideSource | null = null;
  return (clause: string, opensSentence: boolean): string => {
    const title = (opensSentence && titleOf(clause)?.[1]) || '';
    const inheritsSide = source && !hasOwnSideOrTitle(clause, title) && givesSideTo(clause, source);
    const inheritedSide = inheritsSide ? sideFrom(source!, clause) : '';
    source = sourceAfter(clause, title, source);
    return inheritedSide;
  };
}
