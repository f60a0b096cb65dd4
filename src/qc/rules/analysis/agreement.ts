import type { Level, RuleIssue } from '#/qc/rules/report';
import { matches, NUM, otherSide, parseCount, pattern, pieces, rounded, toMm } from '#/qc/rules/wording';
import { type Evidence, evidenceText } from './evidence';
import { affirmedText, blankOutDenials, type FindingItem, type ImpressionItem, withoutLargestLesion } from './items';
import { isMass } from './masses';
import { sidesOf } from './sidesOf';
import { CYST, LARGEST } from './vocabulary';

/** If the check doubts "left" or "right" in a conclusion, `wrongSideIn` is this conclusion. */
export type Check = RuleIssue & { wrongSideIn?: ImpressionItem };

/** A remark from the comparison of a conclusion with its findings. `highlight` is praise. */
export type Remark = { reason?: string; check?: Check; highlight?: string; reword?: (impression: string) => string };

const objection = (level: Level, category: string, text: string, suggestion: string): Remark => ({
  check: { level, category, text, suggestion },
});

function cystDensityRemarks(evidence: Evidence): Remark[] {
  if (!evidence.diseases.includes(CYST)) return [];
  const [, writtenValue] = pattern('i')`CT值约?\s*(-?${NUM})\s*HU`.exec(evidenceText(evidence)) ?? [];
  if (!writtenValue) return [];
  const value = Number(writtenValue);
  if (value > 20) {
    const text = `「${evidence.conclusion.text}」：所见 CT 值约 ${value}HU，高于单纯囊肿的水样密度（0–20HU）`;
    return [objection('mid', '一致性', text, '复核是否为复杂囊肿或实性病变，必要时写明增强表现')];
  }
  return value >= -10 ? [{ reason: `CT值约${value}HU，为水样密度` }] : [];
}

const GRADES = ['Ⅰ', 'Ⅱ', 'Ⅲ', 'Ⅳ'];
const LATIN_GRADES = ['I', 'II', 'III', 'IV'];

/** Returns the grade of a slipped vertebra that a text gives, as one of `GRADES`. */
function gradeIn(text: string): string | undefined {
  const written = /(IV|III|II|I|[ⅠⅡⅢⅣ1-4一二三四])\s*[°度]/.exec(text)?.[1];
  if (!written || GRADES.includes(written)) return written;
  if (LATIN_GRADES.includes(written)) return GRADES[LATIN_GRADES.indexOf(written)];
  return GRADES[parseCount(written) - 1];
}

function slipPercent(text: string): number | null {
  const fraction = /移位约?\s*(\d)\s*\/\s*([1-9])/.exec(text);
  if (fraction) return (Number(fraction[1]) / Number(fraction[2])) * 100;
  const percent = pattern()`移位约?\s*(${NUM})\s*%`.exec(text);
  return percent ? Number(percent[1]) : null;
}

/** Checks the grade of a slipped vertebra (滑脱). In Meyerding's scale, each quarter of the vertebra is one grade. */
function slipGradeRemarks(evidence: Evidence, findings: string): Remark[] {
  const { text } = evidence.conclusion;
  const grade = text.includes('滑脱') && gradeIn(text);
  if (!grade) return [];
  const percent = slipPercent(evidenceText(evidence) || findings);
  if (percent === null) {
    if (evidence.items.length === 0) return [];
    const missing = `诊断给出了 ${grade}° 滑脱，所见没有写移位程度`;
    return [objection('low', '测量', missing, '所见补充移位约占椎体前后径的比例，分度才有依据')];
  }
  const exceededLimits = [25, 50, 75].filter(limit => percent > limit);
  const expectedGrade = GRADES[exceededLimits.length];
  const roundedPercent = Math.round(percent);
  if (expectedGrade === grade) {
    const reason = `移位约 ${roundedPercent}%，按 Meyerding 分度为 ${grade}°`;
    return [{ reason, highlight: `滑脱分度与移位程度相符（约 ${roundedPercent}% → ${grade}°）` }];
  }
  const difference = `「${text}」：所见移位约 ${roundedPercent}%，按 Meyerding 分度应为 ${expectedGrade}°`;
  const suggestion = '核对移位程度或分度（Ⅰ°≤25%，Ⅱ° 26–50%，Ⅲ° 51–75%，Ⅳ°>75%）';
  return [objection('high', '一致性', difference, suggestion)];
}

const SIZE = pattern('g')`(${NUM})\s*(?:[×xX*]\s*(${NUM})\s*)?(?:[×xX*]\s*(${NUM})\s*)?(cm|mm)`;

