import { type DeskScore, isScore } from '#/agents/deskForm/deskValues';
import type { ToolRun } from '#/core/agents/client/records';

const MAX_SCORES = 8;

/** The score that the doctor stated, then those that the tools computed. */
export function scoresOf(run: ToolRun | null | undefined): DeskScore[] {
  const { reported, results = [] } = run ?? {};
  return [
    { name: reported?.name || '医生提供的 NIHSS', value: reported?.value ?? '', unit: '分' },
    ...results.map(({ name, primary, assumed }) => ({
      name: name || '评分',
      value: primary.value,
      unit: primary.unit ?? '',
      assumed: assumed?.join('；'),
    })),
  ].filter(isScore);
}

/** As many as a desk or a record carries. */
export const scoresFromTools = (run: ToolRun | null | undefined) => scoresOf(run).slice(0, MAX_SCORES);
