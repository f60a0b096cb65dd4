import type { SourceRef } from '#/content/pathways/types';
import type { TextPair, TextPicker } from '#/tools/imaging/bilingual';
import type { Form } from '#/tools/imaging/form';
import type { CalcSuccess, ResultLevel, ToolInput, ToolValues } from '#/tools/types';

export type MskLevel = Exclude<ResultLevel, 'low'>;

/**
 * A range of values with its meaning. `lower` belongs to the range, `upper` doesn't, and null means no limit. To
 * include an upper limit, it is stored 0.01 higher: "≤3 mm" ends at 3.01. Each text consists of the range, a colon and
 * the meaning. A range with "hint" only warns of a typing error, so the reference table leaves it out.
 */
export type GradeBand = readonly [
  lower: number | null,
  upper: number | null,
  zh: string,
  en: string,
  level: MskLevel,
  purpose?: 'hint',
];

export type MeasureItem = {
  key: string;
  label: TextPair;
  unit?: string;
  ph?: TextPair;
  /** The number of decimals, if the default doesn't fit. */
  dp?: number;
  when?: ToolInput['when'];
  belowZero?: true;
  /** Calculates the value from other inputs, or returns NaN. The measurement then has no input of its own. */
  calc?: (values: ToolValues) => number;
  /** True if a minus only shows the direction of an angle. The number is looked up in `bands` without the minus. */
  unsigned?: true;
  bands: readonly GradeBand[];
};

export type GradedMeasurement = { item: MeasureItem; value: number; band: GradeBand };

/** An extra line of the result. Its level can raise the result's level. */
export type MskLine = { k: string; v: string; level?: MskLevel };

/**
 * Additions to a measurement tool's result, such as "a hip fracture means osteoporosis at any bone density". The tool's
 * function `extra` returns them. `lines` are added to the result's lines, and every other field replaces the result's.
 */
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
  /** Inputs above the measurements: questions that decide which ones are visible, and numbers for calculations. */
  pre?: Form;
  items: readonly MeasureItem[];
  /** The rows of the reference table. Without them, the table shows the items' normal and abnormal ranges. */
  table?: readonly (readonly [item: string, zhRange: string, enRange: string, zhMeaning: string, enMeaning: string])[];
  /**
   * A rule that only this tool has, such as "a hip fracture means osteoporosis at any bone density". The rule runs even
   * if no measurement was entered.
   */
  extra?: (values: ToolValues, t: TextPicker, matches: readonly GradedMeasurement[]) => MskExtraResult;
  refs: readonly SourceRef[];
};
