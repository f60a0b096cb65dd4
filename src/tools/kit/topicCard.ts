import { select } from '#/tools/kit/fields';
import { line } from '#/tools/kit/result';
import type { ClinicalTool, ResultLevel } from '#/tools/types';

export type Topic = {
  code: string;
  label: string;
  headline: string;
  rows: readonly (readonly [label: string, text: string])[];
  source?: string;
  level?: ResultLevel;
};

type CardSpec = Pick<
  ClinicalTool,
  'key' | 'name' | 'short' | 'icon' | 'group' | 'category' | 'guideline' | 'desc' | 'note'
> & {
  /** Key and label of the one select. */
  ask: readonly [key: string, label: string];
  missing: string;
  primary: string;
  topics: readonly Topic[];
  interpret: string | ((topic: Topic) => string);
};

/** A reference card: the doctor picks a topic and reads its entry. */
export function topicCard(spec: CardSpec): ClinicalTool {
  const { ask, missing, primary, topics, interpret, note, ...head } = spec;
  const [field, label] = ask;
  return {
    ...head,
    inputs: [
      select(
        field,
        label,
        topics.map(topic => [topic.code, topic.label]),
      ),
    ],
    compute(values) {
      const topic = topics.find(({ code }) => code === values[field]);
      if (!topic) return { error: missing };
      return {
        primary: { label: primary, value: topic.headline, unit: '' },
        level: topic.level ?? 'info',
        lines: topic.rows.map(([k, v]) => line(k, v)),
        interpret: typeof interpret === 'string' ? interpret : interpret(topic),
      };
    },
    note,
  };
}
