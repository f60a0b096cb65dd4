import { type DeskScore, hasNameAndValue } from '#/agents/deskForm/deskValues';
import type { ToolRun } from '#/core/agents/client/records';

const MAX_SCORES = 8;

/** The score that the doctor stated, then the scores that the tools computed. */
export function allScoresFromTools(valuesAndScores: ToolRun | null | undefined): DeskScore[] {
  const { reported: stated, results = [] } = valuesAndScores ?? {};
  const computedScores = results.map(({ name, primary, assumed }) => ({
    name: name || '评分',
    value: primary.value,
    unit: primary.unit ?? '',
    assumed: assumed?.join('；'),
  }));
  const statedScores = stated ? [{ name: stated.name || '医生提供的 NIHSS', value: stated.value, unit: '分' }] : [];
  return [...statedScores, ...computedScores].filter(hasNameAndValue);
}

/** Returns the first scores only, because the screen has no room for more. */
export const scoresFromTools = (valuesAndScores: ToolRun | null | undefined) =>
  allScoresFromTools(valuesAndScores).slice(0, MAX_SCORES);
