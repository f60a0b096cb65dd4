/*
 * Finds calculators and pathways for a question on the device and runs each calculator whose
 * required inputs are known. The question is split into words once, and both searches use them.
 * Each candidate tool then ends either as a result or as a pending entry that links to the empty
 * form. The caller supplies the tool finder and the person, so nothing is kept between calls.
 */
import { fragments } from '#/agents/archive/search';
import type { PatientBlock, ToolCalc, ToolRun } from '#/agents/client/records';
import type { Person } from '#/bedside/critical/person';
import { ADULT_AGE } from '#/bedside/safety/safetyContext';
import { sitePath } from '#/core/site/sitePaths';
import { addressPart } from '#/core/text/wellFormed';
import { toolMeta } from '#/tools/browse/toolMeta';
import { fillSlots } from '#/tools/prefill/fillSlots';
import { type Aliases, requiredInputs, slotsOf } from '#/tools/prefill/slots';
import { liveResult, shownLevel } from '#/tools/screen/calculation';
import { localSearch } from '#/tools/search/localSearch';
import type { ClinicalTool } from '#/tools/types';
import { relatedTools } from '#/workbench/answers/relatedTools';
import { suits } from '#/workbench/scores/suitability';

type Params = PatientBlock['params'];
type Pending = NonNullable<ToolRun['pending']>[number];

export type ToolFinder = (key: string) => ClinicalTool | null;

/**
 * On the left is a tool's input key, on the right the parameter that fills it: an input `wt` takes
 * `weight`.
 */
const INPUT_ALIASES: Aliases = { scr: 'cr', creatinine: 'cr', wt: 'weight', glucose: 'glu', heart_rate: 'hr' };

/** Not the newborn's or the fetus's tools: those are asked about with the mother's age. */
const FOR_CHILDREN = /^(儿科|儿童|小儿)/;

/**
 * Sixteen candidates are tried at most, then results and pending tools are cut to six each. With
 * ten computed and six pending, four results are dropped.
 */
const MAX_CANDIDATES = 16;
const MAX_TOOLS = 6;
const MAX_MISSING = 4;
const MAX_PATHWAYS = 4;

/** What the parameters fill of a tool, and the labels of what it needs besides. */
export function inputsFor(tool: ClinicalTool, params: Params) {
  // `v` is keyed by the tool's own input keys, so `key in v` below tells whether an input was
  // filled.
  const v = fillSlots(slotsOf(tool, INPUT_ALIASES), params);
  return { v, missing: requiredInputs(tool).flatMap(({ key, label }) => (key in v ? [] : label)) };
}

/**
 * Gives a result only if the tool suits the person, nothing is missing and the calculation yields
 * a primary value. Otherwise the tool is pending, possibly with an empty `missing`.
 */
function tried(tool: ClinicalTool, params: Params, person: Person): ToolCalc | Pending {
  const { key } = tool;
  const name = tool.short || tool.name;
  const href = sitePath('tool', key);
  const { v, missing } = inputsFor(tool, params);
  const result = suits(key, person) && missing.length === 0 ? liveResult(tool, v) : null;
  if (!result || result.error !== undefined || !result.primary) {
    // The full list has already decided the outcome, so cutting it here only shortens what is
    // shown.
    return { key, name, href, missing: missing.slice(0, MAX_MISSING) };
  }
  // The lines are copied because `sort` works in place. It is stable, so warnings move to the
  // front and the rest keep their order.
  const { primary, level, lines } = result;
  return {
    key,
    name,
    href: `${href}?v=${addressPart(JSON.stringify(v))}`,
    level: shownLevel(level),
    primary: { ...primary, label: primary.label || name },
    // The answer has room for the first line only.
    lines: [...lines]
      .sort((a, b) => Number(b.warn ?? false) - Number(a.warn ?? false))
      .map(({ k, v }) => ({ k, v: String(v) })),
  };
}

/** Those that the question names, those that its words find, and the kidney's whenever it can be judged. */
function candidateKeys(question: string, words: readonly string[], { cr, age, weight }: Params): string[] {
  // Without an age, `Number(undefined)` is NaN and the comparison is false, so children's tools
  // stay in.
  const hits = words
    .flatMap(word => localSearch(word, 3))
    .filter(({ kind }) => kind === 'tool' || kind === 'guideline')
    .filter(({ title }) => !(Number(age) >= ADULT_AGE && FOR_CHILDREN.test(title)));
  // Creatinine and age are enough to propose `egfr`, even if the sex is still missing; `crcl` also
  // needs the weight.
  const kidney = cr === undefined || age === undefined ? [] : weight === undefined ? ['egfr'] : ['egfr', 'crcl'];
  // A Set keeps the first position of a repeated key, so tools related to the question come before
  // search hits, and the kidney's come last.
  const keys = new Set([...[...relatedTools(question, [], 8), ...hits].map(({ key }) => key), ...kidney]);
  // Keys without tool metadata are dropped before the cut, so they use up none of the sixteen
  // places.
  return [...keys].filter(toolMeta).slice(0, MAX_CANDIDATES);
}

function pathwaysFor(words: readonly string[]) {
  // Several words may find the same pathway; the Map below keeps it once, at its first position.
  const hits = words.flatMap(word => localSearch(word, 4)).filter(({ kind }) => kind === 'pathway');
  return [...new Map(hits.map(({ key, title }) => [key, title]))]
    .slice(0, MAX_PATHWAYS)
    .map(([key, title]) => ({ key, title, href: sitePath('pathway', key) }));
}

/** The phone's calculators and pathways for a question, in the form of the service's runs; null when it has none. */
export function offlineTools(
  question: string,
  params: Params,
  findTool: ToolFinder,
  person: Person = {},
): ToolRun | null {
  const words = fragments(question);
  const outcomes = candidateKeys(question, words, params).flatMap(key => {
    const tool = findTool(key);
    // A tool that isn't found or has no inputs is skipped entirely.
    return tool?.inputs.length ? tried(tool, params, person) : [];
  });
  // `tried` returns either `primary` or `missing`, never both, so these two filters split the
  // outcomes without overlap.
  const results = outcomes.filter(outcome => 'primary' in outcome).slice(0, MAX_TOOLS);
  const pending = outcomes.filter(outcome => 'missing' in outcome).slice(0, MAX_TOOLS);
  const pathways = pathwaysFor(words);
  // A run can have empty `results` and still not be null, since a pending tool or a pathway is
  // enough.
  return outcomes.length + pathways.length > 0 ? { params, results, pending, pathways } : null;
}
