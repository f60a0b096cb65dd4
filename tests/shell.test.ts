import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { field, press, reads, shown, tap } from './screen';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

const CONSENT = '我是医务/科研人员，开始使用';
const TABS = ['工作台', '临床', '智能体', '广场', '科研', '我的'];

const openTab = (page: Page, name: string) => tap(page.getByRole('tab', { name, exact: true }));

/** From the Me tab. */
async function fillInLogin(page: Page, phone: string, password: string) {
  await tap(shown(page, /^登录$/));
  await field(page, '账号').fill(phone);
  await field(page, '密码').fill(password);
}

async function background(page: Page): Promise<string> {
  return page.evaluate(() => getComputedStyle(document.body).backgroundColor);
}

test('a new doctor accepts the disclaimer, signs in, and finds everything again after a restart', async () => {
  const { page, context } = await app.open('/');
  // A screen reader goes from one section to the next.
  await page.getByRole('heading', { name: '在管患者' }).waitFor();
  for (const name of TABS) await openTab(page, name);

  await fillInLogin(page, ' 13800000001 ', 'wrong');
  await press(page, '登录');
  await reads(page, '账号或密码');
  await field(page, '密码').fill('demo-doctor');
  await press(page, '登录');
  await reads(page, /^林知远$/);

  const light = await background(page);
  await tap(shown(page, /^深色$/));
  await expect.poll(() => background(page)).not.toBe(light);
  const dark = await background(page);

  await page.close();
  const again = await context.newPage();
  await again.goto('/me');
  await reads(again, /^林知远$/);
  await expect.poll(() => background(again)).toBe(dark);
  expect(await shown(again, CONSENT).count()).toBe(0);

  await tap(shown(again, '退出登录'));
  await press(again, '退出');
  await reads(again, '登录医生账号');
  await again.reload();
  await reads(again, '登录医生账号');
  await context.close();
});

test('a doctor who leaves a slow sign-in stays where they went', async () => {
  const { page, context } = await app.open('/');
  await openTab(page, '我的');
  await fillInLogin(page, '13800000001', 'demo-doctor');
  await app.fault({ path: '/api/doctor/login', delay: 1500, times: 1 });
  const signedIn = page.waitForResponse('**/api/doctor/me');
  await press(page, '登录');
  await page.goBack();
  await press(page, /^计算记录/);
  await page.waitForURL('**/history');
  await signedIn;
  await page.waitForTimeout(300);
  expect(new URL(page.url()).pathname).toBe('/history');
  await context.close();
});

test('unread notices keep their dots on the screen that marks them read', async () => {
  const { page, context } = await app.open('/');
  await openTab(page, '我的');
  await reads(page, '3 条新推送');
  await page.goto('/notices');
  await reads(page, '查看全文');
  await expect.poll(() => page.getByRole('img', { name: '未读' }).count()).toBe(3);
  await context.close();
});

test('the app opens and works with the service gone', async () => {
  const own = await startApp();
  const { page } = await own.open('/', undefined, { offline: true });
  await own.stopService();

  await page.reload();
  for (const name of TABS) await openTab(page, name);
  await reads(page, '登录医生账号');
  expect(await shown(page, CONSENT).count()).toBe(0);
  await own.close();
});
