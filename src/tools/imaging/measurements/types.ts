import type { SourceRef } from '#/content/pathways/types';
import type { TextPair, TextPicker } from '#/tools/imaging/bilingual';
import type { Form } from '#/tools/imaging/form';
import type { CalcSuccess, ResultLevel, ToolInput, ToolValues } from '#/tools/types';

export type MskLevel = Exclude<ResultLevel, 'low'>;

/**
 * Holds lower ≤ x < upper; null is an open end. A limit that the text includes is stored a hundredth further, so
 * "≤3 mm" ends at 3.01. Each text is the range, one colon and the meaning. A `slip` is a warning of a wrong entry, and no
 * reference value.
 */
export type GradeBand = readonly [
  lower: number | null,
  upper: number | null,
  zh: string,
  en: string,
  level: MskLevel,
  slip?: 'slip',
];

export type MeasureItem = {
  key: string;
  label: TextPair;
  unit?: string;
  ph?: TextPair;
  /** Decimals shown, where the default does not do. */
  dp?: number;
  when?: ToolInput['when'];
  belowZero?: true;
  /** Derives the value from other inputs, NaN when it can't. Such an item has no input of its own. */
  calc?: (values: ToolValues) => number;
  /** A sign gives only the direction: the size is graded. */
  unsigned?: true;
  bands: readonly GradeBand[];
};

/** One graded measurement. */
export type MskMatch = { it: MeasureItem; x: number; b: GradeBand };

/** A line's level may raise that of the result. */
export type MskLine = { k: string; v: string; level?: MskLevel };

/** All but the lines replaces what the bands would give. */
export type MskExtraResult = {
  error?: string;
  primary?: CalcSuccess['primary'];
  lines?: readonly MskLine[];
  level?: MskLevel;
  summary?: string;
};

export type MskGroupKey = 'spine' | 'ccj' | 'shoulder' | 'hip' | 'peds' | 'knee' | 'foot' | 'wrist' | 'bone';

export type MskToolSpec = {
  key: string;
  group: MskGroupKey;
  icon: string;
  name: TextPair;
  short: TextPair;
  desc: TextPair;
  method: TextPair;
  /** Inputs ahead of the items': selects that steer them, and numbers that only feed derived items or `extra`. */
  pre?: Form;
  items: readonly MeasureItem[];
  /** Reference rows in place of those made from the bands. */
  table?: readonly (readonly [item: string, zhRange: string, enRange: string, zhMeaning: string, enMeaning: string])[];
  /** The tool's own rule. It runs also when nothing was graded. */
  extra?: (values: ToolValues, t: TextPicker, matches: readonly MskMatch[]) => MskExtraResult;
  refs: readonly SourceRef[];
};
