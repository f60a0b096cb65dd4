/*
 * Measures how well and how fast the app reads photographs of a known report. Each photo is drawn,
 * read in the page and compared with the report's text, and the share of matching characters is
 * printed with the seconds.
 */
import { myers } from '#/qc/ocr/compare/myers';
import { tokenize } from '#/qc/ocr/compare/tokens';
import { startApp } from '../tests/app';
import { drawPhoto, PHOTOS, REPORT_TEXT, readPhoto } from '../tests/reportPhotos';

/**
 * In percent. A photo without an entry here has a goal of 100.
 */
const GOALS: Readonly<Record<string, number>> = { 'from a screen': 99, blurred: 83 };

/** Returns the percentage of characters that were read correctly. Wrong, missing and additional characters lower it. */
function accuracy(reading: string): number {
  const keys = (text: string) => tokenize(text).map(({ key }) => key);
  const body = keys(REPORT_TEXT);
  // Compares only what follows the last 影像所见：, or the whole reading if that heading wasn't read.
  // If `myers` gives no result, the accuracy is 0.
  const edits = myers(body, keys(reading.split('影像所见：').at(-1)!)) ?? [];
  const right = edits.filter(edit => edit === '=').length;
  // Divides by the longer of the two texts. If 95 of 100 characters match and 10 are additional,
  // 95 / 105 gives 90.5 %.
  return (100 * right) / Math.max(body.length, edits.filter(edit => edit !== '-').length);
}

async function measure() {
  const app = await startApp();
  const { page } = await app.open('/agent/imaging?tab=qc');
  // The first photo isn't measured, because it also loads and starts the models.
  const warmUpPhoto = await drawPhoto(app, PHOTOS.clean);
  await readPhoto(page, warmUpPhoto);
  for (const [name, html] of Object.entries(PHOTOS)) {
    const photo = await drawPhoto(app, html);
    await page.getByRole('button', { name: '清空' }).click();
    const start = performance.now();
    const reading = await readPhoto(page, photo);
    const seconds = (performance.now() - start) / 1000;
    if (process.env.SHOW) console.log(reading);
    console.log(
      `report photograph, ${name}: ${accuracy(reading).toFixed(1)} % right in ${seconds.toFixed(1)} s (goal: ${GOALS[name] ?? 100} % in 5 s)`,
    );
  }
  await app.close();
}

measure().then(() => process.exit());
