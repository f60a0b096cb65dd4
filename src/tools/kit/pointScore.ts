import type { ClinicalTool, ResultLevel, ResultLine, ToolInput, ToolValues } from '#/tools/types';
import { allAnswered, lookUp, pointsOf } from './read';
import { type BandStart, bandOf, type Caution, withCautions } from './result';
import { denoise } from './round';
import { visibleInputs } from './visibleInputs';

type ScoreBand = BandStart & { level: ResultLevel };

type FromScore<B, T> = (score: number, band: B, values: ToolValues) => T;

type ScoreSpec<B extends ScoreBand> = Omit<ClinicalTool, 'compute' | 'interactive'> & {
  /** All inputs are selects. The code of each answer begins with its points. */
  inputs: readonly ToolInput[];
  /**
   * The points of answers whose code doesn't begin with their points, by input key and code: `{ nec: { 6: 4 } }` gives
   * 4 points for the answer "6" to the question `nec`.
   */
  pointsByCode?: Readonly<Record<string, Readonly<Record<string, number>>>>;
  /** The error text if answers are missing. Without this text, a missing answer counts 0 points. */
  missing?: string;
  primary: string;
  /** The text to show in place of the bare score, such as "5 分". */
  value?: FromScore<B, string>;
  unit?: string | FromScore<B, string>;
  bands: readonly B[];
  /** Decides the result's level if a single answer can be more important than the score. */
  level?: FromScore<B, ResultLevel>;
  /**
   * Warnings of dangerous signs that the score alone could hide. They raise the result's level and stand in its first
   * lines.
   */
  cautions?: FromScore<B, Caution[]>;
  lines: FromScore<B, ResultLine[]>;
  interpret: string | FromScore<B, string>;
};

/** Makes a tool that adds up the points of the visible answers and looks up what the sum means in `bands`. */
export function pointScore<B extends ScoreBand>(spec: ScoreSpec<B>): ClinicalTool {
  const {
    pointsByCode,
    missing,
    primary,
    value,
    unit = '',
    bands,
    level,
    cautions,
    lines,
    interpret,
    ...record
  } = spec;
  return {
    ...record,
    compute(values) {
      const visibleItems = visibleInputs(record.inputs, values);
      if (missing && !allAnswered(visibleItems, values)) return { error: missing };
      const pointsOfAnswer = (item: ToolInput) =>
        lookUp(pointsByCode?.[item.key] ?? {}, values[item.key]) ?? pointsOf(item, values);
      const score = denoise(visibleItems.reduce((sum, item) => sum + pointsOfAnswer(item), 0));
      const band = bandOf(score, bands);
      const toText = (text: string | FromScore<B, string>) =>
        typeof text === 'string' ? text : text(score, band, values);
      const result = {
        primary: { label: primary, value: value ? toText(value) : score, unit: toText(unit) },
        level: level?.(score, band, values) ?? band.level,
        lines: lines(score, band, values),
        interpret: toText(interpret),
      };
      return withCautions(result, ...(cautions?.(score, band, values) ?? []));
    },
  };
}
