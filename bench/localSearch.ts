/*
 * Times each of 12 queries 50 times and prints the median of these 600 searches.
 */
import { localSearch } from '#/tools/catalogue/localSearch';
import { allTools } from '#/tools/catalogue/toolMeta';
import { median } from './shared/median';

const QUERIES = ['e', 'eg', 'egf', 'egfr', '肺', '肺栓塞', '综合症', 'a', '评分', 'kaplan', '不存在的词', '泰能'];

const ROUNDS = 50;

// Work that only the first search does stays out of the times.
localSearch('x');
const times = Array.from({ length: ROUNDS }, () => QUERIES)
  .flat()
  .map(query => {
    const start = performance.now();
    localSearch(query);
    return performance.now() - start;
  });
console.log(`local search with ${allTools().length} tools, a keystroke: ${median(times).toFixed(3)} ms (goal < 4)`);
