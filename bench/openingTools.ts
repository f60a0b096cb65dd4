import type { Page } from 'playwright-core';
import { allTools } from '#/tools/catalogue/toolMeta';
import { type App, startApp } from '../tests/app';
import { storeDocuments } from '../tests/stored';
import { contentAmong, RECORD_EXPORTS } from '../tests/topics';
import { median } from './figures/median';

const ROUNDS = 5;
/** From seeing the Clinical tab to tapping a tool on it. */
const GLANCE = 1000;

/** Of two disciplines. Each is the first in half of the starts, so that the size of its form cancels out. */
const TOOLS = ['eGFR', 'CURB-65'] as const;

/**
 * Milliseconds from a tap until the form has been drawn.
 * A text, not a function: the runner's compiler would leave calls to its own helpers in it.
 */
const open = (tool: string) => `(async () => {
  const button = text => [...document.querySelectorAll('[role=button]')].find(node => node.textContent.endsWith(text));
  const chip = button(' ${tool}');
  await new Promise(requestAnimationFrame);
  const start = performance.now();
  chip.click();
  do await new Promise(requestAnimationFrame);
  while (!button('清空'));
  await new Promise(setTimeout);
  return performance.now() - start;
})()`;

async function coldStart(app: App, script = ''): Promise<Page> {
  const { page } = await app.newPhone();
  await storeDocuments(page, app.address, { 'qv.app.state.v1': { prefs: { acceptedDisclaimer: true } } });
  await page.addInitScript(script);
  await page.goto('/');
  await page.getByText('临床', { exact: true }).click();
  await page.getByText('高频工具').waitFor();
  return page;
}

async function firstAndSecond(app: App) {
  const totals = { first: 0, second: 0 };
  for (const [first, second] of [TOOLS, [TOOLS[1], TOOLS[0]]]) {
    const page = await coldStart(app);
    await page.waitForTimeout(GLANCE);
    totals.first += await page.evaluate<number>(open(first));
    await page.goBack();
    await page.waitForTimeout(GLANCE);
    totals.second += await page.evaluate<number>(open(second));
    await page.context().close();
  }
  return { first: totals.first / 2, second: totals.second / 2 };
}

async function opening(app: App) {
  const rounds: { first: number; second: number }[] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await firstAndSecond(app));
  const [first, second] = [median(rounds.map(round => round.first)), median(rounds.map(round => round.second))];
  console.log(
    `first tool after a cold start, against a second: ${(first / second).toFixed(2)} × ` +
      `(goal ≤ 1.5; ${first.toFixed(0)} ms to ${second.toFixed(0)} ms)`,
  );
}

async function contentRun(app: App) {
  const page = await coldStart(app, RECORD_EXPORTS);
  const topics = async () => contentAmong(await page.evaluate<string[]>('exported.splice(0)')).length;
  // The tab sends for the calculators by itself.
  await page.waitForFunction("exported.includes('getClinicalTool')");
  await page.getByText('个评分/计算器').click();
  await page.getByPlaceholder('在临床工具中筛选').waitFor();
  console.log(`Clinical tab and list, with ${allTools().length} tools: ${await topics()} topic files run (goal: none)`);

  for (const [path, text] of Object.entries({ '/tool/egfr': '血肌酐', '/pathway/pe_dx': '血流动力学' })) {
    await page.goto(path);
    await page.getByText(text).first().waitFor();
    console.log(`opening ${path}: ${await topics()} topic files run (goal: its own alone)`);
  }
}

async function measure() {
  const app = await startApp();
  await opening(app);
  await contentRun(app);
  await app.close();
}

measure().then(() => process.exit());
