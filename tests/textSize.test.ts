import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { store } from './stored';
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

test('no number is cut where the phone shows all texts twice as large', async () => {
  const { page, context } = await app.phone();
  await page.setViewportSize({ width: 360, height: 640 });
  await store(page, app.address, {
    'qv.app.state.v1': { prefs: { acceptedDisclaimer: true } },
    'qv.workbench.v1': { patients: [PATIENT], activeId: 'a' },
    'qv.agent.cardio.chat.v1': [{ id: 1, q: '肝素', a: DOSES, done: true, sources: [] }],
  });
  await enlargeText(context, 2);

  const shown = (text: string) => page.getByText(text).filter({ visible: true }).first();
  const screens: readonly (readonly [path: string, reads: string, open?: string])[] = [
    ['/', '在管患者'],
    ['/patient/a', '体征与检验'],
    ['/agent/emergency', '用药安全', '用药安全'],
    ['/agent/cardio', '极量：25000 U'],
    ['/tool/nutric', 'APACHE II'],
  ];
  for (const [path, reads, open] of screens) {
    await page.goto(path);
    await shown(reads).waitFor();
    if (open) await shown(open).click();
    expect(await cutNumbers(page), path).toEqual([]);
  }

  await page.goto('/tool/parkland');
  await page.getByLabel('烧伤面积 %TBSA').fill('30');
  await page.getByLabel('体重').fill('70');
  await shown('8400').waitFor();
  expect(await cutNumbers(page)).toEqual([]);

  await page.goto('/tool/egfr');
  await page.getByLabel('血肌酐 Scr').fill('300');
  await page.getByRole('radio', { name: 'µmol/L' }).click();
  await page.getByLabel('年龄').fill('82');
  await page.getByRole('radio', { name: '男' }).click();
  await shown('mL/min').waitFor();
  expect(await cutNumbers(page)).toEqual([]);
});
