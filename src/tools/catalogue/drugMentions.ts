import { drugsIn } from '#/content/drugs/drugsIn';
import { PATHWAYS } from '#/content/pathways/allPathways';
import { listWorkflows } from '#/content/workflows/allWorkflows';
import type { ClinicalTool } from '#/tools/types';
import { CLINICAL_TOOLS } from './wholeCatalogue';

function textsIn(value: unknown): string[] {
  if (typeof value === 'string') return [value];
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(textsIn) : [];
}

/**
 * Returns sample results of a calculator, whose texts are then searched for drug names. The samples use a small, a
 * medium and a large number in all fields, and each answer to each question.
 */
function sampleResults({ inputs, compute }: ClinicalTool): unknown[] {
  const answers = inputs.flatMap(({ key, options = [] }) => options.map(({ v }) => ({ [key]: v })));
  return ['1', '10', '100'].flatMap(number => {
    const firstAnswers = Object.fromEntries(inputs.map(({ key, options }) => [key, options?.[0]?.v ?? number]));
    return [{}, ...answers].map(answer => compute({ ...firstAnswers, ...answer }));
  });
}

/** Returns all texts in which a calculator may mention a drug. */
function toolTexts(tool: ClinicalTool): string[] {
  // The source code contains the texts of rare results, which no sample reaches.
  const sourceCode = String(tool.compute);
  return textsIn([tool, sourceCode, sampleResults(tool)]);
}

const CONTENTS: readonly { id: string; title: string; texts: readonly string[] }[] = [
  ...Array.from(CLINICAL_TOOLS.values(), tool => ({
    id: `${tool.guideline ? 'guideline' : 'tool'}:${tool.key}`,
    title: tool.name,
    texts: toolTexts(tool),
  })),
  ...Array.from(PATHWAYS.values(), ({ refs, ...tree }) => ({
    id: `pathway:${tree.key}`,
    title: tree.title,
    texts: textsIn(tree),
  })),
  ...listWorkflows().map(({ key, i18n }) => ({ id: `scene:${key}`, title: i18n.zh.title, texts: textsIn(i18n.zh) })),
];

/** A drug in the title counts more than all other mentions together. */
const TITLE_WEIGHT = 1000;

function readMentions(): Readonly<Record<string, readonly string[]>> {
  const weightsByDrug = new Map<string, Map<string, number>>();
  for (const { id, title, texts } of CONTENTS)
    for (const text of new Set(texts))
      for (const drug of new Set(drugsIn(text).flatMap(({ drugs }) => drugs))) {
        const weights = weightsByDrug.get(drug) ?? new Map<string, number>();
        const weight = text === title ? TITLE_WEIGHT : 1;
        weightsByDrug.set(drug, weights.set(id, (weights.get(id) ?? 0) + weight));
      }
  const heaviestFirst = (weights: ReadonlyMap<string, number>) =>
    [...weights].sort((a, b) => b[1] - a[1]).map(([id]) => id);
  return Object.fromEntries(Array.from(weightsByDrug, ([drug, weights]) => [drug, heaviestFirst(weights)]));
}

/**
 * For each drug, the ids of all content that mentions the drug. Content with the drug in its title comes first, then
 * the content with most mentions. The build saves this list as data for the app.
 */
export const DRUG_MENTIONS = readMentions();
