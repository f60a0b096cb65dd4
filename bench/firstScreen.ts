import { type Browser, chromium } from 'playwright-core';
import { startService } from '../tests/app';
import { storeDocuments } from '../tests/stored';
import { HUB_CACHES } from './figures/hub';
import { median } from './figures/median';
import { ON_DUTY } from './figures/ward';

// From navigation to the first screen a finger can use, against an app of the same stack with nothing in it. Both
// are measured in turns, so that the ratio holds on a busy machine.
const RUNS = 15;

type Start = { address: string; text: string; documents?: Record<string, unknown> };

async function timeToText(browser: Browser, { address, text, documents }: Start): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  if (documents) await storeDocuments(page, address, documents);
  // The browser is done with closing the last page and opening this one, however long the storing took.
  await page.waitForTimeout(400);
  // A text, not a function: the runner's compiler would leave calls to its own helpers in it.
  await page.addInitScript(`(function look() {
    if (document.body?.textContent.includes('${text}')) requestAnimationFrame(() => (window.firstScreenAt = performance.now()));
    else requestAnimationFrame(look);
  })()`);
  await page.goto(address);
  const handle = await page.waitForFunction('window.firstScreenAt');
  const time = Number(await handle.jsonValue());
  await context.close();
  return time;
}

async function compare() {
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium' });
  const [app, empty] = [await startService('dist/web'), await startService('dist/emptyApp')];
  const ward = { address: app.address, text: '全病区 SBAR 交班', documents: ON_DUTY };
  const nothing = { address: empty.address, text: 'Empty' };
  const pairs: [name: string, goal: string, ours: Start, other: Start][] = [
    ['first screen, against an empty app', '≤ 1.5', { address: app.address, text: '开始使用' }, nothing],
    ['first screen with a full ward, against an empty app', '≤ 1.5', ward, { ...nothing, documents: ON_DUTY }],
    [
      'first screen with a full hub to prewarm and sync, against none',
      'about 1',
      { ...ward, documents: { ...ON_DUTY, ...HUB_CACHES } },
      ward,
    ],
  ];
  for (const [name, goal, ...starts] of pairs) {
    const times = { ours: [] as number[], other: [] as number[] };
    for (let run = 0; run < RUNS; run++) {
      times.ours.push(await timeToText(browser, starts[0]));
      times.other.push(await timeToText(browser, starts[1]));
    }
    const [ours, other] = [median(times.ours), median(times.other)];
    console.log(
      `${name}: ${(ours / other).toFixed(2)} × (goal ${goal}; ${ours.toFixed(0)} ms to ${other.toFixed(0)} ms)`,
    );
  }
  await browser.close();
}

compare().then(() => process.exit());
