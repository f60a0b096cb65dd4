import { blankOutDenials, parseFindings } from '#/qc/rules/analysis/items';
import { blankOutNonLesionSides, COMPARED_ORGANS, sidesOf } from '#/qc/rules/analysis/sidesOf';
import type { Level, ReportField } from '#/qc/rules/report';
import { distinct, lobeOfSegment, matches, otherSide, pattern } from '#/qc/rules/wording';
import { FIELD_LABELS, overlaps, type RuleMark, spanIn, type TextSpan } from './marks';

const LUNG_SEGMENT_RULES: readonly (readonly [words: RegExp, level: Level, message: string, suggestion: string])[] = [
  [/左肺中叶/g, 'high', '左肺没有中叶（中叶只在右肺）', '核对是左肺上叶舌段，还是右肺中叶'],
  [/右肺(?:上叶)?[上下]?舌段/g, 'high', '舌段属于左肺上叶，右肺没有舌段', '核对左右'],
  [/右肺上叶尖后段/g, 'high', '尖后段属于左肺上叶；右肺上叶为尖段、后段、前段', '核对左右或段名'],
  [/右肺下叶前内基底段/g, 'mid', '前内基底段属于左肺下叶；右肺下叶为内、前、外、后基底段', '核对左右或段名'],
  [/[左右]肺上叶(?:背段|[前内外后]*基底段)/g, 'high', '背段、基底段属于下叶', '核对肺叶'],
  [/右肺中叶(?:[尖后背舌]段|[前内外后]*基底段)/g, 'high', '右肺中叶只有外侧段、内侧段', '核对肺段'],
  [/[左右]肺下叶(?:尖后?段|[上下]?舌段|[外内]侧段)/g, 'high', '该段不属于下叶', '核对肺段'],
];

const EXAMINED_PART = /([左右])侧?(膝|肩|髋|踝|腕|肘|手|足|乳腺|乳|眼眶|颞骨|耳|大腿|小腿|前臂|上臂|股骨|胫腓骨|髂)/;

function lungSegmentMarks(field: ReportField, text: string): RuleMark[] {
  return LUNG_SEGMENT_RULES.flatMap(([words, level, message, suggestion]) =>
    matches(text, words).map(match => ({
      ...spanIn(field, text, match.index, match[0].length),
      level,
      text: `「${match[0]}」：${message}`,
      suggestion,
    })),
  );
}

const LIVER_SEGMENT =
  /肝([左右])[外内]?叶[^，。；左右]{0,8}?(?:(?<![A-Za-z])S|第(?!\s*\d类))\s*([1-8])(?!肝门|[肋次])段?/g;

function liverSegmentMarks(field: ReportField, text: string): RuleMark[] {
  return matches(text, LIVER_SEGMENT).flatMap(({ 0: all, 1: side, 2: segment, index }) => {
    const lobe = lobeOfSegment(Number(segment));
    if (!lobe || lobe === side) return [];
    const place = spanIn(field, text, index, all.length);
    return { ...place, level: 'high', text: `「${all}」：S${segment} 属于肝${lobe}叶`, suggestion: '核对左右叶或肝段' };
  });
}

/** Returns the sides on which a text names an organ. If the text is about both organs of a pair, returns none. */
function sidesOfOrgan(text: string, organ: string): string[] {
  const sides = [
    ...matches(text, pattern('g')`([左右双两])侧?[^，。；、]{0,3}${organ}(?!上腺)`),
    ...matches(text, pattern('g')`${organ}[^，。；、及和与]{0,2}([左右])[侧叶极份]`),
  ].map(([, side]) => side!);
  return sides.some(side => '双两'.includes(side)) ? [] : distinct(sides);
}

/**
 * Blanks out the denials in a lesion's description. Keeps the first clause if no later clause names a side: in
 * "左肾大小正常，内见一囊肿" (left kidney of normal size, with a cyst), only the first clause says where the cyst is.
 */
function withoutDenials(lesion: string): string {
  const clauseWithSide = /^[^，]*(?=，[^左右]*$)/.exec(lesion)?.[0] ?? '';
  return clauseWithSide + blankOutDenials(lesion.slice(clauseWithSide.length));
}

/** Returns all findings of lesions. Adds the organ to a clause without it: "右叶见结节" becomes "甲状腺右叶见结节" (thyroid). */
function describedLesions(findings: string): string {
  // Includes inflammations (炎症), although they don't count as abnormal: left and right may be confused there, too.
  const isInflammation = (text: string) => /炎症|感染/.test(text);
  const lesions = parseFindings(findings).filter(({ abnormal, text }) => abnormal || isInflammation(text));
  const startOfClauseWithoutOrgan = /(?<=^|，)(?=[左右][叶侧])/g;
  const textsWithOrgan = lesions.map(({ organ, text }) => text.replace(startOfClauseWithoutOrgan, organ ?? ''));
  return textsWithOrgan.map(withoutDenials).join('。');
}

