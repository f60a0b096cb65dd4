import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

test('a chip finds its region also after a method has unfolded, and a tool leads to its calculator', async () => {
  const { page } = await app.open('/topic/msk');
  const button = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true }).first();
  await button(/^测量方法 · 点开/).click();
  await button('肩关节 2').click();
  const heading = page.getByText('肩关节', { exact: true });
  await expect
    .poll(async () => Math.abs(((await heading.boundingBox())?.y ?? 0) - 70), { timeout: 5000 })
    .toBeLessThan(20);

  await button('打开盂骨缺损计算器').click();
  await page.getByLabel('最佳拟合圆直径 D').fill('26');
  await page.getByLabel('前缘骨缺损宽度 d').fill('4');
  await page.getByText('Glenoid track', { exact: true }).waitFor();
});
