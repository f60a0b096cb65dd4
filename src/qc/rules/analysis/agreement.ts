import type { Level, RuleIssue } from '#/qc/rules/report';
import { countOf, distinct, matches, NUM, otherSide, pattern, pieces, rounded, toMm } from '#/qc/rules/wording';
import { type Evidence, evidenceText } from './evidence';
import { affirmedText, type FindingItem, type ImpressionItem, withoutDenials, withoutLargest } from './items';
import { isMass } from './masses';
import { sidesOf } from './sidesOf';
import { CYST, LARGEST } from './vocabulary';

/** `crossed` is the conclusion, when the check says that it names the wrong side. */
export type Check = RuleIssue & { crossed?: ImpressionItem };

/** What a closer look at one conclusion adds. */
export type Remark = {
  reason?: string;
  check?: Check;
  highlight?: string;
  /** Words the impression better. */
  reword?: (impression: string) => string;
};

const check = (level: Level, category: string, text: string, suggestion: string): Remark => ({
  check: { level, category, text, suggestion },
});

function cystDensity(evidence: Evidence): Remark[] {
  if (!evidence.diseases.includes(CYST)) return [];
  const value = Number(pattern('i')`CT值约?\s*(-?${NUM})\s*HU`.exec(evidenceText(evidence))?.[1]);
  if (value > 20) {
    const text = `「${evidence.conclusion.text}」：所见 CT 值约 ${value}HU，高于单纯囊肿的水样密度（0–20HU）`;
    return [check('mid', '一致性', text, '复核是否为复杂囊肿或实性病变，必要时写明增强表现')];
  }
  return value >= -10 ? [{ reason: `CT值约${value}HU，为水样密度` }] : [];
}

const GRADES = ['Ⅰ', 'Ⅱ', 'Ⅲ', 'Ⅳ'];
const LATIN_GRADES = ['I', 'II', 'III', 'IV'];

function writtenGrade(text: string): string | undefined {
  const word = /(IV|III|II|I|[ⅠⅡⅢⅣ1-4一二三四])\s*[°度]/.exec(text)?.[1];
  if (!word || GRADES.includes(word)) return word;
  return GRADES[LATIN_GRADES.includes(word) ? LATIN_GRADES.indexOf(word) : countOf(word) - 1];
}

function slipPercent(text: string): number | null {
  const fraction = /移位约?\s*(\d)\s*\/\s*([1-9])/.exec(text);
  if (fraction) return (Number(fraction[1]) / Number(fraction[2])) * 100;
  const percent = pattern()`移位约?\s*(${NUM})\s*%`.exec(text);
  return percent ? Number(percent[1]) : null;
}

/** Meyerding: one grade for each quarter of the vertebral body. */
function slipGrade(evidence: Evidence, findings: string): Remark[] {
  const { text } = evidence.conclusion;
  const grade = text.includes('滑脱') && writtenGrade(text);
  if (!grade) return [];
  const percent = slipPercent(evidenceText(evidence) || findings);
  if (percent === null) {
    if (evidence.items.length === 0) return [];
    return [
      check(
        'low',
        '测量',
        `诊断给出了 ${grade}° 滑脱，所见没有写移位程度`,
        '所见补充移位约占椎体前后径的比例，分度才有依据',
      ),
    ];
  }
  const expected = GRADES[[25, 50, 75].filter(limit => percent > limit).length];
  const about = Math.round(percent);
  if (expected === grade) {
    return [
      {
        reason: `移位约 ${about}%，按 Meyerding 分度为 ${grade}°`,
        highlight: `滑脱分度与移位程度相符（约 ${about}% → ${grade}°）`,
      },
    ];
  }
  return [
    check(
      'high',
      '一致性',
      `「${text}」：所见移位约 ${about}%，按 Meyerding 分度应为 ${expected}°`,
      '核对移位程度或分度（Ⅰ°≤25%，Ⅱ° 26–50%，Ⅲ° 51–75%，Ⅳ°>75%）',
    ),
  ];
}

const SIZE = pattern('g')`(${NUM})\s*(?:[×xX*]\s*(${NUM})\s*)?(?:[×xX*]\s*(${NUM})\s*)?(cm|mm)`;

/** The largest measurement, slice thicknesses and image numbers apart. */
function maxSizeMm(text: string): number | null {
  const lesions = text
    .replace(/(?:Se|Im|层厚|层面)[^，。；]*?\([^)]*\)/gi, '')
    .replace(/\([^)]*(?:Im|层)[^)]*\)/gi, '');
  const sizes = matches(lesions, SIZE).flatMap(([, a, b, c, unit]) => [a, b, c].map(size => toMm(size ?? '0', unit)));
  return Math.max(0, ...sizes) || null;
}

