/*
 * Opens one imaging topic in the running app, jumps to a body region and fills in a calculator
 * there.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { field, press, visibleText, waitForText } from './screen';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

test('the button of a body region scrolls to the measurements of this region', async () => {
  const { page } = await app.open('/topic/msk');
  await press(page, /^测量方法 · 点开/);
  await press(page, '肩关节 2');
  const heading = visibleText(page, /^肩关节$/);
  // Accepts a top edge between 50 and 90 pixels. Without a box, 0 is used, which is 70 away, so
  // the poll goes on.
  await expect.poll(async () => Math.abs(((await heading.boundingBox())?.y ?? 0) - 70)).toBeLessThan(20);

  await press(page, /^打开盂骨缺损计算器/);
  await field(page, '最佳拟合圆直径 D').fill('26');
  await field(page, '前缘骨缺损宽度 d').fill('4');
  await waitForText(page, /^Glenoid track$/);
});
