import type { ClinicalTool, ResultLevel, ResultLine } from '#/tools/types';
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

function card<T extends Topic>(spec: CardSpec<T>, mark: Pick<ResultLine, 'general'>): ClinicalTool {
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
        lines: topic.rows.map(([k, v, ban]) => ({ ...lineOrCaution(Boolean(ban), k, v), ...mark })),
        interpret: typeof interpret === 'string' ? interpret : interpret(topic),
      };
    },
  };
}

/** A grading: the doctor picks the patient's row of a table and reads its entry. */
export const topicCard = <T extends Topic>(spec: CardSpec<T>) => card(spec, {});

/** A card to look something up in. Some of its rows hold for other patients only, so none is told as this one's. */
export const referenceCard = <T extends Topic>(spec: CardSpec<T>) => card(spec, { general: true });