function noduleTerm(text: string, size: number): Remark {
  if (text.includes('小结节') && !text.includes('微小') && size < 5) {
    return {
      ...check(
        'low',
        '术语',
        `「${text}」：最大结节约 ${size}mm，按《肺结节诊治中国专家共识》属微小结节（<5mm）`,
        '可写作「微小结节」，便于临床按随访策略处理',
      ),
      // Only within this conclusion: another organ's 小结节 may stand before it.
      reword: impression => {
        const clause = text.split('，').find(part => part.includes('小结节'))!;
        return impression.replace(clause, () => clause.replace('小结节', '微小结节'));
      },
    };
  }
  if (text.includes('微小结节') && size >= 5) {
    return check(
      'mid',
      '术语',
      `「${text}」：最大结节约 ${size}mm，已超过微小结节（<5mm）`,
      '改为「小结节」（5–10mm）或按实际大小描述',
    );
  }
  if (size < 30) return {};
  return check(
    'mid',
    '术语',
    `「${text}」：最大病灶约 ${rounded(size / 10, 6)}cm，≥3cm 宜称肿块`,
    '改用「肿块」并描述边缘与强化',
  );
}

function noduleSize(text: string, seen: string): Remark {
  const size = maxSizeMm(seen);
  if (size === null) return check('low', '测量', `「${text}」：所见未给出结节大小`, '补充最大结节的大小，便于随访比较');
  const written = size >= 10 ? `${(size / 10).toFixed(1)}cm` : `${size}mm`;
  return { reason: `最大约 ${written}${/多发|数枚|多个|多枚/.test(seen) ? '，多发' : ''}`, ...noduleTerm(text, size) };
}

function noduleType(text: string, seen: string): Remark {
  const type = /部分实性|实性|磨玻璃|混杂/.exec(text)?.[0];
  if (!type || /实性|磨玻璃|混杂|实质/.test(seen)) return {};
  return check(
    'low',
    '完整性',
    `诊断写「${type}」结节，所见没有描述结节的密度类型`,
    '所见补一句结节密度（如「均呈实性」），与诊断呼应',
  );
}

function lungNodule(evidence: Evidence): Remark[] {
  const { text, organ } = evidence.conclusion;
  const seen = evidenceText(evidence);
  return organ === '肺' && text.includes('结节') && seen ? [noduleSize(text, seen), noduleType(text, seen)] : [];
}

function bothSides(evidence: Evidence): Remark[] {
  const { text } = evidence.conclusion;
  const claimed = withoutDenials(text);
  const claimsBoth = evidence.status === 'support' && sidesOf(claimed).both && /[两双]/.test(claimed);
  const seen = sidesOf(evidenceText(evidence)).first;
  const all = [...evidence.items, ...evidence.related].map(item => item.text).join('；');
  if (!claimsBoth || !seen || sidesOf(all).both) return [];
  return [check('mid', '左右侧', `诊断写「${text}」为双侧，所见只描述了${seen}侧`, '核对是否双侧受累')];
}

/** "双侧叶大小正常，右叶见结节" places the nodule on the right: only what fits the conclusion says where it lies. */
function sidesSeen(evidence: Evidence) {
  const all = evidenceText(evidence);
  // "右侧导管扩张，内见强回声": what follows a side lies there too.
  const fitting = pieces(withoutDenials(all), /；|，(?=[^，；]*[左右双两])/).filter(part =>
    evidence.diseases.some(({ signs }) => signs.test(part)),
  );
  const sides = sidesOf(fitting.join('，'));
  return sides.first || sides.both ? sides : sidesOf(all);
}

/** The side that a conclusion names, when the findings that fit it lie on the other. */
function sideAgainstEvidence(evidence: Evidence): string | undefined {
  const [claimed, seen] = [sidesOf(withoutLargest(evidence.conclusion.text)), sidesSeen(evidence)];
  const crossed = !claimed.both && !seen.both && seen.first && seen.first !== claimed.first;
  return evidence.status !== 'partial' && crossed ? claimed.first : undefined;
}

/** The same for a tumour, which a small nodule on the named side would else be taken to support. */
function sideAgainstMasses(evidence: Evidence): string | undefined {
  const said = affirmedText(evidence.conclusion.text);
  const side = sidesOf(said).first;
  if (!side || !/^[^，]*(?:癌|肿块|肿物|占位)/.test(said.slice(said.indexOf(side)))) return undefined;
  const seen = evidence.masses.map(mass => sidesSeen({ ...evidence, items: [mass] }));
  return seen.length > 0 && seen.every(({ first, both }) => !both && first === otherSide(side)) ? side : undefined;
}

