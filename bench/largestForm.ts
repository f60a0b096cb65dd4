import { CLINICAL_TOOLS } from '#/tools/catalogue/wholeCatalogue';
import { startApp } from '../tests/app';
import { median } from './shared/median';

const CHANGES = 60;
const FRAME_MS = 1000 / 60;

const sizeOf = ({ inputs }: { inputs: readonly unknown[] }) => inputs.length;
// Only forms that consist of choices, because the script below changes the form by clicking, not by typing.
const choiceForms = [...CLINICAL_TOOLS.values()].filter(tool => tool.inputs.every(input => input.type === 'select'));
const largest = choiceForms.reduce((a, b) => (sizeOf(b) > sizeOf(a) ? b : a));

// Measures the time from a tap on an answer until the page has its new layout. This is a string, because in a function
// the TypeScript runner would insert calls to helpers that the page doesn't have.
const MEASURE_CHANGES = `(async answers => {
  const times = [];
  for (let n = 0; n < ${CHANGES}; n++) {
    const start = performance.now();
    answers.at(-1 - (n % 2)).click();
    await null;
    document.body.getBoundingClientRect();
    times.push(performance.now() - start);
    await new Promise(requestAnimationFrame);
  }
  return times;
})([...document.querySelectorAll('[role=radio]')])`;

async function measure() {
  const app = await startApp();
  const { page } = await app.open(`/tool/${largest.key}`);
  await page.getByRole('radiogroup').first().waitFor();
  for (const group of await page.getByRole('radiogroup').all()) await group.getByRole('radio').first().click();
  await page.getByText('复制入病历').waitFor();
  const change = median((await page.evaluate(MEASURE_CHANGES)) as number[]);
  console.log(
    `largest form (${largest.short}, ${sizeOf(largest)} fields), a change: ${change.toFixed(1)} ms (goal: under ${FRAME_MS.toFixed(1)} ms)`,
  );
  await app.close();
}

measure().then(() => process.exit());
