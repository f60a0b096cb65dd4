import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type App, startApp } from './app';
import { resultButton } from './resultButton';
import { button, clipboard, press, reads, shown, tap } from './screen';
import { told } from './toasts';

let app: App;
beforeAll(async () => {
  app = await startApp();
});
afterAll(() => app.close());

/** By its name: the boxes of the screen before stay in the page. */
const search = (page: Page) => page.getByRole('textbox', { name: /我的问答/ });
const filter = (page: Page) => page.getByRole('textbox').filter({ visible: true });

test('search finds a tool at once and adds what only the site has', async () => {
  const { page } = await app.open('/tools');
  await press(page, /^搜工具/);
  await search(page).fill('e-GFR');
  await press(page, /eGFR 估算/);
  await page.waitForURL('**/tool/egfr?*');
  await page.goBack();

  await search(page).fill('肾功能速查');
  await press(page, /网页版/);
  await page.waitForURL('**/web?*');
  await page.goBack();
  await expect.poll(() => search(page).inputValue()).toBe('肾功能速查');
});

test('a late answer to an earlier query is dropped', async () => {
  const { page } = await app.open('/search');
  await app.fault({ path: `/api/search?q=${encodeURIComponent('转运')}`, delay: 900, times: 1 });
  const asked = page.waitForRequest(/api\/search\?q=/);
  const answered = page.waitForResponse(/api\/search\?q=%E8%BD%AC/);
  await search(page).fill('转运');
  await asked;
  await search(page).fill('egfr');
  await answered;
  await button(page, /速查表/).waitFor();
  expect(await button(page, /院内转运/).count()).toBe(0);
});

test('what the site found for one query does not stand under another while the service hangs', async () => {
  const { page } = await app.open('/search');
  await search(page).fill('转运');
  await button(page, /院内转运/).waitFor();
  await page.route('**/api/search?*', () => {});
  await search(page).fill('egfr');
  await button(page, /eGFR 估算/).waitFor();
  expect(await button(page, /院内转运/).count()).toBe(0);
});

test('the hits of the next query show from the first one on', async () => {
  const { page } = await app.open('/search');
  const place = async () => (await button(page, '全部').boundingBox())?.y;
  await search(page).fill('急');
  await button(page, '全部').hover();
  await page.mouse.wheel(0, 900);
  await expect.poll(place).toBeLessThan(0);
  await search(page).fill('急性');
  await expect.poll(place).toBeGreaterThan(0);
});

test('a kind can be left again although nothing of it is found', async () => {
  const { page } = await app.open('/search');
  await search(page).fill('卒中');
  await press(page, '场景');
  await expect.poll(() => button(page, /诊疗路径/).count()).toBe(0);
  await search(page).fill('Kaplan');
  await reads(page, '没有找到「Kaplan」');
  await press(page, '全部');
  await button(page, /Kaplan-Meier/).waitFor();
});

test('a pathway is walked to its conclusion and back', async () => {
  const { page, context } = await app.open('/list/pathways');
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await filter(page).fill('PE_DX');
  await press(page, /疑似肺栓塞/);
  await press(page, /^稳定/);
  await press(page, /^>4 分/);
  await press(page, /^有充盈缺损/);
  await reads(page, '结论 · 确诊肺栓塞');
  await press(page, '复制决策过程');
  await told(page, '已复制');
  expect(await clipboard(page)).toMatch(/：稳定\n.*：>4 分.*\n.*\n结论：确诊肺栓塞。/);

  await press(page, '上一步');
  await reads(page, /^第 3 步/);
  await press(page, /血流动力学/);
  await reads(page, /^第 1 步/);
  await expect.poll(() => button(page, '重新开始').count()).toBe(0);
});

test("a conclusion's marked words are bold, without their stars", async () => {
  const { page } = await app.open('/pathway/cardiac_arrest');
  await press(page, /^可电击/);
  const order = page.getByText(/^立即除颤（/);
  await order.waitFor();
  expect(await order.evaluate(words => getComputedStyle(words).fontWeight)).toBe('700');
  expect(await page.locator('body').innerText()).not.toContain('**');
});

test('a double tap opens one screen and presses nothing on it', async () => {
  const { page } = await app.open('/tools');
  await page.waitForTimeout(500);
  await button(page, /^临床工具/).dblclick();
  await page.waitForURL('**/list/tools');
  await page.waitForTimeout(500);
  expect(new URL(page.url()).pathname).toBe('/list/tools');
});

test('a double tap answers one question, not the next one too', async () => {
  const { page } = await app.open('/pathway/pe_dx');
  await button(page, /^稳定/).dblclick();
  await reads(page, /^第 2 步/);
  await page.waitForTimeout(400);
  expect(await shown(page, /^第 2 步/).count()).toBe(1);
});

test('a double tap opens a sheet and chooses nothing on it, while Escape closes it at once', async () => {
  const { page } = await app.open('/agent/cardio');
  await press(page, /^未填写患者信息/);
  const select = button(page, 'NYHA：请选择');
  // Low on the screen, where the sheet comes.
  await select.evaluate(line => line.scrollIntoView({ block: 'end' }));
  await page.waitForTimeout(350);
  await select.dblclick();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await select.waitFor();
});

test('a scene counts the steps whose tool has a saved result', async () => {
  const { page } = await app.open('/pack/yeban');
  await press(page, /脓毒症场景/);
  await reads(page, '已完成 0/5');
  await press(page, /^1 qSOFA/);
  await page.waitForURL('**/tool/qsofa');
  for (const item of [0, 1, 2]) await tap(page.getByRole('radio', { name: '是', exact: true }).nth(item));
  await tap(await resultButton(page, '存记录'));
  await page.goBack();
  await reads(page, '已完成 1/5');
  await page.goBack();
  await reads(page, '场景 · 本班已打开');
});

test('everything on the phone is found without a network', async () => {
  const { page, context } = await app.open('/tools', undefined, { offline: true });
  await context.setOffline(true);
  await press(page, /用药安全/);
  await page.getByRole('heading', { name: '用药安全' }).waitFor();
  await press(page, '全部');
  await reads(page, /^\S+ · \d+$/);
  await filter(page).fill('没有这样的工具');
  await press(page, '全局搜索');
  await search(page).fill('脓毒症');
  await press(page, /脓毒症 1 小时/);
  await reads(page, /^第 1 步/);
});
