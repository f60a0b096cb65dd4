import { localSearch } from '#/tools/localSearch';

const QUERIES = ['e', 'eg', 'egf', 'egfr', '肺', '肺栓', '肺栓塞', '综合症', 'a', '评分', 'kaplan', '不存在的词'];

/** The median time of one search over the whole content, in milliseconds. */
export function benchLocalSearch(rounds = 50): number {
  localSearch('x');
  const times = Array.from({ length: rounds }, () => QUERIES)
    .flat()
    .map(query => {
      const start = performance.now();
      localSearch(query);
      return performance.now() - start;
    })
    .sort((a, b) => a - b);
  return times[times.length >> 1] ?? Number.NaN;
}

if (process.argv[1]?.endsWith('localSearch.bench.ts'))
  console.log(`local search: ${benchLocalSearch().toFixed(3)} ms a keystroke (limit 4 ms)`);