/** The side of the larger of both sides' lesions: "较大者位于右肺上叶，约4mm，左肺下叶约7mm". */
function largerSide(evidence: Evidence): string | undefined {
  const inLung = evidence.conclusion.organ === '肺';
  // Elsewhere the organ itself is measured, too.
  const lesions = pieces(evidenceText(evidence), /；|，(?=[^，；]*[左右])/).filter(
    part => inLung || LARGEST.test(part),
  );
  // Behind its size may stand that of an earlier film.
  const sizeOn = (side: string) =>
    maxSizeMm(lesions.flatMap(part => (sidesOf(part).first === side && part.match(SIZE)?.[0]) || []).join());
  const [left, right] = [sizeOn('左'), sizeOn('右')];
  if (!left || !right || left === right) return undefined;
  return left > right ? '左' : '右';
}

/** What a conclusion is about alone: "左肺上叶癌" is none of the "双肺多发结节，较大者位于右肺" beside it. */
function soleLesion({ items }: Evidence): FindingItem[] {
  const masses = items.filter(isMass);
  const [lesion, ...more] = masses.length > 0 ? masses : items;
  return lesion && more.length === 0 && !sidesOf(lesion.text).both ? [lesion] : [];
}

/** The one side on which a text puts the largest of the lesions it `means`. */
function largestSide(text: string, means: (clause: string) => boolean): string | undefined {
  const clauses = text.split(/[，(（]/);
  const placed = clauses.flatMap((clause, at) => {
    if (!LARGEST.test(clause)) return [];
    const lesion = clauses.slice(0, at + 1).findLast(earlier => /见|多发/.test(earlier)) ?? clauses[0]!;
    // "较大者约8mm，位于左肺上叶"
    return (means(lesion) && clauses.slice(at).find(later => sidesOf(later).first)) || [];
  });
  const { first, both } = sidesOf(placed.join('，'));
  return both ? undefined : first;
}

/** The side on which a conclusion puts the largest of several lesions, when the findings put it on the other. */
function largestAgainstEvidence(evidence: Evidence, others: readonly Evidence[]): string | undefined {
  const { conclusion, diseases, items } = evidence;
  const said = largestSide(conclusion.text, () => true);
  if (!said) return undefined;
  const fits = (lesion: string) =>
    diseases.length === 0 || diseases.some(({ diagnosis, signs }) => diagnosis.test(lesion) || signs.test(lesion));
  const placed = distinct(items.flatMap(({ text }) => largestSide(text, fits) ?? []));
  // "以右肺为著" may count lesions instead of measuring them.
  const isMeasured = placed.length === 0 && /[较最]大/.test(conclusion.text);
  const apart = others.flatMap(soleLesion);
  const seen = isMeasured
    ? largerSide({ ...evidence, items: items.filter(item => !apart.includes(item)) })
    : placed.join();
  return seen === otherSide(said) ? said : undefined;
}

function crossedSides(evidence: Evidence, others: readonly Evidence[]): Remark[] {
  const crossed = sideAgainstEvidence(evidence) ?? sideAgainstMasses(evidence);
  const side = crossed ?? largestAgainstEvidence(evidence, others);
  if (!side) return [];
  const { conclusion } = evidence;
  const seen = crossed ? '与之相符的所见' : '所见中较大或较重的';
  const text = `诊断写「${conclusion.text}」，${seen}在${otherSide(side)}侧`;
  const suggestion = `核对是${side}侧还是${otherSide(side)}侧`;
  return [
    {
      check: { level: 'mid', category: '左右侧', text, suggestion, crossed: conclusion },
      reason: '左右与所见不符，请核对',
    },
  ];
}

const LIE = /[头臀横]位/;

function fetalLie({ conclusion }: Evidence, findings: string): Remark[] {
  const [said, seen] = [LIE.exec(conclusion.text)?.[0], LIE.exec(findings)?.[0]];
  if (!said || !seen || said === seen || !/胎/.test(findings)) return [];
  return [check('high', '一致性', `诊断写「${said}」，所见写「${seen}」`, '核对胎位')];
}

/** Whether values, grades, terms and sides of a conclusion agree with its evidence; `others` is that of the others. */
export function remarksOn(evidence: Evidence, findings: string, others: readonly Evidence[]): Remark[] {
  return [
    ...cystDensity(evidence),
    ...slipGrade(evidence, findings),
    ...lungNodule(evidence),
    ...bothSides(evidence),
    ...crossedSides(evidence, others),
    ...fetalLie(evidence, findings),
  ];
}
