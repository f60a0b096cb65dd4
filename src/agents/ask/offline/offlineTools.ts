import type { Person } from '#/bedside/critical/person';
import type { PatientValues, ToolCalc, ToolRun } from '#/core/agents/client/records';
import { sitePath } from '#/core/site/sitePaths';
import { encodeUrlPart } from '#/core/text/wellFormed';
import { loadedRegistry } from '#/tools/catalogue/loadRegistry';
import { localSearch, type SearchHit } from '#/tools/catalogue/localSearch';
import { toolMeta } from '#/tools/catalogue/toolMeta';
import { liveResult, shownLevel } from '#/tools/form/calculation';
import { fillSlots } from '#/tools/prefill/fillSlots';
import { requiredInputs, slotsOf } from '#/tools/prefill/slots';
import type { ClinicalTool } from '#/tools/types';
import { relatedTools } from '#/workbench/scores/relatedTools';
import { isForNewborns, isSuitableFor } from '#/workbench/scores/suitability';
import { allInAnyOrder } from './allInAnyOrder';
import { matchingPathways, PATHWAYS_WITH_CHILDRENS_CARD } from './offlinePathways';
import { type OfflineQuestion, offlineQuestion } from './offlineQuestion';
import { searchWords } from './searchWords';

type Params = PatientValues['params'];
type Pending = NonNullable<ToolRun['pending']>[number];

/**
 * The beginning of the titles of calculators for children, which aren't offered for adults. Calculators for newborns
 * are always offered, because the age in the question may be the mother's.
 */
const CHILDRENS_TITLE = /^(儿科|儿童|小儿|PALS)/;

/** Inputs that only describe the body. Alone they give no result: a weight would give doses of unrelated drugs. */
const BODY_INPUTS: readonly string[] = ['age', 'sex', 'weight', 'wt', 'height', 'scrUnit'];

/** Questions for which a calculator is offered although its title has other words. */
const TOOLS_BY_QUESTION: readonly (readonly [question: RegExp, toolKey: string])[] = [
  [
    /怎么泵|泵速|微泵|升压药?|去甲(?!基|万古)|多巴(?:胺(?!受体|能)|酚丁胺)|硝普钠|(?:肾上腺素|加压素|硝酸甘油|丙泊酚|咪达唑仑|右美托咪定|瑞芬太尼|艾司洛尔|乌拉地尔|尼卡地平|胺碘酮).*(?:配|泵|起步|多少起|微克|µg\/kg\/min|m[lL]\/h)/,
    'infusion_rate',
  ],
  [
    allInAnyOrder('INR|华法林|肝素|沙班|达比加群|抗凝|鱼精蛋白', '(?<![没无未])出血|逆转|过量|外伤|[摔撞]|鱼精蛋白'),
    'anticoag_reversal',
  ],
  [/华法林.*INR|INR.*华法林|INR\s*(?:[4-9]|1\d)/, 'warfarin_inr'],
  [/输.{0,3}(?:血|红细胞)|(?:血小板|血红蛋白|HB).*输/, 'transfusion'],
  [/氯化钾|补[钾镁钙磷]/, 'electrolyte_replace'],
  [/(?:LV)?EF\s*[1-4]\d/, 'hf_gdmt'],
  [/(?:胸痛|压榨痛|肌钙蛋白).*ST\s?段压低|NSTE/, 'grace'],
  [/(?:车祸|坠落|刺伤|外伤|创伤).*(?:血压\s*[3-8]\d|休克|出血)/, 'atls_shock'],
  [/胸痛/, 'heart'],
  [/房颤.*(?:复律|焦|快|血压\s*[5-8]\d(?!\d))|快.{0,3}房颤/, 'afib_rate_rhythm'],
  [/新生儿.*血糖/, 'neonatal_hypoglycemia'],
  [/新生儿.*(?:黄疸|胆红素)/, 'neonatal_bili'],
  [/新生儿.*(?:复苏|窒息|[没无]呼吸|不哭|心率\s*[1-9]\d(?!\d))/, 'nrp'],
];

