import { allAnswered, chosen, num } from '#/tools/kit/read';
import { type BandStart, bandOf } from '#/tools/kit/result';
import { round } from '#/tools/kit/round';
import type { ClinicalTool, ResultLevel, ResultLine, ToolInput, ToolValues } from '#/tools/types';

type ScoreBand = BandStart & { level: ResultLevel };

type ScoreSpec<B extends ScoreBand> = Omit<ClinicalTool, 'compute' | 'interactive'> & {
  /** Selects only. An answer's code begins with its points: two answers of 2 points are "2" and "2b". */
  inputs: readonly ToolInput[];
  missing: string;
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
      if (!allAnswered(inputs, values)) return { error: missing };
      const score = round(
        inputs.reduce((sum, input) => sum + num(chosen(input, values) ?? '0'), 0),
        6,
      );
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
