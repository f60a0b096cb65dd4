import { type Browser, chromium } from 'playwright-core';
import { serve } from '../tests/app';
import { store } from '../tests/stored';
import { median } from './figures/median';
import { ON_DUTY } from './figures/ward';

// From navigation to the first screen a finger can use, against an app of the same stack with nothing in it. Both
// are measured in turns, so that the ratio holds on a busy machine.
const RUNS = 15;

async function timeToText(
  browser: Browser,
  address: string,
  text: string,
  documents?: typeof ON_DUTY,
): Promise<number> {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, serviceWorkers: 'block' });
  const page = await context.newPage();
  if (documents) await store(page, address, documents);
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
  const [app, empty] = [await serve('dist/web'), await serve('dist/emptyApp')];
  const starts = [
    { name: 'first screen', text: '开始使用' },
    { name: 'first screen with a full ward', text: '全病区 SBAR 交班', documents: ON_DUTY },
  ];
  for (const { name, text, documents } of starts) {
    const times = { app: [] as number[], empty: [] as number[] };
    for (let run = 0; run < RUNS; run++) {
      times.app.push(await timeToText(browser, app.address, text, documents));
      times.empty.push(await timeToText(browser, empty.address, 'Empty', documents));
    }
    const [ours, theirs] = [median(times.app), median(times.empty)];
    const ratio = (ours / theirs).toFixed(2);
    console.log(
      `${name}, against an empty app: ${ratio} × (goal ≤ 1.5; ${ours.toFixed(0)} ms to ${theirs.toFixed(0)} ms)`,
    );
  }
  await browser.close();
}

compare().then(() => process.exit());