/** A search result with at least this score has the word in its title. */
const TITLE_SCORE = 60;
/** With this lowest score, a search also finds calculators that have the word only in their description. */
const DESCRIPTION_SCORE = 0;

const MAX_RELATED_TOOLS = 8;
const MAX_CANDIDATES = 16;
const MAX_TOOLS = 6;
const MAX_MISSING = 4;
const MAX_PATHWAYS = 4;
const MAX_PATHWAYS_BY_DIAGNOSIS = 2;

type FilledInputs = { tool: ClinicalTool; v: Record<string, string>; missing: string[] };

/**
 * Fills a calculator's inputs with the patient's values. `missing` lists the required inputs that stay empty. Returns
 * null if there is no such calculator, or if `loadRegistry` has not finished.
 */
export function inputsFor(toolKey: string, params: Params): FilledInputs | null {
  const tool = loadedRegistry()?.getClinicalTool(toolKey);
  if (!tool?.inputs.length) return null;
  const v = fillSlots(slotsOf(tool), params);
  const missing = requiredInputs(tool).flatMap(({ key, label }) => (key in v ? [] : label));
  return { tool, v, missing };
}

/** Calculates a result for the patient. Without a result, the answer only offers to open the calculator. */
function computeOrOffer({ tool, v, missing }: FilledInputs, person: Person): ToolCalc | Pending {
  const { key } = tool;
  const name = tool.short || tool.name;
  const href = sitePath('tool', key);
  const hasMeasuredValue = Object.keys(v).some(input => !BODY_INPUTS.includes(input));
  const canCompute = hasMeasuredValue && isSuitableFor(key, person) && missing.length === 0;
  const result = canCompute ? liveResult(tool, v) : null;
  if (!result || result.error !== undefined || !result.primary) {
    return { key, name, href, missing: missing.slice(0, MAX_MISSING) };
  }
  const { primary, level, lines } = result;
  // Only the first line is shown in the answer, so the warnings come first.
  const warningsFirst = [...lines.filter(({ warn }) => warn), ...lines.filter(({ warn }) => !warn)];
  return {
    key,
    name,
    href: `${href}?v=${encodeUrlPart(JSON.stringify(v))}`,
    level: shownLevel(level),
    primary: { ...primary, label: primary.label || name },
    lines: warningsFirst.map(({ k, v }) => ({ k, v: String(v) })),
  };
}

const MAX_HITS_PER_WORD = 4;

/** Searches for each word. A short Latin word must be found as a whole word: "CT" must not find "RECIST". */
function searchHits(words: readonly string[], minScore: number): SearchHit[] {
  return words.flatMap(word => {
    const isLatin = /^[a-z ]*$/.test(word);
    const hasLongWord = /[a-z]{4}/.test(word);
    const wholeWord = isLatin && !hasLongWord ? new RegExp(`(?<![a-z])${word.trim()}(?![a-z])`, 'i') : undefined;
    return localSearch(word, MAX_HITS_PER_WORD, 'first').filter(({ key, title, score }) => {
      const isFoundInTitle = score >= TITLE_SCORE;
      const textWithWord = isFoundInTitle ? title : (toolMeta(key)?.desc ?? '');
      return score >= minScore && (!wholeWord || wholeWord.test(textWithWord));
    });
  });
}

/** Searches for calculators by words. Those for children are only returned if the question is about a child. */
const searchedTools = (words: readonly string[], minScore: number, isAboutChild: boolean): string[] =>
  searchHits(words, minScore)
    .filter(({ kind }) => kind === 'tool' || kind === 'guideline')
    .filter(({ title }) => isAboutChild || !CHILDRENS_TITLE.test(title))
    .map(({ key }) => key);

