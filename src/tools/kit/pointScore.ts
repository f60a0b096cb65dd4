import type { ClinicalTool, ResultLevel, ResultLine, ToolInput, ToolValues } from '#/tools/types';
import { allAnswered, pointsOf } from './read';
import { type BandStart, bandOf } from './result';
import { round } from './round';

type ScoreBand = BandStart & { level: ResultLevel };

type ScoreSpec<B extends ScoreBand> = Omit<ClinicalTool, 'compute' | 'interactive'> & {
  /** Selects only, whose codes begin with the answer's points. */
  inputs: readonly ToolInput[];
  /** Asks for the answers that are missing; without it they count 0. */
  missing?: string;
  primary: string;
  unit?: string;
  /** The score is handed out as a text. */
  textValue?: true;
  bands: readonly B[];
  lines: (score: number, band: B, values: ToolValues) => ResultLine[];
  interpret: string | ((score: number, band: B) => string);
};

/** A score that adds up the points of its answers and reads the sum off a table of bands. */
export function pointScore<B extends ScoreBand>(spec: ScoreSpec<B>): ClinicalTool {
  const { missing, primary, unit = '', textValue, bands, lines, interpret, ...record } = spec;
  const { inputs } = record;
  return {
    ...record,
    compute(values) {
      if (missing && !allAnswered(inputs, values)) return { error: missing };
      const sum = inputs.reduce((points, item) => points + pointsOf(item, values), 0);
      const score = round(sum, 6);
      const band = bandOf(score, bands);
      return {
        primary: { label: primary, value: textValue ? String(score) : score, unit },
        level: band.level,
        lines: lines(score, band, values),
        interpret: typeof interpret === 'string' ? interpret : interpret(score, band),
      };
    },
  };
}
