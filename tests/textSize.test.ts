/*
 * Loads screens on a narrow phone whose texts are drawn at twice their size, and asks each page
 * for numbers that are cut off. The order matters: patient data and a saved chat go into storage
 * first, then the enlargement is set up, and only then does the app load, because its scripts are
 * changed while they are fetched. The two calculators at the end show a result only after their
 * fields are filled in.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { field, tap, visibleText, waitForText } from './screen';
import { storeDocuments } from './stored';
import { cutNumbers, enlargeText } from './textSize';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

const PATIENT = {
  id: 'a',
  alias: '12床王建国',
  age: '82',
  sex: 'M',
  dx: '社区获得性肺炎，高血压3级',
  vitals: { sbp: '179', dbp: '101', hr: '128', spo2: '88', temp: '39.2' },
  safety: { weight: '70', cr: '1050', renal: 'dialysis', liver: 'B', allergies: ['青霉素', '头孢菌素', '磺胺'] },
};

const DOSES = `| 药物 | 首剂 | 维持 | 极量 |
| --- | --- | --- | --- |
| 肝素 | 5000 U | 12500 U | 25000 U |`;

test('no number is cut off if the phone shows all texts at twice their size', async () => {
  const { page, context } = await app.newPhone();
  await page.setViewportSize({ width: 360, height: 640 });
  await storeDocuments(page, app.address, {
    'qv.app.state.v1': { prefs: { acceptedDisclaimer: true } },
    'qv.workbench.v1': { patients: [PATIENT], activeId: 'a' },
    'qv.agent.cardio.chat.v1': [{ id: 1, q: '肝素', a: DOSES, done: true, sources: [] }],
  });
  await enlargeText(context, 2);

  const screens: readonly (readonly [path: string, text: string, unfolded?: string])[] = [
    ['/', '在管患者'],
    ['/patient/a', '体征与检验'],
    ['/agent/emergency', '用药安全', '体重'],
    ['/agent/cardio', '极量：25000 U'],
    ['/tool/nutric', 'APACHE II'],
  ];
  for (const [path, text, label] of screens) {
    await page.goto(path);
    await waitForText(page, text);
    // These fields appear only when their section is unfolded.
    if (label) {
      await tap(visibleText(page, text).first());
      await field(page, label).waitFor();
    }
    // The path serves as the failure message, because all the screens in the loop share this one
    // assertion.
    expect(await cutNumbers(page), path).toEqual([]);
  }

  await page.goto('/tool/parkland');
  await field(page, '烧伤面积 %TBSA').fill('30');
  await field(page, '体重').fill('70');
  // 4 ml × 70 kg × 30 % = 8400, so the check starts only when the computed result is on the
  // screen.
  await waitForText(page, '8400');
  expect(await cutNumbers(page)).toEqual([]);

  await page.goto('/tool/egfr');
  await field(page, '血肌酐 Scr').fill('300');
  await tap(page.getByRole('radio', { name: 'µmol/L' }));
  await field(page, '年龄').fill('82');
  await tap(page.getByRole('radio', { name: '男' }));
  await waitForText(page, 'mL/min');
  expect(await cutNumbers(page)).toEqual([]);
});
