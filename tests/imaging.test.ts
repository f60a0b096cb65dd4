import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { field, press, reads, shown } from './screen';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

test('a chip finds its region also after a method has unfolded, and a tool leads to its calculator', async () => {
  const { page } = await app.open('/topic/msk');
  await press(page, /^测量方法 · 点开/);
  await press(page, '肩关节 2');
  const heading = shown(page, /^肩关节$/);
  await expect.poll(async () => Math.abs(((await heading.boundingBox())?.y ?? 0) - 70)).toBeLessThan(20);

  await press(page, /^打开盂骨缺损计算器/);
  await field(page, '最佳拟合圆直径 D').fill('26');
  await field(page, '前缘骨缺损宽度 d').fill('4');
  await reads(page, /^Glenoid track$/);
});
