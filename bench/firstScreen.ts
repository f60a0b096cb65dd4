import { type Browser, chromium } from 'playwright-core';
import { startService } from '../tests/app';
import { storeDocuments } from '../tests/stored';
import { HUB_CACHES } from './shared/hub';
import { median } from './shared/median';
import { ON_DUTY } from './shared/ward';

// Measures the time until the first screen can be used, and compares it with an empty app that uses the same libraries.
// The two apps start in turn, so that a busy machine slows both down.
const RUNS = 15;
/** Gives the browser time to close the last page and to open the next one. */
const BROWSER_SETTLES_MS = 400;

type AppStart = { address: string; text: string; documents?: Record<string, unknown> };

async function timeToText(browser: Browser, { address, text, documents }: AppStart): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  if (documents) await storeDocuments(page, address, documents);
  await page.waitForTimeout(BROWSER_SETTLES_MS);
  // This is a string. In a function, the TypeScript runner would insert calls to helpers that the page doesn't have.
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
  const emptyApp = { address: empty.address, text: 'Empty' };
  const pairs: [name: string, goal: string, ours: AppStart, other: AppStart][] = [
    ['first screen, against an empty app', '≤ 1.5', { address: app.address, text: '开始使用' }, emptyApp],
    ['first screen with a full ward, against an empty app', '≤ 1.5', ward, { ...emptyApp, documents: ON_DUTY }],
    [
      'first screen with a full hub to prewarm and sync, against none',
      'about 1',
      { ...ward, documents: { ...ON_DUTY, ...HUB_CACHES } },
      ward,
    ],
  ];
  for (const [name, goal, ourStart, otherStart] of pairs) {
    const times = { ours: [] as number[], other: [] as number[] };
    for (let run = 0; run < RUNS; run++) {
      times.ours.push(await timeToText(browser, ourStart));
      times.other.push(await timeToText(browser, otherStart));
    }
    const [ours, other] = [median(times.ours), median(times.other)];
    console.log(
      `${name}: ${(ours / other).toFixed(2)} × (goal ${goal}; ${ours.toFixed(0)} ms to ${other.toFixed(0)} ms)`,
    );
  }
  await browser.close();
}

compare().then(() => process.exit());
