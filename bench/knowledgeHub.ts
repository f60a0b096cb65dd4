/*
 * Measures the hub's search twice, first as a bare function in Node and then key by key in the
 * page. Before the typing, it also reports how long after the first screen the hub's background
 * work starts, and how many rows are drawn while scrolling. The times inside the page come from a
 * script that is installed before the app loads.
 */
import { filterHub } from '#/square/hub/hubFilter';
import { startApp } from '../tests/app';
import { storeDocuments } from '../tests/stored';
import { HUB_CACHES, HUB_ITEMS } from './shared/hub';
import { median } from './shared/median';

const ITEMS = HUB_ITEMS.length;
const SEARCH_TEXT = '急性 ct 血';
const ROUNDS = 5;

function measureFilter() {
  // Imitates typing: the 7 characters give 7 growing beginnings, 5 times over. So n = 0 searches
  // for 急, n = 6 for the whole text, and n = 7 starts again with 急.
  const times = Array.from({ length: ROUNDS * SEARCH_TEXT.length }, (_, n) => {
    const start = performance.now();
    filterHub(HUB_ITEMS, { q: SEARCH_TEXT.slice(0, (n % SEARCH_TEXT.length) + 1), sort: 'new' });
    return performance.now() - start;
  });
  console.log(`hub search over ${ITEMS} items: ${median(times).toFixed(1)} ms (goal: under 16 ms)`);
}

// This is a string. In a function, the TypeScript runner would insert calls to helpers that the page doesn't have.
const RECORD_TIMES = `
  window.keystrokes = [];
  addEventListener('input', () => (window.typedAt = performance.now()), true);
  addEventListener('input', () => queueMicrotask(() => keystrokes.push(performance.now() - typedAt)));
  const { get } = IDBObjectStore.prototype;
  IDBObjectStore.prototype.get = function (key) {
    if (/qv:kbhub:v2|\\/cas\\//.test(key)) window.upkeepAt ??= performance.now();
    return get.call(this, key);
  };
  (function look() {
    if (document.body?.textContent.includes('广场')) window.firstScreenAt = performance.now();
    else requestAnimationFrame(look);
  })();`;

async function measureScreen() {
  const app = await startApp();
  const { page } = await app.newPhone();
  await storeDocuments(page, app.address, {
    'qv.app.state.v1': { prefs: { acceptedDisclaimer: true } },
    ...HUB_CACHES,
  });
  await page.addInitScript(RECORD_TIMES);
  await page.goto('/');
  // Until both times are set, the difference is NaN, which counts as false, so the wait goes on. A
  // negative result ends it too, and means that the work began before the first screen.
  const delayMs = Number(await (await page.waitForFunction('window.upkeepAt - window.firstScreenAt')).jsonValue());
  console.log(`hub prewarm and offline sync begin ${delayMs.toFixed(0)} ms after the first screen (goal: after it)`);

  await page.getByText('广场', { exact: true }).click();
  await page.getByText(`本机已同步的 ${ITEMS} 条`).waitFor();
  // The wheel scrolls what is under the pointer, so the pointer must be over the list.
  await page.mouse.move(190, 500);
  let rows = 0;
  for (let turn = 0; turn < 20; turn++) {
    await page.mouse.wheel(0, 3000);
    await page.waitForTimeout(100);
    // Keeps the highest count, because the number of drawn rows can change while scrolling.
    rows = Math.max(rows, await page.getByText('转发', { exact: true }).count());
  }
  console.log(`hub rows drawn of ${ITEMS}: ${rows} (goal: a few dozen at most)`);

  const search = page.getByPlaceholder('搜索全部智能体');
  for (let round = 0; round < ROUNDS; round++) {
    await search.clear();
    await search.pressSequentially(SEARCH_TEXT, { delay: 150 });
  }
  const keystroke = median(await page.evaluate<number[]>('keystrokes'));
  console.log(`hub search keystroke with ${ITEMS} items: ${keystroke.toFixed(1)} ms (goal: under 16 ms)`);
  await app.close();
}

// Runs to its end before the app starts, so the two don't compete for the processor.
measureFilter();
measureScreen().then(() => process.exit());
