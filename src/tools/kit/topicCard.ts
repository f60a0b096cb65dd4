import type { ClinicalTool, ResultLevel } from '#/tools/types';
import { select } from './fields';
import { lineOrCaution } from './result';

/** A ban goes wherever the plan above it is told. */
export type TopicRow = readonly [label: string, text: string, ban?: 'ban'];

type Topic = {
  code: string;
  label: string;
  headline: string | number;
  /** Stands behind this headline in place of the card's unit. */
  unit?: string;
  rows: readonly TopicRow[];
  /** Where the rows come from; shown only when `interpret` names it. */
  source?: string;
  level?: ResultLevel;
};

type CardSpec<T extends Topic> = Omit<ClinicalTool, 'inputs' | 'compute' | 'interactive'> & {
  /** Key and label of the one select. */
  ask: readonly [key: string, label: string];
  missing: string;
  primary: string;
  unit?: string;
  topics: readonly T[];
  interpret: string | ((topic: T) => string);
};

/** A grading: the doctor picks the patient's row of a table and reads its entry. */
export function topicCard<T extends Topic>(spec: CardSpec<T>): ClinicalTool {
  const { ask, missing, primary, unit = '', topics, interpret, ...record } = spec;
  const [key, label] = ask;
  return {
    ...record,
    inputs: [select(key, label, topics)],
    compute(values) {
      const topic = topics.find(({ code }) => code === values[key]);
      if (!topic) return { error: missing };
      return {
        primary: { label: primary, value: topic.headline, unit: topic.unit ?? unit },
        level: topic.level ?? 'info',
        lines: topic.rows.map(([k, v, ban]) => lineOrCaution(Boolean(ban), k, v)),
        interpret: typeof interpret === 'string' ? interpret : interpret(topic),
      };
    },
  };
}

/** A card to look something up in. Some of its rows hold for other patients only, so none is told as this one's. */
export function referenceCard<T extends Topic>(spec: CardSpec<T>): ClinicalTool {
  const card = topicCard(spec);
  return {
    ...card,
    compute(values) {
      const result = card.compute(values);
      return result.error === undefined
        ? { ...result, lines: result.lines.map(row => ({ ...row, general: true as const })) }
        : result;
    },
  };
}