function kidneyFormulasIfCreatinineKnown(person: Person, { cr, age, weight }: Params) {
  if (cr === undefined || age === undefined) return [];
  const formulas = weight === undefined ? ['egfr', 'schwartz'] : ['egfr', 'crcl', 'schwartz'];
  return formulas.filter(key => isSuitableFor(key, person));
}

/** Returns the calculators whose name or subject fits the question. If there are none, searches the descriptions. */
function toolsForQuestion({ typed, text: textInMedicalTerms, isAboutChild }: OfflineQuestion): string[] {
  const mayHaveHeadInjury = /[摔跌坠撞]/.test(textInMedicalTerms);
  const words = searchWords(typed);
  const fitting = [
    ...TOOLS_BY_QUESTION.flatMap(([pattern, key]) => (pattern.test(textInMedicalTerms) ? key : [])),
    ...(isAboutChild && mayHaveHeadInjury ? ['pecarn'] : []),
    ...relatedTools(typed, [], MAX_RELATED_TOOLS).map(({ key }) => key),
    ...searchedTools(words, TITLE_SCORE, isAboutChild),
  ];
  if (fitting.length > 0) return fitting;
  // Descriptions are searched last, because some of them mention ten drugs.
  const longWords = words.filter(({ length }) => length > 2);
  return searchedTools(longWords, DESCRIPTION_SCORE, isAboutChild);
}

/** Returns calculators that may fit the question, and those for the kidney function if the creatinine is known. */
function candidateKeys(question: OfflineQuestion, params: Params): string[] {
  // A question about the glucose infusion rate (GIR) is mostly about a newborn, even if it doesn't say so.
  const isAboutNewborn = /新生儿|GIR|葡萄糖输注/.test(question.text);
  const kidneyFormulas = kidneyFormulasIfCreatinineKnown(question.person, params);
  return [...new Set([...toolsForQuestion(question), ...kidneyFormulas])]
    .filter(key => toolMeta(key) && (isAboutNewborn || !isForNewborns(key)))
    .slice(0, MAX_CANDIDATES);
}

/** Finds pathways by the question. If none fit, as for "去甲肾怎么起" (how to start noradrenaline?), uses the diagnosis. */
function pathwaysFor(question: OfflineQuestion, diagnosis: string) {
  const byQuestion = matchingPathways(question).slice(0, MAX_PATHWAYS);
  if (byQuestion.length > 0) return byQuestion;
  return matchingPathways(offlineQuestion(diagnosis, question.person)).slice(0, MAX_PATHWAYS_BY_DIAGNOSIS);
}

/** Returns calculators and pathways for a question in the format of the service's replies, or null if none fit. */
export function offlineTools(question: OfflineQuestion, params: Params, diagnosis = ''): ToolRun | null {
  const pathways = pathwaysFor(question, diagnosis).map(({ key, title }) => ({
    key,
    title,
    href: sitePath('pathway', key),
  }));
  const isOlderChild = question.isAboutChild && !question.text.includes('新生儿');
  const needsChildrensCard = isOlderChild && pathways.some(({ key }) => PATHWAYS_WITH_CHILDRENS_CARD.includes(key));
  const needsAdrenalineDose = pathways[0]?.key === 'anaphylaxis';
  const keys = new Set([
    ...(needsChildrensCard ? ['peds_code'] : []),
    ...(needsAdrenalineDose ? ['anaphylaxis'] : []),
    ...candidateKeys(question, params),
  ]);
  const outcomes = [...keys].flatMap(key => {
    const filled = inputsFor(key, params);
    return filled ? computeOrOffer(filled, question.person) : [];
  });
  const results = outcomes.filter(outcome => 'primary' in outcome).slice(0, MAX_TOOLS);
  const pending = outcomes.filter(outcome => 'missing' in outcome).slice(0, MAX_TOOLS);
  return outcomes.length + pathways.length > 0 ? { params, results, pending, pathways } : null;
}
