import { startApp } from '../tests/app';
import { storeDocuments } from '../tests/stored';
import { median } from './shared/median';
import { ON_DUTY } from './shared/ward';

const FRAME_MS = 1000 / 60;

// Measures the time from a keystroke until the page has its new layout. This is a string, because in a function the
// TypeScript runner would insert calls to helpers that the page doesn't have.
const MEASURE_KEYS = `(async () => {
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
  // The note of the day appears late and moves everything below it.
  await page.getByText('展开阅读').waitFor();
  await page.getByText('1床 · 50岁男', { exact: true }).first().click();
  await page.getByRole('button', { name: '编辑' }).click();
  const fields = { 'a field stored at once': '诊断 / 主诉', 'a vital sign': '心率 次/分' };
  for (const [kind, label] of Object.entries(fields)) {
    await page.getByLabel(label).press('End');
    const key = median((await page.evaluate(MEASURE_KEYS)) as number[]);
    console.log(
      `a patient's form, a keystroke in ${kind}: ${key.toFixed(1)} ms (goal: under ${FRAME_MS.toFixed(1)} ms)`,
    );
  }
  await app.close();
}

measure().then(() => process.exit());
