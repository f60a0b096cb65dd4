import type { ClinicalTool, ResultLevel, ResultLine, ToolInput, ToolValues } from '#/tools/types';
import { allAnswered, lookUp, pointsOf } from './read';
import { type BandStart, bandOf, type Caution, withCautions } from './result';
import { denoise } from './round';
import { visibleInputs } from './visibleInputs';

type ScoreBand = BandStart & { level: ResultLevel };

type FromScore<B, T> = (score: number, band: B, values: ToolValues) => T;

type ScoreSpec<B extends ScoreBand> = Omit<ClinicalTool, 'compute' | 'interactive'> & {
  /** Selects only, whose codes begin with the answer's points. */
  inputs: readonly ToolInput[];
  /** By input key, the answers whose codes are not their points. */
  pointsByCode?: Readonly<Record<string, Readonly<Record<string, number>>>>;
  /** Asks for the answers that are missing; without it they count 0. */
  missing?: string;
  primary: string;
  /** What is shown in place of the bare number: `String`, a text as "5 分", or the band's verdict. */
  value?: FromScore<B, string>;
  unit?: string | FromScore<B, string>;
  bands: readonly B[];
  /** Where a single answer can overrule the band's level. */
  level?: FromScore<B, ResultLevel>;
  /** Where a single answer raises the level, and a first line says why. */
  cautions?: FromScore<B, Caution[]>;
  lines: FromScore<B, ResultLine[]>;
  interpret: string | FromScore<B, string>;
};

/** A score that adds up the points of its visible items, or counts criteria, and reads the sum off a table of bands. */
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
      const items = visibleInputs(record.inputs, values);
      if (missing && !allAnswered(items, values)) return { error: missing };
      const points = (item: ToolInput) =>
        lookUp(pointsByCode?.[item.key] ?? {}, values[item.key]) ?? pointsOf(item, values);
      const score = denoise(items.reduce((sum, item) => sum + points(item), 0));
      const band = bandOf(score, bands);
      const written = (text: string | FromScore<B, string>) =>
        typeof text === 'string' ? text : text(score, band, values);
      const result = {
        primary: { label: primary, value: value ? written(value) : score, unit: written(unit) },
        level: level?.(score, band, values) ?? band.level,
        lines: lines(score, band, values),
        interpret: written(interpret),
      };
      return withCautions(result, ...(cautions?.(score, band, values) ?? []));
    },
  };
}
