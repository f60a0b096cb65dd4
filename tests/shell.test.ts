/*
 * Tests what surrounds the single tools: tabs, sign-in, colours, notices, the start without a
 * server and the pages linked from the first screen. Most tests share one app and close their own
 * browser context at the end. The test that stops the service starts an app of its own, because
 * the others still need theirs.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { field, press, tap, visibleText, waitForText } from './screen';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

const CONSENT = '我是医务/科研人员，开始使用';
const TABS = ['工作台', '临床', '智能体', '广场', '科研', '我的'];

const openTab = (page: Page, name: string) => tap(page.getByRole('tab', { name, exact: true }));

/** Opens the sign-in from the tab "我的" and fills it in. */
async function fillInLogin(page: Page, phone: string, password: string) {
  // The pattern matches the whole text, since a plain string would also find 登录 inside longer
  // texts such as 登录医生账号.
  await tap(visibleText(page, /^登录$/));
  await field(page, '账号').fill(phone);
  await field(page, '密码').fill(password);
}

async function background(page: Page): Promise<string> {
  return page.evaluate(() => getComputedStyle(document.body).backgroundColor);
}

test('after a restart, the doctor is still signed in and the app has the chosen colours', async () => {
  const { page, context } = await app.open('/');
  // Screen readers jump from heading to heading, so the section needs one.
  await page.getByRole('heading', { name: '在管患者' }).waitFor();
  // The last tab is 我的, and `fillInLogin` needs it open.
  for (const name of TABS) await openTab(page, name);

  // The spaces around the number stay in the field for the second attempt, which must succeed all
  // the same.
  await fillInLogin(page, ' 13800000001 ', 'wrong');
  await press(page, '登录');
  await waitForText(page, '账号或密码');
  await field(page, '密码').fill('demo-doctor');
  await press(page, '登录');
  await waitForText(page, /^林知远$/);

  const light = await background(page);
  await tap(visibleText(page, /^深色$/));
  await expect.poll(() => background(page)).not.toBe(light);
  const dark = await background(page);

  // A new page in the same context keeps cookies and storage, as a restarted app does.
  await page.close();
  const restarted = await context.newPage();
  await restarted.goto('/me');
  await waitForText(restarted, /^林知远$/);
  await expect.poll(() => background(restarted)).toBe(dark);
  expect(await visibleText(restarted, CONSENT).count()).toBe(0);

  await tap(visibleText(restarted, '退出登录'));
  await press(restarted, '退出');
  await waitForText(restarted, '登录医生账号');
  // Shows that the sign-out lasts, and that the reload doesn't bring the account back.
  await restarted.reload();
  await waitForText(restarted, '登录医生账号');
  await context.close();
});

test('if the doctor opens another screen while the sign-in is still running, the app stays on that screen', async () => {
  const { page, context } = await app.open('/');
  await openTab(page, '我的');
  await fillInLogin(page, '13800000001', 'demo-doctor');
  // Holds back one sign-in reply for 1.5 s, which leaves time to go to another screen before it
  // arrives.
  await app.addFault({ path: '/api/doctor/login', delay: 1500, times: 1 });
  // Starts to listen before the tap, so that the response can't be missed.
  const signedIn = page.waitForResponse('**/api/doctor/me');
  await press(page, '登录');
  await page.goBack();
  await press(page, /^计算记录/);
  await page.waitForURL('**/history');
  await signedIn;
  // A wrong jump to another screen would come shortly after the response. Nothing visible marks
  // its absence, so the test gives it 300 ms.
  await page.waitForTimeout(300);
  expect(new URL(page.url()).pathname).toBe('/history');
  await context.close();
});

test('new notices are marked as new while the doctor reads the list', async () => {
  const { page, context } = await app.open('/');
  await openTab(page, '我的');
  await waitForText(page, '3 条新推送');
  await page.goto('/notices');
  await waitForText(page, '查看全文');
  // The three marks must still be there once the list is shown, although opening it is what makes
  // the notices read.
  await expect.poll(() => page.getByRole('img', { name: '未读' }).count()).toBe(3);
  await context.close();
});

test('the app starts without the server, and all tabs open', async () => {
  const stoppableApp = await startApp();
  const { page } = await stoppableApp.open('/', undefined, { offline: true });
  await stoppableApp.stopService();

  await page.reload();
  for (const name of TABS) await openTab(page, name);
  await waitForText(page, '登录医生账号');
  // Counts only after the account text is visible, because an app that hasn't drawn anything would
  // pass too.
  expect(await visibleText(page, CONSENT).count()).toBe(0);
  await stoppableApp.close();
});

test('免责声明 (disclaimer) and 隐私政策 (privacy) on the first screen open these pages, although the browser has stored the app', async () => {
  const { page, context } = await app.newPhone({ offline: true });
  await page.goto('/');
  // From this moment the service worker can answer page requests. Tapped earlier, the links would
  // go straight to the server, and the test would prove nothing.
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  for (const name of ['免责声明', '隐私政策']) {
    const newTab = context.waitForEvent('page');
    await tap(page.getByRole('link', { name }));
    await (await newTab).getByRole('heading', { name }).waitFor();
  }
  await context.close();
});
