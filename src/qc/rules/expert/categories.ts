import { isAboutLymphNodes } from '#/qc/rules/analysis/lymphNodes';
import { affirmedMatches } from '#/qc/rules/denial';
import type { Report } from '#/qc/rules/report';
import { distinct, matches, pattern, sentences } from '#/qc/rules/wording';
import { type ExpertIssue, issue } from './issue';

const TI_RADS = /(?:C-\s*)?TI-?\s*RADS\s*(?:分类|分级|评分)?\s*[：:]?\s*(?:TR\s*)?([1-5])\s*类?/gi;
const LI_RADS = /LI-?\s*RADS\s*(?:分类|分级)?\s*[：:]?\s*(?:LR-?\s*)?([1-5])\s*类?/gi;
const BOSNIAK = /Bosniak\s*(?:分级|分类)?\s*[：:]?\s*(IV|III|II|I|[1-4ⅠⅡⅢⅣ])\s*级?/gi;
const BENIGN = /^(?:[12ⅠⅡ]|II?)$/i;

/** Returns the first risk category in the conclusions, such as "TI-RADS 2", if all categories there are benign. */
function benignCategory(impression: string, system: RegExp): string | undefined {
  const categories = matches(impression, system);
  return categories.every(([, category]) => BENIGN.test(category!)) ? categories[0]?.[0].trim() : undefined;
}

/** Returns the signs of illness in the sentences about an organ, or in all sentences if no other organ was examined. */
function signsOfOrgan(findings: string, organ: string, signs: RegExp, isOnlyOrgan = false): string[] {
  const isAboutOrgan = (sentence: string) => sentence.includes(organ) || (isOnlyOrgan && !isAboutLymphNodes(sentence));
  const organSentences = sentences(findings).filter(isAboutOrgan);
  return distinct(organSentences.flatMap(sentence => affirmedMatches(sentence, signs).map(([sign]) => sign)));
}

function thyroid({ exam, findings, impression }: Report): ExpertIssue[] {
  const category = benignCategory(impression, TI_RADS);
  const suspicious =
    /微钙化|点状强回声(?![^。；]{0,12}彗星?尾)|边缘不规则|毛刺|纵横比\s*[>＞]\s*1|被膜外侵犯|甲状腺外侵犯|垂直位/g;
  const isOnlyThyroid = exam.includes('甲状腺');
  const signs = signsOfOrgan(findings, '甲状腺', suspicious, isOnlyThyroid).slice(0, 4).join('、');
  if (!category || !signs) return [];
  const problem = `分类可能偏低，请核实：结论为「${category}」，所见有可疑征象「${signs}」`;
  return [issue('mismatch', 'high', category, problem, '对照所见核实 TI-RADS / C-TIRADS。由医生判定，本站不代定级')];
}

/** Excludes a sign if one of these characters follows, because they may deny the sign: "强化不明显" (not clearly). */
const UNLESS_DENIED_AFTER = '(?![不明显未无])';
const ARTERIAL_ENHANCEMENT = pattern('g')`动脉期(?:明显|异常)?高?强化${UNLESS_DENIED_AFTER}`;
const WASHOUT = pattern('g')`(?:廓清|洗脱|假包膜|包膜样强化)${UNLESS_DENIED_AFTER}`;

function liver({ findings, impression }: Report): ExpertIssue[] {
  const category = benignCategory(impression, LI_RADS);
  const [arterial] = signsOfOrgan(findings, '肝', ARTERIAL_ENHANCEMENT);
  const [washout] = signsOfOrgan(findings, '肝', WASHOUT);
  if (!category || !arterial || !washout) return [];
  const problem = `分类可能偏低，请核实：结论为「${category}」，所见同时有「${arterial}」和「${washout}」`;
  return [issue('mismatch', 'high', category, problem, '对照所见核实 LI-RADS。由医生判定，本站不代定级')];
}

function kidney({ exam, findings, impression }: Report): ExpertIssue[] {
  const category = benignCategory(impression, BOSNIAK);
  const isOnlyKidneys = exam.includes('肾') && !/[肝肺颅]/.test(exam);
  const suspicious = /壁结节|厚分隔|不规则强化|附壁结节/g;
  const signs = signsOfOrgan(findings, '肾', suspicious, isOnlyKidneys).slice(0, 3).join('、');
  if (!category || !signs) return [];
  const problem = `分级可能偏低，请核实：结论为「${category}」，所见有「${signs}」`;
  return [issue('mismatch', 'high', category, problem, '对照所见核实 Bosniak 分级。由医生判定，本站不代定级')];
}

/** Finds categories in the conclusions, such as TI-RADS 2, that are too harmless for the lesions in the findings. */
export const categoryIssues = (report: Report) => [...thyroid(report), ...liver(report), ...kidney(report)];
