import type { ToolInput, ToolValues } from '#/tools/types';

/** Longer chains of conditions are not followed, because they may run in a circle. */
const MAX_CONDITION_DEPTH = 12;

/** Returns the inputs whose conditions are met. A condition is never met if it depends on a hidden input. */
export function visibleInputs(inputs: readonly ToolInput[] | undefined, values: ToolValues | undefined): ToolInput[] {
  const inputsByKey = new Map(inputs?.map(input => [input.key, input]));
  const visibleByKey = new Map<string, boolean>();
  const isVisible = (input: ToolInput, depth: number): boolean => {
    const alreadyDecided = visibleByKey.get(input.key);
    if (alreadyDecided !== undefined) return alreadyDecided;
    const areConditionsMet =
      depth >= MAX_CONDITION_DEPTH ||
      Object.entries(input.when ?? {}).every(([key, acceptedAnswers]) => {
        const earlierInput = inputsByKey.get(key);
        return (!earlierInput || isVisible(earlierInput, depth + 1)) && acceptedAnswers.includes(values?.[key] ?? '');
      });
    visibleByKey.set(input.key, areConditionsMet);
    return areConditionsMet;
  };
  return (inputs ?? []).filter(input => isVisible(input, 0));
}
