import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

const TABS = ['工作台', '临床', '智能体', '广场', '科研', '我的'];

function tab(page: Page, name: string) {
  return page.getByRole('tab', { name, exact: true });
}

async function background(page: Page): Promise<string> {
  return page.evaluate(() => getComputedStyle(document.body).backgroundColor);
}

test('a new doctor accepts the disclaimer, signs in, and finds everything again after a restart', async () => {
  const { page, context } = await app.open('/');
  for (const name of TABS) await tab(page, name).click();

  await page.getByText('登录', { exact: true }).click();
  await page.getByPlaceholder('手机号 / 邮箱').fill(' 13800000001 ');
  await page.getByPlaceholder('密码').fill('wrong');
  await page.getByRole('button', { name: '登录', exact: true }).last().click();
  await page.getByText('账号或密码').waitFor();
  await page.getByPlaceholder('密码').fill('demo-doctor');
  await page.getByRole('button', { name: '登录', exact: true }).last().click();
  await page.getByText('林知远', { exact: true }).waitFor();

  const light = await background(page);
  await page.getByText('深色', { exact: true }).click();
  await expect.poll(() => background(page)).not.toBe(light);
  const dark = await background(page);

  await page.close();
  const again = await context.newPage();
  await again.goto('/me');
  await again.getByText('林知远', { exact: true }).waitFor();
  expect(await background(again)).toBe(dark);
  expect(await again.getByText('我是医务/科研人员，开始使用').isVisible()).toBe(false);

  await again.getByText('退出登录').click();
  await again.getByRole('button', { name: '退出', exact: true }).click();
  await again.getByText('登录医生账号').waitFor();
  await again.reload();
  await again.getByText('登录医生账号').waitFor();
  await context.close();
});

test('a doctor who leaves a slow sign-in stays where they went', async () => {
  const { page, context } = await app.open('/');
  await tab(page, '我的').click();
  await page.getByText('登录', { exact: true }).click();
  await page.getByPlaceholder('手机号 / 邮箱').fill('13800000001');
  await page.getByPlaceholder('密码').fill('demo-doctor');
  await app.fault({ path: '/api/doctor/login', delay: 1000, times: 1 });
  const signedIn = page.waitForResponse('**/api/doctor/me');
  await page.getByRole('button', { name: '登录', exact: true }).last().click();
  await page.goBack();
  await page.getByRole('button', { name: '计算记录' }).click();
  await signedIn;
  await page.waitForTimeout(300);
  expect(new URL(page.url()).pathname).toBe('/history');
  await context.close();
});

test('unread notices keep their dots on the screen that marks them read', async () => {
  const { page, context } = await app.open('/');
  await tab(page, '我的').click();
  await page.getByText('3 条新推送').waitFor();
  await page.goto('/notices');
  await page.getByText('查看全文').first().waitFor();
  await expect.poll(() => page.getByRole('img', { name: '未读' }).count()).toBe(3);
  await context.close();
});

test('the app opens and works with the service gone', async () => {
  const own = await startApp();
  const { page } = await own.open('/');
  await page.evaluate(() => navigator.serviceWorker.ready);
  await own.stopService();

  await page.reload();
  for (const name of TABS) await tab(page, name).click();
  await page.getByText('登录医生账号').waitFor();
  expect(await page.getByText('我是医务/科研人员，开始使用').isVisible()).toBe(false);
  await own.close();
});
