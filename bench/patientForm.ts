import { startApp } from '../tests/app';
import { storeDocuments } from '../tests/stored';
import { median } from './figures/median';
import { ON_DUTY } from './figures/ward';

const FRAME = 1000 / 60;

/**
 * Milliseconds from a key in the focused field until the page has its new layout.
 * A text, not a function: the runner's compiler would leave calls to its own helpers in it.
 */
const TYPE = `(async () => {
  const times = [];
  for (let n = 0; n < 60; n++) {
    const start = performance.now();
    document.execCommand(...(n % 2 ? ['delete'] : ['insertText', false, '1']));
    await null;
    document.body.getBoundingClientRect();
    times.push(performance.now() - start);
    await new Promise(next => setTimeout(next, 80));
  }
  return times;
})()`;

async function measure() {
  const app = await startApp();
  const { page } = await app.newPhone();
  await storeDocuments(page, app.address, ON_DUTY);
  await page.goto('/');
  // The day's knowledge point moves the desk down when it arrives.
  await page.getByText('展开阅读').waitFor();
  await page.getByText('1床 · 50岁男', { exact: true }).first().click();
  await page.getByRole('button', { name: '编辑' }).click();
  const fields = { 'a field stored at once': '诊断 / 主诉', 'a vital sign': '心率 次/分' };
  for (const [kind, label] of Object.entries(fields)) {
    await page.getByLabel(label).press('End');
    const key = median((await page.evaluate(TYPE)) as number[]);
    console.log(`a patient's form, a keystroke in ${kind}: ${key.toFixed(1)} ms (goal: under ${FRAME.toFixed(1)} ms)`);
  }
  await app.close();
}

measure().then(() => process.exit());
