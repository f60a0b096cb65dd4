import type { Page } from 'playwright-core';
import { allTools } from '#/tools/catalogue/toolMeta';
import { type App, startApp } from '../tests/app';
import { storeDocuments } from '../tests/stored';
import { SCRIPT_RECORDING_EXPORTS, topicNamesAmong } from '../tests/topics';
import { median } from './shared/median';

const ROUNDS = 5;
/** The time that a doctor needs to find a calculator on the Clinical tab. */
const PAUSE_MS = 1000;

/** Two calculators. Each is opened first in one run and second in the other, because the larger form takes longer. */
const TOOLS = ['eGFR', 'CURB-65'] as const;

// Measures the time from a tap on a calculator until its form has been drawn. This is a string, because in a function
// the TypeScript runner would insert calls to helpers that the page doesn't have.
const measureOpening = (tool: string) => `(async () => {
  const button = text => [...document.querySelectorAll('[role=button]')].find(node => node.textContent.endsWith(text));
  const chip = button(' ${tool}');
  const nextFrameBegins = () => new Promise(requestAnimationFrame);
  const frameIsDrawn = () => new Promise(setTimeout);
  await nextFrameBegins();
  const start = performance.now();
  chip.click();
  do await nextFrameBegins();
  while (!button('清空'));
  await frameIsDrawn();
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

async function measureFirstAndSecond(app: App) {
  const totals = { first: 0, second: 0 };
  for (const [first, second] of [TOOLS, [TOOLS[1], TOOLS[0]]]) {
    const page = await coldStart(app);
    await page.waitForTimeout(PAUSE_MS);
    totals.first += await page.evaluate<number>(measureOpening(first));
    await page.goBack();
    await page.waitForTimeout(PAUSE_MS);
    totals.second += await page.evaluate<number>(measureOpening(second));
    await page.context().close();
  }
  return { first: totals.first / 2, second: totals.second / 2 };
}

async function compareFirstAndSecond(app: App) {
  const rounds: { first: number; second: number }[] = [];
  for (let round = 0; round < ROUNDS; round++) rounds.push(await measureFirstAndSecond(app));
  const [first, second] = [median(rounds.map(round => round.first)), median(rounds.map(round => round.second))];
  console.log(
    `first tool after a cold start, against a second: ${(first / second).toFixed(2)} × ` +
      `(goal ≤ 1.5; ${first.toFixed(0)} ms to ${second.toFixed(0)} ms)`,
  );
}

/** Counts the files of calculators, pathways and workflows that the page has run since the last call. */
async function countNewTopicFiles(page: Page): Promise<number> {
  const takeRecordedExports = 'exported.splice(0)';
  return topicNamesAmong(await page.evaluate<string[]>(takeRecordedExports)).length;
}

async function countLoadedContent(app: App) {
  const page = await coldStart(app, SCRIPT_RECORDING_EXPORTS);
  const isCalculatorScreenPreloaded = "exported.includes('getClinicalTool')";
  await page.waitForFunction(isCalculatorScreenPreloaded);
  await page.getByText('个评分/计算器').click();
  await page.getByPlaceholder('在临床工具中筛选').waitFor();
  const filesRunByList = await countNewTopicFiles(page);
  console.log(`Clinical tab and list, with ${allTools().length} tools: ${filesRunByList} topic files run (goal: none)`);

  for (const [path, text] of Object.entries({ '/tool/egfr': '血肌酐', '/pathway/pe_dx': '血流动力学' })) {
    await page.goto(path);
    await page.getByText(text).first().waitFor();
    console.log(`opening ${path}: ${await countNewTopicFiles(page)} topic files run (goal: its own alone)`);
  }
}

async function measure() {
  const app = await startApp();
  await compareFirstAndSecond(app);
  await countLoadedContent(app);
  await app.close();
}

measure().then(() => process.exit());
