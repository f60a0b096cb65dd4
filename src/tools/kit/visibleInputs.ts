import type { ToolInput, ToolValues } from '#/tools/types';

/** Ends chains that run in a circle. */
const DEEPEST_CONDITION = 12;

/** The inputs whose conditions hold. A condition on a hidden input fails, whatever value that input still holds. */
export function visibleInputs(inputs: readonly ToolInput[] | undefined, values: ToolValues | undefined): ToolInput[] {
  const byKey = new Map(inputs?.map(input => [input.key, input]));
  const answers = new Map<string, boolean>();
  const isVisible = (input: ToolInput, depth: number): boolean => {
    const known = answers.get(input.key);
    if (known !== undefined) return known;
    const visible =
      depth >= DEEPEST_CONDITION ||
      Object.entries(input.when ?? {}).every(([key, allowed]) => {
        const other = byKey.get(key);
        return (!other || isVisible(other, depth + 1)) && allowed.includes(values?.[key] ?? '');
      });
    answers.set(input.key, visible);
    return visible;
  };
  return (inputs ?? []).filter(input => isVisible(input, 0));
}
