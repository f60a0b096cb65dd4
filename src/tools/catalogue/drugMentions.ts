import { drugsIn } from '#/content/drugs/drugsIn';
import type { ClinicalTool } from '#/tools/types';

export type Mentioning = { id: string; texts: readonly string[] };

/** All texts within a record. */
export function textsIn(value: unknown): string[] {
  if (typeof value === 'string') return [value];
  return typeof value === 'object' && value !== null ? Object.values(value).flatMap(textsIn) : [];
}

/** A calculator's texts, and its answers to low and high numbers and to each choice: some name a drug only there. */
export function toolTexts({ compute, ...record }: ClinicalTool): string[] {
  const answers = ['1', '10', '100'].flatMap(number => {
    const values = Object.fromEntries(record.inputs.map(({ key, options }) => [key, options?.[0]?.v ?? number]));
    const choices = record.inputs.flatMap(({ key, options = [] }) => options.map(({ v }) => ({ [key]: v })));
    return [{}, ...choices].map(choice => compute({ ...values, ...choice }));
  });
  return textsIn([record, String(compute), answers]);
}

/** The ids of the contents that name a drug, by the drug's name; first the one that names it in most of its texts. */
export function drugMentions(contents: readonly Mentioning[]): Readonly<Record<string, readonly string[]>> {
  const counts = new Map<string, Map<string, number>>();
  for (const { id, texts } of contents)
    for (const drug of [...new Set(texts)].flatMap(text => [...new Set(drugsIn(text).flatMap(({ drugs }) => drugs))])) {
      const known = counts.get(drug) ?? new Map<string, number>();
      counts.set(drug, known.set(id, (known.get(id) ?? 0) + 1));
    }
  return Object.fromEntries(
    Array.from(counts, ([drug, ids]) => [drug, [...ids].sort((a, b) => b[1] - a[1]).map(([id]) => id)]),
  );
}
