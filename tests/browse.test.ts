import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { resultButton } from './resultButton';
import { told } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true });
const field = (page: Page) => page.getByRole('textbox').filter({ visible: true });

test('search finds a tool at once and adds what only the site has', async () => {
  const { page } = await app.open('/tools');
  await button(page, /^搜工具/).click();
  await field(page).fill('e-GFR');
  await button(page, /eGFR 估算/).click();
  await page.waitForURL('**/tool/egfr?*');
  await page.goBack();

  await field(page).fill('肾功能速查');
  await button(page, /网页版/).click();
  await page.waitForURL('**/web?*');
  await page.goBack();
  expect(await field(page).inputValue()).toBe('肾功能速查');
});

test('a late answer to an earlier query is dropped', async () => {
  const { page } = await app.open('/search');
  await app.fault({ path: `/api/search?q=${encodeURIComponent('转运')}`, delay: 900, times: 1 });
  const asked = page.waitForRequest(/api\/search\?q=/);
  const answered = page.waitForResponse(/api\/search\?q=%E8%BD%AC/);
  await field(page).fill('转运');
  await asked;
  await field(page).fill('egfr');
  await answered;
  await button(page, /速查表/).waitFor();
  expect(await button(page, /院内转运/).count()).toBe(0);
});

test('what the site found for one query does not stand under another while the service hangs', async () => {
  const { page } = await app.open('/search');
  await field(page).fill('转运');
  await button(page, /院内转运/).waitFor();
  await page.route('**/api/search?*', () => {});
  await field(page).fill('egfr');
  await button(page, /eGFR 估算/).waitFor();
  expect(await button(page, /院内转运/).count()).toBe(0);
});

test('the hits of the next query show from the first one on', async () => {
  const { page } = await app.open('/search');
  const place = async () => (await button(page, '全部').boundingBox())?.y;
  await field(page).fill('急');
  await button(page, '全部').hover();
  await page.mouse.wheel(0, 900);
  await expect.poll(place).toBeLessThan(0);
  await field(page).fill('急性');
  await expect.poll(place).toBeGreaterThan(0);
});

test('a kind can be left again although nothing of it is found', async () => {
  const { page } = await app.open('/search');
  await field(page).fill('卒中');
  await button(page, '场景').click();
  await expect.poll(() => button(page, /诊疗路径/).count()).toBe(0);
  await field(page).fill('Kaplan');
  await page.getByText('没有找到「Kaplan」').waitFor();
  await button(page, '全部').click();
  await button(page, /Kaplan-Meier/).waitFor();
});

test('a pathway is walked to its conclusion and back', async () => {
  const { page, context } = await app.open('/list/pathways');
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await field(page).fill('PE_DX');
  await button(page, /疑似肺栓塞/).click();
  await button(page, /^稳定/).click();
  await button(page, /^>4 分/).click();
  await button(page, /^有充盈缺损/).click();
  await page.getByText('结论 · 确诊肺栓塞').waitFor();
  await button(page, '复制决策过程').click();
  await told(page, '已复制');
  expect(await page.evaluate(() => navigator.clipboard.readText())).toMatch(
    /：稳定\n.*：>4 分.*\n.*\n结论：确诊肺栓塞。/,
  );

  await button(page, '上一步').click();
  await page.getByText(/^第 3 步/).waitFor();
  await button(page, /血流动力学/).click();
  await page.getByText(/^第 1 步/).waitFor();
  expect(await button(page, '重新开始').count()).toBe(0);
});

test("a conclusion's marked words are bold, without their stars", async () => {
  const { page } = await app.open('/pathway/cardiac_arrest');
  await button(page, /^可电击/).click();
  const order = page.getByText(/^立即除颤（/);
  await order.waitFor();
  expect(await order.evaluate(words => getComputedStyle(words).fontWeight)).toBe('700');
  expect(await page.locator('body').innerText()).not.toContain('**');
});

test('a double tap opens one screen and presses nothing on it', async () => {
  const { page } = await app.open('/tools');
  await page.waitForTimeout(500);
  await button(page, /^临床工具/).dblclick();
  await page.waitForTimeout(500);
  expect(new URL(page.url()).pathname).toBe('/list/tools');
});

test('a double tap answers one question, not the next one too', async () => {
  const { page } = await app.open('/pathway/pe_dx');
  await button(page, /^稳定/).dblclick();
  await page.getByText(/^第 2 步/).waitFor();
  await page.waitForTimeout(400);
  expect(await page.getByText(/^第 2 步/).count()).toBe(1);
});

test('a double tap opens a sheet and chooses nothing on it, while Escape closes it at once', async () => {
  const { page } = await app.open('/agent/cardio');
  await button(page, /^未填写患者信息/).click();
  const select = button(page, 'NYHA：请选择');
  // Low on the screen, where the sheet comes.
  await select.evaluate(box => box.scrollIntoView({ block: 'end' }));
  await page.waitForTimeout(350);
  await select.dblclick();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await select.waitFor();
});

test('a scene counts the steps whose tool has a saved result', async () => {
  const { page } = await app.open('/pack/yeban');
  await button(page, /脓毒症场景/).click();
  await page.getByText('已完成 0/5').waitFor();
  await button(page, /^1 qSOFA/).click();
  await page.waitForURL('**/tool/qsofa');
  for (const item of [0, 1, 2]) await page.getByRole('radio', { name: '是', exact: true }).nth(item).click();
  await (await resultButton(page, '存记录')).click();
  await page.goBack();
  await page.getByText('已完成 1/5').waitFor();
  await page.goBack();
  await page.getByText('场景 · 本班已打开').waitFor();
});

test('everything on the phone is found without a network', async () => {
  const { page, context } = await app.open('/tools');
  await page.waitForFunction(() => navigator.serviceWorker.controller);
  await context.setOffline(true);
  await button(page, /用药安全/)
    .first()
    .click();
  await page.getByRole('heading', { name: '用药安全' }).waitFor();
  await button(page, '全部').click();
  await page
    .getByText(/^\S+ · \d+$/)
    .first()
    .waitFor();
  await field(page).fill('没有这样的工具');
  await button(page, '全局搜索').click();
  await page.getByRole('textbox', { name: /我的问答/ }).fill('脓毒症');
  await button(page, /脓毒症 1 小时/).click();
  await page.getByText(/^第 1 步/).waitFor();
});
