/** Runs the tasks in their order, at most `limit` at once; gives their outcomes in task order and never rejects. */
export async function settlePooled<T>(
  tasks: readonly (() => Promise<T>)[],
  limit: number,
): Promise<PromiseSettledResult<T>[]> {
  const results: PromiseSettledResult<T>[] = new Array(tasks.length);
  let next = 0;
  async function work() {
    while (next < tasks.length) {
      const at = next++;
      try {
        results[at] = { status: 'fulfilled', value: await tasks[at]!() };
      } catch (reason) {
        results[at] = { status: 'rejected', reason };
      }
    }
  }
  await Promise.all(Array.from({ length: Math.min(limit, tasks.length) }, work));
  return results;
}
