import { pattern } from '#/qc/rules/wording';
import { organOf } from './organOf';
import { SIDED_ORGAN, sidesOf, TITLED_ORGAN } from './sidesOf';

/** A title with its mark, "右肺：", "【左侧】" or "纵隔：", or a side alone on its line. */
const TITLE = /^【?([^【】:：(（见]{1,12})(?:】\s*[:：]?|[:：])\s*/;
const BARE_TITLE = pattern()`^([左右双两](?:侧|侧?(?:${SIDED_ORGAN}[腺房区]?|叶|胸腔|颈部|[上下]肢|大脑半球)))$`;
const SIDED = pattern()`(?:甲状腺|肝)?[左右](?:侧?${SIDED_ORGAN}|[侧叶])`;

const titleOf = (line: string) => TITLE.exec(line) ?? BARE_TITLE.exec(line);

export const isBareTitle = (line: string) => BARE_TITLE.test(line);

/** Whether a line is nothing but a title that names an organ or a side. */
export function isTitle(line: string): boolean {
  const [whole, name = ''] = titleOf(line) ?? [];
  return whole === line && (organOf(name) !== null || /[左右双两]/.test(name));
}

/**
 * What gives its side to the text behind it: a title alone on its line to whatever comes next, a title to its organ,
 * and a clause only to the organ's parts.
 */
type Place = { words: string; organ: string | null; reach: 'next' | 'organ' | 'parts' };

/** What belongs to the organ named before: its parts, and what drains it. */
const PART =
  /^(?:[上中下][叶极]|[上中下][组部]?盏|[内外][上下]象限|舌段|[尖后前背]+段|[前后内外]*基底段|肾[盂盏窦]|集合系统|输尿管|腺体|[内外]侧|\d{1,2}(?:[-~～]\d{1,2})?点)/;
/** What there is on both sides. Not "内见", which may speak of the bladder named just before. */
const PAIRED = pattern()`^${TITLED_ORGAN}`;
/** What stands below an organ's title besides the organ. The adrenal gland doesn't: it is described on its own. */
const COMPANIONS: Readonly<Record<string, readonly string[]>> = {
  肺: ['肺门', '胸膜'],
  胸膜: ['肺'],
  肾: ['输尿管'],
  乳腺: ['淋巴结'],
};

function reaches({ organ: own, reach }: Place, clause: string, organ: string | null): boolean {
  if (reach === 'next') return true;
  const isOwn = !own || !organ || organ === own || COMPANIONS[own]?.includes(organ) === true;
  return isOwn && (PART.test(clause) || (reach === 'organ' && PAIRED.test(clause)));
}

function placeNamed(clause: string, title: string): Place | null {
  const isTitled = SIDED.test(title);
  const named = isTitled ? title : clause;
  const words = SIDED.exec(named)?.[0];
  if (!words || sidesOf(named).both) return null;
  return { words, organ: organOf(clause), reach: !isTitled ? 'parts' : isTitle(clause) ? 'next' : 'organ' };
}

/** What is normal as a whole has no part with a lesion. */
const WHOLLY_NORMAL = /未见(?:明显)?异常$/;

/**
 * Reads a text clause by clause, and gives for each the words that place it, where it names no side itself: "右肺" for
 * the second of "右肺：上叶见结节；下叶见斑片影". They hold until another side or another title is named.
 */
export function createSideReader() {
  let place: Place | null = null;

  return (clause: string, opensSentence: boolean): string => {
    const title = (opensSentence && titleOf(clause)?.[1]) || '';
    const organ = organOf(clause);
    const { first, both } = sidesOf(clause);
    let words = '';
    if (first || both || organOf(title)) {
      const named = placeNamed(clause, title);
      const isUnderTitle = !title && named && place?.reach === 'organ' && sidesOf(place.words).first === first;
      if (!isUnderTitle) place = named;
    } else if (place && reaches(place, clause, organ)) {
      words = !organ || !place.organ || organ === place.organ ? place.words : `${sidesOf(place.words).first}侧`;
      place = { ...place, organ: place.organ ?? organ, reach: place.reach === 'next' ? 'organ' : place.reach };
    }
    if (WHOLLY_NORMAL.test(clause)) place = null;
    return words;
  };
}