function swappedSideMarks(findings: string, impression: string): RuleMark[] {
  const lesions = describedLesions(findings);
  const abnormalClauses = blankOutDenials(lesions);
  return matches(blankOutDenials(impression), /[^\n。；]+/g).flatMap(({ 0: sentence, index }) =>
    COMPARED_ORGANS.filter(organ => sentence.includes(organ)).flatMap(organ => {
      const describedSides = sidesOfOrgan(lesions, organ);
      // Doubts no side if the findings name the organ only as normal, "左侧乳腺正常，内见囊肿" (left breast normal, with a
      // cyst), because they may use another word for the right one: 右乳.
      if (describedSides.length === 0 || sidesOfOrgan(abnormalClauses, organ).length === 0) return [];
      // The findings may give the side of a dilated kidney only by its ureter: "右侧输尿管结石，其上方肾盂扩张".
      if (organ === '肾') describedSides.push(...sidesOfOrgan(lesions, '输尿管'));
      const wrongSides = sidesOfOrgan(sentence, organ).filter(side => !describedSides.includes(side));
      return wrongSides.map(
        (side): RuleMark => ({
          ...spanIn('impression', impression, index + sentence.indexOf(side), side.length),
          level: 'high',
          text: `诊断写「${side}${organ}」，所见只描述了${otherSide(side)}${organ}`,
          suggestion: `核对是${side}侧还是${otherSide(side)}侧`,
        }),
      );
    }),
  );
}

/** A structure that is shifted to one side: "中线结构向右侧移位", "鼻中隔左偏", "鼻中隔偏向左侧". */
const SHIFT = /(中线|纵隔|气管|鼻中隔)[^，。；\n左右]{0,10}([左右])(?=侧?[^，。；\n]{0,4}[偏移]|(?<=偏向.))/g;

function shiftMarks(findings: string, impression: string): RuleMark[] {
  const describedShifts = matches(findings, SHIFT);
  return matches(impression, SHIFT).flatMap(({ 0: quote, 1: structure, 2: side, index }) => {
    const describedSides = describedShifts.filter(shift => shift[1] === structure).map(shift => shift[2]);
    if (describedSides.length === 0 || describedSides.includes(side!)) return [];
    return {
      ...spanIn('impression', impression, index, quote.length),
      level: 'high',
      text: `诊断写「${quote}」，所见写的是移向${otherSide(side!)}侧`,
      suggestion: `核对是向${side}侧还是${otherSide(side!)}侧`,
    };
  });
}

/** A side of the body. 左心房 (a chamber of the heart) is excluded, and so is the side of an earlier operation. */
const BODY_SIDE = /[左右](?!右|心|[房室]|冠|前降|回?旋|弓|主干|[^，。；\n]*(?:术后|[放化]疗后|病史))/g;

/** Marks "left" in the conclusions if the findings only mention "right", and the other way round. */
function undescribedSideMarks(findings: string, impression: string): (RuleMark & TextSpan)[] {
  const { first: describedSide, both } = sidesOf(findings);
  const mentionsBothSides = both || /双|两(?![枚个处次])/.test(findings);
  if (!describedSide || mentionsBothSides) return [];
  return matches(blankOutDenials(blankOutNonLesionSides(impression)), BODY_SIDE)
    .filter(([side]) => side !== describedSide)
    .map(({ 0: side, index }) => ({
      ...spanIn('impression', impression, index, side.length),
      level: 'high' as const,
      text: `诊断写「${impression.slice(index, index + 6)}」，所见只描述了${describedSide}侧`,
      suggestion: `核对是${side}侧还是${describedSide}侧`,
    }));
}

/** Marks a limb or an organ on the left if only the right side was examined, and the other way round. */
function otherLimbMarks(field: ReportField, text: string, exam: string): RuleMark[] {
  const [, side, part] = EXAMINED_PART.exec(exam) ?? [];
  if (!side || !part) return [];
  const otherLimb = new RegExp(`${otherSide(side)}侧?${part}`, 'g');
  const examinesBothLimbs = matches(exam, otherLimb).length > 0;
  if (examinesBothLimbs) return [];
  return matches(text, otherLimb).map(({ 0: quote, index }) => ({
    ...spanIn(field, text, index, side.length),
    level: 'high',
    text: `检查部位是${side}${part}，${FIELD_LABELS[field]}却写了「${quote}」`,
    suggestion: `核对是否应为${side}侧`,
  }));
}

export function scanSides(findings: string, impression: string, exam: string): RuleMark[] {
  const marks = [
    ...lungSegmentMarks('findings', findings),
    ...liverSegmentMarks('findings', findings),
    ...lungSegmentMarks('impression', impression),
    ...liverSegmentMarks('impression', impression),
    ...swappedSideMarks(findings, impression),
    ...shiftMarks(findings, impression),
    ...otherLimbMarks('findings', findings, exam),
    ...otherLimbMarks('impression', impression, exam),
  ];
  const impressionMarks = marks.filter(({ field }) => field === 'impression');
  const isMarked = (span: TextSpan) => impressionMarks.some(({ start = 0, end = 0 }) => overlaps(span, { start, end }));
  return [...marks, ...undescribedSideMarks(findings, impression).filter(mark => !isMarked(mark))];
}