/** The thickness or number of a scan's slice, with the brackets after it: "层厚5mm(Im25)". */
const IMAGE_DATA_UP_TO_BRACKETS = /(?:Se|Im|层厚|层面)[^，。；]*?\([^)]*\)/gi;
/** Brackets with the thickness or number of a scan's slice: "(Im25，层厚5mm)". */
const IMAGE_DATA_IN_BRACKETS = /\([^)]*(?:Im|层)[^)]*\)/gi;

function maxSizeMm(text: string): number | null {
  const withoutImageData = text.replace(IMAGE_DATA_UP_TO_BRACKETS, '').replace(IMAGE_DATA_IN_BRACKETS, '');
  const sizesMm = matches(withoutImageData, SIZE).flatMap(([, a = '0', b = '0', c = '0', unit]) =>
    [a, b, c].map(size => toMm(size, unit)),
  );
  return Math.max(0, ...sizesMm) || null;
}

/** Checks the word for a lung nodule against its size: 微小结节 (tiny) is below 5 mm, 肿块 (mass) begins at 30 mm. */
function noduleTermRemark(text: string, sizeMm: number): Remark {
  const isCalledSmall = text.includes('小结节') && !text.includes('微小');
  if (isCalledSmall && sizeMm < 5) {
    const tooSmall = `「${text}」：最大结节约 ${sizeMm}mm，按《肺结节诊治中国专家共识》属微小结节（<5mm）`;
    return {
      ...objection('low', '术语', tooSmall, '可写作「微小结节」，便于临床按随访策略处理'),
      // Changes only this conclusion, because the one before it may mention the small nodule of another organ.
      reword: impression => {
        const clause = text.split('，').find(part => part.includes('小结节'))!;
        return impression.replace(clause, () => clause.replace('小结节', '微小结节'));
      },
    };
  }
  if (text.includes('微小结节') && sizeMm >= 5) {
    const tooLarge = `「${text}」：最大结节约 ${sizeMm}mm，已超过微小结节（<5mm）`;
    return objection('mid', '术语', tooLarge, '改为「小结节」（5–10mm）或按实际大小描述');
  }
  if (sizeMm < 30) return {};
  const tooLargeForNodule = `「${text}」：最大病灶约 ${rounded(sizeMm / 10, 6)}cm，≥3cm 宜称肿块`;
  return objection('mid', '术语', tooLargeForNodule, '改用「肿块」并描述边缘与强化');
}

function noduleSizeRemark(text: string, findings: string): Remark {
  const sizeMm = maxSizeMm(findings);
  if (sizeMm === null)
    return objection('low', '测量', `「${text}」：所见未给出结节大小`, '补充最大结节的大小，便于随访比较');
  const sizeText = sizeMm >= 10 ? `${(sizeMm / 10).toFixed(1)}cm` : `${sizeMm}mm`;
  const isMultiple = /多发|数枚|多个|多枚/.test(findings);
  return { reason: `最大约 ${sizeText}${isMultiple ? '，多发' : ''}`, ...noduleTermRemark(text, sizeMm) };
}

function noduleTypeRemark(text: string, findings: string): Remark {
  const type = /部分实性|实性|磨玻璃|混杂/.exec(text)?.[0];
  if (!type || /实性|磨玻璃|混杂|实质/.test(findings)) return {};
  const missing = `诊断写「${type}」结节，所见没有描述结节的密度类型`;
  return objection('low', '完整性', missing, '所见补一句结节密度（如「均呈实性」），与诊断呼应');
}

function lungNoduleRemarks(evidence: Evidence): Remark[] {
  const { text, organ } = evidence.conclusion;
  const findings = evidenceText(evidence);
  if (organ !== '肺' || !text.includes('结节') || !findings) return [];
  return [noduleSizeRemark(text, findings), noduleTypeRemark(text, findings)];
}

/** Objects to a conclusion about both sides if the findings describe only one side. */
function bothSidesRemarks(evidence: Evidence): Remark[] {
  const { text } = evidence.conclusion;
  const affirmed = blankOutDenials(text);
  const claimsBoth = evidence.status === 'support' && sidesOf(affirmed).both && /[两双]/.test(affirmed);
  const seenSide = sidesOf(evidenceText(evidence)).first;
  const allFindings = [...evidence.items, ...evidence.related].map(item => item.text).join('；');
  if (!claimsBoth || !seenSide || sidesOf(allFindings).both) return [];
  return [objection('mid', '左右侧', `诊断写「${text}」为双侧，所见只描述了${seenSide}侧`, '核对是否双侧受累')];
}

