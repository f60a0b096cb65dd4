import { drugsIn } from '#/content/drugs/drugsIn';
import { PATHWAYS } from '#/content/pathways/allPathways';
import { listWorkflows } from '#/content/workflows/allWorkflows';
import type { ClinicalTool } from '#/tools/types';
import { CLINICAL_TOOLS } from './wholeCatalogue';

/** All texts within a record. */
function textsIn(value: unknown): string[] {
  if (typeof value === 'string') return [value];
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(textsIn) : [];
}

/** A calculator's texts, and its answers to low and high numbers and to each choice: some name a drug only there. */
function toolTexts({ compute, ...record }: ClinicalTool): string[] {
  const answers = ['1', '10', '100'].flatMap(number => {
    const values = Object.fromEntries(record.inputs.map(({ key, options }) => [key, options?.[0]?.v ?? number]));
    const choices = record.inputs.flatMap(({ key, options = [] }) => options.map(({ v }) => ({ [key]: v })));
    return [{}, ...choices].map(choice => compute({ ...values, ...choice }));
  });
  return textsIn([record, String(compute), answers]);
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

/** A title says more than all other texts. */
const IN_TITLE = 1000;

function readMentions(): Readonly<Record<string, readonly string[]>> {
  const counts = new Map<string, Map<string, number>>();
  for (const { id, title, texts } of CONTENTS)
    for (const text of new Set(texts))
      for (const drug of new Set(drugsIn(text).flatMap(({ drugs }) => drugs))) {
        const known = counts.get(drug) ?? new Map<string, number>();
        counts.set(drug, known.set(id, (known.get(id) ?? 0) + (text === title ? IN_TITLE : 1)));
      }
  return Object.fromEntries(
    Array.from(counts, ([drug, ids]) => [drug, [...ids].sort((a, b) => b[1] - a[1]).map(([id]) => id)]),
  );
}

/**
 * The contents that name a drug, by the drug: those with it in the title first, then by how many of their texts do. The app
 * holds a copy, as of the summaries.
 */
export const DRUG_MENTIONS = readMentions();
