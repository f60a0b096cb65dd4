import type { ClinicalTool, ResultLevel } from '#/tools/types';
import { select } from './fields';
import { line } from './result';

type Topic = {
  code: string;
  label: string;
  headline: string;
  rows: readonly (readonly [label: string, text: string])[];
  /** Where the rows come from; shown only when `interpret` names it. */
  source?: string;
  level?: ResultLevel;
};

type CardSpec = Omit<ClinicalTool, 'inputs' | 'compute' | 'interactive'> & {
  /** Key and label of the one select. */
  ask: readonly [key: string, label: string];
  missing: string;
  primary: string;
  topics: readonly Topic[];
  interpret: string | ((topic: Topic) => string);
};

/** A reference card: the doctor picks a topic and reads its entry. */
export function topicCard({ ask, missing, primary, topics, interpret, ...record }: CardSpec): ClinicalTool {
  const [key, label] = ask;
  return {
    ...record,
    inputs: [select(key, label, topics)],
    compute(values) {
      const topic = topics.find(({ code }) => code === values[key]);
      if (!topic) return { error: missing };
      return {
        primary: { label: primary, value: topic.headline, unit: '' },
        level: topic.level ?? 'info',
        lines: topic.rows.map(([k, v]) => line(k, v)),
        interpret: typeof interpret === 'string' ? interpret : interpret(topic),
      };
    },
  };
}