/** Returns the sides on which the findings support a conclusion: "双侧叶大小正常，右叶见结节" has a nodule only on the right. */
function sidesSeen({ items, diseases }: Pick<Evidence, 'items' | 'diseases'>) {
  const findings = evidenceText({ items });
  // Splits only before a clause that names a side: in "右侧导管扩张，内见强回声", both clauses are about the right side.
  const parts = pieces(blankOutDenials(findings), /；|，(?=[^，；]*[左右双两])/);
  const partsWithSigns = parts.filter(part => diseases.some(({ signs }) => signs.test(part)));
  const sides = sidesOf(partsWithSigns.join('，'));
  return sides.first || sides.both ? sides : sidesOf(findings);
}

/** Returns the side that a conclusion names, if the findings that support it lie on the other side. */
function wrongSideByFindings(evidence: Evidence): string | undefined {
  if (evidence.status === 'partial') return undefined;
  const [claimed, seen] = [sidesOf(withoutLargestLesion(evidence.conclusion.text)), sidesSeen(evidence)];
  const isOnOneSide = !claimed.both && !seen.both && seen.first;
  return isOnOneSide && seen.first !== claimed.first ? claimed.first : undefined;
}

/** Returns the side that a conclusion names first, if a tumour follows in the same clause: "右肺上叶癌" (lung cancer). */
function sideNamedForTumour(conclusion: string): string | undefined {
  const affirmed = affirmedText(conclusion);
  const side = sidesOf(affirmed).first;
  const textFromSide = side ? affirmed.slice(affirmed.indexOf(side)) : '';
  return /^[^，]*(?:癌|肿块|肿物|占位)/.test(textFromSide) ? side : undefined;
}

/** Returns the side that a conclusion names for a tumour, if all masses lie on the other side. */
function wrongSideByMasses({ conclusion, masses, diseases }: Evidence): string | undefined {
  const claimedSide = sideNamedForTumour(conclusion.text);
  if (!claimedSide || masses.length === 0) return undefined;
  const isOnOtherSide = (mass: FindingItem) => {
    const { first, both } = sidesSeen({ items: [mass], diseases });
    return !both && first === otherSide(claimedSide);
  };
  return masses.every(isOnOtherSide) ? claimedSide : undefined;
}

/** Returns the side of the larger lesion by the measurements: "右肺上叶约4mm，左肺下叶约7mm" gives the left side. */
function sideWithLargerSize(items: readonly FindingItem[], organ: string | null): string | undefined {
  const parts = pieces(evidenceText({ items }), /；|，(?=[^，；]*[左右])/);
  // Reports give the size of a whole kidney, but not of a whole lung. So a size in a lung always belongs to a lesion.
  const isOrganNeverMeasured = organ === '肺';
  const lesions = parts.filter(part => isOrganNeverMeasured || LARGEST.test(part));
  const largestOn = (side: string) => {
    const lesionsOnSide = lesions.filter(part => sidesOf(part).first === side);
    // Uses only the first size of each lesion, because the next one may come from an earlier film.
    return maxSizeMm(lesionsOnSide.map(part => part.match(SIZE)?.[0] ?? '').join());
  };
  const [leftMm, rightMm] = [largestOn('左'), largestOn('右')];
  if (!leftMm || !rightMm || leftMm === rightMm) return undefined;
  return leftMm > rightMm ? '左' : '右';
}

/** Returns the lesion that supports a conclusion, if only one supports it and this lesion lies on one side. */
function singleLesion({ items }: Evidence): FindingItem[] {
  const masses = items.filter(isMass);
  const [lesion, ...more] = masses.length > 0 ? masses : items;
  return lesion && more.length === 0 && !sidesOf(lesion.text).both ? [lesion] : [];
}

const introducesLesions = (clause: string) => /见|多发/.test(clause);

/** Finds the `lesions` "双肺多发结节" and the `place` "位于左肺" in "双肺多发结节，较大者约8mm，位于左肺" (larger one on the left). */
function mentionsOfLargest(text: string): { lesions: string; place: string }[] {
  const clauses = text.split(/[，(（]/);
  return clauses.flatMap((clause, index) => {
    if (!LARGEST.test(clause)) return [];
    const lesions = clauses.slice(0, index + 1).findLast(introducesLesions) ?? clauses[0]!;
    const place = clauses.slice(index).find(clauseFromHere => sidesOf(clauseFromHere).first);
    return place ? { lesions, place } : [];
  });
}

function onlySideOf(mentions: readonly { place: string }[]): string | undefined {
  const { first, both } = sidesOf(mentions.map(({ place }) => place).join('，'));
  return both ? undefined : first;
}

/** Returns where the findings put the largest lesion, left or right. If they don't say it, compares the sizes. */
function sidesOfLargest({ conclusion, diseases, items }: Evidence, others: readonly Evidence[]): string[] {
  const fitsConclusion = (lesions: string) =>
    diseases.length === 0 || diseases.some(({ diagnosis, signs }) => diagnosis.test(lesions) || signs.test(lesions));
  const sidesInWords = items.flatMap(
    ({ text }) => onlySideOf(mentionsOfLargest(text).filter(({ lesions }) => fitsConclusion(lesions))) ?? [],
  );
  // Compares sizes only for conclusions about size. "以右肺为著" (mainly the right lung) may mean the number of lesions.
  const isAboutSize = /[较最]大/.test(conclusion.text);
  if (sidesInWords.length > 0 || !isAboutSize) return sidesInWords;
  // Ignores another conclusion's only lesion: the cancer of "左肺上叶癌" isn't one of the nodules of "双肺多发结节".
  const lesionsOfOthers = others.flatMap(singleLesion);
  const ownItems = items.filter(item => !lesionsOfOthers.includes(item));
  const largerSide = sideWithLargerSize(ownItems, conclusion.organ);
  return largerSide ? [largerSide] : [];
}

/** Returns the side that a conclusion gives for the largest lesion, if the findings place it on the other side. */
function wrongSideOfLargest(evidence: Evidence, others: readonly Evidence[]): string | undefined {
  const claimedSide = onlySideOf(mentionsOfLargest(evidence.conclusion.text));
  if (!claimedSide) return undefined;
  const sidesInFindings = sidesOfLargest(evidence, others);
  const areOpposite = sidesInFindings.length > 0 && sidesInFindings.every(side => side === otherSide(claimedSide));
  return areOpposite ? claimedSide : undefined;
}

function wrongSideRemarks(evidence: Evidence, others: readonly Evidence[]): Remark[] {
  const wrongSideOfLesions = wrongSideByFindings(evidence) ?? wrongSideByMasses(evidence);
  const wrongSide = wrongSideOfLesions ?? wrongSideOfLargest(evidence, others);
  if (!wrongSide) return [];
  const { conclusion } = evidence;
  const lesions = wrongSideOfLesions ? '所见中对应的描述' : '所见中较大或较重的一处';
  const text = `诊断写「${conclusion.text}」，${lesions}在${otherSide(wrongSide)}侧`;
  const suggestion = `核对是${wrongSide}侧还是${otherSide(wrongSide)}侧`;
  const check: Check = { level: 'mid', category: '左右侧', text, suggestion, wrongSideIn: conclusion };
  return [{ check, reason: '左右与所见不符，请核对' }];
}

/**
 * How a fetus lies, such as 头位 (head down). "胎头位于宫底" is excluded: it says where the head is (位于). 左枕横位 is
 * excluded, because such a fetus lies head down, not across (横位).
 */
const FETAL_LIE = /(?<!枕[左右]?)[头臀横]位(?![于置])/g;

const fetalLies = (text: string) => matches(text, FETAL_LIE).map(([lie]) => lie);

function fetalLieRemarks({ conclusion }: Evidence, findings: string): Remark[] {
  const [describedLies, concludedLies] = [fetalLies(findings), fetalLies(conclusion.text)];
  // A conclusion that names all lies must name them in the order of the findings: first twin A, then twin B.
  const namesAllLies = concludedLies.length === describedLies.length;
  const wrongAt = concludedLies.findIndex((lie, fetus) =>
    namesAllLies ? lie !== describedLies[fetus] : !describedLies.includes(lie),
  );
  if (wrongAt < 0 || describedLies.length === 0 || !/胎/.test(findings)) return [];
  const describedLie = describedLies[namesAllLies ? wrongAt : 0];
  return [objection('high', '一致性', `诊断写「${concludedLies[wrongAt]}」，所见写「${describedLie}」`, '核对胎位')];
}

/** Compares the values, grades, terms and sides of a conclusion with its findings. `others`: all other conclusions. */
export function remarksOn(evidence: Evidence, findings: string, others: readonly Evidence[]): Remark[] {
  return [
    ...cystDensityRemarks(evidence),
    ...slipGradeRemarks(evidence, findings),
    ...lungNoduleRemarks(evidence),
    ...bothSidesRemarks(evidence),
    ...wrongSideRemarks(evidence, others),
    ...fetalLieRemarks(evidence, findings),
  ];
}
